import { spread } from '../../common/random';
import { blockKey, parseBlockKey, solid } from '../core/blocks';
import { worldClock } from '../core/clock';
import { showMsg } from '../core/hud';
import { isBeside } from '../core/near';
import { sfx } from '../core/sfx';
import type { Target } from '../core/target';
import { type Point, W } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';
import { spawnShot } from '../tools/shots';
import { rebuildDirtyChunks } from '../voxel/chunk_mesher';
import { invAdd } from './panel';
import { C3 } from './record';

/** What differs from place to place where berries and apples grow. */
interface Garden {
  /** The kind of its targets. */
  kind: string;
  /** Seconds until a picked bush has berries again. */
  regrows: number;
  sparks: string;
  /** What is said of two berries, and for how many seconds. */
  picked: readonly [text: string, seconds: number];
}

/** An apple tree can be shaken again after so many seconds. */
const TREE_RESTS = 60;
/** Whoever flies over a garden picks nothing. */
const HEIGHT = 4;

let garden: Garden;
let bushes: readonly Point[] = [];
let trees: readonly Point[] = [];

/** Lets the child gather what the zone's generator has planted. */
export function openGarden(opened: Garden): void {
  garden = opened;
  const points = (spots: typeof W.bushes = []) => spots.map(([x, z, y]): Point => ({ x, y, z }));
  bushes = points(W.bushes);
  trees = points(W.apples);
}

const keyOf = ({ x, y, z }: Point) => blockKey(x, y, z);
const isRipe = ({ x, y, z }: Point) => solid.kindAt(x, y, z) === 'berryB';
/** A felled one has no apples. */
const isFull = (tree: Point) =>
  solid.kindAt(tree.x, tree.y, tree.z) === 'wood' && worldClock >= (C3.appleCool.get(keyOf(tree)) ?? 0);

export const ripeBushes = (): Point[] => bushes.filter(isRipe);
export const fullTrees = (): Point[] => trees.filter(isFull);

export function gatherTarget(): Target | null {
  const bush = bushes.find(spot => isBeside(spot, 1.8, HEIGHT) && isRipe(spot));
  if (bush) return { kind: garden.kind, id: 'bush', text: '[E] Собрать ягоды 🍓', act: () => pickBush(bush) };
  const tree = trees.find(spot => isBeside(spot, 2, HEIGHT) && isFull(spot));
  return tree
    ? { kind: garden.kind, id: 'apple', text: '[E] Потрясти яблоню 🍎', act: () => shakeTree(tree) }
    : null;
}

function pickBush(bush: Point): void {
  const { regrows, sparks, picked } = garden;
  solid.delete(keyOf(bush));
  rebuildDirtyChunks();
  C3.bush.set(keyOf(bush), worldClock + regrows);
  invAdd('berry', 2);
  sfx('pop');
  sparkBurst({ ...bush, y: bush.y + 0.5 }, sparks);
  showMsg(...picked);
}

function shakeTree(tree: Point): void {
  C3.appleCool.set(keyOf(tree), worldClock + TREE_RESTS);
  invAdd('apple', 2);
  sfx('pop');
  for (let i = 0; i < 2; i++) {
    const from = { x: tree.x + spread(1), y: tree.y + 4, z: tree.z + spread(1) };
    spawnShot('acorn', from, { x: 0, y: 0, z: 0 }, false);
  }
  showMsg('+2 яблока 🍎', 1.5);
}

/** Lets the berries come back. Called every frame. */
export function tickBushes(): void {
  for (const [key, time] of C3.bush) {
    if (worldClock < time) continue;
    C3.bush.delete(key);
    // What was built there meanwhile stays.
    if (solid.has(key)) continue;
    solid.setAt(...parseBlockKey(key), 'berryB');
    rebuildDirtyChunks();
  }
}
