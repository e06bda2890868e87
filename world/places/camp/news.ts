/*
 * Turns the camp's state into what the player reads: the status line, the lobby and the results.
 * Each teller takes the whole state and may be called every frame. The status and the end remember
 * what they showed last and do their costly work only on a change, while the lobby is handed over
 * anew each time. The end also switches the round on and off and reports a win to the parent page.
 */
import { html } from '../../../common/html';
import { C3 } from '../../backpack/record';
import { fill, pagePart, setText } from '../../core/hud';
import { ME } from '../../core/me';
import { isRoundOn, setRoundOn } from '../../core/panels';
import { postToParent } from '../../core/parent';
import { setPaused } from '../../core/pause';
import { sparkBurst } from '../../drawing/sparks';
import { showLobby } from '../../minigames/lobby';
import { hideResults, offerNext, openResults } from '../../minigames/results';
import { BACK } from './actions';
import { camp, carried } from './camp';
import { FIRE } from './layout';
import { type CampState, isPlaying } from './state';

const LOW = 25;

const TITLES: Readonly<Record<CampState['phase'], (state: CampState) => string>> = {
  lobby: () => 'Сбор у костра',
  day: ({ night, goal }) => `День ${night} из ${goal}`,
  night: ({ night, goal }) => `Ночь ${night} из ${goal}`,
  win: () => 'Победа!',
  lose: () => 'Костёр погас',
};

let shownStatus = '';

/** What the child reads all the time. */
export function tellStatus(state: CampState): void {
  const { phase, t, log, fire, wood, wolves } = state;
  // Outside a running game this is false, and the filter below drops it together with an empty
  // `log`.
  const left = isPlaying(state) && `осталось ${Math.max(0, Math.ceil(t))} с`;
  setText(pagePart('quest'), [TITLES[phase](state), left, log].filter(Boolean).join(' · '));

  const isDark = phase === 'night' || phase === 'lose';
  const bears = wolves.filter(({ k }) => k === 'bear').length;
  const hunger = html`<b class="${C3.hunger < LOW && 'hungry'}">${Math.round(C3.hunger)}%</b>`;
  // Five beasts with one bear among them read as 4 and 1; the bears' part comes only when there
  // are some.
  const beasts = isDark && html` · 🐺 ${wolves.length - bears}${bears > 0 && ` · 🐻 ${bears}`}`;
  const status = html`🔥 <b>${Math.round(fire)}%</b> · 🍗 ${hunger} · 🌲 ${carried()}/${BACK} · склад ${wood}${beasts}`;
  // The text is compared so that the page part is not filled again on frames where nothing
  // readable has changed.
  if (status.text === shownStatus) return;
  shownStatus = status.text;
  fill(pagePart('campfire'), status);
  pagePart('campfire').classList.toggle('low', isDark || (phase === 'day' && fire < LOW));
}

const LEVELS = [
  { lvl: 10, label: '🌙 Короткий поход · 10 ночей · 30 🏅' },
  { lvl: 100, label: '🌌 Великий поход · 100 ночей · 150 🏅' },
];

export function tellLobby({ phase, score, goal }: CampState): void {
  if (phase !== 'lobby') return showLobby(null);
  const names = Object.values(score).map(({ name }) => name);
  showLobby({
    names: names.length > 0 ? names : [ME.name],
    decides: camp.isAuthority,
    levels: [{ levels: LEVELS.map(level => ({ ...level, on: level.lvl === goal })) }],
  });
}

/** The results are on the screen. */
export let isOver = false;
/** The game that this page has seen played: whoever comes after the win has been paid for it, or had no part in it. */
let played = -1;

export function tellEnd(state: CampState): void {
  const { phase, gid, goal, night, score } = state;
  if (isPlaying(state)) played = gid;
  // Called only when the flag and the phase disagree, so a running round isn't switched on again
  // each frame.
  if (isRoundOn !== (phase !== 'lobby')) setRoundOn(!isRoundOn);
  const hasEnded = phase === 'win' || phase === 'lose';
  // Stands before the early return, so the offer follows `isAuthority` while the results stay
  // open.
  if (isOver) offerNext(camp.isAuthority);
  // Past this line comes only the moment when the results open or close, so the sparks and the
  // reward come once for each end.
  if (hasEnded === isOver) return;
  isOver = hasEnded;
  if (!hasEnded) return hideResults();
  setPaused(false);
  // A beast counts as two logs: 2 logs and 3 beasts make 8 and stand above 7 logs alone.
  const rows = Object.values(score).sort((a, b) => b.wood + 2 * b.wolves - (a.wood + 2 * a.wolves));
  openResults({
    title: phase === 'win' ? `🏆 Команда продержалась ${goal} ночей!` : `Костёр погас на ${night}-й ночи`,
    rows: rows.map(({ name, wood, wolves }) => [name, `🌲 ${wood}`, `🐾 ${wolves}`]),
    reward: { n: 0 },
    best: undefined,
  });
  if (phase === 'lose') return;
  sparkBurst({ ...FIRE, y: FIRE.y + 2 }, '#FFC93C');
  if (played === gid) postToParent({ t: 'campWin', n: goal >= 100 ? 150 : 30 });
}
