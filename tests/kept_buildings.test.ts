// @vitest-environment happy-dom
import { type Material, Scene } from 'three';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { parseFurnKind } from '../common/goods/furniture';
import { deliverFromWorld, type WorldHandlers, type WorldPost } from '../common/messages/messages';
import { seededRandom } from '../common/random';
import type { ZoneId } from '../common/zones';
import type { Frame } from '../server/sockets/frames';
import type { Company, Line } from '../server/sockets/line';
import { joinRelay, Relay } from '../server/sockets/relay';
import { SharedWorlds } from '../server/sockets/shared_worlds';
import { openDatabase } from '../server/store/database';
import { frame } from './fake_line';

vi.mock('../world/core/sfx', () => ({ sfx() {} }));
vi.mock('../world/core/hud', async original => ({ ...(await original<object>()), showMsg() {} }));
vi.mock('../world/voxel/chunk_mesher', () => ({ rebuildDirtyChunks() {}, connectFurniture() {} }));
vi.mock('../world/drawing/labels', async original => ({
  ...(await original<object>()),
  makeLabelSprite: () => new Scene(),
  removeLabelled() {},
}));
vi.mock('../app/core/toast', () => ({ toast() {} }));

const PIECES = ['chair', 'bed', 'rug'] as const;
const EACH = 3;
/**
 * Milliseconds, over eleven days: the long runs must not end by the test timeout.
 */
const FOREVER = 1e9;

/**
 * Set from the seed at the start of each test, before any child comes. The troubles, delays and
 * building choices below draw from it, so one more draw anywhere shifts what follows.
 */
let chance: () => number;
/** How a connection comes to the server. */
let join: (line: Line, name: string) => Company;

/**
 * From 0 to `most - 1`: `upTo(200)` gives at most 199.
 */
const upTo = (most: number) => Math.floor(chance() * most);
const one = <T>(list: readonly T[]): T => list[upTo(list.length)]!;

/** Lets so many milliseconds go by. */
const wait = (time: number) => vi.advanceTimersByTime(time);

/**
 * The reset gives each child a profile module of its own. The imports after it share that one
 * instance, so buildings and furniture change this child's `S`. Children must be loaded one after
 * another: a reset in between would split the set.
 */
async function loadProfile() {
  vi.resetModules();
  const profile = await import('../app/core/profile');
  profile.openRecord(profile.defaults());
  profile.S.furnStock = Object.fromEntries(PIECES.map(id => [id, EACH]));
  const buildings = await import('../app/world_launcher/buildings');
  const { moveFurniture } = await import('../app/world_launcher/furniture');
  return { profile, ...buildings, moveFurniture };
}

async function loadWorld(zone: ZoneId, postToParent: (message: WorldPost) => void) {
  vi.resetModules();
  // Unlike `vi.mock`, `doMock` isn't hoisted and so can use this page's own function. It has to
  // come before the imports, or modules already loaded would keep the former one.
  vi.doMock('../world/core/parent', () => ({ postToParent }));
  const graphics = await import('../world/core/graphics');
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());
  (await import('../world/core/params')).readPageParameters(`?zone=${zone}`);
  (await import('../world/core/place')).openPlace({ ground: () => undefined });
  (await import('../world/voxel/block_materials')).BLOCK_MATS.set('brick', {} as Material);
  // Spreading copies the values that the exports have now. Shared objects such as `WNET` and `P`
  // stay the page's own, but an exported variable that is assigned anew later would not change
  // here.
  return {
    ...(await import('../world/core/blocks')),
    ...(await import('../world/core/net')),
    ...(await import('../world/core/player')),
    ...(await import('../world/core/world_record')),
    ...(await import('../world/building/build_plan')),
    ...(await import('../world/building/edits')),
    ...(await import('../world/building/guest_wishes')),
    ...(await import('../world/building/host_edits')),
    ...(await import('../world/building/kept_first')),
    ...(await import('../world/building/plot_draft')),
    ...(await import('../world/building/plots')),
    ...(await import('../world/building/palette')),
    ...(await import('../world/furniture/state')),
    ...(await import('../world/net/hears')),
    ...(await import('../world/net/presence')),
  };
}

/** A child with its profile, its present page of the world and a connection that may break at any moment. */
class Child {
  /**
   * Does nothing until `connect` puts in the real one, so that `load` can cut before there was any
   * line.
   */
  cut = (): void => {};
  /** The line is dead, and nobody has noticed yet: what is said to this page, or by it, is lost. */
  die = (_way: 'down' | 'both'): void => {};
  /** Where friends meet; the host may open another room. */
  static room = '';

