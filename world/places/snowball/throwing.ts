import { round2 } from '../../../common/numbers';
import { heroAvatar } from '../../characters/own_hero';
import { worldClock } from '../../core/clock';
import { showMsg } from '../../core/hud';
import { wsSend } from '../../core/net';
import { orbitPitch, orbitYaw } from '../../core/orbit';
import { zone } from '../../core/params';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import type { Point } from '../../core/world_record';
import { FIRST_PERSON, lookAhead } from '../../minigames/first_person';
import { launchSnowball } from './balls';
import type { Team } from './field';
import { game, isFrozen, myTeam, snowHitTest } from './game';

/** Seconds between two throws, and of the arm's swing. */
const PAUSE = 0.45;
const SWING = 0.3;
/** Seconds that a guest sees somebody frozen who is free again at the host's. */
const LATE = 0.2;

/** The own child's snowballs. `cool`: when it may throw again, by the world's clock; `chestCool`: seconds until the chest asks. */
export const SB = { ammo: 5, gold: 0, cool: 0, chestCool: 0 };

export function throwSnowball(): void {
  const team = myTeam();
  if (!game.isOn) return;
  // Whoever came during the round has no team yet.
  if (!team) return showMsg('👀 Ты в следующей игре!', 2);
  if (isFrozen()) return showMsg('Ты замёрз! Секундочку…', 1);
  if (worldClock < SB.cool) return;
  const gold = SB.gold > 0;
  if (!gold && SB.ammo === 0) return showMsg('Снежки кончились! Слепи новые у сугроба (E).', 2);
  SB.cool = worldClock + PAUSE;
  if (gold) SB.gold--;
  else SB.ammo--;
  P.yaw = orbitYaw + Math.PI;
  sfx('swing');
  const { from, speed } = FIRST_PERSON.isWanted ? fromEyes() : fromShoulder();
  launchSnowball(from, speed, gold, at => hits(at, team, gold));
  wsSend({ t: 'sbshot', zone, o: numbers(from), v: numbers(speed), g: gold ? 1 : 0 });
}

const numbers = ({ x, y, z }: Point) => [x, y, z].map(round2);

function fromEyes(): { from: Point; speed: Point } {
  const { x, y, z } = lookAhead();
  return {
    from: { x: P.pos.x + 0.7 * x, y: P.pos.y + 1.6 + 0.7 * y, z: P.pos.z + 0.7 * z },
    speed: { x: 40 * x, y: 40 * y + 3.6, z: 40 * z },
  };
}

function fromShoulder(): { from: Point; speed: Point } {
  const x = -Math.sin(orbitYaw);
  const z = -Math.cos(orbitYaw);
  return {
    from: { x: P.pos.x + 0.6 * x, y: P.pos.y + 1.5, z: P.pos.z + 0.6 * z },
    speed: { x: 21 * x, y: 2.4 + 9 * Math.max(0, -orbitPitch), z: 21 * z },
  };
}

function hits(at: Point, team: Team, gold: boolean): boolean {
  const who = snowHitTest(at, team);
  if (!who) return false;
  // Whoever is still frozen gives no points.
  const left = game.state.frozen[who] ?? 0;
  if (left <= (game.isAuthority ? 0 : LATE)) showMsg(gold ? 'Золотое попадание! +2' : 'Попал! +1', 1.2);
  game.send({ a: 'hit', who, gold });
  return true;
}

/** After the hero's own motion in a frame. */
export function swingArm(): void {
  const left = SB.cool - PAUSE + SWING - worldClock;
  const { armR } = heroAvatar.parts;
  if (armR && left > 0) armR.rotation.x = -0.3 - (2.3 * left) / SWING;
}
