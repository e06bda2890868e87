/*
 * Opens the game with a new child, a played profile, damaged storage or forbidden storage, and
 * checks what the next screen shows. Most scenarios end by waiting for an element, and such a wait
 * is itself the check, because it fails when the element doesn't appear in time. The first group
 * runs as a plain browser page. The second uses `host: true`, where several children share one
 * program and drawings are saved through `window.lorvi`.
 */
import { describe, expect, test } from 'vitest';
import { DESKTOP, PLAYED, useGame } from './harness';
import { savedProfile } from './play';

describe('in a browser', () => {
  const game = useGame();

  test('a new child arrives at home and finds everything again', async () => {
    const page = await game.open();
    // The spaces around the name must be gone once it is saved: the greeting and the profile below
    // both expect a bare "Маша".
    await page.fill('#nm', '  Маша ');
    // The first of January has already come on whatever day the test runs, so the age is 9 all
    // year. In 2026 this gives 2017-01-01.
    await page.fill('#bd', `${new Date().getFullYear() - 9}-01-01`);
    await page.click('[data-gender="f"]');
    await page.press('#nm', 'Enter');
    await page.click('[data-hero="gym"]');
    await page.waitForSelector('#carrotN');
    // Reloading drops what the page held in memory, so the greeting and the profile below can only
    // come from storage.
    await page.reload();
    expect(await page.textContent('.hello')).toBe('Привет, Маша!');
    expect(await savedProfile(page)).toMatchObject({
      name: 'Маша',
      age: 9,
      gender: 'f',
      hero: 'gym',
      onboarded: true,
    });
  });

  test('the back button of the device leads up through the screens, not out of the game', async () => {
    const page = await game.open({ profile: PLAYED });
    await page.click('[data-subject="math"]');
    await page.click('[data-act="ex"]');
    await page.waitForSelector('.qcard');
    await page.goBack();
    await page.waitForSelector('[data-act="ex"]');
    await page.goBack();
    await page.waitForSelector('.home');
  });

  test('the back button closes what lies open over a screen together with it', async () => {
    const drawing = { img: 'img/icon-512.webp', t: 'Дом', d: '2026-09-01' };
    const page = await game.open({ profile: { ...PLAYED, gallery: [drawing] } });
    await page.click('[data-go="gallery"]');
    await page.click('.leaf');
    await page.waitForSelector('.dialog');
    // One step back has to close the dialog and leave the gallery. The click on a subject
    // afterwards would not get through if something still lay over the home screen.
    await page.goBack();
    await page.waitForSelector('.home');
    await page.click('[data-subject="math"]');
    await page.waitForSelector('[data-act="ex"]');
  });

  test('a damaged profile starts afresh and is kept aside', async () => {
    // The text breaks off inside a string, so `JSON.parse` throws on it.
    const page = await game.open({ before: () => localStorage.setItem('lorvinal-v1', '{"name":"Ма') });
    await page.waitForSelector('#nm');
    // Only the values are searched, so the damaged text may be kept under whatever key the game
    // chooses.
    const kept = await page.evaluate(() => Object.values({ ...localStorage }));
    expect(kept).toContain('{"name":"Ма');
  });

  test('the game starts where storage is forbidden', async () => {
    const page = await game.open({
      before: () =>
        Object.defineProperty(window, 'localStorage', {
          // The getter throws as soon as `localStorage` is touched, before a method such as
          // `getItem` can be called.
          get() {
            throw new DOMException('denied', 'SecurityError');
          },
        }),
    });
    await page.waitForSelector('#nm');
  });
});

describe('in the desktop program', () => {
  const game = useGame({ host: true });

  test('each child of the family has a profile and drawings of their own', async () => {
    const page = await game.open({ size: DESKTOP });
    for (const name of ['Маша', 'Петя']) {
      await page.click('#newplayer');
      await page.fill('#nm', name);
      await page.fill('#bd', '2016-05-05');
      await page.click('[data-gender="m"]');
      await page.click('form .btn');
      await page.click('[data-hero="cosmo"]');
      // Going back to the list of players is what makes `#newplayer` available to the next round.
      await page.click('[data-go="profiles"]');
    }
    await page.reload();
    await page.click('.player:has-text("Маша")');
    await page.waitForSelector('.hello:has-text("Маша")');

    const width = await page.evaluate(async () => {
      const canvas = document.createElement('canvas');
      canvas.width = 60;
      const reference = window.lorvi?.saveDrawing?.('a1', canvas.toDataURL('image/jpeg')) as string;
      document.body.insertAdjacentHTML('beforeend', '<div id="album"></div>');
      // Without `lorvi` the reference would be undefined despite the cast, and `decode()` would
      // reject on an image that cannot load. A width of 60 shows that the canvas saved above came
      // back.
      (document.querySelector('#album') as HTMLElement).innerHTML = `<img src="${reference}">`;
      const picture = document.querySelector('#album img') as HTMLImageElement;
      await picture.decode();
      return picture.naturalWidth;
    });
    expect(width).toBe(60);
  });

  test('the browser profile is left alone', async () => {
    const page = await game.open({ profile: PLAYED });
    await page.waitForSelector('#newplayer');
  });
});
