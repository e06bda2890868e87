/*
 * Checks the drawn heroes by comparing the markup text of whole pictures.
 */
import { expect, test } from 'vitest';
import { WARDROBE } from '../../../common/goods/accessories';
import type { Outfit } from '../../../common/look';
import { heroSVG } from './hero_svg';

const draw = (hero: string | null, outfit?: Outfit, skin?: string) =>
  heroSVG(hero, 100, undefined, outfit, skin).text;

test('every accessory has a drawing of its own', () => {
  // This hero has feet, so footwear shows as well. The set reaches the full size only if no
  // accessory leaves the bare hero unchanged.
  const pictures = WARDROBE.map(({ id, slot }) => draw('gym', { [slot]: id }));
  expect(new Set([draw('gym'), ...pictures]).size).toBe(WARDROBE.length + 1);
});

test('what other players send draws no more than there is', () => {
  const bunny = draw('bunny');
  expect(draw('constructor')).toBe(bunny);
  // 'constructor' and 'toString' are found on ordinary objects by inheritance, and 'crown' is a
  // hat in the slot for the neck; none of them may draw anything.
  expect(draw(null, { hat: 'constructor', neck: 'crown', back: 'gone' }, 'toString')).toBe(bunny);
});

test('only a hero with feet wears footwear', () => {
  expect(draw('bunny', { feet: 'hoverboard' })).toBe(draw('bunny'));
});

test('pictures on one page share no gradient', () => {
  // Draws anew at each call, so two calls have to give different ids.
  const gradient = () => /id="(fg\d+)"/.exec(draw('bunny', { aura: 'flame' }))?.[1];
  expect(gradient()).toBeDefined();
  expect(gradient()).not.toBe(gradient());
});

test('a skin recolours the fur, and the ears where it says so', () => {
  const panda = draw('bunny', {}, 'panda');
  expect(panda).not.toContain('#F4F0FA');
  expect(panda).not.toContain('#F9B8CF');
  expect(draw('bunny', {}, 'redsuit')).toContain('#F9B8CF');
});