  private constructor(
    readonly name: string,
    readonly role: { host?: boolean; pub?: boolean },
    readonly main: Awaited<ReturnType<typeof loadProfile>>,
    public world: Awaited<ReturnType<typeof loadWorld>>,
  ) {}

  static async come(name: string, role: Child['role'] = {}): Promise<Child> {
    // The world is missing until `load` fills it in; the constructor is private so that `come` can
    // wait for that before handing the child out.
    const child = new Child(name, role, await loadProfile(), undefined as never);
    await child.load();
    return child;
  }

  get S() {
    return this.main.profile.S;
  }

  /** Only on the island anybody builds. */
  zone: ZoneId = 'island';

  /** A new page knows only what the profile has kept. */
  async load(zone: ZoneId = 'island'): Promise<void> {
    this.zone = zone;
    // The old line goes first, while `this.world` is still the old page; after that the page
    // starts anew from the profile.
    this.cut();
    // Nothing but an identity. Messages carry the page they came from, and `deliverFromWorld` also
    // gets the present one to compare it with.
    const page = {};
    this.#page = page;
    const world = await loadWorld(zone, message => {
      // Cloned, as between real windows: what the page changes afterwards doesn't alter a message
      // under way.
      const event = { data: { from: 'world', ...structuredClone(message) }, source: page as never };
      const deliver = () => deliverFromWorld(event, this.#page, this.#handlers);
      // Friends speak at any moment: a page that is about to go may answer, and its main page hears no more of it.
      if (this.role.pub) deliver();
      else setTimeout(deliver, 2);
    });
    this.world = world;
    this.main.endOldWishes();
    const { S } = this;
    const { host = false, pub = false } = this.role;
    Object.assign(world.WNET, { id: this.name, host, pub, url: pub ? '' : Child.room });
    world.W.village = { X0: -3, Z0: -3, CW: 6, RW: 5, n: 30 };
    world.setFurniture([], S.furnStock!, 0);
    if (host) {
      // The host's page gets the blocks of this zone as its world, and the edits of every zone
      // with the guest book as the record it goes on writing. The clones keep that record apart
      // from the profile, which changes only through the handlers.
      const built = this.main.tellEdits();
      world.restoreEdits(built[zone] ?? {});
      world.setHostEdits(structuredClone(built), structuredClone(S.guestBook));
    }
    // Only a guest in a friend's room has wishes that wait for a host; on the shared island the
    // draft of the plot does that work.
    if (!host && !pub) world.restoreWishes(structuredClone(S.wishes ?? []));
    if (S.plotDraft) world.restoreDraft(S.plotDraft);
    // Last, because `connect` says hello at once, and by then the page must have back what was
    // kept.
    this.connect();
  }

  #page = {};
  /** What the main page does with what it hears of buildings. */
  readonly #handlers = {
    // Furniture moves between stock and world only here, through the child's own profile.
    furnUse: ({ id, d }) => this.main.moveFurniture(id, d),
    plotDraft: ({ draft }) => this.main.keepPlotDraft(draft!),
    // The profile is written before `kept(n)` answers, so the page is never told that something is
    // kept which a reload would lose. A null `n` asks for no answer.
    hostEdits: ({ edits, guests, n }) => {
      this.main.keepHostEdits(edits!, guests);
      if (n !== null) this.world.kept(n);
    },
    wishes: ({ wishes, moves, n }) => {
      this.main.keepWishes(wishes, moves);
      if (n !== null) this.world.kept(n);
    },
  } as Partial<WorldHandlers> as WorldHandlers;

