// @vitest-environment happy-dom
import { existsSync } from 'node:fs';
import { beforeEach, describe, expect, test } from 'vitest';
import { GARMENT_CATEGORIES, type GarmentCategory, WR } from '../../../common/goods/garments';
import type { HeroId } from '../../../common/heroes';
import { defaults, openRecord, S } from '../../core/profile';
import { garmentOf, wrFits, wrOwned } from './garment_rules';
import { TryOn } from './try_on';

// S is shared by the tests, so each starts from a fresh profile. The 3000 medals matter below:
// enough for a polo, too few for a gown.
beforeEach(() => openRecord({ ...defaults(), carrots: 3000 }));

// A price of 0 makes a garment count as owned, and having no hat is a garment like that.
test.each([
  ['hair', 'short', 0],
  ['hair', 'bunnyEars', 4000],
  ['hat', '', 0],
  ['hat', 'headband', 800],
  ['top', 'stardress', 80000],
  ['bottom', 'shorts', 1200],
  ['shoes', 'heavy', 3000],
] as const)('%s "%s" costs %i medals', (category, id, price) => {
  expect(garmentOf(category, id)!.p).toBe(price);
});

// Each hero owns what he comes in: the uniform is the policeman's but not the fireman's, and the
// bunny has its ears although they cost others 4000. The panda ears pass because they have no
// price, and the cap is covered by its bought key.
test.each<[HeroId, GarmentCategory, string, boolean]>([
  ['police', 'top', 'uniform', true],
  ['fire', 'top', 'uniform', false],
  ['bunny', 'hair', 'bunnyEars', true],
  ['gym', 'hair', 'bunnyEars', false],
  ['police', 'hat', '', true],
  ['police', 'hat', 'pandaEars', true],
  ['gym', 'bottom', 'none', true],
  ['gym', 'hat', 'cap', true],
])('%s has %s "%s" without buying: %s', (hero, category, id, owned) => {
  S.wardrobe = ['hat:cap'];
  expect(wrOwned(hero, category, id)).toBe(owned);
});

// One dress is withheld from a boy playing soccer, then allowed for each reason in turn: it is
// worn, the hero is the bunny, or no gender is set. The jersey shows the last reason: a girl gets
// it as the soccer player, whose own top it is, but not as the fireman.
test.each<['m' | 'f' | null, HeroId, GarmentCategory, string, boolean, boolean]>([
  ['m', 'soccer', 'top', 'dress', false, false],
  ['m', 'soccer', 'top', 'dress', true, true],
  ['m', 'bunny', 'top', 'dress', false, true],
  [null, 'soccer', 'top', 'dress', false, true],
  ['f', 'soccer', 'top', 'jersey', false, true],
  ['f', 'fire', 'top', 'jersey', false, false],
  ['f', 'fire', 'top', 'hoodie', false, true],
])('gender %s as %s: %s %s, worn %s, is offered: %s', (gender, hero, category, id, worn, offered) => {
  S.gender = gender;
  expect(wrFits(hero, category, id, worn)).toBe(offered);
});

