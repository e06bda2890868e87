import type { Page } from 'playwright-core';
import type { Question } from '../../common/question';

/** The profile as the game has stored it in the browser. */
export const savedProfile = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('lorvinal-v1') ?? 'null'));

export const askedQuestion = (page: Page) => page.evaluate(() => window.__LVQ as Question);

export async function typeNumber(page: Page, number: number): Promise<void> {
  for (const digit of String(number)) await page.click(`[data-key="${digit}"]`);
  await page.click('[data-key="Enter"]');
}

export const chooseOption = (page: Page, option: string) =>
  page.locator('.opts').getByRole('button', { name: option, exact: true }).click();

/** Gives the right answer to the question on screen, as a child would. */
export async function answerRight(page: Page, asked: Question): Promise<void> {
  if (asked.kind === 'choice') await chooseOption(page, asked.answer);
  else if (asked.kind === 'input') await typeNumber(page, asked.answer);
  else if (asked.kind === 'letters') {
    for (const piece of asked.tokens ?? asked.word!.toUpperCase()) {
      await page.locator('.tilesL').getByRole('button', { name: piece, exact: true }).first().click();
    }
  } else if (asked.kind === 'sort') {
    for (const [, , house] of asked.items) await page.locator('.bin').nth(house).click();
  } else {
    for (const { r } of asked.examples) await typeNumber(page, r);
  }
}
