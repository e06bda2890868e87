/*
 * Shows the current bot as a dressed hero with a name above it. Each frame `showBot` reads the bot
 * from `AR`, rebuilds the figure if another row is meant, and then copies position and heading. It
 * changes nothing in the fight itself, and without a bot it leaves everything as it is.
 */
import type { Sprite } from 'three';
import { animateCharacter } from '../../characters/animator';
import { disposeHero } from '../../characters/avatar';
import type { Avatar } from '../../characters/avatar_parts';
import { buildHero } from '../../characters/hero_model';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { dressFighter } from '../../fighting/gear';
import { AR_BOTS } from './fighter';
import { AR, type Foe } from './state';

export let botFigure: Avatar | null = null;
let label: Sprite | null = null;
/** The row of the bot that it shows. */
let shown = -1;

export const FOE_GLOVES = '#2F6FE0';

/** Another bot takes the place of the one before. */
function rebuild({ name, lv }: Foe, idx: number): void {
  // The old figure and label must go first, because the variables that lead to them are
  // overwritten below.
  if (botFigure) disposeHero(botFigure);
  if (label) removeLabelled(label);
  shown = idx;
  botFigure = buildHero(AR_BOTS[idx]!.hero);
  dressFighter(botFigure, lv, FOE_GLOVES);
  label = makeLabelSprite(`🤖 ${name}`, '#FFE9A8');
  label.scale.set(3.2, 0.4, 1);
  scene.add(botFigure.g, label);
}

export function showBot(dt: number): void {
  const { foe } = AR;
  const bot = foe?.bot;
  if (!bot) return;
  // `shown` starts at -1, which matches no row, so the first bot is built as well.
  if (bot.idx !== shown) rebuild(foe, bot.idx);
  if (!botFigure || !label) return;
  const { g } = botFigure;
  g.position.copy(bot.pos);
  // A whirl adds to it, also when the fight is over.
  g.rotation.y = bot.yaw;
  // `bot.moving` can keep its last value once the bot's ticks stop, so the phase is checked too;
  // otherwise it could go on walking on the spot.
  animateCharacter(botFigure, bot.moving && AR.ph === 'fight', false, worldClock / 0.12, dt);
  label.position.copy(bot.pos).setY(bot.pos.y + 2.7);
}
