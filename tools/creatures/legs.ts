import { both, lathe, type Part } from './parts';
import type { Leg } from './plans/four_legged';
import { ball, limb, pair, type Shape } from './shapes';

type End = 'Front' | 'Hind';

/** Both legs of one end, without knees, along the joints that `fourLegged` moves. */
export const legs = (end: End, { hip, foot }: Leg, thick: number, thin: number, color: string): Shape[] =>
  pair(limb(hip, thick, foot, thin, color, ['Body', `${end}FootL`]));

/** A round paw under each leg of one end. */
export const paws = (end: End, { foot: [x, , z] }: Leg, radius: number, color: string): Shape[] =>
  pair(
    ball([x, radius * 0.75, z + radius * 0.3], [radius, radius * 0.75, radius * 1.25], color, `${end}FootL`, {
      blend: 0.04,
    }),
  );

/** A hoof under each leg of one end. */
export const hooves = (end: End, { foot: [x, , z] }: Leg, radius: number, color: string): Part =>
  both(
    lathe(
      [x, 0, z],
      [
        [0, 0],
        [radius, 0],
        [radius * 0.96, radius * 0.95],
        [radius * 0.5, radius * 1.2],
      ],
      color,
      { bone: `${end}FootL`, sides: 8 },
    ),
  );
