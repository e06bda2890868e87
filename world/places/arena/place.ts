import { connectAnimator } from '../../characters/animator';
import { keyState } from '../../core/controls';
import { publish } from '../../core/exports';
import { pagePart, showMsg } from '../../core/hud';
import { WNET } from '../../core/net';
import { setCam } from '../../core/orbit';
import { parentWin } from '../../core/parent';
import type { Place } from '../../core/place';
import { P, placeAt } from '../../core/player';
import { arAnimTick } from '../../fighting/blows';
import { arApplyCfg } from '../../fighting/progress';
import '../../minigames/boxes.css';
import { travel } from '../../core/travel';
import './arena.css';
import { members } from './automation';
import { arBuildMeshes, arFxTick } from './effects';
import { type FightEvent, hearFight } from './events';
import { walkFactor } from './fight';
import { AR_START_OFFSET, arFighter } from './fighter';
import { genArena } from './ground';
import { arBigText, arHud, buildHud, showFightHud, tickBigText } from './hud';
import { ARENA_RING } from './layout';
import { tickMatch } from './match';
import { arKey } from './moves';
import { arNetInit, DUEL_NEWS, sendDuel, tellFoe } from './online';
import { arLobbyPanel, buildPanel, hidePanel } from './panel';
import { bow, cameraTick, showFighters, showFoePeer } from './scene';
import { showEvent } from './show';
import { AR } from './state';
import { buildTouchButtons } from './touch';

/** Mouse buttons stand for keys: left, wheel, right. */
const MOUSE = ['KeyF', 'KeyX', 'KeyV'] as const;
const KEYS: readonly string[] = [...MOUSE, 'KeyG', 'KeyR'];

/** The main page has told who fights; without one nobody will. */
let isTold = false;
let isReady = false;

/** A duel of one against one, with a bot or another child. */
export const place: Place = {
  isGame: true,
  ground: genArena,
  start() {
    arBuildMeshes();
    connectAnimator({ poseArms: figure => arAnimTick(figure, AR.kickSign) });
    hearFight(hear);
    publish(members);
  },
  begin({ ar }) {
    arApplyCfg(ar);
    isTold = true;
  },
  hears: {
    arInfo({ ar }) {
      arApplyCfg(ar);
      if (isReady) arLobbyPanel();
    },
  },
  hearsPeers: DUEL_NEWS,
  tick(dt) {
    if (!isReady && !enter()) return;
    AR.mul = walkFactor();
    arFxTick(dt);
    sendDuel();
    tickMatch(dt);
    cameraTick(dt);
    showFighters(dt);
    tickBigText(dt);
    if (AR.ph !== 'lobby' && AR.ph !== 'over') arHud();
  },
  speed: usual => usual * AR.mul,
  clip: () => AR.fx(),
  showPeer: showFoePeer,
  key(code, repeat) {
    if (!KEYS.includes(code)) return false;
    keyState[code] = true;
    if (!repeat) arKey(code);
    return true;
  },
  press(button) {
    const code = MOUSE[button];
    if (AR.ph !== 'fight' || !code) return false;
    arKey(code);
    return true;
  },
  leave() {
    showMsg('Возвращаемся в тренировочный зал…', 2);
    travel({ zone: 'train' });
    return true;
  },
};

/** The first frame of the visit: the hero stands in the ring and looks at the child. */
function enter(): boolean {
  if (parentWin && !isTold) return false;
  isReady = true;
  pagePart('buildb').hidden = true;
  buildHud();
  buildPanel();
  buildTouchButtons();
  AR.me = arFighter(AR.cfg.lv);
  placeAt({ x: ARENA_RING.x - AR_START_OFFSET, y: 2, z: ARENA_RING.z });
  P.yaw = Math.PI / 2;
  setCam(Math.PI / 2 - 0.5, 0.2, 6);
  if (WNET.match) arNetInit();
  else arLobbyPanel();
  return true;
}

function hear(event: FightEvent): void {
  showEvent(event);
  tellFoe(event);
  if (event.e === 'roundStart') {
    pagePart('help').hidden = true;
    hidePanel();
    showFightHud(true);
  } else if (event.e === 'over') {
    arBigText('');
    showFightHud(false);
    bow();
  }
}
