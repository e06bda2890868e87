// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer, fullStore } from '../../tests/fake_server';
import { defaults, load, mergeState, openRecord, type ProfileState, S, save } from '../core/profile';
import { cloudApply, cloudRestoreDialog } from './cloud_restore';
import { CLOUD, cloudPayload, cloudSave } from './cloud_save';

const go = vi.hoisted(() => vi.fn());
vi.mock('../core/router', () => ({ go }));

const CODE = 'ABCDEFGHJKLM';
const child = (fields: Partial<ProfileState> = {}): ProfileState => ({
  ...defaults(),
  name: 'Аня',
  hero: 'gym',
  onboarded: true,
  ...fields,
});
const drawing = { img: 'data:image/jpeg;base64,AA', t: 'Дом', d: '2026-09-01' };
const $ = <T extends HTMLElement>(selector: string) => document.querySelector<T>(selector)!;

let server: ReturnType<typeof fakeServer>;
beforeEach(() => {
  server = fakeServer();
  localStorage.clear();
  go.mockClear();
  Object.assign(CLOUD, { h: '', busy: false, err: '' });
  document.body.innerHTML = '<header id="top"></header><main id="app"></main><div id="layer"></div>';
  openRecord(child());
});

test('a profile is sent when it has changed since the last accepted save', async () => {
  const save = async (answer: () => Promise<void>) => {
    const before = server.asked.length;
    const saved = cloudSave();
    await answer();
    return [server.asked.length - before, await saved, CLOUD.err];
  };
  const accept = () => server.reply({ ok: true });
  expect(await save(() => server.fail())).toEqual([1, false, 'Нет связи с сервером']);
  expect(await save(() => server.reply({ ok: false }, 500))).toEqual([
    1,
    false,
    'Сервер не принял сохранение',
  ]);
  expect(await save(accept)).toEqual([1, true, '']);
  expect(await save(accept)).toEqual([0, false, '']);
  S.carrots++;
  expect(await save(accept)).toEqual([1, true, '']);
  expect(new Set(server.asked.map(({ body }) => body['code'])).size).toBe(1);
});

test('a save tells how long ago the child did something here', async () => {
  vi.useFakeTimers({ now: new Date('2026-12-28T12:00'), toFake: ['Date'] });
  const after = async (minutes: number, change: Partial<ProfileState> = {}, answer = true) => {
    vi.setSystemTime(Date.now() + minutes * 60_000);
    Object.assign(S, change);
    save();
    void cloudSave();
    if (answer) await server.reply({ ok: true });
    else await server.fail();
    return server.asked.at(-1)!.body['done'] as number;
  };
  const answered = (ok: number) => ({ stats: { ...S.stats, math: { ok, bad: 0 } } });
  const pet = {
    u: '1',
    l: 'cat',
    st: 0,
    xp: 3,
    days: 1,
    fed: 1,
    pl: 1,
    dk: '',
    gift: '',
    cd: '',
    t: 0,
  } as const;
  const record = { birth: '2018-12-29', age: 7, farm: { b: 5, spd: 1, pets: [] }, companion: 'fox' };
  openRecord(mergeState({ ...S, ...record, nu: { pets: [pet] } }));
  await after(0);
  expect(await after(1, answered(1))).toBe(0);
  expect(await after(1, { worldEdits: { island: { '1,2,3': 'stone' } } })).toBe(0);
  // Creatures earn. The next day has a plan, a birthday and new crystals; a loan has ended, a gift has come, pets are hungry.
  for (let minute = 0; minute < 10; minute++) await after(1, { carrots: minute });
  const nu = mergeState({ nu: { pets: [{ ...pet, fed: 0, food: 20, dk: '2026-12-29' }] } }).nu!;
  const alone: Partial<ProfileState> = {
    today: { date: '2026-12-29', step: 0, book: 'story', chapter: 0, done: false },
    age: 8,
    world: { date: '2026-12-29', got: [], chests: {} },
    companion: null,
    pubName: 'Аня 2',
    owned: ['cap'],
    pets: [{ type: 'champ1' }],
    farm: { b: 9, spd: 2, pets: [] },
    nu,
  };
  expect(await after(1, alone)).toBe(11 * 60_000);
  // Without a line, and found again by a page that was opened anew.
  expect(await after(1, answered(2), false)).toBe(0);
  expect(await after(1, answered(3), false)).toBe(0);
  openRecord(load());
  expect(await after(60)).toBe(61 * 60_000);
  // What a page finds as it wakes was done before it slept.
  expect(await after(60, answered(4))).toBe(121 * 60_000);
  // By a clock that was set back nothing is new either.
  expect(await after(-181, { carrots: 11 })).toBe(60 * 60_000);
  vi.useRealTimers();
});

test('a late reply for another child writes nothing into the open profile', async () => {
  const saved = cloudSave();
  openRecord(child({ name: 'Петя' }));
  await server.reply({ ok: true });
  await saved;
  expect(S.cloud).toBeUndefined();
  expect(CLOUD).toEqual({ h: '', busy: false, err: '' });
});

test.each<[string, Partial<ProfileState>]>([
  ['before the hero is chosen', { hero: null }],
  ['without a name', { name: '' }],
  ['when it is switched off', { settings: { ...defaults().settings, cloudSave: false } }],
])('nothing is sent %s', async (_when, fields) => {
  openRecord(child(fields));
  expect(await cloudSave(true)).toBe(false);
  expect(server.asked).toEqual([]);
});

