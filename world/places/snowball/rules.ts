/*
 * Decides a snowball round: who plays on which side, which hits count, how long the cold lasts and
 * who wins. `start` deals out the teams and adds bots, `tick` thaws players, moves the bots and
 * looks for a winner, and `act` books hits. They all change the given state in place, and `frozen`
 * links them: a hit puts its victim there, and no other hit on that victim counts until `tick`
 * takes the entry out.
 */
import type { HeroId } from '../../../common/heroes';
import { gameRules } from '../../minigames/rules';
import { moveBots } from './bots';
import { SNOW_TEAM_NAMES, TEAM_SPAWNS, TEAMS, type Team } from './field';
import { SNOW_FIELDS, type SnowBot, type Surroundings, snowTeamOf, TEAM_SIZE } from './state';

const SNOW_WIN = 15;
const BOT_NAMES = ['Снежок', 'Метелька', 'Пурга', 'Ледок', 'Сугробик', 'Вьюжка'];
const BOT_HEROES: readonly HeroId[] = ['bunny', 'cosmo', 'gym', 'soccer', 'fire', 'police'];

/** Two teams throw snowballs. Bots fill up what children leave. */
export const snowballRules = (around: Surroundings) =>
  gameRules(SNOW_FIELDS, {
    time: () => 180,
    start(state, players) {
      // Children alternate by their order. Three become red, blue, red, which leaves one place for
      // a blue bot.
      for (const [i, { id }] of players.entries()) state.teams[id] = TEAMS[i % 2]!;
      for (const side of TEAMS)
        while (Object.values(state.teams).filter(one => one === side).length < TEAM_SIZE) {
          // The number of bots so far is the new bot's index, so it must be read before the push;
          // ids such as `sb1_0` and `sb1_1` stay distinct.
          const bot = makeBot(state.round, state.bots.length, side);
          state.bots.push(bot);
          state.teams[bot.id] = side;
          state.score[bot.id] = { name: bot.name, hero: 'bunny', hits: 0, got: 0, bot: true };
        }
    },
    tick(state, dt, _players, chance) {
      for (const [id, left] of Object.entries(state.frozen))
        if (left > dt) state.frozen[id] = left - dt;
        else delete state.frozen[id];
      moveBots(state, dt, around, chance);
      const { red, blue } = state.pts;
      const winner = TEAMS.find(side => state.pts[side] >= SNOW_WIN);
      if (winner) {
        const log = `Победили ${SNOW_TEAM_NAMES[winner].toLowerCase()}!`;
        Object.assign(state, { phase: 'over', win: winner, log });
      } else if (state.t <= 0.1) state.win = red === blue ? 'draw' : red > blue ? 'red' : 'blue';
    },
    act(state, { who, gold }, row, { id }) {
      const side = snowTeamOf(state, id);
      const other = snowTeamOf(state, who);
      // `snowTeamOf` looks only at own keys, so a name like 'constructor' has no team and is
      // turned away before `in` could find it on the prototype.
      if (!side || !other || side === other || who in state.frozen) return;
      state.pts[side] += gold ? 2 : 1;
      state.frozen[who] = gold ? 2.2 : 1.3;
      row.hits++;
      const victim = state.score[who];
      if (victim) victim.got++;
      state.log = `${row.name} попал(а) в ${victim?.name ?? 'соперника'}${gold ? ' золотым!' : '!'}`;
    },
  });

function makeBot(round: number, i: number, side: Team): SnowBot {
  const { x, y, z } = TEAM_SPAWNS[side];
  // Even bots start at -1, -4 from the spawn and odd ones at +2, +4, so neighbours in the list do
  // not stand inside each other.
  const [aside, along] = i % 2 === 1 ? [2, 4] : [-1, -4];
  return {
    id: `sb${round}_${i}`,
    name: `🤖 ${BOT_NAMES[i % BOT_NAMES.length]}`,
    team: side,
    hero: BOT_HEROES[i % BOT_HEROES.length]!,
    x: x + aside,
    y,
    z: z + along,
    yaw: 0,
    ammo: 5,
    cd: 1.5 + 0.4 * i,
    tx: x,
    tz: z,
    retarget: 0,
  };
}
