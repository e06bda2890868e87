/*
 * Builds the simplest hero from coloured boxes, with no skeleton and no clips. `buildBlockHero`
 * picks colours by hero and skin, has the body made as a `BlockyFigure`, and passes that figure on
 * so that skin extras, hair, hat, decorations and outfit can add boxes to its groups. The limb
 * groups have their origins at the joints, so turning a group swings all that hangs on it. The
 * fusing comes last, when the boxes are in place.
 */
import { BackSide, Group, MeshBasicMaterial, type Object3D } from 'three';
import type { Outfit } from '../../common/look';
import { byId } from '../../common/records';
import { makeMaterial } from '../drawing/materials';
import type { Avatar, BlockyParts } from './avatar_parts';
import type { Dressed } from './hero_looks';
import { BLOCK_HERO_SKINS, type HeroSkin } from './hero_skins';
import { SIDES } from './shapes';
import { hasBlockyHat, wearBlockyOutfit } from './wear/blocky_gear';
import { type BlockyFigure, block, goldLit } from './wear/blocky_pieces';
import { fuseGear } from './wear/gear_fusing';
import { glowing } from './wear/gear_pieces';

const INK = '#26324A';
const WHITE = '#FFFFFF';
const GOLD = '#FFC93C';
const PEACH = '#F6D2BE';
const CAP = '#1F3A6E';

interface HeroColors {
  skin: string;
  body: string;
  legs: string;
}

const BUNNY: HeroColors = { skin: '#F4F0FA', body: '#EDE7F6', legs: '#D9D0EA' };

/** Anybody else has the colours of the bunny, but not its ears. */
const BLOCK_HERO_COLORS = byId<Dressed, HeroColors>({
  bunny: BUNNY,
  gym: { skin: PEACH, body: '#8A5CD1', legs: PEACH },
  cosmo: { skin: PEACH, body: '#F4F6FB', legs: '#E1E6F0' },
  soccer: { skin: PEACH, body: '#3FA66B', legs: '#F4F6FB' },
  fire: { skin: PEACH, body: '#2B3350', legs: '#2B3350' },
  police: { skin: PEACH, body: '#2F5FA8', legs: INK },
  director: { skin: PEACH, body: '#3B4252', legs: '#2C303B' },
});

function group(parent: Object3D, x: number, y: number, z: number): Group {
  const made = new Group();
  made.position.set(x, y, z);
  parent.add(made);
  return made;
}

function addFace(head: Group): void {
  const unlit = (color: string) => new MeshBasicMaterial({ color });
  for (const s of SIDES) {
    // The head's front is at z = 0.3. An eye 0.04 deep at 0.31 spans 0.29 to 0.33, so it is sunk
    // in a little and has no surface level with the face.
    block(head, [0.1, 0.12, 0.04], unlit(INK), [0.14 * s, 0.04, 0.31]);
    block(head, [0.12, 0.08, 0.03], unlit('#F7A8C4'), [0.22 * s, -0.06, 0.31]);
  }
  block(head, [0.16, 0.05, 0.04], unlit('#C0306A'), [0, -0.14, 0.31]);
}

