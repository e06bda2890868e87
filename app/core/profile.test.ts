/*
 * Checks how a profile is read, upgraded, stored and merged with what another window wrote, on an
 * in-memory storage. A typical round puts text under the key, opens what load makes of it, changes
 * S and looks at the text that save leaves. The open record, the known text, the hold flag and the
 * order of text forms live in the profile module and outlast a test. The hook before the tests
 * renews the first two but not the others, so the order of tests matters.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeBridge } from '../../tests/fake_bridge';
import { fullProfile } from '../../tests/full_profile';
import {
  catchUp,
  defaults,
  holdProfile,
  load,
  mergeState,
  openRecord,
  type ProfileState,
  S,
  save,
  wasBehind,
} from './profile';

const KEY = 'lorvinal-v1';

/** A browser's storage with room for some characters. */
class Store {
  room = Number.POSITIVE_INFINITY;
  kept = new Map<string, string>();
  getItem = (key: string) => this.kept.get(key) ?? null;
  setItem = (key: string, text: string) => {
    if (text.length > this.room) throw new DOMException('full', 'QuotaExceededError');
    this.kept.set(key, text);
  };
}

let store: Store;
beforeEach(() => {
  store = new Store();
  vi.stubGlobal('localStorage', store);
  // The storage has to be replaced first, since openRecord reads it to set the known text. The
  // null clears the player id, which would otherwise stay as it was.
  openRecord(defaults(), null);
});

test('a stored record is completed one level deep, and nothing of it is lost', () => {
  const merged = mergeState({
    name: 'Маша',
    today: null,
    stats: { math: { ok: 3, bad: 1 } },
    settings: { tts: false },
    furn: ['bed', 'lamp'],
    pearls: 7,
  });
  expect(merged).toMatchObject({
    name: 'Маша',
    today: null,
    stats: { math: { ok: 3, bad: 1 }, lit: { ok: 0, bad: 0 }, eng: { ok: 0, bad: 0 } },
    settings: { tts: false, rate: 0.9, fs: 28 },
    furnStock: { bed: 1, lamp: 1 },
    pearls: 7,
  });
});

test('whatever a sound profile holds is read as it was, with what no version knows yet', () => {
  const stored = {
    ...fullProfile(),
    petals: { n: [1, null] },
    stats: { ...fullProfile().stats, art: { ok: 1, bad: 0 } },
  };
  const sent = {
    ...stored,
    arena: { ...stored.arena, belt: 'gold' },
    worldEdits: { moon: { '1,2,3': 'x' }, ...stored.worldEdits },
  };
  expect(mergeState(JSON.parse(JSON.stringify(sent)))).toEqual(sent);
});

test.each<[field: keyof ProfileState, stored: unknown, read: unknown]>([
  [
    'today',
    { date: '2026-09-01', step: 99, chapter: -1 },
    { date: '2026-09-01', step: 8, book: 'story', chapter: 0, done: false },
  ],
  [
    'settings',
    { tts: 'no', fs: null, snd: { mOn: false, mVol: 'loud' } },
    { tts: true, rate: 0.9, fs: 28, snd: { mOn: false } },
  ],
  ['mistakes', [{ d: '', s: 'math', q: '2 + 2', a: 4 }], [{ d: '', s: 'math', q: '2 + 2', a: '4', g: '' }]],
  ['review', [{ kind: 'choice', subj: 'math', prompt: '?', key: '', options: ['1'], answer: '2' }], []],
  ['islandV2', 1, true],
  ['speed', { 0: 5 }, undefined],
  ['perks', ['speed', 5], ['speed']],
  ['worldEdits', { island: { '1,2,3': 5, '1,2,4': null } }, { island: { '1,2,4': null } }],
])('%s stored as %j', (field, stored, read) => {
  // Step 99 is brought to the limit 8 rather than begun anew, while a choice whose answer '2' is
  // not among its options ['1'] is dropped from the list.
  expect(mergeState({ [field]: stored })[field]).toEqual(read);
});

test.each([null, [], 'text', 5])('the stored value %j gives a fresh record', stored => {
  // Matched rather than equal, as mergeState also runs migrateShop, which adds an empty wardrobe,
  // look and furnStock that defaults() lacks.
  expect(mergeState(stored)).toMatchObject(defaults());
});

test('what the game could not read is left out of a record from a file', () => {
  // It has to be JSON text: JSON.parse makes an own field of __proto__, where an object literal
  // would set the prototype.
  const file = `{"__proto__": {"carrots": 9}, "days": "many", "enc": null, "review": [null, {"prompt": "?"}],
    "awards": ["first", 4], "stats": {"rus": null}}`;
  const merged = mergeState(JSON.parse(file));
  expect(merged).toMatchObject({
    carrots: 0,
    days: [],
    enc: { next: 0, count: 0 },
    review: [],
    awards: ['first'],
    stats: { rus: { ok: 0, bad: 0 } },
  });
  expect(Object.getPrototypeOf(merged)).toBe(Object.prototype);
});

