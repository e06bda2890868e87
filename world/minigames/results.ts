/*
 * Shows how a round ended and what can be done next. `openResults` fills the box once for an
 * ending, while `offerNext` may follow in each frame and redraws the buttons only when the right
 * to start changes. The two meet in `isOffered`, which an opening sets back to null so that the
 * first call afterwards draws in either case.
 */
import { html } from '../../common/html';
import { medalOf } from '../../common/medal';
import { addTo, fill, onTap, pagePart } from '../core/hud';
import { closePanel } from '../core/panels';
import { leaveZone } from '../core/place';
import { fmtTenths } from '../core/tenths';
import type { MiniGame, OwnButton, ResultRow, Reward } from './game';
import { toIsland } from './lobby';

const part = (name: string) => pagePart('campover').querySelector<HTMLElement>(`.co-${name}`)!;

export function startResults(again: () => void): void {
  addTo(
    'side',
    html`<section id="campover" class="panel gamebox" role="status" hidden>
      <h2></h2>
      <div class="co-rows gb-body"></div>
      <div class="co-lv gb-row"></div>
      <div class="gb-row">
        <button type="button" class="co-again big">Играть ещё раз</button>
        <button type="button" class="co-isl">🏝️ На остров</button>
        <button type="button" class="co-exit">Выйти</button>
      </div>
    </section>`,
  );
  onTap(part('again'), again);
  onTap(part('isl'), toIsland);
  onTap(part('exit'), leaveZone);
}

export function hideResults(): void {
  pagePart('campover').hidden = true;
}

interface Results {
  title: string;
  rows: readonly ResultRow[];
  /** The child's id. Its row is in sight however long the list is. */
  own?: string;
  reward: Reward;
  /** The best time before this round. */
  best: number | undefined;
}

/** The results offer the next round; null before that is known. */
let isOffered: boolean | null = null;

export function openResults({ title, rows, own, reward, best }: Results): void {
  // A menu in which the child was choosing would lie over it.
  closePanel();
  pagePart('campover').hidden = false;
  pagePart('campover').querySelector('h2')!.textContent = title;
  // A row's place is its own if it has one, otherwise its position in the list, counted from 1.
  // With an empty `first` there is no mark.
  fill(
    part('rows'),
    html`
    <ol>
      ${rows.map(
        ([name, first, second, id, place], i) =>
          html`<li class="${own && id === own && 'own'}"><i>${first && placeMark(place ?? i + 1)}</i> <b>${name}</b> <span>${first}</span> <span>${second}</span></li>`,
      )}
    </ol>
    ${reward.n > 0 && html`<p class="prize">🏅 ${reward.text}</p>`}
    ${reward.time !== undefined && html`<p>${bestLine(reward.time, best)}</p>`}`,
  );
  part('rows').scrollTop = 0;
  isOffered = null;
}

/** Called every frame while they are shown: with a lost line the child decides for itself. */
export function offerNext(canStart: boolean, own: Pick<MiniGame, 'overButtons' | 'overWait'> = {}): void {
  if (canStart === isOffered) return;
  isOffered = canStart;
  const buttons = own.overButtons?.();
  part('again').hidden = !canStart || buttons !== undefined;
  part('lv').replaceChildren(...(buttons ?? []).map(ownButton));
  part('lv').querySelector('button')?.classList.add('big');
  // A game's own list replaces the usual button even when it is empty. Then there is nothing to
  // press, so the waiting text is shown even to a child who could start.
  if (!canStart || buttons?.length === 0)
    part('lv').append(own.overWait?.() ?? 'Ждём, когда хозяин игры начнёт снова.');
}

const placeMark = (place: number) => medalOf(place) ?? place;

/**
 * Compares with the best from before the round. With a best of 12 seconds, a time of 12 keeps the
 * old record and 11.9 is a new one; without an earlier time it is new as well.
 */
const bestLine = (time: number, best: number | undefined) =>
  best !== undefined && best <= time ? `Твой рекорд: ${fmtTenths(best)} с` : '🎉 Новый рекорд!';

function ownButton({ label, go }: OwnButton): HTMLElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.textContent = label;
  onTap(button, go);
  return button;
}
