/*
 * Tries the ways into a world with others: by a room code, by the card of the shared island, alone
 * when there is no line, and through the home network. Who is there is read from the panel behind
 * the #online button, which the helpers open, read and close again. A world is a frame found by
 * its address, so worldOf is called again after a change of zone. The last test uses a second
 * harness, started with a host, and its three players join one after another.
 */
import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { DESKTOP, SOCIABLE, useGame } from './harness';
import { keepMessages } from './play';

const simple = () => localStorage.setItem('lorvi-gfx', '0');

async function worldOf(page: Page, zone = 'island'): Promise<Frame> {
  await page.waitForSelector('.worldframe');
  // Searched by address, because the frame element can be in the page before its world has begun
  // to load.
  const find = () => page.frames().find(frame => frame.url().includes(`world.html?zone=${zone}`));
  await expect.poll(find).toBeTruthy();
  return find()!;
}

/** The players that a child's world names, once it names so many. */
async function players(world: Frame, count: number): Promise<string[]> {
  await world.waitForSelector('#online:not([hidden])');
  const read = async () => {
    // The button toggles the panel, so it is pressed here just when the panel is hidden. Pressing
    // it blindly would close a panel left open by an interrupted read.
    if (await world.isHidden('#onlinep')) await world.click('#online');
    const text = (await world.textContent('#onlinep')) ?? '';
    await world.click('#online');
    // The text runs on without line breaks, so a name ends where the next sign begins: "🧒 Лёва
    // (ты)🧒 Маша" gives "Лёва (ты)" and "Маша".
    return Array.from(text.matchAll(/🧒 ([^🧒]+)/gu), ([, name]) => name!.trim());
  };
  await expect.poll(async () => (await read()).length).toBe(count);
  return read();
}

/** Leads a friend from home by the names that the host's world tells. */
async function follow(world: Frame, friend: Page): Promise<void> {
  await world.click('#online');
  const way = (await world.textContent('#onlinep p:not(.code)'))!;
  await world.click('#online');
  // The quoted names are pressed one after another in the order of the text, since a button may
  // appear only after the one before it was pressed.
  for (const [, name] of way.matchAll(/«([^»]+)»/g)) await friend.getByRole('button', { name }).click();
}

/** Runs in the world's page. On the smallest phone the way out stands beside the longest code there is. */
function longestCode(): number[] {
  const frame = frameElement as HTMLElement;
  // Without its transition the frame takes the new width at once, and the positions below are not
  // measured halfway.
  frame.style.cssText = 'width: 360px; transition: none !important';
  frame.getBoundingClientRect();
  const parts = ['online', 'exitb'].map(id => document.getElementById(id)!);
  // This overwrites the real code in the label, so a caller has to read the code first.
  parts[0]!.textContent = 'ДОЖДЬ-888';
  const tops = parts.map(part => part.getBoundingClientRect().top);
  frame.style.cssText = '';
  // Equal tops mean that both stand in one row. If the long code had no room beside the way out,
  // one of them would be lower.
  return tops;
}

const game = useGame();

const openHub = async (profile: object) => {
  const page = await game.open({ profile: { ...SOCIABLE, coopMode: 'code', ...profile }, before: simple });
  await page.click('[data-go="coop"]');
  return page;
};

test('a friend enters by a code, and the room stays with its host from zone to zone', async () => {
  // A single stone marks the host's island. The guest's own profile has none there, so seeing it
  // later proves whose island he is on.
  const built = { island: { '1,20,1': 'stone' as const } };
  const host = await openHub({ worldEdits: built, islandV2: true });
  await host.click('[data-play="island"]');
  const code = /[А-Я]+-\d+/;
  const island = await worldOf(host);
  await island.waitForSelector('#online:has-text("-")');
  const room = code.exec((await island.textContent('#online'))!)![0];
  const [codeTop, exitTop] = await island.evaluate(longestCode);
  expect(exitTop).toBe(codeTop);

  const guest = await game.open({ profile: { ...SOCIABLE, name: 'Лёва' }, before: simple });
  await follow(island, guest);
  await guest.waitForSelector('.toast:has-text("Введите код комнаты")');
  const enter = async (typed: string) => {
    await guest.fill('[name="code"]', typed);
    await guest.keyboard.press('Enter');
  };
  await enter('нет 1');
  await guest.waitForSelector('.toast:has-text("Комнаты с таким кодом нет")');
  // The code is typed as carelessly as a child may do it: ДОЖДЬ-888 would become дождь 888 with
  // extra spaces within and around it, and still has to open the room.
  await enter(` ${room.toLowerCase().replace('-', '   ')} `);
  const visit = await worldOf(guest);
  expect(await players(visit, 2)).toEqual(['Лёва (ты)', 'Маша']);
  await expect.poll(() => visit.evaluate("__world.solid.get('1,20,1')")).toBe('stone');

  // The world itself tells its page in this way that the zone changes, so the portal does not have
  // to be walked to.
  await island.evaluate("parent.postMessage({ from: 'world', t: 'zone', zone: 'gym' }, '*')");
  const gym = await worldOf(host, 'gym');
  // The code in the new zone must be the old one, otherwise friends who were told it could no
  // longer come in.
  await gym.waitForSelector(`#online:has-text("${room}")`);
  // The guest has done nothing since the host left, so he must have been taken along.
  expect(await players(gym, 2)).toContain('Лёва');
});

