import type { PrepInfo } from '../../../common/messages/minigames';
import { medalsW, winsW } from '../../../common/plural';
import { closeMenu, type MenuRow, menuFor, openMenu } from '../../core/list_menu';
import { setCam } from '../../core/orbit';
import { postToParent } from '../../core/parent';
import { P, placeAt } from '../../core/player';
import { emitSparkle } from '../../drawing/sparkles';
import { PREP_STATIONS, type Station } from './layout';
import { prepBoard } from './room';

/** Whose menu is open while the child trains. */
const TAG = 'prep';
/** On the belt of the treadmill. */
const BELT = { ...PREP_STATIONS.run, y: 1.5 };

export const PREP = {
  /** What the main page last told; it alone trains the hero and takes the medals. */
  info: null as PrepInfo | null,
  /** The station whose menu was opened last. */
  cur: null as Station | null,
  /** The treadmill carries the hero. */
  runOn: false,
};

/** Its menu is open. */
export const isTrainingAt = (station: Station): boolean => menuFor === TAG && PREP.cur === station;

export function prepApply(info: PrepInfo | null): void {
  PREP.info = info;
  prepBoard(info);
  if (menuFor === TAG && PREP.cur) prepSkillMenu(PREP.cur);
}

export function prepSkillMenu(station: Station): void {
  PREP.cur = station;
  const { info } = PREP;
  if (!info) return;
  if (station === 'run' && !PREP.runOn) {
    PREP.runOn = true;
    setCam(Math.PI, 0.3);
    keepOnBelt();
  }
  const { icon, name, skill, effect } = PREP_STATIONS[station];
  const level = info.lv[station];
  const now: MenuRow = {
    ic: '📈',
    n: `Сейчас: ${effect(level)}`,
    sub: `У тебя 🏅 ${info.medals} · до бесплатного уровня ещё ${winsW(info.left)} онлайн`,
    off: true,
    go() {},
  };
  const close: MenuRow = { ic: '✖️', n: 'Закрыть', go: closeMenu };
  openMenu(
    `${icon} ${name} · ${skill} ${level}\u00A0/\u00A0${info.max}`,
    [now, nextLevel(station, info), close],
    TAG,
  );
}

function nextLevel(station: Station, { lv, cost, max, medals }: PrepInfo): MenuRow {
  const [level, price] = [lv[station], cost[station]];
  if (level >= max) return { ic: '🏆', n: 'Максимум!', sub: 'Навык прокачан полностью', off: true, go() {} };
  const missing = price - medals;
  return {
    ic: '⬆️',
    n: `Улучшить до ${level + 1} — ${price} 🏅`,
    sub: missing > 0 ? `Нужно ещё ${medalsW(missing)}` : 'Тренируемся!',
    off: missing > 0,
    go: () => postToParent({ t: 'prepBuy', k: station }),
  };
}

function keepOnBelt(): void {
  placeAt(BELT);
  P.yaw = 0;
}

/** The hero runs in place until its menu is closed or gives way to another. */
export function tickTreadmill(dt: number): void {
  if (!PREP.runOn) return;
  PREP.runOn = isTrainingAt('run');
  if (!PREP.runOn) return;
  keepOnBelt();
  if (Math.random() < 14 * dt)
    emitSparkle(BELT.x + Math.random() * 1.2 - 0.6, 2.1, 8.4, '#FFFFFF', 0.25, 0.5, 0, 0.6);
}
