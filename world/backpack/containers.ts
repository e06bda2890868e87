/*
 * Puts the zone's containers into the scene and lets the child open them. A target is offered for
 * a closed container beside the hero; acting on it opens the container at once, or after a right
 * answer if it is a safe. Opening records the id, turns the lid, and gives what belongs to the
 * kind. The set of opened ids in C3 decides both how a lid stands and whether its container is
 * still offered, so showLids has to follow every change of that set.
 */
import { Group, type Object3D } from 'three';
import { medalsW } from '../../common/plural';
import { rnd } from '../../common/random';
import { worldClock } from '../core/clock';
import { scene } from '../core/graphics';
import { showMsg } from '../core/hud';
import { isBeside } from '../core/near';
import { postToParent } from '../core/parent';
import { place } from '../core/place';
import { askQuestion } from '../core/questions';
import { sfx } from '../core/sfx';
import type { Target } from '../core/target';
import { type Container, W } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';
import { GEAR } from '../tools/gear';
import { renderGearBar } from '../tools/gear_bar';
import { containerModel } from './container_model';
import { FOODS, type FoodId } from './foods';
import { invAdd } from './panel';
import { C3 } from './record';

type Kind = Container['k'];

/** Seconds. */
const FAST = 120;
const SATED = 150;
const OPEN = -1.1;

const CUPBOARD: readonly FoodId[] = ['berry', 'apple', 'milk', 'cheese'];

const HINTS: Readonly<Record<Kind, string>> = {
  cup: 'Открыть шкаф',
  chest: 'Открыть сундук',
  safe: 'Сейф с кодом — реши задание',
  gold: 'Открыть сундук с сокровищем ✨',
};

/**
 * By container id. showLids reaches only the lids that showContainers has put in here.
 */
const lids = new Map<string, Object3D>();

/** Puts up the models of the zone's containers. */
export function showContainers(): void {
  for (const { id, k, x, y, z } of W.containers ?? []) {
    const { body, lid } = containerModel(k);
    // Body and lid share a group, so the hinge keeps its place on the body wherever the model is
    // moved or turned.
    const model = new Group().add(body, lid);
    model.position.set(x, y, z);
    // A quarter turn, which brings the safe's front from +z round to -x. The other kinds keep
    // facing +z.
    if (k === 'safe') model.rotation.y = -Math.PI / 2;
    scene.add(model);
    lids.set(id, lid);
  }
  // A container may already be in the opened set when its model is put up.
  showLids();
}

/** After every change of what is open. */
export function showLids(): void {
  for (const [id, lid] of lids) lid.rotation.x = C3.opened.has(id) ? OPEN : 0;
}

export const closedContainers = (): Container[] =>
  (W.containers ?? []).filter(({ id }) => !C3.opened.has(id));

export function containerTarget(kind: string): Target | null {
  // Takes the first match in the order of the zone's list, which need not be the nearest.
  const near = closedContainers().find(container => isBeside(container, 1.7, 2));
  return near ? { kind, id: 'cont', text: `[E] ${HINTS[near.k]}`, act: () => tryToOpen(near) } : null;
}

function tryToOpen(container: Container): void {
  if (container.k !== 'safe') return containerOpen(container);
  // A wrong answer records nothing, so the safe stays closed and is offered again.
  askQuestion('safe', 2, right => {
    if (right) containerOpen(container);
    else showMsg('Код не подошёл. Попробуй ещё раз!', 2.5);
  });
}

const GIFTS: Readonly<Record<Kind, () => void>> = {
  cup() {
    // The 4 is the length of CUPBOARD and must change with it. A draw of 0.6 gives 2.4, rounded
    // down to 2: milk.
    const food = CUPBOARD[Math.floor(4 * Math.random())]!;
    const count = rnd(1, 2);
    invAdd(food, count);
    showMsg(`В шкафу: ${FOODS[food].icon} × ${count}!`, 2.5);
  },
  chest: surprise,
  gold() {
    postToParent({ t: 'artifact', src: 'chest' });
    postToParent({ t: 'income', n: 15 });
    showMsg('Сокровище! Артефакт и 15 медалей!', 4);
  },
  safe() {
    postToParent({ t: 'artifact', src: 'chest' });
    showMsg('Сейф открыт! Внутри — артефакт 🗝️', 4);
  },
};

function surprise(): void {
  // One draw decides among four gifts. The bounds add up, so the chances are 35% for charges, 30%
  // for medals, 18% for speed and 17% for the pie.
  const luck = Math.random();
  if (luck < 0.35) {
    GEAR.ammo = {};
    renderGearBar();
    showMsg('В сундуке заряды! Всё снаряжение заряжено 🎯', 3);
  } else if (luck < 0.65) {
    const n = rnd(5, 15);
    postToParent({ t: 'income', n });
    showMsg(`В сундуке ${medalsW(n)}! 🏅`, 3);
  } else if (luck < 0.83) {
    // Stores the moment when it ends, not a length. A second find with 100 seconds left makes it
    // 120 again, not 220.
    C3.buff.speed = worldClock + FAST;
    showMsg('Сапоги-скороходы! 2 минуты бегаешь быстрее ⚡', 3);
  } else {
    C3.buff.full = worldClock + SATED;
    C3.hunger = 100;
    showMsg('Волшебный пирожок! 2,5 минуты не хочется есть 🥧', 3);
  }
}

function containerOpen({ id, k, x, y, z }: Container): void {
  // Must come before showLids, which reads this set to turn the lid.
  C3.opened.add(id);
  showLids();
  sfx('chest');
  sparkBurst({ x, y: y + 1, z }, '#FFC93C');
  GIFTS[k]();
  // Elsewhere they stay open until the next day.
  if (!place.campfire) postToParent({ t: 'treasure', id });
}