test('drawings never leave the device, and great buildings only while there is room', () => {
  const edits = { island: { '1,2,3': 'stone' } };
  openRecord(child({ gallery: [drawing], avatar: 'lorvi:one/1.jpg', worldEdits: edits }));
  const { data } = cloudPayload();
  expect(data).toMatchObject({ name: 'Аня', avatar: null, worldEdits: edits });
  expect(data).not.toHaveProperty('gallery');
  S.awards = ['x'.repeat(1_500_000)];
  expect(cloudPayload().data).not.toHaveProperty('worldEdits');
});

test('a code of the child who plays here brings its progress back and leaves its drawings', () => {
  const stored = { name: 'Аня', carrots: 70, onboarded: true, hero: 'gym' };
  openRecord(child({ gallery: [drawing], avatar: drawing.img, cloud: { code: CODE, at: 1 } }));
  cloudApply({ data: stored }, CODE);
  expect(S).toMatchObject({ carrots: 70, gallery: [drawing], avatar: drawing.img });
  cloudApply({ data: { ...stored, name: 'Петя' } }, 'MLKJHGFEDCBA');
  expect(S).toMatchObject({ name: 'Петя', gallery: [], cloud: { code: 'MLKJHGFEDCBA' } });
  expect(go).toHaveBeenCalledWith('home');
  expect(server.asked).toMatchObject([{ path: 'save', body: { code: CODE } }]);
});

test('a restore that could not be stored is not called a success', () => {
  vi.useFakeTimers();
  const browserStore = localStorage;
  vi.stubGlobal('localStorage', fullStore);
  cloudApply({ data: { carrots: 1 } }, CODE);
  vi.advanceTimersByTime(600);
  expect($('.toast').textContent).toContain('Не хватило места');
  vi.stubGlobal('localStorage', browserStore);
  vi.useRealTimers();
});

function ask(code: string): void {
  $<HTMLInputElement>('.code').value = code;
  $('form').dispatchEvent(new Event('submit', { cancelable: true }));
}

test('the dialog tells what went wrong and stays open', async () => {
  cloudRestoreDialog();
  const message = () => $('.message').textContent;
  ask('ABCD-EFGH-JKL');
  expect([message(), server.asked.length]).toEqual(['В коде 12 букв и цифр.', 0]);
  const replies: [() => Promise<void>, string][] = [
    [() => server.fail(), 'Нет связи с сервером'],
    [() => server.reply({ ok: false }, 404), 'Такого кода нет. Проверь буквы и цифры.'],
    [() => server.reply({ ok: false }, 429), 'Слишком много попыток, подожди минуту'],
    [() => server.reply({ ok: true, data: { carrots: '5' } }), 'в облаке нет прогресса с таким кодом'],
  ];
  for (const [reply, text] of replies) {
    ask('abcd efgh jk10');
    expect(message()).toBe('Ищем…');
    await reply();
    expect(message()).toBe(text);
  }
  expect(server.asked.at(-1)?.path).toBe('restore?code=ABCDEFGHJK10');
  expect(S.name).toBe('Аня');
});

test('the dialog tells the present child’s code once the server knows it', () => {
  const told = (at: number) => {
    openRecord(child({ cloud: { code: CODE, at } }));
    $('#layer').innerHTML = '';
    cloudRestoreDialog();
    return $('#layer').textContent;
  };
  expect(told(1)).toContain('запиши его код: ABCD-EFGH-JKLM');
  expect(told(0)).not.toMatch(/запиши|\b0\b/);
});

test('a child is restored once the last one’s save has ended, and the server hears of it', async () => {
  cloudRestoreDialog();
  ask(CODE);
  void cloudSave();
  const played = Date.now() - 7_200_000;
  const data = { name: 'Петя', hero: 'gym', onboarded: true, carrots: 5, played };
  await server.reply({ ok: true, data });
  expect(S.name).toBe('Аня');
  await server.reply({ ok: true });
  await vi.waitFor(() => expect(S.name).toBe('Петя'));
  const told = () => server.asked.at(-1)?.body;
  expect(told()).toMatchObject({ name: 'Петя', restored: true });
  expect(told()?.['done']).toBeGreaterThan(7_000_000);
  await server.fail();
  void cloudSave();
  expect(told()).toMatchObject({ name: 'Петя', restored: true });
  await server.reply({ ok: true });
  void cloudSave(true);
  expect(told()).not.toHaveProperty('restored');
  await server.fail();
});

test('a reply to a closed dialog leaves the child’s progress alone', async () => {
  cloudRestoreDialog();
  ask(CODE);
  $('[data-close]').click();
  await server.reply({ ok: true, data: { carrots: 5 } });
  expect(S.name).toBe('Аня');
});

test('a letter in the middle of the code is corrected in its place', () => {
  cloudRestoreDialog();
  const field = $<HTMLInputElement>('.code');
  field.value = 'ABCDX-EFGH-JKL';
  field.setSelectionRange(5, 5);
  field.dispatchEvent(new Event('input'));
  expect([field.value, field.selectionStart]).toEqual(['ABCD-XEFG-HJKL', 6]);
});
