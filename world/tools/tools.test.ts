// @vitest-environment happy-dom
import { Group, Mesh } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { keepGeneratedBlocks, setBlock, solid } from '../core/blocks';
import { newProfile, setMe } from '../core/me';
import { setPaused } from '../core/pause';
import { type Beast, openPlace } from '../core/place';
import { P, placeAt } from '../core/player';
import { questionDone } from '../core/questions';
import { chopHint } from './chopping';
import { tickFallingTrees, tickRegrowth } from './felling';
import { GEAR } from './gear';
import { renderGearBar, selectTool } from './gear_bar';
import { armPose } from './in_hand';
import { TOOL_NEWS } from './peers';
import { tickShots } from './shots';
import type { ToolId } from './tool_table';
import { treeCells } from './trees';
import { useTool } from './use_tool';

vi.mock('../core/sfx', () => ({ sfx: () => {} }));
// A bare group takes the shots, and level 0 leaves out the outlines.
vi.mock('../core/graphics', async () => ({ scene: new Group(), GFX: 0 }));
vi.mock('../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../voxel/chunk_mesher', () => ({ rebuildDirtyChunks: () => {} }));
vi.mock('../voxel/loose_blocks', () => ({ looseBlocks: () => new Mesh() }));
vi.mock('../building/build_mode', () => ({ buildMode: false }));
vi.mock('../characters/own_hero', () => ({ heroAvatar: null }));

/** The trunk's lowest cell; the hero stands before it and looks at it. */
const TRUNK = '0,1,0';
/**
 * Seconds until a felled tree stands again; the tests look shortly before and after.
 */
const GROWN = 150;

/**
 * Three cells of trunk, a leaf on top and an apple leaf beside it, at `x + 1`: five cells in all.
 */
function plant(x: number, z = 0): void {
  for (let y = 1; y <= 3; y++) setBlock(x, y, z, 'wood');
  setBlock(x, 4, z, 'leaf');
  setBlock(x + 1, 4, z, 'appleL');
}

const message = () => document.getElementById('msg')?.textContent;
/**
 * Undefined when there is nothing to chop within reach.
 */
const hint = () => chopHint(useTool)?.text;
const stands = (key = TRUNK) => solid.get(key) === 'wood';

/**
 * Drawing the bar is part of the change: it renews `GEAR.list` and puts the axe in the hand if the
 * held tool is no longer owned.
 */
function own(...gear: string[]): void {
  setMe({ ...newProfile(), gear });
  renderGearBar();
}

/** Uses the tool so many times, each after its rest. */
function use(times = 1): void {
  for (let i = 0; i < times; i++) {
    GEAR.cd = 0;
    useTool();
  }
}

/**
 * Goes on in steps of 0.1 until at least the asked time has passed; rounding can add one more
 * step.
 */
function pass(seconds: number): void {
  for (let t = 0; t < seconds; t += 0.1) {
    tickShots(0.1);
    tickFallingTrees(0.1);
    tickRegrowth(0.1);
  }
}

beforeEach(() => {
  document.body.innerHTML = '<p id="msg"></p><div id="gearbar"></div><button id="useb"></button>';
  for (const key of [...solid.keys()]) solid.delete(key);
  plant(0);
  openPlace({ ground() {} });
  placeAt({ x: 0, y: 0.5, z: 1.5 });
  // Turned towards smaller z, so from z 1.5 the hero faces the trunk at z 0.
  P.yaw = Math.PI;
  // `GEAR` is one object that all modules share, so it is refilled in place. This comes before
  // `own()`, which draws the bar only while `on` is true.
  Object.assign(GEAR, { on: true, cur: 'axe', ammo: {}, cd: 0, hits: new Map(), fallen: [], regrow: [] });
  Object.assign(GEAR, { shots: [] });
  setPaused(false);
  own();
});

