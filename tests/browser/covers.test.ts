import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { type ZoneId, zoneFacts } from '../../common/zones';
import type { World } from '../../world/automation';
import { SOCIABLE, useGame } from './harness';
import { faultsOf, type Size } from './panels';
import { worldOf } from './play';

// PLACE=camp looks at one place alone.

/** A morning on the trail, which closes at night. */
const MORNING = 310_000 * 5_700_000;
const game = useGame({ now: () => MORNING + Math.trunc(performance.now()) });

declare const __world: World<'arena'> &
  World<'bridge'> &
  World<'camp'> &
  World<'carball'> &
  World<'laser'> &
  World<'race'>;

/** What is done in the world's page before each look. */
type Looks = Readonly<Record<string, () => unknown>>;

const LOBBY: Looks = { lobby: () => __world.run(0.5) };
const ROUND: Looks = {
  ...LOBBY,
  countdown() {
    __world.lobbyStart();
    __world.run(0.5);
  },
  play: () => __world.run(4),
  results() {
    __world.MG.s.phase = 'over';
    __world.run(1);
    if (!document.querySelector('#campover:not([hidden])')) throw new Error('The round has no results');
  },
};
const WALK: Looks = { play: () => __world.run(1) };

const PLACES: readonly (readonly [zone: ZoneId, looks: Looks])[] = [
  ['bridge', ROUND],
  ['rope', ROUND],
  ['island', WALK],
  ['tower', ROUND],
  ['color', ROUND],
  ['snowball', ROUND],
  ['td', ROUND],
  ['hide', ROUND],
  ['school', ROUND],
  ['chase', ROUND],
  [
    'camp',
    {
      ...LOBBY,
      play() {
        __world.lobbyStart();
        __world.run(3);
      },
      results() {
        __world.kitchenMenu();
        Object.assign(__world.CAMP.s, { phase: 'night', night: 10, t: 0.05, fire: 100 });
        __world.run(1);
      },
    },
  ],
  [
    'laser',
    {
      countdown: () => __world.run(0.5),
      play: () => __world.run(4),
      results() {
        __world.LT.clock = 0.01;
        __world.run(1);
      },
    },
  ],
  [
    'arena',
    {
      ...LOBBY,
      play() {
        document.querySelector<HTMLElement>('.ar-go')!.click();
        while (__world.AR.ph !== 'fight') __world.run(0.1);
      },
      results() {
        for (const { AR, run } = __world; AR.ph !== 'over'; run(0.5)) AR.me!.hp = 0.1;
        __world.run(5);
      },
    },
  ],
  [
    'carball',
    {
      ...LOBBY,
      play() {
        document.querySelector<HTMLElement>('[data-do=play]')!.click();
        __world.run(5);
      },
      results() {
        Object.assign(__world.CB, { clock: 0, score: [1, 0] });
        __world.run(1);
        // The field is seen for a moment.
        return new Promise(resolve => setTimeout(resolve, 3000));
      },
    },
  ],
  [
    'race',
    {
      walk: () => __world.run(1),
      garage() {
        __world.garageMenu('kart');
        __world.run(0.1);
      },
      play() {
        document.querySelector<HTMLElement>('.cm-x')!.click();
        __world.raceStart('kart', { lv: 1 });
        __world.run(4);
      },
      results() {
        __world.RACE.cur!.t = 9999;
        __world.run(0.5);
      },
    },
  ],
  ['egg1', WALK],
  ['farm', WALK],
  ['park', WALK],
  ['nursery', WALK],
  ['prep', WALK],
  ['train', WALK],
];

/** Holds each of these. */
const WINDOW = { width: 1400, height: 900 };
const THUMBS: readonly Size[] = [
  [360, 640],
  [390, 844],
  [667, 375],
  [740, 360],
  [844, 390],
  [1024, 768],
];
const MOUSE: readonly Size[] = [
  [1024, 768],
  [1366, 650],
  [1280, 800],
];

/** The world comes to another place as through a portal, and nobody else is there. The trail is open only online. */
async function travel(page: Page, from: Frame, zone: ZoneId): Promise<Frame> {
  const wish = { from: 'world', t: 'zone', zone, alone: zone !== 'egg1' };
  await from.evaluate(message => parent.postMessage(message, '*'), wish);
  return worldOf(page, zone);
}

/** Runs in the world's page: the main page has two things to tell as well. Other news may come in between. */
function hearNotice(): boolean {
  for (const id of ['tv', 'throne']) parent.postMessage({ from: 'world', t: 'furnBuy', id }, '*');
  return document.getElementById('msg')!.textContent!.split('Не хватает медалей').length === 3;
}

async function visit(touch: boolean, places: typeof PLACES): Promise<string[]> {
  const page = await game.open({
    profile: SOCIABLE,
    touch,
    size: WINDOW,
    time: new Date(MORNING),
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="bridge"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  let world = await worldOf(page, 'bridge');
  const faults: string[] = [];
  for (const [zone, looks] of places) {
    if (zone !== 'bridge') world = await travel(page, world, zone);
    // The child has chosen how to hold the phone.
    await world.evaluate(() => document.querySelector<HTMLElement>('#rotate button')?.click());
    const check = async (phase: string) => {
      await world.waitForFunction(hearNotice, undefined, { polling: 100 });
      const found = await faultsOf(page, touch ? THUMBS : MOUSE);
      faults.push(...found.map(fault => `${zoneFacts(zone).title}, ${phase}, ${fault}`));
    };
    for (const [i, [phase, look]] of Object.entries(looks).entries()) {
      await world.evaluate(look);
      await check(phase);
      // Who is new here is greeted first, and then shown the way.
      if (i > 0) continue;
      await world.evaluate(() => __world.guideOpen(true));
      await check('newcomer');
      await world.evaluate(() => document.querySelector<HTMLElement>('#guidep .big')?.click());
    }
  }
  return faults;
}

test('no panel covers another or runs out of the screen, and the main buttons are in sight', async () => {
  // Each page takes every second place.
  const places = PLACES.filter(([zone]) => (process.env['PLACE'] ?? zone) === zone);
  const halves = [0, 1].map(half => places.filter((_, i) => i % 2 === half)).filter(half => half.length > 0);
  const faults = await Promise.all([true, false].flatMap(touch => halves.map(half => visit(touch, half))));
  expect(faults.flat()).toEqual([]);
});
