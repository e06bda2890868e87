import { postToParent } from '../core/parent';
import { paused } from '../core/pause';
import { swapCarried, type swapTarget, takeFromBase, type takeTarget } from '../island/bringing_home';
import { npcTalk, type npcTarget } from '../island/npcs';
import { owlSpeaks, type owlTarget } from '../island/owl';
import { openShop, type shopTarget } from '../island/stall';
import { askToCatch, type catchTarget } from '../island/walkers';

/** What the finders of the target chain find. A new feature adds its finder here and its kind below. */
type Found =
  | typeof catchTarget
  | typeof swapTarget
  | typeof takeTarget
  | typeof shopTarget
  | typeof owlTarget
  | typeof npcTarget;

/** What E would do now; the frame update chooses it anew each time. */
export type ActTarget = NonNullable<ReturnType<Found>>;

type Actions = { readonly [Kind in ActTarget['kind']]: (target: ActTarget & { kind: Kind }) => void };

const ACTIONS: Actions = {
  catch: ({ walker }) => askToCatch(walker),
  swap: ({ idx }) => swapCarried(idx),
  take: ({ idx }) => takeFromBase(idx),
  shop: openShop,
  owl: owlSpeaks,
  npc: ({ npc }) => npcTalk(npc),
  // Here: boss, uni, door; steal; log, wolf, feed, c3; isl, sky, sea, nur, farm; chop; mg, prep; gymst, park, race.
};

export let actTarget: ActTarget | null = null;

export function setAct(target: ActTarget | null): void {
  actTarget = target;
}

/** Does what the hint promises: E or the action button. */
export function act(): void {
  if (paused || !actTarget) return;
  const action = ACTIONS[actTarget.kind] as (target: ActTarget) => void;
  action(actTarget);
}

/** Escape and the exit button. */
export function leaveZone(): void {
  // Here a running race ends first, and the arena leads back to the training hall.
  postToParent({ t: 'exit' });
}
