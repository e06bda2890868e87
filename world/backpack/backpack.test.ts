// @vitest-environment happy-dom
import { Group } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { setBlock, solid } from '../core/blocks';
import { skipClock } from '../core/clock';
import * as parent from '../core/parent';
import { setPaused } from '../core/pause';
import { openPlace, type Place } from '../core/place';
import { placeAt } from '../core/player';
import { questionDone } from '../core/questions';
import { type Container, W } from '../core/world_record';
import { GEAR } from '../tools/gear';
import { containerTarget } from './containers';
import type { FoodId } from './foods';
import { gatherTarget, openGarden, tickBushes } from './gathering';
import { emptyBackpack, foodPace, tickHunger } from './hunger';
import { kitchenMenu } from './kitchen';
import { eatFood, invAdd, startBackpack } from './panel';
import { C3 } from './record';

// Vitest lifts these mocks above the imports, so the modules under test load without sound,
// graphics or meshes from the start.
vi.mock('../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../core/graphics', async () => ({ scene: new Group(), GFX: 0 }));
vi.mock('../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../voxel/chunk_mesher', () => ({ rebuildDirtyChunks: () => {} }));
vi.mock('../voxel/block_materials', () => ({ BLOCK_MATS: new Map() }));
vi.mock('../characters/own_hero', () => ({ heroAvatar: null }));

/**
 * Nothing reaches a parent page; the calls are kept, so that a test can compare the kinds of
 * messages and their order.
 */
const posted = vi.spyOn(parent, 'postToParent').mockImplementation(() => {});
const message = () => document.getElementById('msg')!.textContent;
/**
 * The tests need only its presence: it makes the place one where food is eaten and hunger slows
 * the hero.
 */
const campfire = {} as NonNullable<Place['campfire']>;
const visit = (place: Partial<Place>) => openPlace({ ground() {}, ...place });

beforeEach(() => {
  document.body.innerHTML = `<i id="notes"></i><i id="msg"></i><i id="gearbar"></i><i id="useb"></i>
    <div id="campmenu" hidden></div>`;
  // Emptied before `startBackpack`, so that it finds nothing kept by the test before.
  localStorage.clear();
  posted.mockClear();
  visit({ campfire });
  placeAt({ x: 0, y: 1, z: 0 });
  setPaused(false);
  startBackpack();
  emptyBackpack();
  C3.hungryWarn = 0;
});

test.each<[FoodId, hunger: number, after: number, says: string]>([
  ['porridge', 97, 100, 'Ням! 🥣 +45 сытости'],
  ['berry', 50, 58, 'Ням! 🍓 +8 сытости'],
  ['berry', 98, 98, 'Ты сыт! Оставь на потом.'],
  ['mush', 0, 0, 'Сырые грибы есть нельзя! Свари грибной суп на кухне 🍲'],
])('%s eaten at hunger %i', (food, hunger, after, says) => {
  invAdd(food, 1);
  C3.hunger = hunger;
  eatFood(food);
  // Hunger here counts fullness, with 100 as the top: 97 + 45 stops there. Where the number
  // doesn't change, the food was refused and must still be in the backpack.
  expect([C3.hunger, message(), C3.inv[food]]).toEqual([after, says, after === hunger ? 1 : 0]);
});

test('on the island nothing is eaten', () => {
  visit({});
  invAdd('apple', 1);
  eatFood('apple');
  expect([C3.inv.apple, message()]).toEqual([1, expect.stringContaining('обменять у совы')]);
});

test('the panel keeps the order in which foods came, and stays folded', () => {
  const panel = () => document.getElementById('inv')!;
  expect(panel().textContent).toContain('пусто');
  invAdd('apple', 2);
  invAdd('berry', 30);
  const shown = () => [...panel().querySelectorAll('button')].map(({ textContent }) => textContent);
  // Of 30 berries only 20 are kept, the most for one food, and the folded panel below shows the
  // sum 2 + 20.
  expect(shown()).toEqual(['🎒', '🍎2', '🍓20']);
  panel().querySelector('button')!.click();
  expect(shown()).toEqual(['🎒22']);
  // Starting anew stands for a reloaded page: both the foods and the folded state must come back.
  panel().remove();
  startBackpack();
  expect(shown()).toEqual(['🎒22']);
});

test('hunger grows, slows the hero at the campfire alone, and waits after a magic pie', () => {
  C3.buff.full = Number.POSITIVE_INFINITY;
  tickHunger(50);
  expect(C3.hunger).toBe(100);
  C3.buff.full = 0;
  tickHunger(150);
  // Fullness falls by 0.55 a second, so 150 seconds take 82.5 from 100.
  expect([C3.hunger, message()]).toEqual([17.5, 'Животик урчит… Пора поесть! 🍎']);
  // Another 27.5 would be due, but only 17.5 is left, and it stops at 0.
  tickHunger(50);
  expect([C3.hunger, foodPace()]).toEqual([0, 0.6]);
  visit({});
  expect(foodPace()).toBe(1);
});

