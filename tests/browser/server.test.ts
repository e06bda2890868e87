/*
 * Loads the served pages in a real browser and checks that they come up with a title, that the
 * bare address ends at the game, and that the server named in the page answers there. The second
 * group starts its own game with `host: true`.
 */
import { describe, expect, test } from 'vitest';
import { useGame } from './harness';

describe('the pages in a browser', () => {
  const game = useGame();

  test.each(['', 'world.html', 'preview.html'])(
    '%s keeps to the content policy and its own origin',
    async path => {
      const page = await game.open({ path });
      // Waiting for a quiet network gives late requests of the page time to happen within this
      // test.
      await page.waitForLoadState('networkidle');
      expect(await page.title()).not.toBe('');
    },
  );

  test('the bare address leads to the game', async () => {
    const page = await game.open();
    // `goto` returns the last answer after redirects, so its address is where the child ends up.
    const answer = await page.goto(new URL('/', game.url).href);
    expect(answer?.url()).toBe(game.url);
  });
});

describe('the desktop program', () => {
  const game = useGame({ host: true });

  test('speaks to the game server that its page names', async () => {
    const page = await game.open();
    const answer = await page.evaluate(async () => {
      // The request is made inside the page, so the browser's own rules for calls to another
      // origin apply to it.
      const named = document.querySelector<HTMLMetaElement>('meta[name="game-server"]')?.content;
      return (await fetch(`${named}/api/rating?tab=week&key=desktopdesktop00:p1`)).json();
    });
    expect(answer).toMatchObject({ ok: true, top: [] });
  });
});