/** A figure of boxes, 2 high, with limbs that hang from their joints. */
function buildFigure(hero: string, colors: HeroColors, skin: Partial<HeroSkin>): BlockyFigure {
  // Each colour comes from the skin if it names one, otherwise from the hero.
  const g = new Group();
  const hips = group(g, 0, 0.72, 0);
  const [legL, legR] = [group(hips, -0.16, 0, 0), group(hips, 0.16, 0, 0)];
  // The box hangs its full 0.72 below a joint at height 0.72, so the soles touch the ground at 0.
  for (const leg of [legL, legR]) block(leg, [0.28, 0.72, 0.3], skin.legs ?? colors.legs, [0, -0.36, 0]);

  const bodyColor = skin.body ?? colors.body;
  const cloth = skin.extras === 'shiny' ? glowing(bodyColor, 0.25, '#5A3A00') : makeMaterial(bodyColor);
  block(g, [0.66, 0.72, 0.36], cloth, [0, 1.08, 0]);

  const skinColor = skin.skin ?? colors.skin;
  // An arm's inner side is at 0.46 - 0.12 = 0.34 and the trunk's side at 0.33, which leaves a gap
  // of 0.01 to swing in. The joint lies 0.04 below the arm's top.
  const [armL, armR] = [group(g, -0.46, 1.38, 0), group(g, 0.46, 1.38, 0)];
  // The gym hero has bare arms unless the skin colours them; for the others the sleeves match the
  // body.
  const sleeve = skin.arms ?? (hero === 'gym' ? skinColor : bodyColor);
  for (const arm of [armL, armR]) block(arm, [0.24, 0.68, 0.26], sleeve, [0, -0.3, 0]);

  const head = group(g, 0, 1.78, 0);
  block(head, [0.62, 0.6, 0.6], skinColor, [0, 0, 0]);
  addFace(head);
  if (hero === 'bunny') {
    for (const s of SIDES) {
      // An ear colour normally tints just the inner ear, but `INK` darkens the whole ear.
      block(head, [0.16, 0.62, 0.12], skin.ear === INK ? INK : skinColor, [0.17 * s, 0.6, 0]);
      block(head, [0.08, 0.46, 0.03], skin.ear ?? '#F9B8CF', [0.17 * s, 0.6, 0.07]);
    }
  }
  return { g, head, parts: { legL, legR, armL, armR } };
}

function addSkinExtras(
  { g, head }: BlockyFigure,
  { band, extras }: Partial<HeroSkin>,
  hasHat: boolean,
): void {
  // The band spans 0.09 to 0.19 above the head's centre, just under the hair, which starts at 0.2.
  // Being 0.04 wider and deeper than the head, it stands out by 0.02 all round.
  if (band) {
    block(head, [0.66, 0.1, 0.64], band, [0, 0.14, 0]);
    block(head, [0.08, 0.22, 0.04], band, [0.12, 0.05, -0.34]);
  }
  // Antenna and tiara give way to a worn hat, as they would stick through it.
  if (extras === 'antenna' && !hasHat) {
    block(head, [0.05, 0.3, 0.05], INK, [0, 0.45, 0]);
    block(head, [0.12, 0.12, 0.12], glowing('#3FD8F0', 0.6), [0, 0.62, 0]);
  }
  if (extras === 'tiara' && !hasHat) {
    block(head, [0.46, 0.1, 0.1], goldLit(), [0, 0.36, 0.22]);
    block(head, [0.1, 0.12, 0.06], '#F25C9A', [0, 0.46, 0.24]);
  }
  // Wings and tail hang on the figure, not the head, so a hat does not affect them.
  if (extras === 'dragon') {
    for (const s of SIDES) {
      block(g, [0.8, 0.5, 0.04], '#2E8B57', [0.55 * s, 1.35, -0.25], [0, 0.5 * s, 0.3 * s]);
    }
    block(g, [0.16, 0.16, 0.7], '#2E8B57', [0, 0.72, -0.5], [0.4, 0, 0]);
  }
}

const HAIR: ReadonlyMap<string, string> = new Map([
  ['gym', '#5A3A2E'],
  ['cosmo', '#26201C'],
  ['soccer', '#6B4A2E'],
  ['fire', '#D9481E'],
  ['police', '#5A3A20'],
  ['director', '#9AA0A8'],
]);

/** What a hero has on the head unless an accessory takes its place. */
const OWN_HATS: ReadonlyMap<string, (head: Object3D) => void> = new Map([
  [
    'gym',
    head => {
      // The bun takes the gym hero's hair colour, so `HAIR` must keep its 'gym' entry.
      block(head, [0.3, 0.26, 0.3], HAIR.get('gym')!, [0, 0.46, -0.08]);
      block(head, [0.36, 0.08, 0.34], '#E0507F', [0, 0.38, -0.08]);
    },
  ],
  [
    'cosmo',
    head => {
      // Only faces turned away from the camera are drawn, so the near panes put no tint over the
      // face.
      const glass = makeMaterial(WHITE, { transparent: true, opacity: 0.35, side: BackSide });
      block(head, [0.8, 0.78, 0.78], glass, [0, 0.02, 0]);
      block(head, [0.04, 0.3, 0.04], INK, [0, 0.55, 0]);
      block(head, [0.12, 0.12, 0.12], '#E0503C', [0, 0.72, 0]);
    },
  ],
  [
    'fire',
    head => {
      block(head, [0.74, 0.24, 0.72], '#E0503C', [0, 0.36, 0]);
      block(head, [0.9, 0.06, 0.88], '#B8352A', [0, 0.24, 0]);
      block(head, [0.14, 0.14, 0.04], goldLit(), [0, 0.34, 0.37]);
    },
  ],
  [
    'police',
    head => {
      block(head, [0.66, 0.14, 0.64], CAP, [0, 0.34, 0]);
      block(head, [0.74, 0.1, 0.72], CAP, [0, 0.45, 0]);
      block(head, [0.66, 0.03, 0.66], GOLD, [0, 0.39, 0]);
      block(head, [0.5, 0.04, 0.2], '#111827', [0, 0.28, 0.38]);
      block(head, [0.12, 0.12, 0.03], goldLit(), [0, 0.44, 0.37]);
    },
  ],
]);

