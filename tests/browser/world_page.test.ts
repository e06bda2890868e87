/*
 * These tests drive the world page as a player would, with keys, mouse and fingers, and read the
 * result from `window.__world` inside the page. Most of them wait until the position or the
 * picture has changed instead of waiting for a fixed time, since drawing may be slow. The later
 * ones break something on purpose, a feature, the WebGL context or WebGL as a whole, and check
 * what goes on and what is reported.
 */
import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { worldOf } from './play';

const game = useGame();

/** Small pictures: here a processor draws them. */
const SMALL = { width: 400, height: 300 };
const ISLAND = 'world.html?zone=island&gfx=0';

const position = (page: Page) =>
  page.evaluate(() => {
    const { x, y, z } = window.__world.P.pos;
    return { x, y, z };
  });

/**
 * Returns only when the world exists and the player stands on the ground, so a test can take its
 * starting position right away.
 */
async function enter(path: string, touch = false): Promise<Page> {
  const page = await game.open({ path, size: SMALL, touch });
  await page.waitForFunction(() => window.__world?.P.onGround);
  return page;
}

test('a child walks, turns and jumps on the island', async () => {
  const page = await enter(ISLAND);
  const start = await position(page);
  // Waits until the player has gone more than `way` along an axis, counted from the call.
  // Multiplying by the sign lets one comparison serve both directions: from 5 with -2 the target
  // is 3, and at 2.9 the test -2.9 > -3 holds.
  const far = async (axis: 'x' | 'y' | 'z', way: number) => {
    const { [axis]: from } = await position(page);
    await page.waitForFunction(
      ([name, target, sign]) => {
        return window.__world.P.pos[name] * sign > target * sign;
      },
      [axis, from + way, Math.sign(way)] as const,
    );
  };
  await page.keyboard.down('KeyW');
  await far('z', -2);
  await page.keyboard.up('KeyW');
  // Forward runs along z alone at first, so x must not drift.
  expect((await position(page)).x).toBeCloseTo(start.x, 5);

  // A quarter turn of the camera: forward is now along x.
  await page.mouse.move(390, 150);
  await page.mouse.down();
  // At 0.006 radians a pixel, a quarter turn takes about 262 pixels. The drag starts near the
  // right edge of the 400 wide page, so it ends at about 128, still inside.
  await page.mouse.move(390 - Math.PI / 2 / 0.006, 150, { steps: 4 });
  await page.mouse.up();
  await page.keyboard.down('KeyW');
  await far('x', -2);
  // Whoever looks away has let go of the key.
  await page.evaluate(() => window.dispatchEvent(new Event('blur')));
  // KeyW was never lifted here, only the blur has ended it. Space must still work afterwards.
  await page.keyboard.down('Space');
  await far('y', 0.8);
});

test('thumbs steer and jump', async () => {
  const page = await enter(ISLAND, true);
  const { z } = await position(page);
  const pad = await page.locator('#pad').boundingBox();
  if (!pad) throw new Error('no stick');
  // Playwright's own touchscreen only taps. A finger that stays down needs raw touch events, sent
  // over the browser's debugging protocol.
  const session = await page.context().newCDPSession(page);
  // Five pixels below the upper edge of the stick, far above its middle, which means forward.
  const [x, y] = [pad.x + pad.width / 2, pad.y + 5];
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  await page.waitForFunction(from => window.__world.P.pos.z < from - 1, z);
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await page.locator('#jumpb').tap();
  await page.waitForFunction(() => !window.__world.P.onGround);
});

