/*
 * Cheers and sets off one burst of sparks for each park colour, evenly spaced on a circle of 2.5
 * metres about the player.
 */
import { PARK_COLORS } from '../../../core/colors';
import { P } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import { sparkBurst } from '../../../drawing/sparks';

/** A ring of colours around the rider. */
export function confetti(): void {
  sfx('cheer');
  for (const [i, color] of PARK_COLORS.entries()) {
    const angle = (i / PARK_COLORS.length) * 2 * Math.PI;
    const { x, y, z } = P.pos;
    sparkBurst({ x: x + 2.5 * Math.cos(angle), y: y + 1.5, z: z + 2.5 * Math.sin(angle) }, color);
  }
}
