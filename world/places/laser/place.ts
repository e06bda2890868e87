/*
 * Joins the laser game to the world: it hands over ground, controls and hooks, then steps the
 * match frame by frame. Until begin has set LT.ready, tick does nothing; the first ready tick then
 * picks an online or a local match. From there each frame lowers the timers, lets this page or the
 * host decide, and shows the outcome last, so that figures and score match the step just made.
 */
import { connectAnimator } from '../../characters/animator';
import { held } from '../../core/controls';
import { publish } from '../../core/exports';
import { WNET } from '../../core/net';
import type { Place } from '../../core/place';
import { P } from '../../core/player';
import { asksToTurn } from '../../core/turn_note';
import { members } from './automation';
import { announce, ltBegin, ownPace, showState, tell } from './battle';
import { tickBeams } from './beams';
import { showFighters } from './figures';
import { genLaser } from './ground';
import { ltGripTick } from './guns';
import { ltClamp } from './layout';
import { LT, ltAuthority } from './lt';
import { followHost, glide, LT_NEWS, ltLobbyTick, ltNetInit, ltNetSend, takeOverSilent } from './online';
import { fire } from './own_shots';
import { directMatch, runDown } from './rules';
import { ltBuildArena, showFinds } from './scenery';
import { ltBuildUi } from './screen';

export const place: Place = {
  isGame: true,
  ground: genLaser,
  start() {
    LT.tell = tell;
    connectAnimator({ poseArms: ltGripTick });
    ltBuildArena();
    publish(members);
  },
  begin({ lt }) {
    if (!lt) return;
    LT.cfg = lt;
    LT.ready = true;
    ltBuildUi(fire);
  },
  hearsPeers: LT_NEWS,
  // The match has figures of its own for all who play.
  conceals: () => (LT.net ? 'all' : null),
  speed: usual => usual * ownPace(),
  hold: () => (ownPace() === 0 ? 'still' : null),
  fire,
  tick,
};

function tick(dt: number): void {
  if (!LT.ready) return;
  if (!LT.begun) {
    if (!WNET.match && asksToTurn()) return;
    LT.begun = true;
    if (WNET.match && WNET.ws) ltNetInit();
    else ltBegin(null, LT.cfg.mode);
  }
  // Online, the lobby tick takes the place of the whole frame until the match has started.
  if (LT.net && !LT.net.started) return ltLobbyTick();
  const { me } = LT;
  if (!me) return;

  me.yaw = P.yaw;
  me.moving = P.isWalking;
  tickBeams(dt);
  // Needed on guests too: mayFire reads the own cd and stun before the host is asked.
  runDown(LT, dt);
  if (ltAuthority()) {
    if (LT.ph === 'play') takeOverSilent();
    directMatch(LT, dt);
  } else followHost(dt);
  glide(dt);
  announce();
  if (LT.ph === 'play') {
    // Runs on every frame while the key is down; mayFire turns away calls within the pause.
    if (held('KeyF')) fire();
    if (me.stun <= 0) ltClamp(P.pos, true);
  }
  showFighters(dt);
  showFinds(LT);
  showState(me);
  ltNetSend();
}
