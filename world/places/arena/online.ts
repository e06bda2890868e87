import { readLevels } from '../../../common/goods/fighting_skills';
import { decimal, oneOf, orElse, text } from '../../../common/readers';
import type { PageSays } from '../../../common/socket_messages';
import { heard, type PeerHandlers, speaker } from '../../core/heard';
import { remark } from '../../core/hud';
import { WNET, wsSend } from '../../core/net';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { arAnimStart } from '../../fighting/blows';
import { heroOf } from '../../net/figures';
import { amount, arFloatText, arRing } from './effects';
import type { FightEvent } from './events';
import { AR_MOVES, AR_REACH, type MoveKey } from './fighter';
import { arRageGain, arTakeHit } from './hits';
import { arLobbyPanel } from './panel';
import { arKnockOut, arMatchReset, arTimeUp } from './rounds';
import { superColour } from './show';
import { AR, arFoeNew, arFoePos, type Verdict } from './state';

/**
 * A duel of two children. Each page decides over its own fighter: the attacker tells of a blow, the other page finds out
 * whether it hits and answers. Only time-outs are the host's business.
 */

const JOIN_EVERY = 1000;
const STATE_EVERY = 100;

export function arNetInit(): void {
  if (AR.net) return;
  const never = Number.NEGATIVE_INFINITY;
  AR.net = { host: WNET.host, started: false, tj: never, tp: never, pend: false, gotArp: false };
  arLobbyPanel();
}

function arSend(message: { t: PageSays & `ar${string}`; [field: string]: unknown }): void {
  if (AR.net) wsSend(message);
}

/** Tells the other page what this one's fighter does. */
export function tellFoe(event: FightEvent): void {
  const { id } = WNET;
  if (event.e === 'move') arSend({ t: 'arx', id, k: event.k });
  else if (event.e === 'dash') arSend({ t: 'arx', id, k: 'dash' });
  else if (event.e === 'strike') arSend({ t: 'ara', from: id, ...event.attack });
  else if (event.e === 'fell') arSend({ t: 'ark', id });
}

export const tellVerdict = (w: Verdict): void => arSend({ t: 'are', w });

/** Called every frame. */
export function sendDuel(): void {
  const { net, me, cfg } = AR;
  if (!net) return;
  const now = performance.now();
  if (!net.gotArp && now - net.tj > JOIN_EVERY) {
    net.tj = now;
    arSend({ t: 'arj', id: WNET.id, name: cfg.name || 'Герой', lv: cfg.lv });
  }
  if (net.pend) start();
  if (!net.started || !me || now - net.tp <= STATE_EVERY) return;
  net.tp = now;
  const { hp, st, blk, d } = me;
  arSend({ t: 'arp', id: WNET.id, hp: Math.round(hp), mhp: d.mhp, st: Math.round(st), blk: Number(blk) });
}

function start(): void {
  const { net, foe } = AR;
  if (!net || net.started || !foe) return;
  net.started = true;
  arMatchReset();
}

const MOVE_KEYS = Object.keys(AR_MOVES) as MoveKey[];
const move = oneOf(MOVE_KEYS);
const positive = (most: number) => orElse(decimal(0, most), 0);
const place = decimal(-10_000, 10_000);
/** More than any blow has. */
const HARDEST = { dmg: 1e6, kb: 50, rg: 10 };

const isFoe = (id: string) => AR.net !== null && AR.foe?.id === id;

export const DUEL_NEWS: PeerHandlers = {
  arj: heard({ id: speaker, name: orElse(text(14), ''), lv: orElse(readLevels, [0, 0, 0, 0]) }, hello =>
    meet(hello),
  ),
  ars() {
    if (!AR.net) return;
    AR.net.pend = true;
    start();
  },
  arx: heard({ id: speaker, k: move }, ({ id, k }) => {
    const peer = WNET.peers.get(id);
    if (!AR.net || !peer) return;
    const figure = heroOf(peer);
    if (figure) arAnimStart(figure, k);
    if (AR_MOVES[k].sup) arRing(peer.pos.x, peer.pos.z, superColour(k), 3.2, 0.7, true);
  }),
  arp: heard(
    { id: speaker, hp: decimal(0), mhp: positive(1e6), st: positive(1e6), blk: Boolean },
    ({ id, hp, mhp, st, blk }) => {
      const { net, foe } = AR;
      if (!net || !foe || !isFoe(id)) return;
      net.gotArp = true;
      Object.assign(foe, { hp, st, blk, mhp: mhp || foe.mhp });
    },
  ),
  ara: heard(
    {
      from: speaker,
      k: move,
      x: place,
      z: place,
      yaw: orElse(decimal(-1000, 1000), 0),
      dmg: positive(HARDEST.dmg),
      kb: positive(HARDEST.kb),
      rg: positive(HARDEST.rg),
      all: positive(1),
    },
    ({ from, ...attack }) => {
      if (!isFoe(from)) return;
      const res = arTakeHit({ ...attack, kb: attack.kb || 6, rg: attack.rg || AR_REACH });
      arSend({ t: 'arh', to: from, res, hp: AR.me?.hp ?? 0, dmg: AR.lastDmg, k: attack.k });
    },
  ),
  arh: heard(
    {
      to: text(40),
      res: oneOf(['miss', 'dodge', 'block', 'hit']),
      hp: decimal(0),
      dmg: positive(1e6),
      k: move,
    },
    ({ to, res, hp, dmg, k }) => {
      const { net, foe } = AR;
      if (!net || !foe || to !== WNET.id) return;
      foe.hp = hp;
      arRageGain(res, k);
      if (res === 'dodge') remark('💨 Увернулся!', 0.8);
      if (res === 'block') remark('🛡️ Заблокировал!', 0.8);
      const at = arFoePos();
      if (!at || res === 'miss' || res === 'dodge') return;
      arFloatText(at, `${res === 'block' ? '🛡️ ' : ''}${amount(dmg)}`, '#FFE066');
      if (res === 'block') return;
      sparkBurst({ x: at.x, y: at.y + 1, z: at.z }, '#FFB020');
      sfx('hit', 0.6);
    },
  ),
  ark: heard({ id: speaker }, ({ id }) => {
    if (isFoe(id)) arKnockOut(false);
  }),
  are: heard({ w: oneOf(['host', 'client', 'draw']) }, ({ w }) => {
    // The host itself hears of no verdict.
    if (AR.net && !AR.net.host) arTimeUp(w);
  }),
};

function meet({ id, name, lv }: { id: string; name: string; lv: typeof AR.cfg.lv }): void {
  const { net } = AR;
  if (!net) return;
  if (!AR.foe) {
    AR.foe = { ...arFoeNew(name || 'Герой', lv), id };
    arLobbyPanel();
  }
  if (!net.host) return;
  start();
  arSend({ t: 'ars' });
}
