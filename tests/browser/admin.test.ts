import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { DESKTOP, PLAYED, useGame } from './harness';
import { openParentArea, servicesRun } from './play';

const PASSWORD = 'ABCD-сова-2345';

async function tapVersion(page: Page, times: number): Promise<void> {
  for (let n = 0; n < times; n++) await page.click('.verlbl');
}

async function signIn(page: Page, password: string): Promise<void> {
  await page.fill('[placeholder="Пароль"]', password);
  await page.keyboard.press('Enter');
}

async function openConsole(page: Page): Promise<void> {
  await servicesRun(page);
  await openParentArea(page);
  await tapVersion(page, 7);
  await signIn(page, PASSWORD);
}

const site = useGame({ ownerPassword: PASSWORD });

/** Another child comes to the shared island. */
async function visitIsland(name: string) {
  const address = new URL('/ws?world=island&dev=visitor0000000000', site.url);
  const socket = new WebSocket(address.href.replace('http', 'ws'));
  const gone = new Promise(resolve => socket.on('close', resolve));
  await new Promise(resolve => socket.once('message', resolve));
  socket.send(JSON.stringify({ t: 'hello', id: 'visitor', name, hero: 'fire' }));
  return { gone };
}

test('the owner finds a child and sends it a gift', async () => {
  const page = await site.open({ profile: PLAYED });
  site.expectProblem(/401/);
  await servicesRun(page);
  await page.evaluate(() => Promise.all([window.__LVT!.cloudSync(true), window.__LVT!.cloudSave(true)]));
  await openParentArea(page);
  await tapVersion(page, 6);
  expect(await page.locator('.sign-in').count()).toBe(0);
  await tapVersion(page, 1);
  await signIn(page, 'сова');
  await page.waitForSelector('.toast:has-text("Неверный пароль")');
  await signIn(page, PASSWORD);

  await page.waitForSelector('h2:has-text("Игроки: 1")');
  const found = page.waitForResponse(/admin\/saves/);
  await page.locator('.search').pressSequentially('маш', { delay: 250 });
  await found;
  await page.keyboard.type('а');
  expect(await page.inputValue('.search')).toBe('маша');
  await page.click('.person:has-text("Маша")');
  await page.fill('.words input', 'Умница!');
  await page.click('[data-medals="500"]');
  await page.waitForSelector('.toast:has-text("Отправлено (1): +500 медалей")');
  await page.waitForSelector('text=🎁1');
  await page.click('button:has-text("Выдать код")');
  expect(await page.textContent('.given-code')).toMatch(/^[A-Z2-9]{4}-[A-Z2-9]{4}-[A-Z2-9]{4}$/);
  await page.click('text=Закрыть');

  await page.click('text=🟢 Онлайн');
  await page.waitForSelector('text=Сейчас на общем острове никого нет.');
  await page.click('text=Запустить босса сейчас');
  await page.waitForSelector('.toast:has-text("Босс")');
  const visitor = await visitIsland('Забияка');
  await page.click('text=🔄 Обновить');
  await page.click('text=🚫 Заблокировать');
  await page.click('text=Точно? Нажмите ещё раз');
  await visitor.gone;
  await page.click('text=Разблокировать');
  await page.waitForSelector('text=Заблокированные устройства: 0');
});

const desktop = useGame({ host: true, ownerPassword: PASSWORD });

test('in the desktop program the owner changes another child than the one who plays', async () => {
  const page = await desktop.open({ size: DESKTOP });
  for (const name of ['Петя', 'Аня']) {
    await page.click('#newplayer');
    await page.fill('#nm', name);
    await page.fill('#bd', '2016-05-05');
    await page.click('[data-gender="m"]');
    await page.click('form .btn');
    await page.click('[data-hero="cosmo"]');
    await page.waitForSelector('.hello');
    if (name === 'Петя') await page.click('[data-go="profiles"]');
  }
  await openConsole(page);
  await page.click('text=💻 Этот компьютер');
  await page.click('.player-chip:has-text("Петя")');
  await page.click('[data-medals="100"]');
  await page.waitForSelector('text=+100 медалей → Петя');
  expect(await page.textContent('#carrotN')).toBe('0');
  await page.click('text=Выйти из админки');
  await page.click('[data-go="profiles"]');
  await page.click('.player:has-text("Петя")');
  await page.waitForSelector('text=🏅 +100 медалей');
});
