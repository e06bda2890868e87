import { setBlock } from '../../../core/blocks';
import { box, column, dig, flatDistance } from '../../../ground/builder';
import { SIDE } from '../layout';

type Build = (x: number, z: number) => void;

/** A field that fills up by chance. Children of one game have the same seed, so the draws must keep their order. */
export class Site {
  /** Where nothing more is scattered. */
  readonly #taken: [x: number, z: number, radius: number][] = [];

  constructor(readonly random: () => number) {}

  /** A whole number from 0 up to it. */
  draw(below: number): number {
    return Math.floor(this.random() * below);
  }

  keepFree(x: number, z: number, radius: number): void {
    this.#taken.push([x, z, radius]);
  }

  /** Tries for up to so many places. A piece that leaves its place empty has taken it all the same. */
  scatter(count: number, radius: number, build: Build): void {
    let built = 0;
    for (let tries = 40 * count; tries > 0 && built < count; tries--) {
      const x = 5 + this.draw(68);
      const z = 5 + this.draw(68);
      if (!this.#isFree(x, z, radius + 1)) continue;
      build(x, z);
      this.keepFree(x, z, radius);
      built++;
    }
  }

  #isFree(x: number, z: number, radius: number): boolean {
    const isInside = (at: number) => at > 3 && at < SIDE - 4;
    if (!isInside(x) || !isInside(z)) return false;
    return this.#taken.every(([atX, atZ, taken]) => flatDistance(x, z, atX, atZ) >= taken + radius);
  }

  /** Runs along x or along z, by an even chance. */
  wall(x: number, z: number, length: number, kind: string): void {
    const [toX, toZ] = this.random() < 0.5 ? [x + length - 1, z] : [x, z + length - 1];
    box([x, 1, z], [toX, 2, toZ], kind);
  }

  /** Five by five, with a door in one of its walls. */
  hut(x: number, z: number, wall: string, roof: string): void {
    box([x, 1, z], [x + 4, 3, z + 4], wall);
    for (let a = 1; a <= 3; a++) for (let b = 1; b <= 3; b++) dig(x + a, 1, 3, z + b);
    const doors = [
      [2, 0],
      [2, 4],
      [4, 2],
      [0, 2],
    ] as const;
    const [a, b] = doors[this.draw(4)]!;
    dig(x + a, 1, 2, z + b);
    box([x, 4, z], [x + 4, 4, z + 4], roof);
  }

  /** Two walls with a roof over the way between them. */
  passage(x: number, z: number, length: number, kind: string): void {
    const isAlongX = this.random() < 0.5;
    for (let step = 0; step < length; step++) {
      for (const aside of [-1, 0, 1]) {
        const [atX, atZ] = isAlongX ? [x + step, z + aside] : [x + aside, z + step];
        column(atX, aside === 0 ? 3 : 1, 3, atZ, kind);
      }
    }
  }
}

export function layGround(kindAt: (x: number, z: number) => string): void {
  for (let x = -8; x < SIDE + 8; x++) for (let z = -8; z < SIDE + 8; z++) setBlock(x, 0, z, kindAt(x, z));
}

/** All around the field, with lamps on top. */
export function buildBorder(height: number, kind: string): void {
  for (let along = 0; along < SIDE; along++) {
    for (const [x, z] of [
      [along, 0],
      [along, SIDE - 1],
      [0, along],
      [SIDE - 1, along],
    ] as const) {
      column(x, 1, height, z, kind);
      if (along % 6 === 3) setBlock(x, height, z, 'lamp');
    }
  }
}

export function stackCrates(x: number, z: number, size: number, kind = 'plank2'): void {
  box([x, 1, z], [x + size - 1, size > 2 ? 3 : 2, z + size - 1], kind);
}

export function plantTree(x: number, z: number, height: number): void {
  column(x, 1, height, z, 'wood');
  box([x - 1, height, z - 1], [x + 1, height + 1, z + 1], 'leaf');
  setBlock(x, height + 2, z, 'leaf');
}
