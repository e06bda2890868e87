import { expect, test } from 'vitest';
import { FakeLine } from '../../tests/fake_line';
import { PrivateRooms } from './private_rooms';

test('rooms never run out of codes', () => {
  const rooms = new PrivateRooms({ now: () => 0, chance: () => 0.5 });
  const codes = Array.from({ length: 100 }, () => rooms.openForTeam('arena', 2, null));
  expect(new Set(codes).size).toBe(100);
});

test('rooms of teams that never came make way for new ones', () => {
  const rooms = new PrivateRooms({ now: () => 0, chance: Math.random });
  const codes = new Set(Array.from({ length: 2100 }, () => rooms.openForTeam('arena', 2, null)));
  const isOpen = (code: string) => {
    try {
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
  const join = (code: string) => () => rooms.join(new FakeLine(), code, 'school');
  const [own, played, strange] = [open('school'), open('home'), open('home')];
  const team = rooms.openForTeam('arena', 2, null);
  join(played)();
  for (let i = 0; i < 60; i++) expect(join('НЕТ-10')).toThrow('Комнаты с таким кодом нет');
  for (const code of [strange, 'НЕТ-10']) expect(join(code)).toThrow('Слишком много неверных кодов');
  for (const code of [own, played, team]) expect(join(code)).not.toThrow();
  now = 60_000;
  expect(join(strange)).not.toThrow();
});
