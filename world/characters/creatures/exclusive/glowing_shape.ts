import {
  BackSide,
  BoxGeometry,
  type BufferGeometry,
  CatmullRomCurve3,
  Color,
  ConeGeometry,
  CylinderGeometry,
  DoubleSide,
  Euler,
  Float32BufferAttribute,
  LatheGeometry,
  type Material,
  Matrix4,
  Mesh,
  type MeshLambertMaterial,
  Quaternion,
  SphereGeometry,
  TubeGeometry,
  Vector2,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { makeMaterial } from '../../../drawing/materials';
import { type Point, sharedGeometry } from '../../shapes';

/** Made when it is first needed. */
type Solid = () => BufferGeometry;

/** One solid of a glowing body. */
export interface Part {
  solid: Solid;
  color: string;
  at: Point;
  scale?: Point;
  /** About x, then y, then z. */
  turn?: Point;
  /** Share of its colour that it shines with by itself. */
  glow?: number;
}

const GLOW = 0.55;

/** Giants are seen from near: the outline of a large ball must not show corners. */
const LARGE = 0.3;

export const sphere =
  (radius: number, around = radius > LARGE ? 64 : 20, down = radius > LARGE ? 44 : 16): Solid =>
  () =>
    new SphereGeometry(radius, around, down);

export const box =
  (width: number, height: number, depth: number): Solid =>
  () =>
    new BoxGeometry(width, height, depth);

export const tube =
  (top: number, bottom: number, height: number, around = 10, open = false): Solid =>
  () =>
    new CylinderGeometry(top, bottom, height, around, 1, open);

export const cone =
  (radius: number, height: number, around = 10): Solid =>
  () =>
    new ConeGeometry(radius, height, around);

/** Turned from a profile of radii along z, from the front backwards. */
export const turned =
  (profile: readonly (readonly [z: number, radius: number])[], around = 40): Solid =>
  () =>
    new LatheGeometry(
      new CatmullRomCurve3(profile.map(([z, radius]) => new Vector3(radius, z, 0)))
        .getPoints(24)
        .reverse()
        .map(({ x, y }) => new Vector2(x, y)),
      around,
    ).rotateX(Math.PI / 2);

/** A line as thick as a pencil on a drawing of this size. */
export const stroke =
  (points: readonly Point[], radius: number): Solid =>
  () =>
    new TubeGeometry(new CatmullRomCurve3(points.map(point => new Vector3(...point))), 24, radius, 8);

/**
 * A soft blade along +x from its root at 0: a flipper or a feather. It is `wide` along z, narrows to its tip and is
 * swept back there.
 */
export const blade =
  (length: number, wide: number, thick: number, { taper = 0.5, sweep = 0, around = 24 } = {}): Solid =>
  () => {
    const shape = new SphereGeometry(1, around, around / 2);
    const places = shape.getAttribute('position');
    for (let i = 0; i < places.count; i++) {
      const x = places.getX(i);
      const out = (x + 1) / 2;
      // Fuller towards its ends than an egg.
      const narrow = (1 - taper * out) / Math.max(1 - x * x, 0.001) ** 0.2;
      places.setXYZ(
        i,
        out * length,
        (places.getY(i) * thick * narrow) / 2,
        (places.getZ(i) * wide * narrow) / 2 - sweep * out * out,
      );
    }
    shape.computeVertexNormals();
    return shape;
  };

/** A part on either side of the body, turned like in a mirror. */
export function pair(part: Part): Part[] {
  const [x, y, z] = part.at;
  const [tilt, yaw, roll] = part.turn ?? [0, 0, 0];
  return [part, { ...part, at: [-x, y, z], turn: [tilt, -yaw, -roll] }];
}

/** A white ball with a pupil before it. */
export const eye = (radius: number, [x, y, z]: Point): Part[] => [
  { solid: sphere(radius), color: '#FFFFFF', at: [x, y, z], glow: 0.2 },
  { solid: sphere(radius * 0.55), color: '#16203A', at: [x, y, z + radius * 0.7], glow: 0 },
];

let lit: MeshLambertMaterial | null = null;

/** Colours and glow come from the vertices, so that a whole body is drawn at once. */
function glowingPaint(): Material {
  if (lit) return lit;
  lit = makeMaterial('#FFFFFF', {
    vertexColors: true,
    emissive: '#FFFFFF',
    // Skirts are open below.
    side: DoubleSide,
    shadowSide: BackSide,
  });
  lit.userData['shared'] = true;
  lit.onBeforeCompile = shader => {
    const glow = '#include <emissivemap_fragment>';
    shader.fragmentShader = shader.fragmentShader.replace(
      glow,
      `${glow}\ntotalEmissiveRadiance *= vColor.rgb * vColor.a;`,
    );
  };
  lit.customProgramCacheKey = () => 'glow of the vertices';
  return lit;
}

/** Makes one mesh of many parts. All that bear the same name share the shape of the first. */
export function glowingShape(name: string, parts: readonly Part[], paint = glowingPaint()): Mesh {
  const geometry = sharedGeometry(`glowing ${name}`, () => mergeGeometries(parts.map(bake)));
  const mesh = new Mesh(geometry, paint);
  mesh.castShadow = true;
  return mesh;
}

function bake({ solid, color, at, scale = [1, 1, 1], turn = [0, 0, 0], glow = GLOW }: Part): BufferGeometry {
  const turned = new Quaternion().setFromEuler(new Euler(...turn));
  const piece = solid().applyMatrix4(
    new Matrix4().compose(new Vector3(...at), turned, new Vector3(...scale)),
  );
  const { r, g, b } = new Color(color);
  const count = piece.getAttribute('position').count;
  const colors = Array.from({ length: count }, () => [r, g, b, glow]).flat();
  return piece.setAttribute('color', new Float32BufferAttribute(colors, 4));
}
