/*
 * Moves a simulated player through the school by calling its rules directly. Each `live` is one
 * step of time: a catch is noticed first, then a careful child may flee, then, if its way is
 * walked out, it does the errand at the end and picks the next, and last it runs. Way and errand
 * belong together, so a flight drops the errand, which would otherwise be done in the wrong place.
 * Actions go through `SCHOOL_RULES.apply`, while stairs and the exit set the position themselves.
 */
import type { Player } from '../world/net/round';
import { distance, type Path, scPath, scWalk } from '../world/places/school/grid';
import { type Floor, SCHOOL, type Spot, schoolFloorOf } from '../world/places/school/layout';
import { SCC } from '../world/places/school/levels';
import { SCHOOL_RULES } from '../world/places/school/rules';
import type { SchoolPlayer, SchoolState } from '../world/places/school/state';

/**
 * Taken from the rules themselves, so an action they don't know fails to compile.
 */
type Action = Parameters<typeof SCHOOL_RULES.apply>[1];
interface Errand {
  spot: Spot;
  /** From so near it can be done. */
  reach: number;
  act(): void;
}

/**
 * A child for trying the rules: it solves the tasks, opens the safes and looks into the lockers, nearest first. A
 * careful one runs from those who chase it; a careless one doesn't, and gives wrong answers.
 */
export class TryChild {
  readonly pos = { x: 0, y: 0.5, z: 0 };
  #way: Path = [];
  #errand: Errand | undefined;
  #flees = false;
  #catches = 0;
  /**
   * Outlasts a catch: `#startOver` drops the way and the errand, but lockers already looked into
   * stay done.
   */
  readonly #searched = new Set<number>();

  constructor(
    readonly id: string,
    readonly isCareful: boolean,
    readonly chance: () => number,
  ) {
    this.#startOver();
  }

  get player(): Player {
    return { id: this.id, name: this.id, hero: 'bunny', pos: this.pos };
  }

