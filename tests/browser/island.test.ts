import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { todayStr } from '../../common/dates';
import { MEDALS, qDiff } from '../../common/question_difficulty';
import { PLAYED, useGame } from './harness';
import { answerRight, askedQuestion, offers, savedProfile, worldOf } from './play';

const game = useGame();

const SMALL = { width: 700, height: 400 };

/** Moves the hero by the world's own records, and lets the world go on for a while. */
const step = (world: Frame, change: string, seconds = 0.3) =>
  world.evaluate(`(({ P, W, crystals, walkers, run }) => { ${change}; run(${seconds}); })(window.__world)`);

/** Answers the question over the world as a child would, right at the first try. Returns the medals paid. */
async function answer(page: Page): Promise<number> {
  await page.waitForSelector('.wq:not([hidden]) .qcard');
  const question = await askedQuestion(page);
  await answerRight(page, question);
  await page.waitForSelector('.wq', { state: 'hidden' });
  return MEDALS[qDiff(question)];
}

/** What is damaged in a profile must not keep the child out of the world. */
const DAMAGED: object = {
  perks: 5,
  compsOwned: 'fox',
  blocksOwned: {},
  gear: [null],
  pets: [7, { type: 4 }],
  worldEdits: { island: { '56,40,56': 7, here: 'brick' } },
};

/** The gym's crystals but the one on the floor in its middle, taken earlier today. */
const GYM_LEFT = 10;
const takenBefore = Array.from({ length: 30 }, (_, i) => `gym-${i}`).filter(id => id !== `gym-${GYM_LEFT}`);

test('a child visits the island, brings a creature home and returns with medals', async () => {
  const page = await game.open({
    size: SMALL,
    profile: { ...PLAYED, ...DAMAGED, world: { date: todayStr(), got: takenBefore, chests: {} } },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  let medals = Number(await page.textContent('#carrotN'));
  await page.click('[data-game="island"]');
  const island = await worldOf(page, 'island');
  const see = (text: string, world = island) => world.waitForSelector(`#msg:has-text("${text}")`);
  const hint = (text: string) => offers(island, text);

  await step(island, 'P.pos.copy(crystals[0].mesh.position); P.pos.y -= 0.9');
  medals += await answer(page);
  await see('Кристалл твой!');
  // Only the main page is believed.
  await island.evaluate(`postMessage({ from: 'game', t: 'medals', n: 999 }, '*')`);

  await step(island, 'run(4); walkers[0].at = 10; P.pos.copy(W.petPath[10])', 0.1);
  await hint('Поймать');
  await page.keyboard.press('e');
  medals += await answer(page);
  await see('Поймал!');
  await step(island, 'P.pos.set(W.bases[0].x0 + 2, W.bases[0].y, W.bases[0].z0 + 2)');
  await see('теперь живёт на твоей базе');
  expect(await island.textContent('#medn')).toBe(String(medals));

  await step(island, 'P.pos.set(W.owl.x + 1.5, W.owl.y, W.owl.z)');
  await see('Сова Ума');
  await hint('Поговорить с совой');

  await step(island, "P.pos.copy(W.portals.find(({ zone }) => zone === 'gym').pos); P.pos.y -= 1.5");
  const gym = await worldOf(page, 'gym');
  await step(gym, `P.pos.copy(crystals[${GYM_LEFT}].mesh.position); P.pos.y -= 1.4`);
  medals += await answer(page);
  await see('Все кристаллы собраны', gym);
  await step(gym, 'P.pos.set(W.chest.x, W.chest.y - 0.5, W.chest.z)');
  await see('Сундук открыт', gym);
  medals += 25;

  await page.keyboard.press('Escape');
  await page.waitForSelector('.mission');
  expect(Number(await page.textContent('#carrotN'))).toBe(medals);
  const saved = await savedProfile(page);
  expect(saved.pets).toHaveLength(1);
  expect(saved.world).toMatchObject({ chests: { gym: true }, got: expect.arrayContaining(['island-0']) });
});
