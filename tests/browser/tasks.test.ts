/*
 * Answers and taps as children do: twice in a row, at once, or with a key held down, on small and
 * large screens. Where timing matters the page's clock is stopped and moved on by hand, so that a
 * slow machine can't change the gap between two presses. Questions are put into the profile's
 * review list, from which the adventure takes them, so a test knows beforehand what will be asked
 * and what is right.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { ChoiceQuestion, InputQuestion } from '../../common/question';
import { DESKTOP, PHONE, PLAYED, useGame } from './harness';
import { doubled } from './play';

const game = useGame();

/** Taps on the upper left of an element, and there again 200 ms after the next screen has come. */
async function tapTwice(page: Page, selector: string, next: string): Promise<void> {
  await page.waitForSelector(selector);
  // The page's clock stands still, so that a busy machine cannot part the taps.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  // This leaves the mouse at the point of the first tap. The later down and up come without a
  // move, so they hit whatever the next screen has there.
  await page.click(selector, { position: { x: 25, y: 25 } });
  await page.waitForSelector(next);
  await page.clock.runFor(200);
  await page.mouse.down();
  await page.mouse.up();
  await page.clock.resume();
  // A wrongly heard second tap needs real time to change the screen. Looking at once would find
  // the expected screen in either case.
  await page.waitForTimeout(600);
  expect(await page.isVisible(next)).toBe(true);
}

test('the second half of a double tap presses nothing on the screen that has come', async () => {
  const time = new Date(2026, 8, 10, 12);
  const page = await game.open({ profile: PLAYED, time });
  await tapTwice(page, '[data-subject="rus"]', '[data-act]');

  const fresh = await game.open({ profile: { ...PLAYED, hero: null, onboarded: false }, time });
  await fresh.fill('#bd', '2017-02-03');
  await fresh.click('form .btn');
  await tapTwice(fresh, '[data-hero="gym"]', '.home');
});

/** Presses what stands there now. Unlike a click of the page it doesn't wait until the press would be heard. */
async function tapNow(page: Page, selector: string): Promise<void> {
  // The box is null for an element that isn't visible, so the caller has to wait for the screen
  // first. The press goes to the middle of the box.
  const { x, y, width, height } = (await page.locator(selector).first().boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
}

test('a quick child is heard at once, on a screen and on a question that have just come', async () => {
  const time = new Date(2026, 8, 10, 12);
  const page = await game.open({
    profile: { ...PLAYED, review: [3, 4, 5].map(doubled) },
    size: DESKTOP,
    time,
  });
  await page.click('.mission [data-go="adventure"]');
  await page.waitForSelector('.qbig');
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await tapNow(page, '[data-key="6"]');
  await tapNow(page, '[data-key="Enter"]');
  // Moves the page from 3 + 3 to 4 + 4 without a real wait. The clock stands still again
  // afterwards, so the 8 is pressed before another timer of the page can run.
  await page.clock.runFor(1200);
  expect(await page.textContent('.qbig')).toBe('4 + 4 = ?');
  await tapNow(page, '[data-key="8"]');
  expect(await page.textContent('.abox')).toBe('8');

  await page.click('#top [data-go="home"]');
  await page.click('[data-subject="eng"]');
  await page.waitForSelector('[data-act]');
  // The clock is still paused: no time has passed for the page since this screen came.
  await tapNow(page, '[data-act]');
  await page.waitForSelector('.qcard');
});

test('a held Enter answers once and leaves the right answer to be read', async () => {
  const question: ChoiceQuestion = {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Какая буква пропущена?',
    key: 'un-в_да',
    options: ['О', 'А'],
    answer: 'О',
  };
  const page = await game.open({ profile: { ...PLAYED, review: [question] } });
  await page.click('.mission [data-go="adventure"]');
  await page.getByRole('button', { name: 'А', exact: true }).focus();
  // Down without up is sent as a repeat from the second time on, as by a key that is held. The
  // first pulse picks the wrong "А"; the repeats must not press the button for the next question.
  for (let pulse = 0; pulse < 3; pulse++) await page.keyboard.down('Enter');
  expect(await page.isVisible('.next')).toBe(true);
  expect(await page.textContent('.opt.right')).toBe('О');
});

const CARROTS: [groups: number, each: number][] = [
  [4, 3],
  [3, 9],
  [7, 4],
];

test.each([
  ['a phone', PHONE],
  ['a desktop', DESKTOP],
])('on %s groups to count stay whole, and the answer is in sight under them', async (_device, size) => {
  for (const [groups, each] of CARROTS) {
    // For [3, 9] the picture is three runs of nine carrots with two spaces between them, the task
    // reads 9 × 3 and the answer is 27.
    const question: InputQuestion = {
      subj: 'math',
      kind: 'input',
      prompt: 'Реши пример на умножение',
      key: `mul-${each}x${groups}`,
      text: `Взяли по ${each} морковок ${groups} раз. Сколько всего морковок?`,
      big: `${each} × ${groups} = ?`,
      pic: Array(groups).fill('🥕'.repeat(each)).join('  '),
      answer: each * groups,
      hint: 'Сложи их.',
    };
    const page = await game.open({ profile: { ...PLAYED, review: [question] }, size });
    await page.click('.mission [data-go="adventure"]');
    await page.waitForSelector('.group');
    const drawn = await page.locator('.group').evaluateAll(all =>
      all.map(group => {
        const things = [...group.children].map(thing => thing.getBoundingClientRect());
        // Things in one row share the same top, so the number of different tops is the number of
        // rows.
        return [things.length, new Set(things.map(({ top }) => top)).size];
      }),
    );
    // More than five things are expected in two rows: [3, 9] gives [9, 2] three times, and [4, 3]
    // gives [3, 1] four times.
    expect(drawn).toEqual(Array(groups).fill([each, each > 5 ? 2 : 1]));
    for (const part of ['.qhead h2', '.abox', '[data-key="Enter"]']) {
      const { y, height } = (await page.locator(part).boundingBox())!;
      // The part must lie below the upper 72 pixels and end within the screen. Its selector is
      // compared along with the result, so that a failure names the part.
      expect([part, y >= 72 && y + height <= size.height]).toEqual([part, true]);
    }
  }
});
