import { Box3, IcosahedronGeometry, Matrix4, Quaternion, Triangle, Vector3 } from 'three';
import { seededRandom } from '../../common/random';

/** Flat triangles, counter-clockwise from outside, each in one colour. */
export type Shape = readonly Face[];

interface Face {
  corners: readonly [Vector3, Vector3, Vector3];
  color: string;
}

/** One colour, or the choice of one by where a face looks and where it lies. */
export type Paint = string | ((looks: Vector3, middle: Vector3) => string);

const UP = new Vector3(0, 1, 0);

function face(a: Vector3, b: Vector3, c: Vector3, paint: Paint): Face[] {
  const triangle = new Triangle(a, b, c);
  if (triangle.getArea() < 1e-6) return [];
  const color =
    typeof paint === 'string'
      ? paint
      : paint(triangle.getNormal(new Vector3()), triangle.getMidpoint(new Vector3()));
  return [{ corners: [a, b, c], color }];
}

/** Light on top, dark underneath, as if the sky had painted it. */
export function lit(dark: string, middle: string, light: string): Paint {
  return ({ y }) => (y > 0.5 ? light : y > -0.15 ? middle : dark);
}

/** A skin over rings of equally many points, from the lowest up; one paint for all bands or one for each. */
function skin(rings: readonly Vector3[][], paints: Paint | readonly Paint[]): Shape {
  return rings.slice(1).flatMap((upper, band) => {
    const lower = rings[band]!;
    const paint = Array.isArray(paints) ? paints[band] : paints;
    return lower.flatMap((from, i) => {
      const next = (i + 1) % lower.length;
      return [
        ...face(from, lower[next]!, upper[next]!, paint),
        ...face(from, upper[next]!, upper[i]!, paint),
      ];
    });
  });
}

function circle(sides: number, radius: (side: number) => number): Vector3[] {
  return Array.from({ length: sides }, (_, i) => {
    const angle = (2 * Math.PI * i) / sides;
    return new Vector3(Math.sin(angle) * radius(i), 0, Math.cos(angle) * radius(i));
  });
}

/** Turned on a lathe, from the lowest ring up. `wave` multiplies the radius at each side. */
export function lathe(
  profile: readonly (readonly [radius: number, y: number])[],
  sides: number,
  paints: Paint | readonly Paint[],
  wave: (side: number, ring: number) => number = () => 1,
): Shape {
  const rings = profile.map(([radius, y], ring) =>
    circle(sides, side => radius * wave(side, ring)).map(point => point.setY(y)),
  );
  return skin(rings, paints);
}

/** A bent stem or trunk; a radius of 0 closes it. */
export function tube(
  path: readonly (readonly [x: number, y: number, z: number, radius: number])[],
  sides: number,
  paints: Paint | readonly Paint[],
): Shape {
  const spots = path.map(([x, y, z]) => new Vector3(x, y, z));
  const rings = path.map(([, , , radius], i) => {
    const along = new Vector3().subVectors(spots[i + 1] ?? spots[i]!, spots[i - 1] ?? spots[i]!).normalize();
    const turn = new Quaternion().setFromUnitVectors(UP, along);
    return circle(sides, () => radius).map(point => point.applyQuaternion(turn).add(spots[i]!));
  });
  return skin(rings, paints);
}

/** A leaf that grows forward from the origin, with a ridge on its upper side. The last width should be 0. */
export function blade(
  spine: readonly (readonly [forward: number, up: number, halfWidth: number])[],
  thickness: number,
  paints: Paint | readonly Paint[],
): Shape {
  const rings = spine.map(([forward, up, half], i) => {
    const [toForward, toUp] = spine[i + 1] ?? spine[i]!;
    const [fromForward, fromUp] = spine[i - 1] ?? spine[i]!;
    const length = Math.hypot(toForward - fromForward, toUp - fromUp);
    const rise = half > 0 ? thickness / length : 0;
    const ridge = new Vector3(0, up + (toForward - fromForward) * rise, forward - (toUp - fromUp) * rise);
    return [new Vector3(-half, up, forward), new Vector3(half, up, forward), ridge];
  });
  return skin(rings, paints);
}

export interface Lump {
  at: readonly [x: number, y: number, z: number];
  size: readonly [x: number, y: number, z: number];
}

/**
 * Round, slightly uneven lumps grown into each other, flat where they lie on the ground. Faces that lie within another
 * lump are left out.
 */
