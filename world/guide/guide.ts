import { html } from '../../common/html';
import { type ZoneId, zoneFacts } from '../../common/zones';
import { $, addBefore, onTap } from '../core/hud';
import { menuFor } from '../core/list_menu';
import { zone } from '../core/params';
import { sfx } from '../core/sfx';
import { GUIDE, guidePoint } from './arrow';
import { currentGoals } from './goals';
import { guideMarkSeen, guideSeen } from './seen';
import './guide.css';

/** These tell all by themselves. */
const WITHOUT_GUIDE = ['laser', 'egg1', 'egg2', 'egg3', 'egg4'] as const satisfies readonly ZoneId[];
export type Guided = Exclude<ZoneId, (typeof WITHOUT_GUIDE)[number]>;

/** Milliseconds: first the child sees where it is. */
const FIRST_LOOK = 1600;

const isGuided = (id: ZoneId): id is Guided => !(WITHOUT_GUIDE as readonly ZoneId[]).includes(id);

export const hasGuide = (): boolean => isGuided(zone);

/** Opens by itself once for each child and zone. */
export function guideFirstVisit(): void {
  if (!hasGuide() || guideSeen(zone)) return;
  guideMarkSeen(zone);
  setTimeout(guideOpen, FIRST_LOOK, true);
}

export function toggleGuide(): void {
  if (GUIDE.shown) close();
  else void guideOpen(false);
}

export const guideTexts = async () => (await import('./guide_def')).GUIDE_DEF;

/** Enter and Escape press the card's big button. */
export function guideKey(code: string): boolean {
  const button = document.querySelector<HTMLElement>('#guidep .big');
  if (!button || menuFor !== null || !['Enter', 'Escape'].includes(code)) return false;
  button.click();
  return true;
}

export async function guideOpen(first: boolean): Promise<void> {
  if (!isGuided(zone)) return;
  GUIDE.shown = true;
  // The texts come when they are first wanted.
  const texts = await guideTexts().catch(() => null);
  // The connection may be lost: then nothing opens.
  if (!texts) GUIDE.shown = false;
  if (!texts || !GUIDE.shown) return;
  const goals = currentGoals();
  document.getElementById('guidep')?.remove();
  addBefore(
    'help',
    html`<div id="guidep" class="panel" role="dialog" aria-label="Подсказка">
      <h2>${first ? '👋 Ты здесь впервые!' : '💡'} ${zoneFacts(zone).title}</h2>
      <ul>${texts[zone].map(([icon, sentence]) => html`<li><i>${icon}</i>${sentence}</li>`)}</ul>
      ${
        goals.length > 0 &&
        html`<p>👉 Куда бежать? Нажми — и появится стрелка:</p>
          <div class="goals">${goals.map(({ ic, n }) => html`<button type="button">${ic} ${n}</button>`)}</div>`
      }
      <button type="button" class="big">${first ? 'Понятно, побежали!' : 'Закрыть'}</button>
    </div>`,
  );
  const card = $('guidep');
  for (const press of ['pointerdown', 'keydown'])
    card.addEventListener(press, event => event.stopPropagation());
  for (const [i, button] of card.querySelectorAll<HTMLElement>('.goals button').entries())
    onTap(button, () => {
      close();
      guidePoint(goals[i]!);
    });
  onTap(card.querySelector('.big') as HTMLElement, () => {
    close();
    if (first && goals[0] && !GUIDE.target) guidePoint(goals[0]);
  });
  sfx('open');
}

function close(): void {
  GUIDE.shown = false;
  document.getElementById('guidep')?.remove();
}
