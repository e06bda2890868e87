import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { useGame } from './harness';
import { answerRight, askedQuestion, chooseOption, savedProfile, typeNumber } from './play';

const game = useGame();

/** Answers the question on screen, if wanted after a wrong try, and goes on to what comes next. */
async function answer(page: Page, wrongFirst = false): Promise<void> {
  const asked = await askedQuestion(page);
  if (wrongFirst && asked.kind === 'choice') {
    await chooseOption(page, asked.options.find(option => option !== asked.answer)!);
  } else if (wrongFirst && asked.kind === 'input') {
    await typeNumber(page, asked.answer + 1);
    await page.clock.runFor(700);
  }
  // Of two options the right one is shown after the first miss.
  if (!(await page.isVisible('.next'))) await answerRight(page, asked);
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
  const end = await savedProfile(page);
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
  expect((await savedProfile(page)).carrots).toBe(end.carrots);
});
