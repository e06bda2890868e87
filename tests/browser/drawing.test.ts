/*
 * Drives the drawing studio in a browser page through one long story: strokes are made by mouse
 * moves, and the result is judged by reading single pixels back from the canvas. Strokes and pixel
 * reads both use fractions of the sheet's size, so they still meet after the viewport has changed.
 * The steps build on one another: the order of strokes, clearing and undoing decides which colours
 * the later checks expect.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';

const game = useGame();

/** The colour of the sheet at a part of its width and height. */
const colourAt = (page: Page, x: number, y: number) =>
  page.evaluate(
    ([x, y]) => {
      const canvas = document.querySelector('canvas')!;
      // getImageData counts in the canvas's own pixels, which can differ from its size on the
      // page, so the fractions are scaled by the canvas's width and height.
      const spot = canvas.getContext('2d')!.getImageData(canvas.width * x!, canvas.height * y!, 1, 1);
      return [...spot.data.slice(0, 3)].join(' ');
    },
    [x, y],
  );

async function stroke(page: Page, y: number): Promise<void> {
  // Measured anew for each stroke, because turning the device moves and resizes the sheet.
  const sheet = (await page.locator('canvas').boundingBox())!;
  await page.mouse.move(sheet.x + sheet.width * 0.2, sheet.y + sheet.height * y);
  await page.mouse.down();
  // The line runs from 0.2 to 0.8 of the width, so a pixel read at 0.5 lies in its middle.
  await page.mouse.move(sheet.x + sheet.width * 0.8, sheet.y + sheet.height * y, { steps: 5 });
  await page.mouse.up();
}

const WHITE = '255 255 255';
/**
 * The same colour as the swatch #E0503C: E0 is 224, 50 is 80 and 3C is 60.
 */
const RED = '224 80 60';
const GOLD = '217 165 32';

test('a child draws, buys a colour, keeps the drawing and deletes it', async () => {
  const page = await game.open({ profile: { ...PLAYED, carrots: 50 } });
  await page.click('[data-go="studio"]');

  // Every colour is in sight at once, the ones for sale too.
  await page.waitForSelector('.swatch');
  const { width, height } = page.viewportSize()!;
  for (const swatch of await page.locator('.swatch').all()) {
    const box = (await swatch.boundingBox())!;
    // The smallest of the left, right and bottom gaps must be above zero, so a swatch that is cut
    // off or touches one of these edges fails.
    expect(Math.min(box.x, width - box.x - box.width, height - box.y - box.height)).toBeGreaterThan(0);
  }

  await page.click('[data-value="#E0503C"]');
  await stroke(page, 0.3);
  await page.click('[data-value="c-gold"]');
  await page.click('.buy');
  await stroke(page, 0.6);
  expect(await page.textContent('#carrotN')).toBe('0');

  // The drawing outlives new tools and a turned device, and lines still follow the finger.
  await page.setViewportSize({ width: 844, height: 390 });
  await page.click('[data-value="24"]');
  await stroke(page, 0.8);
  expect([await colourAt(page, 0.5, 0.3), await colourAt(page, 0.5, 0.8)]).toEqual([RED, GOLD]);

  await page.click('[data-action="clear"]');
  await page.click('[data-action="clear"]');
  expect(await colourAt(page, 0.5, 0.3)).toBe(WHITE);
  await page.click('[data-action="undo"]');
  await page.click('[data-action="undo"]');
  // White at 0.8 shows that the two clicks on clear count as one step: the first undo brings the
  // strokes back, and the second takes away the last of them.
  expect([await colourAt(page, 0.5, 0.6), await colourAt(page, 0.5, 0.8)]).toEqual([GOLD, WHITE]);

  await page.click('.save');
  await page.click('[data-go="gallery"]');
  // The reload drops what the page held in memory, so the picture has to come from storage.
  await page.reload();
  await page.click('[data-go="gallery"]');
  const picture = page.locator('.leaf img');
  // decode rejects for a broken image, so this also proves that the stored picture can be shown.
  expect(
    await picture.evaluate((image: HTMLImageElement) => image.decode().then(() => image.naturalWidth)),
  ).toBe(600);
  await picture.click();
  await page.click('.delete');
  await page.click('.delete');
  await page.waitForSelector('text=Пока пусто');
});
