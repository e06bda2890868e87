// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type {
  ChoiceQuestion,
  ColorQuestion,
  InputQuestion,
  Question,
  SortQuestion,
} from '../../common/question';
import { defaults, openRecord, S } from '../core/profile';
import { canSpeak, speak } from '../core/speech';
import { type QuizResult, runQuiz } from './quiz';

// vitest lifts this call above the imports, so quiz.ts and the modules it loads get the silent
// speech, with a voice present unless a test says otherwise.
vi.mock('../core/speech', () => ({ speak: vi.fn(), stopSpeak: vi.fn(), canSpeak: vi.fn(() => true) }));

const done = vi.fn<(result: QuizResult) => void>();
const $ = <T extends HTMLElement = HTMLElement>(selector: string) => document.querySelector<T>(selector);
/**
 * Gives undefined where nothing matches, which the last test relies on.
 */
const text = (selector: string) => $(selector)?.textContent;
const feedback = () => text('.fb');
const wait = (ms: number) => vi.advanceTimersByTime(ms);

beforeEach(() => {
  // Cards change at once where nothing can move.
  Reflect.deleteProperty(Element.prototype, 'animate');
  // The clock stands still too and moves only by wait, so times such as the 900 in S.speed come
  // out exact.
  vi.useFakeTimers();
  vi.mocked(speak).mockClear();
  done.mockClear();
  openRecord(defaults(), null);
  document.body.innerHTML = '<b><b id="carrotN"></b></b><main></main>';
});
afterEach(() => {
  vi.useRealTimers();
});

const ask = (...questions: Question[]) => runQuiz($('main')!, questions, { onDone: done });

/**
 * Clicks the first button whose whole text is the label. A house also holds an emoji, so there the
 * text of its b counts. A disabled button is found as well, but the click does nothing.
 */
function press(label: string): void {
  const button = [...document.querySelectorAll('button')].find(
    each => (each.querySelector('b') ?? each).textContent?.trim() === label,
  );
  if (!button) throw new Error(`no button "${label}"`);
  button.click();
}

/**
 * '!' stands for Enter: '12!' sends 1, 2 and Enter. 'Backspace' alone is taken as one key, not as
 * nine signs.
 */
function type(keys: string, target: Element = document.body): void {
  for (const key of keys === 'Backspace' ? [keys] : [...keys].map(sign => (sign === '!' ? 'Enter' : sign))) {
    target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
  }
}

const capital: ChoiceQuestion = {
  subj: 'world',
  kind: 'choice',
  prompt: 'Столица России?',
  key: 'wq1',
  options: ['Москва', 'Тула', 'Омск'],
  answer: 'Москва',
  hint: 'Там Кремль',
  explain: 'Москва стоит на Москве-реке.',
};
/**
 * One object for several tests: a third miss writes explain onto it, and the tests that follow see
 * it.
 */
const sum: InputQuestion = { subj: 'math', kind: 'input', prompt: 'Реши пример', key: 'ex-3 + 4', answer: 7 };

test('an empty list is done at once', () => {
  ask();
  expect(done).toHaveBeenCalledExactlyOnceWith({ ok: 0, bad: 0, total: 0 });
  expect($('.qcard')).toBeNull();
});

test('a right first choice pays, waits and moves on; more taps change nothing', () => {
  ask(capital, sum);
  wait(900);
  press('Москва');
  press('Москва');
  press('Тула');
  expect(S.carrots).toBe(1);
  expect(S.stats.world).toEqual({ ok: 1, bad: 0 });
  expect($('.qcard')?.dataset['right']).toBe('');
  expect(S.speed).toEqual([900]);
  expect(feedback()).toContain('+1');
  expect(feedback()).toContain('Москва стоит');
  // Together 1800 ms: the last millisecond brings the next card, whose heading takes the focus.
  wait(1799);
  expect(text('h2')).toBe('Столица России?');
  wait(1);
  expect(text('h2')).toBe('Реши пример');
  expect(document.activeElement).toBe($('h2'));
});

test('the second wrong choice shows the answer and waits for the child', () => {
  ask(capital);
  press('Тула');
  expect($('.hint')?.hidden).toBe(false);
  press('Омск');
  // A minute passes to show that no timer moves the card on.
  wait(60_000);
  expect(feedback()).toContain('Запомни правильный ответ: Москва стоит');
  expect($('.opt.right')?.textContent).toBe('Москва');
  expect(S.mistakes).toMatchObject([{ g: 'Тула', a: 'Москва' }]);
  expect(done).not.toHaveBeenCalled();
  const next = $('.next')!;
  next.click();
  next.click();
  expect(done).toHaveBeenCalledExactlyOnceWith({ ok: 0, bad: 1, total: 1 });
  expect(S.carrots).toBe(0);
});

