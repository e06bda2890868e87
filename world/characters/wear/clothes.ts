/*
 * Decides what a garment id means and adds the matching details to a body. `topStyle` and
 * `bottomStyle` turn ids into style records; the four `dress...` functions then read those records
 * and sew the trims onto the `Fitting` they are given. Each runs after the body pieces it
 * decorates have been made. The records hold functions, so a new garment mostly means a new entry
 * in a table.
 */
import type { GarmentIds } from '../../../common/goods/garments';
import { byId } from '../../../common/records';
import type { BottomStyle, Fitting, TopStyle } from '../avatar_parts';
import type { Side } from '../bones';
import { buildDress, closeWaist } from './dress_shapes';
import { sewBand } from './dresses';
import { cargoPocket, joggerCuff, kneeHem, putOnShoe, shorts, turnUp } from './legwear';
import { cutSkirt } from './skirt';
import { cuff, epaulet, reflectiveBands, sleeveHem, sleeveTrim, wristBand } from './sleeve_trims';
import {
  airPack,
  badge,
  braces,
  coatTail,
  collar,
  controlPanel,
  hem,
  hood,
  hoodStrings,
  neckRib,
  nordicPattern,
  playerNumber,
  pocket,
  poloCollar,
  quilting,
  reflectiveStripes,
  sailorBands,
  sequins,
  shoulderStraps,
  tie,
  zip,
} from './torso_trims';

/**
 * Trims are listed as functions and run later, in the order given. `tie` is called right here
 * instead and returns the trim, which lets the jacket choose a colour. Tops with a `dress` list no
 * trims, since `dressHips` has `buildDress` make them.
 */
export const TOP_STYLES = byId<GarmentIds['top'], TopStyle>({
  tshirt: { sleeve: 'short', torso: [neckRib] },
  longsleeve: { sleeve: 'long', torso: [neckRib, hem], arms: [cuff] },
  hoodie: { sleeve: 'long', torso: [hood, pocket, hem, hoodStrings], arms: [cuff] },
  tank: { sleeve: 'none', torso: [neckRib, shoulderStraps] },
  sweater: { sleeve: 'long', torso: [neckRib, hem, nordicPattern], arms: [cuff] },
  polo: { sleeve: 'short', torso: [poloCollar] },
  raincoat: { sleeve: 'long', torso: [hood, pocket, coatTail, zip], arms: [reflectiveBands, cuff] },
  vest: { sleeve: 'none', torso: [neckRib, zip, quilting] },
  jersey: { sleeve: 'short', torso: [collar, playerNumber], arms: [sleeveTrim] },
  leotard: { sleeve: 'long', leotard: true, torso: [sequins], arms: [wristBand] },
  coat: { sleeve: 'long', torso: [braces, reflectiveStripes, coatTail], arms: [reflectiveBands] },
  uniform: { sleeve: 'short', torso: [collar, tie(), badge], arms: [epaulet] },
  jacket: { sleeve: 'long', torso: [collar, tie('#C0392B')] },
  suit: { sleeve: 'long', spacesuit: true, torso: [controlPanel, airPack] },
  stripes: { sleeve: 'short', torso: [sailorBands] },
  dress: { sleeve: 'short', dress: 'dress' },
  sundress: { sleeve: 'none', dress: 'sundress' },
  gown: { sleeve: 'short', dress: 'gown' },
  tutu: { sleeve: 'none', dress: 'tutu' },
  fairy: { sleeve: 'short', dress: 'fairy' },
  flamedress: { sleeve: 'none', dress: 'flame' },
  stardress: { sleeve: 'short', dress: 'stars' },
});

/**
 * For `none`, `dressHips` adds shorts in the colour of the top, unless the top is a dress.
 */
export const BOTTOM_STYLES = byId<GarmentIds['bottom'], BottomStyle>({
  cargo: { length: 'full', legs: cargoPocket },
  joggers: { length: 'full', legs: joggerCuff },
  jeans: { length: 'full', legs: turnUp },
  pants: { length: 'full' },
  shorts: { length: 'short', legs: kneeHem },
  skirt: { length: 'short', skirt: true },
  leggings: { length: 'full', tight: true },
  none: { length: 'none' },
});

/** An unknown top is a t-shirt. */
export function topStyle(id: string): TopStyle {
  // The fallback is asserted to exist, so `tshirt` must stay in the table; without it this would
  // return undefined.
  return TOP_STYLES.get(id) ?? TOP_STYLES.get('tshirt')!;
}

/** Unknown bottoms are jeans. */
export function bottomStyle(id: string): BottomStyle {
  return BOTTOM_STYLES.get(id) ?? BOTTOM_STYLES.get('jeans')!;
}

/** What a bottom and the shoes add to one leg, after thigh, calf and sock. */
export function dressLeg(fit: Fitting, side: Side, bottom: BottomStyle): void {
  // Trims are optional, as with `pants`, but the shoe is put on for every bottom.
  bottom.legs?.(fit, side);
  putOnShoe(fit, side);
}

/** The skirt of a skirt bottom or of a dress top, after the hips. */
export function dressHips(fit: Fitting, top: TopStyle, bottom: BottomStyle): void {
  if (top.dress) buildDress(fit, top.dress);
  else if (bottom.length === 'none') shorts(fit, fit.look.topC, fit.at('pelvis').y - 0.1);
  // A skirt bottom is cut whatever the top is.
  if (!bottom.skirt) return;
  // The cut comes first because both the waist and the band are made from it. It widens from 0.19
  // at the waist to 0.3 at the hem over a length of 0.32.
  const skirt = cutSkirt(fit, { above: 0.09, length: 0.32, waist: 0.19, hem: 0.3, flare: 1 });
  closeWaist(fit, skirt, fit.look.bottomC);
  sewBand(fit, skirt, fit.look.bottomC);
}

/** Collars, pockets, zips and the like, after the torso. */
export function dressTorso(fit: Fitting, top: TopStyle): void {
  for (const trim of top.torso ?? []) trim(fit);
}

/** Cuffs, bands and epaulets of one arm, after its limbs. */
export function dressArm(fit: Fitting, side: Side, top: TopStyle): void {
  // The hem follows from the sleeve length and is not listed in `arms`: a `tshirt` gets it without
  // any list, and a `jersey` gets it before its `sleeveTrim`.
  if (top.sleeve === 'short') sleeveHem(fit, side);
  for (const trim of top.arms ?? []) trim(fit, side);
}