test.each<[tool: ToolId, gear: string[], chops: number]>([
  ['hand', [], 8],
  ['axe', [], 4],
  ['axe', ['axe2'], 2],
  ['axe', ['axe2', 'axe3'], 1],
  ['machete', ['machete'], 1],
])('%s of %j fells a tree with %i chops', (tool, gear, chops) => {
  own(...gear);
  selectTool(tool);
  // One chop short of enough, the trunk must still stand. For tools that need a single chop this
  // does nothing.
  use(chops - 1);
  expect(stands()).toBe(true);
  use();
  expect([...solid.keys()]).toEqual([]);
});

test('chops count for the next tool, and the hint shows them', () => {
  expect(hint()).toBe('[F] Рубить дерево ▱▱▱▱');
  selectTool('hand');
  use(5);
  expect(hint()).toBe('[F] Рубить дерево ▰▰▰▰▰▱▱▱');
  selectTool('axe');
  // The axe needs 4 chops, and the 5 made by hand already fill its bar, yet the tree falls only
  // with the next chop.
  expect(hint()).toBe('[F] Рубить дерево ▰▰▰▰');
  use();
  expect(stands()).toBe(false);
  expect(hint()).toBeUndefined();
  use();
  expect(message()).toContain('Подойди к стволу');
});

test('a mast is no tree: the axe neither offers nor fells it', () => {
  // Takes away the leaves and keeps the three trunk cells; four chops would have felled a tree.
  for (const key of [...solid.keys()]) if (!stands(key)) solid.delete(key);
  expect(hint()).toBeUndefined();
  use(4);
  expect(stands()).toBe(true);
});

test('a trunk that lost its leaves to a felled neighbour can be felled too, and both grow back', () => {
  plant(2);
  // Called while both trees are whole, so that the second trunk still counts as a tree once its
  // leaves are gone.
  keepGeneratedBlocks();
  const whole = [...solid].sort();
  own('axe3');
  use();
  placeAt({ x: 2, y: 0.5, z: 1.5 });
  // The first tree took the neighbour's leaves with it, and only the bare trunk at x 2 is left.
  expect([...solid.keys()]).toEqual(['2,1,0', '2,2,0', '2,3,0']);
  // No boxes follow the words, because `axe3` needs just one chop.
  expect(hint()).toBe('[F] Рубить дерево ');
  use();
  expect([...solid.keys()]).toEqual([]);
  // Out of the way, since a tree does not grow back into the hero.
  placeAt({ x: 9, y: 0.5, z: 9 });
  pass(GROWN + 1);
  expect([...solid].sort()).toEqual(whole);
});

test('a felled tree grows back around what was built, but not into the hero', () => {
  own('axe3');
  use();
  // Built in the gap where the middle of the trunk was.
  setBlock(0, 2, 0, 'brick');
  pass(GROWN - 1);
  expect(stands()).toBe(false);
  // On the lowest branch.
  placeAt({ x: 1.4, y: 3.5, z: 0 });
  // 151 seconds have passed by now, but the hero stands where the apple leaf belongs, and that
  // holds back the whole tree, not just one cell.
  pass(2);
  expect(stands()).toBe(false);
  placeAt({ x: 9, y: 0.5, z: 9 });
  // Regrowth is tried again once the place is free. The brick stays, and the other four cells
  // return around it.
  pass(5);
  expect([...solid].sort()).toEqual([
    ['0,1,0', 'wood'],
    ['0,2,0', 'brick'],
    ['0,3,0', 'wood'],
    ['0,4,0', 'leaf'],
    ['1,4,0', 'appleL'],
  ]);
});

test('the machete fells three trees ahead at most, and none behind', () => {
  // With the tree from `beforeEach` this makes five in a row ahead; the next line plants one
  // behind the hero.
  for (const x of [-2, -1, 1, 2]) plant(x);
  plant(0, 3);
  own('machete');
  selectTool('machete');
  use();
  // Only the number is checked, not which three of the five fell.
  const left = [-2, -1, 0, 1, 2].filter(x => stands(`${x},1,0`));
  expect(left).toHaveLength(2);
  expect(stands('0,1,3')).toBe(true);
});