type Decorate = (figure: BlockyFigure) => void;

const cosmo: Decorate = ({ g }) => {
  block(g, [0.2, 0.14, 0.02], '#3B9BE0', [0.14, 1.2, 0.19]);
};

const soccer: Decorate = ({ g, parts }) => {
  for (const s of SIDES) block(g, [0.08, 0.7, 0.02], WHITE, [0.17 * s, 1.08, 0.19]);
  block(g, [0.3, 0.3, 0.02], WHITE, [0, 1.15, -0.19]);
  // These boxes are children of the legs and swing with them; 0.02 more width and depth lets them
  // wrap the leg.
  for (const leg of [parts.legL, parts.legR]) block(leg, [0.3, 0.22, 0.32], '#3FA66B', [0, -0.52, 0]);
};

const fire: Decorate = ({ g, parts }) => {
  // Each stripe is one box around the whole trunk, standing out by 0.01 on every side.
  for (const y of [0.92, 1.18]) block(g, [0.68, 0.06, 0.38], glowing(GOLD, 0.25), [0, y, 0]);
  for (const leg of [parts.legL, parts.legR]) block(leg, [0.3, 0.06, 0.32], GOLD, [0, -0.45, 0]);
};

const police: Decorate = ({ g }) => {
  block(g, [0.12, 0.14, 0.03], goldLit(), [0.15, 1.24, 0.19]);
  block(g, [0.08, 0.42, 0.02], INK, [0, 1.16, 0.19]);
};

/**
 * A hero without an entry here simply goes undecorated.
 */
const DECORATIONS: ReadonlyMap<string, Decorate> = new Map([
  ['cosmo', cosmo],
  ['soccer', soccer],
  ['fire', fire],
  ['police', police],
]);

/** Heights over the head's centre at which hats sit. */
const BARE_TOP = 0.3;
const HAIR_TOP = 0.36;

/** The hero of the lowest graphics level. */
export function buildBlockHero(hero: string, outfit: Outfit, skin?: string | null): Avatar<BlockyParts> {
  const colors = BLOCK_HERO_COLORS.get(hero) ?? BUNNY;
  // Without a matching skin the empty object leaves every choice to the hero's own colours.
  const worn = BLOCK_HERO_SKINS.get(skin ?? '') ?? {};
  const figure = buildFigure(hero, colors, worn);
  const hatted = hasBlockyHat(outfit.hat);
  addSkinExtras(figure, worn, hatted);
  const hair = HAIR.get(hero);
  // A slab 0.16 high centred at 0.36 - 0.08 = 0.28 spans 0.2 to 0.36, so its top is exactly where
  // hats sit, and it caps the head, whose top is at 0.3.
  if (hair) block(figure.head, [0.66, 0.16, 0.64], hair, [0, HAIR_TOP - 0.08, 0]);
  // The hero's own hat is built only when the outfit brings none, so the two never overlap.
  if (!hatted) OWN_HATS.get(hero)?.(figure.head);
  DECORATIONS.get(hero)?.(figure);
  wearBlockyOutfit(figure, outfit, hair ? HAIR_TOP : BARE_TOP);
  const { g, parts } = figure;
  // Must follow every step that adds boxes, since boxes added later would not be part of the
  // fusing.
  fuseGear(g, parts);
  return { g, parts };
}
