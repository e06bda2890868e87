import { expect, test } from 'vitest';
import { FakeLine } from './fake_line';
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
