import { settleDue } from './due';
import { API } from './host';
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

/** The text that this window has read or written last. */
let known: string | null = null;

/** While a copy of all players is brought back, nothing of this page may be written over it or sent away. */
export let held = false;

export function holdProfile(on: boolean): void {
  held = on;
}

export function openRecord(record: ProfileState, id: string | null = PID): void {
  settleDue();
  S = record;
  PID = id;
}

/** A complete, upgraded profile from a stored one of any age. */
export const mergeState = (stored: unknown): ProfileState => migrateShop(readProfile(stored));

/** The record to start with. With the host program the real one is chosen on the profile list. */
export function load(): ProfileState {
  if (API) return defaults();
  let text: string | null = null;
  try {
    text = localStorage.getItem(KEY);
    known = text;
    if (text !== null) return mergeState(JSON.parse(text));
  } catch {
    if (text !== null) keepUnreadable(text);
  }
  return defaults();
}

/**
 * Another window of this browser may have played on. This one then goes on from there: its next save would undo all of
 * it. True when it has. What is still to be given is given to the newer record.
 */
export function catchUp(): boolean {
  if (API || held) return false;
  try {
    const text = localStorage.getItem(KEY);
    if (text === null || text === known) return false;
  } catch {
    return false;
  }
  S = load();
  return true;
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
      known = text;
      return true;
    } catch {
      if (S.gallery.length > 1) S.gallery.shift();
      else if (S.mistakes.length > MISTAKES_WHEN_FULL) S.mistakes = S.mistakes.slice(-MISTAKES_WHEN_FULL);
      else return false;
    }
  }
  return false;
}
