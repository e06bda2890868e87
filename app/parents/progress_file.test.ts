import { expect, test } from 'vitest';
import { UNWRITABLE } from '../../tests/deep_json';
import { fullProfile } from '../../tests/full_profile';
import { defaults, openRecord, type ProfileState, S } from '../core/profile';
import { progressText, readProgress } from './progress_file';

const progress = (fields: object = {}, app = 'tilimora') =>
  JSON.stringify({ app, version: '9', saved: '2026-09-01', data: { carrots: 7, stats: {}, ...fields } });

test('a file carries the whole profile to another device', async () => {
  openRecord(fullProfile());
  const text = progressText();
  expect(text).toMatch(/^{"app":"tilimora","version":"[^"]+","saved":"\d{4}-\d\d-\d\d","data":{/);
  expect((await readProgress(new Blob([text]))).record).toEqual(S);
});

const drawn = { gallery: [{ img: 'data:1', t: 'Дом', d: '2026-09-01' }], avatar: 'data:2' };
const clean = { gallery: [], avatar: null };
const [onPaper, further] = ['ABCDEFGHJKLM', 'MLKJHGFEDCBA'];
test.each<[string, Partial<ProfileState>, object, string]>([
  ['the child’s own device', { name: 'Мария', netId: 'u1' }, drawn, onPaper],
  ['a child who lost all and began anew', { name: 'Маша', netId: 'u2' }, drawn, further],
  ['another child’s device', { name: 'Петя' }, clean, further],
])('a copy from the server, on %s', async (_whose, fields, drawings, code) => {
  openRecord({ ...defaults(), ...fields, ...drawn, cloud: { code: onPaper, at: 1 } });
  const copy = progress({ name: 'Маша', netId: 'u1', avatar: null, cloud: { code: further, at: 0 } });
  expect((await readProgress(new Blob([copy]))).record).toMatchObject({ ...drawings, cloud: { code } });
});

test.each<[string, string, object]>([
  ['of the earlier product', progress({}, 'lorvinal'), { carrots: 7, gallery: [] }],
  [
    'with one subject',
    progress({ stats: { math: { ok: 2, bad: 1 } } }),
    { stats: { math: { ok: 2 }, lit: { ok: 0 } } },
  ],
  ['with half the settings', progress({ settings: { tts: false } }), { settings: { tts: false, rate: 0.9 } }],
  ['of a later version', progress({ later: 5 }), { later: 5 }],
  ['with damaged fields', progress({ gallery: 'x', name: 5, days: {} }), { gallery: [], name: '', days: [] }],
  [
    'that meddles with objects',
    progress().replace('"stats"', '"__proto__":{"age":9},"stats"'),
    { age: null },
  ],
])('a file %s is read', async (_what, text, expected) => {
  expect((await readProgress(new Blob([text]))).record).toMatchObject(expected);
});

const FOREIGN = 'это не файл прогресса Тилиморы';
test.each<[string, string | Blob, string]>([
  ['that is cut off', progress().slice(0, -5), 'JSON'],
  ['that is a picture', '\u0089PNG', 'JSON'],
  ['of another program', progress({}, 'Tilimora'), FOREIGN],
  ['that is a list', '[]', FOREIGN],
  ['that is nothing', 'null', FOREIGN],
  ['without medals', progress({ carrots: '7' }), FOREIGN],
  ['without statistics', progress({ stats: null }), FOREIGN],
  ...UNWRITABLE.map((deep): [string, string, string] => [
    'that could never be saved again',
    progress().replace('{}', deep),
    FOREIGN,
  ]),
  ['that is huge', { size: 1e9 } as Blob, 'файл слишком большой'],
])('a file %s is refused', async (_what, content, problem) => {
  openRecord({ ...defaults(), name: 'Маша' });
  const file = typeof content === 'string' ? new Blob([content]) : content;
  await expect(readProgress(file)).rejects.toThrow(problem);
  expect(S.name).toBe('Маша');
});
