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
import { AR, type ArBot } from './state';

export let botFigure: Avatar | null = null;
let label: Sprite | null = null;
/** The bot that it shows. */
let shown: ArBot | null = null;

export const FOE_GLOVES = '#2F6FE0';

/** Each match has a bot of its own; the figure of the one before goes. */
function rebuild(bot: ArBot | null): void {
  if (botFigure) disposeHero(botFigure);
  if (label) removeLabelled(label);
  botFigure = label = null;
  shown = bot;
  if (!bot || !AR.foe) return;
  botFigure = buildHero(AR_BOTS[bot.idx]!.hero);
  dressFighter(botFigure, AR.foe.lv, FOE_GLOVES);
  label = makeLabelSprite(`🤖 ${AR.foe.name}`, '#FFE9A8');
  label.scale.set(3.2, 0.4, 1);
  scene.add(botFigure.g, label);
}

export function showBot(dt: number): void {
  const bot = AR.foe?.bot ?? null;
  if (bot !== shown) rebuild(bot);
  if (!bot || !botFigure || !label) return;
  const { g } = botFigure;
  g.position.copy(bot.pos);
  // A whirl adds to it, also when the fight is over.
  g.rotation.y = bot.yaw;
  animateCharacter(botFigure, bot.moving && AR.ph === 'fight', false, worldClock / 0.12, dt);
  label.position.copy(bot.pos).setY(bot.pos.y + 2.7);
}
