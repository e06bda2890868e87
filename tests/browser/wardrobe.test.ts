/*
 * A purchase is followed from the click in the shop to the saved profile, while the mirror, a page
 * in a frame, shows what is only tried on. `openWardrobe` has to come first in each test and again
 * after a reload, because its listener lives in that frame. Comparing what the mirror was told
 * with `savedProfile` separates trying from buying or choosing.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Look } from '../../common/look';
import { PLAYED, useGame } from './harness';
import { savedProfile } from './play';

const game = useGame();

/** Opens the wardrobe, and notes what its mirror is told to show. */
async function openWardrobe(page: Page): Promise<() => Promise<Look>> {
  await page.locator('[data-go="shop"]').first().click();
  const frame = await page.waitForSelector('iframe.kidprev');
  const room = (await frame.contentFrame())!;
  await expect.poll(() => room.evaluate('Boolean(window.__preview)')).toBe(true);
  // Each message overwrites the one before, so the returned function gives the latest look, and
  // undefined until the first message after this point.
  await room.evaluate(() => {
    addEventListener('message', ({ data }) => Object.assign(window, { told: data.look }));
  });
  return () => room.evaluate('window.told') as Promise<Look>;
}

const garment = (page: Page, name: string) => page.locator('.ware').filter({ hasText: name });

test('a sweater is tried on, coloured, bought once and worn after a reload', async () => {
  const page = await game.open({ profile: { ...PLAYED, hero: 'police', carrots: 2500 } });
  const shown = await openWardrobe(page);
  await page.locator('[data-category="top"]').click();
  await garment(page, 'Форма полицейского').getByText('надето').waitFor();

  await garment(page, 'Свитер с узором').click();
  await page.getByRole('button', { name: 'Красный' }).click();
  await expect.poll(shown).toEqual({ top: 'sweater', topC: '#E0503C' });
  // Trying on costs nothing and saves nothing: both the carrots and the look are as before.
  expect(await savedProfile(page)).toHaveProperty('carrots', 2500);
  expect((await savedProfile(page)).look).toEqual({});

  // The second click of the pair must not pay again: 2500 - 2400 leaves 100 carrots, and the
  // wardrobe holds the sweater once.
  await page.getByRole('button', { name: 'Купить за 2400' }).dblclick();
  await page.getByText('Куплено: Свитер с узором!').waitFor();
  expect(await savedProfile(page)).toMatchObject({
    carrots: 100,
    wardrobe: ['top:sweater'],
    look: { top: 'sweater' },
  });

  await page.reload();
  const shownAgain = await openWardrobe(page);
  await page.locator('[data-category="top"]').click();
  await garment(page, 'Свитер с узором').getByText('надето').waitFor();
  await garment(page, 'Дождевик').click();
  // With 100 carrots left, 2500 more are needed, so the raincoat costs 2600.
  await page.getByRole('button', { name: 'Нужно ещё 2500' }).waitFor();
  expect(await shownAgain()).toEqual({ top: 'raincoat' });
});

test('a dragged colour is tried at once, and kept when it is chosen', async () => {
  const page = await game.open({ profile: PLAYED });
  const shown = await openWardrobe(page);
  const picker = page.getByLabel('Свой цвет').last();
  const drag = (color: string, event: 'input' | 'change') =>
    picker.evaluate(
      (field: HTMLInputElement, [color, event]) => {
        // A value set by script fires no event, so the test sends it itself: 'input' while
        // dragging, 'change' when the colour is chosen.
        field.value = color!;
        field.dispatchEvent(new Event(event!, { bubbles: true }));
      },
      [color, event],
    );
  await drag('#112233', 'input');
  await drag('#223344', 'input');
  await expect.poll(shown).toEqual({ hairC: '#223344' });
  // The saved profile may have no look at all before the first choice.
  expect((await savedProfile(page)).look ?? {}).toEqual({});
  await drag('#334455', 'change');
  expect((await savedProfile(page)).look).toEqual({ hairC: '#334455' });
});
