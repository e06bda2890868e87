/*
 * Describes, in types alone, the object that pages publish as `__world`. `Everywhere` joins what
 * all pages share, `Places` adds the members of single places, and `World` combines the two by the
 * name of a place. The members are read from the modules that define them through `typeof`, so a
 * change there shows up here without a second list to keep. The imports must stay `import type`,
 * or those modules would become real dependencies.
 */
import type { buildingMembers } from './building/build_mode';
import type { membersOf as farmMembers } from './farm/automation';
import type { furnitureMembers } from './furniture/standing';
import type { gameMembers } from './minigames/automation';
import type { SharedRules } from './minigames/rules';
import type { AnyState } from './minigames/state';
import type { members as arena } from './places/arena/automation';
import type { BRIDGE } from './places/bridge/rules';
import type { members as camp } from './places/camp/automation';
import type { members as carball } from './places/carball/automation';
import type { chaseRules } from './places/chase/rules';
import type { members as color } from './places/color/place';
import type { COLOR } from './places/color/rules';
import type { members as hide } from './places/hide/place';
import type { HIDE } from './places/hide/rules';
import type { members as island } from './places/island/automation';
import type { seaMembers } from './places/island/sea/sea';
import type { skyMembers } from './places/island/sky/sky_island';
import type { members as laser } from './places/laser/automation';
import type { members as nursery } from './places/nursery/place';
import type { members as park } from './places/park/automation';
import type { members as prep } from './places/prep/place';
import type { members as race } from './places/race/automation';
import type { members as rope } from './places/rope/place';
import type { ROPE } from './places/rope/rules';
import type { members as school } from './places/school/automation';
import type { SCHOOL_RULES } from './places/school/rules';
import type { members as snowball } from './places/snowball/automation';
import type { snowballRules } from './places/snowball/rules';
import type { TD } from './places/td/rules';
import type { members as tower } from './places/tower/place';
import type { TOWER } from './places/tower/rules';
import type { members as trail } from './places/trail/automation';
import type { membersOf as trainMembers } from './places/train/automation';
import type { runtimeMembers } from './runtime/exports';
import type { toolMembers } from './tools/tools';

/**
 * `runtimeMembers` is a function, so its result is taken; the other three are plain objects.
 */
type Everywhere = ReturnType<typeof runtimeMembers> &
  typeof buildingMembers &
  typeof furnitureMembers &
  typeof toolMembers;

/** What each game with rounds has beside its own members. */
type Game<Rules> =
  Rules extends SharedRules<infer State extends AnyState, infer Action>
    ? ReturnType<typeof gameMembers<State, Action>>
    : never;

/**
 * Named because two places use it: the farm itself, and the trail, which adds members of its own.
 */
type Farm = ReturnType<typeof farmMembers>;

interface Places {
  arena: typeof arena;
  /**
   * `Game` reads the state and action types out of the rules, so the members fit this very game.
   * Rules that don't match `SharedRules` would give never, and with it the whole entry.
   */
  bridge: Game<typeof BRIDGE>;
  camp: typeof camp;
  carball: typeof carball;
  /**
   * These rules are made by a function, so the type of its result goes in, not that of the
   * function.
   */
  chase: Game<ReturnType<typeof chaseRules>>;
  color: Game<typeof COLOR> & typeof color;
  farm: Farm;
  hide: Game<typeof HIDE> & typeof hide;
  island: typeof island & typeof seaMembers & typeof skyMembers;
  laser: typeof laser;
  nursery: typeof nursery;
  park: typeof park;
  prep: typeof prep;
  race: typeof race;
  rope: Game<typeof ROPE> & typeof rope;
  school: Game<typeof SCHOOL_RULES> & typeof school;
  snowball: Game<ReturnType<typeof snowballRules>> & typeof snowball;
  td: Game<typeof TD>;
  tower: Game<typeof TOWER> & typeof tower;
  trail: Farm & typeof trail;
  train: ReturnType<typeof trainMembers>;
}

/**
 * `__world`, as tests and tools find it: what the pages publish, and what those of one place add. Nothing but types
 * stands here, so that pages don't grow by it.
 *
 *     declare const __world: World<'race'>;
 */
export type World<Place extends keyof Places | null = null> = Everywhere &
  (Place extends keyof Places ? Places[Place] : unknown);

declare global {
  interface Window {
    /**
     * Without a place the parameter is null, which is no key of `Places`, so only the members of
     * `Everywhere` remain. Code that knows its place declares `__world` with the name instead.
     */
    __world: World;
  }
}
