import type { HeroId } from './heroes';
import type { Outfit } from './look';
import { isRecord } from './records';
import type { WorldLook } from './world_look';
import { ZONE_IDS, type ZoneId } from './zones';

/**
 * What the main page ("game") and the 3D world in its frame ("world") say to each other. The two tables at the end
 * name every message and its fields; the types of senders and handlers on both pages follow from them. A field is
 * read once, when its message arrives: handlers get the named type, whatever was posted.
 */
type Field<Arrives, Sent = Arrives> = ((value: unknown) => Arrives) & { sent: () => Sent };
type Fields = Readonly<Record<string, Field<unknown, unknown>>>;
type MessageTable = Readonly<Record<string, Fields>>;

type Optional<F extends Fields> = {
  [name in keyof F]: undefined extends ReturnType<F[name]['sent']> ? name : never;
}[keyof F];
type Sent<F extends Fields> = { [name in Exclude<keyof F, Optional<F>>]: ReturnType<F[name]['sent']> } & {
  [name in Optional<F>]?: ReturnType<F[name]['sent']>;
};
type Arrived<Table extends MessageTable, Type extends keyof Table> = { t: Type } & {
  [name in keyof Table[Type]]: ReturnType<Table[Type][name]>;
};
type AnyPosted<Table extends MessageTable> = {
  [type in keyof Table]: { t: type } & Sent<Table[type]>;
}[keyof Table];

const field = <Arrives, Sent = Arrives>(read: (value: unknown) => Arrives) => read as Field<Arrives, Sent>;

/** The fraction is dropped; what is no finite number counts as 0. Balances may pass the 32-bit range. */
const whole = field(value => {
  const number = Math.trunc(Number(value ?? 0));
  return Number.isFinite(number) ? number + 0 : 0;
});
const decimal = field(value => (Number.isFinite(Number(value)) ? Number(value) : 0));
const flag = field<boolean, boolean | 0 | 1>(Boolean);
const option = field<boolean, boolean | 0 | 1 | undefined>(Boolean);
const readText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';
const text = field(readText);
/** A text that may be left out; null then, and also when it is empty. */
const textOrNone = field<string | null, string | null | undefined>(value => readText(value) || null);
const zone = field<ZoneId | null, ZoneId>(value => ZONE_IDS.find(id => id === value) ?? null);
const record = <T extends object>() => field<T | null, T>(value => (isRecord(value) ? (value as T) : null));
const recordOrNone = <T extends object>() =>
  field<T | null, T | null | undefined>(value => (isRecord(value) ? (value as T) : null));
const list = <T>() => field<T[]>(value => (Array.isArray(value) ? value : []));
const texts = field<string[]>(value =>
  Array.isArray(value) ? value.filter(entry => typeof entry === 'string') : [],
);
/** Pairs as `Object.entries` gives them. */
const edits = field<[key: string, kind: string | null][]>(value =>
  Array.isArray(value) ? value.filter(entry => Array.isArray(entry) && typeof entry[0] === 'string') : [],
);
/** Carried unchanged. Senders must always name it, also as null; undefined only when a stranger left it out. */
const given = <T>() => field<T | undefined, T>(value => value as T | undefined);

/** Block key ("x,y,z") to kind; null where a generated block was taken away. */
export type BlockEdits = Record<string, string | null>;
export type WorldEdits = { [zone in ZoneId]?: BlockEdits };

/** Music and other sounds: whether they play, and their volumes from 0 to 100. */
export interface SoundSettings {
  mOn: boolean;
  sOn: boolean;
  mVol: number;
  sVol: number;
}

export interface BasePet {
  type: string;
}

/** Ready-made opponents or a matched team on the colour floor. */
export interface AutoPlay {
  lvl: number;
  n: number;
}

interface TeamMatch {
  code: string;
  host: boolean;
  n: number;
  lvl?: number;
}

/** Where and how a visit connects to others; none when the child plays alone. */
interface NetDescriptor {
  url: string;
  /** This player's page decides for the whole room. */
  host: boolean;
  id: string;
  /** The shared online world, open to everybody. */
  pub?: boolean;
  match?: number;
  lan?: string;
  hostEdits?: WorldEdits;
  hint?: string | null;
}

