/*
 * Plays the island's sea and sky in a browser, from the main page to what the profile has saved.
 * visitIsland opens a page with a prepared profile and gives back the island's frame with helpers
 * that wait for a message or an offered action. The tests then alternate between step, which moves
 * the hero from inside and runs the world's clock, and real presses on the page. The order counts:
 * what is picked up on the way pays for the purchase, and the profile is read last.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { offers, savedProfile, worldOf } from './play';

const game = useGame();

const SMALL = { width: 700, height: 400 };

/** Moves the hero by the world's own records, and lets the world go on for a while. */
const step = (world: Frame, change: string, seconds = 0.1) =>
  world.evaluate(`((w) => { const { P } = w; ${change}; w.run(${seconds}); })(window.__world)`);

async function visitIsland(profile: object) {
  const page = await game.open({
    size: SMALL,
    profile: { ...PLAYED, ...profile },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  const island = await worldOf(page, 'island');
  return {
    page,
    island,
    see: (text: string) => island.waitForSelector(`#msg:has-text("${text}")`),
    hint: (text: string) => offers(island, text),
  };
}

/** Through all rings, a second and a half for each. */
const race = (rings: string) =>
  `for (const ring of w.${rings}) { P.pos.copy(ring); P.pos.y -= 1; w.run(2); }`;

test('a child dives at the swirl, swims the rings, trades with the crab and comes back up', async () => {
  // The fins cost 40, so 39 pearls make the purchase depend on the one that is picked up later.
  const { page, island, see, hint } = await visitIsland({ pearls: 39 });
  await step(island, 'P.pos.set(3, 2, 56)', 1);
  await see('Ты нырнул в подводный мир!');
  await page.keyboard.down('Space');
  // Both heights are read in one script while Space is still held, so the difference is what two
  // seconds of the world's time have added.
  const rise = await island.evaluate(
    '(({ P, run }) => { const { y } = P.pos; run(2); return P.pos.y - y; })(window.__world)',
  );
  await page.keyboard.up('Space');
  expect(rise).toBeGreaterThan(7);

  await step(island, race('SEA_RINGS'));
  await see('Заплыв: +24 медали');
  await step(island, 'P.pos.copy(w.SEA_CHESTS[3])');
  await hint('Открыть сундук');
  await page.keyboard.press('e');
  await expect.poll(() => island.evaluate('__world.SEA.st.c[3]')).toBe(1);
  await step(island, 'P.pos.copy(w.SEA_PEARLS[0]); P.pos.y -= 1');
  await expect.poll(() => island.evaluate('__world.SEA.st.pearls')).toBe(40);
  await step(island, 'P.pos.set(56, -51.5, 63)');
  await hint('Краб-торговец');
  await page.keyboard.press('e');
  await island.click('#campmenu button:has-text("Ласты · 40")');
  await see('Новая вещь!');

  await step(island, 'P.pos.set(56, -8.5, 56)');
  await see('Снова на берегу!');
  const saved = await savedProfile(page);
  expect(saved.owned).toContain('fins');
  // The chest with index 3 fills the fourth place of c, and m holds the 24 medals that the race
  // announced.
  expect(saved.seaDay).toMatchObject({ c: [0, 0, 0, 1], m: 24 });
  expect(saved.mgBest.reef).toBeLessThan(45);
});

test('a child flies through the rings of the sky, opens a chest and trades feathers', async () => {
  const { page, island, see, hint } = await visitIsland({ feathers: 24 });
  await step(island, race('SKY_RINGS'));
  await see('Кольца ветра: +24 медали');
  await step(island, 'P.pos.copy(w.SKY_CHESTS[0])');
  await hint('Открыть небесный сундук');
  await page.keyboard.press('e');
  // With no change given, step still runs the world for 0.1 seconds, which lets it replace the
  // hint once the chest is open.
  await step(island, '');
  await hint('уже открыт сегодня');
  await step(island, 'P.pos.copy(w.SKY_FEATHERS[0]); P.pos.y -= 1');
  await step(island, 'P.pos.set(56, 96.5, 51)');
  await hint('Страж облаков');
  await page.keyboard.press('e');
  await island.click('#campmenu button:has-text("Нимб облаков · 25")');
  await see('Новая вещь!');
  const saved = await savedProfile(page);
  // 24 feathers and the one found make 25, the price of the halo, so none are left.
  expect(saved).toMatchObject({ feathers: 0, skyDay: { c: [1, 0, 0], m: 24 } });
  expect(saved.owned).toContain('skyhalo');
});
