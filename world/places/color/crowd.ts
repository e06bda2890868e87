import type { Sprite } from 'three';
import { animateCharacter } from '../../characters/animator';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import { makeLabelSprite } from '../../drawing/labels';
import { NAME_HEIGHT } from '../../net/figures';
import { FLOOR_Y } from './layout';
import type { Bot, ColorState } from './state';

const HEROES = ['bunny', 'cosmo', 'gym', 'soccer', 'fire', 'police'] as const;
/** Farther from the own hero they only glide. */
const LIVELY_WITHIN = 48;
const STANDS = FLOOR_Y + 0.5;
const LIES = 0.2;

interface Figure {
  hero: Avatar;
  name: Sprite;
  /** Grows while it falls. */
  fy: number;
}

/** By the bot's number: the same friends come to every game. */
const figures = new Map<number, Figure>();

function makeFigure({ seed, name, x, z }: Bot): Figure {
  const hero = buildHero(HEROES[(seed - 1) % HEROES.length]!, {});
  wearAsOneSkin(hero);
  hero.g.position.set(x, STANDS, z);
  const label = makeLabelSprite(name, '#FFE9A8', true);
  scene.add(hero.g, label);
  return { hero, name: label, fy: 0 };
}

/** Shows the bots of the round. A hero takes longer than a frame has: never two are built in one. */
export function showCrowd({ phase, bots }: ColorState, dt: number): void {
  const here = phase === 'lobby' ? [] : bots;
  for (const { hero, name } of figures.values()) hero.g.visible = name.visible = false;
  let mayBuild = true;
  for (const bot of here) {
    let figure = figures.get(bot.seed);
    if (!figure) {
      if (!mayBuild) continue;
      mayBuild = false;
      figure = makeFigure(bot);
      figures.set(bot.seed, figure);
    }
    moveFigure(figure, bot, dt, phase === 'ready');
  }
}

/** `atOnce`: it comes from where an earlier game has left it. */
function moveFigure(figure: Figure, { x, z, yaw, out }: Bot, dt: number, atOnce: boolean): void {
  const { hero, name } = figure;
  const { position, rotation } = hero.g;
  const share = atOnce ? 1 : Math.min(1, 9 * dt);
  const [dx, dz] = [(x - position.x) * share, (z - position.z) * share];
  const isMoving = !atOnce && Math.hypot(dx, dz) / Math.max(dt, 0.001) > 0.8;
  figure.fy = out ? figure.fy + 9 * dt : 0;
  const y = Math.max(LIES, STANDS - 0.5 * figure.fy ** 2);
  position.set(position.x + dx, y, position.z + dz);
  rotation.y = yaw;
  hero.g.visible = name.visible = true;
  name.position.set(position.x, y + NAME_HEIGHT, position.z);
  if (position.distanceTo(P.pos) < LIVELY_WITHIN)
    animateCharacter(hero, isMoving && !out, out && y > LIES, performance.now() / 110, dt);
}
