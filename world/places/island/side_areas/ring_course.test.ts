// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { P } from '../../../core/player';
import { type Course, RingCourse } from './ring_course';
import { addStatusLine } from './status_line';

vi.mock('../../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../../drawing/sparks', () => ({ sparkBurst: () => {} }));

const report = vi.fn();
const COURSE: Course = {
  rings: [0, 20, 40].map(x => ({ x, y: 50, z: 0 })),
  color: '#7FD8FF',
  fast: 60,
  good: 75,
  limit: 100,
  says: { start: 'Вперёд!', status: 'Кольца', won: 'Все кольца за' },
  report,
};
let course: RingCourse;

beforeEach(() => {
  document.body.innerHTML = '<div id="notes"></div><div id="msg"></div>';
  report.mockClear();
  course = new RingCourse(COURSE, addStatusLine('hud'));
});

/** The hero is in a ring, or between them, at a time. */
function be(ring: number | null, time: number): void {
  P.pos.set(ring === null ? -50 : 20 * ring, 49, 0);
  course.tick(time);
}
const text = (id: string) => document.querySelector<HTMLElement>(`#${id}:not([hidden])`)?.textContent;

test.each([
  [59.9, 24],
  [60, 18],
  [74.9, 18],
  [75, 12],
  [100, 12],
])('a run of %d seconds reports %d medals', (time, n) => {
  // The page's clock may just have begun.
  be(0, 0);
  be(1, 1);
  expect(text('hud')).toBe('Кольца: 2/3 · 1,0 с');
  be(2, time);
  expect(report.mock.calls).toEqual([[{ time, n }]]);
  expect(text('msg')).toBe(`Все кольца за ${time.toFixed(1).replace('.', ',')} с! 🎉`);
  expect(text('hud')).toBeUndefined();
});

test('only the first ring starts, and only the next one counts', () => {
  be(1, 1);
  expect(course.run).toBeNull();
  be(0, 2);
  be(2, 3);
  be(0, 4);
  expect(course.run).toEqual({ i: 1, t0: 2 });
});

test('time runs out, and another try begins at the first ring', () => {
  be(0, 5);
  be(null, 105.1);
  expect([course.run, text('hud')]).toEqual([null, undefined]);
  expect(text('msg')).toContain('Время вышло');
  be(0, 106);
  expect(course.run).toEqual({ i: 1, t0: 106 });
  expect(report).not.toHaveBeenCalled();
});
