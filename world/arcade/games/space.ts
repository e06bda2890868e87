/*
 * Lets rocks fall towards a ship that shoots them, some of them bearing numbers, one of which
 * answers the sum. A step steers and fires, drops new rocks, moves shots and rocks, and then looks
 * for hits. Shots are tested before the ship, so a rock destroyed in this step can do no harm.
 * Plain rocks and numbers have timers of their own, and the game ends at GOAL points or without
 * lives.
 */
import { clamp } from '../../../common/numbers';
import { reached } from '../best';
import { hearts, type Play, type Rules } from '../game';
import { amongOthers, type Sum } from '../sums';

const GOAL = 20;
const SHIP_SPEED = 300;
const SHOT_SPEED = 420;
/** Seconds from shot to shot, from rock to rock and from one set of numbers to the next. */
const COOL = 0.25;
const ROCK_PAUSE = 1.1;
const NUMBERS_PAUSE = 7;

interface Rock {
  x: number;
  y: number;
  speed: number;
  /** A plain rock has none. */
  value: number | null;
}

export interface Space {
  /** The middle of the ship. */
  ship: number;
  shots: { x: number; y: number }[];
  rocks: Rock[];
  sum: Sum;
  score: number;
  lives: number;
  cool: number;
  nextRock: number;
  nextNumbers: number;
}

/**
 * Keys and clicks both come through here, which keeps the middle of the ship between 20 and 460.
 */
const steerTo = (state: Space, x: number): void => {
  state.ship = clamp(x, 20, 460);
};

function fire(state: Space, play: Play): void {
  // Holding the key calls this in each step, and cool lets one shot through every quarter of a
  // second.
  if (state.cool > 0) return;
  state.cool = COOL;
  state.shots.push({ x: state.ship, y: 320 });
  play.sound('shoot');
}

/** Rocks fall, and among them the answer of the sum. */
export const spaceRules: Rules<Space> = {
  fresh: ({ ask }) => ({
    ship: 240,
    shots: [],
    rocks: [],
    sum: ask(),
    score: 0,
    lives: 3,
    cool: 0,
    nextRock: 0,
    nextNumbers: 2,
  }),
  status: ({ score, lives, sum }) => `Очки: ${score} из ${GOAL} · ${hearts(lives)} · сбей ответ: ${sum.q}`,
  best: ({ score }, seconds) => reached(score, GOAL, seconds),
  key(state, code, play) {
    if (code === 'Space') fire(state, play);
  },
  click(state, x, _y, play) {
    steerTo(state, x);
    fire(state, play);
  },
  step(state, dt, play) {
    // Gives -1, 0 or 1, and both arrows together cancel out.
    const steer = Number(play.held('ArrowRight')) - Number(play.held('ArrowLeft'));
    steerTo(state, state.ship + steer * SHIP_SPEED * dt);
    state.cool -= dt;
    if (play.held('Space')) fire(state, play);
    dropRocks(state, dt, play);
    for (const shot of state.shots) shot.y -= SHOT_SPEED * dt;
    for (const rock of state.rocks) rock.y += rock.speed * dt;
    hitRocks(state, play);
    state.shots = state.shots.filter(({ y }) => y > -10);
    hitShip(state, play);
    // A rock that falls past the ship costs nothing.
    state.rocks = state.rocks.filter(({ y }) => y < 390);
    if (state.score >= GOAL) play.finish(true, 'Космос под защитой!');
  },
};

function dropRocks(state: Space, dt: number, { random }: Play): void {
  state.nextRock -= dt;
  if (state.nextRock <= 0) {
    state.nextRock = ROCK_PAUSE;
    state.rocks.push({ x: 20 + random() * 440, y: -20, speed: 50 + random() * 40, value: null });
  }
  state.nextNumbers -= dt;
  if (state.nextNumbers > 0) return;
  state.nextNumbers = NUMBERS_PAUSE;
  // The numbers start 160 pixels apart, at 80, 240 and so on. They need 10.5 seconds to leave the
  // field and a new set comes after 7, so two sets can be in flight.
  for (const [i, value] of amongOthers(state.sum.a, 2, random).entries())
    state.rocks.push({ x: 80 + 160 * i, y: -30, speed: 40, value });
}

/** A shot may hit several rocks at once. */
function hitRocks(state: Space, play: Play): void {
  const used = new Set<Space['shots'][number]>();
  // Walks over a copy, since both this loop and score put a new list in state.rocks.
  for (const rock of [...state.rocks]) {
    // The answer takes the other numbers with it.
    if (!state.rocks.includes(rock)) continue;
    // Used shots stay in the list until the loop ends, which is what lets one shot break several
    // rocks.
    const shot = state.shots.find(({ x, y }) => Math.hypot(x - rock.x, y - rock.y) < 20);
    if (!shot) continue;
    used.add(shot);
    state.rocks = state.rocks.filter(other => other !== rock);
    score(state, rock, play);
  }
  state.shots = state.shots.filter(shot => !used.has(shot));
}

function score(state: Space, { x, y, value }: Rock, play: Play): void {
  if (value === null) {
    state.score += 1;
    play.sound('break');
    play.burst(x, y, '#B98F66', '+1');
  } else if (value === state.sum.a) {
    state.score += 3;
    state.sum = play.ask();
    // Numbers of the old sum must go, or they would be judged by the new answer. The new ones come
    // when nextNumbers runs out.
    state.rocks = state.rocks.filter(rock => rock.value === null);
    play.sound('good');
    play.burst(x, y, '#FFE14D', '+3');
  } else {
    // A wrong number takes 2 points but never leads below zero: from 1 the score goes to 0.
    state.score = Math.max(0, state.score - 2);
    play.sound('bad');
    play.burst(x, y, '#9CA3AF', '−2');
  }
}

function hitShip(state: Space, play: Play): void {
  const isHitting = ({ x, y }: Rock) => y > 310 && Math.abs(x - state.ship) < 26;
  // Counted before the rocks are removed, as each one costs a life.
  const hits = state.rocks.filter(isHitting).length;
  if (hits === 0) return;
  state.rocks = state.rocks.filter(rock => !isHitting(rock));
  // Two rocks at once with one life left would give -1, and the test for 0 below would miss the
  // end.
  state.lives = Math.max(0, state.lives - hits);
  play.sound('hit');
  play.burst(state.ship, 320, '#E0503C');
  if (state.lives === 0) play.finish(false, `Корабль подбит. Очки: ${state.score}`);
}
