/*
 * Lights up the ground and air around a hero with unlit rings, gems and ribbons. `attachAura` lays
 * the foot ring for any kind, then adds a group for the two richer ones. What it builds is stored
 * in `parts`, where the animator finds it and gear fusing knows to keep it apart.
 */
import { Group, MeshBasicMaterial, type Object3D } from 'three';
import type { AccessoryIn } from '../../../common/goods/accessories';
import { byId } from '../../../common/records';
import type { GearParts } from '../avatar_parts';
import { gem, QUARTER_TURN, ring } from '../shapes';
import { place } from '../toon';
import { hoop } from './gear_pieces';

const GOLD = '#FFC93C';
export const RING_COLORS = byId<AccessoryIn<'aura'>, string>({
  flame: '#FF8A1F',
  rainbow: '#8A5CD1',
  skyhalo: '#BFE8FF',
  stars: GOLD,
  rainbowtrail: GOLD,
  galaxy: GOLD,
  aurora: GOLD,
});

const light = (color: string, opacity = 1) =>
  new MeshBasicMaterial({ color, opacity, transparent: opacity < 1, toneMapped: false });

function addGalaxy(parent: Object3D, parts: GearParts): void {
  const galaxy = new Group();
  hoop(galaxy, [0.75, 0.05, 6, 32], light('#8A5CD1', 0.8), [0, 0, 0]);
  for (let k = 0; k < 6; k++) {
    const a = (2 * Math.PI * k) / 6;
    // Heights repeat as 0.3, 0.8, 1.3, so gems `k` and `k + 3` share a height on opposite sides,
    // one white and one violet.
    const at = [0.75 * Math.cos(a), 0.3 + 0.5 * (k % 3), 0.75 * Math.sin(a)] as const;
    place(galaxy, gem(0.07), light(k % 2 ? '#FFFFFF' : '#B388FF'), at);
  }
  parent.add(galaxy);
  parts.galaxy = galaxy;
}

const RIBBONS = ['#3FE0A0', '#7FF0FF', '#B388FF'];

function addAurora(parent: Object3D, parts: GearParts): void {
  const aurora = new Group();
  aurora.position.y = 2.55;
  RIBBONS.forEach((color, k) => {
    // The ribbons have radii 0.85, 0.97 and 1.09 and tilt by -0.3, 0 and 0.3 from level. Each is
    // an open arc, and the last turn keeps their gaps from lining up.
    place(aurora, ring(0.85 + 0.12 * k, 0.05, 6, 32, 1.3 * Math.PI), light(color, 0.55), [0, 0, 0], {
      turn: [QUARTER_TURN + 0.3 * (k - 1), 0, 2 * k],
    });
  });
  parent.add(aurora);
  parts.aurora = aurora;
}

/** Every aura shines as a ring around the feet; some add more. */
export function attachAura(parent: Object3D, parts: GearParts, kind: string): void {
  parts.aura = hoop(parent, [0.6, 0.05, 6, 24], light(RING_COLORS.get(kind) ?? GOLD, 0.7), [0, 0.05, 0]);
  if (kind === 'galaxy') addGalaxy(parent, parts);
  if (kind === 'aurora') addAurora(parent, parts);
}
