/*
 * Checks the preview page from outside: a look goes in by postMessage, and its effect is measured
 * in the pixels of a screenshot. The room has to be embedded and ready before a look is sent, or
 * the message could come before anyone listens. The other tests take away the hero files or the
 * canvas context, and wait for the words that a child then reads.
 */
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { useGame } from './harness';

const game = useGame();

/** Embeds the fitting room and waits until it has announced itself. */
async function embed(page: Page): Promise<void> {
  await page.evaluate(
    () =>
      new Promise<void>(resolve => {
        const frame = document.createElement('iframe');
        frame.id = 'room';
        frame.src = 'preview.html?yaw=0';
        // The frame covers the same 300 by 400 pixels that redness cuts out, and lies on top of
        // the page, so nothing else gets into the picture.
        frame.style.cssText = 'position:fixed;inset:0;width:300px;height:400px;z-index:9999;background:#fff';
        // Listening starts before the frame is added to the page, so its ready message cannot be
        // missed.
        addEventListener('message', ({ source, data }) => {
          if (source === frame.contentWindow && data.from === 'preview' && data.t === 'ready') resolve();
        });
        document.body.append(frame);
      }),
  );
}

/** Share of the picture that is as red as the dress sent to the room. */
async function redness(page: Page): Promise<number> {
  const { data, info } = await sharp(await page.screenshot({ clip: { x: 0, y: 0, width: 300, height: 400 } }))
    .removeAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  let red = 0;
  // Without alpha a pixel takes three bytes, hence the step of 3. The dress is 224 0 0, and the
  // bounds leave room for shading: 130 20 20 counts as red, 110 0 0 does not.
  for (let i = 0; i < data.length; i += 3)
    if (data[i]! > 120 && data[i + 1]! < 60 && data[i + 2]! < 60) red++;
  // Divided by the real size of the picture, so the share also holds on a screen with more pixels
  // per unit. At 300 by 400, a share of 0.02 is 2400 pixels.
  return red / (info.width * info.height);
}

test('the fitting room shows the look its page sends, and takes none from elsewhere', async () => {
  const page = await game.open({ painted: true });
  await embed(page);
  const inRed = { t: 'look', hero: 'gym', look: { top: 'gown', topC: '#E00000' } };
  // The main frame comes first in the list, so the second entry is the room.
  const [, room] = page.frames();
  // Two pictures later it would stand there.
  await room!.evaluate(async message => {
    const heard = new Promise(resolve => addEventListener('message', resolve, { once: true }));
    window.postMessage(message, '*');
    await heard;
    for (let i = 0; i < 2; i++) await new Promise(requestAnimationFrame);
  }, inRed);
  expect(await redness(page)).toBeLessThan(0.005);

  await page.evaluate(message => {
    document.querySelector<HTMLIFrameElement>('#room')!.contentWindow!.postMessage(message, '*');
  }, inRed);
  await expect.poll(() => redness(page)).toBeGreaterThan(0.02);
});

test('a room whose heroes do not load says so', async () => {
  game.expectProblem(/rig-.*json|Герои не загрузились/);
  const page = await game.open();
  // Set before the page is opened, so that the very first request for a hero file fails. It holds
  // for both pages visited below.
  await page.route('**/rig-*.json', route => route.abort());
  await page.goto(`${game.url}preview.html`);
  await page.getByText('Герои не загрузились').waitFor();
  await page.goto(`${game.url}world.html`);
  await page.locator('#quest', { hasText: 'Герои не загрузились' }).waitFor();
});

test('a device without 3D says in plain words that there is no hero to see', async () => {
  game.expectProblem(/WebGL|3D здесь не работает/);
  const page = await game.open({
    before: () => {
      // Null is what a browser returns when it cannot make a context. This replaces it for 2D as
      // well as for 3D.
      HTMLCanvasElement.prototype.getContext = () => null;
    },
  });
  await page.goto(`${game.url}preview.html`);
  await page.getByText('Героя не видно').waitFor();
});
