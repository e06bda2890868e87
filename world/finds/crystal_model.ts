import { Mesh, OctahedronGeometry, Vector3 } from 'three';
import type { ZoneId } from '../../common/zones';
import { scene } from '../core/graphics';
import { W } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';

const COLORS = ['#5BC0FF', '#B388FF', '#FF7AB6', '#7CE38B', '#FFD24D'] as const;

export interface Crystal {
  /** Saved when the crystal is found. */
  id: string;
  mesh: Mesh;
  color: string;
  /** Where it shines; no light object stands behind it. */
  light: { position: Vector3; visible: boolean };
  got: boolean;
  /** The height it floats about. */
  base: number;
  cool: number;
}

export const crystals: Crystal[] = [];

export function makeCrystals(zone: ZoneId): void {
  const gem = new OctahedronGeometry(0.45);
  const materials = COLORS.map(color =>
    makeMaterial(color, {
      emissive: color,
      emissiveIntensity: 0.55,
      transparent: true,
      opacity: 0.92,
    }),
  );
  W.crystalSpots.forEach((spot, i) => {
    const color = COLORS[i % COLORS.length];
    const mesh = new Mesh(gem, materials[i % COLORS.length]);
    mesh.position.copy(spot);
    mesh.castShadow = true;
    scene.add(mesh);
    const light = { position: new Vector3().copy(spot), visible: true };
    crystals.push({ id: `${zone}-${i}`, mesh, color, light, got: false, base: spot.y, cool: 0 });
  });
}
