/*
 * Sets up a school round, moves it on and decides how it ends. start and tick change the state
 * they are given, and act hands an action to schoolAct. The order within a tick matters: timers
 * first, then absent players, then what the children touch, then the director and guards, and last
 * the check for the end. Chance is passed in from outside, so a seeded one repeats a round.
 */
import { pick } from '../../../common/random';
import { ENDLESS, gameRules } from '../../minigames/rules';
import type { Players } from '../../net/round';
import { SCHOOL_ACTIONS, schoolAct, schoolKeyFound } from './actions';
import { directorThink } from './director';
import { distance, freeCell } from './grid';
import { guardThink, newGuard } from './guards';
import { hideKeys, layBananas } from './hiding_keys';
import { SCHOOL, schoolFloorOf } from './layout';
import { SCHOOL_LEVELS, schoolLevel, schoolTimeCap } from './levels';
import { activePlayers, effect, type Runner, schoolPlayers } from './pursuit';
import { keysW, unlockedLevel } from './reward';
import { freshDirector, MOST_PLAYERS, SCHOOL_STATE, type SchoolPlayer, type SchoolState } from './state';

export const SCHOOL_RULES = gameRules(
  { state: SCHOOL_STATE, row: {}, actions: SCHOOL_ACTIONS },
  {
    time: () => ENDLESS.school,
    mostLevel: SCHOOL_LEVELS.length,
    // Reads unlockedLevel anew at each call, so a level opened by a reward counts at once.
    isLocked: level => level > unlockedLevel,
    start,
    act(state, action, _row, player) {
      const [runner] = schoolPlayers(state, [player]);
      if (runner) schoolAct(state, action, runner);
    },
    tick,
  },
);

function start(state: SchoolState, players: Players, chance: () => number): void {
  // Players beyond MOST_PLAYERS get no entry in pl.
  const team = players.slice(0, MOST_PLAYERS);
  // n and pl are filled before the keys are hidden, because a larger team has to find more of
  // them.
  state.n = team.length;
  state.pl = Object.fromEntries(team.map(({ id }) => [id, newPlayer(state.score[id]!.name)]));
  hideKeys(state, chance);
  layBananas(state, chance);
  const { guards, name } = schoolLevel(state);
  state.guards = guards.map(post => newGuard(post, chance));
  const start = pick(
    SCHOOL.wps.filter(({ g, room }) => g === 0 && room !== undefined),
    chance,
  );
  // The order of the parts matters: the chosen cell and the pause replace the values of the fresh
  // director.
  state.dir = { ...freshDirector(), ...freeCell(start), pause: 3 };
  const more = state.n > 1 ? ` (команда из ${state.n}: +${3 * (state.n - 1)})` : '';
  state.log = `Уровень ${state.lvl} «${name}»: найди ${keysW(state.need)}${more}. Директор уже ходит по школе.`;
}

const newPlayer = (name: string): SchoolPlayer => ({
  name,
  hid: -1,
  frz: 0,
  tp: 0,
  esc: false,
  caught: 0,
  nz: false,
  sn: false,
  lft: null,
  out: false,
});

/** Without time nothing moves: the page that decides is paused. */
function tick(state: SchoolState, dt: number, players: Players, chance: () => number): void {
  if (dt === 0) return;
  state.el += dt;
  for (const own of Object.values(state.pl)) own.frz = Math.max(0, own.frz - dt);
  if (state.pop) state.pop.t -= dt;
  if (state.pop && state.pop.t <= 0) state.pop = null;
  awaitAbsent(state, dt, players);
  for (const runner of activePlayers(state, players)) {
    takeBananas(state, runner);
    takeAtticKey(state, runner);
    getOut(state, runner);
  }
  // Asked for anew, because getOut may just have set esc for somebody.
  const hunt = { state, runners: activePlayers(state, players), chance };
  directorThink(hunt, dt);
  for (const guard of state.guards) guardThink(hunt, guard, dt);
  end(state);
}

/** Seconds that the others wait for somebody who has left. */
const PATIENCE = 12;

function awaitAbsent(state: SchoolState, dt: number, players: Players): void {
  for (const [id, own] of Object.entries(state.pl)) {
    // Whoever is out stays out: coming back later does not clear it here.
    if (own.out || id === players[0]?.id) continue;
    const isHere = players.some(player => player.id === id);
    if (isHere && own.lft !== null) {
      own.lft = null;
      state.log = `✅ ${own.name} вернулся(лась) в игру!`;
    }
    if (isHere) continue;
    if (own.lft === null) {
      own.lft = PATIENCE;
      if (!own.esc) state.log = `⏳ ${own.name} потерял(а) связь или вышел(ла). Ждём возвращения 10 секунд…`;
    }
    own.lft -= dt;
    if (own.lft > 0) continue;
    // hid is reset too, so that nobody who has left stays in a locker.
    Object.assign(own, { lft: null, out: true, hid: -1 });
    state.log = `${own.name} не вернулся(лась) — команда продолжает без него.`;
  }
}

const MOST_BANANAS = 3;

function takeBananas(state: SchoolState, { pos }: Runner): void {
  for (const banana of state.traps) {
    // The floors lie one behind another along z, so z alone tells the floor.
    const isThere = schoolFloorOf(banana.z) === schoolFloorOf(pos.z) && distance(banana, pos) < 1.4;
    // Looked at for each banana, as tn grows in the loop: with two in hand and two in reach, one
    // is taken and the other stays.
    if (banana.got || !isThere || state.tn >= MOST_BANANAS) continue;
    banana.got = true;
    state.tn++;
    // Keep the words "Нажми G" as they are: forThisDevice looks for them to name the button
    // instead.
    state.log = `🍌 Ловушка у ${state.n > 1 ? 'команды' : 'тебя'} (${state.tn})! Нажми G, чтобы поставить`;
    effect(state, 'coin', banana);
  }
}

function takeAtticKey(state: SchoolState, { pos, own }: Runner): void {
  const { key } = SCHOOL.attic;
  if (!state.ak || own.hid >= 0 || schoolFloorOf(pos.z) !== 3 || distance(key, pos) >= 1.8) return;
  // Cleared at once, so a second child beside the key in the same step does not find it again.
  state.ak = false;
  schoolKeyFound(state, key, 'с чердака 🏚️');
}

function getOut(state: SchoolState, { pos, own }: Runner): void {
  if (!state.open || pos.z >= 0.9 || Math.abs(pos.x - SCHOOL.exit.x) >= 2.2) return;
  own.esc = true;
  if (state.n > 1) state.log = `🚪 ${own.name} выбрался(лась) на свободу!`;
}

function end(state: SchoolState): void {
  const team = Object.values(state.pl).filter(({ out }) => !out);
  // every is true for an empty list, so without the length test a team that has wholly left would
  // win. Escape is asked before the time, so getting out in the last step still wins.
  if (team.length > 0 && team.every(({ esc }) => esc)) {
    // Alone, no catch gives 3 stars, one or two give 2, and more give 1. A team of two keeps 2
    // stars up to four catches.
    const stars = state.caught === 0 ? 3 : state.caught <= 2 * state.n ? 2 : 1;
    const news = state.n > 1 ? 'Все выбрались из школы!' : 'Ты сбежал(а) из школы!';
    Object.assign(state, { won: true, stars, phase: 'over', log: `${news} ${'⭐'.repeat(stars)}` });
  } else if (state.el >= schoolTimeCap(state)) {
    Object.assign(state, { won: false, phase: 'over', log: 'Прозвенел звонок — не успели сбежать!' });
  }
}
