/*
 * Wires the socket connections of one HTTP server to private rooms and shared worlds. Each
 * connection passes the address limit, and its query then decides which of the two it joins. Two
 * timers drive ticks and saves until `close` stops them. Shared worlds hand over gathered teams
 * through a callback, so the rooms must exist first.
 */
import type { Server } from 'node:http';
import { visitorAddress } from '../address';
import { carryOn } from '../carry_on';
import type { Game, LiveWorlds } from '../game';
import { limitAddresses } from './address_limit';
import type { Company, Line } from './line';
import { openLines } from './lines';
import { PrivateRooms } from './private_rooms';
import { SharedWorlds } from './shared_worlds';

const TICK = 200;
const BETWEEN_SAVES = 1000;

const DEVICE = /^[a-z0-9]{16,40}$/;

export interface Sockets extends LiveWorlds {
  /** Ends all connections, timers and rooms. */
  close(): void;
}

/** Brings children together: takes over the connections that ask for `/ws`. */
export function openSockets(http: Server, game: Game): Sockets {
  const rooms = new PrivateRooms(game);
  const worlds = new SharedWorlds(game, (...team) => rooms.openForTeam(...team));

  const join = (line: Line, asked: URLSearchParams, address: string): Company => {
    const zone = asked.get('world');
    const named = asked.get('dev') ?? '';
    // A name that doesn't fit, such as one of 15 characters, counts as no name, and the child
    // still gets in.
    const device = DEVICE.test(named) ? named : '';
    // A `world` in the query wins, even when a `room` is given too.
    if (zone !== null) return worlds.join(line, zone, device);
    const code = asked.get('room') ?? '';
    if (code === 'NEW') return rooms.open(line, asked.get('game') ?? '', address, device);
    return rooms.join(line, code, address, device);
  };
  const admit = limitAddresses();
  const lines = openLines(http, (line, request) => {
    const asked = new URLSearchParams(request.url?.split('?')[1]);
    const address = visitorAddress(request, game.settings.proxies);
    return admit(address, () => join(line, asked, address));
  });

  const clock = setInterval(() => {
    carryOn(() => rooms.tick());
    carryOn(() => worlds.tick());
  }, TICK);
  const saving = setInterval(() => carryOn(() => worlds.save()), BETWEEN_SAVES);

  return {
    visitors: () => worlds.visitors(),
    expel: device => worlds.expel(device),
    callBoss: () => worlds.callBoss(),
    plotCleared: (device, netId) => worlds.plotCleared(device, netId),
    close() {
      clearInterval(clock);
      clearInterval(saving);
      lines.close();
      // The saving timer has stopped by now, so this call takes its last turn.
      worlds.save();
    },
  };
}
