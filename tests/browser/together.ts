import type { Frame, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { WorldLook } from '../../common/world_look';
import type { ZoneId } from '../../common/zones';
import type { World } from '../../world/automation';
import type { Game } from './harness';
import { worldOf } from './play';

declare const __world: World<'bridge'>;

interface Friend {
  /** The name among the pages. */
  id: string;
  name: string;
  /** What the server is asked for: "?room=NEW&game=island". */
  room: string;
  host?: boolean;
  pub?: boolean;
  /** How many were matched as a team. */
  match?: number;
  look?: Partial<WorldLook>;
  pets?: readonly string[];
  zone?: ZoneId;
  /** More for the page's address: "&arena=1". */
  query?: string;
  size?: { width: number; height: number };
  /** The page's clock starts here. */
  time?: Date;
  /** With 3D in the picture, at this graphics level. */
  painted?: 0 | 1 | 2;
}

/** A visit with a connection to others, as the main page would begin it. */
export interface Visit {
  page: Page;
  world: Frame;
  /** Messages to the main page. */
  posted(type: string): Promise<Record<string, unknown>[]>;
}

/** What the world asks for to enter the room that this child has opened. */
export async function roomOf({ posted }: Visit): Promise<string> {
  await expect.poll(() => posted('roomCode')).not.toEqual([]);
  const [news] = await posted('roomCode');
  return `?room=${encodeURIComponent(String(news!['code']))}`;
}

export async function visitWorld(game: Game, friend: Friend): Promise<Visit> {
  const {
    id,
    name,
    room,
    host = false,
    pub = false,
    match = 0,
    look,
    pets = [],
    painted,
    size,
    query = '',
  } = friend;
  const zone = friend.zone ?? 'island';
  const page = await game.open({
    path: '../legal/privacy',
    size: size ?? { width: 700, height: 400 },
    time: friend.time,
    painted: painted !== undefined,
  });
  const init = {
    from: 'game',
    t: 'init',
    name,
    hero: look?.hero ?? 'bunny',
    outfit: look?.outfit ?? {},
    look: { medals: 0, ...look },
    pets: pets.map(type => ({ type })),
    net: { url: `${new URL(game.url).origin.replace('http', 'ws')}/ws${room}`, id, host, pub, match },
  };
  await page.evaluate(
    ([record, address]) => {
      const posted: unknown[] = [];
      const frame = document.createElement('iframe');
      frame.className = 'worldframe';
      frame.src = address;
      frame.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;border:0';
      Object.assign(window, { posted });
      addEventListener('message', ({ data }) => {
        posted.push(data);
        // A page that is loaded anew comes back to the room that was opened.
        if (data.t === 'roomCode')
          record.net.url = record.net.url.replace(/room=.*/, `room=${encodeURIComponent(data.code)}`);
        if (data.t === 'ready') frame.contentWindow?.postMessage(record, '*');
      });
      document.body.append(frame);
    },
    [init, `/play/world.html?zone=${zone}&gfx=${painted ?? 0}${query}`] as const,
  );
  const world = await worldOf(page, zone);
  return {
    page,
    world,
    posted: async type => {
      // The page hears messages in their order: once it has this one, it has all before it.
      const last = crypto.randomUUID();
      await world.evaluate(id => parent.postMessage({ t: id }, '*'), last);
      const heard = (wanted: string) =>
        page.evaluate(
          name => (window as never as { posted: { t: string }[] }).posted.filter(({ t }) => t === name),
          wanted,
        );
      await expect.poll(() => heard(last)).toHaveLength(1);
      return heard(type) as never;
    },
  };
}

/** The child leaves and comes back: its page is loaded anew. */
export async function comeBack(visit: Visit, zone: ZoneId): Promise<Visit> {
  const { page, world } = visit;
  const before = await world.evaluateHandle(() => document);
  await page.evaluate(() => document.querySelector('iframe')!.contentWindow!.location.reload());
  await expect.poll(() => before.evaluate(() => true).catch(() => false)).toBe(false);
  return { ...visit, world: await worldOf(page, zone) };
}

/** The child's page comes to show this state of the round, while the others go on too. */
export async function sees(
  { world }: Pick<Visit, 'world'>,
  state: object,
  ...others: Pick<Visit, 'world'>[]
): Promise<void> {
  const goOn = async () => {
    for (const page of [...others.map(other => other.world), world])
      await page.evaluate(() => __world.run(0.1));
  };
  await expect.poll(() => goOn().then(() => world.evaluate(() => __world.MG.s))).toMatchObject(state);
  // The state may have come after the last frame.
  await goOn();
}
