import type { HeroId } from '../../common/heroes';
import { seededRandom } from '../../common/random';
import type { PetId } from '../../world/characters/creatures/looks';
import type { Pose } from '../studio/portrait';
import { lit, mix, polygon, rim, shade, side } from './paint';
import {
  FIGURE_MIDDLE,
  FIGURE_REACH,
  fromBackToFront,
  layOn,
  type Point,
  place,
  type Span,
  UP,
  type View,
} from './projection';

/** The school's director stands in no list of heroes. */
type FigureId = HeroId | 'director';

export const WIDTH = 560;
export const HEIGHT = 350;

/** Where the shadow of a point one metre up falls. */
const SHADOW = { x: 0.55, z: -0.3 };

export interface Figure extends Pose {
  hero: FigureId;
  /** Stretches the right arm forward. */
  points: boolean;
}

/** A creature as it stands. */
export interface Animal {
  pet: PetId;
  turn: number;
}

export type Sitter = Figure | Animal;
export const sitterKey = (sitter: Sitter) => Object.values(sitter).join();
export type Photos = ReadonlyMap<string, string>;

interface Thing extends Span {
  draw: (photos: Photos) => string;
  /** What it is for light: a solid body throws a shadow, a floor shows those of others. */
  solid: boolean;
  floor: boolean;
}

interface BoxOptions {
  floor?: boolean;
  solid?: boolean;
  /** Shows the single blocks a big box is made of. */
  blocks?: boolean;
  opacity?: number;
}

/** A stage of blocks and heroes with a painted backdrop behind it and light before it. */
export class Scene {
  readonly sitters: Sitter[] = [];
  private readonly things: Thing[] = [];
  private backdrop = '';
  private veil = '';
  private readonly random = seededRandom(7);

  constructor(readonly view: View) {}

  spot(x: number, y: number, z: number): [number, number] {
    return place(this.view, [x, y, z]);
  }

  behind(...layers: string[]): void {
    this.backdrop += layers.join('');
  }

  before(...layers: string[]): void {
    this.veil += layers.join('');
  }

  /** A box by its lowest corner and its size in metres. */
  box(
    x: number,
    y: number,
    z: number,
    w: number,
    h: number,
    d: number,
    color: string,
    options: BoxOptions = {},
  ): void {
    const { floor = false, solid = !floor, blocks = true, opacity = 1 } = options;
    const span: Span = { from: [x, y, z], to: [x + w, y + h, z + d] };
    const at = (a: number, b: number, c: number) => this.spot(x + a * w, y + b * h, z + c * d);
    const [back, left, front, right] = [at(0, 1, 0), at(0, 1, 1), at(1, 1, 1), at(1, 1, 0)];
    const [lowLeft, lowFront, lowRight] = [at(0, 0, 1), at(1, 0, 1), at(1, 0, 0)];
    const fill = (c: string) => `fill="${c}" stroke="${c}" stroke-width=".6"`;
    const edge = rim(color);
    let svg =
      polygon([left, front, lowFront, lowLeft], fill(side(color))) +
      polygon([front, right, lowRight, lowFront], fill(shade(color))) +
      polygon([back, left, front, right], fill(lit(color)));
    if (blocks) svg += this.blockwork(span, color);
    svg +=
      `<polyline points="${[left, front, right].map(p => p.join()).join(' ')}" fill="none" stroke="#fff" stroke-opacity=".42" stroke-width="1.3"/>` +
      polygon(
        [back, left, lowLeft, lowFront, lowRight, right],
        `fill="none" stroke="${edge}" stroke-width="1.5" stroke-linejoin="round"`,
      );
    this.things.push({
      ...span,
      solid,
      floor,
      draw: () => (opacity < 1 ? `<g opacity="${opacity}">${svg}</g>` : svg),
    });
  }

  /** Tints single blocks of a box a little, as in a world of blocks. */
  private blockwork({ from, to }: Span, color: string): string {
    const [w, h, d] = [to[0] - from[0], to[1] - from[1], to[2] - from[2]];
    if (Math.max(w, h, d) < 1.5) return '';
    const face = (which: 'x' | 'y' | 'z', at: Point, across: number, down: number) => {
      let cells = '';
      for (let a = 0; a < across - 0.01; a++)
        for (let b = 0; b < down - 0.01; b++) {
          const tint = this.random();
          const fill = tint > 0.5 ? '#fff' : rim(color);
          cells += `<rect x="${a}" y="${b}" width="${Math.min(1, across - a)}" height="${Math.min(1, down - b)}" fill="${fill}" fill-opacity="${(Math.abs(tint - 0.5) * 0.17).toFixed(3)}" stroke="${rim(color)}" stroke-opacity=".13" stroke-width=".025"/>`;
        }
      return `<g transform="${layOn(this.view, which, at)}">${cells}</g>`;
    };
    return (
      face('y', [from[0], to[1], from[2]], w, d) +
      face('z', [from[0], to[1], to[2]], w, h) +
      face('x', [to[0], to[1], to[2]], d, h)
    );
  }

