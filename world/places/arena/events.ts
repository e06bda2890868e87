import type { MoveKey } from './fighter';

/** A blow at the moment when it lands. */
export interface ArAttack {
  k: MoveKey;
  /** Where the attacker stands and looks. */
  x: number;
  z: number;
  yaw: number;
  /** Damage before a block. */
  dmg: number;
  kb: number;
  rg: number;
  all: number;
}

export type HitResult = 'miss' | 'dodge' | 'block' | 'hit';

/** What happens in a fight, for those who show it and tell others of it. */
export type FightEvent =
  | { e: 'count'; n: number }
  | { e: 'dash' }
  | { e: 'move'; k: MoveKey }
  /** A super move was asked for too early; it is ready. */
  | { e: 'charging' | 'ready' }
  | { e: 'strike'; attack: ArAttack; combo: boolean }
  | { e: 'combo' }
  /** A blow met the player or the bot, or didn't. */
  | { e: 'taken' | 'given'; result: Exclude<HitResult, 'miss'>; k: MoveKey; dmg: number }
  | { e: 'shieldBroke' }
  | { e: 'windUp'; k: MoveKey }
  | { e: 'fell' }
  | { e: 'roundOver'; text: string; sound?: 'win' | 'bad' }
  | { e: 'roundStart' | 'over' };

let hear: (event: FightEvent) => void = () => undefined;

export function hearFight(listener: typeof hear): void {
  hear = listener;
}

export const tell = (event: FightEvent): void => hear(event);
