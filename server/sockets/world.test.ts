/*
 * Checks who keeps the place when the same child id says hello from a second device.
 */
import { expect, test } from 'vitest';
import { FakeLine, frame } from '../../tests/fake_line';
import { Relay } from './relay';
import { type Guest, World } from './world';

test('a child comes back on another tablet once the old one is silent; nobody else takes its place', () => {
  const world = new World('Лес-1', new Relay<Guest>(), () => {});
  const come = (device: string) => {
    const line = new FakeLine();
    const company = world.join(line, device, 0);
    company.hear(frame({ t: 'hello', id: 'anna' }));
    return { line, company };
  };
  const old = come('phone');
  old.line.silence = 5;
  // After a silence of 5 the old line still holds the place, so the newcomer's is ended.
  expect(come('tablet').line).toMatchObject({ ended: true });
  expect(old.line.ended).toBe(false);
  old.line.silence = 9;
  const { line } = come('tablet');
  expect([old.line.ended, line.ended]).toEqual([true, false]);
  // The replaced line leaves late, and the child's new line must not hear that as a departure.
  old.company.leave();
  expect(line.last('left')).toBeUndefined();
});