  #startOver(): void {
    Object.assign(this.pos, SCHOOL.start);
    this.#way = [];
    this.#errand = undefined;
  }

  live(state: SchoolState, dt: number): void {
    const own = state.pl[this.id]!;
    // A changed `tp` is the sign of a catch. The old way began elsewhere, so it is dropped along
    // with the errand.
    if (own.tp !== this.#catches) {
      this.#catches = own.tp;
      this.#startOver();
    }
    if (own.esc || own.frz > 0) return;
    if (this.isCareful) this.#flee(state);
    if (this.#way.length === 0) this.#decide(state, own);
    this.#send(state, { a: 'nz', v: this.#way.length > 0, sn: false });
    this.#run(SCC.RUN * dt);
  }

  #send(state: SchoolState, action: Action): void {
    SCHOOL_RULES.apply(state, action, this.player, [this.player], this.chance);
  }

  #run(budget: number): void {
    // Goes from point to point until the budget is spent. With 5 left and points 2 and then 4
    // away, it reaches the first and goes three quarters of the way to the second, which stays in
    // the list for the next step.
    for (let left = budget; left > 0 && this.#way[0]; ) {
      const [x, z] = this.#way[0];
      const step = distance(this.pos, { x, z });
      const share = step <= left ? 1 : left / step;
      this.pos.x += (x - this.pos.x) * share;
      this.pos.z += (z - this.pos.z) * share;
      if (share === 1) this.#way.shift();
      left -= step;
    }
  }

  #flee({ dir, guards }: SchoolState): void {
    const threat = [dir, ...guards].find(({ st, tid }) => st === 'chase' && tid === this.id);
    // A flight under way is run to its end, or the child might turn back and forth at each step.
    if (!threat || (this.#flees && this.#way.length > 0)) return;
    // How much farther from the chaser that point is than the child is now; below zero it leads
    // nearer.
    const gain = ([x, z]: [number, number]) => distance(threat, { x, z }) - distance(threat, this.pos);
    const ways = SCHOOL.wps
      .filter(({ g }) => g === schoolFloorOf(this.pos.z))
      .map(({ x, z }) => scPath(this.pos.x, this.pos.z, x, z))
      .filter(way => way.length > 5);
    // The sixth point counts six times as much as the end, so a way that first leads towards the
    // chaser loses: gains of 2 and 1 make 13, gains of -1 and 10 only 4. Shorter ways were left
    // out because they have no sixth point.
    const worth = (way: Path) => 6 * gain(way[5]!) + gain(way.at(-1)!);
    this.#way = ways.sort((a, b) => worth(b) - worth(a))[0] ?? [];
    this.#errand = undefined;
    this.#flees = true;
  }

  #decide(state: SchoolState, own: SchoolPlayer): void {
    // Out of the locker before anything else, as the next errand starts with walking.
    if (own.hid >= 0) this.#send(state, { a: 'out' });
    this.#flees = false;
    this.#errand?.act();
    const here = schoolFloorOf(this.pos.z);
    // The 1000 puts errands on other floors behind those on this one.
    const far = ({ spot }: Errand) => distance(spot, this.pos) + (schoolFloorOf(spot.z) === here ? 0 : 1000);
    this.#errand = this.#errands(state).sort((a, b) => far(a) - far(b))[0];
    if (!this.#errand) return;
    const to = schoolFloorOf(this.#errand.spot.z);
    // The stairs take the errand's place. Once they are taken, the errands are listed anew from
    // the floor reached.
    if (to !== here) this.#errand = this.#stairs(here, to);
    const { spot, reach } = this.#errand;
    this.#way = wayBeside(this.pos, spot, reach);
  }

  #errands(state: SchoolState): Errand[] {
    if (state.open)
      return [{ spot: { x: 39, z: 0 }, reach: 2, act: () => Object.assign(this.pos, SCHOOL.exit) }];
    const errands: Errand[] = Object.entries(state.safes).flatMap(([id, safe]) => {
      const room = Number(id);
      const { clues, safe: spot } = SCHOOL.rooms[room]!;
      if (safe.open) return [];
      // The first clue not yet found. Only when none is missing does the code go to the safe, so
      // the zeros put in for missing digits are never sent.
      const c = ([0, 1, 2] as const).find(i => safe.clue[i] === null);
      const code = safe.clue.map(digit => digit ?? 0);
      if (c === undefined)
        return [{ spot: spot!, reach: 2.2, act: () => this.#send(state, { a: 'safe', room, code }) }];
      const { x, z } = clues![c]!;
      const act = () =>
        this.#send(state, { a: 'clue', room, c, ok: this.chance() < (this.isCareful ? 0.8 : 0.4), x, z });
      return [{ spot: { x, z }, reach: 2.3, act }];
    });
    if (errands.length > 0) return errands;
    if (state.ak) errands.push({ spot: SCHOOL.attic.key, reach: 1, act: () => {} });
    // Bushes count from level 4 on, and a locker only when the level is above its floor number: on
    // floor 2 from level 3.
    for (const [i, spot] of SCHOOL.lockers.entries())
      if (!this.#searched.has(i) && (!spot.bush || state.lvl >= 4) && state.lvl > spot.g)
        errands.push({
          spot,
          reach: 1.5,
          act: () => {
            this.#send(state, { a: 'hide', i });
            // Ticked off only if the rules really let the child in; otherwise it will be tried
            // again.
            if (state.pl[this.id]!.hid === i) this.#searched.add(i);
          },
        });
    return errands;
  }

  /** One flight nearer to that floor. In the attic the ropes are taken as crossed. */
  #stairs(from: Floor, to: Floor): Errand {
    // Floors 2 and 3 hang on 0 and 1, which are joined to each other: from 2 to 3 the way goes by
    // 0 and 1, one call for each flight.
    const next = { 0: to === 2 ? 2 : 1, 1: to === 3 ? 3 : 0, 2: 0, 3: 1 }[from];
    const stairs = SCHOOL.stairs.find(({ g, dest }) => g === from && SCHOOL.stairs[dest]!.g === next)!;
    const { lx, lz, g } = SCHOOL.stairs[stairs.dest]!;
    const act = () => Object.assign(this.pos, g === 3 ? SCHOOL.attic.key : { x: lx, z: lz });
    // The slide leads down from the key.
    const spot = from === 3 ? { x: this.pos.x, z: this.pos.z } : { x: stairs.lx, z: stairs.lz };
    return { spot, reach: 1.5, act };
  }
}

/** Safes and boards stand in the way themselves. */
function wayBeside(from: Spot, spot: Spot, reach: number): Path {
  const goals: Spot[] = [];
  // Tries the whole square around the spot and keeps the walkable points within reach; the
  // shortest way to one of them wins.
  for (let x = Math.round(spot.x - reach); x <= spot.x + reach; x++)
    for (let z = Math.round(spot.z - reach); z <= spot.z + reach; z++)
      if (scWalk(x, z) && distance(spot, { x, z }) <= reach) goals.push({ x, z });
  const ways = goals.map(({ x, z }) => scPath(from.x, from.z, x, z));
  return ways.sort((a, b) => a.length - b.length)[0] ?? [];
}
