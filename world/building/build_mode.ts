import { zoneFacts } from '../../common/zones';
import { buildMode, setBuildMode } from '../core/build_mode';
import { publish } from '../core/exports';
import { pagePart, showMsg } from '../core/hud';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import { W } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';
import { connectHand } from '../furniture/menu';
import { aimAt } from './aim';
import { type BuildPlan, planBreak, planPlace, type Refusal } from './build_plan';
import { doorTarget, toggleDoor } from './doors';
import { applyEdit, applyEdits } from './edits';
import { BREAK, BUILD, chosen, holdFurniture, hotbarSlot, renderHotbar, selectSlot } from './hotbar';
import { PLOT } from './plots';

export function startBuilding(): void {
  connectHand(holdFurniture);
  renderHotbar();
  publish(buildingMembers);
}

export const buildingMembers = {
  toggleBuild,
  selectSlot,
  buildClick,
  applyEdit,
  toggleDoor,
  doorTarget,
  get BUILD() {
    return BUILD;
  },
};

/**
 * B or the button. The key does nothing where a place has taken the button away. Before the child's own buildings are
 * back nobody may build over them.
 */
export function toggleBuild(): void {
  if (paused) return;
  const { noBuilding } = zoneFacts(zone);
  if (noBuilding) return showMsg(noBuilding, 2.5);
  if (pagePart('buildb').hidden) return;
  const refusal = whyNotOnline();
  if (refusal) return showMsg(...refusal);
  setBuildMode(!buildMode);
  pagePart('hotbar').hidden = !buildMode;
  pagePart('buildb').classList.toggle('on', buildMode);
  if (!buildMode) return;
  selectSlot(hotbarSlot);
  showMsg(
    WNET.pub
      ? `Строй на своём участке 🏡 №${PLOT.mine + 1} в Посёлке героев — всё сохранится! Кнопка 🏡 перенесёт тебя туда.`
      : 'Строим! Клик по блоку — поставить. ⛏️ или правая кнопка — сломать. Цифры 1–0 — выбор блока.',
    5,
  );
}

/** In the shared world everybody builds on a plot of their own. */
function whyNotOnline(): [text: string, seconds: number] | null {
  if (!WNET.pub) return null;
  if (!W.village)
    return ['Здесь строить нельзя. Строить можно на своём участке в Посёлке героев на общем острове.', 3.5];
  return PLOT.mine < 0 ? ['Участок ещё не выдан — подожди секунду.', 2.5] : null;
}

/** What a tap there would do. */
export function planAt(x: number, y: number, breaks: boolean): BuildPlan | Refusal | null {
  const aim = aimAt(x, y);
  if (!aim) return null;
  if (breaks || hotbarSlot === BREAK) return planBreak(aim);
  const choice = chosen();
  return choice ? planPlace(aim, choice) : null;
}

/** A tap on the world while building; the right button breaks. */
export function buildClick(x: number, y: number, right: boolean): void {
  if (paused) return;
  const plan = planAt(x, y, right);
  if (!plan) return;
  if ('refusal' in plan) {
    if (plan.refusal) showMsg(plan.refusal, plan.seconds);
    return plan.offer?.();
  }
  if (plan.text) showMsg(plan.text, 3);
  applyEdits(plan.edits);
  sparkBurst(plan.at, plan.color);
}
