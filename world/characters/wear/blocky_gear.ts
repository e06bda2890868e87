/*
 * Dresses the hero made of boxes in simple forms of its accessories. `wearBlockyOutfit` looks up
 * each id of the outfit in the table for its place on the body and calls the function found there,
 * which hangs meshes on the head, on the legs or on the figure's group `g`. Hats take their height
 * from `base`, while pieces for neck and back sit at fixed heights. Several functions also leave
 * pieces or a flag in the shared `parts`, so that other code can find them after the figure is
 * built.
 */
import type { Material, Object3D } from 'three';
import type { AccessoryIn, WingId } from '../../../common/goods/accessories';
import type { AccessoryHat } from '../../../common/goods/headwear';
import type { Outfit } from '../../../common/look';
import { byId } from '../../../common/records';
import { makeMaterial } from '../../drawing/materials';
import { cone, gem, SIDES } from '../shapes';
import { place } from '../toon';
import { type BlockyFigure, block, goldLit } from './blocky_pieces';
import { attachAura } from './gear_aura';
import { jetpack, WINGS } from './gear_back';
import { heelFlame, rollers } from './gear_feet';
import { around, ball, bothLegs, glowing, pole } from './gear_pieces';
import { buildHoverboard } from './hoverboard';

const INK = '#26324A';
const RED = '#E0503C';
const PINK = '#F25C9A';
const PURPLE = '#8A5CD1';
const BLUE = '#3B9BE0';
const GREEN = '#3FA66B';
const GOLD = '#FFC93C';
const DIAMOND = '#7FF0FF';

/** `base` is the height at which hats sit on this hero's head. */
type PutOn = (figure: BlockyFigure, base: number) => void;

/** A band with four points, to the sides, the front and the back. */
function spikyCrown(
  head: Object3D,
  paint: () => Material,
  base: number,
  band: { width: number; height: number },
  point: { height: number; out: number; up: number },
): void {
  // Blocks are placed by their centres, so the heights of the points count from the middle of the
  // band. In `crown` the band reaches up to base + 0.18 and the points run from base + 0.17 to
  // base + 0.31; that overlap of 0.01 keeps them from floating.
  const middle = base + band.height / 2;
  block(head, [band.width, band.height, band.width], paint(), [0, middle, 0]);
  for (const [x, z] of around(4, point.out)) {
    block(head, [0.1, point.height, 0.1], paint(), [x, middle + point.up, z]);
  }
}

const cloudcrown: PutOn = ({ head }, base) => {
  const cloud = () => glowing('#FFFFFF', 0.6, '#BFE3FF');
  block(head, [0.5, 0.16, 0.5], cloud(), [0, base + 0.08, 0]);
  for (const [x, z] of around(4, 0.2)) place(head, ball(0.1), cloud(), [x, base + 0.22, z]);
};

const crown: PutOn = ({ head }, base) => {
  spikyCrown(head, goldLit, base, { width: 0.5, height: 0.18 }, { height: 0.14, out: 0.2, up: 0.15 });
};

const diamondcrown: PutOn = ({ head, parts }, base) => {
  const band = { width: 0.54, height: 0.2 };
  spikyCrown(head, () => glowing(DIAMOND, 0.4), base, band, { height: 0.18, out: 0.22, up: 0.16 });
  parts.gem = place(head, gem(0.13), glowing('#FFFFFF', 0.8), [0, base + 0.44, 0.2]);
};

/**
 * Each entry holds x, z and a size factor. A factor of 0.7 turns the cone of 0.1 by 0.34 into one
 * of 0.07 by 0.238.
 */
const FLAMES = [
  [0, 0, 1],
  [-0.14, 0.1, 0.7],
  [0.14, -0.1, 0.7],
] as const;

const phoenixcrown: PutOn = ({ head, parts }, base) => {
  const band = { width: 0.54, height: 0.18 };
  spikyCrown(head, () => glowing('#FF8A1F', 0.5), base, band, { height: 0.2, out: 0.22, up: 0.17 });
  parts.flame = FLAMES.map(([x, z, size]) =>
    place(head, cone(0.1 * size, 0.34 * size, 8), glowing(GOLD, 1), [x, base + 0.38, z]),
  );
};

const cap: PutOn = ({ head }, base) => {
  block(head, [0.66, 0.2, 0.64], RED, [0, base + 0.08, 0]);
  block(head, [0.5, 0.06, 0.3], '#B8352A', [0, base, 0.42]);
};

/**
 * With four sides the cone is a pyramid, whose edges would point to the front and the sides; an
 * eighth of a turn brings flat faces there, in line with the boxes.
 */
const wizard: PutOn = ({ head }, base) => {
  place(head, cone(0.36, 0.8, 4), makeMaterial('#5B4BC4'), [0, base + 0.4, 0], {
    turn: [0, Math.PI / 4, 0],
  });
};

const bow: PutOn = ({ head }, base) => {
  for (const x of [0.1, 0.3]) block(head, [0.18, 0.16, 0.08], PINK, [x, base, 0.05]);
};

