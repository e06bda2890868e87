/** The avatar's appearance. A missing field means the hero's own preset. Colours are "#RRGGBB". */
export interface Look {
  skin?: string;
  eyes?: string;
  hair?: string;
  hairC?: string;
  /** The empty text is "no hat", even where the preset has one. */
  hat?: string;
  hatC?: string;
  top?: string;
  topC?: string;
  bottom?: string;
  bottomC?: string;
  shoes?: string;
  socks?: string;
  gloves?: string;
  slim?: boolean;
  beard?: string;
  beardC?: string;
}

export const ACCESSORY_SLOTS = ['hat', 'glasses', 'neck', 'back', 'feet', 'aura'] as const;
export type AccessorySlot = (typeof ACCESSORY_SLOTS)[number];

/** Worn accessories, and beside them the look when the record travels to another page. */
export type Outfit = { [slot in AccessorySlot]?: string } & { look?: Look };