/** What a game of the world shows of its own record in the profile. Each game names its fields itself. */
export type GameView = Record<string, unknown>;

/** Everything a new page of the world needs to know of the child. Fields meant for other zones are null, `rev` 0. */
const start = {
  hero: given<HeroId>(),
  outfit: given<Outfit>(),
  look: given<WorldLook>(),
  name: given<string>(),
  /** Crystals taken today, in all zones. */
  got: given<string[]>(),
  chest: given<boolean>(),
  edits: given<BlockEdits>(),
  pets: given<BasePet[]>(),
  park: given<GameView | null>(),
  race: given<GameView | null>(),
  rev: given<number>(),
  sky: given<GameView | null>(),
  sea: given<GameView | null>(),
  prep: given<GameView | null>(),
  nu: given<GameView | null>(),
  snd: given<SoundSettings>(),
  cb: given<GameView | null>(),
  ar: given<GameView | null>(),
  lt: given<GameView | null>(),
  school: given<{ max: number } | null>(),
  /** On the farm null means a fresh farm: it is applied too. */
  farm: given<GameView | null>(),
  color: given<{ a: number; r: number } | null>(),
  auto: given<AutoPlay | null>(),
  /** The unicorn's daily chest is still to be found. */
  uni: given<boolean>(),
  net: given<NetDescriptor | null>(),
  best: given<Record<string, number>>(),
  treasures: given<string[]>(),
  secrets: given<string[]>(),
};

/** From the main page to the world. */
const GAME_MESSAGES = {
  init: start,
  answer: { ok: option, cancel: option },
  arInfo: { ar: record<GameView>() },
  raceState: { race: record<GameView>() },
  furnState: { own: texts, stock: record<Record<string, number>>(), medals: whole },
  look: { look: record<WorldLook>() },
  shopClosed: {},
  prepState: { prep: record<GameView>() },
  seaState: { sea: record<GameView>() },
  skyState: { sky: record<GameView>() },
  nuState: { nu: record<GameView>(), ev: recordOrNone<Record<string, string | null>>() },
  key: { code: text, down: flag, repeat: flag },
  medals: { n: whole },
} as const satisfies MessageTable;

/** From the world to the main page. */
const WORLD_MESSAGES = {
  // The page and its visit
  ready: { zone },
  gpu: { webgl2: flag, gpu: text },
  error: { msg: text, soft: option },
  zone: { zone, match: recordOrNone<TeamMatch>(), auto: recordOrNone<AutoPlay>() },
  exit: {},
  shop: {},
  speak: { text },
  sndSet: { cfg: record<Partial<SoundSettings>>() },
  roomCode: { code: text },
  resume: { on: flag },

  // Tasks, finds and the base
  ask: { diff: whole, subj: textOrNone },
  save: { zone, got: texts },
  chest: { zone },
  pets: { pets: list<BasePet>() },
  income: { n: whole },
  wood: {},
  uniChest: {},
  setComp: { id: textOrNone },

  // Building
  edits: { zone, edits },
  hostEdits: { edits: record<WorldEdits>() },
  furnBuy: { id: text },
  furnUse: { id: text, d: whole },

  // Games of the zones
  mgWin: {
    g: text,
    n: whole,
    text: textOrNone,
    time: decimal,
    lvl: whole,
    win: flag,
    real: whole,
    online: flag,
  },
  prepBuy: { k: text },
  prepGo: { next: text },

  // Island life
  farmSave: { farm: record<GameView>() },
  raceEv: { ev: whole },
  secret: { id: text, name: textOrNone, ic: textOrNone, total: whole },
  fruit: {},
  treasure: { id: text },
  artifact: { src: textOrNone },
  bossWin: { n: whole, id: text },
  campWin: { n: whole },
  seaChest: { i: whole },
  seaPearl: { i: whole },
  seaShell: { i: whole },
  seaPet: {},
  seaBuy: { id: text },
  seaRings: { n: whole, time: decimal },
  skyChest: { i: whole },
  skyFeather: { i: whole },
  skyBuy: { id: text },
  skyRings: { n: whole, time: decimal },

  // The nursery's meadow
  nuFeed: { u: text, f: text },
  nuStar: { u: text },
  nuPlay: { u: text },
  nuGift: { u: text },
  nuClaim: { id: text },
  nuChest: {},
  nuEgg: {},
  nuPrem: { id: text },
  nuStreak: {},

  // Sports, vehicles and arcade
  raceBuy: { what: text, id: textOrNone, kind: textOrNone, pack: textOrNone },
  raceTurboUse: {},
  raceWin: {
    kind: text,
    place: whole,
    n: whole,
    text: textOrNone,
    veh: text,
    lv: whole,
    online: flag,
    ev: whole,
  },
  parkTok: { d: whole },
  parkWin: { id: text, n: whole, ride: flag, text: textOrNone },
  cbSave: { cb: record<GameView>() },
  cbResult: { win: decimal, goals: whole, me: whole, op: whole, lvl: whole, mode: text },
  cbTut: {},
  arBuy: { i: whole, how: text, step: whole },
  arBot: { n: whole },
  arOnline: {},
  arResult: { win: decimal, online: flag, lvl: whole },
  ltResult: { win: decimal, hits: whole, mode: text, score: list<number>(), online: flag },
} as const satisfies MessageTable;

