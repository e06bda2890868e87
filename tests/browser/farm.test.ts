/*
 * Plays the farm inside its world frame: the hero is put beside a spot by writing his position,
 * the world's time is moved by run, and the expected offer is awaited before E is pressed. The
 * prepared farms bring the wanted case up at once, such as an egg that can hatch or pads that are
 * all taken. Outcomes are read from messages, menus and, in the first test, the saved profile. The
 * last test compares the portraits of one pet taken in two separate worlds.
 */
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { offers, savedProfile, worldOf } from './play';
import { visitWorld } from './together';

const game = useGame();

test('an egg hatches, its pet earns on a new pad, the hero gets faster, and all of it is kept', async () => {
  const fresh = Date.now();
  const farm = { v: 2, b: 500, pads: [0], pets: [{ t: 'cow', r: 0, lv: 1 }], last: fresh, evWin: 7 };
  // With this time the egg is offered for hatching as soon as the hero arrives, while the one from
  // the bag has to be sped up first.
  const eggs = [{ w: 0, t: 0, ex: 0, at: fresh }];
  const page = await game.open({
    profile: { ...PLAYED, farm: { ...farm, eggs, bag: [{ w: 0, t: 2 }] } },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="farm"]');
  const world = await worldOf(page, 'farm');
  const walkTo = async (x: number, z: number, offer: string) => {
    // Writing the position does not yet change the offer. The short run lets the world notice
    // where the hero stands, and waiting for the offer keeps E from acting on the previous one.
    await world.evaluate(`(({ P, run }) => { P.pos.set(${x}, 0.5, ${z}); run(0.2); })(window.__world)`);
    await offers(world, offer);
  };
  const choose = (row: string) => world.click(`.cm-row:has-text("${row}")`);

  await walkTo(11, 15, 'Вылупить питомца');
  await page.keyboard.press('e');
  await world.waitForSelector('#msg:has-text("Кит — Мифический! +")');
  // The same spot now offers something else, because E depends on the state of the nest: a ready
  // egg hatches, an empty nest takes the egg from the bag, and a waiting egg can be sped up.
  await walkTo(11, 15, '1 в сумке');
  await page.keyboard.press('e');
  await walkTo(11, 15, 'можно ускорить');
  await page.keyboard.press('e');
  await choose('Ускорить за');
  await walkTo(11, 15, 'Вылупить питомца');

  await walkTo(59, 12, 'Открыть дорожку за 150');
  await page.keyboard.press('e');
  await walkTo(59, 12, 'Поставить питомца');

  await world.click('#eggpets');
  await choose('Кит');
  await choose('Поставить на дорожку');
  // The menu counts pads from 1 and the saved list from 0. Pad 3 is therefore index 2, and the
  // hatched whale is pet 1 after the cow, which gives pads [0, null, 1] below.
  await choose('Дорожка 3 — свободно');
  await world.waitForSelector('.cm-row:has-text("на дорожке 3")');
  await page.keyboard.press('Escape');

  await walkTo(7.5, 28, 'Бежать по ленте');
  await page.keyboard.press('e');
  await world.evaluate('window.__world.run(19)');
  // Walking forward takes the hero off the belt, and the returning offer to run proves it. The 19
  // before this must be enough for spd to reach 1 in the saved farm.
  await page.keyboard.down('w');
  await world.evaluate('window.__world.run(0.2)');
  await offers(world, 'Бежать по ленте');
  await page.keyboard.up('w');
  await page.keyboard.press('e');
  // The personal portal has taken the hero to a friend.
  await walkTo(11, 15, 'Вылупить питомца');

  // Polled, because the saved profile may follow the world a little later.
  await expect
    .poll(async () => (await savedProfile(page)).farm)
    .toMatchObject({ spd: 1, pads: [0, null, 1], seen: ['cow', 'whale'], evWin: 7 });
});

test('who has too many pets is sent to those who help', async () => {
  // Pads hold pets 0 and 1, which leaves 38 of the 40 cows in stock: one is sold by Enter and the
  // other 37 by the row that sells them together.
  const pets = Array.from({ length: 40 }, () => ({ t: 'cow', r: 0, lv: 1 }));
  const fresh = Date.now();
  const farm = { v: 2, b: 0, pads: [0, 1], pets, last: fresh, eggs: [{ w: 0, t: 0, at: fresh }] };
  const page = await game.open({
    profile: { ...PLAYED, farm, companion: 'banakot', compsOwned: ['banakot'] },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="farm"]');
  const world = await worldOf(page, 'farm');
  const useAt = async (x: number, z: number, offer: string) => {
    await world.evaluate(`(({ P, run }) => { P.pos.set(${x}, 0.5, ${z}); run(0.2); })(window.__world)`);
    await offers(world, offer);
    await page.keyboard.press('e');
  };
  const reads = (text: string) => world.waitForSelector(`#msg:has-text("${text}")`);

  await useAt(11, 15, 'Вылупить питомца');
  await reads('продай лишних Торговцу');
  await useAt(44, 42, 'Торговец — продать питомцев');
  await world.focus('.cm-row:has-text("продать за")');
  // Playwright reports a further down without an up in between as a key repeat, so the five stand
  // for one long press and must sell a single pet.
  for (let repeats = 0; repeats < 5; repeats++) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await reads('Продано питомцев: 1 ');
  await world.click('.cm-row:has-text("Продать обычных и редких из запаса")');
  await reads('Продано питомцев: 37');
  await world.click('.cm-x');

  // The sale has made room, so the egg that was refused before can hatch now. Both pads are still
  // taken, so the pet goes into the stock.
  await useAt(11, 15, 'Вылупить питомца');
  await reads('свободных дорожек нет, поставь через «🐾 Питомцы»');
  await world.getByRole('button', { name: '🐾 Питомцы' }).click();
  await world.click('.cm-row:has-text("в запасе")');
  await world.click('.cm-row:has-text("Поставить на дорожку")');
  // Pad 1 is held by a cow, so this also checks that a taken pad can be given to another pet.
  await world.click('.cm-row:has-text("Дорожка 1")');
  await world.waitForSelector('.cm-row:has-text("на дорожке 1")');
  await world.click('.cm-x');

  // The profile has a companion chosen, so the refusal is about the farm and not about having
  // none.
  await world.click('#petb');
  await reads('Здесь питомцы остаются дома.');
});

test('a pet has the same portrait, whoever is photographed with it', async () => {
  const cow = "{ t: 'cow', r: 4, lv: 1 }";
  // Two visits are prepared at once, the first with the cow alone and the second with the same cow
  // beside a whale.
  const portraits = [cow, `${cow}, { t: 'whale', r: 0, lv: 1 }`].map(async (pets, i) => {
    const { world } = await visitWorld(game, {
      id: `child${i}`,
      name: 'Аня',
      zone: 'farm',
      room: '?room=NEW&game=farm',
      host: true,
      painted: 0,
      size: { width: 300, height: 200 },
    });
    // The pets are replaced after the farm is built, since the state they are written to has to
    // exist by then.
    await expect.poll(() => world.evaluate('Boolean(window.__world.FARM?.built)')).toBe(true);
    await world.evaluate(`(({ FARM, eggPetsMenu }) => {
      FARM.s.pets = [${pets}];
      eggPetsMenu(0);
    })(window.__world)`);
    // The locator waits for a PNG data address, so the portrait is read after it has been made and
    // not while the image is still empty.
    return world.locator('img[data-pet="cow"][src^="data:image/png"]').getAttribute('src');
  });
  const [alone, together] = await Promise.all(portraits);
  // Comparing to a boolean keeps two very long data strings out of the failure report.
  expect(together === alone).toBe(true);
});