  /** A drawing in metres on the top ('y'), the left ('z') or the right side ('x') of what lies there. */
  paint(on: 'x' | 'y' | 'z', x: number, y: number, z: number, svg: string, w = 1, h = 1): void {
    const thin = 0.004;
    const to: Point =
      on === 'y' ? [x + w, y + thin, z + h] : on === 'z' ? [x + w, y, z + thin] : [x + thin, y, z];
    const from: Point = on === 'y' ? [x, y, z] : on === 'z' ? [x, y - h, z] : [x, y - h, z - w];
    const transform = layOn(this.view, on, [x, y, z]);
    this.add({ from, to }, () => `<g transform="${transform}">${svg}</g>`);
  }

  /** An upright drawing in metres with its foot at a point; up is minus. */
  stand(x: number, y: number, z: number, svg: string, { w = 0.4, h = 1, solid = true, size = 1 } = {}): void {
    const [sx, sy] = this.spot(x, y, z);
    const scale = this.view.unit * size;
    this.add(
      { from: [x - w / 2, y, z - w / 2], to: [x + w / 2, y + h, z + w / 2] },
      () =>
        `<g transform="translate(${sx.toFixed(1)} ${sy.toFixed(1)}) scale(${scale.toFixed(2)})">${svg}</g>`,
      solid,
    );
  }

  /** `turn`: 0 looks at the viewer, 0.8 along x to the lower right, -0.8 along z to the lower left. */
  hero(
    hero: FigureId,
    clip: string,
    moment: number,
    x: number,
    y: number,
    z: number,
    turn = 0,
    size = 1.2,
    points = false,
  ): void {
    this.photo({ hero, clip, moment, turn, points }, x, y, z, size);
  }

  /** Turned like a hero. */
  animal(pet: PetId, x: number, y: number, z: number, turn = 0, size = 1.2): void {
    this.photo({ pet, turn }, x, y, z, size);
  }

  private photo(sitter: Sitter, x: number, y: number, z: number, size: number): void {
    this.sitters.push(sitter);
    const [sx, sy] = this.spot(x, y, z);
    const reach = FIGURE_REACH * this.view.unit * size;
    const middle = sy - FIGURE_MIDDLE * UP * this.view.unit * size;
    this.add(
      { from: [x - 0.3, y, z - 0.3], to: [x + 0.3, y + 1.8 * size, z + 0.3] },
      photos =>
        `<image x="${(sx - reach).toFixed(1)}" y="${(middle - reach).toFixed(1)}" width="${2 * reach}" height="${2 * reach}" href="${photos.get(sitterKey(sitter))}"/>`,
      true,
    );
  }

  private add(span: Span, draw: Thing['draw'], solid = false): void {
    this.things.push({ ...span, draw, solid, floor: false });
  }

  /** The shadows that fall on a floor. */
  private shadowsOn(floor: Thing, id: string): string {
    const y = floor.to[1];
    const fall = (px: number, py: number, pz: number) =>
      this.spot(px + (py - y) * SHADOW.x, y, pz + (py - y) * SHADOW.z);
    const shapes = this.things
      .filter(thing => thing.solid && thing.from[1] >= y - 1e-6)
      .map(({ from: [x0, y0, z0], to: [x1, y1, z1] }) => {
        const top = Math.min(y1, y0 + 4);
        // The outline of the lower and the upper square together.
        const outline = [
          fall(x0, y0, z0),
          fall(x0, y0, z1),
          fall(x1, y0, z1),
          fall(x1, top, z1),
          fall(x1, top, z0),
          fall(x0, top, z0),
        ];
        return polygon(outline, '');
      });
    const [a, b, c, d] = [
      this.spot(floor.from[0], y, floor.from[2]),
      this.spot(floor.from[0], y, floor.to[2]),
      this.spot(floor.to[0], y, floor.to[2]),
      this.spot(floor.to[0], y, floor.from[2]),
    ];
    return `<clipPath id="${id}">${polygon([a, b, c, d], '')}</clipPath><g clip-path="url(#${id})"><g fill="#1F1B5A" opacity=".26">${shapes.join('')}</g></g>`;
  }

  svg(photos: Photos): string {
    const stage = fromBackToFront(this.things)
      .map((thing, i) => thing.draw(photos) + (thing.floor ? this.shadowsOn(thing, `floor${i}`) : ''))
      .join('');
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${this.backdrop}${stage}${this.veil}${LIGHT}</svg>`;
  }
}

/** The warm light from the upper left that all pictures share. */
const LIGHT = `<radialGradient id="sunlight" cx="0" cy="0" r="1.1"><stop stop-color="#FFE9A8" stop-opacity=".3"/><stop offset=".55" stop-color="#FFE9A8" stop-opacity="0"/><stop offset="1" stop-color="${mix('#5B4BC4', '#000000', 0.4)}" stop-opacity=".12"/></radialGradient><rect width="${WIDTH}" height="${HEIGHT}" fill="url(#sunlight)"/>`;