export function lumps(list: readonly Lump[], paint: Paint, seed: number, detail = 1, uneven = 0.1): Shape {
  const positions = new IcosahedronGeometry(1, detail).getAttribute('position');
  const within = (point: Vector3, { at, size }: Lump) =>
    Math.hypot(...point.toArray().map((value, axis) => (value - at[axis]!) / size[axis]!)) < 0.9;
  return list.flatMap((lump, which) => {
    const random = seededRandom(seed + which * 97);
    const moved = new Map<string, Vector3>();
    const corner = (i: number) => {
      const point = new Vector3().fromBufferAttribute(positions, i);
      const key = point
        .toArray()
        .map(value => Math.round(value * 100))
        .join();
      if (!moved.has(key)) {
        point.multiplyScalar(1 + (random() - 0.5) * 2 * uneven);
        point.multiply(new Vector3(...lump.size)).add(new Vector3(...lump.at));
        moved.set(key, point.setY(Math.max(point.y, -0.01)));
      }
      return moved.get(key)!;
    };
    return Array.from({ length: positions.count / 3 }, (_, i) => {
      const corners = [corner(3 * i), corner(3 * i + 1), corner(3 * i + 2)] as const;
      const hidden = list.some(other => other !== lump && corners.every(point => within(point, other)));
      return hidden ? [] : face(...corners, paint);
    }).flat();
  });
}

/** A block whose edges are cut off; they catch the light. Without a bottom, as it lies on the ground. */
export function stone(
  [width, height, depth]: readonly [number, number, number],
  tones: { side: string; corner: string; rim: string; top: string },
  { cut = 0.22, taper = 0.25, lean = 0.1 } = {},
): Shape {
  const ring = (y: number, inset: number, cornerCut: number): Vector3[] => {
    const narrow = 1 - taper * y;
    const [w, d] = [(width / 2) * narrow - inset, (depth / 2) * narrow - inset];
    const at = (x: number, z: number) => new Vector3(x + lean * y * width, y * height, z);
    return [
      at(-w + cornerCut, d),
      at(w - cornerCut, d),
      at(w, d - cornerCut),
      at(w, -d + cornerCut),
      at(w - cornerCut, -d),
      at(-w + cornerCut, -d),
      at(-w, -d + cornerCut),
      at(-w, d - cornerCut),
    ];
  };
  const bevel = cut * Math.min(width, height, depth);
  const top = ring(1, bevel, bevel * 0.6);
  const middle = top.reduce((sum, point) => sum.add(point), new Vector3()).divideScalar(top.length);
  const walls: Paint = ({ x, z }) =>
    Math.min(Math.abs(x), Math.abs(z)) > 0.3 * Math.max(Math.abs(x), Math.abs(z)) ? tones.corner : tones.side;
  return skin(
    [ring(-0.15, 0, bevel), ring(1 - bevel / height, 0, bevel), top, top.map(() => middle)],
    [walls, tones.rim, tones.top],
  );
}

/** Turns are in radians, about x, then z, then y. */
interface Placing {
  at?: readonly [x: number, y: number, z: number];
  turn?: number;
  nod?: number;
  roll?: number;
  scale?: number;
}

export function place(
  shape: Shape,
  { at = [0, 0, 0], turn = 0, nod = 0, roll = 0, scale = 1 }: Placing,
): Shape {
  const matrix = new Matrix4()
    .makeTranslation(...at)
    .multiply(new Matrix4().makeRotationY(turn))
    .multiply(new Matrix4().makeRotationZ(roll))
    .multiply(new Matrix4().makeRotationX(nod))
    .scale(new Vector3(scale, scale, scale));
  return shape.map(({ corners: [a, b, c], color }) => ({
    corners: [a.clone().applyMatrix4(matrix), b.clone().applyMatrix4(matrix), c.clone().applyMatrix4(matrix)],
    color,
  }));
}

/** Copies around the upright axis. */
export function around(count: number, make: (i: number) => Shape, start = 0): Shape {
  return Array.from({ length: count }, (_, i) =>
    place(make(i), { turn: start + (2 * Math.PI * i) / count }),
  ).flat();
}

/** Things this low cast no shadow in the game: they bring the dark rim of grass at their foot along. */
export function onGrass(shape: Shape): Shape {
  const foot = new Box3().setFromPoints(shape.flatMap(({ corners }) => corners.filter(({ y }) => y < 0.09)));
  const [middle, size] = [foot.getCenter(new Vector3()), foot.getSize(new Vector3())];
  const spot = (x: number, z: number) => new Vector3(middle.x + x, 0.006, middle.z + z);
  // Not so wide that it would stick out over the block.
  const reach = (width: number) => Math.min(0.54 * width, 0.15);
  const rim = circle(8, () => 1).map(({ x, z }) => spot(x * reach(size.x), z * reach(size.z)));
  return [...shape, ...skin([rim, rim.map(() => spot(0, 0))], '#489234')];
}
