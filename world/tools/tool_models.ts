/*
 * Builds the tool models out of coloured boxes. `SHAPES` describes each tool upright, with the
 * grip at 0; `makeToolModel` looks a shape up, has `buildTool` turn it into meshes the first time,
 * and keeps that model. Callers get clones, which can be placed freely but share geometry and
 * materials with the kept one. Because of that sharing, a change to a geometry or material shows
 * in every hand that holds the tool.
 */
import { Group, Mesh, type Object3D } from 'three';
import { byId } from '../../common/records';
import { OUTLINE_MATERIAL } from '../characters/outline_shells';
import { GFX } from '../core/graphics';
import { type Box, boxesGeometry, litBoxes } from '../drawing/box_model';
import type { ToolId } from './tool_table';

/**
 * A tool as it is held upright: y runs up its handle, which the hand grips at 0, and z is where its edge or its muzzle
 * points.
 */
interface ToolShape {
  /**
   * Drawn without glow, in a mesh apart from the shining ones.
   */
  boxes: readonly Box[];
  /** Those that shine, and how strongly. */
  shining?: readonly Box[];
  glow?: number;
}

const WOOD = '#8B5A2B';
const DARK_WOOD = '#6E451F';
const GOLD = '#FFC93C';
const SILVER = '#D8DEE8';
const FIRE = '#FF8A1F';

/** A wedge: from the handle it widens to a bright edge. */
function axeHead(metal: string, edge: string): Box[] {
  // Two cheeks tilted against each other spread from the block on the handle, and the bright edge
  // stands in front of them at z 0.33 and 0.37. All three axes use these sizes and differ in
  // colour.
  return [
    { size: [0.13, 0.2, 0.15], at: [0, 0.6, 0], color: metal },
    { size: [0.09, 0.14, 0.32], at: [0, 0.66, 0.17], color: metal, tilt: -0.42 },
    { size: [0.09, 0.14, 0.32], at: [0, 0.53, 0.17], color: metal, tilt: 0.5 },
    { size: [0.085, 0.24, 0.14], at: [0, 0.59, 0.25], color: metal },
    { size: [0.06, 0.48, 0.06], at: [0, 0.585, 0.33], color: edge },
    { size: [0.05, 0.34, 0.05], at: [0, 0.585, 0.37], color: edge },
  ];
}

/**
 * The handle reaches from about -0.2 to 0.75, so the hand at 0 grips it near its lower end, just
 * above the dark knob.
 */
const AXE_HANDLE: readonly Box[] = [
  { size: [0.09, 0.95, 0.1], at: [0, 0.28, 0], color: WOOD },
  { size: [0.11, 0.1, 0.13], at: [0, -0.18, 0.01], color: DARK_WOOD },
];

/** From the pull to the mouth with its streamers. */
const POPPER: readonly [width: number, height: number, up: number, color: string, aside?: number][] = [
  [0.12, 0.2, 0, GOLD],
  [0.17, 0.1, 0.14, '#F25C9A'],
  [0.22, 0.1, 0.23, '#FF8FBF'],
  [0.27, 0.1, 0.32, '#F25C9A'],
  [0.32, 0.1, 0.41, '#FF8FBF'],
  [0.37, 0.1, 0.5, '#F25C9A'],
  [0.07, 0.24, 0.62, '#3B9BE0', -0.13],
  [0.07, 0.34, 0.65, GOLD, 0],
  [0.07, 0.2, 0.62, '#3FA66B', 0.13],
];
/** It bangs up and ahead. */
const POPPER_TILT = 0.8;

/** Tools as others see them: axes are told apart. */
type ToolModelId = Exclude<ToolId, 'hand' | 'axe'> | `axe${1 | 2 | 3}`;

/**
 * Keyed by model and not by tool, so there is no entry for `hand` or plain `axe`. The head of
 * `axe3` is in `shining`, since glow is given to a whole list. The popper's parts are laid along a
 * line leaning 0.8 radians forward: the one 0.5 up that line sits at y 0.35 and z 0.36, and is
 * tilted by the same angle.
 */
