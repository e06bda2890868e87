// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord, type ProfileState, S } from '../core/profile';
import { arInfo, arResult, train } from './arena';

/**
 * Mocks are lifted above the imports, so the array they fill must be hoisted as well.
 */
const sent = vi.hoisted(() => [] as { t: string }[]);
vi.mock('./visit', () => ({ send: (message: { t: string }) => sent.push(message), WORLD: null }));

const toasts = () => [...document.querySelectorAll('.toast')].map(({ textContent }) => textContent);

beforeEach(() => {
  document.body.innerHTML = '<main id="app"></main>';
  // Emptied in place, because the mock goes on pushing into this same array.
  sent.length = 0;
  openRecord(defaults());
});

const lv = { str: 0, agi: 0, sta: 0, hp: 0 };
type Case = [
  had: Partial<ProfileState>,
  order: [i: number, how: string, step: number],
  level: number,
  left: object,
  says?: string,
];

// Two levels cost 130 medals, so 129 buy nothing. A step of -4 counts as 1. From 995 a step of 10
// is cut to the five levels left, for 149,800 medals or 5 of the 9 points. A full skill and the
// unknown index 4 are refused without a toast.
test.each<Case>([
  [{ carrots: 130 }, [0, 'm', 2], 2, { carrots: 0 }],
  [{ carrots: 129 }, [0, 'm', 2], 0, { carrots: 129 }, 'Не хватает медалей: нужно 130'],
  [{ carrots: 50 }, [0, '', -4], 1, { carrots: 0 }],
  [
    { carrots: 200_000, arena: { lv: { ...lv, str: 995 } } },
    [0, 'm', 10],
    1000,
    { carrots: 200_000 - 149_800 },
  ],
  [{ arena: { pts: 9, lv: { ...lv, str: 995 } } }, [0, 'p', 10], 1000, { arena: { pts: 4 } }],
  [{ arena: { pts: 9 } }, [0, 'p', 10], 0, { arena: { pts: 9 } }, 'Не хватает очков прокачки: нужно 10'],
  [{ carrots: 1e6, arena: { lv: { ...lv, str: 1000 } } }, [0, 'm', 1], 1000, { carrots: 1e6 }],
  [{ carrots: 1e6 }, [4, 'm', 1], 0, { carrots: 1e6 }],
])('%j buys %j', (had, [i, how, step], level, left, says) => {
  Object.assign(S, had);
  train({ t: 'arBuy', i, how, step });
  expect(S.arena?.lv?.str).toBe(level);
  expect(S).toMatchObject(left);
  expect(toasts()).toEqual(says ? [says] : []);
  // The answer is expected after a refusal too, with the level and medals as they stand.
  expect(sent).toMatchObject([{ t: 'arInfo', ar: { lv: [level, 0, 0, 0], medals: S.carrots } }]);
});

// Each fight starts from a rating of 5: the strongest bot makes it 45, level 0 pays like level 1
// and makes it 9, and an online defeat would give -5 but stops at 0.
test.each<[fight: [win: number, online: boolean, lvl: number], paid: object, says: string]>([
  [[1, false, 6], { medals: 150, pts: 12, wins: 1, rating: 45 }, 'Победа! +150 медалей · +12 очк. прокачки'],
  [[1, false, 0], { medals: 15, pts: 1, rating: 9 }, 'Победа! +15 медалей · +1 очк. прокачки'],
  [[1, true, 6], { medals: 60, pts: 5, rating: 25 }, 'Победа! +60 медалей · +5 очк. прокачки'],
  [[0.5, true, 1], { medals: 8, pts: 0, wins: 0, losses: 0, rating: 5 }, 'Ничья +8 медалей'],
  [[0, true, 1], { medals: 5, losses: 1, rating: 0 }, 'Поражение +5 медалей'],
  [[0, false, 1], { medals: 3, losses: 1, rating: 5 }, 'Поражение +3 медали'],
])('a fight %j', ([win, online, lvl], paid, says) => {
  S.arena = { rating: 5 };
  arResult({ t: 'arResult', win, online, lvl });
  expect(arInfo()).toMatchObject(paid);
  expect(toasts()).toEqual([`⚔️ ${says}`]);
});

test('the day has 800 medals; points and rating go on', () => {
  // Level 9 pays like 6. Seven wins would bring 1050 medals and stop at 800, while points reach 7
  // × 12 = 84 and rating 7 × 40 = 280. The last toast names no medals.
  for (let i = 0; i < 7; i++) arResult({ t: 'arResult', win: 1, online: false, lvl: 9 });
  expect(arInfo()).toMatchObject({ medals: 800, pts: 84, rating: 280, wins: 7 });
  expect(toasts().at(-1)).toBe('⚔️ Победа! · +12 очк. прокачки');
});

test('a look at the arena leaves a new profile clean', () => {
  expect(arInfo()).toEqual({
    lv: [0, 0, 0, 0],
    medals: 0,
    pts: 0,
    wins: 0,
    losses: 0,
    rating: 0,
    bot: 1,
    name: 'Герой',
  });
  // Reading fills the gaps in its answer only, and must not create a record.
  expect(S.arena).toBeUndefined();
});
