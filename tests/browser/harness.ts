/**
 * Tests of the real pages in a real browser.
 *
 *     const game = useGame();                              // or useGame({ host: true })
 *     test('a new child is asked for a name', async () => {
 *       const page = await game.open();                    // a fresh child, phone size
 *       expect(await page.locator('h1').textContent()).toContain('Добро пожаловать');
 *     });
 *
 * - `game.open({ profile: PLAYED })` opens a stored profile; fields that are not given have their first value.
 * - `game.open({ size: DESKTOP })`, `game.open({ path: 'world.html?zone=island' })`, `game.open({ touch: true })`.
 * - `page` is a playwright page; `shot(page, 'name')` makes a picture to look at and hands back its path.
 * - Inside a world's page `__world` has its records and operations; `world/automation.ts` tells how to name its type.
 * - `play.ts` finds the world inside a page and answers questions; `together.ts` brings several children into one world.
 * - 3D runs but is not painted, which takes whole cores without a graphics card. `game.open({ painted: true })` paints it.
 * - A test fails when its pages throw, write an error to the console or ask another origin for anything.
 *   `game.expectProblem(/pattern/)` inside a test allows one that the test provokes.
 *
 * Run: npx vitest run --config tests/browser/vitest.config.ts [part of a file name]
 */
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest';
import type { ProfileState } from '../../app/core/profile';
import { ZONE_IDS } from '../../common/zones';
import { openHost } from '../../host/server';
import { lockFor } from '../../server/rules/owner_lock';
import { type GameServer, startServer } from '../../server/server';
import { LEAVE_UNPAINTED, launchChromium } from '../../tools/chromium';

/** @public */
export const PHONE = { width: 390, height: 844 };
export const DESKTOP = { width: 1280, height: 800 };

/** A child who has been here before and plays alone: its island is its own. */
export const PLAYED: Partial<ProfileState> = {
  name: 'Маша',
  age: 9,
  gender: 'f',
  hero: 'bunny',
  onboarded: true,
  carrots: 120,
  settings: { fs: 28, rate: 0.9, tts: true, pubWorld: false },
};

/** The same, where its parents have cut the link to the server: it saves and is told nothing but its own steps. */
export const UNLINKED = {
  ...PLAYED,
  settings: { fs: 28, rate: 0.9, tts: true, pubWorld: false, cloud: false },
};

/** The same, where its parents let it meet others. */
export const SOCIABLE = { ...PLAYED, settings: { fs: 28, rate: 0.9, tts: true } };

interface OpenOptions {
  /** The stored profile; none for a fresh child. */
  profile?: Partial<ProfileState>;
  size?: { width: number; height: number };
  touch?: boolean;
  /** New to the places of the world: the guide greets it there. */
  greeted?: boolean;
  /** With animations. Without them tests need not wait. */
  motion?: boolean;
  /** With 3D in the picture. */
  painted?: boolean;
  /** The page's clock starts here and runs on; `page.clock` moves it. */
  time?: Date;
  /** Address inside the game's folder. */
  path?: string;
  /** Runs in the page before its own scripts. */
  before?: () => void;
}

export interface Game {
  readonly url: string;
  open(options?: OpenOptions): Promise<Page>;
  expectProblem(pattern: RegExp): void;
  /** Ends the server and starts it again at the same address, with nothing left of its rooms. */
  restart(meanwhile?: () => Promise<unknown>): Promise<void>;
}

/** Starts a server and a browser for the tests of one file, and ends both after them. */
export function useGame(
  options: { host?: boolean; ownerPassword?: string; now?: () => number; site?: string } = {},
): Game {
  const site = options.site ?? inject('site');
  let server: GameServer;
  let browser: Browser;
  let hostData: string | undefined;
  let contexts: BrowserContext[] = [];
  let problems: string[] = [];
  let expected: RegExp[] = [];

  async function start(port: number): Promise<void> {
    const owner = options.ownerPassword ? lockFor(options.ownerPassword) : null;
    const host = hostData ? openHost(hostData, site, owner) : undefined;
    server = await startServer({ site, port, host, game: { owner, now: options.now } });
  }

  beforeAll(async () => {
    if (options.host) hostData = mkdtempSync(join(tmpdir(), 'tilimora-host-'));
    await start(0);
    // Pages are painted without the graphics library, which is slow in software; only 3D goes through it.
    browser = await launchChromium('--enable-unsafe-swiftshader');
  });

  afterEach(async () => {
    await Promise.all(contexts.map(context => context.close()));
    const left = problems.filter(problem => !expected.some(pattern => pattern.test(problem)));
    contexts = [];
    problems = [];
    expected = [];
    expect(left).toEqual([]);
  });

  afterAll(async () => {
    await browser?.close();
    await server?.close();
    if (hostData) rmSync(hostData, { recursive: true, force: true });
  });

  function watch(context: BrowserContext): void {
    const own = new URL(server.url).host;
    context.on('weberror', thrown => {
      const { message, stack } = thrown.error();
      problems.push(`error: ${message} ${stack} ${thrown.page()?.url()}`);
    });
    context.on('console', message => {
      if (message.type() === 'error') problems.push(`console: ${message.text()} ${message.location().url}`);
    });
    const ask = (address: string) => {
      const { protocol, host } = new URL(address);
      if (/^(https?|wss?):$/.test(protocol) && host !== own) problems.push(`other origin: ${address}`);
    };
    context.on('request', request => ask(request.url()));
    context.on('page', page => page.on('websocket', socket => ask(socket.url())));
  }

  return {
    get url() {
      return server.url;
    },
    async open({
      profile,
      size = PHONE,
      touch = false,
      greeted = false,
      motion = false,
      painted = false,
      time,
      path = '',
      before,
    } = {}) {
      const context = await browser.newContext({
        viewport: size,
        hasTouch: touch,
        locale: 'ru-RU',
        reducedMotion: motion ? 'no-preference' : 'reduce',
      });
      contexts.push(context);
      context.setDefaultTimeout(inject('longestWait'));
      watch(context);
      if (!painted) await context.addInitScript(LEAVE_UNPAINTED);
      if (time) await context.clock.install({ time });
      if (profile) {
        // Only once: a page that is loaded again finds what the game saved.
        const stored = { 'lorvinal-v1': JSON.stringify(profile) };
        const known = Object.fromEntries(ZONE_IDS.map(zone => [zone, 1]));
        if (!greeted) Object.assign(stored, { [`lorvi-guide:${profile.name}`]: JSON.stringify(known) });
        await context.addInitScript(texts => {
          if (location.protocol !== 'http:' || localStorage.getItem('lorvinal-v1') !== null) return;
          for (const [key, text] of Object.entries(texts)) localStorage.setItem(key, text);
        }, stored);
      }
      if (before) await context.addInitScript(`if (location.protocol === 'http:') (${before})()`);
      const page = await context.newPage();
      await page.goto(server.url + path);
      return page;
    },
    expectProblem(pattern) {
      expected.push(pattern);
    },
    async restart(meanwhile) {
      // Whatever a page asks for meanwhile, such as the next music, fails.
      expected.push(/WebSocket|net::ERR_/);
      const { port } = new URL(server.url);
      await server.close();
      await meanwhile?.();
      await start(Number(port));
    },
  };
}

/**
 * Writes a picture of the page for a person to look at.
 * @public
 */
export async function shot(page: Page, name: string): Promise<string> {
  const folder = join(tmpdir(), 'shots');
  mkdirSync(folder, { recursive: true });
  const path = join(folder, `${name}.png`);
  await page.screenshot({ path });
  return path;
}
