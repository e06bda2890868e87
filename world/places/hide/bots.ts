import type { Object3D } from 'three';
import { animateCharacter } from '../../characters/animator';
import { disposeHero } from '../../characters/avatar';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { scene } from '../../core/graphics';
import { standAt } from './maps';
import { buildPropMesh } from './prop_model';
import type { HideBot } from './rules';

interface Figure {
  g: Object3D;
  /** None for a piece of furniture. */
  hero: Avatar | null;
}

const figures = new Map<string, Figure>();

/** Shows the animals that hide, and takes away those of earlier rounds. Called every frame. */
export function showBots(bots: readonly HideBot[], isHidden: (id: string) => boolean, dt: number): void {
  for (const [id, figure] of figures) if (!bots.some(bot => bot.id === id)) remove(id, figure);
  for (const bot of bots) {
    const figure = figures.get(bot.id);
    if (!figure) {
      // A hero takes longer than a frame has: never two in one.
      figures.set(bot.id, make(bot));
      return;
    }
    figure.g.visible = isHidden(bot.id);
    if (figure.g.visible && figure.hero) animateCharacter(figure.hero, false, false, 0, dt);
  }
}

function make({ x, z, hero: id, prop }: HideBot): Figure {
  const hero = prop ? null : buildHero(id);
  if (hero) wearAsOneSkin(hero);
  const g = hero?.g ?? buildPropMesh(prop!);
  g.position.copy(standAt([x, z]));
  g.rotation.y = 2 * Math.PI * Math.random();
  scene.add(g);
  return { g, hero };
}

function remove(id: string, { g, hero }: Figure): void {
  if (hero) disposeHero(hero);
  g.removeFromParent();
  figures.delete(id);
}
