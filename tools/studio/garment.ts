import { Vector3 } from 'three';
import { type GarmentCategory, WR } from '../../common/goods/garments';
import type { Look } from '../../common/look';
import { disposeHero } from '../../world/characters/avatar';
import type { Avatar } from '../../world/characters/avatar_parts';
import { TOP_STYLES } from '../../world/characters/wear/clothes';
import { look, opening, photograph, stage } from './paper';
import { fill, posedIn } from './portrait';

/** Who shows the clothes: what isn't on sale stays plain. */
export const MODEL: Look = {
  hair: 'short',
  hairC: '#A0662E',
  top: 'tshirt',
  topC: '#E8E8F0',
  bottom: 'leggings',
  bottomC: '#C0C6D0',
  shoes: 'sneakers',
};

/** Clothes that are known by their colour. */
const COLORS: ReadonlyMap<string, string> = new Map([
  ['coat', '#D9B65C'],
  ['uniform', '#2F7FE0'],
  ['police', '#2F7FE0'],
  ['raincoat', '#FFC93C'],
  ['jersey', '#2E9E4F'],
  ['fairy', '#7FE0B0'],
  ['gown', '#F25C9A'],
  ['tutu', '#FF8AC4'],
  ['flamedress', '#E0503C'],
  ['stardress', '#2F4FC8'],
  ['pants', '#2F4FC8'],
  ['leggings', '#8A5CD1'],
  ['jeans', '#3C5A8C'],
  ['cargo', '#6B7A4A'],
  ['cowboy', '#8B5A2B'],
  ['headband', '#F25C9A'],
  ['bow', '#F25C9A'],
]);
const GAY = ['#3B9BE0', '#E0503C', '#8A5CD1', '#3FA66B', '#FF8A1F'];

export interface Crop {
  /** Height of the middle, and what is seen to each side of it. */
  middle: number;
  half: number;
  turn: number;
  /** How far the camera stands above. */
  above?: number;
}
const CROPS: Record<GarmentCategory, Crop> = {
  hair: { middle: 1.52, half: 0.58, turn: 0.6 },
  hat: { middle: 1.6, half: 0.6, turn: 0.8 },
  top: { middle: 0.9, half: 0.42, turn: 0.3 },
  bottom: { middle: 0.45, half: 0.46, turn: 0.35 },
  shoes: { middle: 0.14, half: 0.25, turn: 0.7, above: 2 },
};
/** What needs another view than the rest of its rack. */
const OWN_CROPS: ReadonlyMap<string, Crop> = new Map([
  ['bunnyEars', { middle: 1.72, half: 0.72, turn: 0.3 }],
  ['fire', { middle: 1.6, half: 0.66, turn: 0.6 }],
  ['fairy', { middle: 0.74, half: 0.58, turn: 0.3 }],
  ['bun', { middle: 1.66, half: 0.64, turn: 0.6 }],
  ['pony', { middle: 1.44, half: 0.7, turn: 1.25 }],
  ['long', { middle: 1.38, half: 0.64, turn: 2.2 }],
  ['gown', { middle: 0.64, half: 0.68, turn: 0.3 }],
  ['flamedress', { middle: 0.64, half: 0.68, turn: 0.3 }],
  ['stardress', { middle: 0.64, half: 0.68, turn: 0.3 }],
]);
const DRESS: Crop = { middle: 0.76, half: 0.52, turn: 0.3 };
const FAR = 7;
export const DUMMY_SKIN = '#F3ECE2';

/** A garment on a child, close up. */
export function garmentPicture(category: GarmentCategory, id: string, side: number): string {
  const { items, col } = WR[category];
  const color = COLORS.get(id) ?? GAY[items.findIndex(item => item.id === id) % GAY.length]!;
  const paint = col && category !== 'hair' ? { [col]: color } : {};
  const onHead = category === 'hair' || category === 'hat';
  const avatar = posedIn({ ...MODEL, ...(!onHead && { skin: DUMMY_SKIN }), ...paint, [category]: id });
  const crop = OWN_CROPS.get(id) ?? (TOP_STYLES.get(id)?.dress ? DRESS : CROPS[category]);
  // Below the neck a dummy shows the clothes: a face would draw the eyes away from them.
  avatar.parts.bones.Head.visible = onHead;
  return closeUp(avatar, crop, side);
}

export function closeUp(avatar: Avatar, { middle, half, turn, above = 0.25 }: Crop, side: number): string {
  avatar.g.rotation.y = turn;
  stage.scene.add(avatar.g, fill);
  look(new Vector3(0, middle + above, FAR), new Vector3(0, middle, 0), opening(half, FAR));
  const photo = photograph(side);
  fill.removeFromParent();
  disposeHero(avatar);
  return photo;
}
