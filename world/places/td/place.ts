/*
 * Joins the tower defence round to the world: it describes the place to the shared game frame and
 * draws the round's state. Each tick passes the state to the figures, towers and shots, then
 * updates the book, the menu and the banner. What the player does goes the other way, from a
 * target near them through a menu or a question to a message sent to the game. Nothing here
 * changes coins or towers directly.
 */
import { html } from '../../../common/html';
import { coinsW, medalsW } from '../../../common/plural';
import { showMsg } from '../../core/hud';
import { closeMenu, menuFor } from '../../core/list_menu';
import { isNearOnMap } from '../../core/near';
import { pair } from '../../core/place';
import { P } from '../../core/player';
import { askQuestion } from '../../core/questions';
import type { Target } from '../../core/target';
import { showBanner } from '../../minigames/countdown';
import { GameRound, type LevelRow, type Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { standAtStart } from '../../minigames/start_spot';
import { showBook, tickBook } from './book';
import { syncEnemies } from './enemy_figures';
import { genTowerDefence } from './ground';
import { BOOK, CASTLE, MEADOW, path, SPOTS, START } from './layout';
import { buildMenu, TAG, towerMenu } from './menus';
import { prepareLooks } from './prepare';
import { LESSON, TD } from './rules';
import { syncShots, tdFxTick } from './shots';
import './td.css';
import { syncTowers, tickTowers } from './tower_models';
import { refundOf, TD_TOWERS } from './towers';
import { levelOf, TD_LEVELS } from './waves';

const game = new GameRound(TD);

/** Seconds until the book asks again. */
let bookCool = 0;

export const place = gamePlace(game, {
  ground: genTowerDefence,
  // Gives the rules the positions they need, as plain pairs instead of objects. The order of the
  // spots must stay, since a pad is known by its index.
  layout: () => ({
    mg: {
      NX: MEADOW.x,
      NZ: MEADOW.z,
      path: path.map(pair),
      spots: SPOTS.map(pair),
      castle: pair(CASTLE),
      book: pair(BOOK),
    },
  }),
  yaw: 0.75 * Math.PI,
  goal: 'Строй башни у дороги — не пускай слизней в замок!',
  help: html`По дороге к замку ползут волны слизней! Три уровня: 🟢 лёгкий — 10 волн, 🟡 средний — 15 (броненосцы и
    пузыри), 🔴 сложный — 20 волн и <b>летающие враги</b> (пушка их не достаёт!). Подойди к <b>каменной площадке</b> и
    нажми <b>E</b> — поставь башню: 🌰 шишкомёт, ❄️ снеговик (замедляет), ⚡ молния (бьёт цепочкой), 💥 пушка (по
    площади). Монеты дают за слизней и за каждую волну. Мало монет? У <b>Книги знаний</b> возле замка реши задание — +20
    монет.`,
  levels,
  start() {
    // Has to happen before the first tick, because this creates the label that tickBook scales.
    showBook();
    prepareLooks();
  },
  reset: () => standAtStart(game),
  tick(dt) {
    const { state } = game;
    syncEnemies(state.en, dt);
    syncTowers(state.tw);
    syncShots(state);
    tickTowers(dt);
    tdFxTick(dt);
    tickBook();
    // Stops at exactly 0, the value that target compares with before it offers the book.
    bookCool = Math.max(0, bookCool - dt);
    // A menu of this place must not outlive the round. The tag keeps menus opened by others
    // untouched.
    if (!game.isOn && menuFor === TAG) closeMenu();
    announceWave();
  },
  target,
  hud() {
    const { hp, maxHp, coins, wave, maxW, lvl, sub, en, spawnQ } = game.state;
    return html`🏰 <b>${hp}</b>/${maxHp} · 💰 <b>${coins}</b> · волна ${wave}/${maxW} · ${levelOf(lvl).name}${
      sub === 'wave' && ` · слизней: ${en.length + spawnQ.length}`
    }`;
  },
  results: () =>
    Object.entries(game.state.score).map(([id, { name, built, coinsQ }]) => [
      name,
      `🏗️ башен: ${built}`,
      `📖 +${coinsQ}`,
      id,
    ]),
  reward,
});

/**
 * Levels count from 1 and the list from 0, hence the shift in both the number and the check.
 */
function levels(): LevelRow[] {
  const buttons = TD_LEVELS.map(({ icon, name, waves, medals }, i) => ({
    lvl: i + 1,
    label: `${icon} ${name} · ${waves} волн · ${medals} 🏅`,
    on: game.state.lvl === i + 1,
  }));
  return [{ levels: buttons }];
}

/** The countdown has the banner for itself. */
function announceWave(): void {
  // In the ready phase it returns without touching the banner. In the other phases it passes null
  // outside a break, which takes the old text away. The time is rounded up, so 3.2 seconds show as
  // 4, and it doesn't go below 0.
  const { phase, sub, wave, t2 } = game.state;
  if (phase === 'ready') return;
  const isBreak = game.isOn && sub === 'build';
  showBanner(
    isBreak
      ? html`<p class="bt">🛠️ Стройте башни! Волна ${wave + 1} через ${Math.max(0, Math.ceil(t2))} с</p>`
      : null,
  );
}

/**
 * Offers one thing at a time, in this order: the book, a pad within reach, then an early start of
 * the wave. The last is offered only during a break and near the starting place.
 */
function target(): Target | null {
  if (!game.isOn) return null;
  if (bookCool === 0 && isNearOnMap(BOOK.x, BOOK.z, 2)) {
    const text = `[E] 📖 Книга знаний: +${LESSON} монет — реши задание`;
    return { kind: 'mg', text, act: () => askQuestion('mg', 1, answered) };
  }
  const pad = nearestPad();
  if (pad >= 0) return padTarget(pad);
  if (game.state.sub === 'build' && isNearOnMap(START.x, START.z, 3))
    return { kind: 'mg', text: '[E] Начать волну сейчас', act: () => game.send({ a: 'go' }) };
  return null;
}

/**
 * The index of the closest pad, or -1 if its middle is 2.2 or more away. With two equally close,
 * the one earlier in the list wins.
 */
function nearestPad(): number {
  const away = SPOTS.map(({ x, z }) => Math.hypot(P.pos.x - x, P.pos.z - z));
  const nearest = Math.min(...away);
  return nearest < 2.2 ? away.indexOf(nearest) : -1;
}

/**
 * A free pad leads to the building menu, a taken one to the menu of its tower. The pad's index
 * goes along in each message, so the game knows which one is meant.
 */
function padTarget(i: number): Target {
  const { coins, tw } = game.state;
  const tower = tw[i];
  if (!tower) {
    // Reads the coins when the key is pressed, since they may have changed after the hint was
    // made.
    const build = () => buildMenu(game.state.coins, k => game.send({ a: 'build', i, k }));
    return { kind: 'mg', text: `[E] Поставить башню (монет: ${coins})`, act: build };
  }
  const { ic, n } = TD_TOWERS[tower.k];
  const choice = tower.lvl === 1 ? 'улучшить или снести' : `снести (+${coinsW(refundOf(tower.paid))})`;
  const change = () =>
    towerMenu(
      tower,
      coins,
      () => game.send({ a: 'up', i }),
      () => game.send({ a: 'sell', i }),
    );
  return { kind: 'mg', text: `[E] ${ic} ${n}: ${choice}`, act: change };
}

function answered(isRight: boolean): void {
  // The wait starts after a wrong answer as well as after a right one, so guessing quickly doesn't
  // pay.
  bookCool = 8;
  if (!isRight) return showMsg('Не получилось — через 8 секунд можно ещё раз.', 2.5);
  // The coins are asked for by message; the line after it merely tells the player.
  game.send({ a: 'coins' });
  showMsg(`+${LESSON} монет! 💰`, 2);
}

/**
 * A win pays the level's full medals. A loss pays by the share of waves beaten, and the wave that
 * was running doesn't count.
 */
function reward(): Reward {
  const { win, wave, lvl } = game.state;
  const { name, waves, medals } = levelOf(lvl);
  if (win)
    return {
      win,
      n: medals,
      text: `Замок выстоял все ${waves} волн (${name} уровень)! +${medalsW(medals)}`,
    };
  const beaten = Math.max(0, wave - 1);
  // If a level had 10 waves and 5 medals, a loss in wave 8 would mean 7 beaten: 3.5 rounds to 4,
  // which is also the cap of 5 - 1. The outer bound grants one medal even when no wave was beaten.
  const n = Math.max(1, Math.min(medals - 1, Math.round((beaten * medals) / waves)));
  return { n, text: `Отбито волн: ${beaten} из ${waves}. +${n}` };
}
