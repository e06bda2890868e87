// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import type { HostBridge } from '../../core/host';
import { defaults, openRecord, S } from '../../core/profile';

/**
 * Calls of vi.mock are moved above the imports, so the object its factory uses has to be hoisted
 * as well.
 */
const host = vi.hoisted(() => ({ saveDrawing: vi.fn(), deleteDrawing: vi.fn(), saveProfile: vi.fn() }));
vi.mock('../../core/host', () => ({ API: host satisfies HostBridge }));

import { saveDrawing } from './album';
import { renderGallery } from './gallery';

beforeEach(() => {
  vi.resetAllMocks();
  // The second argument is the player's id; without one, storeImg does not ask the host program.
  openRecord(defaults(), 'a1');
  document.body.innerHTML = '<main id="app"></main><div id="layer"></div>';
});

const press = (selector: string) => document.querySelector<HTMLElement>(selector)!.click();

test('the host program keeps the picture; without a player or after a failure the profile does', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The first call returns a reference and the second throws, so the second picture must stay in
  // the profile as its own data.
  host.saveDrawing.mockReturnValueOnce('lorvi:1').mockImplementationOnce(() => {
    throw new Error('disk full');
  });
  saveDrawing('data:1');
  saveDrawing('data:2', 'Луна');
  openRecord(S, null);
  saveDrawing('data:3');
  expect(S.gallery.map(({ img, t }) => [img, t])).toEqual([
    ['lorvi:1', 'Мой рисунок'],
    ['data:2', 'Луна'],
    ['data:3', 'Мой рисунок'],
  ]);
  // Each of the three drawings pays 5, wherever its picture is kept.
  expect(S.carrots).toBe(15);
});

test('a deleted drawing loses its file unless it is the hero', () => {
  // The title contains markup, which the gallery must show as plain text.
  const entry = (img: string) => ({ img, t: '<b>Дом</b>', d: '2026-09-01' });
  S.gallery = [entry('lorvi:hero'), entry('lorvi:house')];
  S.avatar = 'lorvi:hero';
  renderGallery();
  expect(document.querySelector('figcaption')!.textContent).toContain('<b>Дом</b>');
  // The first press on delete must leave the album as it is; the second removes the drawing. The
  // loop does this for both entries, so the length goes from 2 to 1 to 0.
  for (const left of [1, 0]) {
    press('.leaf');
    press('.delete');
    expect(S.gallery).toHaveLength(left + 1);
    press('.delete');
    expect(S.gallery).toHaveLength(left);
  }
  // Both entries are gone, but the hero's picture is still named by S.avatar, so the host program
  // is asked to delete only the house.
  expect(host.deleteDrawing.mock.calls).toEqual([['lorvi:house']]);
  expect(document.querySelector('.dialog')).toBeNull();
});
