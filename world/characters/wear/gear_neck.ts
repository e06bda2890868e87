/*
 * Dresses the neck and chest with scarves, ties, chains and medals, looked up by accessory id.
 * Three of the styles string their beads with `necklace` and hang their own pendant in front of
 * it; the others are built piece by piece. Only the amulet's gem is entered in `parts`, so that it
 * can be moved apart from the rest.
 */
import type { Object3D } from 'three';
import type { AccessoryIn } from '../../../common/goods/accessories';
import { byId } from '../../../common/records';
import { makeMaterial } from '../../drawing/materials';
import { markOutlined } from '../bake';
import { box, cone, gem, QUARTER_TURN, ring, SIDES } from '../shapes';
import { place } from '../toon';
import { ball, glowing, gold, hoop, type PutOn, pole } from './gear_pieces';

const RED = '#E0503C';
const GOLD = '#FFC93C';

/** Beads on a thread in an ellipse around the neck, open at the back; their colours take turns. */
function necklace(torso: Object3D, count: number, radius: number, colors: readonly string[]): void {
  // The 0.78 squeezes the thread from front to back and must match the factor in the beads' z, or
  // they would float off it.
  markOutlined(hoop(torso, [0.29, 0.016, 6, 32], makeMaterial('#D99A1E'), [0, 1.34, 0.02], [1, 0.78, 1]));
  for (let k = 0; k < count; k++) {
    // Spreads the beads evenly over 1.7π, centred on the front. With 13 beads, `k` runs from about
    // -153° through 0° at bead 6 to 153°. A count of 1 would divide zero by zero, so at least two
    // are needed.
    const a = (k / (count - 1) - 0.5) * 1.7 * Math.PI;
    const paint = glowing(colors[k % colors.length]!, 0.25);
    place(torso, ball(radius, 8, 6), paint, [0.29 * Math.sin(a), 1.34, 0.78 * 0.29 * Math.cos(a) + 0.02]);
  }
}

const scarf: PutOn = torso => {
  const wool = makeMaterial('#3FA66B');
  const turn = [0, 0, 0.12] as const;
  hoop(torso, [0.3, 0.1, 8, 24], wool, [0, 1.44, 0.02], [1, 0.86, 1]);
  place(torso, box(0.17, 0.5, 0.06), wool, [0.14, 1.12, 0.27], { turn });
  for (const [x, y] of [
    [0.14, 1.05],
    [0.16, 0.9],
  ] as const) {
    // A little thicker than the 0.06 of the scarf's tail, so the stripe stands out on both faces;
    // the shared turn keeps it square to the tail.
    place(torso, box(0.17, 0.07, 0.065), makeMaterial('#FFFFFF'), [x, y, 0.27], { turn });
  }
};

const bowtie: PutOn = torso => {
  for (const s of SIDES) {
    // The signed quarter turn points both tips at the knot and leaves the wide ends outside.
    place(torso, cone(0.13, 0.2, 10), glowing(RED, 0.2, '#7A1A0A'), [0.12 * s, 1.4, 0.24], {
      turn: [0, 0, s * QUARTER_TURN],
    });
  }
  place(torso, ball(0.06), makeMaterial('#B8352A'), [0, 1.4, 0.25]);
};

const beads: PutOn = torso => {
  necklace(torso, 13, 0.06, ['#8A5CD1', '#F25C9A', '#FFFFFF', '#3B9BE0']);
  place(torso, ball(0.09, 10, 8), glowing('#F25C9A', 0.4), [0, 1.2, 0.26]);
};

const goldchain: PutOn = torso => {
  necklace(torso, 16, 0.045, [GOLD, '#FFE066']);
  place(torso, gem(0.1), glowing('#7FF0FF', 0.7, '#3FD8F0'), [0, 1.2, 0.26]);
};

const goldmedal: PutOn = torso => {
  const ribbon = box(0.07, 0.4, 0.04);
  // The opposite turns bring the lower ends of the two ribbons together above the medal.
  place(torso, ribbon, makeMaterial(RED), [-0.09, 1.28, 0.22], { turn: [0, 0, 0.28] });
  place(torso, ribbon, makeMaterial('#3B9BE0'), [0.09, 1.28, 0.22], { turn: [0, 0, -0.28] });
  const turn = [QUARTER_TURN, 0, 0] as const;
  place(torso, pole(0.14, 0.04, 20), gold(), [0, 1.08, 0.27], { turn });
  // Its front lies at 0.3, 0.01 before the gold disc's, so the paler centre shows.
  place(torso, pole(0.09, 0.05, 16), glowing('#FFE9A8', 0.3, GOLD), [0, 1.08, 0.275], { turn });
};

const heroamulet: PutOn = (torso, parts) => {
  necklace(torso, 15, 0.04, [GOLD]);
  parts.gem = place(torso, gem(0.12), glowing('#8A5CD1', 0.8), [0, 1.16, 0.28]);
  place(torso, ring(0.11, 0.025, 6, 14), glowing(GOLD, 0.3, '#5A3A00'), [0, 1.16, 0.27]);
};

export const GEAR_NECK = byId<AccessoryIn<'neck'>, PutOn>({
  scarf,
  bowtie,
  beads,
  goldchain,
  goldmedal,
  heroamulet,
});
