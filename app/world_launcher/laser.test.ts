// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest';
import { todayStr } from '../../common/dates';
import { defaults, openRecord, S } from '../core/profile';
import { ltEnsure, ltResult } from './laser';
import { laserMenu } from './laser_menu';

beforeEach(() => {
  document.body.innerHTML = '<header id="top"></header><main id="app"></main><div id="layer"></div>';
  openRecord(defaults());
});

/**
 * Toasts may pile up on the page, so the last one is read as the newest.
 */
const notice = () => [...document.querySelectorAll('.toast')].at(-1)?.textContent;
const press = (selector: string) => document.querySelector<HTMLElement>(selector)!.click();

// The sums behind the rows: 90 + 4 × 10 + 20 = 150 for a won crystal battle; 75 hits count as 60,
// so 90 + 240 + 20 = 350; a draw gives 50 and is neither won nor lost; a defeat with one hit gives
// 30 + 4 = 34, which also checks the other plural form.
test.each([
  [1, 10, 'crystal', { c: 150, w: 1, l: 0, h: 10 }, '🔫 Победа! +150 лазер-монет · всего 150'],
  [1, 75, 'crystal', { c: 350, w: 1, l: 0, h: 60 }, '🔫 Победа! +350 лазер-монет · всего 350'],
  [0.5, 0, 'team', { c: 50, w: 0, l: 0, h: 0 }, '🔫 Ничья +50 лазер-монет · всего 50'],
  [0, 1, 'team', { c: 34, w: 0, l: 1, h: 1 }, '🔫 Бой окончен +34 лазер-монеты · всего 34'],
])('a battle %s with %i hits in %s pays', (win, hits, mode, record, text) => {
  ltResult({ t: 'ltResult', win, hits, mode, score: [], online: false });
  expect(S.laser).toMatchObject(record);
  expect(notice()).toBe(text);
});

test('a day pays 4000 coins, and the rest still counts', () => {
  // With 4000 already paid today nothing is left to earn, so the notice drops its coin part.
  S.ltDay = { d: todayStr(), c: 4000 };
  ltResult({ t: 'ltResult', win: 1, hits: 5, mode: 'team', score: [], online: false });
  expect(S.laser).toMatchObject({ c: 0, w: 1, h: 5 });
  expect(notice()).toBe('🔫 Победа! · всего 0');
});

test('the menu keeps choices and sells what the coins are enough for', () => {
  // A record with most fields missing must be completed, with the two free items added.
  S.laser = { c: 3000, own: [] };
  expect(ltEnsure().own).toEqual(['g0', 's0']);
  laserMenu();
  press('[data-mode="crystal"]');
  press('[data-tab="gun"]');
  press('[data-item="g2"]');
  expect(notice()).toBe('Не хватает лазер-монет: нужно 4000');
  press('[data-item="g1"]');
  expect(S.laser).toMatchObject({ c: 500, gun: 'g1', own: ['g0', 's0', 'g1'], mode: 'crystal' });
  // The first press took 2500 of the 3000 coins. A second press on an owned item only puts it on,
  // so 500 remain.
  press('[data-item="g1"]');
  expect(S.laser.c).toBe(500);
  expect(document.querySelector('.ltmenu')!.textContent).toContain('🔷 500 лазер-монет');
});
