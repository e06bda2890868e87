/*
 * Checks that windows sharing one browser context agree about a child's profile, also after the
 * program behind them has stood still. Before each test the profiles are wiped and one is made
 * from UNLINKED, so the shared page starts on that child's home screen. The tests then earn medals
 * or remove the child in one window, wake or open another, and compare what it shows.
 */
import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { DESKTOP, UNLINKED, useGame } from './harness';
import { answerRight, askedQuestion } from './play';

const game = useGame({ host: true });

const openMasha = async (page: Page) => {
  await page.click('.player:has-text("Маша")');
  await page.waitForSelector('.home');
};
const medals = async (page: Page) => Number(await page.textContent('#carrotN'));
const another = async (page: Page) => {
  // A page of the same context shares its storage with the first window, as a second window of one
  // browser does.
  const next = await page.context().newPage();
  await next.goto(game.url);
  return next;
};

async function practise(page: Page): Promise<void> {
  await page.click('[data-subject="math"]');
  await page.click('[data-act]');
  await page.waitForSelector('.qhead');
}

/** Solves a task, and waits for the next one. */
async function earn(page: Page): Promise<number> {
  const before = await medals(page);
  const asked = await askedQuestion(page);
  await answerRight(page, asked);
  // A changed key means that the next task is up. Without this wait a second call could read and
  // answer the old question again, and the count could be read too early.
  await expect.poll(async () => (await askedQuestion(page)).key).not.toBe(asked.key);
  expect(await medals(page)).toBeGreaterThan(before);
  return medals(page);
}

let page: Page;
beforeEach(async () => {
  page = await game.open({ size: DESKTOP });
  await page.evaluate(profile => {
    // The old profiles go first, so that one player is left to match the name in openMasha.
    for (const { id } of window.lorvi!.listProfiles!()) window.lorvi!.removeProfile!(id);
    window.lorvi!.saveProfile!(window.lorvi!.createProfile!(), profile);
  }, UNLINKED);
  // The profiles were changed behind the page's back, so it is loaded anew to list them.
  await page.reload();
  await openMasha(page);
});

/** What was open there is out of date, so it asks who plays. */
async function lookAt(forgotten: Page): Promise<void> {
  // The event is sent by hand, in place of a person who comes back to the window.
  await forgotten.evaluate(() => dispatchEvent(new Event('focus')));
  await forgotten.waitForSelector('#newplayer');
}

test('a forgotten window goes on from what the child has earned in another one', async () => {
  const second = await another(page);
  await openMasha(second);
  await practise(second);
  const earned = await earn(second);
  // Closed before the first window wakes, so the medals must already be stored and cannot come
  // from here.
  await second.close();
  await lookAt(page);
  await openMasha(page);
  expect(await medals(page)).toBe(earned);
});

test('a child who was removed in another window stays so', async () => {
  const second = await another(page);
  await second.evaluate(() => {
    for (const { id } of window.lorvi!.listProfiles!()) window.lorvi!.removeProfile!(id);
  });
  await lookAt(page);
  // Zero also means that the window with the old data did not write the removed child back.
  expect(await page.locator('.player:not(.new)').count()).toBe(0);
});

test('what a child does while the program stands still is kept when it runs again', async () => {
  await practise(page);
  let earned = 0;
  await game.restart(async () => {
    // Assigned outside the callback's scope, so that the count reached during the standstill can
    // be compared after the restart.
    earned = await earn(page);
  });
  // A new window is the first to tell it.
  await (await another(page)).waitForSelector('.player:has-text("Маша")');
  // The first window has to go on working after the restart, so it earns once more before the next
  // standstill.
  await earn(page);
  await game.restart(async () => {
    earned = await earn(page);
    // This time the earning page is gone before the restart ends, so it cannot hand its medals
    // over later. The next window has to find them without its help.
    await page.close();
  });
  const next = await another(page);
  await openMasha(next);
  expect(await medals(next)).toBe(earned);
});
