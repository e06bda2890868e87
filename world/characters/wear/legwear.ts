/*
 * Dresses legs and feet with shorts, hems, cuffs, pockets and shoes. Places are worked out from
 * the joints that the fitting reports, and each piece is then tied to the thigh, calf or foot bone
 * it has to follow when the hero moves. Shoes draw on two tables, one for colours and one for
 * shapes, and an id without a shape becomes a low closed shoe.
 */
import type { GarmentIds } from '../../../common/goods/garments';
import { byId } from '../../../common/records';
import type { Fitting } from '../avatar_parts';
import { markTrim } from '../bake';
import type { Side } from '../bones';
import { box, cylinder, QUARTER_TURN } from '../shapes';
import { addBlob, addLimb, addMesh, shadeColor, threadRing } from '../toon';
import { sew, sewBlob, sewHoop } from './sewing';

/** Close-fitting legs down to a height above the knees. */
export function shorts(fit: Fitting, color: string, end: number): void {
  const { group, limb, at, attach } = fit;
  for (const side of ['l', 'r'] as const) {
    const hip = at(`thigh_${side}`);
    const knee = at(`calf_${side}`);
    // Part of the thigh that is covered, at most 0.8 so the knee stays free. With the hip at 0.9
    // and the knee at 0.5, an end at 0.7 gives 0.5, while an end at 0.5 would give 1 and is cut to
    // 0.8. `end` must lie below the hip.
    const share = Math.min(0.8, (hip.y - end) / (hip.y - knee.y));
    const thickness = 0.104 * limb;
    attach(`thigh_${side}`, addBlob(group, color, ...hip.toArray(), thickness));
    const leg = cylinder(thickness, thickness, share * hip.distanceTo(knee), 16);
    // A cylinder is placed by its centre, hence half the share.
    const { x, y, z } = hip.clone().lerp(knee, share / 2);
    // `threadRing` aims a ring, whose axis is z; the extra quarter turn brings the cylinder's y
    // axis onto the line from hip to knee.
    attach(`thigh_${side}`, threadRing(addMesh(group, leg, color, x, y, z), hip, knee).rotateX(QUARTER_TURN));
  }
}

/** Where the round end of short trousers meets the bare leg. */
export function kneeHem(fit: Fitting, side: Side): void {
  const knee = fit.at(`calf_${side}`);
  const place = knee.clone().lerp(fit.at(`foot_${side}`), 0.16);
  // Tied to the calf, so the hem follows the shin when the knee bends.
  sewHoop(fit, `calf_${side}`, [0.088 * fit.limb, 0.014, 6, 16], fit.look.bottomC, place, [0, 0, 0]);
}

export function turnUp(fit: Fitting, side: Side): void {
  sew(fit, `calf_${side}`, cylinder(0.102, 0.102, 0.04, 14), '#2B4472', fit.at(`foot_${side}`), [0, 0.05, 0]);
}

export function cargoPocket(fit: Fitting, side: Side): void {
  const color = shadeColor(fit.look.bottomC, 0.78);
  const middle = fit.at(`thigh_${side}`).lerp(fit.at(`calf_${side}`), 0.5);
  markTrim(sew(fit, `thigh_${side}`, box(0.1, 0.12, 0.035), color, middle, [0, 0, 0.09]));
  // The flap is a little wider and deeper than the pocket and centred on its upper edge, so their
  // faces do not coincide.
  markTrim(sew(fit, `thigh_${side}`, box(0.104, 0.03, 0.045), color, middle, [0, 0.06, 0.09]));
}

export function joggerCuff(fit: Fitting, side: Side): void {
  const { group, look, at, attach } = fit;
  const cuff = cylinder(0.104, 0.1, 0.07, 14);
  sew(fit, `calf_${side}`, cuff, shadeColor(look.bottomC, 0.7), at(`foot_${side}`), [0, 0.07, 0]);
  const [top, end] = [at(`thigh_${side}`), at(`calf_${side}`)];
  // Both ends move forward equally, which keeps the stripe parallel to the thigh and in front of
  // it.
  top.z += 0.09;
  end.z += 0.09;
  attach(`thigh_${side}`, markTrim(addLimb(group, top, end, 0.02, '#FFFFFF')));
}

