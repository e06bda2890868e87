/*
 * Describes what a player in the school may ask for and carries it out on the shared state. The
 * readers turn raw input into an action, and one function hands it to the handler for its kind.
 * Handlers check their conditions first and return silently when one fails, so a late or repeated
 * request changes nothing. Mistakes end in a noise that names a spot, while finds from lockers and
 * safes meet in one function that counts keys and opens the exit.
 */
import { decimal, flag, listOf, oneOf, orElse, whole } from '../../../common/readers';
import type { ActionOf } from '../../minigames/rules';
import { rememberLocker } from './director';
import { distance } from './grid';
import { SCHOOL, type Spot, schoolFloorOf } from './layout';
import { schoolLevel } from './levels';
import { effect, type Runner } from './pursuit';
import type { SchoolState } from './state';

/** A digit may come as text. What is none is a wrong one. */
const digit = (value: unknown): number => Math.trunc(Number(value ?? Number.NaN));
/**
 * A number within the range may still name no room with a safe, so solve and openSafe look it up
 * and give up without one.
 */
const room = whole(0, 99);
/**
 * What cannot be read becomes 0, and schoolAct replaces a 0 by the runner's own coordinate, each
 * axis by itself: x 0 and z 12 make a noise at the runner's x and at z 12.
 */
const landing = orElse(decimal(), 0);

export const SCHOOL_ACTIONS = {
  /** Runs noisily, or sneaks. */
  nz: { v: flag, sn: flag },
  /** Slips into a locker, and comes out. */
  hide: { i: whole() },
  out: {},
  /** The task of a clue was solved, or not. */
  clue: { room, c: oneOf([0, 1, 2]), ok: flag, x: decimal(), z: decimal() },
  safe: { room, code: listOf(digit, 4) },
  /** Puts down a banana. */
  trap: {},
  /** A ball has landed. */
  ball: { x: landing, z: landing },
};
export type SchoolAction = ActionOf<typeof SCHOOL_ACTIONS>;

/** How near one must be to a locker, and to a safe. */
const REACH = { locker: 4.5, safe: 5 };

/**
 * The way of moving is taken even from a runner who has escaped; everything else is then ignored.
 */
export function schoolAct(state: SchoolState, action: SchoolAction, runner: Runner): void {
  const { own, pos } = runner;
  if (action.a === 'nz') {
    own.nz = action.v;
    own.sn = action.sn;
  } else if (own.esc) return;
  else if (action.a === 'hide') hide(state, action.i, runner);
  else if (action.a === 'out') own.hid = -1;
  else if (action.a === 'clue') solve(state, action, runner);
  else if (action.a === 'safe') openSafe(state, action, runner);
  else if (action.a === 'trap') putBanana(state, runner);
  else makeNoise(state, { x: action.x || pos.x, z: action.z || pos.z });
}

function makeNoise(state: SchoolState, { x, z }: Spot, log = ''): void {
  // There is one noise at a time, and a new one replaces the last. `told` records whether a
  // message came with it; without one the old log stays.
  state.noise = { x, z, done: false, told: log !== '' };
  if (log) state.log = log;
}

/** Tells who has done it, where several play. */
const by = ({ n }: SchoolState, { own }: Runner) => (n > 1 ? ` (${own.name})` : '');

function hide(state: SchoolState, i: number, { own, pos }: Runner): void {
  const locker = SCHOOL.lockers[i];
  // Being out of a locker is -1, because 0 is a real locker.
  if (!locker || own.hid >= 0 || own.frz > 0 || distance(locker, pos) > REACH.locker) return;
  if (Object.values(state.pl).some(({ hid }) => hid === i)) return;
  own.hid = i;
  rememberLocker(state, i);
  if (!state.lks.includes(i)) return;
  // The key leaves the list before it is counted, so hiding here again finds none.
  state.lks = state.lks.filter(each => each !== i);
  schoolKeyFound(state, locker, state.n > 1 ? `${own.name} нашёл(ла) ключ в шкафчике` : 'нашёлся в шкафчике');
}

function solve(state: SchoolState, action: SchoolAction & { a: 'clue' }, runner: Runner): void {
  const { c, ok, x, z } = action;
  const safe = state.safes[action.room];
  // Null marks a digit not yet found. A wrong answer leaves it null, and the clue can be tried
  // again.
  if (!safe || safe.clue[c] !== null) return;
  if (!ok) {
    makeNoise(state, { x, z }, `🚨 Неверно!${by(state, runner)} Шум — директор услышал…`);
    return;
  }
  // Written before `isWhole` is worked out, so that the last missing digit counts.
  safe.clue[c] = safe.code[c]!;
  effect(state, 'ok', { x, z });
  const isWhole = safe.clue.every(digit => digit !== null);
  state.log = `🔢 Верно!${by(state, runner)} Цифра ${c + 1} кода сейфа: ${safe.code[c]}${
    isWhole ? ' — код собран, к сейфу!' : ''
  }`;
}

function openSafe(state: SchoolState, action: SchoolAction & { a: 'safe' }, runner: Runner): void {
  const safe = state.safes[action.room];
  const { name, safe: place } = SCHOOL.rooms[action.room] ?? {};
  if (!safe || !place || safe.open || distance(place, runner.pos) > REACH.safe) return;
  // The reader's limit is 4, yet a code must have exactly three digits: with 1 2 3 as the code, 1
  // 2 3 4 is wrong. A digit that was not a number is NaN and equals nothing.
  const isRight = action.code.length === 3 && action.code.every((each, i) => each === safe.code[i]);
  if (!isRight) {
    safe.tries++;
    makeNoise(state, place, `🚨 Неверный код!${by(state, runner)} Сигнализация — директор идёт сюда!`);
    return;
  }
  // An open safe is refused above, so its key is counted once.
  safe.open = true;
  if (safe.key) return schoolKeyFound(state, place, `из сейфа «${name}»`);
  state.log = 'Сейф открыт, но ключа тут нет — только записка: «Ищи в другом месте!»';
  effect(state, 'ok', place);
}

function putBanana(state: SchoolState, { own, pos }: Runner): void {
  if (!schoolLevel(state).traps || state.tn === 0 || own.hid >= 0) return;
  state.tn--;
  // Grows with each banana and is not tied to the length of the list, so an id is not given twice
  // when bananas disappear.
  state.tid++;
  state.tr.push({ x: pos.x, z: pos.z, g: schoolFloorOf(pos.z), id: state.tid });
}

/** The last key opens the exit. */
export function schoolKeyFound(state: SchoolState, spot: Spot, text: string): void {
  // Counts without asking where the key came from, so a caller must first make sure it cannot be
  // found again. With three needed, the second only updates the log and the third opens the exit.
  state.nk++;
  effect(state, 'key', spot);
  if (state.nk < state.need) {
    state.log = `🔑 Ключ ${state.nk} из ${state.need} — ${text}! Директор стал быстрее…`;
    return;
  }
  state.open = true;
  state.log =
    state.n > 1
      ? 'Все ключи у команды! Выход открыт — бегите на север!'
      : 'Все ключи у тебя! Выход открыт — беги на север!';
}
