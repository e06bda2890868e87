// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { html } from '../../common/html';
import { type MenuRow, menuFor, menuKey, openMenu } from './list_menu';
import { closePanel } from './panels';

// openMenu() begins with a click sound, so sfx() is silenced. Vitest hoists this call above the
// imports, so the menu already gets the mock.
vi.mock('./sfx', () => ({ sfx: () => {} }));

const row = (n: string, more: Partial<MenuRow> = {}): MenuRow => ({ ic: '🪑', n, go: vi.fn(), ...more });
const panel = () => document.getElementById('campmenu') as HTMLElement;
const shown = () => [...panel().querySelectorAll('.cm-row b')].map(name => name.textContent);
const press = (i: number, detail = 1) =>
  panel().querySelectorAll('.cm-row')[i]?.dispatchEvent(new MouseEvent('click', { detail }));

beforeEach(() => {
  // The open panel and menuFor outlast a test. Closing runs the callback that sets menuFor back to
  // null; otherwise the farm would find a menu open and skip its entrance.
  closePanel();
  document.body.innerHTML = '<div id="campmenu" hidden></div>';
});

test('a menu takes the place of the one before, and stays until it is closed', () => {
  openMenu('Верстак', [row('Пила')], 'bench');
  const rows = [row('Стул'), row('Стол', { off: true })];
  openMenu('Мебель', rows, 'furn');
  expect([menuFor, shown()]).toEqual(['furn', ['Стул', 'Стол']]);
  press(0);
  // A click with detail 2 is the second half of a double tap and is dropped.
  press(0, 2);
  press(1);
  expect(rows[0]?.go).toHaveBeenCalledTimes(1);
  expect(rows[1]?.go).not.toHaveBeenCalled();
  expect(panel().hidden).toBe(false);
  panel().querySelector<HTMLElement>('.cm-x')?.click();
  expect([menuFor, panel().hidden]).toEqual([null, true]);
});

test('a name from outside shows as it was written', () => {
  openMenu(html`<i>Дом</i>`, [row('<b>Кот & Ко</b>')], 'ride');
  expect(shown()).toEqual(['<b>Кот & Ко</b>']);
  expect(panel().querySelector('i')?.textContent).toBe('Дом');
});

test('only the farm enters with a movement, in ten steps, and only once', () => {
  const looks = () => [panel().classList.contains('cm-farm'), panel().classList.contains('cm-in')];
  const many = Array.from({ length: 12 }, (_, i) => row(String(i)));
  openMenu('Ферма', many, 'farm');
  expect(looks()).toEqual([true, true]);
  // Rows count from 0, so the last of twelve has index 11, which is cut to 9.
  expect([...panel().querySelectorAll<HTMLElement>('.cm-row')].at(-1)?.style.getPropertyValue('--i')).toBe(
    '9',
  );
  // A menu is open already, so cm-in goes though the tag is still farm.
  openMenu('Ферма', [], 'farm');
  expect(looks()).toEqual([true, false]);
  openMenu('Парк', [], 'ride');
  expect(looks()).toEqual([false, false]);
});

test('arrows go from row to row, past those that cannot be chosen, and Escape closes', () => {
  expect(menuKey('Escape')).toBe(false);
  openMenu('Мебель', [row('Стул'), row('Стол', { off: true }), row('Диван')], 'furn');
  const focused = () => document.activeElement?.querySelector('b')?.textContent;
  // Focus starts at index 1 of ✕, Стул, Диван; the disabled Стол is not in that list. Down gives
  // 2, then (2 + 1 + 3) % 3 = 0, the close button, which has no b and so reads undefined, then 1.
  // Up returns to 0.
  const way = ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp'].map(code => {
    expect(menuKey(code)).toBe(true);
    return focused();
  });
  expect(way).toEqual(['Диван', undefined, 'Стул', undefined]);
  expect(menuKey('KeyW')).toBe(false);
  expect(menuKey('Escape')).toBe(true);
  expect(menuFor).toBeNull();
});
