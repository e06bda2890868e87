import type { HeroId } from './heroes';
import type { Outfit } from './look';

/** What makes the child's hero look and act in the world as it does: a snapshot, never shared with the profile. */
export interface WorldLook {
  hero: HeroId;
  outfit: Outfit;
  skin: string | null;
  perks: string[];
  /** When the doubled base income ends, in ms since the epoch; 0 when never bought. */
  x2: number;
  companion: string | null;
  /** Owned companions: id and name. */
  comps: [id: string, name: string][];
  blocks: string[];
  /** Hand tools, the free axe first. */
  gear: string[];
  /** Chase skills, 0 to 1000 each. */
  csk: { run: number; jump: number; stealth: number };
  /** Furniture ever bought, and how many pieces of each lie in stock. */
  furn: string[];
  furnStock: Record<string, number>;
  medals: number;
}