test('a thumb that steers goes along through a portal, and another one presses buttons meanwhile', async () => {
  const page = await game.open({
    profile: PLAYED,
    size: { width: 844, height: 390 },
    touch: true,
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  const island = await worldOf(page, 'island');
  const session = await page.context().newCDPSession(page);
  type Finger = { id: number; x: number; y: number };
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Finger[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  // Playwright measures a box from the corner of the main page even for an element in a frame, so
  // these points can go straight into touch events.
  const middleOf = async (world: Frame, selector: string) => {
    const { x, y, width, height } = (await world.locator(selector).boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  const pad = await middleOf(island, '#pad');
  const ahead = { id: 0, x: pad.x, y: pad.y - 50 };
  // Puts the player two units before the gym's portal with the camera at angle 0, so that pushing
  // the stick up leads straight into it.
  await island.evaluate(`(({ run, W, P, setCam }) => {
    run(3);
    const { x, y, z } = W.portals.find(({ zone }) => zone === 'gym').pos;
    P.pos.set(x, y - 1, z + 2);
    setCam(0, 0.3);
  })(window.__world)`);
  await touch('touchStart', { id: 0, ...pad });
  await touch('touchMove', ahead);
  // No touchEnd follows: the finger is still down when the gym opens, and the stick there has to
  // take it over without a touchStart.
  await island.evaluate('window.__world.run(1)');

  const gym = await worldOf(page, 'gym');
  // Reads the position before moving the finger, then waits for more than 0.5 along z in either
  // direction. This shows that the move itself reached the stick.
  const runs = async (finger: Finger) => {
    const from = await gym.evaluate(() => window.__world.P.pos.z);
    await touch('touchMove', finger);
    await gym.waitForFunction(z => Math.abs(window.__world.P.pos.z - z) > 0.5, from);
  };
  await runs({ ...ahead, y: ahead.y - 5 });

  const help = { id: 1, ...(await middleOf(gym, '#helpb')) };
  // The steering finger is listed again because a touch event names all fingers that are down, not
  // just the new one.
  await touch('touchStart', ahead, help);
  await touch('touchEnd', help);
  await gym.waitForSelector('#help');
  await touch('touchEnd');
  await touch('touchStart', { id: 0, ...pad });
  await runs({ id: 0, x: pad.x, y: pad.y + 50 });
  await touch('touchEnd');

  // A finger that reads on presses nothing, nor does one that has slid off.
  const [text, sound] = [await middleOf(gym, '#help'), await middleOf(gym, '#sndb')];
  for (const { x, y } of [text, sound]) {
    await touch('touchStart', { id: 0, x, y });
    // Nine small moves carry the finger 90 pixels up and 45 to the left, so the page sees a drag
    // and not a tap.
    for (let way = 10; way < 100; way += 10) await touch('touchMove', { id: 0, x: x - way / 2, y: y - way });
    await touch('touchEnd');
  }
  expect(await gym.locator('#help').evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(20);
  await gym.locator('#help p >> visible=true').last().tap();
  await gym.waitForSelector('#help', { state: 'hidden' });

  // Two fingers on one button press it once.
  await touch('touchStart', { id: 0, ...sound }, { id: 1, x: sound.x + 5, y: sound.y });
  await touch('touchEnd');
  await gym.waitForSelector('#sndp');
});

test('an upright phone plays on after one tap, with every button in reach', async () => {
  const page = await game.open({ path: ISLAND, size: { width: 360, height: 640 }, touch: true });
  await page.waitForFunction(() => window.__world);
  await page.locator('#rotate button').tap();
  // A tap fails where something else covers the button.
  for (const [button, panel] of [
    ['#helpb', '#help'],
    ['#questb', '#guidep'],
    ['#sndb', '#sndp'],
  ] as const) {
    await page.locator(button).tap();
    await page.waitForSelector(panel);
    await page.locator(button).tap();
    // Each panel is closed before the next button gets its turn, which also shows that the button
    // can still be reached while its panel is open.
    await page.waitForSelector(panel, { state: 'hidden' });
  }
  for (const button of ['#lockb', '#jumpb', '#pad', '#exitb'])
    await page.locator(button).tap({ trial: true });
});

test('a broken feature is reported once, and all others go on', async () => {
  game.expectProblem(/portals/);
  const page = await enter('world.html?zone=gym&gfx=0');
  const errors: string[] = [];
  page.on('console', message => message.type() === 'error' && errors.push(message.text()));
  const went = await page.evaluate(async () => {
    const { P, W, getRenderer, run } = window.__world;
    // From now on every read of `W.portals` throws, in each frame that looks at them.
    Object.defineProperty(W, 'portals', {
      get() {
        throw new Error('no portals');
      },
    });
    const { z } = P.pos;
    const { render } = getRenderer().info;
    // Two more drawn frames prove that the page's own loop survives the error. `render` is kept as
    // an object because its `frame` goes on counting, while a copied number would stand still.
    const enough = render.frame + 2;
    dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyS' }));
    while (render.frame < enough) await new Promise(requestAnimationFrame);
    run(1);
    return P.pos.z - z;
  });
  expect(went).toBeGreaterThan(2);
  // The getter may throw many times, yet only one error may reach the console.
  expect(errors).toHaveLength(1);
});

test('the world comes back after the device took its picture away', async () => {
  const page = await enter('world.html?zone=gym&gfx=0');
  const restored = await page.evaluate(async () => {
    const canvas = document.querySelector('canvas') as HTMLCanvasElement;
    const loss = canvas.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    const happened = (type: string) =>
      new Promise(resolve => canvas.addEventListener(type, resolve, { once: true }));
    // Each listener is set before the call that causes its event, so the event cannot be missed.
    const lost = happened('webglcontextlost');
    loss?.loseContext();
    await lost;
    const back = happened('webglcontextrestored');
    setTimeout(() => loss?.restoreContext(), 50);
    await back;
    const frame = () => window.__world.getRenderer().info.render.frame;
    const before = frame();
    while (frame() < before + 3) await new Promise(requestAnimationFrame);
    return document.getElementById('quest')?.textContent;
  });
  // A page without 3D shows a text with WEBGL here, as the next test expects.
  expect(restored).not.toContain('WEBGL');
});

test('a device without 3D says so once, and the visit ends there', async () => {
  game.expectProblem(/WEBGL/);
  game.expectProblem(/Error creating WebGL context/);
  const page = await game.open({
    profile: PLAYED,
    before: () => {
      const open = HTMLCanvasElement.prototype.getContext as (
        this: HTMLCanvasElement,
        ...given: unknown[]
      ) => unknown;
      Object.assign(HTMLCanvasElement.prototype, {
        getContext(this: HTMLCanvasElement, type: string, ...options: unknown[]) {
          // The prefix covers 'webgl' and 'webgl2' alike. Other kinds such as '2d' still go to the
          // real method, called on the same canvas.
          return type.startsWith('webgl') ? null : open.call(this, type, ...options);
        },
      });
    },
  });
  const told = await page.evaluate(async address => {
    const messages: { t: string; msg: string; soft?: boolean }[] = [];
    addEventListener('message', ({ data }) => messages.push(data));
    const frame = document.createElement('iframe');
    frame.src = address;
    document.body.append(frame);
    while (messages.length < 2) await new Promise(resolve => setTimeout(resolve, 50));
    // Two messages are expected. The extra 300 ms give a third one time to arrive and fail the
    // comparison below.
    await new Promise(resolve => setTimeout(resolve, 300));
    const quest = frame.contentDocument?.getElementById('quest')?.textContent ?? '';
    return { quest, messages: messages.map(({ t, soft }) => [t, soft ?? false]) };
  }, ISLAND);
  expect(told.quest).toMatch(/^WEBGL: ./);
  expect(told.messages).toEqual([
    ['error', false],
    ['error', true],
  ]);
});