/**
 * One colour for each place in `wreath`, which asks for six places and reads this list by index
 * without a check. Change both counts together.
 */
const FLOWERS = [PINK, GOLD, PURPLE, BLUE, PINK, GOLD];

const wreath: PutOn = ({ head }, base) => {
  around(6, 0.3).forEach(([x, z], k) => {
    block(head, [0.14, 0.12, 0.14], FLOWERS[k]!, [x, base, z]);
  });
};

/**
 * The side arms are as long as `base` and centred at half of it, so they join the ear cups at
 * height 0 to the band for whatever head height: with a base of 0.4 they run from 0 to 0.4.
 */
const phones: PutOn = ({ head }, base) => {
  block(head, [0.77, 0.06, 0.1], INK, [0, base + 0.02, 0]);
  for (const s of SIDES) {
    block(head, [0.05, base, 0.1], INK, [0.36 * s, base / 2, 0]);
    block(head, [0.1, 0.24, 0.22], BLUE, [0.36 * s, 0, 0]);
  }
};

/**
 * Encloses the head instead of sitting on it, so it is placed from the head's origin and ignores
 * `base`. The dark slit reaches z = 0.38, just beyond the helmet's front at 0.35.
 */
const knight: PutOn = ({ head }) => {
  block(head, [0.72, 0.5, 0.7], '#C3CAD6', [0, 0.14, 0]);
  block(head, [0.5, 0.07, 0.04], INK, [0, 0.06, 0.36]);
  block(head, [0.1, 0.34, 0.3], RED, [0, 0.5, -0.05], [-0.4, 0, 0]);
};

const magichat: PutOn = ({ head }, base) => {
  place(head, pole(0.44, 0.05, 16), makeMaterial(INK), [0, base + 0.03, 0]);
  place(head, pole(0.29, 0.52, 16), makeMaterial(INK), [0, base + 0.3, 0]);
  // The ribbon's radius is 0.005 larger than that of the tube; with an equal or smaller one it
  // would not show clearly.
  place(head, pole(0.295, 0.1, 16), makeMaterial(PURPLE), [0, base + 0.12, 0]);
  place(head, gem(0.08), glowing(GOLD, 0.8), [0, base + 0.3, 0.3]);
};

/**
 * The type leaves `neptune` out, so `hasBlockyHat` is false for it and no hat is put on.
 */
const HATS = byId<Exclude<AccessoryHat, 'neptune'>, PutOn>({
  cloudcrown,
  crown,
  cap,
  wizard,
  bow,
  wreath,
  phones,
  diamondcrown,
  knight,
  magichat,
  phoenixcrown,
});

/** Not every accessory has a simple form. */
export const hasBlockyHat = (hat = ''): boolean => HATS.has(hat);

/** All glasses are dark lenses; some have more over them. */
function wearGlasses({ head, parts }: BlockyFigure, kind: string): void {
  const lens = makeMaterial(
    kind === 'hearts' ? PINK : INK,
    kind === 'round' ? { transparent: true, opacity: 0.6 } : {},
  );
  for (const s of SIDES) block(head, [0.2, 0.14, 0.04], lens, [0.14 * s, 0.04, 0.33]);
  block(head, [0.1, 0.03, 0.03], INK, [0, 0.06, 0.33]);
  // The bar reaches z = 0.36 and the lenses only 0.35, so it glows in front of them.
  if (kind === 'cyber') block(head, [0.64, 0.15, 0.06], glowing('#3FD8F0', 0.9), [0, 0.05, 0.33]);
  if (kind !== 'starvision') return;
  for (const s of SIDES) {
    place(head, gem(0.13), glowing(GOLD, 0.8), [0.15 * s, 0.05, 0.34], { scale: [1, 1, 0.3] });
  }
  parts.stars = true;
}

/** Seven links that sag towards the middle. */
function chain(g: Object3D, link: number, paint: () => Material, height: number, rise: number): void {
  for (let k = -3; k <= 3; k++) {
    // Links lie 0.08 apart: those of 0.07 leave gaps of 0.01, those of 0.06 gaps of 0.02.
    block(g, [link, link, 0.05], paint(), [0.08 * k, height - rise * Math.abs(k), 0.2]);
  }
}

const goldmedal: PutOn = ({ g }) => {
  block(g, [0.2, 0.2, 0.05], goldLit(), [0, 1.18, 0.2]);
  // The ribbon lies 0.01 further back than the medal and ends at 1.23, below the medal's upper
  // edge at 1.28, so its end is hidden behind the gold.
  block(g, [0.06, 0.26, 0.03], BLUE, [0, 1.36, 0.19]);
};

const scarf: PutOn = ({ g }) => {
  block(g, [0.7, 0.14, 0.4], GREEN, [0, 1.44, 0]);
  block(g, [0.14, 0.36, 0.06], GREEN, [0.14, 1.26, 0.2]);
};

