import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Question } from '../../common/question';
import { useGame } from './harness';

const game = useGame();

async function typeNumber(page: Page, number: number): Promise<void> {
  for (const digit of String(number)) await page.click(`[data-key="${digit}"]`);
  await page.click('[data-key="Enter"]');
}

/** Answers the question on screen, if wanted after a wrong try, and goes on to what comes next. */
async function answer(page: Page, wrongFirst = false): Promise<void> {
  const asked = await page.evaluate(() => window.__LVQ as Question);
  const choose = (option: string) =>
    page.locator('.opts').getByRole('button', { name: option, exact: true }).click();

  if (asked.kind === 'choice') {
    if (wrongFirst) await choose(asked.options.find(option => option !== asked.answer)!);
    // Of two options the right one is shown after the first miss.
    if (!(await page.isVisible('.next'))) await choose(asked.answer);
  } else if (asked.kind === 'input') {
    if (wrongFirst) {
      await typeNumber(page, asked.answer + 1);
      await page.clock.runFor(700);
    }
    await typeNumber(page, asked.answer);
  } else if (asked.kind === 'letters') {
    for (const piece of asked.tokens ?? asked.word!.toUpperCase()) {
      await page.locator('.tilesL').getByRole('button', { name: piece, exact: true }).first().click();
    }
  } else if (asked.kind === 'sort') {
    for (const [, , house] of asked.items) await page.locator('.bin').nth(house).click();
  } else {
    for (const { r } of asked.examples) await typeNumber(page, r);
  }
  if (await page.isVisible('.next')) await page.click('.next');
  else await page.clock.runFor(2000);
}

/** Answers questions until the step has none left; the first one only at the second try. */
async function answerAll(page: Page): Promise<void> {
  const title = await page.textContent('.stephead h1');
  for (let first = true; (await page.textContent('.stephead h1')) === title; first = false) {
    await answer(page, first);
  }
}

const profile = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('lorvinal-v1') ?? 'null'));

test('a new child plays a whole day, late in the evening', async () => {
  const page = await game.open({ time: new Date(2026, 8, 10, 23, 20), touch: true });
  const step = (title: string) => page.waitForSelector(`.stephead h1:text-is("${title}")`);

  await page.fill('#nm', 'Лёва');
  await page.fill('#bd', '2017-02-03');
  await page.click('[data-gender="m"]');
  await page.click('form .btn');
  await page.click('[data-hero="cosmo"]');
  await page.click('text=Начать приключение дня');

  await step('Повторялка');
  await answerAll(page);

  await step('Читаем');
  await page.click('.read');
  await answerAll(page);

  await step('Рисуем');
  const sheet = (await page.locator('canvas').boundingBox())!;
  await page.mouse.move(sheet.x + 40, sheet.y + 40);
  await page.mouse.down();
  await page.mouse.move(sheet.x + 150, sheet.y + 90, { steps: 4 });
  await page.mouse.up();
  await page.click('.save');

  await step('Математика');
  await answerAll(page);
  await step('Зарядка');
  await page.click('text=Я размялся!');

  // The tablet was put away in the middle of the tasks.
  await step('Русский язык');
  await answer(page);
  await page.reload();
  expect(await page.textContent('.mission h1')).toBe('Мы остановились на шаге «Русский язык». Продолжим?');
  await page.click('text=Продолжить приключение');
  for (const title of ['Русский язык', 'Мир вокруг', 'Английский']) {
    await step(title);
    await answerAll(page);
  }

  await step('Финиш');
  const end = await profile(page);
  expect(end).toMatchObject({ days: ['2026-09-10'], chapter: 1, readCount: 1, awards: ['first'] });
  expect(end.gallery).toHaveLength(1);
  expect(end.mistakes.length).toBeGreaterThanOrEqual(2);
  expect(await page.textContent('#carrotN')).toBe(String(end.carrots));

  await page.click('main >> text=Домой');
  expect(await page.textContent('.mission h1')).toBe(
    'Сегодняшнее приключение пройдено! Ты молодец. Можно порисовать или потренироваться ещё.',
  );
  expect(await page.locator('.trail .done').count()).toBe(9);

  // After midnight a new day begins, and yesterday still counts.
  await page.clock.fastForward('01:00:00');
  await page.reload();
  expect(await page.textContent('.mission h1')).toContain('Сегодня читаем');
  expect(await page.textContent('.mstats')).toContain('1 день подряд');
  expect((await profile(page)).carrots).toBe(end.carrots);
});