type GameTable = typeof GAME_MESSAGES;
type WorldTable = typeof WORLD_MESSAGES;

export type GameMessageType = keyof GameTable;
export type WorldMessageType = keyof WorldTable;

/** What a handler gets. */
export type GameMessage<Type extends GameMessageType = GameMessageType> = Arrived<GameTable, Type>;
export type WorldMessage<Type extends WorldMessageType = WorldMessageType> = Arrived<WorldTable, Type>;

/** What a sender posts; `from` is added on the way. */
export type GamePost = AnyPosted<GameTable>;
export type WorldPost = AnyPosted<WorldTable>;
/** The record that starts a page of the world. */
export type StartRecord = Sent<typeof start>;

/** One handler for each message, but for those whose feature is still to come. */
export type GameHandlers<Later extends GameMessageType = never> = {
  readonly [type in Exclude<GameMessageType, Later>]: (message: GameMessage<type>) => void;
};
export type WorldHandlers<Later extends WorldMessageType = never> = {
  readonly [type in Exclude<WorldMessageType, Later>]: (message: WorldMessage<type>) => void;
};

type Handlers = Readonly<Record<string, (message: never) => void>>;

/** Lets a message in only when the expected window sent it for the other side; strangers leave no trace. */
function deliver(
  event: Pick<MessageEvent, 'data' | 'source'>,
  sender: unknown,
  from: 'game' | 'world',
  table: MessageTable,
  handlers: Handlers,
): void {
  if (!sender || event.source !== sender || !isRecord(event.data)) return;
  const posted = event.data;
  const type = posted['t'];
  if (posted['from'] !== from || typeof type !== 'string') return;
  if (!Object.hasOwn(table, type) || !Object.hasOwn(handlers, type)) return;
  const message: Record<string, unknown> = { t: type };
  for (const [name, read] of Object.entries(table[type] as Fields)) {
    message[name] = read(Object.hasOwn(posted, name) ? posted[name] : undefined);
  }
  (handlers[type] as (message: Record<string, unknown>) => void)(message);
}

/** The main page's door: `world` is the window of the visit's frame. */
export function deliverFromWorld<Later extends WorldMessageType>(
  event: Pick<MessageEvent, 'data' | 'source'>,
  world: unknown,
  handlers: WorldHandlers<Later>,
): void {
  deliver(event, world, 'world', WORLD_MESSAGES, handlers as Handlers);
}

/** The world's door: `game` is its parent window. */
export function deliverFromGame<Later extends GameMessageType>(
  event: Pick<MessageEvent, 'data' | 'source'>,
  game: unknown,
  handlers: GameHandlers<Later>,
): void {
  deliver(event, game, 'game', GAME_MESSAGES, handlers as Handlers);
}
