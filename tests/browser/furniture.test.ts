/*
 * Follows furniture from the shop into the world and back, first alone and then in a friend's
 * room. Two records have to agree all along: furnStock in a child's saved profile, and the cells
 * of the island. In a shared room they belong to different children, since the guest's stock pays
 * for a piece that is saved in the host's worldEdits. The second test therefore loses an answer,
 * cuts the line and sends the host away, and checks after each that no piece is lost or doubled.
 */
import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { DESKTOP, PLAYED, SOCIABLE, useGame } from './harness';
import { keepMessages, savedProfile, worldOf } from './play';

const game = useGame();

/** What stands in the world: its cells and kinds, and which of them have a model. */
const pieces = (world: Frame) =>
  world.evaluate<[string, string, boolean][]>(
    `[...__world.solid].filter(([, kind]) => kind.startsWith('fu')).map(([key, kind]) => [key, kind, __world.FURN.meshes.has(key)])`,
  );

test('a child buys a bed, sets it up and finds it on the next visit', async () => {
  const page = await game.open({
    profile: PLAYED,
    size: DESKTOP,
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  // Reassigned on the second visit, because leaving the world takes its frame away.
  let world = await worldOf(page, 'island');
  const choose = (name: string) => world.locator('#campmenu .cm-row', { hasText: name }).click();

  await page.keyboard.press('b');
  await world.click('.furnb');
  // The whole menu goes by keys too.
  await page.keyboard.press('Enter');
  await choose('Кровать');
  await world.waitForSelector('.cm-row:has-text("Кровать ×1")');
  // The second half of a double tap neither buys nor chooses.
  await world.locator('.cm-row', { hasText: 'Коврик' }).dblclick();
  await world.waitForSelector('.cm-row:has-text("Коврик ×1")');
  await choose('Кровать ×1');
  await world.waitForSelector('#campmenu', { state: 'hidden' });
  await page.mouse.click(DESKTOP.width * 0.4, DESKTOP.height * 0.6);
  await world.waitForSelector('#msg:has-text("Это была последняя: Кровать")');
  const built = await pieces(world);
  // The cell and the last digit of the kind are left open. What counts is that exactly one piece
  // stands there, a bed, and that it has a model.
  expect(built).toEqual([[expect.any(String), expect.stringMatching(/^fubedr\d$/), true]]);
  await expect.poll(async () => (await savedProfile(page)).furnStock).toEqual({ bed: 0, rug: 1 });
  // One bed and one rug cost 80 together. A rug bought twice by the double click would show here
  // as well as in the stock.
  expect((await savedProfile(page)).carrots).toBe(PLAYED.carrots! - 60 - 20);
  await world.click('#exitb');

  await page.click('[data-game="island"]');
  world = await worldOf(page, 'island');
  expect(await pieces(world)).toEqual(built);
  // Broken up, it goes back into the stock.
  await world.evaluate('__world.toggleBuild()');
  // The point on the screen is the one where the bed was set up, so this relies on the hero
  // entering with the same place and view as before.
  await page.mouse.click(DESKTOP.width * 0.4, DESKTOP.height * 0.6, { button: 'right' });
  await expect.poll(async () => (await savedProfile(page)).furnStock).toEqual({ bed: 1, rug: 1 });
});

test('furniture in a friend’s room belongs to who set it up, and is never lost', async () => {
  const open = async (name: string, furnStock: Record<string, number>) => {
    const page = await game.open({
      profile: { ...SOCIABLE, name, netId: name === 'Аня' ? 'anna' : 'boris', coopMode: 'code', furnStock },
      size: DESKTOP,
      before: () => localStorage.setItem('lorvi-gfx', '0'),
    });
    await page.click('[data-go="coop"]');
    return page;
  };
  const stock = async (page: Page) => (await savedProfile(page)).furnStock;
  const anna = await open('Аня', { throne: 1 });
  await anna.click('[data-play="island"]');
  const host = await worldOf(anna, 'island');
  await host.waitForSelector('#online:has-text("🔑")');
  // The label holds the key sign and the code, and the form gets the code alone.
  const code = (await host.textContent('#online'))!.replace('🔑', '').trim();
  const join = async (page: Page) => {
    await page.fill('[name="code"]', code);
    await page.click('.code-form button');
    return worldOf(page, 'island');
  };
  const boris = await open('Боря', { sofa: 1 });
  const guest = await join(boris);

  await host.evaluate(`__world.applyEdit('70,20,60', 'futhroner0')`);
  await expect.poll(() => guest.evaluate(`__world.solid.get('70,20,60')`)).toBe('futhroner0');
  await guest.evaluate(`__world.applyEdit('70,20,60', null)`);
  // The guest tries to take away a throne that is not his, and it has to stand in his own world
  // too. The poll allows for it to be gone for a moment and put back.
  await expect.poll(() => guest.evaluate(`__world.solid.get('70,20,60')`)).toBe('futhroner0');

  await boris.keyboard.press('b');
  await guest.click('.furnb');
  const choose = (name: string) => guest.locator('#campmenu .cm-row', { hasText: name }).click();
  await choose('Уютная');
  await choose('Диван ×1');
  // One point on the screen serves for the whole visit: a left click sets the sofa up and a right
  // click there takes it back.
  const spot = [DESKTOP.width * 0.4, DESKTOP.height * 0.6] as const;
  await boris.mouse.click(...spot);
  await expect.poll(() => stock(boris)).toEqual({ sofa: 0 });
  await expect
    .poll(async () => Object.values((await savedProfile(anna)).worldEdits.island))
    .toContainEqual(expect.stringMatching(/^fusofar\d$/));
  await boris.mouse.click(...spot, { button: 'right' });
  await expect.poll(() => stock(boris)).toEqual({ sofa: 1 });

  // Anna's answer is lost, and then the whole line.
  const sofas = async () =>
    Object.values((await savedProfile(anna)).worldEdits.island).filter(kind => /^fusofa/.test(String(kind)));
  // Recording starts before the line is disturbed, because a notice may be gone again by the time
  // it is looked for.
  const messages = await keepMessages(guest);
  // The socket stays open but nothing that arrives is handled: the request still reaches Anna, and
  // her answer goes unheard.
  await guest.evaluate('__world.NET.ws.onmessage = null');
  await boris.mouse.click(...spot);
  await expect.poll(sofas).toHaveLength(1);
  // Anna's island has the sofa already, while Boris still keeps the request as open because no
  // answer has come.
  expect((await savedProfile(boris)).wishes).toHaveLength(1);
  await guest.evaluate('__world.NET.ws.close()');
  await guest.waitForSelector('#msg:has-text("Связь с друзьями потеряна")');
  // Built while there is no line. The stone has to be kept on this side and reach the host after
  // the reconnection.
  await guest.evaluate(`__world.applyEdit('71,20,60', 'stone')`);
  await expect.poll(messages).toContainEqual(expect.stringContaining('Связи с друзьями сейчас нет'));
  // The page comes back by itself, and brings what was built meanwhile.
  await expect.poll(messages).toContainEqual(expect.stringContaining('Связь восстановлена'));
  await expect.poll(() => host.evaluate(`__world.solid.get('71,20,60')`)).toBe('stone');
  await expect.poll(async () => (await savedProfile(boris)).wishes).toBeUndefined();
  // The open request is settled by now, and settled once: the sofa is paid for and stands there a
  // single time, neither refunded nor set up twice.
  expect([await stock(boris), await sofas()]).toEqual([{ sofa: 0 }, [expect.any(String)]]);
  await boris.mouse.click(...spot, { button: 'right' });
  await expect.poll(() => stock(boris)).toEqual({ sofa: 1 });
  expect(await sofas()).toEqual([]);

  // This closes the page but not its browser context, so Anna's storage lives on and she can come
  // back in a new page below.
  await anna.close();
  await guest.waitForSelector('#msg:has-text("Аня вышел")');
  await boris.mouse.click(...spot);
  // The throne and the sofa make two. Without a host the guest can still build in the world he
  // sees.
  await expect.poll(() => pieces(guest)).toHaveLength(2);
  await guest.click('#exitb');
  // The stock is read after the frame has gone, since leaving is what brings the sofa back into
  // it.
  await boris.waitForSelector('.worldframe', { state: 'detached' });
  expect(await stock(boris)).toEqual({ sofa: 1 });

  // Anna had closed the window, and is still the host of her room.
  const back = await anna.context().newPage();
  await back.goto(game.url);
  await back.click('[data-go="coop"]');
  const own = await join(back);
  // The throne was set up before Anna left, so finding it shows that the room came back with its
  // contents and not as an empty one.
  expect(await own.evaluate(`[__world.NET.host, __world.solid.get('70,20,60')]`)).toEqual([
    true,
    'futhroner0',
  ]);
});
