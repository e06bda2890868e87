/*
 * Runs the home network over real sockets, and a room's patience with made-up lines and times. The
 * first test needs the order of its steps: opening the second room ends the first, and the late
 * stop for the first must then leave the second alone. The second test never waits, because the
 * room is handed each moment as a number.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { FakeLine, frame } from '../tests/fake_line';
import { HomeNetwork } from './home_network';
import { HomeRoom } from './home_room';

const MINUTE = 60_000;
const GAME = { name: 'Маша', game: 'island' };

let network: HomeNetwork;
beforeEach(() => {
  network = new HomeNetwork('.');
});
afterEach(() => network.close());

const open = () => network.host(GAME, 'http://localhost:8080');
/** A friend's page: what it was told when its connection ends. */
async function join(port: number): Promise<{ end: Promise<string> }> {
  const friend = new WebSocket(`ws://127.0.0.1:${port}/`);
  let said = '';
  friend.on('message', data => {
    said = String(data);
  });
  const end = new Promise<string>(resolve => friend.on('close', () => resolve(said)));
  await new Promise(resolve => friend.on('open', resolve));
  return { end };
}

test('a room closes alone: the pages stay, and the next one is at the same address', async () => {
  const first = await open();
  const friend = await join(first.port);
  const second = await open();
  expect(await friend.end).toBe('');
  expect(second.port).toBe(first.port);
  // The page of the first room is left only now.
  network.stop(first.room);
  // The first room's number is no longer the latest, so stopping it changed nothing and the second
  // is still found.
  expect(await network.discover()).toContainEqual(expect.objectContaining({ ...GAME, port: second.port }));
  network.stop(second.room);
  // Other computers nearby may answer too, so only this port is looked at.
  expect((await network.discover()).filter(({ port }) => port === second.port)).toEqual([]);
  expect(await (await join(second.port)).end).toContain('"gone":true');
  expect((await fetch(`http://127.0.0.1:${second.port}/package.json`)).ok).toBe(true);
});

test('friends wait a minute for a host who has vanished', () => {
  const room = new HomeRoom(GAME, 0);
  const join = (id: string, isLocal: boolean) => {
    const line = new FakeLine();
    const company = room.join(line, id, isLocal);
    company.hear(frame({ t: 'hello', id }));
    return { line, ...company };
  };
  // Nobody local has come yet, so the minute runs from the room's start at 0, and exactly 60000 is
  // not too long.
  const friend = join('boris', false);
  expect(room.isForsaken(MINUTE)).toBe(false);
  const host = join('anna', true);
  expect(room.isForsaken(10 * MINUTE)).toBe(false);
  host.leave();
  // Clara is local too but does not become the host, so the time last noted stays at ten minutes.
  join('clara', true);
  expect(room.isForsaken(11 * MINUTE)).toBe(false);
  join('anna', true).leave();
  expect(room.isForsaken(11 * MINUTE + 1)).toBe(true);
  room.close();
  expect(friend.line.ended).toBe(true);
});
