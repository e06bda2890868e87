import { clamp } from '../../../common/numbers';
import { decimal, oneOf, orElse, type Reader, type ReadFields, whole } from '../../../common/readers';
import { type ActionOf, actionReader } from '../../minigames/rules';
import { FIRE } from './layout';
import { dropLogs } from './logs';
import { BUILDINGS, type Building, CAMP_COSTS, type CampState, PREDATORS, type Score } from './state';

type Chance = () => number;

/** Most logs that a player carries. */
export const BACK = 3;
/** What a log gives the fire, in percent. */
const FEED = 12;
/** More logs than these are not felled. */
const MOST_FELLED = 40;
/** Seconds that an animal rests when it has given something. */
const REST = 40;

/** What is left out is 0; what doesn't fit spoils the whole action. */
const orZero =
  (read: Reader<number>): Reader<number> =>
  value =>
    value === undefined ? 0 : read(value);

const ACTIONS = {
  goal: { n: orElse(whole(), 0) },
  start: {},
  pick: { id: whole() },
  drop: { n: orZero(whole(0, 3)), x: orZero(decimal()), z: orZero(decimal()) },
  feed: {},
  scare: { id: whole(), dmg: orZero(whole()) },
  miss: {},
  deposit: {},
  build: { what: oneOf(BUILDINGS) },
  animal: { id: whole() },
};
export type CampAction = ActionOf<typeof ACTIONS>;

export const readCampAction = actionReader(ACTIONS);

/** Who does it: the player's id, or the owl's, and the line in the score. */
interface Actor {
  id: string;
  row: Score;
}

/** What players do by day and by night. */
type Act = {
  [a in Exclude<CampAction['a'], 'goal' | 'start'>]: (
    state: CampState,
    action: ReadFields<(typeof ACTIONS)[a]>,
    actor: Actor,
    chance: Chance,
  ) => void;
};

const ACTS: Act = {
  pick(state, { id }, actor) {
    const carried = state.carry[actor.id] ?? 0;
    const at = state.logs.findIndex(log => log.id === id);
    if (at < 0 || carried >= BACK) return;
    state.logs.splice(at, 1);
    state.carry[actor.id] = carried + 1;
  },
  drop(state, { n, x, z }, { row }, chance) {
    if (state.logs.length < MOST_FELLED) dropLogs(state, n || 3, x || FIRE.x, z || FIRE.z, chance);
    state.log = `${row.name} срубил(а) дерево! 🪓`;
  },
  feed(state, _, actor) {
    const logs = unload(state, actor);
    if (logs === 0) return;
    state.fire = Math.min(100, state.fire + FEED * logs);
    state.log = `${actor.row.name} подкинул(а) дров: ${logs}`;
  },
  deposit(state, _, actor) {
    const logs = unload(state, actor);
    if (logs === 0) return;
    state.wood += logs;
    state.log = `${actor.row.name} сдал(а) на склад брёвен: ${logs}`;
  },
  scare(state, { id, dmg }, { row }) {
    const wolf = state.wolves.find(each => each.id === id);
    if (!wolf) return;
    const { n, nA } = PREDATORS[wolf.k];
    wolf.hp -= clamp(dmg || 2, 1, 3);
    wolf.hit++;
    if (wolf.hp > 0) {
      wolf.d = 0.6;
      state.log = `${n} рычит — ещё ${wolf.hp}!`;
      return;
    }
    state.wolves.splice(state.wolves.indexOf(wolf), 1);
    row.wolves++;
    state.log = `${row.name} прогнал(а) ${nA}!`;
  },
  miss(_state, _, { row }) {
    row.miss++;
  },
  build(state, { what }, { row }) {
    if (state.wood < CAMP_COSTS[what] || !BUILDS[what].add(state.build)) return;
    state.wood -= CAMP_COSTS[what];
    state.log = `${row.name} построил(а): ${BUILDS[what].n}!`;
  },
  animal(state, { id }) {
    const animal = state.animals.find(each => each.id === id);
    if (animal) animal.cool = REST;
  },
};

/** Takes the logs from somebody's back and counts them for the score. */
function unload(state: CampState, { id, row }: Actor): number {
  const logs = state.carry[id] ?? 0;
  state.carry[id] = 0;
  row.wood += logs;
  return logs;
}

/** What each building is called, and how the next piece of it is built; false when nothing is missing. */
const BUILDS: Record<Building, { n: string; add(build: CampState['build']): boolean }> = {
  fence: { n: 'забор', add: ({ fence }) => replaceFirst(fence, strength => strength < 3, 3) },
  stakes: { n: 'колья', add: ({ stakes }) => replaceFirst(stakes, stands => !stands, true) },
  tower: { n: 'вышку', add: ({ towers }) => replaceFirst(towers, stands => !stands, true) },
  big: {
    n: 'большой костёр',
    add(build) {
      if (build.big) return false;
      build.big = true;
      return true;
    },
  },
};

function replaceFirst<T>(list: T[], isWanted: (entry: T) => boolean, by: T): boolean {
  const at = list.findIndex(isWanted);
  if (at >= 0) list[at] = by;
  return at >= 0;
}

/** During a day or a night. */
export function act<A extends keyof Act>(
  state: CampState,
  action: { a: A } & ReadFields<(typeof ACTIONS)[A]>,
  actor: Actor,
  chance: Chance,
): void {
  ACTS[action.a](state, action, actor, chance);
}