/** Radius of a wheel, and the height of the ankle above the ground. */
const WHEEL = 0.04;
const ANKLE = 0.141;

const SNEAKERS = { upper: '#FFFFFF', sole: '#3B9BE0' };

export const SHOE_COLORS = byId<GarmentIds['shoes'], typeof SNEAKERS>({
  sneakers: SNEAKERS,
  boots: { upper: '#5A3A20', sole: '#3A2410' },
  cleats: { upper: '#26324A', sole: '#FFFFFF' },
  ballet: { upper: '#F7D2E0', sole: '#F7D2E0' },
  heavy: { upper: '#26324A', sole: '#FFC93C' },
  rainboots: { upper: '#FFD84D', sole: '#E0A800' },
  sandals: { upper: '#C98A4B', sole: '#8B5A2B' },
  rollers: { upper: '#F7F7FA', sole: '#E0503C' },
});

/** All other shoes are low and closed. */
const SHOE_SHAPES: ReadonlyMap<string, 'tall' | 'open' | 'wheels'> = new Map<
  GarmentIds['shoes'],
  'tall' | 'open' | 'wheels'
>([
  ['rainboots', 'tall'],
  ['sandals', 'open'],
  ['rollers', 'wheels'],
]);

/** Unknown shoes are sneakers. */
export function putOnShoe(fit: Fitting, side: Side): void {
  // Must come first: nothing may be added to a foot whose shoe is replaced by something else.
  if (fit.replaced.shoes) return;
  const { upper, sole } = SHOE_COLORS.get(fit.look.shoes) ?? SNEAKERS;
  const shape = SHOE_SHAPES.get(fit.look.shoes);
  const { group, look, body, limb, at, attach } = fit;
  const ankle = at(`foot_${side}`);
  // Halfway along the foot but level with the ankle, so the offsets below count from ankle height
  // however the foot slopes.
  const middle = ankle
    .clone()
    .lerp(at(`ball_${side}`), 0.5)
    .setY(ankle.y);
  const foot = `foot_${side}` as const;
  if (shape === 'open') {
    sewBlob(fit, foot, look.skin, middle, [0, -0.04, 0], [0.095 * body, 0.055, 0.16]);
    for (const z of [-0.03, 0.06]) {
      // The straps are about 0.01 larger than the bare foot in width and height, so they wrap
      // around it.
      markTrim(sewBlob(fit, foot, upper, middle, [0, -0.04, z], [0.104 * body, 0.066, 0.024]));
    }
    sewBlob(fit, foot, sole, middle, [0, -0.085, 0], [0.11 * body, 0.025, 0.17]);
    return;
  }
  // Raises upper and sole by one wheel radius to make room for the frame and wheels beneath.
  const lift = shape === 'wheels' ? WHEEL : 0;
  sewBlob(fit, foot, upper, middle, [0, lift - 0.03, 0], [0.11 * body, 0.08, 0.17]);
  sewBlob(fit, foot, sole, middle, [0, lift - 0.08, 0], [0.11 * body, 0.025, 0.17]);
  if (shape === 'tall') {
    const rim = ankle.clone().lerp(at(`calf_${side}`), 0.42);
    // The shaft belongs to the calf and the shoe to the foot, so the ankle can bend between them.
    attach(`calf_${side}`, addLimb(group, ankle, rim, 0.108 * limb, upper));
    sewHoop(fit, `calf_${side}`, [0.105 * limb, 0.02, 6, 16], sole, rim, [0, 0, 0]);
  }
  if (shape === 'wheels') {
    markTrim(sew(fit, foot, box(0.1, 0.045, 0.26), sole, middle, [0, -0.08, 0]));
    for (const z of [-0.09, 0.08]) {
      for (const x of [-0.07, 0.07]) {
        // Puts the axle 0.101 below the ankle; with the radius of 0.04 the wheel touches the
        // ground at 0.141 below it.
        const place = [x, WHEEL - ANKLE, z] as const;
        const turn = [0, 0, QUARTER_TURN] as const;
        markTrim(sew(fit, foot, cylinder(WHEEL, WHEEL, 0.035, 14), '#26324A', middle, place, { turn }));
      }
    }
  }
}