  /** Both ways keep their order. What was under way when it breaks is lost, or comes late; some things come twice. */
  connect(): void {
    const { world, name } = this;
    // These flags belong to one connection. Messages still under way on an old line look at the
    // old flags, so a new connection doesn't bring them back to life.
    let isOpen = true;
    let comesLate = false;
    let dead: 'down' | 'both' | '' = '';
    // Each direction remembers its latest arrival, and nothing may arrive before that. A message
    // sent at 0 with a delay of 150 arrives at 150; one sent at 10 with a delay of 30 would arrive
    // at 40 and is put off to 150 too, where timers run in the order they were set.
    const way = () => {
      let last = 0;
      return (deliver: () => void) => {
        last = Math.max(last, Date.now() + 20 + upTo(200));
        // About one in ten is delivered twice, the second directly after the first.
        for (let times = chance() < 0.1 ? 2 : 1; times > 0; times--) setTimeout(deliver, last - Date.now());
      };
    };
    const [down, up] = [way(), way()];
    const line: Line = {
      silence: 0,
      end() {},
      send(bytes) {
        const text = bytes.toString();
        // Checked on arrival, not on sending: what was under way when the line broke is lost.
        down(() => isOpen && !dead && world.hear(JSON.parse(text)));
      },
    };
    const company = join(line, name);
    // What comes late still goes to the company of the old line, which may be that of a server
    // already replaced.
    const send = (text: string) =>
      up(() => (isOpen || comesLate) && dead !== 'both' && company.hear(frame(JSON.parse(text))));
    world.WNET.ws = { readyState: WebSocket.OPEN, send } as unknown as WebSocket;
    world.sendHello(true);
    world.doubtPeers();
    // The line stays open for the page, which goes on sending into it. With `down` the server
    // still hears the page; with `both` neither hears the other.
    this.die = how => {
      dead = how;
    };
    this.cut = () => {
      // A second cut must do nothing, or the company would leave twice: `reconnect` and `load` cut
      // without asking whether the line is still open.
      if (!isOpen) return;
      isOpen = false;
      // Drawn once for each break, so what is under way comes late as a whole or not at all. The
      // host's messages and those on a dead line never do.
      comesLate = !dead && !this.role.host && chance() < 0.5;
      world.WNET.ws = null;
      // A message takes at most 219 ms, so after 300 the late ones have arrived before the company
      // leaves. A dead line is left only after 40 seconds, as if the server had been slow to
      // notice.
      setTimeout(() => company.leave(), dead ? 40_000 : 300);
    };
  }

  /**
   * The page and what it holds in memory stay; only the line is new. `load` is the harder case,
   * where the page goes too.
   */
  reconnect(): void {
    this.cut();
    this.connect();
  }

  /** A tap on one of a few cells, where the children are often in each other's way. */
  build(): void {
    if (this.zone !== 'island') return;
    const { world } = this;
    // On the shared island each child builds on its own plot; in a friend's room all meet at the
    // same corner.
    const corner = world.WNET.pub ? world.plotOrigin(world.PLOT.mine) : { x: 0, z: 0 };
    // Twelve cells in all, so taps soon hit what stands there already, one's own or a friend's.
    const at = { x: corner.x + upTo(2), y: 3 + upTo(2), z: corner.z + upTo(3) };
    // Five cells off along x and z, while the cells reach at most 1 and 2, so the child never
    // stands in the one it builds on.
    world.P.pos.set(corner.x + 5, 2.5, corner.z + 5);
    world.FURN.sel = one(PIECES);
    // A taken cell is broken and a free one filled, so furniture keeps going both ways between
    // stock and world.
    const plan = world.solid.hasAt(at.x, at.y, at.z)
      ? world.planBreak({ hit: at, free: at })
      : world.planPlace({ hit: at, free: at }, one([world.FURNITURE_CHOICE, ['brick', '', '#FFFFFF']]));
    // A tap may give no plan, or one without edits; then nothing changes.
    if (plan && 'edits' in plan) world.applyEdits(plan.edits);
  }

  get sees() {
    return Object.fromEntries([...this.world.solid].sort());
  }
}

/** How many there are of each piece, in stock and standing. */
function count(children: readonly Child[], standing: Iterable<string | null>) {
  // Stock and standing pieces are added up, so the sum stays the same wherever a piece is. One
  // that was lost or doubled on the way shows as a wrong number. Bricks and empty cells count for
  // nothing.
  const sum: Record<string, number> = {};
  const add = (id: string, n: number) => {
    sum[id] = (sum[id] ?? 0) + n;
  };
  for (const { S } of children) for (const [id, n] of Object.entries(S.furnStock!)) add(id, n);
  for (const kind of standing) {
    const piece = parseFurnKind(kind ?? '');
    if (piece) add(piece[0], 1);
  }
  return sum;
}

/**
 * What there was at the start: for three children, nine of each piece.
 */
const piecesOf = (children: number) => Object.fromEntries(PIECES.map(id => [id, EACH * children]));

beforeEach(() => {
  // The fake clock moves `Date.now` together with the timers, and the delays in `connect` rely on
  // both.
  vi.useFakeTimers({ now: Date.parse('2026-12-21T12:10:00+03:00') });
  document.body.innerHTML = '<div id="msg"></div><div id="online"></div>';
  // Each child plays on a device of its own: in one storage they would be windows of the same child.
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} });
});

afterEach(() => {
  // Lines that are still open leave timers behind, which must not run on into the next test.
  vi.clearAllTimers();
  vi.useRealTimers();
});

