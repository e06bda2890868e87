/*
 * Shows the camp's animals and lets a child earn food from them. `animalTarget` offers the nearby
 * animal, `ask` poses the question, and a right answer sends the action that makes the animal rest
 * for everybody, while the food goes into this page's own backpack.
 */
import { invAdd } from '../../backpack/panel';
import { farmAnimalModel } from '../../characters/creatures/farm_animals';
import { showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { askQuestion } from '../../core/questions';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { camp } from './camp';
import { glide, Models } from './models';
import type { CampState } from './state';

type Animal = CampState['animals'][number];

const SAYS = {
  cow: {
    rests: '🐮 Корова',
    asks: '[E] Подоить корову 🥛 — реши задание',
    gives: 'milk',
    gave: '+1 молоко 🥛',
    refuses: 'Корова отвернулась. Ещё раз!',
    pitch: 0.5,
  },
  sheep: {
    rests: '🐑 Овечка',
    asks: '[E] Овечка поделится сыром 🧀 — реши задание',
    gives: 'cheese',
    gave: '+1 сыр 🧀',
    refuses: 'Овечка убежала на шаг. Ещё раз!',
    pitch: 0.8,
  },
} as const;

const models = new Models<Animal>(({ k }) => farmAnimalModel(k));

export function showAnimals(animals: readonly Animal[], dt: number): void {
  models.sync(animals, (animal, model) => glide(model, animal, { haste: 5, step: 7, lift: 0.05 }, dt));
}

export function animalTarget(): Target | null {
  // When all in reach are resting, the first of them is taken, so that its waiting time can be
  // read.
  const reached = camp.state.animals.filter(({ x, z }) => isNearOnMap(x, z, 2));
  // One that rests doesn't hide the one beside it.
  const near = reached.find(({ cool }) => cool <= 0) ?? reached[0];
  if (!near) return null;
  const { rests, asks } = SAYS[near.k];
  // Rounded up, so 0.3 seconds still shows as 1 and never as 0 while the animal rests.
  return near.cool > 0
    ? { kind: 'c3', text: `${rests} отдыхает… ${Math.ceil(near.cool)} с`, act() {} }
    : { kind: 'c3', text: asks, act: () => ask(near) };
}

/**
 * A wrong answer sends nothing, so the animal doesn't rest and can be asked again at once. Only
 * `id` is sent: the rules look the animal up anew and do nothing if it is gone.
 */
function ask({ id, k }: Animal): void {
  const { gives, gave, refuses, pitch } = SAYS[k];
  askQuestion('animal', 0, right => {
    if (!right) return showMsg(refuses, 2);
    camp.send({ a: 'animal', id });
    invAdd(gives, 1);
    sfx('squeak', 1, pitch);
    showMsg(gave, 2);
  });
}