const SHAPES = byId<ToolModelId, ToolShape>({
  axe1: { boxes: [...AXE_HANDLE, ...axeHead('#AEB5C1', '#D8DEE8')] },
  axe2: {
    boxes: [
      ...AXE_HANDLE,
      ...axeHead(SILVER, '#FFFFFF'),
      { size: [0.13, 0.07, 0.14], at: [0, 0.42, 0], color: '#3B9BE0' },
    ],
  },
  axe3: {
    boxes: [...AXE_HANDLE, { size: [0.13, 0.07, 0.14], at: [0, 0.42, 0], color: '#E0503C' }],
    shining: axeHead(GOLD, '#FFE9A8'),
    glow: 0.45,
  },
  sling: {
    boxes: [
      { size: [0.11, 0.34, 0.11], at: [0, 0.08, 0], color: WOOD },
      { size: [0.1, 0.32, 0.1], at: [-0.12, 0.35, 0], color: WOOD, roll: 0.5 },
      { size: [0.1, 0.32, 0.1], at: [0.12, 0.35, 0], color: WOOD, roll: -0.5 },
      { size: [0.46, 0.07, 0.05], at: [0, 0.47, -0.06], color: '#E0503C' },
      { size: [0.14, 0.12, 0.07], at: [0, 0.47, -0.09], color: '#B8352A' },
    ],
  },
  water: {
    boxes: [
      { size: [0.1, 0.28, 0.13], at: [0, 0, -0.04], color: GOLD, tilt: 0.2 },
      { size: [0.14, 0.16, 0.62], at: [0, 0.2, 0.14], color: '#3B9BE0' },
      // The trigger in its guard.
      { size: [0.04, 0.1, 0.04], at: [0, 0.08, 0.08], color: FIRE },
      { size: [0.05, 0.04, 0.2], at: [0, 0, 0.11], color: '#3B9BE0' },
      { size: [0.05, 0.14, 0.04], at: [0, 0.07, 0.21], color: '#3B9BE0' },
      // The tank lies along the barrel.
      { size: [0.15, 0.14, 0.32], at: [0, 0.35, 0.04], color: '#9FE0FF' },
      { size: [0.08, 0.08, 0.06], at: [0, 0.35, 0.22], color: GOLD },
      { size: [0.18, 0.2, 0.07], at: [0, 0.2, 0.46], color: GOLD },
      { size: [0.08, 0.08, 0.18], at: [0, 0.21, 0.56], color: FIRE },
    ],
  },
  torch: {
    boxes: [
      { size: [0.1, 0.72, 0.1], at: [0, 0.16, 0], color: WOOD },
      { size: [0.16, 0.12, 0.16], at: [0, 0.5, 0], color: DARK_WOOD },
    ],
    shining: [
      { size: [0.24, 0.24, 0.24], at: [0, 0.66, 0], color: FIRE },
      { size: [0.16, 0.2, 0.16], at: [0, 0.84, 0], color: '#FFE14D' },
      { size: [0.08, 0.12, 0.08], at: [0, 0.98, 0], color: '#FFE14D' },
    ],
    glow: 0.9,
  },
  machete: {
    boxes: [
      { size: [0.1, 0.3, 0.12], at: [0, 0, 0], color: '#2F7A4A' },
      { size: [0.14, 0.07, 0.24], at: [0, 0.18, 0.02], color: '#26324A' },
    ],
    shining: [
      { size: [0.05, 0.4, 0.14], at: [0, 0.41, 0.01], color: SILVER },
      { size: [0.05, 0.32, 0.2], at: [0, 0.75, 0.04], color: SILVER },
      { size: [0.05, 0.1, 0.11], at: [0, 0.95, 0.08], color: SILVER },
    ],
    glow: 0.15,
  },
  shotgun: {
    boxes: [
      { size: [0.12, 0.2, 0.34], at: [0, 0.02, -0.16], color: WOOD, tilt: -0.35 },
      { size: [0.12, 0.13, 0.95], at: [0, 0.15, 0.36], color: '#3B3F4A' },
      { size: [0.16, 0.12, 0.26], at: [0, 0.07, 0.45], color: '#5B6780' },
    ],
    shining: [{ size: [0.18, 0.19, 0.1], at: [0, 0.15, 0.86], color: FIRE }],
    glow: 0.7,
  },
  popper: {
    boxes: POPPER.map(([width, height, up, color, aside = 0]) => ({
      size: [width, height, width],
      at: [aside, up * Math.cos(POPPER_TILT), up * Math.sin(POPPER_TILT)],
      color,
      tilt: POPPER_TILT,
    })),
  },
});

/**
 * Added to a whole side, so the rim stands out by half of it, 0.0225, on each face.
 */
const RIM = 0.045;
/**
 * Finished models by id. They are only copied from and are never put in a hand themselves.
 */
const models = new Map<string, Object3D>();

/** The model of a tool for one hand; none for the bare hand. All that hold the same tool share its shape. */
export function makeToolModel(id: string): Object3D | null {
  // A plain `axe` without a level is shown as the first one.
  if (id === 'axe') return makeToolModel('axe1');
  // The id is any string, so an unknown one gives null, just as the bare hand does.
  const shape = SHAPES.get(id);
  if (!shape) return null;
  let model = models.get(id);
  if (!model) {
    model = buildTool(shape);
    models.set(id, model);
  }
  // Each hand needs its own object, since an `Object3D` has only one parent and `attachToolMesh`
  // changes its position and rotation.
  return model.clone();
}

function buildTool({ boxes, shining = [], glow }: ToolShape): Object3D {
  const model = new Group();
  // A hanging arm holds it before the hero, a raised one upright.
  model.position.set(0, -0.62, 0.05);
  // The quarter turn sends the handle's y forward and the edge's z down. An axe head at 0.6 on the
  // handle thus lies 0.65 ahead of the shoulder and 0.62 below it. An arm raised by about the same
  // angle turns the tool upright again, with its edge ahead.
  model.rotation.x = Math.PI / 2;
  model.add(litBoxes(boxes));
  // Skipped for an empty list, so that tools without shining parts get no second mesh.
  if (shining.length > 0) model.add(litBoxes(shining, glow));
  if (GFX > 0) {
    // Both lists go into one outline, so the shining parts are rimmed too. `map` gives a plain
    // array, hence the cast back to a size of three.
    const wider = [...boxes, ...shining].map(box => ({
      ...box,
      size: box.size.map(side => side + RIM) as unknown as Box['size'],
    }));
    // The rim is made of the same boxes, slightly larger, in the outline material.
    const rim = new Mesh(boxesGeometry(wider), OUTLINE_MATERIAL);
    rim.userData['outline'] = true;
    model.add(rim);
  }
  // The group holds only the meshes added above, which makes the cast right. Their geometries and
  // materials belong to all clones at once, not to the one hero who holds a clone, and the flag
  // says so.
  for (const piece of model.children as Mesh[]) {
    piece.geometry.userData['shared'] = true;
    (piece.material as typeof OUTLINE_MATERIAL).userData['shared'] = true;
  }
  return model;
}
