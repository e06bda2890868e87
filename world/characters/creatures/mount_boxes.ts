/*
 * Describes the creatures that can be ridden as coloured boxes. Three builders return the parts
 * that several mounts have in common, and the table combines them for each mount into an ordinary
 * and a glowing list. Measures are plain units, not shares of a height; the head and eyes lie
 * towards +z and the tail towards -z.
 */
import { byId } from '../../../common/records';
import { type Box, bothSides } from '../../drawing/box_model';
import type { MountId } from './mounts';

interface MountBoxes {
  boxes: readonly Box[];
  /**
   * A list of its own because buildPetPlaceholder makes a second mesh of it, with another value
   * for litBoxes.
   */
  glowing: readonly Box[];
  /**
   * Ends up in `userData.fly` of the box creature.
   */
  flies: boolean;
}

const GOLD = '#FFC93C';

/** Body, head and eyes. */
const body = (color: string): Box[] => [
  { size: [0.7, 0.5, 1], at: [0, 0.55, 0], color },
  { size: [0.45, 0.5, 0.5], at: [0, 1, 0.5], color },
  ...bothSides({ size: [0.08, 0.08, 0.04], at: [0.12, 1.08, 0.76], color: '#26324A' }),
];

/** Hooves, mane and tail. */
const horse = (color: string): Box[] => [
  ...body('#FFFFFF'),
  ...bothSides({ size: [0.14, 0.45, 0.14], at: [0.22, 0.2, 0.3], color }),
  ...bothSides({ size: [0.14, 0.45, 0.14], at: [0.22, 0.2, -0.3], color }),
  { size: [0.12, 0.4, 0.5], at: [0, 1.05, 0.15], color },
  { size: [0.12, 0.12, 0.5], at: [0, 0.65, -0.6], color },
];

/** Wings, tail and crest. */
const plumage = (color: string): Box[] => [
  ...bothSides({ size: [0.8, 0.06, 0.5], at: [0.6, 0.85, 0], color, roll: 0.5 }),
  { size: [0.14, 0.14, 0.5], at: [0, 0.6, -0.6], color },
  { size: [0.1, 0.18, 0.1], at: [0, 1.35, 0.45], color: GOLD },
];

/**
 * Set 0.15 off the middle so that bothSides can make a pair of it; the phoenix adds a third with x
 * 0, in gold and less tilted.
 */
const FLAME: Box = { size: [0.12, 0.12, 0.7], at: [0.15, 0.55, -0.9], color: '#E0503C', tilt: 0.5 };

/**
 * An id that isn't found here is treated as a critter by buildPetPlaceholder.
 */
export const MOUNT_BOXES = byId<MountId, MountBoxes>({
  unicorn: {
    boxes: horse('#F7A8C4'),
    glowing: [{ size: [0.08, 0.42, 0.08], at: [0, 1.45, 0.6], color: GOLD, tilt: 0.4 }],
    flies: false,
  },
  pegasus: {
    boxes: horse('#9CC8FF'),
    glowing: bothSides({ size: [0.9, 0.06, 0.55], at: [0.7, 0.95, -0.05], color: '#FFFFFF', roll: 0.45 }),
    flies: true,
  },
  skydragon: { boxes: body('#8A5CD1'), glowing: plumage('#7FF0FF'), flies: true },
  phoenix: {
    boxes: body('#FF8A1F'),
    glowing: [
      ...plumage(GOLD),
      ...bothSides(FLAME),
      { ...FLAME, at: [0, 0.55, -0.9], color: GOLD, tilt: 0.3 },
      { size: [0.08, 0.28, 0.08], at: [0, 1.38, 0.5], color: '#E0503C' },
    ],
    flies: true,
  },
});
