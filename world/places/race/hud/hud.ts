/*
 * Shows the race on the page: the line with lap, place, speed and turbo, the two buttons, and the
 * banner for countdown and result. startRaceHud has to run first, since it adds the elements that
 * raceHud looks up. During a race raceHud and showCount are called at each step; they skip calls
 * or compare with what was shown last, so that the page itself changes seldom.
 */
import { html } from '../../../../common/html';
import { medalOf } from '../../../../common/medal';
import { addTo, pagePart, setText } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import { showBanner, startBanner } from '../../../minigames/countdown';
import { kmh } from '../garage/state';
import { type ItemId, RACE_ITEMS } from '../rules/items';
import { LAPS } from '../rules/kinds';
import { racePlace } from '../rules/run';
import { type RaceRun, raceProg } from '../rules/state';
import '../../../minigames/boxes.css';
import './hud.css';

interface Buttons {
  turbo(): void;
  item(): void;
  progressOf(rider: string): number | null;
}

let progressOf: Buttons['progressOf'];

export function startRaceHud(buttons: Buttons): void {
  progressOf = buttons.progressOf;
  startBanner();
  addTo('score', html`<div id="racehud" class="pill" title="Гонка"></div>`);
  addTo(
    'right',
    html`<button type="button" id="turbob" aria-label="Турбо" hidden>🚀</button>
      <button type="button" id="raceitem" aria-label="Использовать предмет" hidden><i></i><small></small></button>`,
  );
  const press = (id: string, work: () => void) =>
    pagePart(id).addEventListener('pointerdown', event => {
      // Keeps the press with the button: handlers farther up the page don't get it, and the
      // browser's own action is left out.
      event.preventDefault();
      event.stopPropagation();
      work();
    });
  press('turbob', buttons.turbo);
  press('raceitem', buttons.item);
  raceHud(null, 0);
}

/** Frames between two looks at the line: numbers that change in each can't be read. */
const EVERY = 12;
let frame = 0;

export function raceHud(run: RaceRun | null, turbo: number): void {
  // After the finish the item goes from the screen, even if the racer still holds one.
  showItem(run && run.place === 0 ? run.me.item : null);
  pagePart('turbob').hidden = run === null || !document.body.classList.contains('thumbs');
  // The item and the hiding of the turbo button are renewed at each call, the rest at one call in
  // 12. Without a run the line is written at once.
  if (run && frame++ % EVERY !== 0) return;
  pagePart('turbob').classList.toggle('off', turbo === 0);
  setText(pagePart('racehud'), run ? raceLine(run, turbo) : `🚀 Турбо: ${turbo}`);
}

function raceLine(run: RaceRun, turbo: number): string {
  // Progress counts in laps, so 1.4 is lap 2. The limits matter behind the start line, where it is
  // below 0, and at the finish, where it would give LAPS + 1.
  const lap = Math.max(1, Math.min(LAPS, Math.floor(raceProg(run)) + 1));
  // `run.place` is 0 until the finish and holds the final place afterwards; before that the place
  // is worked out anew.
  const place = run.place || racePlace(run, { progressOf });
  const medal = medalOf(place) ?? '🏅';
  const total = run.riders.length + run.bots.length;
  return `🏁 Круг ${lap}/${LAPS} · ${medal} ${place} из ${total} · ${kmh(Math.abs(run.me.v))} км/ч · 🚀 ${turbo}`;
}

let held: ItemId | null = null;

/** A new item pops up. */
function showItem(item: ItemId | null): void {
  if (item === held) return;
  held = item;
  const button = pagePart('raceitem');
  button.hidden = item === null;
  if (!item) return;
  setText(button.querySelector('i')!, RACE_ITEMS[item].icon);
  setText(button.querySelector('small')!, RACE_ITEMS[item].name);
}

let counted = '';

/** The seconds to the start signal, and the signal itself. */
export function showCount({ t, place }: RaceRun): void {
  if (place > 0) return;
  const left = Math.ceil(-t);
  // The clock is below 0 before the start: -2.4 shows 3, and 0 to 0.8 shows the signal. Earlier
  // than 3 seconds before the start, and after 0.8, the text is empty.
  const text = t > 0.8 || left > 3 ? '' : left > 0 ? String(left) : 'СТАРТ!';
  // Without this the banner would be built again, and the beep would sound, at each step.
  if (text === counted) return;
  counted = text;
  showBanner(text ? html`<b id="racecount" class="count ${text.length > 1 && 'word'}">${text}</b>` : null);
  if (text) sfx('beep', 1, text.length > 1 ? 2 : 1);
}

export function flashResult(text: string): void {
  showBanner(html`<b id="racecount" class="count word">${text}</b>`);
}

export function clearBanner(): void {
  // Forgets the last count, so that the next race shows its digits even if this one was broken off
  // at the same one.
  counted = '';
  showBanner(null);
}
