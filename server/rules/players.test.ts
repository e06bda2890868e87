import { expect, test } from 'vitest';
import { openDatabase } from '../store/database';
import { findPlayer } from './players';

test('a connection to a shared world is its device, a network id and a name', () => {
  const database = openDatabase(null);
  const add = (device: string, profile: string, name: string, netId?: string) => {
    const key = `${device}:${profile}`;
    database
      .query(`insert into players values (?, ?, ?, ?, ?, 1, 0, 0)`)
      .run(key, device, `${name} 2`, key, JSON.stringify({ name }));
    if (!netId) return;
    database.query(`insert into accounts values (?, '', '', 0, '', 0, 0, x'')`).run(key);
    database.query('insert into savers values (?, ?, ?)').run(key, key, netId);
  };
  add('home', 'p1', 'Маша', 'u1');
  add('home', 'p2', 'Петя');
  add('phone', 'web', 'Оля');

  expect(findPlayer(database, 'home', 'u1', 'Петя')).toBe('home:p1');
  expect(findPlayer(database, 'home', 'u9', 'ПЕТЯ 2')).toBe('home:p2');
  expect(findPlayer(database, 'home', 'u9', 'Коля')).toBeNull();
  expect(findPlayer(database, 'phone', 'u9', 'Коля')).toBe('phone:web');
  expect(findPlayer(database, 'school', 'u1', 'Маша')).toBeNull();
  database.close();
});
