import { type BufferGeometry, type Mesh, type MeshBasicMaterial, type Sprite, Vector3 } from 'three';
import type { Levels } from '../../../common/goods/fighting_skills';
import { WNET } from '../../core/net';
import type { Place } from '../../core/place';
import { progress } from '../../fighting/progress';
import { AR_BOTS, AR_START_OFFSET, type ArFighter, arFighter, type MoveKey } from './fighter';
import { ARENA_RING } from './layout';

export type Phase = 'lobby' | 'count' | 'fight' | 'ko' | 'over';

/** What only a bot needs to fight. Times are seconds that are left. */
export interface ArBot {
  /** Its row among the bots. */
  idx: number;
  pos: Vector3;
  yaw: number;
  /** The blow that it winds up for, and how long that takes in all. */
  kind: MoveKey;
  wind: number;
  windTot: number;
  /** Until it may wind up again; below 0 it waits for its chance. */
  cd: number;
  retreat: number;
  dash: number;
  blk: number;
  /** The side to which it circles. */
  strafe: 1 | -1;
  moving: boolean;
  /** It has answered the player's present blow. */
  react: boolean;
}

export interface Foe extends ArFighter {
  name: string;
  /** Its most health, as its own page tells it. */
  mhp: number;
  /** Its name among the players. */
  id?: string;
  bot?: ArBot;
}

/** A time-out's verdict. Alone the child is the host, and the bot the client. */
export type Verdict = 'host' | 'client' | 'draw';

/** An online duel. Times are ms of the page's clock. */
export interface Duel {
  host: boolean;
  started: boolean;
  /** When this page last said that it is here, and how its fighter is. */
  tj: number;
  tp: number;
  /** The host has begun; the foe's page has told of its fighter. */
  pend: boolean;
  gotArp: boolean;
}

/** A number that rises from whoever is hit. */
interface Floating {
  sprite: Sprite;
  t: number;
}

interface Ring {
  m: Shape;
  t: number;
  dur: number;
  size: number;
  /** It gathers instead of spreading. */
  charge: boolean;
}

type Shape = Mesh<BufferGeometry, MeshBasicMaterial>;

/** The fight, as this page sees it. */
export const AR = {
  ph: 'lobby' as Phase,
  cfg: progress,
  me: null as ArFighter | null,
  foe: null as Foe | null,
  /** Rounds won by the player and by the foe; `counted` is what this round has added so far. */
  score: [0, 0] as [me: number, foe: number],
  counted: [0, 0] as [me: number, foe: number],
  verdict: null as Verdict | null,
  round: 1,
  /** Seconds left of the round, of the countdown and of the pause after a round. */
  clock: 60,
  cdT: 0,
  koT: 0,
  /** The last number that the countdown showed. */
  cdn: 99,
  /** Factor on the player's walking speed. */
  mul: 1,
  net: null as Duel | null,
  shake: 0,
  /** Damage of the last blow that met the player. */
  lastDmg: 0,
  /** Seconds that the big text still stands; without end for a text without a time. */
  bigT: 0,
  /** One of each: the bubble of a block, and the ring on the floor that warns of a blow. */
  shield: null as Shape | null,
  telegraph: null as Shape | null,
  fl: [] as Floating[],
  rings: [] as Ring[],
  /** To which side a kick turns the leg. This and `fx` are set by programs outside alone. */
  kickSign: undefined as 1 | -1 | undefined,
  /** What the hero does while it stands still. */
  fx: (() => null) as NonNullable<Place['clip']>,
};

export function arFoeNew(name: string, lv: Levels): Foe {
  const fighter = arFighter(lv);
  return { ...fighter, name, mhp: fighter.d.mhp };
}

/** A bot begins each round so. */
export const freshBot = () => ({
  yaw: -Math.PI / 2,
  wind: 0,
  windTot: 0,
  cd: 1.2,
  retreat: 0,
  dash: 0,
  blk: 0,
  moving: false,
  react: false,
});

export function botFoe(step: number): Foe {
  const idx = step - 1;
  const { name, lv } = AR_BOTS[idx]!;
  const pos = new Vector3(ARENA_RING.x + AR_START_OFFSET, ARENA_RING.y, ARENA_RING.z);
  return {
    ...arFoeNew(name, [lv, lv, lv, lv]),
    bot: { idx, pos, kind: 'punch', strafe: 1, ...freshBot() },
  };
}

/** None when there is no foe, or another player has left. */
export function arFoePos(): Vector3 | null {
  const { foe } = AR;
  return foe?.bot?.pos ?? WNET.peers.get(foe?.id ?? '')?.pos ?? null;
}
