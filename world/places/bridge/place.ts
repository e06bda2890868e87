/*
 * Runs the glass bridge for the own child on top of the shared round. Each tick first takes over
 * the broken tiles of the round, then looks whether the hero breaks a tile or has reached the
 * finish, and sends that as an action. Hints go from `hintTarget` through a question to
 * `hintAnswered`. `own` holds what this page knows at once, `game.mine` what the shared state says
 * of the same player.
 */
import { html } from '../../../common/html';
import { blockKey } from '../../core/blocks';
import { showMsg } from '../../core/hud';
import { P } from '../../core/player';
import { askQuestion } from '../../core/questions';
import type { Target } from '../../core/target';
import { fmtTenths } from '../../core/tenths';
import { sparkBurst } from '../../drawing/sparks';
import { GameRound, type Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { standAtStart } from '../../minigames/start_spot';
import { breakGlass, showHint, syncBrokenGlass, tickHint } from './glass';
import { genBridge } from './ground';
import { bridgeRow, FINISH_Z, FIRST_Z, GLASS_Y, glassPairCells, ROWS, TILES, tileAt } from './layout';
import { BRIDGE } from './rules';

const game = new GameRound(BRIDGE);

/** The own child's round. */
const own = { done: false, hints: 0, falls: 0, hinted: new Set<number>() };

/**
 * `own.done` holds at once, before the shared row tells of it; the row still holds after a reload,
 * when `own` starts anew. Either one stops further finishes and hints.
 */
const hasCrossed = () => own.done || game.mine?.done === true;

export const place = gamePlace(game, {
  ground: genBridge,
  layout: () => ({ mg: { Y: GLASS_Y, ROWS, Z0: FIRST_Z, tiles: tilesByCell(), finishZ: FINISH_Z } }),
  yaw: Math.PI,
  help: html`Над бассейном 16 пар стеклянных плиток. В каждой паре одна плитка крепкая, другая бьётся! Прыгай вперёд
    (пробел). Упадёшь — вынырнешь на старте. Перед рядом можно нажать <b>E</b> и решить задание — крепкая плитка на миг
    засветится. Разбитые плитки видны всем!`,
  fallText: 'Плюх! Выныриваем на старте.',
  reset,
  joinLate() {
    reset();
    // A page that was loaded anew goes on counting.
    const { hints = 0, falls = 0 } = game.mine ?? {};
    // Must follow `reset`, which would set both counts back to 0.
    Object.assign(own, { hints, falls });
  },
  tick(dt) {
    // Runs outside of play too, so that glass is mended between rounds; `isOn` only decides
    // whether an own fresh break gets its time of grace.
    syncBrokenGlass(game.state.broken, game.isOn);
    tickHint(dt);
    if (!game.isOn || hasCrossed()) return;
    stepOnGlass();
    // Height and ground are both asked for, so neither a leap across the line nor a swim in the
    // pool below counts as crossing.
    if (P.pos.z > FINISH_Z && P.pos.y > GLASS_Y && P.onGround) finish();
  },
  fall() {
    own.falls++;
    return null;
  },
  target: hintTarget,
  hud: () =>
    html`🌉 ряд <b>${Math.min(ROWS, bridgeRow(P.pos.z))}</b>/${ROWS} · 💡 ${own.hints} · 💦 ${own.falls}${
      game.mine?.done && ' · ✅'
    }`,
  // Whoever has crossed comes first, the fastest on top. `done` has to be compared before `time`,
  // because a row without a finish has time 0.
  results: () =>
    Object.entries(game.state.score)
      .sort(([, a], [, b]) => Number(b.done) - Number(a.done) || a.time - b.time)
      .map(([id, { name, done, time, hints }]) => [
        name,
        done ? `⏱ ${fmtTenths(time)} с` : '—',
        `💡 ${hints}`,
        id,
      ]),
  reward,
});

const tilesByCell = () =>
  new Map(TILES.flatMap(tile => glassPairCells(tile).map(([x, z]) => [blockKey(x, GLASS_Y, z), tile])));

function reset(): void {
  Object.assign(own, { done: false, hints: 0, falls: 0, hinted: new Set() });
  standAtStart(game);
}

function stepOnGlass(): void {
  const { x, y, z } = P.pos;
  // A hero on the glass stands at about 8.5, and 7.9 rounds to 8. Heights from 8.1 to just under
  // 9.1 pass, so a high jump over a tile finds none.
  const tile = Math.round(y - 0.6) === GLASS_Y ? tileAt(x, z) : undefined;
  // A weak tile breaks under a standing hero, or already in the air below 8.85, so that skimming
  // over it doesn't help.
  if (!tile || game.state.safe[tile.r] === tile.s || !(P.onGround || y < GLASS_Y + 0.85)) return;
  // The hero hangs over the hole for some frames.
  if (!breakGlass(tile, true)) return;
  showMsg('Дзынь! Стекло разбилось — плюх в бассейн!', 2.5);
  game.send({ a: 'break', ...tile });
}

function finish(): void {
  own.done = true;
  const time = game.elapsed;
  game.send({ a: 'finish', time: Math.round(time * 10) / 10, hints: own.hints });
  sparkBurst({ x: P.pos.x, y: P.pos.y + 1.5, z: P.pos.z }, '#FFC93C');
  showMsg(`Ура! Мост пройден за ${fmtTenths(time)} с!`, 4);
}

/** One question for each row. */
function hintTarget(): Target | null {
  // Counts from 0 and is the row ahead: 0 on the start platform, 1 from z 7.5 on. The text adds 1
  // for the reader.
  const row = bridgeRow(P.pos.z);
  const isOnGlass = P.onGround && Math.abs(P.pos.y - GLASS_Y - 0.5) < 0.4;
  if (!game.isOn || hasCrossed() || row >= ROWS || own.hinted.has(row) || !isOnGlass) return null;
  return {
    kind: 'mg',
    text: `[E] Подсказка для ${row + 1}-го ряда — реши задание`,
    act: () => askQuestion('mg', 0, isRight => hintAnswered(row, isRight)),
  };
}

function hintAnswered(r: number, isRight: boolean): void {
  // Noted before the answer is judged, so a wrong one uses up the row's question too. `r` is the
  // row from when the question was offered, even if the hero has moved since.
  own.hinted.add(r);
  const s = game.state.safe[r];
  if (!isRight || s === undefined) return showMsg('Подсказки для этого ряда не будет — выбирай сам!', 3);
  own.hints++;
  game.send({ a: 'hint' });
  showHint({ r, s });
  showMsg('Смотри — крепкая плитка светится!', 3);
}

function reward(): Reward {
  // Needs the player's row in the shared score; the medals follow its numbers, not those in `own`.
  const { done, hints, time } = game.mine!;
  if (!done) return { n: 1, text: 'Спасибо за игру! +1 медаль' };
  return hints === 0
    ? { n: 10, text: 'Мост пройден без подсказок! +10 медалей', time }
    : { n: 5, text: 'Мост пройден! +5 медалей', time };
}
