import type { BottomStyle, Fitting, Side, TopStyle } from '../avatar_parts';
import { ring } from '../shapes';
import { addBlob, addMesh, shadeColor } from '../toon';

const TOP_STYLES: ReadonlyMap<string, TopStyle> = new Map([['tshirt', { sleeve: 'short' }]]);
const BOTTOM_STYLES: ReadonlyMap<string, BottomStyle> = new Map([['jeans', { length: 'full' }]]);

/** An unknown top is a t-shirt. */
export function topStyle(id: string): TopStyle {
  return TOP_STYLES.get(id) ?? TOP_STYLES.get('tshirt')!;
}

/** Unknown bottoms are jeans. */
export function bottomStyle(id: string): BottomStyle {
  return BOTTOM_STYLES.get(id) ?? BOTTOM_STYLES.get('jeans')!;
}

/** What a bottom and the shoes add to one leg, after thigh, calf and sock. */
export function dressLeg(fit: Fitting, side: Side, _bottom: BottomStyle): void {
  const foot = fit.at(`foot_${side}`);
  const middle = foot.clone().lerp(fit.at(`ball_${side}`), 0.5);
  fit.attach(
    `foot_${side}`,
    addBlob(fit.group, '#FFFFFF', middle.x, foot.y - 0.03, middle.z, 0.11 * fit.body, 0.08, 0.17),
  );
}

/** The skirt of a skirt bottom or of a dress top, after the hips. */
export function dressHips(_fit: Fitting, _top: TopStyle, _bottom: BottomStyle): void {}

/** Collars, pockets, zips and the like, after the torso. */
export function dressTorso(fit: Fitting, _top: TopStyle): void {
  const neck = fit.at('neck_01');
  const collar = addMesh(
    fit.group,
    ring(0.115, 0.03, 8, 18),
    shadeColor(fit.look.topC, 0.68),
    neck.x,
    neck.y - 0.02,
    neck.z + 0.005,
  );
  collar.rotation.x = Math.PI / 2;
  fit.attach('spine_03', collar);
}

/** Cuffs, bands and epaulets of one arm, after its limbs. */
export function dressArm(_fit: Fitting, _side: Side, _top: TopStyle): void {}
