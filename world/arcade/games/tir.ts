/*
 * Sends up balloons with numbers, to be shot with a sight that arrows or clicks move. Only the
 * balloon with the answer scores; it brings a new sum and a new set through letFly. If the whole
 * set escapes, the same sum comes again. The game ends at GOAL hits or when no misses are left.
 */
import { PARK_COLORS } from '../../core/colors';
import { reached } from '../best';
import { hearts, type Play, type Rules } from '../game';
import { amongOthers, type Sum } from '../sums';
import { wayOf } from '../ways';

const GOAL = 8;
/** Pixels for each press of an arrow. */
const AIM_STEP = 25;
const FLASH = 0.12;

interface Balloon {
  x: number;
  y: number;
  speed: number;
  value: number;
  color: string;
}

export interface Tir {
  sum: Sum;
  balloons: Balloon[];
  sight: { x: number; y: number };
  /** Seconds for which the sight still shines after a shot. */
  flash: number;
  hits: number;
  /**
   * How many wrong balloons are still allowed, so it counts down from 3.
   */
  misses: number;
}

function letFly(tir: Tir, { random }: Play): void {
  // Replaces the old set and reads the answer from tir.sum, which must be up to date by then. The
  // balloons start below the field at different heights and speeds, so they do not rise in one
  // line.
  tir.balloons = amongOthers(tir.sum.a, 3, random).map((value, i) => ({
    x: 60 + 115 * i,
    y: 390 + random() * 60,
    speed: 45 + random() * 25,
    value,
    color: PARK_COLORS[(i + tir.hits) % PARK_COLORS.length]!,
  }));
}

function shoot(tir: Tir, play: Play): void {
  const { x, y } = tir.sight;
  tir.flash = FLASH;
  // If several are within 30 pixels of the sight, the first in the list is taken, not the nearest.
  const balloon = tir.balloons.find(each => Math.hypot(each.x - x, each.y - y) < 30);
  // A shot into the air costs nothing.
  if (!balloon) return play.sound('click');
  play.sound('pop');
  play.burst(balloon.x, balloon.y, balloon.color);
  if (balloon.value === tir.sum.a) {
    tir.hits += 1;
    play.sound('good');
    // The sum must change before letFly, or the new balloons would carry the old answer.
    tir.sum = play.ask();
    letFly(tir, play);
    if (tir.hits === GOAL) play.finish(true, 'Меткий стрелок!');
    return;
  }
  tir.balloons = tir.balloons.filter(each => each !== balloon);
  tir.misses -= 1;
  play.sound('bad');
  if (tir.misses === 0) play.finish(false, `Промахи закончились. Попаданий: ${tir.hits}`);
}

/** Balloons carry numbers; only the answer may burst. */
export const tirRules: Rules<Tir> = {
  fresh(play) {
    const tir: Tir = {
      sum: play.ask(),
      balloons: [],
      sight: { x: 240, y: 180 },
      flash: 0,
      hits: 0,
      misses: 3,
    };
    letFly(tir, play);
    return tir;
  },
  status: ({ hits, misses }) => `Попаданий: ${hits} из ${GOAL} · ${hearts(misses)} · лопни шарик с ответом`,
  best: ({ hits }, seconds) => reached(hits, GOAL, seconds),
  key(tir, code, play) {
    // For a key that is no arrow the sight moves by nothing, so Space shoots where it stands.
    const [x, y] = wayOf(code) ?? [0, 0];
    tir.sight.x += AIM_STEP * x;
    tir.sight.y += AIM_STEP * y;
    if (code === 'Space') shoot(tir, play);
  },
  click(tir, x, y, play) {
    tir.sight = { x, y };
    shoot(tir, play);
  },
  step(tir, dt, play) {
    tir.flash -= dt;
    for (const balloon of tir.balloons) {
      balloon.y -= balloon.speed * dt;
      // As wide on slow devices as on fast ones.
      balloon.x += 24 * Math.sin(balloon.y / 30) * dt;
    }
    // Waits for the last balloon, even if the answer has already flown off.
    if (tir.balloons.every(({ y }) => y < -40)) letFly(tir, play);
  },
};