test.each([1, 2, 3, 4])(
  'shared island %i: lines break, pages reload, the server is killed, and nothing is lost',
  async seed => {
    chance = seededRandom(seed);
    const database = openDatabase(null);
    const game = { database, now: Date.now, chance } as never;
    let worlds = new SharedWorlds(game, () => '');
    const device = (name: string) => `${name}0000000000000000`;
    // Reads `worlds` at each call, so after a restart the next connection comes to the new server;
    // the saving below does the same.
    join = (line, name) => worlds.join(line, 'island', device(name));
    const saving = setInterval(() => worlds.save(), 1000);
    const children = [await Child.come('anna', { pub: true }), await Child.come('boris', { pub: true })];
    wait(1000);

    for (let step = 0; step < 600; step++) {
      const child = one(children);
      child.build();
      // The child goes on building without a line until it reconnects, up to three seconds later.
      // If it has reloaded meanwhile, `reconnect` cuts that newer line first.
      if (chance() < 0.02) {
        child.cut();
        setTimeout(() => child.reconnect(), upTo(3000));
      }
      if (chance() < 0.01) await child.load();
      if (chance() < 0.01) {
        // No save before the change: what the old server had taken in since its last one, up to a
        // second of building, has to come again from the pages.
        for (const each of children) each.cut();
        worlds = new SharedWorlds(game, () => '');
        for (const each of children) each.connect();
      }
      wait(upTo(100));
    }
    wait(10_000);
    const [anna, boris] = children as [Child, Child];
    expect(anna.sees).toEqual(boris.sees);
    // Two empty worlds would be equal as well.
    expect(Object.keys(anna.sees).length).toBeGreaterThan(0);
    for (const child of children) {
      // Read from the database and not from the page, so the count covers what would outlast the
      // server.
      const cells = database
        .query('select v from plot_edits join plots on plots.id = plot where device = ?')
        .all(device(child.name));
      expect(
        count(
          [child],
          cells.map(({ v }) => v as string),
        ),
        child.name,
      ).toEqual(piecesOf(1));
      expect(child.S.plotDraft).toBeUndefined();
    }
    clearInterval(saving);
    database.close();
  },
  FOREVER,
);

test('a plot that was cleared meanwhile stays so, and a full one takes no more: the furniture comes back', async () => {
  chance = seededRandom(1);
  const database = openDatabase(null);
  const worlds = new SharedWorlds({ database, now: Date.now, chance } as never, () => '');
  const device = 'anna0000000000000000';
  let told = 0;
  join = line => {
    const { hear, leave } = worlds.join(line, 'island', device);
    // Counts what reaches the server, for the check on portions below; a message that comes twice
    // counts twice.
    const count = (each: Frame) => {
      told++;
      hear(each);
    };
    return { hear: count, leave };
  };
  const anna = await Child.come('anna', { pub: true });
  // The first second brings the messages up, the save writes them, and the second one brings the
  // answers back.
  const settle = () => {
    wait(1000);
    worlds.save();
    wait(1000);
  };
  const build = (y: number, kind: string) => {
    const { x, z } = anna.world.plotOrigin(anna.world.PLOT.mine);
    anna.world.applyEdit(`${x},${y},${z}`, kind);
  };
  settle();
  build(3, 'brick');
  settle();
  anna.cut();
  // Without a connection the bed leaves the stock at once, so a clearing she hasn't heard of has
  // to give it back.
  build(4, 'fubedr0');
  expect(anna.S.furnStock).toMatchObject({ bed: 2 });
  database.query('delete from plot_edits').run();
  database.query('update plots set cleared = cleared + 1').run();
  worlds.plotCleared(device, 'anna');
  wait(1000);
  anna.connect();
  settle();
  expect([anna.sees, anna.S.furnStock]).toEqual([{}, { chair: 3, bed: 3, rug: 3 }]);

  // It stood there for long already, and the child looks on.
  build(3, 'fubedr0');
  settle();
  expect([anna.S.furnStock?.['bed'], anna.S.plotDraft]).toEqual([2, undefined]);
  database.query('delete from plot_edits').run();
  database.query('update plots set cleared = cleared + 1').run();
  worlds.plotCleared(device, 'anna');
  settle();
  expect([anna.sees, anna.S.furnStock]).toEqual([{}, { chair: 3, bed: 3, rug: 3 }]);

  // What was built for long without a connection comes in portions, or the server ends the line.
  anna.cut();
  // Cells fill layers of 8 by 8 from height 3: cell 799 lies at x 7, z 3, height 15. Those from 10
  // on are removed again at once, so 1590 edits are made and ten bricks remain.
  for (let cell = 0; cell < 800; cell++) {
    const { x, z } = anna.world.plotOrigin(anna.world.PLOT.mine);
    const key = `${x + (cell % 8)},${3 + Math.floor(cell / 64)},${z + (Math.floor(cell / 8) % 8)}`;
    anna.world.applyEdit(key, 'brick');
    if (cell >= 10) anna.world.applyEdit(key, null);
  }
  told = 0;
  anna.connect();
  // Short of a second, to see only the first portions; the loop after the check gives the rest
  // twenty seconds.
  wait(900);
  expect(told).toBeLessThan(200);
  for (let i = 0; i < 10; i++) settle();
  expect(anna.S.plotDraft).toBeUndefined();
  expect(database.query('select count(*) as n from plot_edits').get()).toMatchObject({ n: 10 });
  database.query('delete from plot_edits').run();

  const fill = database.query('insert into plot_edits select id, ?, ? from plots');
  anna.cut();
  // Long enough for the cut line to leave, which takes 300 ms, so the rows below are written while
  // nobody is connected.
  wait(1000);
  worlds.save();
  for (let i = 0; i < 600; i++)
    fill.run(`${i % 8},${5 + Math.floor(i / 64)},${Math.floor(i / 8) % 8}`, 'brick');
  // The 600 rows begin at height 5, so the bed at 4 has a free cell and can be refused only
  // because the plot is full.
  build(4, 'fubedr0');
  anna.connect();
  settle();
  expect(Object.keys(anna.sees)).toHaveLength(600);
  expect(anna.S).toMatchObject({ furnStock: { bed: 3 } });
  expect(anna.S.plotDraft).toBeUndefined();
  database.close();
});

