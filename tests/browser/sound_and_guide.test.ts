/*
 * Checks what a child hears and what the guide shows. The music is read from the world's SND
 * record, while volumes and switches are worked through the popup as a child would. One test
 * replaces parts of the browser's media classes before the game uses them, so that playback obeys
 * stricter rules. The guide's test visits the island twice in the same page, because the second
 * visit depends on what the first has left in storage.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, UNLINKED, useGame } from './harness';
import { savedProfile, worldOf } from './play';

const game = useGame();
const SMALL = { width: 700, height: 400 };

/**
 * While there is no music or no player, the fields come back undefined instead of throwing, so a
 * poll on them simply tries again.
 */
const music = (world: Frame) =>
  world.evaluate(() => {
    const { music } = window.__world.SND;
    return { file: music?.file, volume: music?.el?.volume, paused: music?.el?.paused };
  });

test('music plays at the volume that the child chose, and changes with the mood', async () => {
  const page = await game.open({
    size: SMALL,
    profile: {
      ...PLAYED,
      settings: { fs: 28, rate: 0.9, tts: false, snd: { mOn: true, sOn: true, mVol: 20, sVol: 80 } },
    },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  const world = await worldOf(page, 'island');
  await world.click('#sndb');
  // A chosen 20 of 100 is expected as 0.14, not 0.2: the setting isn't handed to the player as a
  // plain fraction. Closeness here means a difference below 0.005.
  await expect.poll(async () => (await music(world)).volume).toBeCloseTo(0.14);
  expect(await music(world)).toMatchObject({ file: 'audio/bards_tale.mp3', paused: false });
  // Recordings come after the first press.
  await world.waitForFunction(() => window.__world.SND.files.get('land')?.length === 3);

  // All switches happen in one script, so no timer or event of the page can come between them. The
  // player is kept in song and compared by identity: the same one must go on for "park", while
  // "race" must leave none.
  const changed = await world.evaluate(() => {
    const { SND, musSet } = window.__world;
    const song = SND.music?.el;
    musSet('park');
    const isSame = SND.music?.el === song;
    musSet('race');
    const isSilent = SND.music?.el === null;
    musSet('sea');
    return { isSame, isSilent, file: SND.music?.file };
  });
  expect(changed).toEqual({ isSame: true, isSilent: true, file: 'audio/underwater_theme.mp3' });

  // Music that has not begun when it is switched off has no player.
  await expect.poll(async () => (await music(world)).volume).toBeGreaterThan(0);
  // Three changes follow each other quickly, as when a slider is dragged. The last of them, 60, is
  // what has to be saved, together with the music switched off.
  for (const volume of ['45', '50', '60']) await world.fill('#sndp [aria-label="Громкость музыки"]', volume);
  await world.click('#sndp button:has-text("Музыка: вкл")');
  await expect
    .poll(async () => (await savedProfile(page)).settings.snd)
    .toEqual({ mOn: false, sOn: true, mVol: 60, sVol: 80 });
  expect((await music(world)).paused).toBe(true);

  // Keys of the page go to whatever has the focus, so the focus must be in the frame before Escape
  // is pressed.
  await world.focus('#sndp input');
  await page.keyboard.press('Escape');
  expect(await world.isVisible('#sndp')).toBe(false);
});

test('the sound popup of the main page closes by Escape, also when Tab has left it', async () => {
  const page = await game.open({ profile: PLAYED });
  await page.click('.sndtop');
  await page.waitForSelector('#sndpop :focus');
  // Tab is pressed until no focused element is left inside the popup, however many controls it
  // has. Escape then comes from outside, where a listener on the popup alone wouldn't hear it.
  while (await page.isVisible('#sndpop :focus')) await page.keyboard.press('Tab');
  await page.keyboard.press('Escape');
  expect(await page.isVisible('#sndpop')).toBe(false);
});

test('on an iPad music begins with a press, and is as loud as the child chose', async () => {
  // The world is opened directly here, without the main page around it, so the page's main frame
  // is the world itself.
  const page = await game.open({
    size: SMALL,
    path: 'world.html?zone=island&gfx=0',
    before: () => {
      // There a player starts only while a press is heard, and has one volume.
      const { play } = HTMLMediaElement.prototype;
      // window.event is the event being handled at this moment and undefined outside of one. A
      // start from a timer or a finished promise is therefore refused, while one made directly in
      // a click handler reaches the real play.
      HTMLMediaElement.prototype.play = function () {
        const isPress = /^(click|touchend|keydown)$/.test(window.event?.type ?? '');
        return isPress ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'));
      };
      // The volume reads as 1 and ignores what is set, so loudness can no longer be judged by the
      // player and has to be looked up in the audio graph.
      Object.defineProperty(HTMLMediaElement.prototype, 'volume', { get: () => 1, set() {} });
      const { connect } = AudioNode.prototype;
      // Remembers the node that the music's source is connected to, which is where the gain is
      // read below. The real connect still runs and its result is returned, so chained calls keep
      // working.
      AudioNode.prototype.connect = function (this: AudioNode, next: never) {
        if (this instanceof MediaElementAudioSourceNode) Object.assign(window, { behindMusic: next });
        return connect.call(this, next);
      } as never;
    },
  });
  // The first attempt has to be refused before the click, otherwise the click wouldn't be what
  // starts the music.
  await page.waitForFunction(() => window.__world?.SND.musErr === 'NotAllowedError');
  await page.click('canvas');
  await expect.poll(() => page.evaluate('behindMusic.gain.value')).toBeCloseTo(0.28);
  expect(await music(page.mainFrame())).toMatchObject({ file: 'audio/bards_tale.mp3', paused: false });
});

test('the guide greets a child once in each zone and leads to the nearest crystal', async () => {
  const page = await game.open({
    size: SMALL,
    // A notice of the server would stand in the same line.
    profile: UNLINKED,
    greeted: true,
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  let world = await worldOf(page, 'island');
  await world.waitForSelector('#guidep h2:has-text("Ты здесь впервые! Остров героев")');
  // What is told meanwhile can still be read afterwards.
  const told = await world.textContent('#msg');
  await world.evaluate(() => window.__world.run(20));
  // The first half demands that some text was there at all; without it, two empty lines would
  // count as equal.
  expect([told, await world.textContent('#msg')]).toEqual([expect.stringMatching(/./), told]);
  await world.click('text=Понятно, побежали!');
  await world.waitForSelector('#guidearrow:has-text("Ближайший кристалл")');
  await world.evaluate(() => {
    const { GUIDE, P, run } = window.__world;
    // A target may have no height, and 0 is used then. The hero is put 3 beside it, which has to
    // count as having arrived.
    const { x, y = 0, z } = GUIDE.tgt!.pos;
    P.pos.set(x + 3, y, z);
    run(0.1);
  });
  await world.waitForSelector('#msg:has-text("Ты на месте: Ближайший кристалл!")');
  expect(await world.isVisible('#guidearrow')).toBe(false);

  await page.reload();
  await page.click('[data-game="island"]');
  // The reload has thrown away the old frame, so the world must be looked up again before it is
  // used.
  world = await worldOf(page, 'island');
  // A greeting would be due before this timer.
  await world.evaluate(() => new Promise(resolve => setTimeout(resolve, 1600)));
  expect(await world.evaluate(() => window.__world.GUIDE.shown)).toBe(false);
  // The same button opens and closes the guide. Opened by hand it has the plain heading, not the
  // one for a first visit.
  await world.click('#questb');
  await world.waitForSelector('#guidep h2:has-text("💡 Остров героев")');
  await world.click('#questb');
  expect(await world.isVisible('#guidep')).toBe(false);
});
