/*
 * Ties the snowball game to the page: it gives `gamePlace` the ground, the texts, the controls,
 * the prizes and the work of a frame. Teams, points and frozen times are read from `game.state`,
 * while the child's snowballs and the chest's rest are kept in `SB`, and `own` remembers what has
 * already been shown. `reset` prepares both for a round or a late arrival; after that `tick`
 * compares them with the state, so that each new throw or freeze is shown once. Hits go back to
 * the game as actions.
 */
import { html } from '../../../common/html';
import { decimal, oneOf, tupleOf } from '../../../common/readers';
import type { Avatar } from '../../characters/avatar_parts';
import { heroAvatar } from '../../characters/own_hero';
import { publish } from '../../core/exports';
import { heard } from '../../core/heard';
import { showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { orbitYaw, setCam } from '../../core/orbit';
import { zone } from '../../core/params';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import { askQuestion } from '../../core/questions';
import type { Target } from '../../core/target';
import { sparkBurst } from '../../drawing/sparks';
import { FIRST_PERSON, showViewControls, startFirstPerson } from '../../minigames/first_person';
import { showRing } from '../../minigames/foot_ring';
import type { Reward } from '../../minigames/game';
import { gamePlace } from '../../minigames/game_place';
import { standAtStart } from '../../minigames/start_spot';
import { showBots } from '../../net/bots';
import { heroOf } from '../../net/figures';
import { members } from './automation';
import { launchSnowball, tickSnowballs } from './balls';
import { FIELD, ICE_CHEST, PILES, SNOW_TEAM_COLORS, SNOW_TEAM_NAMES, TEAM_SPAWNS, type Team } from './field';
import { game, isFrozen, myTeam, snowHitTest } from './game';
import { genSnowball } from './ground';
import { buildScenery } from './scenery';
import { type SnowState, snowTeamOf } from './state';
import './snowball.css';
import { SB, swingArm, throwSnowball } from './throwing';

const REACH = 1.8;
const MOST_BALLS = 10;
const HANDFUL = 5;
/** How small the cold makes a hero. */
const SHRUNK = 0.94;
/** Seconds until the chest asks again. */
const CHEST_REST = 15;
/** Where the camera stands around the hero, who looks at the other fort. Radians. */
const FACING = { red: -Math.PI / 2, blue: Math.PI / 2 };

/** The own child's round, beside its snowballs. `seen`: the last throw of a bot that was shown. */
const own = { seen: 0, wasFrozen: false, hasBegun: false };

/**
 * The reader for places and speeds in a peer's `sbshot`: three numbers, each from -1000 to 1000,
 * in the order that `pointOf` unpacks.
 */
const vector = tupleOf(decimal(-1000, 1000), decimal(-1000, 1000), decimal(-1000, 1000));

export const place = gamePlace(game, {
  ground: genSnowball,
  layout: () => ({
    spawnR: TEAM_SPAWNS.red,
    spawnB: TEAM_SPAWNS.blue,
    mg: { NX: FIELD.x, NZ: FIELD.z, piles: PILES, chest: ICE_CHEST },
  }),
  yaw: FACING.red,
  goal: 'Бросай снежки в другую команду: первые 15 очков — победа!',
  help: html`Две команды — <b>красные</b> и <b>синие</b>. Бросай снежки: <b>F</b>, клик или кнопка ❄️ (летят туда, куда
    смотрит камера). Снежки кончились — слепи новые у сугроба (<b>E</b>). У ледяного сундука в центре реши задание —
    получишь 3 <b>золотых</b> снежка (попадание = 2 очка). В кого попали — замерзает на секунду. Команда, первой набравшая
    15 очков, побеждает!`,
  start() {
    buildScenery();
    startFirstPerson();
    // Farther back stand the firs.
    setCam(FACING.red, 0.35, 6);
    publish(members);
  },
  reset,
  joinLate: reset,
  hearsPeers: {
    sbshot: heard({ zone: oneOf([zone]), o: vector, v: vector, g: oneOf([0, 1]) }, ({ o, v, g }) =>
      launchSnowball(pointOf(o), pointOf(v), g === 1),
    ),
  },
  // Someone without a team, such as a child who came during the round, returns to the red spawn.
  fall: () => TEAM_SPAWNS[myTeam() ?? 'red'],
  hold: () => (game.isOn && isFrozen() ? 'still' : null),
  // While it counts down the child sees the fort around its hero, and the gaps in it.
  view: () => (game.isOn && FIRST_PERSON.isWanted ? 'own eyes' : null),
  fire: throwSnowball,
  tick,
  target,
  // Both calls may be repeated with the same values: `showFrost` changes the size only when the
  // frost begins or ends.
  showPeer(peer) {
    const hero = heroOf(peer);
    if (!hero) return;
    showTeam(hero, snowTeamOf(game.state, peer.id));
    showFrost(hero, isFrozen(peer.id));
  },
  hud,
  // Score rows without a team are left out, because their owners did not play this round. Bots
  // have both a row and a team, so they are listed too.
  results: () =>
    Object.entries(game.state.score)
      .filter(([id]) => snowTeamOf(game.state, id))
      .sort(([, a], [, b]) => b.hits - a.hits)
      .map(([id, { name, hits, got }]) => [
        `${game.state.teams[id] === 'red' ? '🔴' : '🔵'} ${name}`,
        `🎯 ${hits}`,
        `🥶 ${got}`,
        id,
      ]),
  reward,
});

const pointOf = ([x, y, z]: readonly [number, number, number]) => ({ x, y, z });

/** Lays the colour of its team at a hero's feet. */
const showTeam = (hero: Avatar, team: Team | null) => showRing(hero, team && SNOW_TEAM_COLORS[team]);

/**
 * Remembers who is small now, since the scale itself does not tell. Being weak, it does not keep
 * the avatars of those who have left in memory.
 */
const shrunk = new WeakSet<Avatar>();

function showFrost(hero: Avatar, isCold: boolean): void {
  if (shrunk.has(hero) === isCold) return;
  if (isCold) shrunk.add(hero);
  else shrunk.delete(hero);
  // Multiplying keeps whatever scale the hero had before: 1 becomes 0.94 and then 0.94 / 0.94 = 1
  // again. Without the check above, a hero would shrink further with each call.
  hero.g.scale.multiplyScalar(isCold ? SHRUNK : 1 / SHRUNK);
}

function reset(): void {
  Object.assign(SB, { ammo: HANDFUL, gold: 0, chestCool: 0 });
  // `seen` starts at the number of throws so far, so a late arrival does not get old ones
  // replayed: with `bn` at 7, the first ball shown is number 8.
  Object.assign(own, { seen: game.state.bn, wasFrozen: false, hasBegun: false });
  const team = myTeam() ?? 'red';
  setCam(FACING[team], 0.35);
  // The hero's yaw is half a turn from the camera's, as in `throwSnowball`, so that the hero faces
  // where the camera looks.
  P.yaw = FACING[team] + Math.PI;
  standAtStart(game, TEAM_SPAWNS[team], id => snowTeamOf(game.state, id) === team);
}

/** From the hero's eyes the field lies straight ahead. */
function lookUp(): void {
  // Set first and cleared only by `reset`, so the camera is levelled once a round and the child
  // can then look around freely. The yaw is kept; only the pitch changes.
  own.hasBegun = true;
  if (FIRST_PERSON.isWanted) setCam(orbitYaw, 0.05);
}

function tick(dt: number): void {
  if (game.isOn && !own.hasBegun) lookUp();
  showThrows(game.state);
  tickSnowballs(dt);
  showViewControls(game.isOn && !paused, game.isOn && !paused && !isFrozen());
  // Copies each bot to add the colour, so that the shared state gains no field that its reader
  // does not know.
  showBots(game.state.bots.map(bot => ({ ...bot, nameColor: SNOW_TEAM_COLORS[bot.team] })));
  showTeam(heroAvatar, myTeam());
  swingArm();
  SB.chestCool -= dt;
  // Compares with the frame before, so the sparks and the message come once per freeze.
  // `wasFrozen` must therefore be updated after this check.
  if (isFrozen() && !own.wasFrozen) {
    sparkBurst({ x: P.pos.x, y: P.pos.y + 1, z: P.pos.z }, '#BDE6FF');
    showMsg('Брр! Ты замёрз!', 1);
  }
  own.wasFrozen = isFrozen();
}

/** The bots' balls fly on every page, but only the one that decides sees whom they hit. */
function showThrows({ bs }: SnowState): void {
  for (const { n, by, team, x, y, z, vx, vy, vz } of bs) {
    // The list holds the last throws and stays the same over many frames. Numbers grow along it,
    // so with `seen` at 4 and throws 3, 4, 5, 6 only 5 and 6 are launched.
    if (n <= own.seen) continue;
    own.seen = n;
    const hits = game.isAuthority
      ? (at: { x: number; y: number; z: number }) => {
          const who = snowHitTest(at, team);
          // Sent in the name of the bot that threw, so that the point goes to its row and its
          // team.
          if (who) game.sendFor(by, { a: 'hit', who, gold: false });
          return who !== undefined;
        }
      : undefined;
    launchSnowball({ x, y, z }, { x: vx, y: vy, z: vz }, false, hits);
  }
}

/**
 * Chooses what the action key offers. A pile comes before the chest, and a child at a pile with
 * full hands is offered nothing. `tick` counts `chestCool` down past zero, so only a value above
 * zero means that the chest still rests.
 */
function target(): Target | null {
  if (!game.isOn || !myTeam()) return null;
  if (PILES.some(([x, z]) => isNearOnMap(x, z, REACH)))
    return SB.ammo >= MOST_BALLS ? null : { kind: 'mg', text: '[E] Слепить снежки (+5)', act: makeBalls };
  if (SB.chestCool > 0 || !isNearOnMap(...ICE_CHEST, REACH)) return null;
  const text = '[E] Ледяной сундук: 3 золотых снежка — реши задание';
  return { kind: 'mg', text, act: () => askQuestion('mg', 0, openChest) };
}

function makeBalls(): void {
  // A handful is cut off at the limit: 3 balls become 8, but 8 become 10 and not 13.
  SB.ammo = Math.min(MOST_BALLS, SB.ammo + HANDFUL);
  sparkBurst({ x: P.pos.x, y: P.pos.y + 1, z: P.pos.z }, '#FFFFFF');
  showMsg(`Снежки готовы! ❄️ × ${SB.ammo}`, 1.5);
}

function openChest(isRight: boolean): void {
  // The rest begins after a wrong answer as well as a right one, so guessing cannot be repeated at
  // once. Golden balls add up without a limit, and `throwSnowball` uses them before the ordinary
  // ones.
  SB.chestCool = CHEST_REST;
  if (isRight) SB.gold += 3;
  showMsg(
    isRight
      ? '3 золотых снежка! Попадание = 2 очка ✨'
      : 'Сундук не открылся. Через 15 секунд можно ещё раз.',
    2.5,
  );
}

function hud() {
  const { red, blue } = game.state.pts;
  const team = myTeam();
  const late = game.isOn ? '👀 ты в следующей игре' : 'ты — …';
  return html`<b class="sb-red">🔴 ${red}</b> : <b class="sb-blue">🔵 ${blue}</b> · ${team ? `ты — ${SNOW_TEAM_NAMES[team].toLowerCase()}` : late} · ❄️ <b>${SB.ammo}</b>${SB.gold > 0 && ` · ✨ ${SB.gold}`}`;
}

/**
 * The draw has to be tested before the loss: 'draw' differs from both team names and would
 * otherwise earn 3 instead of 5. Without a team there is no prize.
 */
function reward(): Reward {
  const { pts, win } = game.state;
  const { red, blue } = pts;
  const team = myTeam();
  if (!team) return { n: 0 };
  if (win === 'draw') return { n: 5, text: `Ничья ${red}:${blue}! +5 медалей` };
  if (win !== team) return { n: 3, text: 'Хорошая игра! +3 медали' };
  return { win: true, n: 10, text: `Твоя команда победила ${red}:${blue}! +10 медалей` };
}
