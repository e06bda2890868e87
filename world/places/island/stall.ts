import { Group } from 'three';
import { camera, scene } from '../../core/graphics';
import { isNearOnMap } from '../../core/near';
import { parentWin, postToParent } from '../../core/parent';
import { setPaused } from '../../core/pause';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { type Box, bothSides, boxesMesh, unlitBoxes } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { makeMaterial } from '../../drawing/materials';

const POSTS = [-1.3, 1.3].flatMap(x =>
  [-0.6, 0.6].map((z): Box => ({ size: [0.16, 2.4, 0.16], at: [x, 1.2, z], color: '#8B5A2B' })),
);
const AWNING = Array.from(
  { length: 6 },
  (_, s): Box => ({
    size: [0.47, 0.12, 1.6],
    at: [-1.18 + 0.47 * s, 2.45, 0],
    color: s % 2 ? '#FFFFFF' : '#E0503C',
    tilt: 0.12,
  }),
);
const COUNTER: Box = { size: [2.6, 0.9, 0.5], at: [0, 0.45, 0.45], color: '#D9A066' };
const KEEPER: readonly Box[] = [
  { size: [0.7, 0.8, 0.6], at: [0, 0.5, -0.2], color: '#8B6A4E' },
  { size: [0.8, 0.65, 0.7], at: [0, 1.2, -0.2], color: '#8B6A4E' },
];
const EYES = [
  ...bothSides({ size: [0.24, 0.24, 0.04], at: [0.18, 1.25, 0.16], color: '#FFF3C4' }),
  ...bothSides({ size: [0.1, 0.1, 0.05], at: [0.18, 1.25, 0.19], color: '#26324A' }),
];
/** What lies on the counter: place and colour. */
const GOODS = [
  [-0.8, '#FFC93C'],
  [-0.2, '#8A5CD1'],
  [0.4, '#3FA66B'],
  [0.95, '#E0507F'],
] as const;

const stall = new Group();

export function makeStall(): void {
  if (!W.shop) return;
  const painted = makeMaterial('#FFFFFF', { vertexColors: true });
  stall.add(boxesMesh(painted, [...POSTS, ...AWNING, COUNTER, ...KEEPER]), unlitBoxes(EYES));
  for (const [x, color] of GOODS) {
    const glowing = makeMaterial(color, { emissive: color, emissiveIntensity: 0.2 });
    stall.add(boxesMesh(glowing, [{ size: [0.3, 0.3, 0.3], at: [x, 1.05, 0.45] }]));
  }
  const label = makeLabelSprite('🛍️ Лавка героев', '#FFE9A8', true);
  label.position.set(0, 3.3, 0);
  label.scale.set(6.4, 0.8, 1);
  label.position.add(stall.position.copy(W.shop));
  scene.add(stall, label);
}

/** It stands right behind the start point, where a camera above its roof would see nothing else. */
const GONE_WITHIN = 4.5;

export function tickStall(): void {
  stall.visible = camera.position.distanceTo(stall.position) > GONE_WITHIN;
}

export function shopTarget(): Target | null {
  const { shop } = W;
  if (!shop || !isNearOnMap(shop.x, shop.z - 0.3, 2.6) || Math.abs(P.pos.y - shop.y) >= 2) return null;
  return { kind: 'shop', text: '[E] Открыть лавку: одежда, скины, плюхи', act: openShop };
}

/** The main page shows the shop over the world and tells when it is closed. */
function openShop(): void {
  if (!parentWin) return;
  setPaused(true);
  postToParent({ t: 'shop' });
}
