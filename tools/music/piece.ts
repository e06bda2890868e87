import type { VoiceName } from './voices';

interface Part {
  voice: VoiceName;
  level: number;
  /** From -1 (left) to 1. */
  side?: number;
}

/** A melody as `readTune` reads it. `under` plays a second voice under it instead; `up` moves it by half tones. */
export interface Melody extends Part {
  tune: string;
  under?: true;
  up?: number;
}

/**
 * What repeats under the melody: a sign for each eighth, bars between `|`, over and over. `0` is the bass, `1` to `4`
 * are the chord's notes from below, `5` to `8` the same an octave higher, `c` all four at once.
 */
export interface Figure extends Part {
  figure: string;
}

export interface Section {
  /** One for each bar. */
  chords: string;
  parts: readonly (Melody | Figure)[];
}

export interface Piece {
  /** Quarter notes a minute. */
  tempo: number;
  /** Eighths in a bar, and those that the ear leans on. */
  barLength: number;
  strong: readonly number[];
  /** How much of the room is heard, and how long it rings, in seconds. */
  room: { level: number; seconds: number };
  /** Each note that is shorter than a bar comes back softer after so many eighths. */
  echo?: { eighths: number; level: number };
  sections: readonly Section[];
}
