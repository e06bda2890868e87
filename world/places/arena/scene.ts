import type { Avatar } from '../../characters/avatar_parts';
import { heroAvatar } from '../../characters/own_hero';
import { turnTowards } from '../../core/heading';
import { WNET } from '../../core/net';
import { orbitDist, orbitDrag, orbitPitch, orbitYaw, setCam, turnOrbit } from '../../core/orbit';
import type { Peer } from '../../core/peer';
import { P } from '../../core/player';
import { sparkBurst } from '../../drawing/sparks';
import { arSpinTick, bowDown, holdGuard } from '../../fighting/blows';
import { dressFighter } from '../../fighting/gear';
import { heroOf } from '../../net/figures';
import { botFigure, FOE_GLOVES, showBot } from './bot_figure';
import { showShield, showWarning } from './effects';
import { AR_MOVES, type ArFighter } from './fighter';
import { bearing } from './hits';
import { keepInRing } from './layout';
import { AR, arFoePos } from './state';

const MY_GLOVES = '#E0503C';
const LYING = 1.45;
/** The camera looks on from the side; upright screens are too narrow for that and see the foe from behind the hero. */
const CAMERA = { aside: 0.95, behind: 0.4, pitch: 0.32, distance: 10 };

const isMatch = () => AR.ph === 'count' || AR.ph === 'fight' || AR.ph === 'ko';

/** How the fighters stand, lie and hold their fists; once they have been placed. */
export function showFighters(dt: number): void {
  const { me, foe, ph } = AR;
  if (ph === 'over') faceEachOther(dt);
  const { g } = heroAvatar;
  g.position.copy(P.pos);
  g.rotation.y = P.yaw;
  arSpinTick();
  dressFighter(heroAvatar, AR.cfg.lv, MY_GLOVES);
  pose(heroAvatar, me, dt);
  if (ph === 'ko' && me?.ko && Math.random() < 5 * dt)
    sparkBurst({ x: P.pos.x, y: P.pos.y + 2, z: P.pos.z }, '#FFC93C');
  showBot(dt);
  if (botFigure) pose(botFigure, foe, dt);
  shieldTick();
  warningTick();
}

function pose(figure: Avatar, fighter: ArFighter | null, dt: number): void {
  const { rotation } = figure.g;
  const isDown = isMatch() && fighter?.ko === true;
  rotation.z += ((isDown ? LYING : 0) - rotation.z) * Math.min(1, 10 * dt);
  holdGuard(figure, isMatch() && !isDown ? (fighter?.blk ? 'block' : 'ready') : undefined);
}

export function showFoePeer(peer: Peer, dt: number): void {
  const figure = heroOf(peer);
  const { foe } = AR;
  if (!figure || foe?.id !== peer.id) return;
  dressFighter(figure, foe.lv, FOE_GLOVES);
  pose(figure, foe, dt);
}

/** At arm's length, so that no heads meet when they bow. */
function faceEachOther(dt: number): void {
  const foe = arFoePos();
  if (!foe || AR.koT <= 0) return;
  const ahead = bearing(P.pos, foe);
  P.yaw = turnTowards(P.yaw, ahead, 10 * dt);
  if (P.pos.distanceTo(foe) < 2.6) {
    P.pos.x -= Math.sin(ahead) * 4 * dt;
    P.pos.z -= Math.cos(ahead) * 4 * dt;
    keepInRing(P.pos);
  }
  const bot = AR.foe?.bot;
  if (bot) bot.yaw = turnTowards(bot.yaw, bearing(foe, P.pos), 10 * dt);
}

/** It ends as it should among sportsmen. */
export function bow(): void {
  bowDown(heroAvatar);
  const peer = WNET.peers.get(AR.foe?.id ?? '');
  const other = botFigure ?? (peer && heroOf(peer));
  if (other) bowDown(other);
}

function shieldTick(): void {
  const { me, foe } = AR;
  const at = arFoePos();
  if (isMatch() && me?.blk) showShield(P.pos, 0.9);
  else if (isMatch() && foe?.blk && at) showShield(at, foe.bot ? 1.4 : 0.9);
  else showShield(null);
}

/** A ring around the bot grows until its blow lands. */
function warningTick(): void {
  const foe = AR.ph === 'fight' ? AR.foe : null;
  const bot = foe?.bot;
  if (!bot || bot.wind <= 0 || foe.stun > 0) return showWarning(null);
  const isSuper = AR_MOVES[bot.kind].sup === 1;
  const grown = (bot.windTot - bot.wind) * (isSuper ? 2 : 3);
  showWarning(bot.pos, (isSuper ? 2.2 : 1) + grown, isSuper ? '#FFB020' : '#FF4D4D');
}

export function cameraTick(dt: number): void {
  if (AR.shake > 0) {
    turnOrbit((Math.random() - 0.5) * 0.05 * AR.shake, (Math.random() - 0.5) * 0.04 * AR.shake);
    AR.shake = Math.max(0, AR.shake - 2.5 * dt);
  }
  const foe = arFoePos();
  if (!isMatch() || !foe || orbitDrag) return;
  const share = Math.min(1, 2 * dt);
  const aside = innerWidth < innerHeight ? CAMERA.behind : CAMERA.aside;
  setCam(
    turnTowards(orbitYaw, bearing(foe, P.pos) + aside, 2.2 * dt),
    orbitPitch + (CAMERA.pitch - orbitPitch) * share,
    orbitDist + (CAMERA.distance - orbitDist) * share,
  );
}
