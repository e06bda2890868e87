import { todayStr } from '../../common/dates';
import { type ProfileState, S } from '../core/profile';

/** Opened chests, pearls and shells taken, medals of the rings, and whether the companion found its pearls. */
interface SeaDay {
  c: number[];
  p: number[];
  sh: number[];
  m: number;
  pg?: number;
}

/** What a day begins with. */
const FRESH = {
  fruitDay: () => ({ m: 0 }),
  woodDay: () => ({ n: 0, m: 0 }),
  parkDay: () => ({ m: 0, rides: [] as string[] }),
  raceDay: () => ({ m: 0, art: 0 }),
  cbDay: () => ({ m: 0 }),
  chaseDay: () => ({ n: 0 }),
  ltDay: () => ({ c: 0 }),
  arDay: () => ({ m: 0 }),
  seaDay: (): SeaDay => ({ c: [0, 0, 0, 0], p: [], sh: [], m: 0 }),
  skyDay: () => ({ c: [0, 0, 0], f: [] as number[], m: 0 }),
} satisfies { [name in keyof ProfileState]?: () => object };
type Days = { [name in keyof typeof FRESH]: ReturnType<(typeof FRESH)[name]> & { d: string } };

/** Today's record of what was paid; one of another day begins anew. */
export function paidToday<Name extends keyof Days>(name: Name): Days[Name] {
  const days = S as Partial<Days>;
  const today = todayStr();
  const stored = days[name];
  if (stored?.d === today) return stored;
  const fresh = { ...FRESH[name](), d: today } as Days[Name];
  days[name] = fresh;
  return fresh;
}
