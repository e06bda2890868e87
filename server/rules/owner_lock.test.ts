import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { opens, setNewPassword, storedLock } from './owner_lock';

test('only the newest password opens, and it stands nowhere', () => {
  const folder = mkdtempSync(join(tmpdir(), 'tilimora-owner-'));
  try {
    expect(storedLock(folder)).toBeNull();
    const [old, password] = [setNewPassword(folder), setNewPassword(folder)];
    const lock = storedLock(folder)!;
    expect([password, old, ''].map(each => opens(lock, each))).toEqual([true, false, false]);
    expect(password.length).toBeGreaterThan(20);
    const file = join(folder, 'owner.json');
    expect(readFileSync(file, 'utf8')).not.toContain(password);
    writeFileSync(file, '{"salt":"","digest":""}');
    expect(() => storedLock(folder)).toThrow('damaged');
  } finally {
    rmSync(folder, { recursive: true });
  }
});
