import type { CarFootball } from '../../../common/messages/sports';
import { publish } from '../../core/exports';
import { WNET } from '../../core/net';
import { parentWin } from '../../core/parent';
import type { Place } from '../../core/place';
import { members } from './automation';
import { CB } from './cb';
import { toggleBallCamera } from './controls';
import { cbTick, openGarage, playOnline } from './game';
import { genCarball } from './ground';
import type { BotLevel } from './kinds';
import { readColor, readKind, readTrail } from './online/line_up';
import { CAR_FOOTBALL_PEERS } from './online/online';
import { cbBuildField } from './scene/pitch';
import { lineUp } from './screens/garage';
import { cbBuildUi } from './screens/hud';
import { startPanel } from './screens/panel';

/** The first line-up waits for the child's own car. */
let isReady = false;

function cbApplyCfg({ car, col, trail, lvl, mode, ...known }: CarFootball): void {
  const chosen = { car: readKind(car), col: readColor(col), trail: readTrail(trail) };
  Object.assign(CB.cfg, known, chosen, { lvl: lvl as BotLevel, mode: mode as 1 | 2 });
}

function cbInit(): void {
  isReady = true;
  lineUp();
  openGarage();
}

export const place: Place = {
  isGame: true,
  view: () => 'past walls',
  // Players are seen as their cars.
  conceals: () => 'all',
  ground: genCarball,
  start() {
    cbBuildField(CB);
    cbBuildUi();
    startPanel();
    publish(members);
  },
  begin({ cb }) {
    if (cb) cbApplyCfg(cb);
    cbInit();
    if (WNET.match > 0 && WNET.ws) playOnline();
  },
  hearsPeers: CAR_FOOTBALL_PEERS,
  hold: () => 'carried',
  tick(dt) {
    if (!isReady && !parentWin) cbInit();
    if (isReady) cbTick(dt);
  },
  key(code, repeat) {
    if (code === 'KeyC' && !repeat) toggleBallCamera(true);
    return code === 'KeyC';
  },
};
