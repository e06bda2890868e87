import { clamp } from '../../common/numbers';
import { pagePart, setText } from '../core/hud';
import { setRoundOn } from '../core/panels';
import { postToParent } from '../core/parent';
import { setPaused } from '../core/pause';
import { sfx } from '../core/sfx';
import { keepBest } from './best';
import { arcBuild, type Box } from './box';
import { ARC_GAMES, type ArcadeGameId } from './cabinets';
import { type ArcadeGame, HEIGHT, type Play, WIDTH } from './game';
import { ARC_MAKERS } from './makers';
import { drawResult, type Result, resultButton } from './result';
import { addBurst, clearBursts, drawBursts } from './sparks';
import { arcQuestion } from './sums';

/** Seconds: after a pause the game goes on where it was. */
const LONGEST_STEP = 0.05;

/** A line of status breaks only after its dots. */
const holdTogether = (status: string) => status.replaceAll(' ', '\u00A0').replaceAll('·\u00A0', '· ');

/** What the arcade needs of the park around it. */
export interface Hall {
  /** The child's tokens, and its level in mathematics. Both are read whenever they matter. */
  readonly park: { readonly tokens: number; readonly lvl: number };
  /** A change of the tokens. */
  parkTokens(d: number): void;
  /** Medals for a win. */
  parkReward(id: string, medals: number, onceADay: boolean, text: string): void;
}

/** The arcade of this page; while it is closed only `on` counts. */
export const ARC = {
  on: false,
  g: 'snake' as ArcadeGameId,
  game: null as ArcadeGame | null,
  result: null as Result | null,
  /** Held keys, whether of the keyboard, the stick or the button. */
  keys: new Set<string>(),
  raf: 0,
  /** The clock of the last frame, in ms. */
  last: 0,
  /** Seconds played. */
  played: 0,
};

let hall: Hall;
/** Made for the first game. */
export let box: Box | null = null;

/** In these a held stick steps on and on. */
const STEPPED: readonly ArcadeGameId[] = ['blocks', 'tir', 'race', 'seabattle'];

/** Opens a game over the world, which pauses. Its token is paid already. */
export function arcOpen(id: ArcadeGameId, around: Hall): void {
  if (!box) {
    box = arcBuild({ key: arcKey, click: arcClick, close: arcClose, repeats: () => STEPPED.includes(ARC.g) });
    addEventListener('blur', () => ARC.keys.clear());
  }
  hall = around;
  setRoundOn(true);
  setPaused(true);
  postToParent({ t: 'readable', on: false });
  ARC.on = true;
  ARC.g = id;
  ARC.keys.clear();
  const { icon, title, color } = ARC_GAMES[id];
  setText(pagePart('arctitle'), `${icon} ${title}`);
  box.element.style.setProperty('--game', color);
  begin();
  box.element.classList.toggle('taps-only', !ARC.game?.hasKeys);
  box.element.hidden = false;
  ARC.last = performance.now();
  cancelAnimationFrame(ARC.raf);
  ARC.raf = requestAnimationFrame(arcFrame);
}

function begin(): void {
  ARC.result = null;
  ARC.played = 0;
  clearBursts();
  ARC.game = ARC_MAKERS[ARC.g](PLAY);
  sfx('portal', 0.5);
}

/** A game that is left unfinished pays nothing, and its token is gone. */
export function arcClose(): void {
  ARC.on = false;
  setRoundOn(false);
  box?.stickUp();
  cancelAnimationFrame(ARC.raf);
  if (box) box.element.hidden = true;
  ARC.game = null;
  setPaused(false);
  postToParent({ t: 'readable', on: true });
  window.focus();
}

const PLAY: Play = {
  random: Math.random,
  ask: () => arcQuestion(hall.park.lvl),
  held: code => ARC.keys.has(code),
  sound: (name, pitch) => sfx(name, 1, pitch),
  burst: addBurst,
  finish: arcFinish,
};

/**
 * A key pressed or let go. The open arcade takes them all; false when it is closed. The park's place hands them on:
 * `key: code => arcKey(code, true)` and `keyUp: code => arcKey(code, false)`.
 */
export function arcKey(code: string, down: boolean): boolean {
  if (!ARC.on) return false;
  const isFresh = down && !ARC.keys.has(code);
  if (down) ARC.keys.add(code);
  else ARC.keys.delete(code);
  if (!isFresh) return true;
  if (code === 'Escape') arcClose();
  else if (!ARC.result) ARC.game?.key(code);
  else if (code === 'Space' || code === 'Enter') arcRetry();
  return true;
}

function arcClick(x: number, y: number): void {
  if (!ARC.result) return ARC.game?.click(x, y);
  const button = resultButton(x, y);
  if (button === 'again') arcRetry();
  if (button === 'leave') arcClose();
}

function arcRetry(): void {
  if (hall.park.tokens === 0) {
    if (ARC.result) ARC.result.msg2 = 'Нужен жетон 🎟️ — касса у входа';
    return;
  }
  hall.parkTokens(-1);
  begin();
}

export function arcFinish(win: boolean, info: string): void {
  if (ARC.result || !ARC.game) return;
  const { title, icon, medals } = ARC_GAMES[ARC.g];
  const own = ARC.game.best(ARC.played);
  const { best, isNew } = keepBest(ARC.g, own);
  ARC.result = { win, info, medals, best, isNewBest: isNew && (win || own.points > 0) };
  sfx(win ? 'win' : 'bad');
  if (win) hall.parkReward(`arc-${ARC.g}`, medals, false, `${icon} ${title}`);
}

/** The main page tells what the win has brought: maybe less, or nothing more today. */
export function arcPaid(medals: number): void {
  if (ARC.result) ARC.result.medals = medals;
}

function arcFrame(time: number): void {
  const { game } = ARC;
  if (!ARC.on || !game || !box) return;
  // The first frame may have begun before the arcade opened.
  const dt = clamp((time - ARC.last) / 1000, 0, LONGEST_STEP);
  ARC.last = time;
  if (!ARC.result) {
    ARC.played += dt;
    game.step(dt);
  }
  const g = box.ctx;
  g.fillStyle = '#0B1024';
  g.fillRect(0, 0, WIDTH, HEIGHT);
  g.save();
  game.draw(g);
  drawBursts(g, dt);
  g.restore();
  setText(pagePart('arcstatus'), holdTogether(game.status()));
  if (ARC.result) drawResult(g, ARC.result);
  ARC.raf = requestAnimationFrame(arcFrame);
}
