import { chmodSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { openDatabase } from './database';

test('every question is answered for its own values, whatever was asked before', () => {
  const database = openDatabase(null);
  const bans = database.query('insert into bans (device, name, at) values (?, ?, 0) returning device');
  for (const device of ['anna', 'boris']) expect(bans.get(device, '')).toEqual({ device });
  expect(() => bans.get('anna', '')).toThrow('UNIQUE');
  expect(bans.get('clara', '')).toEqual({ device: 'clara' });

  const find = database.query('select device from bans where device = ?');
  expect(find.all('anna')).toEqual([{ device: 'anna' }]);
  expect(find.get('boris')).toEqual({ device: 'boris' });
  expect(find.all('clara')).toEqual([{ device: 'clara' }]);
  expect(find.get('nobody')).toBeUndefined();
  database.close();
});

test('a full disk is told as what it is, and with room again all goes on', () => {
  const database = openDatabase(null);
  const ban = (size: number) =>
    database.whole(() => {
      database.query('insert into bans (device, name, at) values (?, ?, 0)').run(`${size}`, 'x'.repeat(size));
    });
  const limit = (pages: number) => database.query(`pragma max_page_count = ${pages}`).all();
  limit(1);
  expect(() => ban(1e6)).toThrow('database or disk is full');
  limit(1e6);
  ban(2e6);
  expect(database.query('select device from bans').all()).toEqual([{ device: '2000000' }]);
  database.close();
});

describe('in a folder', () => {
  let folder: string;
  const file = () => join(folder, 'game.db');
  beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'tilimora-database-'));
    const database = openDatabase(folder);
    database.query('pragma wal_checkpoint(truncate)').all();
    database.close();
  });
  afterEach(() => rmSync(folder, { recursive: true }));

  test.each([
    ['the names of the children are shut to other users of the machine', 0o755, 'game.db', 0o700],
    ['but not to a server that writes there by its group', 0o775, 'game.db', 0o770],
    ['a folder in which others keep something stays open to them', 0o755, 'index.html', 0o755],
  ])('%s', (_, before, holds, after) => {
    chmodSync(folder, before);
    writeFileSync(join(folder, holds), '', { flag: 'a' });
    openDatabase(folder).close();
    expect(statSync(folder).mode & 0o777).toBe(after);
  });

  test.each([
    ['its beginning', 0],
    ['a table', 15 * 4096],
  ])('a damaged database is named: a hole in %s', (_, from) => {
    writeFileSync(file(), readFileSync(file()).fill(0xee, from, from + 4096));
    expect(() => openDatabase(folder)).toThrow(`The database ${file()} is damaged`);
  });

  test('so is a folder that is none', () => {
    expect(() => openDatabase(file())).toThrow(`The data folder ${file()} cannot be written`);
  });
});