test('clothes of the first shop move into the wardrobe, once', () => {
  const merged = mergeState({ owned: ['cap', 'wand'], outfit: { hat: 'cap', feet: 'boots', neck: 'scarf' } });
  expect(merged).toMatchObject({
    owned: ['wand'],
    wardrobe: ['hat:cap'],
    look: { hat: 'cap', shoes: 'boots' },
  });
  expect(merged.outfit).toEqual({ neck: 'scarf' });
  const again = mergeState(structuredClone(merged));
  expect(again).toEqual(merged);
});

test('whatever letters a record has, it is stored with one byte for each and comes back as it was', () => {
  // Holds cases that escaping could spoil: surrogate pairs, a backslash sequence that is plain
  // text, a line separator and half a pair, which UTF-8 cannot carry unescaped.
  const odd = 'Ёж 🦔👩‍🚀 é "\\u0451" \\ \n\u2028 \ud83e';
  const drawing = { img: 'data:image/jpeg;base64,/9j/4A+=', t: odd, d: '2026-09-01', [odd]: [odd] };
  openRecord({
    ...fullProfile(),
    name: odd,
    pubName: undefined,
    gallery: [drawing, { ...drawing, img: odd }],
  });
  const before = JSON.parse(JSON.stringify(S));
  // As it was stored before.
  store.kept.set(KEY, JSON.stringify(S));
  openRecord(load());
  expect(JSON.parse(JSON.stringify(S))).toEqual(before);
  // The second drawing has the odd text as its picture, and recordText writes pictures without
  // escaping, so it must go before the check for plain letters.
  S.gallery.pop();
  expect(save()).toBe(true);
  // Holds while the escaped form is the first to be tried; a test further down, where only the
  // ordinary text fits, turns that order round for the whole module.
  expect(store.getItem(KEY)).toMatch(/^[ -~]+$/);
  expect(JSON.parse(store.getItem(KEY)!)).toEqual({ ...before, gallery: [before.gallery[0]] });
  expect(load()).toEqual(S);
});

test('an unreadable record outlives the next save', () => {
  store.kept.set(KEY, '{"name":"Ма');
  // Opening makes the broken text the known one, so the save below finds nothing to merge and
  // overwrites it; load has already put the copy under the second key.
  openRecord(load());
  expect(save()).toBe(true);
  expect([...store.kept.values()]).toContain('{"name":"Ма');
  expect(load().name).toBe('');
});

test('forbidden storage: the game starts and says that nothing was saved', () => {
  vi.stubGlobal('localStorage', undefined);
  // Configurable, so that the hook can stub the storage again for the next test.
  Object.defineProperty(globalThis, 'localStorage', {
    configurable: true,
    get() {
      throw new DOMException('denied', 'SecurityError');
    },
  });
  expect(load()).toEqual(defaults());
  expect(save()).toBe(false);
});

test('a full store gives up the oldest drawings, then old mistakes, never the last drawing', () => {
  const picture = 'x'.repeat(10_000);
  S.gallery = [1, 2, 3, 4, 5].map(n => ({ img: picture, t: `${n}`, d: '2026-09-01' }));
  S.mistakes = Array.from({ length: 150 }, (_, n) => ({ d: '', s: 'math', q: `${n}`, a: '', g: '' }));
  const titles = () => S.gallery.map(({ t }) => t);

  // Three pictures take 30,000 letters and the 150 mistakes some 6,000 more, so the third drawing
  // goes too and two remain.
  store.room = 35_000;
  expect(save()).toBe(true);
  expect(titles()).toEqual(['4', '5']);

  // One picture with all the mistakes is still too long, so their list is cut to the last 20,
  // numbers 130 to 149.
  store.room = 12_500;
  expect(save()).toBe(true);
  expect(titles()).toEqual(['5']);
  expect(S.mistakes.map(({ q }) => q)).toEqual(Array.from({ length: 20 }, (_, n) => `${130 + n}`));
  expect(load().gallery).toHaveLength(1);

  store.room = 5_000;
  expect(save()).toBe(false);
  expect(titles()).toEqual(['5']);
});

test('an album that filled a store which counts letters stays whole', () => {
  S.gallery = [1, 2, 3].map(n => ({ img: 'x'.repeat(1000), t: `Рисунок ${n}`, d: '2026-09-01' }));
  // Room for the ordinary text to the letter. Escaped, the 7 Russian letters of a title take 6
  // characters each, 35 more a title, so that form is refused. The second save tries the ordinary
  // one first.
  store.room = JSON.stringify(S).length;
  for (let saves = 0; saves < 2; saves++) expect(save()).toBe(true);
  expect(load().gallery).toEqual(S.gallery);
  expect(S.gallery).toHaveLength(3);
});

