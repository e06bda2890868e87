/*
 * Checks how rooms are opened, found, filled and forgotten, by calling PrivateRooms directly with
 * fake lines instead of sockets. The clock and the source of chance are handed in, so a test can
 * stop time or move it on. Codes come back from opening and are then tried from chosen addresses
 * and devices.
 */
import { expect, test } from 'vitest';
import { FakeLine } from '../../tests/fake_line';
import { PrivateRooms } from './private_rooms';

const TEAM = [
  { id: 'anna', device: 'phone' },
  { id: 'boris', device: 'tablet' },
];

test('rooms never run out of codes', () => {
  // With chance stuck at 0.5 the word never changes and the number is 100 + floor(0.5 * numbers):
  // 550 for 900 and 901, 551 for 902. The growing range alone leads to a free code.
  const rooms = new PrivateRooms({ now: () => 0, chance: () => 0.5 });
  const codes = Array.from({ length: 100 }, () => rooms.openForTeam('arena', TEAM));
  expect(new Set(codes).size).toBe(100);
});

test('rooms of teams that never came make way for new ones', () => {
  const rooms = new PrivateRooms({ now: () => 0, chance: Math.random });
  const codes = new Set(Array.from({ length: 2100 }, () => rooms.openForTeam('arena', TEAM)));
  const isOpen = (code: string) => {
    try {
      // The code doubles as address, so misses don't add up: a single address would be shut out
      // after 60.
      return rooms.join(new FakeLine(), code, code) !== undefined;
    } catch {
      return false;
    }
  };
  expect([...codes].filter(isOpen)).toHaveLength(2000);
});

test('who guesses codes finds no strangers, and shuts nobody nearby out of the own rooms', () => {
  let now = 0;
  const rooms = new PrivateRooms({ now: () => now, chance: Math.random });
  const open = (address: string) => {
    const line = new FakeLine();
    rooms.open(line, 'camp', address);
    return line.last('room')!.code as string;
  };
  const join = (code: string, device?: string) => () => rooms.join(new FakeLine(), code, 'school', device);
  const [own, played, strange] = [open('school'), open('home'), open('home')];
  const team = rooms.openForTeam('arena', TEAM);
  join(played)();
  for (let i = 0; i < 60; i++) expect(join('НЕТ-10')).toThrow('Комнаты с таким кодом нет');
  for (const code of [strange, team, 'НЕТ-10']) expect(join(code)).toThrow('Слишком много неверных кодов');
  for (const code of [own, played]) expect(join(code)).not.toThrow();
  expect(join(team, 'phone')).not.toThrow();
  now = 60_000;
  expect(join(strange)).not.toThrow();
});

test('a stranger in a free place keeps no child of a team out', () => {
  const rooms = new PrivateRooms({ now: () => 0, chance: Math.random });
  const code = rooms.openForTeam('arena', TEAM);
  const join = (device: string) => rooms.join(new FakeLine(), code, device, device);
  const anna = join('phone');
  join('tablet');
  anna.leave();
  join('stranger');
  expect(() => join('another')).toThrow('Комната заполнена');
  // Only members on the same device count against a child of the team, and the phone has left.
  expect(() => join('phone')).not.toThrow();
});
