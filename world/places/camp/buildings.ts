/*
 * Puts the workbench and the kitchen beside the fire. The parts are laid out around an origin on
 * the ground, then putUp groups them with a name label and moves the group to its place. Each call
 * of campBuildings adds new groups, so it belongs in the setup and not in a frame.
 */
import { CylinderGeometry, Group, Mesh, type Object3D } from 'three';
import { scene } from '../../core/graphics';
import type { Point } from '../../core/world_record';
import { type Box, bothSides, litBoxes } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { makeMaterial } from '../../drawing/materials';
import { BENCH, KITCHEN } from './layout';
import { logMesh } from './log_model';

const DARK_WOOD = '#8B5A2B';

/**
 * The legs end at 0.8, where the top begins, and its surface is at 1.0; whatever lies on the table
 * is placed from there.
 */
const table = (width: number, color: string): Box[] => [
  { size: [width, 0.2, 1.1], at: [0, 0.9, 0], color },
  ...[-0.4, 0.4].flatMap(z =>
    bothSides({ size: [0.16, 0.8, 0.16], at: [width / 2 - 0.2, 0.4, z], color: DARK_WOOD }),
  ),
];

function putUp({ x, y, z }: Point, name: string, ...parts: Object3D[]): void {
  const label = makeLabelSprite(name, '#FFE9A8', true);
  label.scale.set(5.4, 0.68, 1);
  label.position.y = 2.7;
  const building = new Group().add(label, ...parts);
  building.position.set(x, y, z);
  scene.add(building);
}

/** What stands at the fire from the start. */
export function campBuildings(): void {
  const saw: Box[] = [
    { size: [0.9, 0.05, 0.26], at: [0.2, 1.03, 0.1], color: '#D8DEE8' },
    { size: [0.28, 0.1, 0.3], at: [-0.4, 1.05, 0.1], color: '#4A3220' },
  ];
  const stack = [
    [-0.25, 0.22],
    [0.25, 0.22],
    [0, 0.62],
  ].map(([z, y]) => {
    // Logs lie along x, so the stack is laid out in z and y: two on the ground at the height of
    // their radius, one above.
    const log = logMesh();
    log.position.set(2, y!, z!);
    return log;
  });
  putUp(BENCH, '🔨 Столярный пункт', litBoxes([...table(2.2, '#C48B52'), ...saw]), ...stack);

  const tools: Box[] = [
    { size: [0.55, 0.06, 0.4], at: [0.1, 1.03, 0.15], color: '#F4F0E6' },
    { size: [0.16, 0.2, 0.16], at: [0.55, 1.1, -0.2], color: '#E0503C' },
    { size: [0.16, 0.2, 0.16], at: [0.8, 1.1, 0.15], color: '#3B9BE0' },
  ];
  const pot = new Mesh(new CylinderGeometry(0.3, 0.26, 0.4, 14), makeMaterial('#3A3F4E'));
  // 0.4 high and centred at 1.2, it stands right on the table top at 1.0.
  pot.position.set(-0.55, 1.2, 0);
  pot.castShadow = true;
  putUp(KITCHEN, '🍳 Кухня', litBoxes([...table(2, '#E8D2A6'), ...tools]), pot);
}
