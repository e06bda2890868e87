import { flag, optional, type Read, recordOf, text } from './readers';

const id = optional(text(32));
const color = optional(text(16));

/**
 * The avatar's appearance. A missing field means the hero's own preset. Colours are "#RRGGBB"; an empty `hat` is
 * "no hat", even where the preset has one.
 */
export const readLook = recordOf({
  skin: color,
  eyes: color,
  hair: id,
  hairC: color,
  hat: id,
  hatC: color,
  top: id,
  topC: color,
  bottom: id,
  bottomC: color,
  shoes: id,
  socks: color,
  gloves: color,
  slim: optional(flag),
  beard: id,
  beardC: color,
});
export type Look = Read<typeof readLook>;

export const ACCESSORY_SLOTS = ['hat', 'glasses', 'neck', 'back', 'feet', 'aura'] as const;
export type AccessorySlot = (typeof ACCESSORY_SLOTS)[number];

/** Worn accessories, and beside them the look when the record travels to another page. */
export const readOutfit = recordOf({
  hat: id,
  glasses: id,
  neck: id,
  back: id,
  feet: id,
  aura: id,
  look: optional(readLook),
});
export type Outfit = Read<typeof readOutfit>;
