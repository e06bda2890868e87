import type { HeroId } from '../../../common/heroes';
import { zoneFacts } from '../../../common/zones';
import type { Avatar } from '../../characters/avatar_parts';
import type { Point } from '../../core/world_record';
import type { Team } from './layout';

/** In a match: the children, then bots. */
export const FIGHTERS = zoneFacts('laser').team;
export const LT_TEAM_COLORS = ['#2F7BFF', '#FF8A1F'] as const;
export const LT_TEAM_NAMES = ['СИНИЕ', 'ОРАНЖЕВЫЕ'] as const;
export const LT_MATCH_SECS = 180;
export const LT_STUN_SECS = 3;

export type GunKind = 'rifle' | 'pistol';
export type Mode = 'team' | 'crystal';
export type Bonus = 'fast' | 'shield' | 'inv';

export interface RosterRow {
  id: string;
  team: Team;
  name: string;
  human: 0 | 1;
  /** Of another child; bots and whoever has none take theirs in turn. */
  hero?: HeroId | undefined;
  wt?: GunKind | undefined;
}

/** Its place in the list is its number in messages. */
export interface Fighter {
  id: string;
  team: Team;
  name: string;
  hero: HeroId | undefined;
  /** The own child; another one; a bot drives it. */
  me: boolean;
  remote: boolean;
  ai: boolean;
  /** What shows it, once it was built. */
  h: Avatar | null;
  /** That of the own child is the hero's position itself. */
  pos: Point;
  yaw: number;
  wt: GunKind;
  /** Seconds left of being switched off, of fast fire and run, and of being invisible; 1 while a shield is held. */
  stun: number;
  fast: number;
  inv: number;
  shield: number;
  hits: number;
  /** Seconds to the next shot. */
  cd: number;
  /** A bot's target and seconds to its next choice; the side it steps to, and seconds until that changes. */
  tgt: Fighter | null;
  tcd: number;
  sx: 1 | -1;
  st: number;
  /** How likely a bot's shot hits. */
  acc: number;
  moving: boolean;
  /** Where its own page, or the host, has last seen it, and when (ms of the page's clock). */
  tp: (Point & { yaw: number }) | null;
  lp: number;
}

interface Pickup {
  x: number;
  z: number;
  type: Bonus;
  /** Seconds until it is there again. */
  t: number;
}

interface Crystal {
  x: number;
  z: number;
  holder: Fighter | null;
  /** Who dropped it, and seconds in which that one may not take it back. */
  by: Fighter | null;
  free: number;
}

/** What happens in a match. All pages hear of the first five; the rest only concerns the page that decides. */
export type LtEvent =
  | readonly ['b', by: number, x: number, y: number, z: number, toX: number, toY: number, toZ: number]
  | readonly ['h', who: number, by: number]
  | readonly ['sh', who: number]
  | readonly ['say', text: string]
  | readonly ['end', hits: readonly number[]]
  | readonly ['goal' | 'gem', who: number]
  | readonly ['bonus', who: number, type: Bonus];

export interface Match {
  /** Before the first match, while players gather, in the countdown, in play, after it. */
  ph: 'lobby' | 'wait' | 'count' | 'play' | 'over';
  mode: Mode;
  fs: Fighter[];
  pk: Pickup[];
  cr: Crystal | null;
  score: [number, number];
  /** Seconds of play and of the countdown left. */
  clock: number;
  cd: number;
  tell(event: LtEvent): void;
  chance(): number;
}

export const newMatch = (tell: Match['tell'], chance: Match['chance']): Match => ({
  ph: 'lobby',
  mode: 'team',
  fs: [],
  pk: [],
  cr: null,
  score: [0, 0],
  clock: LT_MATCH_SECS,
  cd: 0,
  tell,
  chance,
});