describe('the layers of a look', () => {
  test('a hero comes in clothes of his own, until others are saved', () => {
    const worn = (hero: HeroId) => GARMENT_CATEGORIES.map(category => new TryOn(hero).worn(category));
    expect(worn('police')).toEqual(['short', 'police', 'uniform', 'pants', 'boots']);
    expect(worn('bunny')).toEqual(['bunnyEars', '', 'hoodie', 'pants', 'sneakers']);
    // An empty hat is a saved choice of a bare head and must win over the police hat. Only a
    // missing key falls back to the hero's own clothes, as the trousers and boots do.
    S.look = { hat: '', top: 'polo' };
    expect(worn('police')).toEqual(['short', '', 'polo', 'pants', 'boots']);
  });

  test('what is not owned is only tried, in any colour; buying saves the garment alone', () => {
    const tryOn = new TryOn('gym');
    // False tells that the garment was put on the hero but not saved.
    expect(tryOn.garment('top', 'polo')).toBe(false);
    tryOn.color('topC', '#E0503C');
    // The colour of a top can't be kept before the top itself is owned.
    expect(tryOn.keepColor('topC')).toBe(false);
    expect(tryOn.look).toEqual({ top: 'polo', topC: '#E0503C' });
    expect(S.look ?? {}).toEqual({});

    expect(tryOn.buy('top', 'polo')).toBe(true);
    // The polo costs 1800, which leaves 1200 of the 3000.
    expect(S).toMatchObject({ carrots: 1200, spent: 1800, wardrobe: ['top:polo'], look: { top: 'polo' } });
    expect(S.look).not.toHaveProperty('topC');
    // The tried colour has outlived the purchase and can be saved now, without being picked again.
    expect(tryOn.keepColor('topC')).toBe(true);
    expect(S.look).toEqual({ top: 'polo', topC: '#E0503C' });
  });

  test('an owned thing is saved by itself, not with what else is tried', () => {
    const tryOn = new TryOn('gym');
    tryOn.garment('top', 'gown');
    tryOn.garment('shoes', 'sneakers');
    tryOn.color('eyes', '#3FA66B');
    tryOn.keepColor('eyes');
    // The gown is still on the hero but not owned, so saving the shoes and the eyes must not carry
    // it into the profile.
    expect(S.look).toEqual({ shoes: 'sneakers', eyes: '#3FA66B' });
  });

  test.each([
    ['too dear', 'top', 'gown', []],
    ['a gift has come meanwhile', 'top', 'polo', ['top:polo']],
    ['free', 'top', 'tshirt', []],
  ] as const)('buys nothing that is %s', (_why, category, id, wardrobe) => {
    const tryOn = new TryOn('gym');
    tryOn.garment(category, id);
    // Set after the trying on, as if the gift came between that and the press of the button. The
    // copy is needed because the table's lists are readonly.
    S.wardrobe = [...wardrobe];
    expect(tryOn.buy(category, id)).toBe(false);
    expect(S).toMatchObject({ carrots: 3000, wardrobe });
  });

  test('a head carries one hat', () => {
    S.outfit = { hat: 'crown', neck: 'scarf' };
    const tryOn = new TryOn('police');
    // The crown already covers the head, so the police hat that belongs to the hero isn't worn.
    expect(tryOn.worn('hat')).toBe('');
    tryOn.garment('hat', '');
    expect(S.outfit).toEqual({ hat: 'crown', neck: 'scarf' });
    tryOn.garment('hat', 'cap');
    // The cap is only tried, so the profile keeps its crown. The police hat below is the hero's
    // own; it is saved at once and pushes the crown off.
    expect(S.outfit.hat).toBe('crown');
    tryOn.garment('hat', 'police');
    expect(S).toMatchObject({ outfit: { neck: 'scarf' }, look: { hat: 'police' } });
    expect(S.outfit).not.toHaveProperty('hat');
  });

  test('only the gymnast is slim unasked; unticked stays unticked', () => {
    // A saved false must stay apart from no answer, or the gymnast would turn slim again.
    expect([new TryOn('gym').slim, new TryOn('fire').slim]).toEqual([true, false]);
    new TryOn('gym').build(false);
    expect([S.look, new TryOn('gym').slim]).toEqual([{ slim: false }, false]);
  });

  test('going back to the hero as he came leaves the skin and the accessories', () => {
    // The two skins differ: the one in the look is the colour of the body and is reset, the other
    // is the costume and stays.
    Object.assign(S, { look: { top: 'polo', skin: '#8D5A3B' }, skin: 'panda', outfit: { neck: 'scarf' } });
    const tryOn = new TryOn('fire');
    tryOn.reset();
    expect([tryOn.look, S.look, S.skin, S.outfit]).toEqual([{}, {}, 'panda', { neck: 'scarf' }]);
  });
});

test('every garment has its own id and a picture', () => {
  for (const category of GARMENT_CATEGORIES) {
    const ids = WR[category].items.map(({ id }) => id);
    // A garment is looked up by the first match of its id, so a second one with the same id could
    // never be reached.
    expect(new Set(ids).size).toBe(ids.length);
    for (const id of ids)
      if (id) expect(existsSync(`public/img/wear/${category}-${id}.webp`), `${category}-${id}`).toBe(true);
  }
});
