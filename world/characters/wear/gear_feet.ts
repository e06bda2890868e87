import type { Material, Mesh, Object3D } from 'three';
import type { AccessoryIn } from '../../../common/goods/accessories';
import { byId } from '../../../common/records';
import { makeMaterial } from '../../drawing/materials';
import { box, capsule, cone, cylinder, QUARTER_TURN, SIDES } from '../shapes';
import { place } from '../toon';
import { bothLegs, glowing, hoop, type PutOn, pole } from './gear_pieces';
import { buildHoverboard } from './hoverboard';

/** A closed boot with a round toe and heel and a slim ankle, its sole and cuff in one colour; `lift` is how high its sole is over the ground. */
function boot(leg: Object3D, paint: Material, sole: Material, lift = 0): void {
  const turn = [QUARTER_TURN, 0, 0] as const;
  place(leg, capsule(0.115, 0.23), paint, [0, lift - 0.66, 0.06], { turn, scale: [1, 1, 0.85] });
  place(leg, capsule(0.122, 0.23), sole, [0, lift - 0.75, 0.06], { turn, scale: [1, 1, 0.22] });
  place(leg, cylinder(0.138, 0.1, 0.2, 16), paint, [0, -0.53, 0.01], { scale: [1, 1, 0.9] });
  hoop(leg, [0.12, 0.03, 8, 18], sole, [0, -0.43, 0.01]);
}

/** Burns behind the heel, clear of the ground. */
export function heelFlame(leg: Object3D, z: number): Mesh {
  const nozzle = { turn: [QUARTER_TURN, 0, 0] } as const;
  place(leg, cylinder(0.06, 0.08, 0.08, 12), makeMaterial('#5B6780'), [0, -0.62, z], nozzle);
  // So short and round that it looks the same from every side.
  const turn = [-QUARTER_TURN - 0.35, 0, 0] as const;
  return place(leg, cone(0.08, 0.27, 16), glowing('#FFC93C', 1, '#FFB300'), [0, -0.66, z - 0.15], { turn });
}

/** Two wheels in a row that stand on the ground. */
export function rollers(leg: Object3D, width = 0.1): Mesh[] {
  const turn = [0, 0, QUARTER_TURN] as const;
  return SIDES.map(s =>
    place(leg, pole(0.07, width, 14), glowing('#7FF0FF', 0.9), [0, -0.7, 0.13 * s + 0.06], { turn }),
  );
}

const rocketboots: PutOn = (_, parts) => {
  const [red, white] = [glowing('#E0503C', 0.2, '#7A1A0A'), makeMaterial('#FFFFFF')];
  parts.bootFl = bothLegs(parts).map(leg => {
    boot(leg, red, white);
    return heelFlame(leg, -0.17);
  });
};

const fins: PutOn = (_, parts) => {
  for (const leg of bothLegs(parts)) {
    place(leg, box(0.26, 0.1, 0.3), makeMaterial('#1A8FB0'), [0, -0.7, 0.06]);
    place(leg, box(0.32, 0.04, 0.62), glowing('#3FD8F0', 0.3, '#1A8FB0'), [0, -0.78, 0.3]);
  }
};

const turboskates: PutOn = (_, parts) => {
  const [blue, dark] = [makeMaterial('#3B9BE0'), makeMaterial('#26324A')];
  parts.wheels = bothLegs(parts).flatMap(leg => {
    boot(leg, blue, dark, 0.1);
    return rollers(leg);
  });
};

/** These are no accessories to shoes but shoes themselves. */
export const BOOTS: ReadonlySet<string> = new Set<AccessoryIn<'feet'>>(['rocketboots', 'turboskates']);

export const GEAR_FEET = byId<AccessoryIn<'feet'>, PutOn>({
  rocketboots,
  fins,
  hoverboard: buildHoverboard,
  turboskates,
});
