// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import type { Question } from '../../common/question';
import { engDaily } from '../content/english/eng_daily';
import { openRecord, S } from '../core/profile';
import { renderAdventure } from './adventure';
import { ensureDay, STEPS } from './day_plan';

// With the module mocked, the test itself scripts what engDaily deals.
vi.mock('../content/english/eng_daily');

const question = (key: string): Question => ({
  subj: 'eng',
  kind: 'choice',
  prompt: key,
  key,
  options: ['a', 'b'],
  answer: 'a',
});

test('a set that asks one question twice is dealt anew', () => {
  document.body.innerHTML = '<main id="app"></main>';
  openRecord({ ...S, age: 14 });
  ensureDay().step = STEPS.findIndex(({ id }) => id === 'eng');
  // The first deal holds one key twice, so quizStep sees 1 new key for 2 questions and deals
  // again. The second deal has two different keys, and its first prompt must be the heading.
  vi.mocked(engDaily)
    .mockReturnValueOnce([question('wrote'), question('wrote')])
    .mockReturnValue([question('spoken'), question('biggest')]);
  renderAdventure();
  expect(document.querySelector('.qhead h2')?.textContent).toBe('spoken');
});

test('a step that was done in another window too leads to the next one, and skips none', () => {
  document.body.innerHTML = '<main id="app"></main>';
  openRecord({ ...S, age: 9, gender: 'f' });
  const warmUp = STEPS.findIndex(({ id }) => id === 'break');
  ensureDay().step = warmUp;
  renderAdventure();
  // This stands for progress made in another window: the open step still holds its copy with the
  // old step number. The click must therefore render the step already reached and not add one
  // more.
  ensureDay().step = warmUp + 1;
  document.querySelector<HTMLElement>('.warm-up .btn')!.click();
  expect(ensureDay().step).toBe(warmUp + 1);
  expect(document.querySelector('.stephead h1')?.textContent).toBe('Русский язык');
});
