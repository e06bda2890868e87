/*
 * Builds the furniture models that hiders disguise themselves as. Each kind has a recipe that
 * fills an empty group with boxes or round shapes. The first request for a kind runs its recipe
 * and keeps the group as a template; every request, the first included, gets a clone of it passed
 * through markFigure, so the template itself is not handed out.
 */
import {
  CylinderGeometry,
  Group,
  type Material,
  Mesh,
  type Object3D,
  SphereGeometry,
  TorusGeometry,
} from 'three';
import { addBox, type Box, litBoxes } from '../../drawing/box_model';
import { markFigure } from '../../drawing/figures';
import { makeMaterial } from '../../drawing/materials';
import { BLOCK_MATS } from '../../voxel/block_materials';
import type { PropKind } from './disguises';

const CHAIR: readonly Box[] = [
  { size: [0.8, 0.14, 0.8], at: [0, 0.5, 0], color: '#A0632F' },
  { size: [0.8, 0.8, 0.12], at: [0, 0.95, -0.34], color: '#A0632F' },
  ...[-0.32, 0.32].flatMap(x =>
    [-0.32, 0.32].map((z): Box => ({ size: [0.1, 0.45, 0.1], at: [x, 0.22, z], color: '#6B3F1C' })),
  ),
];
/**
 * i - 1 centres the row on the vase: x is -0.15, 0 and 0.15 for the three colours.
 */
const FLOWERS: readonly Box[] = ['#F25C9A', '#FFC93C', '#FFFFFF'].map((color, i) => ({
  size: [0.16, 0.16, 0.16],
  at: [0.15 * (i - 1), 1.02, 0],
  color,
}));

function shape(geometry: Mesh['geometry'], color: string): Mesh {
  const mesh = new Mesh(geometry, makeMaterial(color));
  // Half of 0.9: the vase (0.9 high) and the ball (radius 0.45) are centred on their origin, so
  // this puts their lowest point at y = 0.
  mesh.position.y = 0.45;
  mesh.castShadow = true;
  return mesh;
}

/**
 * The cast hides a failed lookup: a kind that BLOCK_MATS does not hold would reach addBox as
 * undefined.
 */
const block = (kind: string) => BLOCK_MATS.get(kind) as Material;

const BUILD: Readonly<Record<PropKind, (group: Group) => void>> = {
  chair: group => group.add(litBoxes(CHAIR)),
  vase: group => group.add(shape(new CylinderGeometry(0.28, 0.36, 0.9, 10), '#3B9BE0'), litBoxes(FLOWERS)),
  ball: group =>
    group.add(
      shape(new SphereGeometry(0.45, 20, 14), '#E0503C'),
      shape(new TorusGeometry(0.45, 0.05, 8, 28), '#FFFFFF'),
    ),
  box: group => addBox(group, 0.95, 0.95, 0.95, block('plank2'), 0, 0.48, 0),
  plant(group) {
    addBox(group, 0.5, 0.45, 0.5, '#B8552F', 0, 0.22, 0);
    addBox(group, 0.8, 0.8, 0.8, block('leaf'), 0, 0.85, 0);
  },
};

const models = new Map<PropKind, Group>();

/** A piece of furniture that somebody pretends to be. */
export function buildPropMesh(kind: PropKind): Object3D {
  let model = models.get(kind);
  if (!model) {
    model = new Group();
    BUILD[kind](model);
    models.set(kind, model);
  }
  // Its copies share shapes and materials.
  return markFigure(model.clone(), 1.3);
}