test('the shared island opens from its card', async () => {
  const [one, two] = await Promise.all(
    ['Таня', 'Оля'].map(async name => {
      const page = await game.open({ profile: { ...SOCIABLE, name }, before: simple });
      await page.click('[data-game="island"]');
      return worldOf(page);
    }),
  );
  // Checked from both sides, because one child could see the other without being seen.
  expect(await players(one!, 2)).toContain('Оля');
  expect(await players(two!, 2)).toContain('Таня');
});

test('without the shared island a child has the own one, with its buildings', async () => {
  game.expectProblem(/WebSocket/);
  const page = await game.open({
    profile: { ...SOCIABLE, islandV2: true, worldEdits: { island: { '56,30,56': 'brick' } } },
    before: () => {
      localStorage.setItem('lorvi-gfx', '0');
      // A notice may come and go while a busy page builds the island.
      const notices: string[] = [];
      // Kept on the window, so that the list can be read from outside long after a notice has
      // disappeared.
      Object.assign(window, { notices });
      new MutationObserver(changes => {
        for (const { addedNodes } of changes)
          for (const node of addedNodes) if (node.textContent) notices.push(node.textContent);
      }).observe(document, { childList: true, subtree: true });
    },
  });
  // Also in the empty document that a frame begins with: the world's page may take over its window.
  await page.addInitScript(() => {
    // The class extends the real WebSocket, which is looked up before the name is given its new
    // value. Connections are really tried, but at an address where they fail, so the game meets a
    // true connection error.
    window.WebSocket = class extends WebSocket {
      constructor(url: string | URL) {
        super(String(url).replace('/ws', '/nowhere'));
      }
    };
  });
  await page.click('[data-game="island"]');
  // A frame that is just being replaced makes evaluate fail. The catch turns this into an empty
  // list, so the poll tries again instead of ending the test.
  await expect
    .poll(async () => (await worldOf(page)).evaluate('notices').catch(() => []))
    .toContain('Нет связи с общим островом — играем одни. Строить можно где угодно!');
  await expect
    .poll(async () =>
      (await worldOf(page)).evaluate(`window.__world?.solid.get('56,30,56')`).catch(() => null),
    )
    .toBe('brick');
});

const desktop = useGame({ host: true });

test('at home a friend finds the game nearby, and a tablet opens it by its address', async () => {
  // The game at home, and its server as a tablet names it.
  desktop.expectProblem(/^other origin: (ws|http):\/\/([\d.]+:478\d\d|127\.0\.0\.1:\d+\/api)\//);
  const open = async (name: string) => {
    const page = await desktop.open({ size: DESKTOP, before: simple });
    await page.click('#newplayer');
    await page.fill('#nm', name);
    await page.fill('#bd', '2016-05-05');
    await page.click('[data-gender="m"]');
    await page.click('form .btn');
    await page.click('[data-hero="cosmo"]');
    return page;
  };
  const host = await open('Петя');
  await host.click('[data-go="coop"]');
  await host.click('[data-mode="wifi"]');
  await host.click('[data-play="island"]');
  const island = await worldOf(host);
  await island.waitForSelector('#online:has-text("478")');

  const friend = await open('Лёва');
  await follow(island, friend);
  await friend.click('.nearby :text("«Петя»")');
  expect(await players(await worldOf(friend), 2)).toContain('Петя');

  const tablet = await desktop.open({ profile: { ...SOCIABLE, name: 'Оля' }, before: simple });
  // Just the port is taken from the label: the tablet of this test runs on the same machine and
  // reaches the server by the loopback address.
  const port = /:(478\d\d)/.exec((await island.textContent('#online'))!)![1];
  await tablet.goto(`http://127.0.0.1:${port}/`);
  await tablet.click('[data-go="coop"]');
  await tablet.click('[data-friend="island"]');
  // Sorted, because the order of the list depends on who is reading it and is not the point here.
  expect((await players(await worldOf(tablet), 3)).sort()).toEqual(['Лёва', 'Оля (ты)', 'Петя']);

  // The notice follows the host's exit, so recording has to begin before he leaves.
  const messages = await keepMessages(await worldOf(tablet));
  await host.click('.worldframe', { position: { x: 1, y: 1 } });
  // Sent to the page as the world's own wish to leave, like the change of zone in the first test.
  await island.evaluate("parent.postMessage({ from: 'world', t: 'exit' }, '*')");
  await host.waitForSelector('.home');
  // The tablet has its pages from there: only the room is closed.
  await expect.poll(messages).toContainEqual(expect.stringContaining('Можно играть дальше одному'));
  // The page has to load once more from the address of the host who has left his room.
  await tablet.reload();
  await tablet.waitForSelector('.home');
});
