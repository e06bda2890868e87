/*
 * Throws a ball whose landing is told to the rules as a noise for the director. throwBall chooses
 * the place and starts the flight by setting left; tickBall carries the ball there, and land sends
 * the action only when it arrives. There is one mesh with one flight, held in from, to and left.
 */
import { Mesh, SphereGeometry, Vector3 } from 'three';
import { scene } from '../../../core/graphics';
import { showMsg } from '../../../core/hud';
import { P } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import { makeMaterial } from '../../../drawing/materials';
import { sparkBurst } from '../../../drawing/sparks';
import { game, ownPlayer } from '../game';
import { clearSight, scWalk } from '../grid';
import type { Spot } from '../layout';
import { SCC } from '../levels';
import { SC } from './own_view';

const PINK = '#F25C9A';
/** Seconds. */
const FLIGHT = 0.5;
/** Metres. */
const NEAREST = 2;
const FARTHEST = 10;

let ball: Mesh | null = null;
/** Seconds that it still flies. */
let left = 0;
const from = new Vector3();
const to = new Vector3();

/** The farthest free place straight ahead that the child sees. */
export function landing({ x, z }: Spot, yaw: number): Spot {
  const ahead = (way: number) => ({ x: x + Math.sin(yaw) * way, z: z + Math.cos(yaw) * way });
  // Tries 10 metres, then 9, and so on down to 3. If none of them is free and in sight, the ball
  // falls 2 metres ahead.
  for (let way = FARTHEST; way > NEAREST; way--) {
    const spot = ahead(way);
    const isFree = scWalk(Math.round(spot.x), Math.round(spot.z));
    if (isFree && clearSight(x, z, spot.x, spot.z)) return spot;
  }
  return ahead(NEAREST);
}

/** The director goes where it lands. */
export function throwBall(): void {
  const own = ownPlayer();
  if (!game.isOn || !own || own.hid >= 0 || own.frz > 0 || own.esc) return;
  if (SC.ballCd > 0) return showMsg(`Мячик ещё катится… подожди ${Math.ceil(SC.ballCd)} с`, 1.5);
  SC.ballCd = SCC.BALL_CD;
  const { x, z } = landing(P.pos, P.yaw);
  from.copy(P.pos);
  to.set(x, 0.5, z);
  left = FLIGHT;
  sfx('shoot');
  showMsg('⚽ Бросил мячик — директор пойдёт проверять!', 2);
}

export function tickBall(dt: number): void {
  // Stands before the return, because the wait goes on after the ball has landed.
  SC.ballCd = Math.max(0, SC.ballCd - dt);
  if (left <= 0) return;
  if (!ball) {
    ball = new Mesh(new SphereGeometry(0.22, 16, 12), makeMaterial(PINK));
    ball.castShadow = true;
    scene.add(ball);
  }
  left -= dt;
  // The last step may take left below 0, and the ball must not fly past its goal.
  const way = Math.min(1, 1 - left / FLIGHT);
  ball.position.lerpVectors(from, to, way);
  // Replaces the height from the line above by an arc: 1.5 at the start, 1.5 + 2 - 0.5 = 3
  // halfway, and 0.5 at the end.
  ball.position.y = 1.5 + Math.sin(way * Math.PI) * 2 - way;
  ball.visible = left > 0;
  if (left <= 0) land();
}

function land(): void {
  // The round may have ended while the ball was in the air.
  if (!game.isOn) return;
  const { x, z } = to;
  game.send({ a: 'ball', x, z });
  sparkBurst({ x, y: 1, z }, PINK);
  sfx('place');
}
