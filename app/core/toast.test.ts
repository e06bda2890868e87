// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { toast } from './toast';

const told = () => [...document.querySelectorAll('.toast')].map(({ textContent }) => textContent);

beforeEach(() => {
  vi.useFakeTimers();
  document.body.replaceChildren();
});

test('notices stand together, each for its own time; one that is told again begins anew', () => {
  toast('+5');
  vi.advanceTimersByTime(2000);
  toast('Новый уровень!');
  expect(told()).toEqual(['+5', 'Новый уровень!']);
  // Told again at 2000 ms, '+5' moves to the end and is due to leave at 5400; its first timer, due
  // at 3400, only touches the notice already removed.
  toast('+5');
  expect(told()).toEqual(['Новый уровень!', '+5']);
  vi.advanceTimersByTime(3300);
  expect(told()).toEqual(['Новый уровень!', '+5']);
  // From 5300 to 5700 ms: both begin to leave at 5400 and are removed 240 ms later.
  vi.advanceTimersByTime(400);
  expect(told()).toEqual([]);
});

test('a notice that would lie over a question waits until it is gone', () => {
  document.body.innerHTML = '<div class="qcard"></div>';
  const card = document.querySelector('.qcard')!;
  // happy-dom lays nothing out, so the card is given a bottom edge below the stack's top, which is
  // 0.
  vi.spyOn(card, 'getBoundingClientRect').mockReturnValue({ bottom: 380 } as DOMRect);
  toast('Новый уровень!');
  vi.advanceTimersByTime(60_000);
  expect(told()).toEqual([]);
  card.remove();
  vi.advanceTimersByTime(500);
  expect(told()).toEqual(['Новый уровень!']);
});
