/*
 * Hangs the labels over the sights of the meadow and adds a warm light above its middle. The
 * streak sign is the one that changes: its sprite and text are kept in the module so that it can
 * be replaced when a record brings another number.
 */
import { PointLight, type Sprite } from 'three';
import { pl } from '../../../common/plural';
import { scene } from '../../core/graphics';
import { makeLabelSprite, removeLabelled, showFromAfar } from '../../drawing/labels';
import { NURSERY_CENTER as C, NURSERY_SPOTS } from './layout';

/** What hangs over the arch, and its text. */
let streak: { sprite: Sprite; text: string } | null = null;

function hang(
  text: string,
  color: string,
  [x, z]: readonly [number, number],
  y: number,
  width: number,
): Sprite {
  const sign = makeLabelSprite(text, color, true);
  sign.scale.set(width, 0.58, 1);
  sign.position.set(x, y, z);
  scene.add(sign);
  return sign;
}

export function buildNursery(): void {
  const { board, egg } = NURSERY_SPOTS;
  showFromAfar(hang('📋 Доска заданий', '#FFE9A8', board, 8, 4.6));
  hang('🥚 Яйца и редкие питомцы', '#FFC2F0', egg, 11.5, 6);
  hang('✨ Волшебный Питомник ✨', '#FFFFFF', [C, C], 9, 7.5);
  hangStreak('🔥 Серия дней');
  const light = new PointLight('#FFE9C4', 0.5, 40, 0);
  light.position.set(C, 12, C);
  scene.add(light);
}

/**
 * The three forms are those that Russian needs after a number, as in 1 день, 3 дня and 5 дней.
 */
export const showStreak = (n: number) => hangStreak(`🔥 Серия: ${n} ${pl(n, 'день', 'дня', 'дней')}`);

function hangStreak(text: string): void {
  // Every record leads here, also those that leave the streak alone, so an equal text keeps the
  // sprite that already hangs.
  if (streak?.text === text) return;
  if (streak) removeLabelled(streak.sprite);
  streak = { text, sprite: hang(text, '#FF8A1F', NURSERY_SPOTS.arch, 11, 6) };
}
