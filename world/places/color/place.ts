/*
 * Ties the colour game to the page: it describes the place to `gamePlace`, and on every tick
 * brings floor, cup, coins, crowd and banner in line with `game.state`. What happens to the hero
 * goes the other way, as messages: a fall, the finish, a coin. Until the state reflects them,
 * `own` remembers what was already sent, so `reset` must clear it before another round. The same
 * level number decides throughout whether the dance floor or the run is meant.
 */
import { html, type Markup } from '../../../common/html';
import { spread } from '../../../common/random';
import { heroAvatar } from '../../characters/own_hero';
import { publish } from '../../core/exports';
import { showMsg } from '../../core/hud';
import { WNET } from '../../core/net';
import { orbitYaw, setCam } from '../../core/orbit';
import { P, placeAt } from '../../core/player';
import { sfx } from '../../core/sfx';
import { W } from '../../core/world_record';
import { showBanner } from '../../minigames/countdown';
import { showRing } from '../../minigames/foot_ring';
import { GameRound, type OwnButton, type Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { colorHallQueue } from '../../net/team_queue';
import { showGathering, showTask } from './banner';
import { levelRows, otherMode } from './choice';
import { showCoins } from './coins';
import { showCrowd } from './crowd';
import { showCup } from './cup';
import { forgetFloor, paintColorFloor } from './floor';
import { genColor } from './ground';
import { ARENA, FLOOR_Y, middleOf, runFinishZ } from './layout';
import { CFL, colorLevel, STEPS } from './levels';
import { colorReward, hasNext, resultRows } from './results';
import { COLOR } from './rules';
import { paintColorTheme } from './theme';
import { cfTiles } from './tiles';
import { CFU } from './unlocked';

const game = new GameRound(COLOR);

/** What the own child has told of its round, and what it gets for it. */
const own = { out: false, fin: false, coins: new Set<number>(), prize: null as Reward | null };

/** In the shared hall nobody plays: its lobby brings children together, or starts a game with bots. */
let isHall = false;
/**
 * True when the place was opened with an `auto` value; the lobby then shows how many players have
 * gathered.
 */
let startsAlone = false;

/** How steeply the camera looks down on the dance floor: the tiles count, not the heads. */
const FROM_ABOVE = 0.65;

const OWN_RING = '#FFFFFF';

/**
 * Read from the state on each call, because the level can change between rounds.
 */
const isRun = () => colorLevel(game.state).mode === 'run';

export const members = { cfTiles, CFU, CFL };

export const place = gamePlace(game, {
  ground: genColor,
  layout: () => ({ mg: { Y: FLOOR_Y, X0: ARENA.x0, Z0: ARENA.z0, N: ARENA.n } }),
  goal: 'Встань на плитку названного цвета — остальные пропадут!',
  help: html`Звучит задание: цвет по-русски, по-английски или пример. Успей встать на плитку нужного цвета — остальные
    пропадут! Собирай монетки на плитках. Выбери режим: «Квадрат» — продержись все раунды на танцполе, «Забег» — добеги
    до золотого кубка за отведённое время (плитки то пропадают, то возвращаются; упал — проиграл); кубок даёт медали. И
    концепцию (локацию): сложность растёт, победа открывает следующую. Если игроков нет — рядом боты!`,
  levels: () => levelRows(game.state.lvl),
  startText: () => (isHall ? '🎮 Играть' : 'Начать игру'),
  startRound() {
    if (isHall) colorHallQueue(game.state.lvl);
    else game.send({ a: 'start' });
  },
  start: () => publish(members),
  begin({ color, auto }) {
    // Filled in place and not replaced: `members` and the lobby's choice hold this very object.
    Object.assign(CFU, color);
    startsAlone = auto !== null;
    isHall = WNET.pub && !startsAlone;
    game.solo = isHall;
  },
  reset,
  joinLate() {
    reset();
    standOnColor();
  },
  tick(dt) {
    const { state } = game;
    paintColorTheme(state.phase === 'lobby' ? 0 : colorLevel(state).th);
    // This comes before the coins, which are shown only where a tile lies. Otherwise a coin would
    // hang in the air for a frame after its tile has gone.
    paintColorFloor(state);
    showCup(state, dt);
    // It runs before `takeCoins`, so a fall noticed in this frame already stops the collecting.
    if (game.isOn) watchHero();
    takeCoins();
    showCrowd(state, dt);
    // Some of the crowd look just like it.
    showRing(heroAvatar, state.phase === 'lobby' ? null : OWN_RING);
    tellTask();
  },
  hud,
  // Goes by the row in the state and not by `own.out`, so it turns true only once the fall has
  // been recorded there.
  isOver: () => game.isOn && game.mine?.out === true,
  results: () => resultRows(game.state),
  reward() {
    // Worked out on the first call and kept until `reset`, so later changes of the state don't
    // alter the prize.
    own.prize ??= colorReward(game.state, game.mine!);
    return own.prize;
  },
  overTitle: () => (game.isOn ? 'Ты упал(а)!' : ''),
  overButtons,
  overWait: () =>
    game.isOn
      ? 'Остальные ещё играют. Можно выйти или дождаться итогов — тогда появится «Играть снова».'
      : 'Хозяин комнаты выбирает следующий уровень…',
});

function reset(): void {
  Object.assign(own, { out: false, fin: false, coins: new Set(), prize: null });
  // A new round may look the same to the painter as the last one; this makes it lay the tiles
  // again anyway.
  forgetFloor();
  if (!isRun()) {
    setCam(orbitYaw, FROM_ABOVE);
    return placeAt({ x: W.spawn.x + spread(3), y: W.spawn.y, z: W.spawn.z + spread(3) });
  }
  // Down the track.
  setCam(Math.PI, 0.38);
  P.yaw = 0;
  // Between 6 and 11 along the track: on the planks of the start, which end before the first tiles
  // at 14.
  placeAt({ x: 78 + spread(4), y: FLOOR_Y + 0.5, z: 6 + 5 * Math.random() });
}

/** For whoever comes to the dance floor in the middle: the other tiles may be gone. */
function standOnColor(): void {
  const { state } = game;
  // Before the first round there is no target to stand on, and in the run a latecomer keeps the
  // place at the start that `reset` gave.
  const tile = !isRun() && state.k > 0 && cfTiles(state, 0).find(({ c }) => c === state.target);
  if (tile) placeAt({ ...middleOf(tile), y: W.spawn.y });
}

/** Each thing is told once: the answer may take a moment. */
function watchHero(): void {
  // The own flags bridge the time until the answer, the row covers what the state already knows.
  if (own.out || own.fin || game.mine?.out || game.mine?.fin) return;
  const { y, z } = P.pos;
  // The hero stands at about 6.5 and the mats lie at 0, so the fall is told on the way down, below
  // 5.
  if (y < FLOOR_Y - 1) {
    own.out = true;
    game.send({ a: 'out' });
    const told = isRun()
      ? 'Упс! Ты упал(а) — до кубка не добежать.'
      : 'Упс! Ты на подушках — теперь смотри и болей за друзей!';
    showMsg(told, 4);
  } else if (isRun() && z >= runFinishZ(colorLevel(game.state)) + 0.3 && y > FLOOR_Y - 0.3) {
    // With the finish at 86, as at level 6, this needs z of at least 86.3. The height keeps out
    // whoever crosses the line while falling.
    own.fin = true;
    game.send({ a: 'fin' });
    sfx('coin');
    showMsg('Кубок твой! 🏆', 3);
  }
}

function takeCoins(): void {
  // `showCoins` also draws, so it has to be called even when the hero may not collect anything.
  for (const { id } of showCoins(game.state)) {
    if (!game.isOn || own.out || game.mine?.out || own.coins.has(id)) continue;
    // The coin stays among the touched ones until the state lists it as taken; without this it
    // would be sent again every frame.
    own.coins.add(id);
    game.send({ a: 'coin', id });
    sfx('coin');
  }
}

/**
 * During 'ready' the banner is left as it is. Otherwise it is cleared whenever there is neither a
 * task nor a gathering to show, also for a child who is out.
 */
function tellTask(): void {
  const { phase, sub } = game.state;
  if (phase === 'play' && sub !== 'wait' && !game.mine?.out) showTask(game.state);
  else if (phase === 'lobby' && startsAlone) showGathering(game.players.length);
  else if (phase !== 'ready') showBanner(null);
}

function hud(): Markup {
  const { state, mine } = game;
  const { limit, rounds } = colorLevel(state);
  const coins = html`💰 <b>${mine?.coins ?? 0}</b>`;
  // Seconds are rounded up: with a limit of 100 and 99.2 gone it still shows 1, and 0 only when
  // the time is over.
  if (isRun())
    return html`🏁 ур.<b>${state.lvl}</b> · ⏱ <b>${Math.max(0, Math.ceil(limit - state.el))}</b>\u00A0с · 🏆 добежало: ${
      state.fins.length
    } · ${coins}`;
  // Bots have rows in the score too, so they count among those standing.
  const standing = Object.values(state.score).filter(({ out }) => !out).length;
  // Nobody hears of a latecomer who only stands well, and it would win nothing.
  const isUnknown = game.isOn && !mine;
  return html`🎨 ур.<b>${state.lvl}</b> · раунд <b>${state.k}</b>/${rounds} · на ногах: ${standing} · ${
    isUnknown ? '👀 возьми монетку — и ты в игре!' : coins
  }`;
}

function overButtons(): OwnButton[] {
  // Between games only the one with authority gets buttons; for the others `overWait` explains the
  // wait.
  if (game.isOn || !game.isAuthority) return [];
  const { lvl } = game.state;
  // The level goes first, so that the start which follows applies to it.
  const play = (to: number) => () => {
    game.send({ a: 'lvl', lvl: to });
    game.send({ a: 'start' });
  };
  const again = { label: `🔁 Играть снова: ${CFL[lvl]!.name}`, go: play(lvl) };
  const other = lvl > STEPS ? '🟦 Сыграть в «Квадрат»' : '🏁 Сыграть в «Забег»';
  const buttons = [again, { label: other, go: play(otherMode(lvl)) }];
  // `hasNext` also guards the lookup of `lvl + 1` below, which has no entry after the last level.
  if (!game.mine?.win || !hasNext(lvl)) return buttons;
  return [{ label: `▶ Дальше: ${CFL[lvl + 1]!.name}`, go: play(lvl + 1) }, ...buttons];
}
