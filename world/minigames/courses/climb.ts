import { decimal, flag, orElse, type ReadFields, whole } from '../../../common/readers';
import { blockUnder } from '../../core/collisions';
import { showMsg } from '../../core/hud';
import { P, placeAt } from '../../core/player';
import { fmtTenths } from '../../core/tenths';
import type { Point } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import type { GameRound, ResultRow } from '../game';
import type { ActionOf } from '../rules';
import { standAtStart } from '../start_spot';
import type { GameState, Score } from '../state';
import { zip } from '../zipline';
import { COURSE, padIndexAt } from './course';

/** What every game over a course tells of its children. */
export const CLIMBER = {
  row: {
    done: orElse(flag, false),
    /** Seconds to the finish. */
    time: orElse(decimal(0), 0),
    /** The furthest pad. */
    cp: orElse(whole(0, 99), 0),
    falls: orElse(whole(0), 0),
  },
  actions: { cp: { i: whole(0, 99) }, fall: {}, finish: { time: decimal(0) } },
};

type Climber = Score<ReadFields<typeof CLIMBER.row>>;
type Deed = ActionOf<typeof CLIMBER.actions>;

/** Their rules. `cheer` tells everybody that somebody has arrived. */
export const climbRules = (cheer: string) => ({
  act(state: GameState, deed: Deed, climber: Climber): void {
    if (deed.a === 'cp') climber.cp = Math.max(climber.cp, deed.i);
    else if (deed.a === 'fall') climber.falls++;
    else if (!climber.done) {
      Object.assign(climber, { done: true, time: deed.time });
      state.log = `${climber.name} ${cheer}`;
    }
  },
  isDone: (climbers: readonly Climber[]) => climbers.every(({ done }) => done),
});

type ClimbRound = Pick<
  GameRound<GameState<object, Climber>, Deed>,
  'isOn' | 'me' | 'mine' | 'state' | 'elapsed' | 'send'
>;

/** So far below its pad a hero has fallen. */
const FALLEN = 3.2;

interface Ways {
  /** Said when a new pad is reached. */
  reached(pad: number): string;
  /** The pad to which a fallen hero comes back. */
  back(): number;
  fell(pad: number, intoLava: boolean): void;
}

/** The own child's climb in this round. */
export class Climb {
  falls = 0;
  /** The host may not know yet. */
  #hasFinished = false;

  constructor(
    private readonly game: ClimbRound,
    private readonly ways: Ways,
  ) {}

  get isOn(): boolean {
    return this.game.isOn && !this.#hasFinished && !this.game.mine?.done && !zip;
  }

  /** To the first pad. */
  reset(): void {
    this.falls = COURSE.cp = 0;
    this.#hasFinished = false;
    standAtStart(this.game);
  }

  /** Notices new pads, and brings a fallen hero back. */
  tick(): void {
    if (!this.isOn) return;
    const reached = padIndexAt();
    if (reached > COURSE.cp) {
      COURSE.cp = reached;
      if (reached !== COURSE.finish) showMsg(this.ways.reached(reached), 2);
      this.game.send({ a: 'cp', i: reached });
    }
    const intoLava = blockUnder(P.pos) === 'lava';
    const pad = COURSE.pads[COURSE.cp];
    if (pad && (intoLava || P.pos.y < pad.y + 0.5 - FALLEN)) this.#fall(intoLava);
  }

  #fall(intoLava: boolean): void {
    const back = this.ways.back();
    const { x, y, z } = COURSE.pads[back] as Point;
    COURSE.cp = back;
    placeAt({ x, y: y + 0.5, z });
    sparkBurst({ x, y: y + 1, z }, intoLava ? '#FF8A1F' : '#FFFFFF');
    this.falls++;
    this.game.send({ a: 'fall' });
    this.ways.fell(back, intoLava);
  }

  /** Returns the time as the child reads it. */
  finish(): string {
    const time = this.game.elapsed;
    this.#hasFinished = true;
    this.game.send({ a: 'finish', time: Math.round(time * 10) / 10 });
    sparkBurst({ x: P.pos.x, y: P.pos.y + 1.5, z: P.pos.z }, '#FFC93C');
    return fmtTenths(time);
  }

  /** The seconds since the start, as a part of the line about the own game. */
  clock(): string {
    return this.isOn || zip ? ` · ⏱ ${Math.floor(this.game.elapsed)} с` : '';
  }

  /** Best first; whoever is still on the way is told with its pad, called `step`. */
  results(step: string): ResultRow[] {
    return Object.entries(this.game.state.score)
      .sort(([, a], [, b]) => Number(b.done) - Number(a.done) || a.time - b.time || b.cp - a.cp)
      .map(([id, { name, done, time, cp, falls }]) => [
        name,
        done ? `⏱ ${fmtTenths(time)} с` : `${step} ${cp}`,
        `💦 ${falls}`,
        id,
      ]);
  }
}
