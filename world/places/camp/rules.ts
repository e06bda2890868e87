import type { Player, Players, Rules } from '../../net/round';
import { act, type CampAction, readCampAction } from './actions';
import { moveWolves, spawnWolves } from './beasts';
import { moveHerd, newHerd } from './herd';
import { SECTORS, TOWER_SPOTS } from './layout';
import { type IsTaken, scatterLogs } from './logs';
import { type CampState, isPlaying, levelOf, readCampState, type Score } from './state';

type Chance = () => number;

/** Seconds. */
const DAY = 50;
const NIGHT = 35;

const OWL_REACH = 16;
const OWL_RESTS = 5;

/**
 * The game goes in steps of this length, in seconds, however fast the host's screen is: along the fence and at its
 * edges the length of a step decides where a beast gets.
 */
const STEP = 1 / 60;

const freshState = (): CampState => ({
  gid: Math.floor(Math.random() * 1e9),
  phase: 'lobby',
  night: 1,
  goal: 10,
  t: DAY,
  fire: 70,
  logs: [],
  wolves: [],
  carry: {},
  score: {},
  seq: 1,
  log: '',
  logSpawn: 4,
  wood: 0,
  build: {
    fence: Array(SECTORS).fill(0),
    stakes: Array(SECTORS).fill(false),
    towers: [false, false],
    big: false,
  },
  animals: newHerd(),
  tcd: [0, 0],
  tfx: null,
});

function rowOf({ score }: CampState, { id, name, hero }: Player): Score {
  score[id] ??= { name, hero, wood: 0, wolves: 0, miss: 0 };
  return score[id];
}

/** What the game asks of the scene. */
interface Surroundings {
  isTaken: IsTaken;
  /** Where players hold a torch. */
  torches(): readonly { x: number; z: number }[];
}

/** Days for gathering, nights for guarding the fire. */
export function campRules({ isTaken, torches }: Surroundings): Rules<CampState, CampAction> {
  /** Seconds that have passed and were too short for a step. */
  let rest = 0;

  function start({ goal, score }: CampState, chance: Chance): CampState {
    const state: CampState = { ...freshState(), goal, phase: 'day' };
    for (const [id, { name, hero }] of Object.entries(score)) rowOf(state, { id, name, hero });
    scatterLogs(state, 12, chance, isTaken);
    return state;
  }

  function step(state: CampState, chance: Chance): void {
    burn(state);
    state.t -= STEP;
    moveHerd(state.animals, STEP, chance);
    if (state.phase === 'day') growLogs(state, chance);
    else {
      guard(state, chance);
      moveWolves(state, STEP, torches(), chance);
    }
    if (state.fire <= 0) Object.assign(state, { fire: 0, phase: 'lose', log: 'Костёр погас…' });
    else if (state.t <= 0) endPhase(state, chance);
  }

  function growLogs(state: CampState, chance: Chance): void {
    if (state.logs.length >= 6 + Math.min(6, levelOf(state))) return;
    state.logSpawn -= STEP;
    if (state.logSpawn > 0) return;
    state.logSpawn = 4;
    scatterLogs(state, 2, chance, isTaken);
  }

  function endPhase(state: CampState, chance: Chance): void {
    const { phase, night, goal } = state;
    if (phase === 'day') {
      Object.assign(state, { phase: 'night', t: NIGHT });
      spawnWolves(state, chance);
      const hasBears = state.wolves.some(({ k }) => k === 'bear');
      state.log = `Ночь ${night}. Из леса идут шакалы${hasBears ? ' и медведи!' : '!'}`;
    } else if (night >= goal) {
      Object.assign(state, { phase: 'win', log: `Вы продержались ${goal} ночей!` });
    } else {
      Object.assign(state, { phase: 'day', night: night + 1, t: DAY, wolves: [] });
      scatterLogs(state, 6, chance, isTaken);
      state.log = `Утро! День ${state.night}.`;
    }
  }

  return {
    fresh: freshState,
    readState: readCampState,
    readAction: readCampAction,
    isRunning: isPlaying,
    apply(state, action, player, _players, chance) {
      if (action.a === 'goal') {
        if (state.phase === 'lobby') state.goal = action.n === 100 ? 100 : 10;
        return state;
      }
      if (action.a === 'start') return isPlaying(state) ? state : start(state, chance);
      if (isPlaying(state)) act(state, action, { id: player.id, row: rowOf(state, player) }, chance);
      return state;
    },
    tick(state, dt, players: Players, chance) {
      for (const player of players) rowOf(state, player);
      rest += dt;
      // Sums of frames miss a step by their last digit.
      for (; rest > STEP - 1e-6; rest -= STEP) if (isPlaying(state)) step(state, chance);
      return state;
    },
  };
}

/** The fire goes down, faster by night and with every day. */
function burn(state: CampState): void {
  const level = levelOf(state);
  const rate = state.phase === 'day' ? 0.75 + 0.1 * level : 1.1 + 0.14 * level;
  state.fire -= rate * (state.build.big ? 0.75 : 1) * STEP;
}

/** The owls throw cones at the beasts that come near their towers. */
function guard(state: CampState, chance: Chance): void {
  for (const [i, [x, z]] of TOWER_SPOTS.entries()) {
    if (!state.build.towers[i]) continue;
    state.tcd[i] = Math.max(0, state.tcd[i]! - STEP);
    if (state.tcd[i] > 0) continue;
    const away = (wolf: { x: number; z: number }) => Math.hypot(wolf.x - x, wolf.z - z);
    const [target] = state.wolves
      .filter(wolf => wolf.d <= 0 && away(wolf) < OWL_REACH)
      .sort((a, b) => away(a) - away(b));
    if (!target) continue;
    state.tcd[i] = OWL_RESTS;
    state.tfx = { n: (state.tfx?.n ?? 0) + 1, i, x: target.x, z: target.z };
    const row: Score = { name: '🦉 Сова', hero: 'bunny', wood: 0, wolves: 0, miss: 0 };
    act(state, { a: 'scare', id: target.id, dmg: 1 }, { id: `owl${i}`, row }, chance);
  }
}
