/*
 * Runs a race on three lanes in which the player's car keeps its height and the rest of the road
 * moves down towards it. A step first advances time and rolls the road, then lets a car or a coin
 * come up, tests for a crash and for coins, and last drops what has left the field. Keys and
 * clicks only change the lane, so a crash is found in the next step. The race ends at FINISH
 * seconds or with the last life.
 */
import { clamp } from '../../../common/numbers';
import { pl } from '../../../common/plural';
import { pick, rnd } from '../../../common/random';
import { PARK_COLORS } from '../../core/colors';
import { hearts, type Play, type Rules, WIDTH } from '../game';

/** Seconds to the finish, and seconds in which a car that crashed is safe. */
const FINISH = 40;
const SAFE = 1.2;

interface OnRoad {
  lane: number;
  y: number;
}

export interface Race {
  lane: number;
  t: number;
  /** How far the road has rolled by. */
  way: number;
  cars: (OnRoad & { color: string; hit: boolean })[];
  coins: OnRoad[];
  collected: number;
  nextOne: number;
  safe: number;
  lives: number;
}

const seconds = ({ t }: Race) => Math.floor(t);

const steer = (race: Race, by: number): void => {
  race.lane = clamp(race.lane + by, 0, 2);
};

/** Three lanes, ever faster. */
export const raceRules: Rules<Race> = {
  fresh: () => ({
    lane: 1,
    t: 0,
    way: 0,
    cars: [],
    coins: [],
    collected: 0,
    nextOne: 0,
    safe: 0,
    lives: 3,
  }),
  status: race =>
    `Время: ${seconds(race)} из ${FINISH} с · монеты: ${race.collected} · ${hearts(race.lives)}`,
  best(race) {
    const { collected: n, t } = race;
    if (t < FINISH) return { points: seconds(race), text: `${seconds(race)} из ${FINISH} с` };
    // Coins count only after the finish: 7 coins give 47 points, while a crashed race gives 39 at
    // most.
    return { points: FINISH + n, text: `финиш и ${n} ${pl(n, 'монета', 'монеты', 'монет')}` };
  },
  key(race, code) {
    if (code === 'ArrowLeft') steer(race, -1);
    if (code === 'ArrowRight') steer(race, 1);
  },
  click: (race, x) => steer(race, x < WIDTH / 2 ? -1 : 1),
  step(race, dt, play) {
    race.t += dt;
    // It may fall far below zero, as only values above zero protect the car.
    race.safe -= dt;
    // The speed in pixels a second grows with time: 220 at the start, 320 at second 20.
    const rolled = (220 + 5 * race.t) * dt;
    race.way += rolled;
    for (const each of [...race.cars, ...race.coins]) each.y += rolled;
    race.nextOne -= dt;
    if (race.nextOne <= 0) comeUp(race, play.random);
    crash(race, play);
    collect(race, play);
    race.cars = race.cars.filter(({ y }) => y < 420);
    race.coins = race.coins.filter(({ y }) => y < 390);
    if (race.t >= FINISH) play.finish(true, `Финиш! Монет: ${race.collected}`);
  },
};

function comeUp(race: Race, random: () => number): void {
  // The pause shrinks from 1.1 seconds at the start to 0.8 at second 20.
  race.nextOne = Math.max(0.45, 1.1 - 0.015 * race.t);
  const lane = rnd(0, 2, random);
  if (random() < 0.7) race.cars.push({ lane, y: -60, color: pick(PARK_COLORS, random), hit: false });
  else race.coins.push({ lane, y: -20 });
}

export const laneX = (lane: number): number => 150 + 90 * lane;

function crash(race: Race, play: Play): void {
  if (race.safe > 0) return;
  // Here y is the middle of the other car, and the player's car is drawn from 280 to 340.
  const car = race.cars.find(({ lane, y, hit }) => !hit && lane === race.lane && y > 270 && y < 340);
  if (!car) return;
  // A car that was hit stays on the road, and without this mark it could take a second life once
  // the safe time is over.
  car.hit = true;
  race.lives -= 1;
  race.safe = SAFE;
  play.sound('hit');
  play.burst(laneX(race.lane), 290, '#FF8A1F');
  if (race.lives === 0) play.finish(false, `Машинка разбилась на ${seconds(race)}-й секунде`);
}

function collect(race: Race, play: Play): void {
  const taken = race.coins.filter(({ lane, y }) => lane === race.lane && y > 280 && y < 330);
  if (taken.length === 0) return;
  race.coins = race.coins.filter(coin => !taken.includes(coin));
  race.collected += taken.length;
  play.sound('coin');
  play.burst(laneX(race.lane), 300, '#FFC93C', '+1');
}
