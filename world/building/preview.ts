/*
 * Draws a see-through frame over the cells that the next tap would change. Input handlers leave
 * the pointer's place here, and each tick asks `planAt` for a plan there and lays one shared frame
 * over it. `startPreview` must have run before, or the frame is in no scene.
 */
import { Group, Mesh, MeshBasicMaterial } from 'three';
import { parseBlockKey } from '../core/blocks';
import { buildMode } from '../core/build_mode';
import { scene } from '../core/graphics';
import { orbitDrag } from '../core/orbit';
import { paused } from '../core/pause';
import { type Box, boxesGeometry } from '../drawing/box_model';
import { planAt } from './build_mode';

/** So far the frame stands off the block, or its sides would flicker. */
const SIDE = 1.02;
const BAR = 0.05;

const frameLook = new MeshBasicMaterial({ toneMapped: false, fog: false });
const fillLook = new MeshBasicMaterial({
  toneMapped: false,
  fog: false,
  transparent: true,
  opacity: 0.45,
  depthWrite: false,
});
const shape = new Group();

/** Where the mouse is, or where a finger last touched: there the next tap would build. */
let pointer: { x: number; y: number } | null = null;

export function pointAt(x: number, y: number): void {
  pointer = { x, y };
}

export function pointNowhere(): void {
  pointer = null;
}

export function startPreview(): void {
  const edges: Box[] = [];
  const middle = SIDE / 2;
  for (const a of [-middle, middle]) {
    for (const b of [-middle, middle]) {
      // Bars are longer than the side by their own thickness, so they meet flush at the corners:
      // both end at 0.51 + 0.025 = 0.535.
      edges.push({ size: [SIDE + BAR, BAR, BAR], at: [0, a, b] });
      edges.push({ size: [BAR, SIDE + BAR, BAR], at: [a, 0, b] });
      edges.push({ size: [BAR, BAR, SIDE + BAR], at: [a, b, 0] });
    }
  }
  shape.add(
    new Mesh(boxesGeometry(edges), frameLook),
    new Mesh(boxesGeometry([{ size: [SIDE, SIDE, SIDE], at: [0, 0, 0] }]), fillLook),
  );
  shape.visible = false;
  scene.add(shape);
}

/** Shows which cells a tap would change, before it does. */
export function tickPreview(): void {
  // Hidden first, so that every early return below leaves no stale frame behind.
  shape.visible = false;
  if (!buildMode || paused || !pointer) return;
  const plan = planAt(pointer.x, pointer.y, orbitDrag?.btn === 2);
  if (!plan || 'refusal' in plan) return;
  // The plan must name at least one cell, the lowest first, and the others straight above it. Two
  // cells from y = 3 put the centre at 3.5 and double the height.
  const [[lowest, kind]] = plan.edits as [(typeof plan.edits)[0]];
  const [x, y, z] = parseBlockKey(lowest);
  const height = plan.edits.length;
  shape.position.set(x, y + (height - 1) / 2, z);
  shape.scale.y = height;
  // A null kind empties the cell, which shows in red.
  frameLook.color.set(kind ? '#FFFFFF' : '#E0301C');
  fillLook.color.set(kind ? plan.color : '#E0301C');
  shape.visible = true;
}