test('with two options the first wrong one shows the answer; right at the second try pays nothing', () => {
  ask({ ...capital, options: ['Москва', 'Тула'] });
  press('Тула');
  expect($('.next')).not.toBeNull();

  // Replaces the card above before its button is pressed, so done hears only of this one.
  ask({ ...capital, quick: true });
  press('Омск');
  press('Москва');
  expect(feedback()).toContain('Теперь верно! 👍');
  wait(700);
  expect(done).toHaveBeenCalledExactlyOnceWith({ ok: 0, bad: 1, total: 1 });
  expect(S.carrots).toBe(0);
  // Both cards booked a miss under the key 'wq1', yet the list holds one entry.
  expect(S.review).toHaveLength(1);
});

test('a card that was left does nothing more', () => {
  ask({ ...capital, say: 'Столица', autoSay: true });
  press('Москва');
  // Takes the card off the page before its voice, due after 260 ms, and before its report.
  $('main')!.replaceChildren();
  wait(10_000);
  expect(done).not.toHaveBeenCalled();
  expect(speak).not.toHaveBeenCalled();
  expect(S.carrots).toBe(1);
});

test('texts of a question are shown as text', () => {
  // The closing quote would end an attribute early if it went in raw, hence the check of data-say
  // below.
  const evil = '<img src=x onerror=alert(1)>"';
  ask({
    ...capital,
    ...Object.fromEntries(
      ['prompt', 'text', 'big', 'pic', 'say', 'hint', 'explain'].map(field => [field, evil]),
    ),
    options: [evil, '<'],
    answer: evil,
  });
  press(evil);
  expect($('main img')).toBeNull();
  expect($('[data-say]')?.dataset['say']).toBe(evil);
});

test('numbers are typed by keyboard: six digits, no leading zeros, one Enter sends once', () => {
  ask(sum);
  type('1234567');
  expect(text('.abox')).toBe('123456');
  // Empties the six digits, so the Enter after them has nothing to send.
  for (let i = 0; i < 6; i++) type('Backspace');
  type('!');
  expect(text('.abox')).toBe('?');
  type('007');
  // The key that has the focus must not be pressed too.
  const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
  $('[data-key="5"]')!.dispatchEvent(enter);
  expect(enter.defaultPrevented).toBe(true);
  expect($('.abox')?.className).toContain('right');
  expect(S.carrots).toBe(5);
  // The settled card has stopped listening, so the 5 does not arrive.
  type('5!');
  expect(text('.abox')).toBe('7');
});

test('a double press of a wrong number is one try, and its late clearing spares the answer', () => {
  ask(sum);
  // The first Enter sends 8; the others and the button find it already sent.
  type('8!!!');
  press('Готово ✓');
  expect(S.mistakes).toHaveLength(1);
  wait(700);
  expect(text('.abox')).toBe('?');
  type('9!');
  wait(700);
  expect($('.next')).toBeNull();
  type('9!');
  expect(text('.abox')).toBe('7');
  expect(S.review[0]?.explain).toBe('Ответ: 7');
  wait(700);
  expect(text('.abox')).toBe('7');

  // The first miss starts a clearing after 700 ms. Backspace empties the box but leaves that timer
  // running, and the right answer within the time must stop it, or '?' would replace the 7.
  ask({ ...sum });
  type('8!');
  type('Backspace');
  type('7!');
  wait(700);
  expect(text('.abox')).toBe('7');
});

test('Enter on a control beside the answer does not send a half-typed number', () => {
  ask(sum);
  type('1');
  expect(document.activeElement).toBe($('.abox'));
  const toggle = document.body.appendChild(document.createElement('button'));
  // The switch keeps its Enter: the 1 stays in the box and no miss is booked.
  type('!', toggle);
  expect(S.mistakes).toEqual([]);
  // The child goes on typing without leaving the switch first.
  type('2', toggle);
  // The 2 moved the focus to the box, so Enter now sends 12.
  type('!', document.activeElement!);
  expect(S.mistakes).toMatchObject([{ g: '12' }]);
});

test('the keyboard belongs to the card on screen alone', () => {
  ask(sum);
  const left = $('.abox')!;
  // The first card is gone, but its listener is still on the document; the next key makes it
  // detach itself.
  ask({ ...sum, answer: 12 });
  type('12');
  expect([left.textContent, text('.abox')]).toEqual(['?', '12']);
});

