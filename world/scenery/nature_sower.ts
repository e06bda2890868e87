import { seededRandom } from '../../common/random';
import type { ZoneId } from '../../common/zones';
import { noBuildColumns, topBlockAt } from '../core/blocks';
import { W } from '../core/world_record';

/** A model of the kit, its place, its turn about the upright axis in radians, and its size beside the usual one. */
export type Placement = readonly [model: string, x: number, y: number, z: number, turn: number, size: number];

type Top = NonNullable<ReturnType<typeof topBlockAt>>;
export type Accept = (top: Top, x: number, z: number) => boolean;

/** Strews models over a place. Every device makes the same draws, so all see the same. */
export class Sower {
  readonly placements: Placement[] = [];
  readonly draw: () => number;
  private readonly used = new Set<number>();
  private readonly keptFree = keptFree();

  constructor(
    zone: ZoneId,
    readonly width: number,
    readonly depth: number,
  ) {
    this.draw = seededRandom(7919 * zone.length + 13);
  }

  /** Puts one of the models into a column, off its middle where the ground goes on at the same height. */
  put(models: readonly string[], x: number, y: number, z: number): void {
    const { draw } = this;
    const model = models[Math.floor(draw() * models.length)] as string;
    this.used.add(columnNumber(x, z));
    const ground = topBlockAt(x, z)?.y;
    const [aside, ahead] = [(draw() - 0.5) * 0.6, (draw() - 0.5) * 0.6];
    const atX = topBlockAt(x + Math.sign(aside), z)?.y === ground ? x + aside : x;
    const atZ = topBlockAt(x, z + Math.sign(ahead))?.y === ground ? z + ahead : z;
    this.placements.push([model, atX, y, atZ, draw() * 2 * Math.PI, 0.8 + 0.4 * draw()]);
  }

  /** Looks for free columns, `room` columns away from all other models, until `count` of them are taken. */
  strew(models: readonly string[], count: number, accept: Accept, room = 0): void {
    let left = count;
    for (let attempt = 0; attempt < 30 * count && left > 0; attempt++) {
      const x = Math.floor(this.draw() * this.width);
      const z = Math.floor(this.draw() * this.depth);
      const top = topBlockAt(x, z);
      if (!top || !accept(top, x, z) || !this.isClear(x, z, room)) continue;
      if (this.isNearPlace(x, z) || noBuildColumns.has(`${x},${z}`)) continue;
      this.put(models, x, top.y + 0.5, z);
      left--;
    }
  }

  isClear(x: number, z: number, room: number): boolean {
    for (let a = x - room; a <= x + room; a++)
      for (let b = z - room; b <= z + room; b++) if (this.used.has(columnNumber(a, b))) return false;
    return true;
  }

  /** Near a portal, the start or another place that children look for. */
  isNearPlace(x: number, z: number): boolean {
    return this.keptFree.some(place => (place.x - x) ** 2 + (place.z - z) ** 2 < place.reach ** 2);
  }
}

const columnNumber = (x: number, z: number) => x * 1000 + z;

function keptFree(): { x: number; z: number; reach: number }[] {
  const places = [W.spawn, W.shop, W.owl, W.chest].filter(place => place != null);
  return [
    ...W.portals.map(({ pos: { x, z } }) => ({ x, z, reach: 4 })),
    ...places.map(({ x, z }) => ({ x, z, reach: 6 })),
  ];
}
