/*
 * Floats one icon over the nearest thing the hero can use. Every 0.3 seconds tickPin has
 * nearestOffer go through the offers, which are gathered anew from containers, plants, animals,
 * the chest and the owl; in between it only bobs the pin over the tip it found. startPin must run
 * first, as it creates the sprite.
 */
import type { Sprite } from 'three';
import { closedContainers } from '../../backpack/containers';
import { fullTrees, ripeBushes } from '../../backpack/gathering';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import { type Point, W } from '../../core/world_record';
import { makePin, setPinIcon } from '../../drawing/pin';
import { animals } from './meadow';
import { canTrade } from './owl_trade';
import { UNI } from './unicorn_chest';

interface Offer {
  icon: string;
  /** Where the pin's tip is. */
  at: Point;
}

const SEEN_WITHIN = 11;
const LOOK_EVERY = 0.3;

let pin: Sprite;
let tip: Point | null = null;
let wait = 0;

export function startPin(): void {
  pin = makePin();
  scene.add(pin);
}

/** What the child could use near the hero now. */
function offers(): Offer[] {
  // Copies the coordinates, so a walking animal can be up to 0.3 seconds ahead of its pin until
  // the next look.
  const over = (icon: string, height: number, spots: readonly Point[]) =>
    spots.map(({ x, y, z }): Offer => ({ icon, at: { x, y: y + height, z } }));
  return [
    ...closedContainers().map(({ k, x, y, z }): Offer => {
      return { icon: k === 'safe' ? '🔐' : '🎁', at: { x, y: y + (k === 'cup' ? 2.2 : 1.3), z } };
    }),
    ...over('🍓', 0.7, ripeBushes()),
    ...over('🍎', 2.2, fullTrees()),
    ...over(
      '💗',
      2.1,
      animals.map(({ mesh }) => mesh.position),
    ),
    ...over('🎁', 1.1, UNI.mesh ? [UNI.mesh.position] : []),
    ...over('🏅', 2.4, W.owl && canTrade() ? [W.owl] : []),
  ];
}

/** One pin, over the nearest: more would hide the island. */
export function tickPin(dt: number): void {
  wait -= dt;
  if (wait <= 0) {
    wait = LOOK_EVERY;
    const nearest = nearestOffer();
    tip = nearest?.at ?? null;
    pin.visible = nearest !== null;
    if (nearest) setPinIcon(pin, nearest.icon);
  }
  // The bob goes from 0 to 0.25 above the tip, never below it.
  if (tip) pin.position.set(tip.x, tip.y + Math.abs(Math.sin(3.5 * worldClock)) * 0.25, tip.z);
}

function nearestOffer(): Offer | null {
  let nearest: Offer | null = null;
  let distance = SEEN_WITHIN;
  for (const offer of offers()) {
    const { x, y, z } = offer.at;
    // A block is taken off the height, because the tip hangs above the thing itself: a tip 1.3
    // over a chest is measured as 0.3 over it.
    const away = Math.hypot(x - P.pos.x, y - 1 - P.pos.y, z - P.pos.z);
    if (away >= distance) continue;
    distance = away;
    nearest = offer;
  }
  return nearest;
}
