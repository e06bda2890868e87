import { figureMaterial } from '../../drawing/materials';
import { box, cone, QUARTER_TURN, SIDES } from '../shapes';
import { place } from '../toon';
import { bothLegs, glowing, type PutOn, pole } from './gear_pieces';
import { buildHoverboard } from './hoverboard';

const rocketboots: PutOn = (_, parts) => {
  parts.bootFl = bothLegs(parts).map(leg => {
    place(leg, box(0.3, 0.2, 0.46), glowing('#E0503C', 0.2, '#7A1A0A'), [0, -0.64, 0.06]);
    place(leg, box(0.32, 0.05, 0.48), figureMaterial('#FFFFFF'), [0, -0.55, 0.06]);
    const turn = [Math.PI, 0, 0] as const;
    return place(leg, cone(0.1, 0.3, 8), glowing('#FFC93C', 1, '#FFB300'), [0, -0.9, 0], { turn });
  });
};

const fins: PutOn = (_, parts) => {
  for (const leg of bothLegs(parts)) {
    place(leg, box(0.26, 0.1, 0.3), figureMaterial('#1A8FB0'), [0, -0.7, 0.06]);
    place(leg, box(0.32, 0.04, 0.62), glowing('#3FD8F0', 0.3, '#1A8FB0'), [0, -0.78, 0.3]);
  }
};

export const turboskates: PutOn = (_, parts) => {
  parts.wheels = bothLegs(parts).flatMap(leg => {
    place(leg, box(0.32, 0.18, 0.52), figureMaterial('#3B9BE0'), [0, -0.61, 0.03]);
    return SIDES.map(s =>
      place(leg, pole(0.07, 0.36, 10), glowing('#7FF0FF', 0.9), [0, -0.66, 0.14 * s + 0.03], {
        turn: [0, 0, QUARTER_TURN],
      }),
    );
  });
};

export const GEAR_FEET: ReadonlyMap<string, PutOn> = new Map([
  ['rocketboots', rocketboots],
  ['fins', fins],
  ['hoverboard', buildHoverboard],
  ['turboskates', turboskates],
]);