const DAY = 86_400_000;

test.each([1, 2, 3, 4, 5, 6, 7])(
  'a friend’s room %i: whatever breaks, all end in one world, with as much furniture as before',
  async seed => {
    chance = seededRandom(seed);
    // Lines joined earlier stay with their old relay; only connections made from now on meet in
    // the new room.
    const openRoom = (name: string) => {
      const relay = new Relay();
      join = (line, device) => joinRelay(relay, line, { device });
      Child.room = `ws://server/ws?room=${name}`;
    };
    openRoom('first');
    const host = await Child.come('host', { host: true });
    const guests = [await Child.come('anna'), await Child.come('boris')];
    const children = [host, ...guests];
    wait(1000);
    const play = async (steps: number, trouble: number, builders = children) => {
      for (let step = 0; step < steps; step++) {
        const child = one(builders);
        child.build();
        // Also while what was just said is under way.
        if (chance() < 0.5) wait(upTo(100));
        if (chance() < trouble) {
          const broken = one(builders);
          // Of the troubles, 15 in 100 kill the way down, 15 both ways, 30 load a new page and 40
          // cut the line for a while. Half of the host's new pages open in another zone, where
          // `build` does nothing.
          const how = chance();
          if (how < 0.3) broken.die(how < 0.15 ? 'down' : 'both');
          else if (how < 0.6) await broken.load(broken === host && chance() < 0.5 ? 'gym' : 'island');
          else {
            broken.cut();
            setTimeout(() => broken.reconnect(), upTo(3000));
          }
        }
        wait(upTo(100));
      }
    };
    const meet = async () => {
      // Covers reconnections still to come, up to 3 seconds, and the 40 seconds until dead lines
      // that were cut are left. The loads then bring everybody to the island, the host first.
      wait(50_000);
      for (const child of children) await child.load();
    };
    const compare = () => {
      wait(10_000);
      for (const child of children) expect(child.sees, child.name).toEqual(host.sees);
      // Standing pieces are taken from the host's profile, not from its page, so this also shows
      // that the host has kept them.
      expect(count(children, Object.values(host.S.worldEdits!.island!))).toEqual(piecesOf(3));
      for (const { S } of guests) expect(S.wishes).toBeUndefined();
    };
    await play(400, 0.05);
    await meet();
    compare();

    // The host goes in the middle of it and stays away.
    host.die(one(['down', 'both']));
    // The guests build on before the host's line is cut, so their wishes go to somebody who may no
    // longer answer.
    await play(20, 0, guests);
    host.cut();
    await play(20, 0.1, guests);
    // More than a day, after which loading a page, which ends old wishes, must have given back the
    // furniture of those not granted. Wishes for bricks may still wait.
    wait(DAY + 50_000);
    for (const guest of guests) {
      await guest.load();
      wait(100);
      const waiting = guest.S.wishes?.filter(({ v, off }) => v?.startsWith('fu') && !off) ?? [];
      expect(waiting, `${guest.name} has its furniture again`).toEqual([]);
    }
    // And comes back after all, in another room.
    openRoom('second');
    await meet();
    compare();
    await play(200, 0);
    compare();
  },
  FOREVER,
);