const bowtie: PutOn = ({ g }) => {
  for (const s of SIDES) block(g, [0.14, 0.12, 0.05], RED, [0.09 * s, 1.4, 0.2]);
};

const beads: PutOn = ({ g }) => {
  // The remainder for k = -1 is -1, which also counts as true, so the colours alternate evenly on
  // both sides: pink at -2, 0 and 2, purple at -1 and 1.
  for (let k = -2; k <= 2; k++) block(g, [0.08, 0.08, 0.06], k % 2 ? PURPLE : PINK, [0.1 * k, 1.38, 0.2]);
};

const goldchain: PutOn = ({ g }) => {
  chain(g, 0.07, () => glowing(GOLD, 0.3), 1.42, 0.012);
  place(g, gem(0.09), glowing(DIAMOND, 0.7), [0, 1.26, 0.21]);
};

const heroamulet: PutOn = ({ g, parts }) => {
  chain(g, 0.06, () => makeMaterial(GOLD), 1.43, 0.015);
  parts.gem = place(g, gem(0.11), glowing(PURPLE, 0.8), [0, 1.24, 0.24]);
};

const NECK = byId<AccessoryIn<'neck'>, PutOn>({
  goldmedal,
  scarf,
  bowtie,
  beads,
  goldchain,
  heroamulet,
});

const backpack: PutOn = ({ g }) => {
  block(g, [0.52, 0.56, 0.24], '#FF8A1F', [0, 1.12, -0.3]);
  block(g, [0.4, 0.18, 0.08], '#E0701A', [0, 1, -0.44]);
};

const cape: PutOn = ({ g, parts }) => {
  // The tilt is about the middle of the cloth: the lower edge swings back to about z = -0.31 and
  // the upper one comes forward to about -0.17.
  parts.cape = block(g, [0.72, 1.15, 0.05], RED, [0, 0.92, -0.24], [0.12, 0, 0]);
};

/**
 * Wings come from their own table, and small wrappers adapt them and the jetpack, which take `g`
 * and `parts` instead of a figure and a hat height.
 */
const BACK: ReadonlyMap<string, PutOn> = new Map([
  ...byId<Exclude<AccessoryIn<'back'>, WingId>, PutOn>({
    backpack,
    cape,
    jetpack: ({ g, parts }) => jetpack(g, parts),
  }),
  ...[...WINGS].map(([kind, putOn]): [string, PutOn] => [kind, ({ g, parts }) => putOn(g, parts)]),
]);

const sneakers: PutOn = ({ parts }) => {
  for (const leg of bothLegs(parts)) block(leg, [0.32, 0.14, 0.42], BLUE, [0, -0.68, 0.05]);
};

const boots: PutOn = ({ parts }) => {
  // The sole is at -0.75 in the leg's frame, level with that of `sneakers`; only the shaft is
  // taller.
  for (const leg of bothLegs(parts)) block(leg, [0.32, 0.34, 0.36], '#E0507F', [0, -0.58, 0.02]);
};

const rocketboots: PutOn = ({ parts }) => {
  parts.bootFl = bothLegs(parts).map(leg => {
    block(leg, [0.31, 0.36, 0.4], RED, [0, -0.54, 0.03]);
    return heelFlame(leg, -0.2);
  });
};

const turboskates: PutOn = ({ parts }) => {
  // Each leg yields a list of rollers, and `flatMap` joins them into one flat list. The shoe ends
  // at -0.64, higher than a sneaker, which leaves space beneath it.
  parts.wheels = bothLegs(parts).flatMap(leg => {
    block(leg, [0.31, 0.24, 0.44], BLUE, [0, -0.52, 0.04]);
    return rollers(leg, 0.3);
  });
};

/** Sold no more, but older profiles have them. */
type OldShoes = 'sneakers' | 'boots';

/**
 * `fins` have no entry here, while the two old shoes are added to the ids by hand.
 */
const FEET = byId<Exclude<AccessoryIn<'feet'>, 'fins'> | OldShoes, PutOn>({
  sneakers,
  boots,
  rocketboots,
  hoverboard: ({ g, parts }) => buildHoverboard(g, parts),
  turboskates,
});

/** Puts the accessories on in their simple form; those of the sea are left out. */
export function wearBlockyOutfit(figure: BlockyFigure, outfit: Outfit, hatBase: number): void {
  // An id without an entry is passed over by the optional call, so the rest of the outfit still
  // goes on.
  HATS.get(outfit.hat ?? '')?.(figure, hatBase);
  // Glasses have no table: a kind that `wearGlasses` does not single out still gets the plain dark
  // lenses.
  if (outfit.glasses) wearGlasses(figure, outfit.glasses);
  NECK.get(outfit.neck ?? '')?.(figure, hatBase);
  BACK.get(outfit.back ?? '')?.(figure, hatBase);
  FEET.get(outfit.feet ?? '')?.(figure, hatBase);
  if (outfit.aura) attachAura(figure.g, figure.parts, outfit.aura);
}
