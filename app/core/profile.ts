import type { WorldEdits } from '../../common/block_edits';
import type { HeroId } from '../../common/heroes';
import type { Look, Outfit } from '../../common/look';
import type { BasePet } from '../../common/messages/island';
import type { Question, SubjectId } from '../../common/question';
import { isRecord } from '../../common/records';
import type { SoundSettings } from '../../common/sound';
import type { ZoneId } from '../../common/zones';
import { API } from './host';

export interface Settings {
  tts: boolean;
  rate: number;
  /** Font size of the reader in pixels. */
  fs: number;
  voice?: 'neural' | 'system';
  snd?: Partial<SoundSettings>;
  cloud?: boolean;
  cloudSave?: boolean;
  ratingPub?: boolean;
  pubWorld?: boolean;
}

export type BookId = 'story' | 'enc';

export interface DayPlan {
  date: string;
  step: number;
  book: BookId;
  chapter: number;
  done: boolean;
}

export interface AlbumEntry {
  /** A picture as data text, or a drawing reference of the host program. */
  img: string;
  t: string;
  d: string;
}

export interface Mistake {
  d: string;
  s: string;
  q: string;
  a: string;
  g: string;
}

/** What was found in the world on one day. */
export interface WorldDay {
  date: string;
  /** Crystal ids: zone, hyphen, number. */
  got: string[];
  chests: { [zone in ZoneId]?: boolean };
  /** Opened containers of the island. */
  treasures?: string[];
}

/** One child's whole progress and settings. Fields marked optional are absent until their first writer. */
export interface ProfileState {
  name: string;
  avatar: string | null;
  onboarded: boolean;
  carrots: number;
  unlocked: string[];
  days: string[];
  chapter: number;
  today: DayPlan | null;
  stats: Partial<Record<SubjectId, { ok: number; bad: number }>>;
  age: number | null;
  gender: 'f' | 'm' | null;
  hero: HeroId | null;
  awards: string[];
  owned: string[];
  outfit: Outfit;
  adj: Partial<Record<SubjectId, number>>;
  perf: Partial<Record<SubjectId, number[]>>;
  enc: { next: number; count: number };
  review: Question[];
  mistakes: Mistake[];
  gallery: AlbumEntry[];
  readCount: number;
  settings: Settings;

  birth?: string;
  spent?: number;
  starLog?: Record<string, number>;
  speed?: number[];
  wardrobe?: string[];
  look?: Look;
  furn?: string[];
  furnStock?: Record<string, number>;
  skin?: string | null;
  skinMig?: 1;
  /** Unlocked levels of the colour floor, in its two ranges. */
  color?: { a: number; r: number };

  perks?: string[];
  /** `x2`: when the doubled base income ends, in ms since the epoch. */
  boosts?: { x2?: number };
  companion?: string | null;
  compsOwned?: string[];
  blocksOwned?: string[];
  gear?: string[];
  csk?: Partial<Record<'run' | 'jump' | 'stealth', number>>;
  /** The name that other players see, given by the server. */
  pubName?: string;

  world?: WorldDay;
  worldEdits?: WorldEdits;
  /** The island's edits were moved along when it grew. */
  islandV2?: boolean;
  pets?: BasePet[];
  /** The pet farm's own record, kept as the world sends it. */
  farm?: Record<string, unknown>;
  secrets?: string[];
  mgBest?: Record<string, number>;
}

const KEY = 'lorvinal-v1';
/** Where an unreadable record is put aside, so that the next save does not destroy it. */
const UNREADABLE_KEY = `${KEY}-unreadable`;
const SAVE_ATTEMPTS = 40;
const MISTAKES_WHEN_FULL = 20;

export function defaults(): ProfileState {
  const none = () => ({ ok: 0, bad: 0 });
  return {
    name: '',
    avatar: null,
    onboarded: false,
    carrots: 0,
    unlocked: [],
    days: [],
    chapter: 0,
    today: null,
    stats: { lit: none(), rus: none(), math: none(), world: none(), eng: none() },
    age: null,
    gender: null,
    hero: null,
    awards: [],
    owned: [],
    outfit: {},
    adj: {},
    perf: {},
    enc: { next: 0, count: 0 },
    review: [],
    mistakes: [],
    gallery: [],
    readCount: 0,
    settings: { tts: true, rate: 0.9, fs: 28 },
  };
}

/** The open profile. Replaced whole when another child plays or a copy is restored: never keep it over a timer. */
export let S: ProfileState = defaults();

/** The host program's id of the open profile; none while nobody is chosen and always none in a browser. */
export let PID: string | null = null;

export function openRecord(record: ProfileState, id: string | null = PID): void {
  S = record;
  PID = id;
}

type Fields = Record<string, unknown>;

