import { html } from '../../common/html';
import { type ZoneId, zoneFacts } from '../../common/zones';
import { addTo, keepPresses, onTap, pagePart } from '../core/hud';
import { closePanel, isRoundOn, openedPanel, openPanel } from '../core/panels';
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

export const isGuided = (id: ZoneId): id is Guided => !(WITHOUT_GUIDE as readonly ZoneId[]).includes(id);

export const hasGuide = (): boolean => isGuided(zone);

/** Opens by itself once for each child and zone. */
export function guideFirstVisit(): void {
  if (!hasGuide() || guideSeen(zone)) return;
  guideMarkSeen(zone);
  setTimeout(greet, FIRST_LOOK);
}

/** Not in a round, and not in the place of what the child has just opened itself. */
async function greet(): Promise<void> {
  // Loaded before it looks round: then nothing can open in between.
  await guideTexts().catch(() => null);
  if (isRoundOn || GUIDE.shown) return;
  if (openedPanel) setTimeout(greet, FIRST_LOOK);
  else await guideOpen(true);
}

export function toggleGuide(): void {
  if (GUIDE.shown) endGuide();
  else void guideOpen(false);
}

export const guideTexts = async () => (await import('./guide_def')).GUIDE_DEF;

/** Enter and Escape press the card's big button. */
export function guideKey(code: string): boolean {
  const button = document.querySelector<HTMLElement>('#guidep .big');
  if (!button || !['Enter', 'Escape'].includes(code)) return false;
  button.click();
  return true;
}

export async function guideOpen(first: boolean): Promise<void> {
  if (!isGuided(zone)) return;
  GUIDE.shown = true;
  // The texts come when they are first wanted.
  const texts = await guideTexts().catch(() => null);
  // The connection may be lost: then nothing opens.
  if (!texts || !GUIDE.shown || (first && isRoundOn)) return endGuide();
  const goals = currentGoals();
  endGuide();
  addTo(
    'screen',
    html`<div id="guidep" class="panel gamebox" role="dialog" aria-label="Подсказка">
      <h2>${first ? '👋 Ты здесь впервые!' : '💡'} ${zoneFacts(zone).title}</h2>
      <div class="gb-body">
        <ul>${texts[zone].map(([icon, sentence]) => html`<li><i>${icon}</i>${sentence}</li>`)}</ul>
      ${
        goals.length > 0 &&
        html`<p>👉 Куда бежать? Нажми — и появится стрелка:</p>
          <div class="goals gb-row">${goals.map(({ ic, n }) => html`<button type="button">${ic} ${n}</button>`)}</div>`
      }
      </div>
      <button type="button" class="big">${first ? 'Понятно, побежали!' : 'Закрыть'}</button>
    </div>`,
  );
  const card = pagePart('guidep');
  openPanel(card, () => {
    GUIDE.shown = false;
    card.remove();
  });
  GUIDE.shown = true;
  keepPresses(card);
  for (const [i, button] of card.querySelectorAll<HTMLElement>('.goals button').entries())
    onTap(button, () => {
      endGuide();
      guidePoint(goals[i]!);
    });
  onTap(card.querySelector('.big') as HTMLElement, () => {
    endGuide();
    if (first && goals[0] && !GUIDE.target) guidePoint(goals[0]);
  });
  sfx('open');
}

/** Also while its texts are still on their way. */
function endGuide(): void {
  GUIDE.shown = false;
  const card = document.getElementById('guidep');
  if (card) closePanel(card);
}
