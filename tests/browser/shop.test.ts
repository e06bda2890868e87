/*
 * Shops as a child does, in the wardrobe of the start page and at the stall of the island, and
 * compares the screen with the saved profile. The tests care for what is easily lost when the shop
 * draws itself again: scroll position, focus, the mirror's frame and the world waiting behind it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { DESKTOP, PLAYED, useGame } from './harness';
import { offers, savedProfile, worldOf } from './play';

const game = useGame();

test('a child buys a hat once, takes it off and finds everything where it was', async () => {
  const page = await game.open({ profile: { ...PLAYED, carrots: 5000 } });
  await page.click('.crest');
  await page.click('[data-tab="clothes"]');
  const crown = page.locator('[data-ware="crown"]');
  await crown.focus();
  // Focusing the crown scrolls the rack to it. The position must be above 0, or the comparison
  // after Enter would prove nothing.
  const scrolled = () => page.locator('.wares').evaluate(rack => rack.scrollLeft);
  const before = await scrolled();
  expect(before).toBeGreaterThan(0);
  await page.keyboard.press('Enter');
  expect(await scrolled()).toBe(before);
  // The focus must stay on the same button, so that the keyboard can go on from there.
  expect(await crown.evaluate(button => button === document.activeElement)).toBe(true);

  // The second half of a double tap must not take it off again.
  await page.getByRole('button', { name: 'Купить за 5000' }).dblclick();
  await page.getByText('Куплено: Корона!').waitFor();
  // Had the second tap counted, the crown would be missing from the outfit.
  expect(await savedProfile(page)).toMatchObject({ carrots: 0, owned: ['crown'], outfit: { hat: 'crown' } });
  await page.getByRole('button', { name: 'Снять' }).click();
  await page.getByRole('button', { name: 'Надеть' }).waitFor();
  expect((await savedProfile(page)).outfit).toEqual({});
  await page.locator('[data-ware="wizard"]').click();
  // With no carrots left, the whole price is what is still needed.
  await page.getByRole('button', { name: 'Нужно ещё 3000' }).waitFor();
});

test('the mirror stays while skins are tried on, however quickly', async () => {
  const page = await game.open({ profile: PLAYED });
  await page.click('.crest');
  const frame = (await page.waitForSelector('.kidprev'))!;
  const room = (await frame.contentFrame())!;
  await expect.poll(() => room.evaluate('Boolean(window.__preview)')).toBe(true);
  // The listener keeps the latest look sent to the mirror, so the last skin can be recognised
  // there.
  await room.evaluate(() => {
    addEventListener('message', ({ data }) => Object.assign(window, { told: data.look }));
  });
  for (const tab of ['frames', 'skins', 'gear', 'skins']) await page.click(`[data-tab="${tab}"]`);
  // The skins are clicked without waiting for the mirror in between. What counts is that it ends
  // with the last one, whose top is a dress.
  for (const skin of ['panda', 'ninja', 'gold', 'robot', 'princess'])
    await page.click(`[data-ware="${skin}"]`);
  await expect.poll(() => room.evaluate('window.told.top')).toBe('dress');
  // The page itself and one mirror: a mirror built anew without removing the old one would make
  // three.
  expect(page.frames()).toHaveLength(2);
});

/** Children hold phones upright and sideways. */
const SCREENS = ['844x390', '740x360', '667x375', '1024x600', '360x640', '390x844', '1280x800'];

/** What is needed to buy the chosen thing, as far as it is not whole in sight. */
const outOfSight = (page: Page) =>
  page.evaluate(() => {
    const isWhole = (part: Element) => {
      // The part is probed at four points, 12 pixels inside its corners: one from 0 to 100 is
      // tested at 12 and 88. Outside the window `elementFromPoint` gives null, which no part
      // contains, so a part that is cut off or covered fails.
      const { left, right, top, bottom } = part.getBoundingClientRect();
      const corners = [left + 12, right - 12].flatMap(x => [top + 12, bottom - 12].map(y => [x, y] as const));
      return corners.every(([x, y]) => {
        const seen = document.elementFromPoint(x, y);
        // Before the hero lies what is said beside him.
        return part.contains(seen) || (part.matches('.mirror') && seen?.closest('.mirror-over'));
      });
    };
    const parts = [
      '.shop-close',
      '.mirror',
      '.ware-info > b',
      '.ware-info .btn',
      '.ware-info .price',
      '.ware',
    ];
    // Returns the selectors for which not one element is whole in sight. One visible ware is
    // enough, and an empty list means that the child can buy.
    return parts.filter(part => ![...document.querySelectorAll(`.wshop ${part}`)].some(isWhole));
  });

test('what is bought at the stall of the island is worn there at once', async () => {
  const page = await game.open({
    profile: { ...PLAYED, carrots: 8200 },
    size: DESKTOP,
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  const world = await worldOf(page, 'island');
  // He is put 1.4 away from the middle of the shop along z, and a few steps let the world offer
  // it.
  await world.evaluate(`(({ P, W, run }) => { P.pos.copy(W.shop).z += 1.4; run(0.3); })(__world)`);
  await offers(world, 'Открыть лавку');
  await page.keyboard.press('e');
  for (const [tab, ware] of [
    ['wardrobe', '[data-garment="pigtails"]'],
    ['wings', '[data-ware="goldwings"]'],
  ] as const)
    for (const screen of SCREENS) {
      // "844x390" becomes 844 and 390. Both tabs are tried at each size while the shop stays open.
      const [width = 0, height = 0] = screen.split('x').map(Number);
      await page.setViewportSize({ width, height });
      await page.click(`.wshop [data-tab="${tab}"]`);
      await page.click(`.wshop ${ware}`);
      expect(await outOfSight(page), `${tab} at ${screen}`).toEqual([]);
    }
  // The world stands still as long as the shop lies over it.
  expect(await world.evaluate('__world.paused')).toBe(true);
  await page.click('[data-ware="wings"]');
  await page.getByRole('button', { name: 'Купить за 7000' }).click();
  await expect.poll(() => world.evaluate('__world.ME.outfit.back')).toBe('wings');
  // Nothing more can be done with what is bought here. Escape closes the shop alone.
  await page.click('[data-tab="blocks"]');
  await page.click('[data-ware="rainbowB"]');
  // 8200 less 7000 for the wings leaves just the 1200 that this costs.
  await page.getByRole('button', { name: 'Купить за 1200' }).click();
  await page.waitForSelector('.ware-info :text("Уже твоё")');
  await page.keyboard.press('Escape');
  await expect.poll(() => world.evaluate('__world.paused')).toBe(false);
  expect(await page.locator('.wshop').count()).toBe(0);

  // The team that the child has waited for is complete.
  await page.keyboard.press('e');
  await page.waitForSelector('.wshop .shop-close');
  // Sent from inside the world's frame to the page around it, as a change of zone comes from
  // there. The open shop must vanish with the world it belonged to.
  await world.evaluate(`parent.postMessage({ from: 'world', t: 'zone', zone: 'bridge' }, '*')`);
  await worldOf(page, 'bridge');
  expect(await page.locator('.wshop').count()).toBe(0);
});