/** A stored value may stand for a default when it has the same shape; a lone null only where nothing is read in it. */
function fits(stored: unknown, fresh: unknown): boolean {
  if (fresh === null || fresh === undefined) return true;
  if (Array.isArray(fresh)) return Array.isArray(stored);
  if (isRecord(fresh)) return isRecord(stored);
  return stored === null || typeof stored === typeof fresh;
}

const LISTS_OF_RECORDS: readonly string[] = ['review', 'mistakes', 'gallery'];

/** A list without the entries that its readers could not use. */
function soundList(field: string, list: readonly unknown[]): unknown[] {
  return list.filter(LISTS_OF_RECORDS.includes(field) ? isRecord : item => typeof item === 'string');
}

/** A complete, upgraded profile from a stored one of any age. */
export function mergeState(stored: unknown): ProfileState {
  const fresh = defaults();
  const known = isRecord(stored) ? stored : {};
  const merged: Fields = { ...fresh };
  for (const [field, value] of Object.entries(known)) {
    if (field === '__proto__') continue;
    const start = Object.hasOwn(fresh, field) ? (fresh as unknown as Fields)[field] : undefined;
    if (!fits(value, start)) continue;
    merged[field] = Array.isArray(start) ? soundList(field, value as unknown[]) : value;
  }
  const counts = Object.entries(isRecord(known['stats']) ? known['stats'] : {}).filter(([, each]) =>
    isRecord(each),
  );
  merged['stats'] = { ...fresh.stats, ...Object.fromEntries(counts) };
  merged['settings'] = { ...fresh.settings, ...(isRecord(known['settings']) ? known['settings'] : {}) };
  return migrateShop(merged as unknown as ProfileState);
}

/** Accessories of the first shop that are clothes today: id, wardrobe category, outfit slot. */
const LEGACY_CLOTHES = [
  ['cap', 'hat', 'hat'],
  ['bow', 'hat', 'hat'],
  ['boots', 'shoes', 'feet'],
  ['sneakers', 'shoes', 'feet'],
] as const;

let skinLooks: ReadonlyMap<string, Look | undefined> | null = null;

/** The shop hands over its skins at start; until then no worn skin is copied into a look. @public */
export function setSkinLooks(looks: ReadonlyMap<string, Look | undefined>): void {
  skinLooks = looks;
}

/** Brings the shop records of earlier versions up to date, in place. A record that went through stays as it is. */
export function migrateShop(record: ProfileState): ProfileState {
  try {
    record.wardrobe ??= [];
    record.look ??= {};
    record.outfit ??= {};
    const owned = record.owned ?? [];
    for (const [id, category, slot] of LEGACY_CLOTHES) {
      const item = `${category}:${id}`;
      if (owned.includes(id) && !record.wardrobe.includes(item)) record.wardrobe.push(item);
      if (record.outfit[slot] === id) {
        delete record.outfit[slot];
        record.look[category] = id;
      }
    }
    record.owned = owned.filter(id => !LEGACY_CLOTHES.some(([legacy]) => legacy === id));
    record.furnStock ??= Object.fromEntries((record.furn ?? []).map(id => [id, 1]));
    if (record.skin && record.skinMig !== 1 && skinLooks) {
      const look = skinLooks.get(record.skin);
      record.skinMig = 1;
      if (look && Object.keys(record.look).length === 0) Object.assign(record.look, look);
    }
  } catch {
    // What was upgraded so far is kept.
  }
  return record;
}

/** The record to start with. With the host program the real one is chosen on the profile list. */
export function load(): ProfileState {
  if (API) return defaults();
  let text: string | null = null;
  try {
    text = localStorage.getItem(KEY);
    if (text !== null) return mergeState(JSON.parse(text));
  } catch {
    if (text !== null) keepUnreadable(text);
  }
  return defaults();
}

function keepUnreadable(text: string): void {
  try {
    localStorage.setItem(UNREADABLE_KEY, text);
  } catch {
    // No room for a second copy: the game still starts.
  }
}

/** Writes the profile. False when nothing could be handed to the host program or the browser's storage. */
export function save(): boolean {
  return API ? saveToHost() : saveToStorage();
}

function saveToHost(): boolean {
  if (!PID) return false;
  try {
    if (!API?.saveProfile) throw new Error('the host program cannot save profiles');
    API.saveProfile(PID, S);
    return true;
  } catch (error) {
    console.error('The profile was not saved', error);
    return false;
  }
}

/** A full store gives up the oldest drawings, then old mistakes, until the record fits. */
function saveToStorage(): boolean {
  let storage: Storage;
  try {
    storage = localStorage;
  } catch {
    return false;
  }
  for (let attempt = 0; attempt < SAVE_ATTEMPTS; attempt++) {
    const text = JSON.stringify(S);
    try {
      storage.setItem(KEY, text);
      return true;
    } catch {
      if (S.gallery.length > 1) S.gallery.shift();
      else if (S.mistakes.length > MISTAKES_WHEN_FULL) S.mistakes = S.mistakes.slice(-MISTAKES_WHEN_FULL);
      else return false;
    }
  }
  return false;
}
