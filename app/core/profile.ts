import { parseRecord } from '../../common/records';
import { settleDue } from './due';
import { API } from './host';
import { takeIn } from './record/merge';
import { defaults, type ProfileState, readProfile } from './record/record';
import { migrateShop } from './record/upgrade';

export type { AlbumEntry } from './record/child';
export type { BookId, DayPlan } from './record/learning';
export type { WorldDay } from './record/world';
export type { ProfileState };
export { defaults };

const KEY = 'lorvinal-v1';
/** Where an unreadable record is put aside, so that the next save does not destroy it. */
const UNREADABLE_KEY = `${KEY}-unreadable`;
const SAVE_ATTEMPTS = 40;
const MISTAKES_WHEN_FULL = 20;

/** The open profile. Replaced whole when another child plays or a copy is restored: never keep it over a timer. */
export let S: ProfileState = defaults();

/** The host program's id of the open profile; none while nobody is chosen and always none in a browser. */
export let PID: string | null = null;

/** What was stored when this window last read or wrote it; another window of the browser may have written since. */
let known: string | null = null;
let isBehind = false;

/** While a copy of all players is brought back, nothing of this page may be written over it or sent away. */
export let held = false;

export function holdProfile(on: boolean): void {
  held = on;
}

export function openRecord(record: ProfileState, id: string | null = PID): void {
  settleDue();
  S = record;
  PID = id;
  // It takes the place of whatever is stored now.
  known = stored();
}

/** The text under the profile's key; null where none is, or none can be read. */
function stored(): string | null {
  try {
    return localStorage.getItem(KEY);
  } catch {
    return null;
  }
}

/** A complete, upgraded profile from a stored one of any age. */
export const mergeState = (stored: unknown): ProfileState => migrateShop(readProfile(stored));

/** The record to start with. With the host program the real one is chosen on the profile list. */
export function load(): ProfileState {
  if (API) return defaults();
  known = stored();
  if (known === null) return defaults();
  try {
    return mergeState(JSON.parse(plain(known)));
  } catch {
    keepUnreadable(known);
    return defaults();
  }
}

/**
 * Takes in what the child has done in another window of the browser: the next save would undo it. A window does so as
 * soon as it hears of it, so that hardly more than what is being saved has changed here since. Where another child plays
 * by now, this page begins anew.
 */
export function catchUp(): void {
  const text = API || held ? null : stored();
  // Nothing, where somebody has emptied the storage under the open game: its child is still here.
  if (text === null || text === known) return;
  const before = mergeState(parseRecord(known ?? ''));
  known = text;
  const record = parseRecord(text);
  if (!record) return;
  const theirs = mergeState(record);
  if (before.netId && before.netId !== theirs.netId) {
    held = true;
    return location.reload();
  }
  // Both may have earned, or spent the same medals.
  const medals = Math.max(0, theirs.carrots + S.carrots - before.carrots);
  takeIn(before, S, theirs);
  S.carrots = medals;
  // Other players know the child by the first one.
  if (theirs.netId) S.netId = theirs.netId;
  isBehind = true;
}

/** Does the screen show a profile that another window has changed since this was asked last? */
export function wasBehind(): boolean {
  const was = isBehind;
  isBehind = false;
  return was;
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
  catchUp();
  if (held) return false;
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

/** The child begins anew. What was stored goes first, so that it is gone even when nothing new can be written. */
export function resetRecord(): boolean {
  openRecord(defaults());
  try {
    if (!API) localStorage.removeItem(KEY);
  } catch {
    // The fresh record replaces it.
  }
  return save();
}

/** The same JSON with one byte a letter: WebKit takes two for each letter of a text in which one of them is Russian. */
export const plain = (json: string): string =>
  new TextDecoder().decode(
    new TextEncoder().encode(
      json.replace(/[^\0-\x7f]/g, letter => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`),
    ),
  );

/** Pictures are plain already, and by far the most of it. */
function recordText({ gallery, ...rest }: ProfileState): string {
  const album = gallery.map(
    ({ img, ...entry }) => `${plain(JSON.stringify(entry)).slice(0, -1)},"img":${JSON.stringify(img)}}`,
  );
  return `${plain(JSON.stringify(rest)).slice(0, -1)},"gallery":[${album}]}`;
}

/** The one that fitted last comes first: browsers that count letters, not bytes, have more room for the ordinary text. */
const forms = [recordText, (record: ProfileState) => JSON.stringify(record)];

/** A full store gives up the oldest drawings, then old mistakes, until the record fits. */
function saveToStorage(): boolean {
  let storage: Storage;
  try {
    storage = localStorage;
  } catch {
    return false;
  }
  for (let attempt = 0; attempt < SAVE_ATTEMPTS; attempt++) {
    for (const form of forms) {
      const text = form(S);
      try {
        storage.setItem(KEY, text);
        known = text;
        if (form !== forms[0]) forms.reverse();
        return true;
      } catch {}
    }
    if (S.gallery.length > 1) S.gallery.shift();
    else if (S.mistakes.length > MISTAKES_WHEN_FULL) S.mistakes = S.mistakes.slice(-MISTAKES_WHEN_FULL);
    else return false;
  }
  return false;
}
