import { ME } from '../../../core/me';
import { WNET, wsSend } from '../../../core/net';
import { CB } from '../cb';
import type { Join, Online } from './record';

const EVERY = 1000;
/** From then on the host starts with those who are ready, in ms, after a last moment to join. */
const LATE = 60_000;
const LAST_CALL = 5000;
const MOST = 8;

function cbJoinMsg({ ready }: Online): Join {
  const { car, col, trail } = CB.cfg;
  return { id: WNET.id, name: ME.name, car, col, trail, ready };
}

function cbAnnounce(net: Online): void {
  const join = cbJoinMsg(net);
  if (net.host) net.joined.set(join.id, join);
  else wsSend({ t: 'cbj', ...join, ready: Number(join.ready) });
}

export function cbReady(): void {
  const { net } = CB;
  if (!net || net.ready || net.started) return;
  net.ready = true;
  net.waiting = net.host ? 'Ждём остальных игроков…' : 'Ждём хозяина матча…';
  cbAnnounce(net);
}

export const gathering = ({ ready }: Online, count: number, needed: number) =>
  `${ready ? 'Готовы' : 'Игроков'}: ${count} из ${needed}`;

/** Changes of those who are in are only taken while there is room for one more. */
export function keepJoin({ joined }: Online, join: Join): void {
  if (joined.size < MOST) joined.set(join.id, join);
}

/** Before the start, in every frame. True when the host has to start. */
export function wait(net: Online, now: number): boolean {
  if (now - net.tj > EVERY && (!net.host || net.ready)) {
    net.tj = now;
    cbAnnounce(net);
  }
  if (!net.host) return false;
  const ready = [...net.joined.values()].filter(join => join.ready).length;
  if (now - net.tw > EVERY) {
    net.tw = now;
    wsSend({ t: 'cbw', rdy: ready, need: net.n });
    net.waiting = gathering(net, ready, net.n);
  }
  if (!net.ready || ready === 0) return false;
  if (ready >= net.n) return true;
  if (now - net.t0 <= LATE) return false;
  net.readyAt ??= now;
  return now - net.readyAt > LAST_CALL;
}
