/*
 * Shows each bot as a hero with a name label, kept in a map by the bot's id. On each call
 * `showBots` removes the figures of bots that are gone, then moves the others towards the state's
 * positions or builds one that is still lacking. The state is only read; position, step count and
 * original size live in the figure.
 */
import { type Sprite, Vector3 } from 'three';
import { animateCharacter } from '../../characters/animator';
import { disposeHero } from '../../characters/avatar';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { scene } from '../../core/graphics';
import { turnTowards } from '../../core/heading';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { showRing } from '../../minigames/foot_ring';
import { NAME_HEIGHT } from '../../net/figures';
import { SNOW_TEAM_COLORS, type Team } from './field';
import type { SnowBot } from './state';

/** Lays the colour of its team at a hero's feet. */
export const showTeam = (hero: Avatar, team: Team | null): void =>
  showRing(hero, team && SNOW_TEAM_COLORS[team]);

interface Figure {
  hero: Avatar;
  name: Sprite;
  steps: number;
  size: number;
}

/**
 * One scratch vector for all figures, to spare an allocation per bot and frame; its value counts
 * only within a single `lerp` call.
 */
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
      // Bots further down the list wait until the next call, so three new ones need three frames
      // to appear.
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
  // The built size is remembered so that shrinking while frozen starts from it and does not add up
  // frame by frame.
  return { hero, name: label, steps: 0, size: hero.g.scale.x };
}

function move(figure: Figure, bot: SnowBot, isFrozen: boolean, dt: number): void {
  const { hero, name } = figure;
  const { position, rotation, scale } = hero.g;
  // At 0.05 s a figure covers 0.4 of the remaining way. The cap keeps a long frame, such as 0.2 s,
  // from carrying it past the goal.
  const share = Math.min(1, 8 * dt);
  // Must be measured before the position moves. Gaps up to 0.1 count as standing, so the legs rest
  // during the last bit of gliding.
  const walks = Math.hypot(bot.x - position.x, bot.z - position.z) > 0.1;
  position.lerp(goal.copy(bot), share);
  rotation.y = turnTowards(rotation.y, bot.yaw, share);
  if (walks) figure.steps += 10 * dt;
  animateCharacter(hero, walks && !isFrozen, false, figure.steps, isFrozen ? 0 : dt);
  scale.setScalar(isFrozen ? 0.94 * figure.size : figure.size);
  // The label is a child of the scene, not of the hero, so it has to follow by hand and keeps its
  // size when the hero shrinks.
  name.position.copy(position).setY(position.y + NAME_HEIGHT);
}

function remove(id: string, { hero, name }: Figure): void {
  disposeHero(hero);
  removeLabelled(name);
  figures.delete(id);
}
