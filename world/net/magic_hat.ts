/*
 * Plays the rabbit trick over a hero: a white box is tossed up and three bursts of sparks follow.
 * `magicHat` checks pause, hat and waiting time, shows the trick at once on this page and sends
 * it; `MAGIC` shows the tricks of others in the same zone.
 */
import { BoxGeometry, Mesh } from 'three';
import { text } from '../../common/readers';
import { heard, type PeerHandlers, speaker } from '../core/heard';
import { showMsg } from '../core/hud';
import { ME } from '../core/me';
import { WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { paused } from '../core/pause';
import { P } from '../core/player';
import type { Point } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';
import { sparkBurst, tossUp } from '../drawing/sparks';

/** Milliseconds between two tricks. */
const PAUSE = 3500;
/**
 * Milliseconds of delay and colour; the position in the list also sets the place of the burst.
 */
const BURSTS = [
  [350, '#FFC93C'],
  [600, '#F25C9A'],
  [850, '#7FF0FF'],
] as const;

const rabbit = new BoxGeometry(0.35, 0.45, 0.3);
const white = makeMaterial('#FFFFFF');
/**
 * Lets the very first trick pass the waiting time.
 */
let lastTrick = Number.NEGATIVE_INFINITY;

export const wearsMagicHat = () => ME.outfit.hat === 'magichat';

/** Key G and the button with the hat. */
export function magicHat(): void {
  const now = performance.now();
  if (paused || !wearsMagicHat() || now - lastTrick < PAUSE) return;
  lastTrick = now;
  magicFx(P.pos);
  showMsg('🎩 Алле-оп! Кролик из шляпы!', 2);
  wsSend({ t: 'fx', id: WNET.id, k: 'magic' });
}

function magicFx({ x, y, z }: Point): void {
  const box = new Mesh(rabbit, white);
  box.position.set(x, y + 2.4, z);
  tossUp(box, 7, 1.6);
  // The bursts climb from left to right: x -1.2, 0 and 1.2, at heights 4, 4.4 and 4.8.
  for (const [i, [delay, color]] of BURSTS.entries())
    setTimeout(sparkBurst, delay, { x: x + 1.2 * (i - 1), y: y + 4 + 0.4 * i, z }, color);
}

export const MAGIC: PeerHandlers = {
  fx: heard({ id: speaker, k: text(16) }, ({ id, k }) => {
    const peer = WNET.peers.get(id);
    if (k === 'magic' && peer?.zone === zone) magicFx(peer.pos);
  }),
};
