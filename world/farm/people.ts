/*
 * Puts the people of the farm into the scene, each with a name over the head, and tells which of
 * them the hero is near enough to talk to. `callPeople` builds them from a fixed table and fills
 * `npcs`; `tickPeople` and `personNearby` read only that list, so until it has run they find
 * nobody.
 */
import type { Look } from '../../common/look';
import { animateCharacter } from '../characters/animator';
import type { Avatar } from '../characters/avatar_parts';
import { buildHero } from '../characters/hero_model';
import { scene } from '../core/graphics';
import { isNearOnMap } from '../core/near';
import { upsertLabel } from './labels';
import { EGG_HOME } from './layout';

/**
 * Each id is also the key of that person's place in `EGG_HOME`, so a new one needs a spot in the
 * layout too.
 */
export type PersonId = 'trainer' | 'merchant' | 'keeper';

interface Person {
  id: PersonId;
  name: string;
  look: Look;
}

const PEOPLE: readonly Person[] = [
  {
    id: 'trainer',
    name: '🏃 Тренер Скорость',
    look: {
      hair: 'short',
      hairC: '#26201C',
      top: 'jersey',
      topC: '#E0503C',
      bottom: 'shorts',
      bottomC: '#26324A',
      shoes: 'sneakers',
      skin: '#EDB98F',
    },
  },
  {
    id: 'merchant',
    name: '🛒 Торговец',
    look: {
      hair: 'short',
      hairC: '#26201C',
      top: 'hoodie',
      topC: '#8A5CD1',
      bottom: 'pants',
      bottomC: '#3A3F55',
      shoes: 'boots',
      skin: '#EDB98F',
    },
  },
  {
    id: 'keeper',
    name: '🧑‍🌾 Хранитель питомцев',
    look: {
      hair: 'short',
      hairC: '#C58B4A',
      top: 'hoodie',
      topC: '#3FA66B',
      bottom: 'pants',
      bottomC: '#8B5A2B',
      shoes: 'boots',
      skin: '#F7D2B6',
    },
  },
];

/**
 * Farther off, a figure stays in the scene but its animation stands still.
 */
const SEEN_WITHIN = 45;
/**
 * If two people are within this reach, the earlier one in `PEOPLE` answers.
 */
const TALKS_WITHIN = 3.6;

export let npcs: { id: PersonId; figure: Avatar }[] = [];

/**
 * Meant to run once: another call would replace the list but leave the earlier figures in the
 * scene. `buildFarm` sees to that with `FARM.built`.
 */
export function callPeople(): void {
  npcs = PEOPLE.map(({ id, name, look }) => {
    const figure = buildHero('bunny', { hat: 'cap', look });
    const [x, z] = EGG_HOME[id];
    figure.g.position.set(x, 0.5, z);
    figure.g.rotation.y = EGG_HOME.compact ? Math.PI : 0.9 * Math.PI;
    scene.add(figure.g);
    upsertLabel(`npc ${id}`, name, '#FFE9A8', [x, 3.2, z], 0.75);
    return { id, figure };
  });
}

export function tickPeople(dt: number): void {
  for (const { figure } of npcs) {
    const { x, z } = figure.g.position;
    if (isNearOnMap(x, z, SEEN_WITHIN)) animateCharacter(figure, false, false, 0, dt);
  }
}

/** Whom the hero can talk to. */
export const personNearby = (): PersonId | undefined =>
  npcs.find(({ figure }) => isNearOnMap(figure.g.position.x, figure.g.position.z, TALKS_WITHIN))?.id;
