import type { Sprite } from 'three';
import { animateCharacter } from '../../characters/animator';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { wearAsOneSkin } from '../../characters/one_skin';
import { camera, scene } from '../../core/graphics';
import { makeLabelSprite } from '../../drawing/labels';
import { type FarLook, farFigures, farLook, figureShadows } from '../../net/far_figures';
import { NAME_HEIGHT } from '../../net/figures';
import { FLOOR_Y } from './layout';
import type { Bot, ColorState } from './state';

const HEROES = ['bunny', 'cosmo', 'gym', 'soccer', 'fire', 'police'] as const;
/** Distances from the camera: whoever stands right before it would hide the floor, and the far ones are simple. */
const LENS = 7.3;
const FAR = 20;
/** Thirty names would hide the game. */
const NAME_SIZE = 0.65;
const STANDS = FLOOR_Y + 0.5;
const LIES = 0.2;

interface Figure {
  hero: Avatar;
  name: Sprite;
  lite: FarLook;
  /** Grows while it falls. */
  fy: number;
}

/** By the bot's number: the same friends come to every game. */
const figures = new Map<number, Figure>();
const simple = farFigures();
const shadows = figureShadows();

function makeFigure({ seed, name, x, z }: Bot): Figure {
  const look = HEROES[(seed - 1) % HEROES.length]!;
  const hero = buildHero(look, {});
  wearAsOneSkin(hero);
  hero.g.traverse(piece => {
    piece.castShadow = false;
  });
  hero.g.position.set(x, STANDS, z);
  const label = makeLabelSprite(name, '#FFE9A8', true);
  label.scale.multiplyScalar(NAME_SIZE);
  return { hero, name: label, lite: farLook({ hero: look, outfit: {} }), fy: 0 };
}

/** Shows the bots of the round. A hero takes longer than a frame has: never two are built in one. */
export function showCrowd({ phase, bots }: ColorState, dt: number): void {
  const here = phase === 'lobby' ? [] : bots;
  for (const [seed, figure] of figures) if (seed > here.length) putOnStage(figure, false);
  simple.clear();
  shadows.clear();
  let mayBuild = true;
  for (const bot of here) {
    let figure = figures.get(bot.seed);
    if (!figure) {
      if (!mayBuild) continue;
      mayBuild = false;
      figure = makeFigure(bot);
      figures.set(bot.seed, figure);
    }
    const isMoving = moveFigure(figure, bot, dt, phase === 'ready');
    showFigure(figure, bot, isMoving, dt);
  }
  simple.draw();
  shadows.draw();
}

/** The bones of hidden heroes would still be moved, so these leave the scene. */
function putOnStage({ hero, name }: Figure, isSeen: boolean): void {
  if (isSeen === (hero.g.parent !== null)) return;
  if (isSeen) scene.add(hero.g, name);
  else scene.remove(hero.g, name);
}

/** `atOnce`: it comes from where an earlier game has left it. Returns whether it walks. */
function moveFigure(figure: Figure, { x, z, yaw, out }: Bot, dt: number, atOnce: boolean): boolean {
  const { position, rotation } = figure.hero.g;
  const share = atOnce ? 1 : Math.min(1, 9 * dt);
  const [dx, dz] = [(x - position.x) * share, (z - position.z) * share];
  figure.fy = out ? figure.fy + 9 * dt : 0;
  position.set(position.x + dx, Math.max(LIES, STANDS - 0.5 * figure.fy ** 2), position.z + dz);
  rotation.y = yaw;
  return !atOnce && !out && Math.hypot(dx, dz) / Math.max(dt, 0.001) > 0.8;
}

function showFigure(figure: Figure, { yaw, out }: Bot, isMoving: boolean, dt: number): void {
  const { hero, name, lite } = figure;
  const { position } = hero.g;
  const distance = position.distanceTo(camera.position);
  putOnStage(figure, distance > LENS && distance <= FAR);
  if (distance > FAR) simple.show(lite, position, yaw);
  if (!hero.g.parent) return;
  // Names show through the floor.
  name.visible = !out;
  name.position.set(position.x, position.y + NAME_HEIGHT, position.z);
  animateCharacter(hero, isMoving, out && position.y > LIES, performance.now() / 110, dt);
  shadows.show(lite, position, yaw);
}
