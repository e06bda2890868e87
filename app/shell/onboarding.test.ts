// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord, S } from '../core/profile';
import { go } from '../core/router';
import { birthMax, renderOnboard } from './onboarding';

// The fake `go` records where the form leads without opening a screen. `lazy` is needed as well,
// because the onboarding module calls it while loading.
vi.mock('../core/router', () => ({ go: vi.fn(), lazy: vi.fn() }));

beforeEach(() => {
  // Ages and `birthMax` depend on today, so the clock stands still at noon on 10 September 2026.
  vi.useFakeTimers({ now: new Date('2026-09-10T12:00:00') });
  vi.mocked(go).mockClear();
  openRecord(defaults(), null);
  document.body.innerHTML = '<header id="top"></header><main id="app"></main>';
});

/**
 * Fills in and sends the form, then returns its message. An empty gender matches no chip, so none
 * is clicked.
 */
function answer(name: string, birth: string, gender: string): string | null {
  renderOnboard();
  (document.querySelector('#nm') as HTMLInputElement).value = name;
  (document.querySelector('#bd') as HTMLInputElement).value = birth;
  document.querySelector<HTMLElement>(`[data-gender="${gender}"]`)?.click();
  document.querySelector('form')?.dispatchEvent(new Event('submit', { cancelable: true }));
  return (document.querySelector('.message') as HTMLElement).textContent;
}

// The rows follow the order of the form's checks. Born on 2020-09-11, a child is still five on the
// test day; born a day earlier, six.
test.each([
  ['   ', '', '', 'Напиши своё имя'],
  ['Маша', '', '', 'Введи свою дату рождения'],
  ['Маша', '2026-01-01', 'f', 'Введи свою дату рождения'],
  ['Маша', '0020-01-01', 'f', 'Введи свою дату рождения'],
  ['Маша', '2020-09-11', 'f', 'Игра для детей от 6 лет. Попроси помощи у родителей'],
  ['Маша', '2020-09-10', '', 'Выбери: девочка или мальчик'],
])('name "%s", born "%s", gender "%s": %s', (name, birth, gender, message) => {
  expect(answer(name, birth, gender)).toBe(message);
  expect(S).toEqual(defaults());
  expect(go).not.toHaveBeenCalled();
});

// Someone of 21 is stored as 17, and `onboarded` stays false until a hero is there.
test.each([
  ['2020-09-10', 6],
  ['2005-01-01', 17],
  ['1986-03-08', 17],
])('born %s is %i years old', (birth, age) => {
  answer(' Маша ', birth, 'f');
  expect(S).toMatchObject({ name: 'Маша', birth, age, gender: 'f', onboarded: false });
  expect(go).toHaveBeenCalledWith('onboard', 'hero');
});

test('the youngest birth date is five years ago', () => {
  expect(birthMax()).toBe('2021-09-10');
});