test('food is cooked when the task is solved, and only with all that it needs', () => {
  invAdd('milk', 1);
  invAdd('berry', 2);
  const row = (name: string) =>
    [...document.querySelectorAll<HTMLButtonElement>('.cm-row')].find(({ textContent }) =>
      textContent.includes(name),
    )!;
  kitchenMenu();
  expect(row('Сырники').disabled).toBe(true);
  // The wrong answer comes first and must use nothing up: there is milk for one porridge only, and
  // the second round still needs it.
  for (const right of [false, true]) {
    kitchenMenu();
    row('Каша').click();
    questionDone(right);
    expect(C3.inv.porridge).toBe(right ? 1 : undefined);
  }
  expect(C3.inv).toMatchObject({ milk: 0, berry: 0 });
});

const open = (k: Container['k'], luck: number) => {
  W.containers = [{ id: 'it', k, x: 1, y: 1, z: 0 }];
  // One fixed number decides what is inside; it is taken back at the end, so later code gets real
  // chance again.
  vi.spyOn(Math, 'random').mockReturnValue(luck);
  containerTarget('isl')!.act();
  if (k === 'safe') questionDone(true);
  vi.mocked(Math.random).mockRestore();
};

// The values 0.82 and 0.83 lie on the two sides of a border between prizes, so they check the
// chances themselves.
test.each<[Container['k'], luck: number, says: string, posts: string[]]>([
  ['cup', 0.99, 'В шкафу: 🧀 × 2!', []],
  ['chest', 0.34, 'В сундуке заряды! Всё снаряжение заряжено 🎯', []],
  ['chest', 0.64, 'В сундуке 12 медалей! 🏅', ['income']],
  ['chest', 0.82, 'Сапоги-скороходы! 2 минуты бегаешь быстрее ⚡', []],
  ['chest', 0.83, 'Волшебный пирожок! 2,5 минуты не хочется есть 🥧', []],
  ['gold', 0, 'Сокровище! Артефакт и 15 медалей!', ['artifact', 'income']],
  ['safe', 0, 'Сейф открыт! Внутри — артефакт 🗝️', ['ask', 'artifact']],
])('a %s opened with luck %d', (kind, luck, says, posts) => {
  visit({});
  GEAR.ammo = { sling: 0 };
  open(kind, luck);
  expect(message()).toBe(says);
  expect(posted.mock.calls.map(([{ t }]) => t)).toEqual([...posts, 'treasure']);
  // Charging drops the count of used shots rather than setting a number, so the entry is gone
  // after that one prize.
  expect(GEAR.ammo.sling).toBe(luck === 0.34 ? undefined : 0);
  // It is no target any more.
  expect(containerTarget('isl')).toBeNull();
});

test('a container on another floor is out of reach', () => {
  // Just as near as the others across the floor, but three blocks higher than the hero.
  W.containers = [{ id: 'up', k: 'cup', x: 1, y: 4, z: 0 }];
  expect(containerTarget('isl')).toBeNull();
});

test('bushes grow back around what was built, and felled trees give nothing', () => {
  W.bushes = [
    [1, 0, 1],
    [-1, 0, 1],
  ];
  W.apples = [[0, 1, 1]];
  for (const x of [1, -1]) setBlock(x, 1, 0, 'berryB');
  setBlock(0, 1, 1, 'wood');
  openGarden({ kind: 'isl', regrows: 90, sparks: '#FFFFFF', picked: ['+2', 1] });
  // Two bushes and one tree give two pieces at each picking, and then nothing is left to gather.
  for (let i = 0; i < 3; i++) gatherTarget()!.act();
  expect([C3.inv, gatherTarget()]).toEqual([{ berry: 4, apple: 2 }, null]);
  setBlock(1, 1, 0, 'brick');
  // After 61 seconds the apples are back, but the bushes, which take 90 here, are not.
  skipClock(61);
  tickBushes();
  expect(gatherTarget()!.text).toContain('яблоню');
  // Without the wood at its place the apple tree counts as felled, though its apples are ripe.
  solid.deleteAt(0, 1, 1);
  expect(gatherTarget()).toBeNull();
  skipClock(30);
  tickBushes();
  // By now 91 seconds have passed: the free spot has its bush again, and the brick built on the
  // other one stays.
  expect([1, -1].map(x => solid.kindAt(x, 1, 0))).toEqual(['brick', 'berryB']);
});
