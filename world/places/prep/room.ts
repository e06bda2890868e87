/*
 * Fills the hall with what is not made of blocks: signs, glowing hoops, the coach and the board of
 * trained levels. `buildPrepRoom` must run once before the hoops and the coach can move; until
 * then `tickRoom` finds no hoops and skips the coach. `prepBoard` swaps the board's sign whenever
 * new levels arrive.
 */
import { Mesh, type Sprite, TorusGeometry } from 'three';
import type { PrepInfo } from '../../../common/messages/minigames';
import { spread } from '../../../common/random';
import type { Creature } from '../../characters/creatures/creature';
import { faceHero, makeKeeper } from '../../characters/creatures/keeper';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { glowMaterial } from '../../drawing/materials';
import { emitSparkle } from '../../drawing/sparkles';
import { COACH, GOAL, PREP_STATIONS } from './layout';

/** Upright hoops over the stations. */
const RINGS = [
  { at: [31, 5.8, 22], radius: 1.6, color: '#FF7AD9' },
  { at: [9, 4.2, 9], radius: 1.2, color: '#7FE0FF' },
  { at: [31, 4.2, 9], radius: 1.2, color: '#7CFF9B' },
] as const;
/**
 * Runs parallel to `RINGS`: `tickRoom` looks up the resting height by the same index, so both must
 * keep the same order.
 */
const rings: Mesh[] = [];

let coach: Creature | null = null;
/** What the hero has trained, over the start. */
let board: { sprite: Sprite; text: string } | null = null;

/**
 * The height of a sign is fixed at 0.55, so `width` has to suit the length of its text or the
 * letters look stretched.
 */
function hang(text: string, color: string, x: number, y: number, z: number, width: number): Sprite {
  const label = makeLabelSprite(text, color, true);
  label.scale.set(width, 0.55, 1);
  label.position.set(x, y, z);
  scene.add(label);
  return label;
}

export function buildPrepRoom(): void {
  for (const { icon, name, x, z } of Object.values(PREP_STATIONS))
    hang(`${icon} ${name}`, '#FFE9A8', x, 4.4, z, 4.4);
  hang('➡️ В погоню!', '#7CFF9B', GOAL.x, 8.6, 2, 5.2);
  for (const {
    at: [x, y, z],
    radius,
    color,
  } of RINGS) {
    const ring = new Mesh(new TorusGeometry(radius, 0.12, 8, 40), glowMaterial(color, 0.6));
    ring.position.set(x, y, z);
    rings.push(ring);
  }
  const dog = { m: 'B_Dog', h: 1.5, tint: '#FFD9A0' };
  coach = makeKeeper({ ...COACH, y: 0.5 }, '🐶 Тренер Рекс', 2.2, dog, 3.4);
  scene.add(coach, ...rings);
  // Puts up the loading text. Done after levels have arrived, this would cover them until the next
  // news.
  prepBoard(null);
}

export function prepBoard(info: PrepInfo | null): void {
  const text = info
    ? `🏃 ${info.lv.run}   🦘 ${info.lv.jump}   🥷 ${info.lv.stealth}   · ⭐ ${info.gen}`
    : 'Загрузка…';
  // News often repeats the same levels; comparing the finished text spares making a new sprite.
  if (board?.text === text) return;
  // The old sign goes before the new one is hung, as both would stand in the same spot.
  if (board) removeLabelled(board.sprite);
  board = { text, sprite: hang(text, '#FFFFFF', 20, 5.4, 27, 9) };
}

export function tickRoom(dt: number): void {
  for (const [i, ring] of rings.entries()) {
    // Each hoop turns a little faster than the one before: 1, 1.3 and 1.6 radians a second.
    ring.rotation.y += dt * (1 + 0.3 * i);
    // Set from the resting height rather than added to the last position, so the hoop stays within
    // 0.12 of it and never drifts. Adding `i` keeps the hoops out of step.
    ring.position.y = RINGS[i]!.at[1] + 0.12 * Math.sin(2 * worldClock + i);
  }
  if (coach) faceHero(coach, Math.sqrt(150));
  // About four sparkles a second at any frame rate: a frame of 1/60 s lets one through with a
  // chance of 0.067.
  if (Math.random() >= 4 * dt) return;
  const { x, z } = PREP_STATIONS.run;
  emitSparkle(x + spread(2), 1.2, z + spread(3), '#FFD84D', 0.4, 0.9, 0, 0.8);
}
