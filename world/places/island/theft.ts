import { critterKind, isChampion } from '../../../common/goods/critters';
import { type Fields, oneOf, optional, type ReadFields, recordOf, whole } from '../../../common/readers';
import { heard, type PeerHandlers, playerId, speaker } from '../../core/heard';
import { showMsg } from '../../core/hud';
import { isNear } from '../../core/near';
import { WNET, wsSend } from '../../core/net';
import { zone } from '../../core/params';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { carry, carrying, letGo } from './carrying';
import { baseColour, baseSpot, myBase, renderMyBase, sendPets } from './my_base';
import { critter } from './neighbours';

/** Milliseconds until an unanswered try is given up. */
const ANSWER_TIME = 3000;
const CATCH_REACH = 1.6;

/** The owner who was asked for a creature, and when. One at a time: each answer gives a creature away. */
let asked: { owner: string; at: number } | null = null;
interface Stolen {
  type: string;
  /** Seconds for which its thief has not been seen with it. */
  missing: number;
}

/** Creatures of the own base that others carry, by thief. Only these may come back. */
const stolen = new Map<string, Stolen>();
const LONGEST_MISSING = 5;
/** Thieves that were just caught. */
const chased = new Set<string>();

/** In the shared world nobody steals, whatever a message says. */
const amongFriends = <F extends Fields>(fields: F, work: (message: ReadFields<F>) => void) =>
  heard(fields, message => {
    if (!WNET.pub) work(message);
  });

export function stealTarget(): Target | null {
  if (carrying || !WNET.ws || WNET.pub) return null;
  for (const { id: owner, name, zone: theirs, base, pets } of WNET.peers.values()) {
    const home = W.bases[base];
    if (theirs !== 'island' || !home) continue;
    const idx = pets.findIndex(({ type }, i) => isNear(baseSpot(home, i), 1.8) && !isChampion(type));
    if (idx < 0) continue;
    return {
      kind: 'steal',
      text: `[E] Утащить чудика у ${name || 'друга'}`,
      act: () => steal(owner, idx),
    };
  }
  return null;
}

function steal(owner: string, idx: number): void {
  const at = performance.now();
  if (asked && at - asked.at < ANSWER_TIME) return;
  asked = { owner, at };
  wsSend({ t: 'steal', owner, thief: WNET.id, idx });
  showMsg('Тянем чудика…', 1.5);
}

/** The stolen creature stays with the thief. */
export function keepStolen(owner: string | null): void {
  if (owner) wsSend({ t: 'kept', owner, thief: WNET.id });
}

/** Whoever reaches a thief gets the creature back. Called every frame. */
export function catchThieves(dt: number): void {
  if (WNET.pub) return;
  awaitStolen(dt);
  for (const { id, carry: carried, pos, zone: theirs } of WNET.peers.values()) {
    if (!carried || theirs !== zone || chased.has(id) || !isNear(pos, CATCH_REACH)) continue;
    chased.add(id);
    setTimeout(() => chased.delete(id), 3000);
    wsSend({ t: 'caught', thief: id, owner: WNET.id });
  }
}

/** A thief who leaves, or whose page was loaded anew, has lost it on the way: it comes home by itself. */
function awaitStolen(dt: number): void {
  for (const [thief, creature] of stolen) {
    const isSeen = WNET.peers.get(thief)?.carry === creature.type;
    creature.missing = isSeen ? 0 : creature.missing + dt;
    if (creature.missing < LONGEST_MISSING) continue;
    comeHome(thief);
    showMsg(`${critterKind(creature.type).n} сбежал от вора и вернулся домой!`, 4);
  }
}

function comeHome(thief: string): void {
  const creature = stolen.get(thief);
  if (!creature) return;
  stolen.delete(thief);
  myBase.pets.push({ type: creature.type });
  renderMyBase();
  sendPets();
}

const pet = recordOf({ type: critter });

export const THEFT: PeerHandlers = {
  steal: amongFriends({ owner: playerId, thief: speaker, idx: whole(0) }, ({ owner, thief, idx }) => {
    if (owner === WNET.id) giveAway(thief, idx);
  }),
  stolen: amongFriends(
    {
      to: playerId,
      ok: Boolean,
      why: optional(oneOf(['lock'])),
      owner: optional(playerId),
      pet: optional(pet),
    },
    answer => {
      if (answer.to !== WNET.id) return;
      if (answer.ok && answer.owner && answer.pet) takeAway(answer.owner, answer.pet.type);
      else if (asked) refused(answer.why === 'lock');
    },
  ),
  caught: amongFriends({ thief: playerId, owner: speaker }, ({ thief, owner }) => {
    if (thief !== WNET.id || carrying?.from !== owner) return;
    giveBack(owner, carrying.type);
    letGo();
    showMsg('Хозяин догнал тебя — чудик вернулся домой.', 4);
  }),
  giveback: amongFriends({ owner: playerId, pet }, ({ owner, pet: { type } }) => {
    const thief = [...stolen.keys()].find(id => stolen.get(id)!.type === type);
    if (owner !== WNET.id || !thief) return;
    comeHome(thief);
    showMsg('Ты догнал вора — чудик снова дома!', 4);
  }),
  kept: amongFriends({ owner: playerId, thief: speaker }, ({ owner, thief }) => {
    if (owner === WNET.id) stolen.delete(thief);
  }),
};

/** The owner's answer to somebody who pulls at a creature. */
function giveAway(thief: string, idx: number): void {
  if (myBase.lock > Date.now()) return wsSend({ t: 'stolen', to: thief, ok: false, why: 'lock' });
  const taken = myBase.pets[idx];
  // Nobody can carry two.
  if (!taken || isChampion(taken.type) || stolen.has(thief)) return;
  myBase.pets.splice(idx, 1);
  stolen.set(thief, { type: taken.type, missing: 0 });
  renderMyBase();
  sendPets();
  wsSend({ t: 'stolen', to: thief, ok: true, owner: WNET.id, pet: taken });
  showMsg(`Кто-то утащил твоего чудика ${critterKind(taken.type).n}! Догони вора!`, 5);
}

function takeAway(owner: string, type: string): void {
  const isAwaited = asked?.owner === owner && !isChampion(type);
  if (isAwaited) asked = null;
  if (!isAwaited || carrying) return giveBack(owner, type);
  carry(type, false, owner);
  showMsg(`Утащил! Беги на свою ${baseColour()} базу за стрелкой, пока хозяин не догнал!`, 5);
}

function refused(isProtected: boolean): void {
  asked = null;
  showMsg(isProtected ? 'База под защитой — утащить нельзя!' : 'Не получилось.', 3);
}

function giveBack(owner: string, type: string): void {
  wsSend({ t: 'giveback', owner, pet: { type } });
}
