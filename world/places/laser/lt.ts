import type { HeroId } from '../../../common/heroes';
import type { LaserInfo } from '../../../common/messages/sports';
import type { Point } from '../../core/world_record';
import { type Fighter, type GunKind, type LtEvent, newMatch } from './state';

/** A child who wants to play. */
export interface Joined {
  id: string;
  name: string;
  hero: HeroId;
  wt: GunKind;
}

/** A match with others. Times are ms of the page's clock. */
export interface Net {
  /** This page decides. */
  host: boolean;
  /** How many are awaited. */
  n: number;
  /** In the order in which they came. */
  joined: Map<string, Joined>;
  started: boolean;
  t0: number;
  /** When the lobby did something last, and the last snapshot or position was sent. */
  tj: number;
  ts: number;
  /** Where the fighters stood in the host's last messages, the newest first. */
  seen: Point[][];
}

const cfg: LaserInfo = { mode: 'team', wt: 'rifle', gun: 'g0', suit: 's0', name: 'Герой', coins: 0 };

/** The match of this page, and how the own child plays. */
export const LT = {
  ...newMatch(() => undefined, Math.random),
  cfg,
  /** The main page has told how the child plays. */
  ready: false,
  begun: false,
  /** None before the first match, and for whoever found no place in it. */
  me: null as Fighter | null,
  /** None alone. */
  net: null as Net | null,
  /** What the host tells with its next snapshot. */
  ev: [] as LtEvent[],
  /** When the host was heard last. */
  last: 0,
};

/** Hits, finds and the clock are decided here. */
export const ltAuthority = (): boolean => LT.net?.host ?? true;
