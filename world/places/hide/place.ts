/*
 * Connects the round's rules with what the own child sees and does in hide and seek. The round's
 * state lives in `game`, and `own` keeps only what concerns this page: the disguise and which
 * messages were shown. `tick` compares the two every frame, announces a change of role, and then
 * draws darkness, bots and disguises. `reset` has to run for each round so that nothing of the
 * last one stays.
 */
import { PointLight } from 'three';
import { html } from '../../../common/html';
import { medalsW } from '../../../common/plural';
import { publish } from '../../core/exports';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { orbitPitch, setCam } from '../../core/orbit';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { showCover } from '../../minigames/cover';
import type { LevelRow, Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { standAtStart } from '../../minigames/start_spot';
import { showBots } from '../../net/bots';
import { BOTS } from '../../net/figures';
import { sendPos } from '../../net/presence';
import { startDarkness, updateHideDarkness } from './darkness';
import { showDisguises } from './disguise';
import { knownProp, nextProp, PROP_NAMES, type PropKind } from './disguises';
import { game, isSeeker } from './game';
import { genHide } from './ground';
import { HOUSE, LAMPS } from './house';
import { HIDE_LEVELS, hideLevel } from './levels';
import { hideMap, hideMaps, hideSpawn, standAt, VIEW } from './maps';
import { type HideBot, hidersLeft } from './rules';
import { resetTorch, seekerTarget, tickTorch } from './seeking';

/** The own child's round. */
const own = { prop: null as PropKind | null, seeks: false, knowsDark: false };

/** The seeker counts while the others hide. */
const isCounting = () => game.isOn && game.state.sub === 'hide' && isSeeker();
const ROLES = { seeker: '🔦 водил(а)', found: '🔎 найден(а)', hider: '🙈 не нашли!' } as const;

/** Whoever came too late plays in the next game: nobody looks for it. */
const takesPart = () => isSeeker() || game.state.hiders.includes(game.me.id);

/**
 * Rounded up, so 0.2 still shows 1, and never below 0.
 */
const secondsLeft = () => Math.max(0, Math.ceil(game.state.t2));

export const members = { HIDE: own };

export const place = gamePlace(game, {
  ground: genHide,
  layout,
  goal: 'Ищи всех, кто спрятался, — или прячься сам!',
  help: html`Один игрок — водящий. Остальные за 25 секунд прячутся в доме: за шкафами, диваном, коробками — или нажимают
    <b>E</b> и превращаются в стул, вазу, мяч! Водящий находит (подойди и <b>E</b>). Реши задание — и фонарик подсветит,
    где прячутся. Найденный помогает водить. Играешь один — ищешь зверят-ботов!`,
  levels,
  start() {
    for (const lamp of LAMPS) {
      const light = new PointLight('#FFE9C4', 0.9, 14, 0);
      // `standAt` gives the height of a hero, so the lamp is raised to just under the ceiling at y
      // 5.
      light.position.copy(standAt(lamp)).setY(4);
      scene.add(light);
    }
    // Creates the lamp that `updateHideDarkness` uses in `tick`, so it must be called before the
    // first dark frame.
    startDarkness();
    publish(members);
    // Rooms are small.
    setCam(VIEW.x, orbitPitch, 6);
  },
  yaw: VIEW.x,
  reset,
  joinLate: reset,
  fall: () => hideSpawn(game.state),
  hold: () => (isCounting() ? 'still' : null),
  seen: () => ({ prop: own.prop }),
  // Furniture conceals the whole peer. Otherwise bots are nameless, and in a running game so is
  // everybody who doesn't seek, or the name would give away the hiding place.
  conceals(peer) {
    if (knownProp(peer.prop)) return 'all';
    return BOTS.has(peer.id) || (game.isOn && !isSeeker(peer.id)) ? 'name' : null;
  },
  tick,
  // Seekers get something to find, all others the next disguise.
  target: () => (isSeeker() ? seekerTarget() : disguiseTarget()),
  hud,
  results: () =>
    Object.entries(game.state.score)
      // Whoever was never found is best, then whoever found most.
      .sort(([, a], [, b]) => Number(b.role === 'hider') - Number(a.role === 'hider') || b.foundN - a.foundN)
      .map(([id, { name, role, foundN }]) => [name, ROLES[role], foundN > 0 ? `нашёл: ${foundN}` : '', id]),
  reward,
});

/** A map's place is its level. */
function layout() {
  // Needs the maps that `genHide` fills in: before that there is no first map to fall back on.
  const { x0, z0, x1, z1 } = HOUSE;
  const spots = hideMap(1).spots.map(standAt);
  return { mg: { spots, house: [x0, z0, x1, z1], lamps: LAMPS, maps: [null, ...hideMaps] } };
}

function reset(): void {
  // `seeks` takes the present role, so whoever already seeks isn't told in `tick` that the role
  // has changed.
  Object.assign(own, { prop: null, seeks: isSeeker(), knowsDark: false });
  resetTorch();
  const { yaw } = hideMap(game.state.lvl);
  setCam(yaw, orbitPitch);
  // The camera stands at `yaw` around the hero, so half a turn more makes the hero look away from
  // it: -π/2 gives π/2.
  P.yaw = yaw + Math.PI;
  standAtStart(game, hideSpawn(game.state));
}

function levels(): LevelRow[] {
  const buttons = HIDE_LEVELS.map(({ ic, name, total, medals }, i) => ({
    lvl: i + 1,
    label: `${ic} ${name}\u00A0· прятальщиков:\u00A0${total}\u00A0· ${medals}\u00A0🏅`,
    on: game.state.lvl === i + 1,
  }));
  return [{ levels: buttons }];
}

function tick(dt: number): void {
  const { phase, lvl, found, bots } = game.state;
  // Dark from the countdown on, and light again as soon as the results show.
  updateHideDarkness(hideLevel(lvl).dark && (phase === 'ready' || phase === 'play'));
  showCover(
    isCounting()
      ? html`<b>🙈 Ты водящий!</b><span>Считаем до ${secondsLeft()}…</span><small>Остальные прячутся</small>`
      : null,
  );
  // Before, the countdown hides the message, and the cover the dark.
  if (game.isOn && !isCounting() && hideLevel(lvl).dark && !own.knowsDark) {
    own.knowsDark = true;
    showMsg('🌙 Тут темно! Видно только вокруг — смотри в оба и включай фонарик-подсказку 🔦', 4);
  }
  // True once per round, when a hider becomes a seeker: it was found, or it takes over from a
  // seeker who left. The disguise goes, as seekers don't wear one.
  if (!own.seeks && isSeeker()) {
    Object.assign(own, { prop: null, seeks: true });
    const wasFound = found.includes(game.me.id);
    showMsg(
      wasFound ? 'Тебя нашли! Теперь помогай водить — ищи остальных.' : 'Водящий ушёл. Теперь водишь ты!',
      4,
    );
  }
  // The results show the hero itself.
  if (phase === 'over') own.prop = null;
  // Found animals drop out of the list, and `showBots` then removes their figures.
  showBots(phase === 'lobby' ? [] : bots.filter(({ id }) => !found.includes(id)).map(shownBot));
  // Comes after all changes to `own.prop`, so a lost disguise is gone in the same frame.
  showDisguises(own.prop);
  tickTorch(dt);
}

/** Each looks another way. */
const shownBot = (bot: HideBot) => ({ ...bot, ...standAt([bot.x, bot.z]), yaw: 7 * bot.x + bot.z });

function disguiseTarget(): Target | null {
  if (!game.isOn || !takesPart()) return null;
  // Each press goes one further: chair, vase, ball, box, plant, then the hero itself.
  const next = nextProp(own.prop);
  const text = next ? `[E] Превратиться: ${PROP_NAMES[next]}` : '[E] Снова стать героем';
  return { kind: 'mg', text, act: () => becomeProp(next) };
}

function becomeProp(prop: PropKind | null): void {
  // Set before sending, as `seen` reads it. The own furniture changes with the next `tick`.
  own.prop = prop;
  showMsg(prop ? `Ты — ${PROP_NAMES[prop]}! Замри…` : 'Ты снова герой.', 2);
  sendPos(true);
}

function hud() {
  if (!game.isOn) return html`🙈 прятки`;
  // Null without a disguise, so the role below falls back to the call to hide.
  const disguise = own.prop && html`🪑 ты — ${PROP_NAMES[own.prop]}`;
  const role = isSeeker() ? html`🔦 <b>ты водящий</b>` : disguise || html`🙈 <b>прячься!</b>`;
  return html`${takesPart() ? role : '👀 ты в следующей игре'} · осталось найти: ${hidersLeft(game.state).length} · ⏱ ${secondsLeft()}`;
}

function reward(): Reward {
  const { lvl, hiders } = game.state;
  const { medals } = hideLevel(lvl);
  // Needs an own entry in the score.
  const { foundN, role } = game.mine!;
  // Came in the middle, and nobody looked for it.
  if (role === 'hider' && !hiders.includes(game.me.id)) return { n: 0 };
  // The full prize of the level, 10 medals on the first, for a hider never found and for a seeker
  // when all are found.
  const won = (text: string) => ({ win: true, n: medals, text: `${text} +${medalsW(medals)}` });
  // Always 2, however many it helped to find afterwards.
  if (role === 'found') return { n: 2, text: 'Хорошо спрятался(-ась)! +2 медали' };
  if (role === 'hider') return won('Тебя так и не нашли!');
  if (hidersLeft(game.state).length === 0) return won('Все найдены!');
  // A seeker who ran out of time gets 2 for each find, and 1 for none: three finds give 6.
  const n = Math.max(1, 2 * foundN);
  return { n, text: `Найдено: ${foundN}. +${n}` };
}
