/*
 * Builds the portals, chest, owl and shop stall that the world record lists, and adds them to the
 * scene. The chest, owl and stall are groups standing at their place, with boxes measured from the
 * group's origin. The groups and the lid are kept in module variables, through which the exported
 * ones can be reached and the stall is hidden when the camera comes near.
 */
import { Group, type Mesh, MeshBasicMaterial } from 'three';
import { camera, scene } from '../core/graphics';
import { type Point, type Portal, W } from '../core/world_record';
import { type Box, bothSides, boxesMesh } from './box_model';
import { makeLabelSprite, makePortalSign, PORTAL_COLORS } from './labels';
import { makeMaterial } from './materials';
import { makePortalGlass } from './portal_glass';

/**
 * Stays null in a zone whose record has no chest; the same holds for the lid and the owl.
 */
export let chestMesh: Group | null = null;
/** Tilted back (about x, by -1.1) the chest is open. */
export let chestLid: Mesh | null = null;
export let owlMesh: Group | null = null;

let stall: Group | null = null;

/**
 * Meant to run once: another run would add a second set to the scene and leave the variables
 * pointing at the newer one.
 */
export function makeLandmarks(): void {
  W.portals.forEach(makePortal);
  if (W.chest) makeChest(W.chest);
  if (W.owl) makeOwl(W.owl);
  if (W.shop) makeShop(W.shop);
}

/** The shimmering glass and the sign of a portal whose frame stands. */
export function makePortal(portal: Portal): void {
  const { x, y, z } = portal.pos;
  portal.mesh = makePortalGlass(PORTAL_COLORS[portal.zone] ?? '#FFFFFF');
  portal.mesh.position.set(x, y + 0.5, z);
  const sign = makePortalSign(portal.zone);
  sign.position.set(x, y + portal.ly, z);
  scene.add(portal.mesh, sign);
}

function makeChest(place: Point): void {
  // The spread makes a new point, so lowering it by half a block leaves the record as it was.
  chestMesh = standAt({ ...place, y: place.y - 0.5 });
  const body = boxesMesh(makeMaterial('#A0632F'), [{ size: [1.1, 0.7, 0.8], at: [0, 0.35, 0] }]);
  const gold = makeMaterial('#FFC93C', { emissive: '#5A3A00', emissiveIntensity: 0.3 });
  chestLid = boxesMesh(gold, [{ size: [1.15, 0.3, 0.85], at: [0, 0, 0] }]);
  // The body ends at 0.7 and the lid is 0.3 high, so its middle belongs at 0.85. The height is set
  // on the mesh and not in the box, so the lid turns about its own middle instead of the chest's
  // foot.
  chestLid.position.y = 0.85;
  chestMesh.add(body, chestLid);
}

function makeOwl(place: Point): void {
  owlMesh = standAt(place);
  const feathers = boxesMesh(makeMaterial('#8B6A4E'), [
    { size: [0.9, 1, 0.8], at: [0, 0.5, 0] },
    { size: [1, 0.8, 0.9], at: [0, 1.35, 0] },
    ...bothSides({ size: [0.2, 0.3, 0.2], at: [0.35, 1.85, 0] }),
  ]);
  // The head's front is at z = 0.45. The whites reach 0.485 and the pupils 0.52, so neither is
  // swallowed by what lies behind it.
  const eyes = unlit([
    ...bothSides({ size: [0.3, 0.3, 0.05], at: [0.22, 1.4, 0.46], color: '#FFF3C4' }),
    ...bothSides({ size: [0.12, 0.12, 0.06], at: [0.22, 1.4, 0.49], color: '#26324A' }),
  ]);
  owlMesh.add(feathers, eyes);
}

function makeShop(place: Point): void {
  stall = standAt(place);
  const posts = [-1.3, 1.3].flatMap(x =>
    [-0.6, 0.6].map((z): Box => ({ size: [0.16, 2.4, 0.16], at: [x, 1.2, z], color: '#8B5A2B' })),
  );
  // Strips are as wide as their spacing, 0.47, so they meet without gaps: their middles run from
  // -1.18 to 1.17, over posts at -1.3 and 1.3.
  const awning = Array.from(
    { length: 6 },
    (_, s): Box => ({
      size: [0.47, 0.12, 1.6],
      at: [-1.18 + 0.47 * s, 2.45, 0],
      color: s % 2 ? '#FFFFFF' : '#E0503C',
      tilt: 0.12,
    }),
  );
  const keeper: Box[] = [
    { size: [0.7, 0.8, 0.6], at: [0, 0.5, -0.2], color: '#8B6A4E' },
    { size: [0.8, 0.65, 0.7], at: [0, 1.2, -0.2], color: '#8B6A4E' },
  ];
  const counter: Box = { size: [2.6, 0.9, 0.5], at: [0, 0.45, 0.45], color: '#D9A066' };
  // White leaves the boxes' own colors unchanged, as the two are multiplied.
  stall.add(
    boxesMesh(makeMaterial('#FFFFFF', { vertexColors: true }), [...posts, ...awning, counter, ...keeper]),
    unlit([
      ...bothSides({ size: [0.24, 0.24, 0.04], at: [0.18, 1.25, 0.16], color: '#FFF3C4' }),
      ...bothSides({ size: [0.1, 0.1, 0.05], at: [0.18, 1.25, 0.19], color: '#26324A' }),
    ]),
  );
  for (const [x, color] of [
    [-0.8, '#FFC93C'],
    [-0.2, '#8A5CD1'],
    [0.4, '#3FA66B'],
    [0.95, '#E0507F'],
  ] as const) {
    // Glow belongs to a material and not to a vertex, so each color needs its own. The cubes rest
    // on the counter: its top is at 0.9, their middle at 1.05.
    const glowing = makeMaterial(color, { emissive: color, emissiveIntensity: 0.2 });
    stall.add(boxesMesh(glowing, [{ size: [0.3, 0.3, 0.3], at: [x, 1.05, 0.45] }]));
  }
  const label = makeLabelSprite('🛍️ Лавка героев', '#FFE9A8', true);
  label.position.set(0, 3.3, 0);
  label.scale.set(6.4, 0.8, 1);
  stall.add(label);
}

/** The stall stands right behind the start point: a camera above its roof would see nothing else. */
export function tickLandmarks(): void {
  // Measured from the stall's foot, so height counts as well as distance along the ground.
  if (stall) stall.visible = camera.position.distanceTo(stall.position) > 4.5;
}

function standAt(place: Point): Group {
  const group = new Group();
  group.position.copy(place);
  scene.add(group);
  return group;
}

function unlit(boxes: Box[]): Mesh {
  return boxesMesh(new MeshBasicMaterial({ vertexColors: true, toneMapped: false }), boxes);
}