test('letters: either tile of a repeated letter fits; the third wrong tap shows the next one', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  ask({ subj: 'rus', kind: 'letters', prompt: 'Собери слово', key: 'let-мама', word: 'мама' });
  const tiles = [...document.querySelectorAll<HTMLButtonElement>('.tile')];
  // Nothing was moved, so the word stands reversed.
  expect(tiles.map(tile => tile.textContent).join('')).toBe('АМАМ');
  for (let tap = 1; tap <= 4; tap++) {
    tiles[0]!.click();
    expect(document.querySelectorAll('.next-tile')).toHaveLength(tap >= 3 ? 1 : 0);
  }
  // Tile 3 is the last М and takes the first slot; its second tap is ignored, as it is disabled by
  // then. А, М, А follow from tiles 0, 1 and 2.
  for (const i of [3, 3, 0, 1, 2]) tiles[i]!.click();
  expect([...document.querySelectorAll('.slot')].map(slot => slot.textContent).join('')).toBe('МАМА');
  expect(speak).toHaveBeenLastCalledWith('мама', undefined, undefined);
  expect(S.mistakes).toMatchObject([{ a: 'мама', g: '' }]);
  wait(1500);
  expect(done).toHaveBeenCalledExactlyOnceWith({ ok: 0, bad: 1, total: 1 });
  vi.mocked(Math.random).mockRestore();
});

test('letters: the hint stands there from the first wrong tile on', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  ask({ subj: 'eng', kind: 'letters', prompt: 'Собери', key: 'ens-eat', word: 'eat', hint: 'Это «есть».' });
  expect($('.hint')?.hidden).toBe(true);
  // 'eat' stands reversed as T, A, E, so T is wrong while E is due.
  press('T');
  expect($('.hint')?.hidden).toBe(false);
  expect(text('.hint')).toBe('Это «есть».');
  vi.mocked(Math.random).mockRestore();
});

/**
 * The number in an item is the index of its house: Камень with 1 belongs in Неживое.
 */
const houses: SortQuestion = {
  subj: 'world',
  kind: 'sort',
  prompt: 'Разложи',
  key: 'sort-x',
  setId: 'x',
  bins: [
    ['Живое', '🌱'],
    ['Неживое', '⛰️'],
  ],
  items: [
    ['Кот', '🐱', 0],
    ['Камень', '🪨', 1],
    ['Дуб', '🌳', 0],
  ],
};

test.each([
  ['Живое Неживое Живое', 8, { ok: 1, bad: 0 }],
  ['Неживое Неживое Живое Неживое Живое', 2, { ok: 0, bad: 1 }],
])('houses %s pay %i', (taps, medals, result) => {
  ask(houses);
  for (const house of taps.split(' ')) press(house);
  expect(S.carrots).toBe(medals);
  expect(S.stats.world).toEqual({ ok: medals === 8 ? 3 : 2, bad: medals === 8 ? 0 : 1 });
  expect(S.review.map(({ key }) => key)).toEqual(medals === 8 ? [] : ['sortq-x-Кот']);
  wait(1300);
  expect(done).toHaveBeenCalledExactlyOnceWith({ ...result, total: 1 });
});

/**
 * Results run from 1 to 8, so 9 is wrong for each of them.
 */
const colouring: ColorQuestion = {
  subj: 'math',
  kind: 'color',
  prompt: 'Раскрась',
  key: 'color',
  examples: Array.from({ length: 8 }, (_, i) => ({ a: i, b: 1, op: '+', r: i + 1, s: null })),
};

test('colouring pays each example solved at once and never skips one', () => {
  ask(colouring);
  for (let tries = 0; tries < 3; tries++) {
    type('9!');
    // No wait after the third 9: its clearing is still due when the right 1 is typed below.
    if (tries < 2) wait(700);
  }
  expect(feedback()).toBe('Ответ: 1. Найди это число на картинке!');
  type('Backspace');
  type('1!');
  // The clearing of the wrong number must not take the digits of the next example.
  type('2');
  wait(700);
  expect(text('.abox')).toBe('2');
  type('!');
  for (const result of [3, 4, 5, 6, 7, 8]) type(`${result}!`);
  // Eight examples, the first one missed and so unpaid.
  expect(S.carrots).toBe(7);
  expect(S.stats.math).toEqual({ ok: 7, bad: 1 });
  expect(S.review).toMatchObject([{ key: 'ex-0 + 1', kind: 'input', answer: 1, big: '0 + 1 = ?' }]);
  type('5!');
  wait(1500);
  expect(done).toHaveBeenCalledExactlyOnceWith({ ok: 0, bad: 1, total: 1 });
});

test('a word asked by sound alone is shown where no voice can say it', () => {
  const heard: Question = { ...capital, say: 'cat', lang: 'en', autoSay: true };
  ask(heard);
  expect(text('.qbig')).toBeUndefined();
  vi.mocked(canSpeak).mockReturnValueOnce(false);
  ask(heard);
  expect(text('.qbig')).toBe('cat');
});