test('with the host program only a chosen player is saved, and a failing write is reported', async () => {
  const bridge = fakeBridge({ one: { name: 'Маша' } });
  vi.stubGlobal('window', { lorvi: bridge });
  // The host module has to be evaluated again to find the bridge; the functions imported at the
  // top keep the module without it.
  vi.resetModules();
  const host = await import('./profile');
  store.kept.set(KEY, '{"name":"Петя"}');

  expect(host.load().name).toBe('');
  expect(host.save()).toBe(false);
  host.openRecord(host.mergeState(bridge.loadProfile('one')), 'one');
  host.S.carrots = 5;
  expect(host.save()).toBe(true);
  expect(bridge.players.get('one')).toMatchObject({ name: 'Маша', carrots: 5 });
  expect(store.kept.size).toBe(1);

  vi.spyOn(console, 'error').mockImplementation(() => {});
  bridge.saveProfile = () => {
    throw new Error('disk');
  };
  expect(host.save()).toBe(false);
  vi.unstubAllGlobals();
});

describe('while the child plays in another window too', () => {
  const start = {
    ...fullProfile(),
    netId: 'u1',
    carrots: 100,
    days: ['2026-09-01'],
    worldEdits: { island: { '1,2,3': 'brick' } },
  };
  /** What the other window has saved, which this one has not heard of. */
  const saveElsewhere = (fields: object) =>
    store.setItem(KEY, JSON.stringify({ ...JSON.parse(store.getItem(KEY)!), ...fields }));

  beforeEach(() => {
    store.setItem(KEY, JSON.stringify(start));
    openRecord(load());
  });

  test('a save keeps what both have earned and built', () => {
    const record = S;
    saveElsewhere({
      carrots: 140,
      days: ['2026-09-01', '2026-09-02'],
      worldEdits: { island: { '4,5,6': 'glass' } },
      pearls: 5,
    });
    S.carrots += 3;
    S.worldEdits = { island: { ...S.worldEdits?.island, '7,8,9': 'stone' } };
    save();
    expect(S).toBe(record);
    expect(JSON.parse(store.getItem(KEY)!)).toEqual(JSON.parse(JSON.stringify(S)));
    // Both gains count from the common start: 140 + 103 - 100 = 143.
    expect(S).toMatchObject({ carrots: 143, days: ['2026-09-01', '2026-09-02'], pearls: 5 });
    // Block '1,2,3' is gone because the other window dropped it and this one left it unchanged.
    expect(S.worldEdits).toEqual({ island: { '4,5,6': 'glass', '7,8,9': 'stone' } });
    expect([wasBehind(), wasBehind()]).toEqual([true, false]);
  });

  test('a window that hears of the other one goes on from there', () => {
    saveElsewhere({ carrots: 140, perf: { math: [1, 1, 0] }, pets: [{ type: 'fox' }, { type: 'fox' }] });
    catchUp();
    expect(S).toMatchObject({
      carrots: 140,
      perf: { math: [1, 1, 0] },
      pets: [{ type: 'fox' }, { type: 'fox' }],
    });
    // The other window's text is known by now, so the save below does not add its 40 medals again.
    S.perf['math']?.push(1);
    save();
    expect(load()).toMatchObject({ carrots: 140, perf: { math: [1, 1, 0, 1] } });
  });

  test('medals that both spend in one moment leave no debt', () => {
    saveElsewhere({ carrots: 0, days: [...start.days, '2026-09-02'] });
    // Both have spent the same 100: 0 + 0 - 100 would give -100, which is held at 0.
    S.carrots -= 100;
    S.days = [...S.days, '2026-09-03'];
    save();
    expect(load()).toMatchObject({ carrots: 0, days: ['2026-09-01', '2026-09-02', '2026-09-03'] });
  });

  test('nothing of a child who has left the device is written over the next one', () => {
    const reload = vi.fn();
    vi.stubGlobal('location', { reload });
    saveElsewhere({ netId: 'u2', name: 'Петя', carrots: 7 });
    S.carrots += 50;
    expect(save()).toBe(false);
    expect(JSON.parse(store.getItem(KEY)!)).toMatchObject({ name: 'Петя', carrots: 7 });
    expect(reload).toHaveBeenCalledOnce();
    // The hold outlasts the test and would make the next saves return false.
    holdProfile(false);
  });

  test('a child that is restored here takes the place of whatever the other window has saved', () => {
    saveElsewhere({ carrots: 140 });
    // Opening takes the other window's text as known, so the save merges nothing; otherwise 140 +
    // 9 - 100 = 49 medals would be stored.
    openRecord({ ...defaults(), netId: 'u2', carrots: 9 });
    save();
    expect(JSON.parse(store.getItem(KEY)!)).toMatchObject({ netId: 'u2', carrots: 9 });
  });

  test('an emptied storage takes nothing from the open game', () => {
    store.kept.clear();
    S.carrots++;
    save();
    expect(JSON.parse(store.getItem(KEY)!)).toMatchObject({ name: start.name, carrots: 101 });
  });
});
