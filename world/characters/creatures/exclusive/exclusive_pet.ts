import { Group, type Mesh, type Sprite } from 'three';
import { markFigure } from '../../../drawing/figures';
import { haloSprite } from '../../../drawing/halo';
import type { SkinnedParts } from '../../avatar_parts';
import type { Point } from '../../shapes';
import type { CreatureData } from '../creature';

/** What lets a giant move and shine. */
export interface ExclusivePet extends Group {
  userData: CreatureData & {
    type: string;
    exc: {
      /** One step of its motion, by the world's clock in seconds. */
      tk(t: number): void;
      h: Sprite;
      /** The halo's opacity, which it swings around. */
      base: number;
      /** The figure of one that is a hero himself. */
      kid?: SkinnedParts;
    };
    /** Frames since it left the scene. */
    dead?: number;
  };
}

const HALO_HEIGHT = 0.8;
const HEIGHT = 2.4;

/** The light hangs on the pet itself and grows with it. */
export function withHalo(
  pet: Group,
  type: string,
  halo: { color: string; opacity: number; size: number },
  exc: Omit<ExclusivePet['userData']['exc'], 'h'>,
): ExclusivePet {
  const h = haloSprite(halo.color, halo.opacity, halo.size);
  h.position.y = HALO_HEIGHT;
  pet.add(h);
  markFigure(pet, HEIGHT);
  return Object.assign(pet, { userData: { type, exc: { ...exc, h } } });
}

interface Giant {
  type: string;
  scale: number;
  halo: string;
  body: Mesh;
  /** What swings about its own joint. */
  limb: Mesh;
  joint: Point;
  /** Its turn about x, and how far the body rises, by the world's clock. */
  swing(t: number): number;
  rise?(t: number): number;
}

/** An animal of glowing solids. */
export function giant({ type, scale, halo, body, limb, joint, swing, rise }: Giant): ExclusivePet {
  const whole = new Group();
  whole.scale.setScalar(scale);
  limb.position.set(...joint);
  whole.add(body, limb);
  const tk = (t: number) => {
    limb.rotation.x = swing(t);
    if (rise) whole.position.y = rise(t);
  };
  return withHalo(
    new Group().add(whole),
    type,
    { color: halo, opacity: 0.75, size: 4.2 },
    { tk, base: 0.55 },
  );
}
