/*
 * Runs the chase on the child's own side: it ties a round of the chase rules to the place and,
 * each frame, turns the shared game state into speed, marks, messages and a status line. What must
 * be remembered between frames sits in own and isLeaving. The tick first follows the host's arena
 * and keeps the hero inside the field, and only then tells, marks and warns. Results and medals
 * are worked out from the state of the game.
 */
import { html, type Markup } from '../../../common/html';
import { clamp, clockText } from '../../../common/numbers';
import { medalsW } from '../../../common/plural';
import { pick } from '../../../common/random';
import { hidesView } from '../../core/collisions';
import { showMsg } from '../../core/hud';
import { ME } from '../../core/me';
import { WNET } from '../../core/net';
import { orbitPitch, setCam } from '../../core/orbit';
import { urlParams, zone } from '../../core/params';
import { P, placeAt } from '../../core/player';
import { sfx } from '../../core/sfx';
import type { Point } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import { showCover } from '../../minigames/cover';
import { GameRound, type ResultRow, type Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { showBots } from '../../net/bots';
import { BOTS } from '../../net/figures';
import { genChase } from './ground';
import { makeMarks, markCatchers, prepareBots } from './heroes';
import { ARENA, ARENA_NAMES, SIDE, SPOTS } from './layout';
import { chaseRules } from './rules';
import { CHASE } from './settings';
import { chaseRunners, isCatcher } from './state';

/**
 * The bots match the mean of three skills: 300, 600 and 0 give 300. It is rounded because the
 * state reads bl as a whole number.
 */
const game = new GameRound(chaseRules(() => Math.round((ME.csk.run + ME.csk.jump + ME.csk.stealth) / 3)));

/** The own child's round. */
const own = {
  /** At the last frame of play; null outside of it. */
  wasCatcher: null as boolean | null,
  /** The others know how well it hides. */
  toldSkill: false,
  /** The second at which it was last warned of standing still. */
  warnedAt: 0,
};

const iCatch = () => game.isOn && isCatcher(game.state, game.me.id);
const isCounting = () => game.isOn && game.state.sub === 'head';
/** Whoever came too late plays in the next game. */
const takesPart = () => game.state.ids.includes(game.me.id);

export const place = gamePlace(game, {
  ground: genChase,
  layout: () => ({ mg: { spots: SPOTS, N: SIDE, arena: ARENA, name: ARENA_NAMES[ARENA] } }),
  isChase: true,
  yaw: 0,
  goal: 'Убегай от ловцов с красным огоньком! Поймали — лови сам.',
  help: html`Двое из 12 — <b>ловцы</b> (красный огонёк над головой). Остальные убегают! Кого коснулся ловец — тот тоже
    становится ловцом. Побеждает <b>последний, кого не поймали</b>. Стоять на месте можно не дольше 2 минут — только бег и
    укрытия! Арена каждый матч новая. 🏅 <b>1000 медалей</b> — победителю, если в матче 4 и больше живых игроков
    (остальных заменяют боты).`,
  start() {
    makeMarks();
    prepareBots();
  },
  begin: lookAround,
  reset() {
    // Null keeps noticeCaught silent for whoever is a catcher from the beginning. toldSkill is
    // left out, as tellSkill resets it by itself.
    Object.assign(own, { wasCatcher: null, warnedAt: 0 });
    // Children take spots by their index in ids, and the rules seat bots from realN on, so the two
    // don't share one. Whoever is not in ids has index -1 and gets SPOTS[0].
    const { x, z } = SPOTS[Math.max(0, game.state.ids.indexOf(game.me.id)) % SPOTS.length]!;
    placeAt({ x, y: 0.5, z });
    lookAround();
  },
  hold: () => (iCatch() && isCounting() ? 'still' : null),
  speed: usual => (game.isOn ? chaseSpeed() : usual),
  fall: () => ({ ...pick(SPOTS), y: 0.5 }),
  tick() {
    buildAsHost();
    P.pos.x = clamp(P.pos.x, 1.3, SIDE - 2.3);
    P.pos.z = clamp(P.pos.z, 1.3, SIDE - 2.3);
    tellSkill();
    showCover(iCatch() && isCounting() ? countdown() : null);
    noticeCaught();
    showBots(game.state.bots);
    // Bots are marked from the countdown to the results, children during play.
    const catchers = game.state.catchers.filter(id => game.isOn || BOTS.has(id));
    // Catchers whose place isn't known here, such as those in another zone, get no ring.
    markCatchers(catchers.map(whereIs).filter(at => at !== undefined));
    warnOfStanding();
  },
  hud,
  results,
  reward,
});

/** Some begin right before a hedge: the camera needs room behind the hero, and best sees its legs too. */
function lookAround(): void {
  const { x, z } = P.pos;
  // Steps along a rising line from the hero to the camera's side: from height 1.9 with slope 0.36
  // it is at 2.62 after 2 blocks. Heights count from the ground's zero, which fits a hero that
  // begins at 0.5.
  const sees = (height: number, slope: number) => (yaw: number) => {
    for (let away = 0.4; away < 6; away += 0.4)
      if (hidesView(x + away * Math.sin(yaw), height + slope * away, z + away * Math.cos(yaw))) return false;
    return true;
  };
  const ways = [0, 1, -1, 2, -2, 3].filter(sees(1.9, 0.36));
  // Best is a way that is clear from the lower line too, then one that is clear from the upper
  // line alone, then plain 0.
  const yaw = ways.find(sees(0.9, 0.53)) ?? ways[0] ?? 0;
  setCam(yaw, orbitPitch);
  P.yaw = yaw + Math.PI;
}

let isLeaving = false;

/** Guests of a room at home may have opened another arena than its host. */
function buildAsHost(): void {
  const { arena } = game.state;
  // The host keeps its own arena. isLeaving stops later frames from asking for the new page again
  // while this one is still running.
  if (isLeaving || game.isAuthority || arena === ARENA) return;
  isLeaving = true;
  const address = new URLSearchParams(urlParams);
  address.set('arena', String(arena));
  location.replace(`?${address}`);
}

function whereIs(id: string): Readonly<Point> | undefined {
  if (id === game.me.id) return P.pos;
  const shown = BOTS.get(id) ?? WNET.peers.get(id);
  return shown?.zone === zone ? shown.pos : undefined;
}

function chaseSpeed(): number {
  const { el } = game.state;
  if (iCatch() && isCounting()) return 0;
  // Full practice adds 30 percent: 5.4 becomes 7.02, and for a catcher 7.72, as long as el is not
  // past REVEAL.
  const practised = CHASE.RUN * (1 + (0.3 * ME.csk.run) / 1000);
  return practised * (iCatch() ? CHASE.CATCH_MUL : 1) * (el > CHASE.REVEAL ? CHASE.HURRY : 1);
}

function tellSkill(): void {
  // Sent once a game, in the first frame of play: toldSkill then follows isOn and is false again
  // when play ends.
  if (game.isOn && !own.toldSkill) game.send({ a: 'sk', t: ME.csk.stealth });
  own.toldSkill = game.isOn;
}

const countdown = () =>
  html`<b>🔴 Ты ловец!</b><span>Считаем до ${Math.max(0, Math.ceil(game.state.t2))}…</span>
    <small>Остальные разбегаются</small>`;

function noticeCaught(): void {
  // Only the change from false counts; null means that there was no play a frame ago.
  if (own.wasCatcher === false && iCatch()) {
    showMsg('Тебя поймали — теперь ты ловец! Лови остальных 🔴', 4);
    sparkBurst({ x: P.pos.x, y: P.pos.y + 1.5, z: P.pos.z }, '#FF4040');
    sfx('catch');
  }
  own.wasCatcher = game.isOn ? iCatch() : null;
}

/** Seconds that the own hero has stood on one spot; only runners may not. */
const stood = () => (game.isOn && takesPart() && !iCatch() ? (game.state.still[game.me.id]?.t ?? 0) : 0);

function warnOfStanding(): void {
  const second = Math.floor(stood());
  // So short a time means that the hero has moved, and the next long stand warns anew.
  if (second < 5) own.warnedAt = 0;
  if (stood() <= 0.75 * CHASE.STILL || second === own.warnedAt) return;
  // With STILL at 120 the first warning comes just after 90 seconds, then at 95, 100 and so on;
  // warnedAt keeps the frames of one second from repeating it.
  if (own.warnedAt > 0 && second % 5 !== 0) return;
  own.warnedAt = second;
  const left = Math.max(1, Math.ceil(CHASE.STILL - stood()));
  showMsg(`⚠️ Двигайся! Через ${left} с тебя поймают за стояние на месте.`, 2.5);
}

function hud(): Markup {
  if (!game.isOn) return html`🏃 погоня`;
  const { catchers, el } = game.state;
  const role = iCatch() ? html`🔴 <b>ты ловец</b>` : html`🏃 <b>беги!</b>`;
  const left = Math.max(0, Math.ceil(CHASE.CAP - el));
  return html`${takesPart() ? role : '👀 ты в следующей игре'} · бегунов: <b>${
    chaseRunners(game.state).length
  }</b> · ловцов: ${catchers.length}${stood() > 20 && ` · на месте: ${Math.ceil(stood())} с`} · ⏱ ${clockText(left)}${
    el > CHASE.REVEAL && ' · 🔴 ловцы ускорились'
  }`;
}

const ROLES = { winner: '🏆 победитель', runner: '🏃 бегун', catcher: '🔴 ловец' } as const;
const ORDER = Object.keys(ROLES);

function results(): ResultRow[] {
  const { ids, score } = game.state;
  // An id without a row in score is left out. The rest sort by the order of the keys in ROLES,
  // then by most caught.
  return ids
    .flatMap(id => (score[id] ? [{ id, ...score[id] }] : []))
    .sort((a, b) => ORDER.indexOf(a.role) - ORDER.indexOf(b.role) || b.caught - a.caught)
    .map(({ id, name, bot, role, caught }) => [
      bot ? `${name} 🤖` : name,
      ROLES[role],
      caught > 0 ? `поймал: ${caught}` : '',
      id,
    ]);
}

function reward(): Reward {
  const { winners, realN } = game.state;
  if (!winners.includes(game.me.id)) return { n: 0 };
  // Whoever has lost the others on the way has won against bots.
  const real = WNET.ws && !game.solo ? realN : 1;
  // With fewer than MIN_REAL children the win counts, but brings no medals.
  if (real < CHASE.MIN_REAL) return { n: 0, win: true, real };
  // Three winners get 333 each; the remainder is not given out.
  const n = Math.floor(CHASE.PRIZE / winners.length);
  return { n, text: `Победа в Погоне! +${medalsW(n)}`, win: true, real };
}
