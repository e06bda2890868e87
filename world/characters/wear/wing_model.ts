import {
  DoubleSide,
  Group,
  MathUtils,
  type Mesh,
  type MeshLambertMaterial,
  type Object3D,
  Shape,
  ShapeGeometry,
} from 'three';
import { glowInOwnColor, makeMaterial } from '../../drawing/materials';
import { mergeMeshes } from '../bake';
import { cone, cylinder, sharedGeometry } from '../shapes';
import { addMesh, shadeColor } from '../toon';

/** The outline of a feather of unit length along y. */
const FEATHER_SHAPE = new Shape()
  .moveTo(0, 0)
  .bezierCurveTo(0.34, 0.1, 0.36, 0.8, 0, 1)
  .bezierCurveTo(-0.36, 0.8, -0.34, 0.1, 0, 0) as Shape;
const feather = () => sharedGeometry('feather', () => new ShapeGeometry(FEATHER_SHAPE, 5));

/** White light: each feather shines in its own colour. */
export const OWN_GLOW = '#FFFFFF';

const materials = new Map<string, MeshLambertMaterial>();

/** Seen from both sides, coloured by its vertices, shared by all wings that glow alike. */
function wingMaterial(emissive = '#000000', emissiveIntensity = 0): MeshLambertMaterial {
  const key = `${emissive}|${emissiveIntensity}`;
  let material = materials.get(key);
  if (!material) {
    material = makeMaterial('#FFFFFF', {
      emissive,
      emissiveIntensity,
      side: DoubleSide,
      vertexColors: true,
    });
    if (emissive === OWN_GLOW) glowInOwnColor(material);
    material.userData['shared'] = true;
    materials.set(key, material);
  }
  return material;
}

let edgePaint: MeshLambertMaterial | null = null;

/** Lies in the plane of its feather, yet behind it from both sides. */
function edgeMaterial(): MeshLambertMaterial {
  edgePaint ??= makeMaterial('#FFFFFF', {
    side: DoubleSide,
    vertexColors: true,
    polygonOffset: true,
    polygonOffsetFactor: 1,
    polygonOffsetUnits: 4,
  });
  edgePaint.userData['shared'] = true;
  return edgePaint;
}

/** One mesh of many pieces: a wing has dozens. */
function addMerged(wing: Object3D, pieces: Object3D, material: MeshLambertMaterial): void {
  pieces.updateMatrixWorld(true);
  wing.add(mergeMeshes(pieces.children as Mesh[], pieces, material));
}

export interface FeatherRow {
  count: number;
  length: number;
  width: number;
  /** Degrees from +x, of the first and the last feather. */
  from: number;
  to: number;
  color: string;
}

/** The angle of a feather or bone given in degrees from +x; those of the other side are mirrored. */
const angleOn = (side: number, degrees: number) => MathUtils.degToRad(side > 0 ? degrees : 180 - degrees);

/** Wing feathers look like those of the other side (-1 or 1) in a mirror. Rows go from the outer, longest inwards. */
export function buildFeatherWing(
  wing: Object3D,
  rows: readonly FeatherRow[],
  side: number,
  emissive: string,
  intensity: number,
  edge?: string,
): void {
  const feathers = new Group();
  const edges = new Group();
  rows.forEach((row, r) => {
    for (let k = 0; k < row.count; k++) {
      const share = row.count === 1 ? 0.5 : k / (row.count - 1);
      const degrees = row.from + (row.to - row.from) * share;
      const angle = angleOn(side, degrees);
      const length = row.length * (0.72 + 0.28 * Math.sin(Math.PI * (0.15 + 0.85 * share)));
      const width = row.length <= 0.5 ? row.width * 1.1 : row.width;
      const color = k % 2 ? shadeColor(row.color, 0.9) : row.color;
      const z = -0.045 * r - 0.009 * k;
      addMesh(feathers, feather(), color, 0, 0, z, width, length, 1).rotation.z = angle - Math.PI / 2;
      if (!edge || r > 1) continue;
      const [x, y] = [-0.012 * Math.cos(angle), -0.012 * Math.sin(angle)];
      const rim = addMesh(edges, feather(), edge, x, y, z, 1.2 * width, 1.06 * length + 0.03, 1);
      rim.rotation.z = angle - Math.PI / 2;
    }
  });
  addMerged(wing, feathers, wingMaterial(emissive, intensity));
  if (edge) addMerged(wing, edges, edgeMaterial());
}

/** Degrees and lengths of the fingers that stretch the skin of a dragon's wing. */
const FINGERS = [
  [70, 1.05],
  [42, 1.3],
  [16, 1.15],
  [-12, 0.85],
] as const;

export function buildDragonWing(wing: Object3D, side: number): void {
  const tips = FINGERS.map(([degrees, length]) => {
    const angle = angleOn(side, degrees);
    return { x: length * Math.cos(angle), y: length * Math.sin(angle), length, turn: angle - Math.PI / 2 };
  });
  const skin = new Shape();
  skin.moveTo(0, 0);
  tips.forEach(({ x, y }, i) => {
    const before = tips[i - 1];
    if (before) skin.quadraticCurveTo(0.31 * (before.x + x), 0.31 * (before.y + y), x, y);
    else skin.lineTo(x, y);
  });
  skin.lineTo(0, 0);

  const [membrane, bones, claws] = [new Group(), new Group(), new Group()];
  addMesh(
    membrane,
    sharedGeometry(`dragon wing ${side}`, () => new ShapeGeometry(skin, 8)),
    '#D2362A',
  );
  for (const { x, y, length, turn } of tips) {
    addMesh(bones, cylinder(0.018, 0.034, length, 6), '#7A1A0A', x / 2, y / 2, 0.01).rotation.z = turn;
    addMesh(claws, cone(0.04, 0.12, 5), '#FFC93C', x, y, 0.01).rotation.z = turn;
  }
  addMerged(wing, membrane, wingMaterial('#7A1A0A', 0.35));
  addMerged(wing, bones, wingMaterial());
  addMerged(wing, claws, wingMaterial('#B8791A', 0.4));
}
