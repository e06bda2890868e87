import { coinsW } from '../../../common/plural';
import { decimal, flag, listOf, oneOf, orElse, type ReadFields, whole } from '../../../common/readers';
import { ENDLESS, gameRules } from '../../minigames/rules';
import type { GameState } from '../../minigames/state';
import { addEnemy, bury, fire, padNumber, readEnemies, readShots, readTowers, walk } from './battle';
import { ENEMY_IDS, TD_ENEMIES } from './enemies';
import { refundOf, TD_TOWERS, TOWER_IDS, upgradePrice } from './towers';
import { levelOf, TD_LEVELS, tdWave } from './waves';

const [EASY] = TD_LEVELS as [(typeof TD_LEVELS)[number]];
/** Seconds to build before the first wave, and before the others. */
const FIRST_BREAK = 20;
const BREAK = 15;
/** Coins for a right answer at the book. */
export const LESSON = 20;

const SIEGE = {
  /** The shared purse. */
  coins: orElse(whole(0), EASY.coins),
  /** What the castle still stands, and what it stood at first. */
  hp: orElse(whole(0), EASY.hp),
  maxHp: orElse(whole(0), EASY.hp),
  /** The wave that runs, or the last one: 0 before the first. */
  wave: orElse(whole(0, 99), 0),
  /** So many make the game. */
  maxW: orElse(whole(1, 99), EASY.waves),
  sub: orElse(oneOf(['build', 'wave']), 'build'),
  /** Seconds left to build. */
  t2: orElse(decimal(), FIRST_BREAK),
  en: orElse(readEnemies, []),
  tw: orElse(readTowers, {}),
  fx: orElse(readShots, []),
  fn: orElse(whole(0), 0),
  /** Who of the wave is still to come, and the seconds to the next. */
  spawnQ: orElse(listOf(oneOf(ENEMY_IDS), 99), []),
  spawnT: orElse(decimal(), 0),
  seq: orElse(whole(1), 1),
  /** The castle has stood all waves. */
  win: orElse(flag, false),
};
type Siege = GameState<ReadFields<typeof SIEGE>>;

/** All players share purse and towers, and defend the castle against one wave after the other. */
export const TD = gameRules(
  {
    state: SIEGE,
    row: {
      /** Towers that this player has built, and coins earned at the book. */
      built: orElse(whole(0), 0),
      coinsQ: orElse(whole(0), 0),
    },
    actions: {
      build: { i: padNumber, k: oneOf(TOWER_IDS) },
      sell: { i: padNumber },
      up: { i: padNumber },
      coins: {},
      go: {},
    },
  },
  {
    time: () => ENDLESS.td,
    start(state) {
      const { hp, coins, waves } = levelOf(state.lvl);
      Object.assign(state, { hp, maxHp: hp, coins, maxW: waves });
    },
    act(state, action, row) {
      if (action.a === 'coins') {
        state.coins += LESSON;
        row.coinsQ += LESSON;
      } else if (action.a === 'go') {
        if (state.sub === 'build') state.t2 = 0;
      } else if (action.a === 'build') {
        const { cost, n } = TD_TOWERS[action.k];
        if (state.tw[action.i] || state.coins < cost) return;
        state.coins -= cost;
        state.tw[action.i] = { k: action.k, lvl: 1, cd: 0, paid: cost };
        row.built++;
        state.log = `${row.name} построил(а) ${whom(n)}`;
      } else if (action.a === 'sell') {
        const tower = state.tw[action.i];
        if (!tower) return;
        const refund = refundOf(tower.paid);
        state.coins += refund;
        delete state.tw[action.i];
        state.log = `${row.name} снёс(ла) башню: +${coinsW(refund)}`;
      } else {
        const tower = state.tw[action.i];
        const price = tower ? upgradePrice(tower.k) : 0;
        if (tower?.lvl !== 1 || state.coins < price) return;
        state.coins -= price;
        tower.paid += price;
        tower.lvl = 2;
        state.log = `${row.name} улучшил(а) башню ⭐`;
      }
    },
    tick(state, dt) {
      if (state.sub === 'build') {
        state.t2 -= dt;
        if (state.t2 <= 0) beginWave(state);
        return;
      }
      spawn(state, dt);
      for (const { k } of walk(state, dt, levelOf(state.lvl).sp)) {
        const { n, dmg } = TD_ENEMIES[k];
        state.hp -= dmg;
        state.log = `${n} добрался до замка! −${dmg}`;
      }
      fire(state, dt);
      state.coins += bury(state, TD_ENEMIES.mini.hp * growth(state.wave));
      if (state.hp <= 0) {
        Object.assign(state, { hp: 0, phase: 'over', log: `Замок пал на волне ${state.wave}` });
      } else if (state.spawnQ.length === 0 && state.en.length === 0) endWave(state);
    },
  },
);

/** Enemies of later waves stand more. */
const growth = (wave: number) => 1 + 0.12 * (wave - 1);

function beginWave(state: Siege): void {
  state.wave++;
  state.sub = 'wave';
  state.spawnQ = tdWave(state.wave, state.lvl);
  state.spawnT = 0;
  state.log = `Волна ${state.wave}${warning(state)}`;
}

function warning({ wave, spawnQ }: Siege): string {
  if (spawnQ.includes('skyboss')) return ' — летит Грозовая туча!';
  if (wave % 5 === 0) return ' — идёт Король слизней!';
  return spawnQ.some(kind => TD_ENEMIES[kind].fly) ? ' — осторожно, летающие!' : '!';
}

function spawn(state: Siege, dt: number): void {
  state.spawnT -= dt;
  const kind = state.spawnT <= 0 && state.spawnQ.shift();
  if (!kind) return;
  const { hpMul, sp } = levelOf(state.lvl);
  addEnemy(state, kind, TD_ENEMIES[kind].hp * growth(state.wave) * hpMul);
  state.spawnT = kind === 'boss' || kind === 'skyboss' ? 2 : 0.9 / sp;
}

function endWave(state: Siege): void {
  const { wave, maxW } = state;
  if (wave >= maxW) {
    Object.assign(state, { phase: 'over', win: true, log: `Все ${maxW} волн отбиты!` });
    return;
  }
  const bonus = 10 + 2 * wave;
  state.coins += bonus;
  Object.assign(state, { sub: 'build', t2: BREAK, log: `Волна ${wave} отбита! +${coinsW(bonus)}` });
}

/** A tower's name as it is said of what somebody has built. */
const whom = (name: string) => name.toLowerCase().replace(/а$/, 'у').replace(/я$/, 'ю');
