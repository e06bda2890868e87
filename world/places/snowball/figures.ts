import { Mesh, type Sprite, TorusGeometry, Vector3 } from 'three';
import { animateCharacter } from '../../characters/animator';
import { disposeHero } from '../../characters/avatar';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { scene } from '../../core/graphics';
import { turnTowards } from '../../core/heading';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { glowMaterial } from '../../drawing/materials';
import { SNOW_TEAM_COLORS, type Team } from './field';
import type { SnowBot } from './state';

const NAME_HEIGHT = 2.6;

const ringShape = new TorusGeometry(0.55, 0.07, 8, 32).rotateX(Math.PI / 2);
const ringLooks = {
  red: glowMaterial(SNOW_TEAM_COLORS.red, 0.4),
  blue: glowMaterial(SNOW_TEAM_COLORS.blue, 0.4),
};

/** What heroes share is not freed with one of them. */
for (const shared of [ringShape, ringLooks.red, ringLooks.blue]) shared.userData['shared'] = true;

const rings = new WeakMap<Avatar, Mesh>();

/** Lays the colour of its team at a hero's feet. */
export function showTeam(hero: Avatar, team: Team | null): void {
  let ring = rings.get(hero);
  if (!ring) {
    ring = new Mesh(ringShape, ringLooks.red);
    ring.scale.setScalar(1 / hero.g.scale.x);
    ring.position.y = 0.06;
    rings.set(hero, ring);
    hero.g.add(ring);
  }
  ring.visible = team !== null;
  if (team) ring.material = ringLooks[team];
}

interface Figure {
  hero: Avatar;
  name: Sprite;
  steps: number;
  size: number;
}

const goal = new Vector3();
const figures = new Map<string, Figure>();

/** Shows the bots, gliding to where the host says they are. Called every frame. */
export function showBots(bots: readonly SnowBot[], isFrozen: (id: string) => boolean, dt: number): void {
  for (const [id, figure] of figures) if (!bots.some(bot => bot.id === id)) remove(id, figure);
  for (const bot of bots) {
    const figure = figures.get(bot.id);
    if (!figure) {
      // A hero takes longer than a frame has: never two in one.
      figures.set(bot.id, make(bot));
      return;
    }
    move(figure, bot, isFrozen(bot.id), dt);
  }
}

function make({ hero: id, name, team, x, y, z }: SnowBot): Figure {
  const hero = buildHero(id);
  wearAsOneSkin(hero);
  hero.g.position.set(x, y, z);
  const label = makeLabelSprite(name, SNOW_TEAM_COLORS[team]);
  scene.add(hero.g, label);
  showTeam(hero, team);
  return { hero, name: label, steps: 0, size: hero.g.scale.x };
}

function move(figure: Figure, bot: SnowBot, isFrozen: boolean, dt: number): void {
  const { hero, name } = figure;
  const { position, rotation, scale } = hero.g;
  const share = Math.min(1, 8 * dt);
  const walks = Math.hypot(bot.x - position.x, bot.z - position.z) > 0.1;
  position.lerp(goal.copy(bot), share);
  rotation.y = turnTowards(rotation.y, bot.yaw, share);
  if (walks) figure.steps += 10 * dt;
  animateCharacter(hero, walks && !isFrozen, false, figure.steps, isFrozen ? 0 : dt);
  scale.setScalar(isFrozen ? 0.94 * figure.size : figure.size);
  name.position.copy(position).setY(position.y + NAME_HEIGHT);
}

function remove(id: string, { hero, name }: Figure): void {
  disposeHero(hero);
  removeLabelled(name);
  figures.delete(id);
}
