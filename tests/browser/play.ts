import type { Frame, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { InputQuestion, Question } from '../../common/question';
import type { ZoneId } from '../../common/zones';
import type { World } from '../../world/automation';

declare const __world: World;

/** The profile as the game has stored it in the browser. */
export const savedProfile = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('lorvinal-v1') ?? 'null'));

/** What the game does on its own begins after the first screen; at home the server then names the child. */
export const servicesRun = (page: Page) => page.waitForFunction(() => window.__LVT?.S.pubName);

/** Asks for a number plus itself. */
export const doubled = (n: number): InputQuestion => ({
  subj: 'math',
  kind: 'input',
  prompt: 'Реши пример',
  key: `ex-${n} + ${n}`,
  big: `${n} + ${n} = ?`,
  answer: n + n,
});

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

/** Opens the parents' area as a parent does. */
export async function openParentArea(page: Page): Promise<void> {
  await page.click('[data-go="parent"]');
  await page.locator('.hold').hover();
  await page.mouse.down();
  await page.waitForSelector('.parents');
  await page.mouse.up();
}

/** The world's page inside the main one, as soon as the child can play. */
export async function worldOf(page: Page, zone: ZoneId): Promise<Frame> {
  await page.waitForSelector('.worldframe');
  let world: Frame | undefined;
  await expect
    .poll(async () => {
      world = page.frames().find(frame => frame.url().includes(`world.html?zone=${zone}`));
      return world?.evaluate('window.__world ? window.__world.paused : true').catch(() => true);
    })
    .toBe(false);
  return world as Frame;
}

/**
 * Waits until this text stands there, maybe behind a greeting. Since its first `run` a world stands still in between and
 * draws nothing of what it hears later: it goes on until then.
 */
export const shows = (world: Frame, selector: string, text: string): Promise<void> =>
  expect
    .poll(
      async () => {
        const isShown = (await world.locator(selector, { hasText: text }).count()) > 0;
        if (!isShown) await world.evaluate(() => __world.run(0.1));
        return isShown;
      },
      { message: `${selector} shows "${text}"` },
    )
    .toBe(true);

/** E would do this now. */
export const offers = (world: Frame, text: string) => shows(world, '#acthint:not([hidden])', text);

/** Keeps all that the world's message line says from now on: the next message may come soon. Returns how to read it. */
export async function keepMessages(world: Frame): Promise<() => Promise<string[]>> {
  await world.evaluate(() => {
    const told: string[] = [];
    const line = document.getElementById('msg')!;
    new MutationObserver(() => told.push(line.textContent!)).observe(line, { childList: true });
    Object.assign(window, { told });
  });
  return () => world.evaluate(() => (window as never as { told: string[] }).told);
}
