import { collidesBlock } from '../../world/core/collisions';
import { P } from '../../world/core/player';

export interface Step {
  x: number;
  y: number;
  z: number;
}

const AROUND = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;
/** Steps up and down that a hero takes on its way. */
const CLIMBS = [0, 1, -1, -2, -3];
/** No way is longer: the rest of a wide place looks the same. */
const FARTHEST = 60;

const stands = (x: number, y: number, z: number) => !collidesBlock(x, y, z) && collidesBlock(x, y - 0.1, z);

/** Where the hero comes from the place it stands at: to each of the `sides` as far as it gets. */
export function waysFromHere(sides: number): Step[][] {
  const start = { x: Math.round(P.pos.x), y: Math.round(P.pos.y - 0.5) + 0.5, z: Math.round(P.pos.z) };
  const from = new Map<string, Step | null>([[`${start.x},${start.z}`, null]]);
  const open: Step[] = [start];
  const ends: (Step | undefined)[] = Array(sides).fill(undefined);
  const far = ({ x, z }: Step) => Math.hypot(x - start.x, z - start.z);
  for (const at of open) {
    const side = Math.floor(((Math.atan2(at.z - start.z, at.x - start.x) / Math.PI + 1) / 2) * sides) % sides;
    if (far(at) > far(ends[side] ?? start)) ends[side] = at;
    if (far(at) > FARTHEST) continue;
    for (const [dx, dz] of AROUND) {
      const [x, z] = [at.x + dx, at.z + dz];
      if (from.has(`${x},${z}`)) continue;
      const climb = CLIMBS.find(dy => stands(x, at.y + dy, z));
      if (climb === undefined) continue;
      from.set(`${x},${z}`, at);
      open.push({ x, y: at.y + climb, z });
    }
  }
  return ends.flatMap(end => {
    const way: Step[] = [];
    for (let at: Step | null | undefined = end; at; at = from.get(`${at.x},${at.z}`)) way.unshift(at);
    return way.length > 3 ? [way] : [];
  });
}
