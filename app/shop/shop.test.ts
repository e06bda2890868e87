// @vitest-environment happy-dom
import { existsSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { WARDROBE } from '../../common/goods/accessories';
import { FURN_CAT } from '../../common/goods/furniture';
import { frameOn } from '../core/frames';
import { defaults, openRecord, type ProfileState, S } from '../core/profile';
import { PET_IMGS } from './companion_svg';
import { deal } from './deal';
import { type GoodsTab, goodsRow, rack } from './racks';
import { type Action, shopAction } from './shop_action';

const DAY = 86_400_000;
/**
 * Date.UTC counts months from 0, so 8 is September.
 */
const NOW = Date.UTC(2026, 8, 1);

// The clock stands at NOW in each test, which puts end times such as NOW and NOW + 1 on known
// sides of it.
beforeEach(() => void vi.useFakeTimers({ now: NOW }));

const row = (tab: GoodsTab, id: string) => goodsRow(tab, id)!;
const open = (record: Partial<ProfileState>) => openRecord({ ...defaults(), ...record });
/**
 * Goes straight to the deal, whatever the button would offer now. That lets a test press a button
 * that is out of date.
 */
const press = (tab: GoodsTab, id: string, does: Action['does']) => deal(tab, row(tab, id), does);
/**
 * Flattens an action into "does text price", leaving out a missing price. No action stays null.
 */
const button = (tab: GoodsTab, id: string) => {
  const { action } = shopAction(tab, row(tab, id), S, Date.now());
  return (
    action && [action.does, action.text, ...(action.price === undefined ? [] : [action.price])].join(' ')
  );
};

// Many rows stand in pairs on both sides of a limit: 3000 medals buy the wizard, while 2999 leave
// 1 to save; a boost until NOW + 1 still runs, while one until NOW is over. A null means no
// button: fins are not offered before they are owned, the hero's own clothes are worn already, and
// the ninja is withheld from a girl playing gym, though as the bunny she may buy it.
test.each<[GoodsTab, id: string, Partial<ProfileState>, button: string | null]>([
  ['clothes', 'wizard', { carrots: 3000 }, 'buy Купить за 3000'],
  ['clothes', 'wizard', { carrots: 2999 }, 'wait Нужно ещё 1'],
  ['clothes', 'wizard', { owned: ['wizard'] }, 'wear Надеть'],
  ['clothes', 'wizard', { owned: ['wizard'], outfit: { hat: 'wizard' } }, 'takeOff Снять'],
  ['clothes', 'fins', { carrots: 9 }, null],
  ['clothes', 'fins', { owned: ['fins'] }, 'wear Надеть'],
  ['skins', '__none', {}, null],
  ['skins', '__none', { skin: 'panda' }, 'wear Надеть'],
  ['skins', 'ninja', { hero: 'gym', gender: 'f', carrots: 9999 }, null],
  ['skins', 'ninja', { hero: 'bunny', gender: 'f', carrots: 9999 }, 'buy Купить за 5000'],
  ['perks', 'x2', { carrots: 2000 }, 'buy Включить за 2000'],
  ['perks', 'x2', { carrots: 2000, boosts: { x2: NOW + 1 } }, 'wait Уже действует'],
  ['perks', 'x2', { boosts: { x2: NOW } }, 'wait Нужно ещё 2000'],
  ['perks', 'trail', { perks: ['trail'] }, 'tell ✅ Уже твоё — работает на острове'],
  ['gear', 'axe', {}, 'tell ✅ Уже твоё — на острове и у костра: клавиши 1–6, F — использовать'],
  ['pets', 'unicorn', { compsOwned: ['unicorn'], companion: 'unicorn' }, 'takeOff Снять'],
  ['frames', 'sky', { carrots: 6000 }, 'buy Взять на 7 дней за 6000'],
  ['frames', 'sky', { frames: [{ id: 'sky', until: NOW }] }, 'wait Нужно ещё 6000'],
  ['frames', 'champ', { frames: [{ id: 'champ', until: NOW + 1 }] }, 'wear Надеть'],
  [
    'frames',
    'champ',
    { carrots: 9 },
    'tell 🔒 Эту рамку дают только победителям недели — загляни в «События»',
  ],
])('%s %s offers its button: %#', (tab, id, record, expected) => {
  open(record);
  expect(button(tab, id)).toBe(expected);
});

test('what is bought is paid, owned and worn', () => {
  open({ carrots: 2_100_000, look: { hat: 'cap', top: 'polo' } });
  const bought: [GoodsTab, string][] = [
    ['clothes', 'crown'],
    ['wings', 'wings'],
    ['pets', 'pegasus'],
    ['perks', 'trail'],
    ['blocks', 'tramp'],
    ['gear', 'torch'],
    ['frames', 'neon'],
  ];
  // The id is passed as the message, so a failure inside the loop names its item.
  for (const [tab, id] of bought) expect(press(tab, id, 'buy'), id).toBe(true);
  // That is 2 032 000 in all, which leaves 68 000 medals.
  const spent = 5000 + 7000 + 2_000_000 + 2400 + 2000 + 3600 + 12_000;
  expect(S).toMatchObject({
    carrots: 2_100_000 - spent,
    spent,
    owned: ['crown', 'wings'],
    outfit: { hat: 'crown', back: 'wings' },
    look: { top: 'polo' },
    companion: 'pegasus',
    perks: ['trail'],
    blocksOwned: ['tramp'],
    gear: ['torch'],
    frame: 'neon',
    frames: [{ id: 'neon', until: NOW + 7 * DAY }],
  });
  // Asked separately, since toMatchObject lets extra keys pass: a cap left in the look beside the
  // crown would go unnoticed above.
  expect(S.look).not.toHaveProperty('hat');
  // The frame lasts until this very moment, which no longer counts as inside its time.
  vi.setSystemTime(NOW + 7 * DAY);
  expect(frameOn()).toBe('');
});

test('a button drawn before a gift came buys nothing', () => {
  // There are medals enough for both, so the refusals must come from the owned pet and the running
  // boost.
  open({ carrots: 9_000_000, compsOwned: ['pegasus'], boosts: { x2: NOW + 3 * DAY } });
  expect([press('pets', 'pegasus', 'buy'), press('perks', 'x2', 'buy')]).toEqual([false, false]);
  expect(S).toMatchObject({ carrots: 9_000_000, compsOwned: ['pegasus'], boosts: { x2: NOW + 3 * DAY } });
});

test('a skin owns its keys of the look, and only its hat pushes the accessory off', () => {
  open({
    skinsOwned: ['redsuit', 'robot', 'ninja'],
    outfit: { hat: 'crown' },
    look: { hair: 'bob', socks: '#FFFFFF' },
  });
  // Keeps the object itself, not a copy. The check below would fail if putting on a skin changed
  // the old look in place instead of setting a new one.
  const before = S.look;
  press('skins', 'redsuit', 'wear');
  // The redsuit brings an empty hat. That lands in the look but doesn't count as a hat, so the
  // crown stays; the robot's hat below removes it.
  expect([S.outfit.hat, S.look?.hat, S.look?.hair]).toEqual(['crown', '', 'bob']);
  expect(before).toEqual({ hair: 'bob', socks: '#FFFFFF' });
  press('skins', 'robot', 'wear');
  expect([S.outfit.hat, S.look?.gloves]).toEqual([undefined, '#9CA3AF']);
  press('skins', 'ninja', 'wear');
  // The gloves came with the robot and must not stay on under the next skin.
  expect(S.look).not.toHaveProperty('gloves');
  press('skins', 'ninja', 'takeOff');
  // The socks are gone for good: their key belongs to skins, so the first change dropped them and
  // taking the skin off doesn't bring them back. Hair is no such key.
  expect([S.skin, S.look]).toEqual([null, { hair: 'bob' }]);
});

test('racks hang by slot, with the premium goods last', () => {
  open({ owned: ['cloudwings'], hero: 'gym', gender: 'f' });
  // The slot matters to the clothes tab alone; the other racks ignore it.
  const ids = (tab: GoodsTab) => rack(tab, 'back', S).map(({ id }) => id);
  // Wings are worn on the back too, yet they hang on a rack of their own and must not turn up
  // here.
  expect(ids('clothes')).toEqual(['backpack', 'cape', 'jetpack']);
  expect(ids('wings')).toEqual(['cloudwings', 'wings', 'dragonwings', 'goldwings', 'rainbowwings']);
  expect(ids('skins')).toEqual(['__none', 'panda', 'princess', 'gold']);
});

test('what is sold has its picture', () => {
  const pictures = [
    ...WARDROBE.map(({ id }) => `acc/${id}`),
    ...PET_IMGS.map(id => `pets/${id}`),
    ...FURN_CAT.map(([id]) => `furniture/${id}`),
  ];
  // Comparing the missing names with an empty list makes a failure print each of them. The path is
  // relative to the folder the tests run in.
  expect(pictures.filter(name => !existsSync(`public/img/${name}.webp`))).toEqual([]);
});
