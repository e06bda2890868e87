/*
 * These tests cover furniture from the child's side: how a piece is turned when placed, how the
 * stock follows the pieces in the world, what the menu offers, and which pieces can be walked
 * through. They share the real `FURN` state, which is set afresh before each test, while menus,
 * reports and messages are recorded. A refused placement carries an `offer`, and calling it leads
 * from `planPlace` into the menu.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { MenuRow } from '../core/list_menu';
import { P } from '../core/player';
import { connectHand, furnitureMenu } from '../furniture/menu';
import { furnPass } from '../furniture/standing';
import { exchangePieces, FURN, setFurniture } from '../furniture/state';
import { planPlace } from './build_plan';
import { FURNITURE_CHOICE } from './palette';

const { menus, posted, said } = vi.hoisted(() => ({
  menus: [] as { title: string; rows: MenuRow[] }[],
  posted: [] as object[],
  said: [] as string[],
}));
vi.mock('../core/list_menu', () => ({
  // Each opening is added, so `menu` reads the latest one, also after a row has opened another.
  openMenu: (title: string, rows: MenuRow[]) => menus.push({ title, rows }),
  closeMenu() {},
}));
vi.mock('../core/parent', () => ({ postToParent: (message: object) => posted.push(message) }));
vi.mock('../core/hud', () => ({ showMsg: (text: string) => said.push(text) }));
vi.mock('../core/graphics', () => ({ renderer: { compile() {} }, camera: {}, scene: {} }));
vi.mock('../voxel/chunk_mesher', () => ({}));

beforeEach(() => {
  menus.length = posted.length = said.length = 0;
  setFurniture(['chair'], { chair: 1 }, 45);
  Object.assign(FURN, { sel: 'chair', tier: 1 });
  P.pos.set(0, 2.5, 0);
});

const at = (x: number, y: number, z: number) => ({ x, y, z });
const place = (x: number, z: number) => planPlace({ hit: at(x, 2, z), free: at(x, 3, z) }, FURNITURE_CHOICE);
const menu = () => menus.at(-1)!;
/**
 * Finds the first row by the start of its name, since stock and selection are written behind it.
 */
const row = (name: string) => menu().rows.find(({ n }) => String(n).startsWith(name))!;

// The child stands at 0,0. On a diagonal both distances are equal and the x axis decides: −3,−3
// turns like the east, 3,3 like the west.
test.each([
  ['the south', 0, -3, 0],
  ['the east', -3, 0, 1],
  ['the north', 0, 3, 2],
  ['the west', 3, 0, 3],
  ['the south-east corner', -3, -3, 1],
  ['the north-west corner', 3, 3, 3],
])('from %s a piece is set with its front towards the child', (_, x, z, turn) => {
  expect(place(x, z)).toMatchObject({ edits: [[`${x},3,${z}`, `fuchairr${turn}`]] });
});

test('the stock goes down and up with the pieces in the world', () => {
  // The one chair goes into the world, so the stock falls from 1 to 0 and the child is told.
  exchangePieces(null, 'fuchairr1');
  expect(said).toEqual(['Это была последняя: Стул. Новая — в меню 🛋️']);
  const refused = place(0, 3);
  expect(refused).toMatchObject({ refusal: 'Эта вещь закончилась — купи ещё в меню 🛋️' });
  (refused as { offer: () => void }).offer();
  expect(menu().title).toBe('🛋️ Простая мебель · 🏅 45');

  // Only the rug is a known piece: the spoon and the brick change neither the stock nor the
  // reports.
  for (const kind of ['furugr2', 'fuspoonr2', 'brick']) exchangePieces(kind, null);
  expect(FURN.stock).toEqual({ chair: 0, rug: 1 });
  expect(posted).toEqual([
    { t: 'furnUse', id: 'chair', d: -1 },
    { t: 'furnUse', id: 'rug', d: 1 },
  ]);
});

test('the menu gives what is in stock and sells the rest', () => {
  const take = vi.fn();
  connectHand(take);
  FURN.sel = null;
  // With nothing chosen the offer opens the top menu; for a piece that has run out it opens the
  // list of its tier.
  (place(0, 3) as { offer: () => void }).offer();
  expect(menu().title).toBe('🛋️ Мебель · 🏅 45 · в запасе: 1');
  expect(row('Дорогая').sub).toBe('6 вещей · 700–1200 медалей · в запасе: 0');
  row('Простая').go();
  expect(row('Коврик').sub).toBe('Купить за 20 🏅 · по нему можно ходить');
  row('Кровать').go();
  expect(posted).toEqual([{ t: 'furnBuy', id: 'bed' }]);
  // The bed costs 60 and there are 45 medals, so 15 are lacking; the request above is posted all
  // the same.
  expect(row('Кровать').sub).toBe('Купить за 60 🏅 · не хватает 15');
  row('Стул ×1').go();
  // Choosing a piece in stock selects it and calls the connected hand once.
  expect([FURN.sel, take.mock.calls.length]).toEqual(['chair', 1]);
  furnitureMenu(1);
  expect(row('Стул').n).toBe('Стул ×1 — выбрано');
  row('Купить ещё').go();
  expect(row('Стул').n).toBe('Стул (в запасе 1)');
});

test('only rugs and what hangs from the ceiling let the hero through', () => {
  // The first three may be passed. `furug` has no turn at its end and so is not taken for a rug.
  const kinds = ['furugr0', 'furug2r1', 'fuchandr3', 'fuchairr0', 'fuspoonr1', 'furug', 'brick'];
  expect(kinds.filter(furnPass)).toEqual(kinds.slice(0, 3));
});