test('an empty tool is filled by a right answer', () => {
  // Set before the tool is used, because the message about empty charges comes with a delay.
  vi.useFakeTimers();
  own('popper');
  selectTool('popper');
  use(3);
  expect(GEAR.ammo.popper).toBe(0);
  vi.advanceTimersByTime(700);
  expect(message()).toContain('Заряды кончились!');
  const charges = () => document.querySelector('.gslot b')?.textContent;
  // A wrong answer leaves the popper empty. A right one deletes its entry in `GEAR.ammo`, and a
  // tool without an entry is full: 3.
  for (const [right, left] of [
    [false, '0'],
    [true, '3'],
  ] as const) {
    // With no charges left, using the tool asks the question that the next line answers.
    use();
    questionDone(right);
    expect(charges()).toBe(left);
  }
  vi.useRealTimers();
});

test('what is not owned cannot be taken in the hand by a digit', () => {
  // The bar holds only the hand and the axe, so place 4 is empty and the choice is ignored.
  selectTool(4);
  expect(GEAR.cur).toBe('axe');
  own('sling');
  // Places count from 0 and follow the order of the table: hand, axe, sling.
  selectTool(2);
  expect(GEAR.cur).toBe('sling');
  own();
  expect(GEAR.cur).toBe('axe');
});

test('at the campfire cones scare the beasts that they hit, and a tree leaves logs', () => {
  const beast: Beast = { id: 1, name: 'Шакал', icon: '🐺', hp: 2, x: 0, z: -6 };
  const scared: [number, number][] = [];
  const logs: number[][] = [];
  openPlace({
    ground() {},
    campfire: {
      y: 1,
      beasts: () => [beast],
      scare: ({ id }, damage) => scared.push([id, damage]),
      isDark: () => true,
      // The length after `push` is 1 only for the first call, so only the first drop reports true.
      dropLogs: (...at) => logs.push(at.map(Math.round)) === 1,
    },
  });
  own('axe3', 'sling');
  // The tree stands between the hero and the beast, so it is felled before the sling is used.
  use();
  pass(1);
  // The tree fell away from the hero, towards smaller z, and its logs lie there.
  expect(logs).toEqual([[0, -2]]);
  expect(message()).toBe('Дерево упало! Собери брёвна 🌲 и неси к костру.');
  selectTool('sling');
  use();
  pass(2);
  // One cone does 1 damage, and of the beast's 2 `hp` the message counts 1 as left.
  expect(scared).toEqual([[1, 1]]);
  expect(message()).toBe('🐺 Шакал рычит — ещё 1!');
  expect(GEAR.shots).toEqual([]);
});

test('other players fell trees here, but only in this zone', () => {
  const chop = (zone: string, k: string) => TOOL_NEWS['chop']!({ t: 'chop', zone, k });
  chop('winter', TRUNK);
  // A leaf is not the foot of a trunk, and the key after it is no cell at all; neither may fell
  // anything.
  chop('island', '0,4,0');
  chop('island', '__proto__');
  expect(stands()).toBe(true);
  chop('island', TRUNK);
  expect(stands()).toBe(false);
  expect(treeCells(TRUNK)).toBeNull();
});

// A full swing is 0.3 seconds, a share of 1: the axe gets -0.3 - 2.3 = -2.6 and the aiming sling
// -1.5 - 0.4 = -1.9. An axe at rest gives null, which leaves the arm to the walk.
test.each<[ToolId, swing: number, pose: number | null]>([
  ['axe', 0, null],
  ['axe', 0.3, -2.6],
  ['torch', 0, -0.9],
  ['sling', 0, -1.5],
  ['sling', 0.3, -1.9],
])('%s with %s s of its swing left raises the arm by %s', (tool, swing, pose) => {
  const raised = armPose(tool, swing);
  if (pose === null) expect(raised).toBeNull();
  else expect(raised).toBeCloseTo(pose);
});
