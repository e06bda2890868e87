/*
 * Finds the one action that the E key offers at the player's position and carries it out when
 * asked. `schoolTarget` hands a shared `offer` function to the lockers, ways and rooms in turn,
 * and it keeps the nearest spot within reach. The notice about the locked door is used only when
 * none of them has made an offer. Hiding and answers go to the round through `game.send`, while
 * stairs and slide move the player directly.
 */
import { worldClock } from '../../../core/clock';
import { showMsg } from '../../../core/hud';
import { P, placeAt } from '../../../core/player';
import { askQuestion } from '../../../core/questions';
import { sfx } from '../../../core/sfx';
import type { Target } from '../../../core/target';
import { rideZip } from '../../../minigames/zipline';
import { game, ownPlayer } from '../game';
import { distance } from '../grid';
import {
  SCHOOL,
  type SchoolRoom,
  type SchoolStairs,
  type Spot,
  schoolAreaName,
  schoolFloorOf,
} from '../layout';
import type { Safe } from '../state';
import { openSafePad } from './code_pad';
import { SC } from './own_view';

const FLOOR_TOP = 0.5;
const ZIP_TIME = 5.5;
/** Seconds that a task stays closed after a wrong answer. */
const CLUE_PAUSE = 5;

/**
 * `SC.cd` holds, under "room:clue", the `worldClock` time until which a task stays closed. An
 * empty record opens all of them at once.
 */
export function forgetClosedClues(): void {
  SC.cd = {};
}

interface Offer {
  text: string;
  act(): void;
}

/** What E would do here. The nearest offer wins, of equally near ones the first. */
export function schoolTarget(): Target | null {
  const own = ownPlayer();
  if (!game.isOn || !own || own.esc) return null;
  // Locker 0 is a real one, so the test is `>= 0`. Inside a locker, leaving it is the only offer.
  if (own.hid >= 0) return target({ text: '[E] Выйти из шкафчика', act: () => game.send({ a: 'out' }) });
  let best: Offer | null = null;
  let nearest = Number.POSITIVE_INFINITY;
  // Each kind of spot has its own reach: at 2 m stairs still count, a locker no longer does.
  // `make` runs only for a spot that takes the lead, so no text is built for the others.
  const offer = (spot: Spot, reach: number, make: () => Offer) => {
    const way = distance(P.pos, spot);
    if (way > reach || way >= nearest) return;
    nearest = way;
    best = make();
  };
  offerLockers(offer);
  offerWays(offer);
  offerRooms(offer);
  return target(best ?? closedDoor());
}

type Add = (spot: Spot, reach: number, make: () => Offer) => void;

const target = (offer: Offer | null): Target | null => offer && { kind: 'mg', ...offer };

function offerLockers(offer: Add): void {
  SCHOOL.lockers.forEach((locker, i) => {
    offer(locker, 1.7, () => ({
      text: '[E] 🚪 Спрятаться в шкафчике',
      act: () => game.send({ a: 'hide', i }),
    }));
  });
}

function offerWays(offer: Add): void {
  const { lvl } = game.state;
  for (const stairs of SCHOOL.stairs)
    if (stairs.minLvl <= lvl)
      offer(stairs, 2.6, () => ({ text: `[E] ${stairs.label}`, act: () => takeStairs(stairs) }));
  // Zipline and chute are offered only at level 5 and on floor 3, so anything added below this
  // line is bound to both conditions as well.
  if (lvl !== 5 || schoolFloorOf(P.pos.z) !== 3) return;
  const { zipAt, chute } = SCHOOL.attic;
  offer(zipAt, 2.8, () => ({ text: '[E] 🚡 Прокатиться на зиплайне на другую сторону', act: takeZip }));
  offer(chute, 2.4, () => ({ text: '[E] 🎢 Спуститься вниз по горке (на 2 этаж)', act: slideDown }));
}

function takeStairs({ dest }: SchoolStairs): void {
  // Floors are told apart by z, not by height, so the z of the landing is enough to name the
  // floor.
  const { z } = arriveBy(dest);
  showMsg(`Ты на этаже «${schoolAreaName(z)}»`, 2);
}

/** Puts the hero on the landing of these stairs, with the face to the building. */
function arriveBy(stairs: number): Spot {
  const { lx: x, lz: z } = SCHOOL.stairs[stairs]!;
  placeAt({ x, y: FLOOR_TOP, z });
  P.yaw = x < SCHOOL.N / 2 ? Math.PI / 2 : -Math.PI / 2;
  sfx('portal');
  return { x, z };
}

function takeZip(): void {
  const { zipFrom, zipTo } = SCHOOL.attic;
  rideZip(zipFrom, zipTo, ZIP_TIME, () => undefined);
  sfx('portal');
  showMsg('Держись крепче! 🚡', 2);
}

/** The stairs of the first floor that lead up here. */
const ATTIC_STAIRS = 4;

function slideDown(): void {
  arriveBy(ATTIC_STAIRS);
  showMsg('Ты съехал(а) на «2 этаж»', 2);
}

function offerRooms(offer: Add): void {
  for (const room of SCHOOL.rooms) {
    const safe = game.state.safes[room.id];
    // A room needs both a safe in the round's state and a place for it in the layout; otherwise
    // its clues are left out too.
    if (!safe || !room.safe) continue;
    // The comparison is with null because 0 is a valid digit: [4, null, 0] counts as two known.
    const known = safe.clue.filter(digit => digit !== null).length;
    if (!safe.open)
      offer(room.safe, 2.2, () => ({
        text: `[E] 🔐 Ввести код сейфа (найдено цифр: ${known} из 3)`,
        act: () => openSafePad(room),
      }));
    // Clues stay on offer after the safe has been opened, as long as their digit is unknown.
    offerClues(offer, room, safe);
  }
}

function offerClues(offer: Add, room: SchoolRoom, safe: Safe): void {
  room.clues?.forEach((clue, c) => {
    // A wrong answer at clock 100 stores 105: the task is closed at 103 and can be tried again
    // from 105 on. A missing entry counts as 0.
    const isClosed = (SC.cd[`${room.id}:${c}`] ?? 0) > worldClock;
    if (safe.clue[c] !== null || isClosed) return;
    offer(clue, c === 0 ? 3.2 : 2.3, () => ({
      text: `[E] ${clue.ic} ${clue.name}: решить задание`,
      act: () => askClue(room, c as 0 | 1 | 2, clue),
    }));
  });
}

function askClue({ id: room, subj }: SchoolRoom, c: 0 | 1 | 2, { x, z }: Spot): void {
  // The question may still be open when the round ends or another begins. The remembered number
  // lets such a late answer be dropped.
  const { round } = game.state;
  const answered = (ok: boolean) => {
    if (!game.isOn || game.state.round !== round) return;
    if (!ok) SC.cd[`${room}:${c}`] = worldClock + CLUE_PAUSE;
    // Wrong answers are sent as well, marked by `ok`. The position sent is that of the clue, not
    // of the player.
    game.send({ a: 'clue', room, c, ok, x, z });
  };
  askQuestion('mg', 0, answered, subj);
}

function closedDoor(): Offer | null {
  const { open, nk, need } = game.state;
  if (open || distance(P.pos, SCHOOL.exit) > 3.5) return null;
  return {
    text: `🔒 Дверь закрыта. Ключей: ${nk} из ${need}`,
    act: () => showMsg(`Дверь заперта. Нужны все ключи 🔑 (${nk}/${need})`, 2.5),
  };
}
