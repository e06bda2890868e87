// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord } from '../core/profile';
import { startRouter } from '../core/router';
import type { Screens } from '../core/screens';
import { NET, netClose } from './connection';
import { coopJoin } from './join';

/** Keeps how each question is reported. */
const answers = vi.hoisted(() => [] as ((right: boolean) => void)[]);
// Draws an empty card and keeps the callback, so a test answers the first question with
// answers[0], the next with answers[1]. The qcard class matters: coopUpdate asks a new question
// whenever it finds no such card. The mock is moved above the imports, which is why answers has to
// be hoisted as well.
vi.mock('../quiz/quiz', () => ({
  renderQ(place: HTMLElement, _question: unknown, done: (right: boolean) => void) {
    place.innerHTML = '<div class="qcard"></div>';
    answers.push(done);
  },
}));

const sent: Record<string, unknown>[] = [];
/**
 * Plays the browser's socket, and the tests speak through the newest one. OPEN and readyState are
 * both 1, or netSend would drop every message.
 */
class FakeSocket {
  static readonly OPEN = 1;
  static last: FakeSocket;
  readyState = 1;
  onopen?: () => void;
  onmessage?: (event: { data: string }) => void;
  onclose?: (() => void) | null;
  constructor() {
    FakeSocket.last = this;
  }
  send = (frame: string) => void sent.push(JSON.parse(frame));
  /**
   * Calls onclose at once, so closing from here looks like a lost connection; netClose removes the
   * handler first and stays silent.
   */
  close = () => this.onclose?.();
}

const PLAYER = { name: 'Лев', hero: 'gym', stars: 3, wood: 2, wolves: 1, miss: 0 };
const STATE = {
  phase: 'day',
  night: 1,
  t: 9,
  fire: 50,
  wood: 1,
  wolves: 0,
  players: { u1: PLAYER },
  log: [],
};
const hear = (record: unknown) => FakeSocket.last.onmessage?.({ data: JSON.stringify(record) });
/**
 * The change is laid over STATE, not over what was told before: after wood 0, an empty change
 * brings wood 1 back.
 */
const tell = (change: object) => hear({ t: 'state', s: { ...STATE, ...change } });
const $ = (selector: string) => document.querySelector<HTMLButtonElement>(selector);
const toasts = () => [...document.querySelectorAll('.toast')].map(toast => toast.textContent);

// The clock and the socket must be replaced before coopJoin, which uses both, and the record
// opened before onopen, which sends the name from it.
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', FakeSocket);
  document.body.innerHTML = '<header id="top"></header><main id="app"></main>';
  openRecord({ ...defaults(), name: 'Аня' });
  startRouter({ coop: () => $('#app')?.replaceChildren('Игры') } as unknown as Screens, netClose);
  sent.length = answers.length = 0;
  coopJoin('ws://friend', '');
  FakeSocket.last.onopen?.();
});
afterEach(() => {
  netClose();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('the first state opens the game, and no broken one harms it', () => {
  expect($('h1')?.textContent).toBe('Подключаемся к «игре»…');
  expect(sent).toMatchObject([{ t: 'join', name: 'Аня', hero: 'bunny', id: NET?.id }]);
  // Each of these spoils a single field of a good state. The game's screen comes with the first
  // accepted state, so its absence shows that all were turned down.
  for (const broken of [{ players: null }, { log: 'x' }, { wood: '5' }, { phase: 'party' }]) tell(broken);
  hear(null);
  expect($('.camp')).toBeNull();
  // In an object literal __proto__ would set the prototype; parsed from JSON it is an ordinary key
  // and reaches the page in the frame.
  tell({ players: JSON.parse('{"__proto__":{"name":"x"},"u1":{"name":"<b>","hero":7}}') });
  expect([...document.querySelectorAll('.camper b')].map(name => name.textContent)).toEqual(['<b>']);
});

test('the scene shows what the host says, within its bounds', () => {
  tell({ phase: 'night', wolves: 20, fire: 24.6 });
  expect(document.querySelectorAll('.wolf:not([hidden])').length).toBe(14);
  expect([$('.pack')?.textContent, $('.heat')?.textContent]).toEqual(['🐺 20', '🔥 25%']);
  expect($('.heat')?.className).toContain('low');
  expect($('.feed')?.disabled).toBe(false);
  tell({ fire: 150 });
  expect([$('.heat')?.textContent, $('.feed')?.disabled]).toEqual(['🔥 100%', true]);
  tell({ wood: 0 });
  expect($('.feed')?.disabled).toBe(true);
});

test('an open question survives the news, and its outcome is told', () => {
  tell({});
  const card = $('.qcard');
  tell({ t: 3, fire: 20 });
  expect($('.qcard')).toBe(card);
  // The first answer comes after 4000 ms, under the limit of 5000, and is fast. The second
  // question appears at that moment and is answered 6000 ms later, so it is slow.
  vi.advanceTimersByTime(4000);
  answers[0]?.(true);
  vi.advanceTimersByTime(6000);
  answers[1]?.(true);
  answers[2]?.(false);
  expect(sent.slice(1)).toMatchObject([{ t: 'wood', fast: true }, { t: 'wood', fast: false }, { t: 'miss' }]);
  tell({ phase: 'lose' });
  // This question was open when the game ended. Its answer still goes out as the fifth message
  // after the join, two logs and a miss, but no fifth question follows.
  answers[3]?.(true);
  expect([sent.length, answers.length, $('.qcard')]).toEqual([5, 4, null]);
});

test.each([
  ['lose', 1, 'Костёр погас на первой ночи'],
  ['lose', 3, 'Костёр погас на 3-й ночи'],
  ['win', 10, '🏆 Команда продержалась 10 ночей!'],
])('the end %s in night %i is told once, with the best first', (phase, night, heading) => {
  // Ева comes second in the record but has 9 stars against 3, so only sorting can put her first.
  const players = { u1: PLAYER, u2: { ...PLAYER, name: 'Ева', stars: 9 } };
  tell({ phase, night, players });
  expect($('.camp-result h2')?.textContent).toBe(heading);
  expect($('.camp-best li')?.textContent).toContain('Ева');
  tell({ phase, night, players });
  expect(document.querySelectorAll('.confetti').length).toBe(phase === 'win' ? 1 : 0);
  tell({});
  expect($('.camp-result')?.hidden).toBe(true);
});

test('only a lost connection is called lost', () => {
  tell({});
  $('.clearing [data-go="coop"]')?.click();
  expect([NET, toasts()]).toEqual([null, []]);
  coopJoin('ws://friend', 'Лев');
  // The room joined before the test has a timer that runs out here too; it must stay silent, hence
  // exactly one toast.
  vi.advanceTimersByTime(6000);
  expect(toasts()).toEqual(['Игра не отвечает. Проверь адрес и Wi-Fi.']);
  tell({});
  FakeSocket.last.close();
  expect([NET, toasts().at(-1), $('#app')?.textContent]).toEqual([null, 'Связь с игрой потеряна', 'Игры']);
});
