/** Half tones above C, by letter. */
const LETTERS: Readonly<Record<string, number>> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
const SIGNS: Readonly<Record<string, number>> = { '': 0, '#': 1, b: -1 };

/** Half tones above the root. */
const KINDS: Readonly<Record<string, readonly number[]>> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  sus: [0, 5, 7],
};

export interface Chord {
  /** Of 12 half tones, from C on. */
  root: number;
  tones: readonly number[];
}

/** `Bbmaj7` */
export function readChord(name: string): Chord {
  const [, letter = '', sign = '', kind = ''] = /^([A-G])([#b]?)(.*)$/.exec(name) ?? [];
  const steps = KINDS[kind];
  if (!letter || !steps) throw new Error(`No such chord: ${name}`);
  const root = (LETTERS[letter.toLowerCase()]! + SIGNS[sign]! + 12) % 12;
  return { root, tones: steps.map(step => (root + step) % 12) };
}

export const readChords = (text: string): Chord[] => text.split(' ').map(readChord);

export interface TuneNote {
  /** Half tones, 60 is the middle C. */
  pitch: number;
  /** In eighths from the tune's first bar. */
  at: number;
  length: number;
}

/** `a4.2 f#5.3 -.1 | …`: notes with their length in eighths, a rest is `-`. Each bar must be full. */
export function readTune(text: string, barLength: number): TuneNote[] {
  const notes: TuneNote[] = [];
  let at = 0;
  for (const [i, bar] of text.split('|').entries()) {
    for (const word of bar.trim().split(/\s+/)) {
      const [, letter, sign = '', octave, length] = /^([a-g-])([#b]?)(\d?)\.(\d+)$/.exec(word) ?? [];
      if (!letter) throw new Error(`Not a note: ${word}`);
      if (letter !== '-') {
        const pitch = 12 * (Number(octave) + 1) + LETTERS[letter]! + SIGNS[sign]!;
        notes.push({ pitch, at, length: Number(length) });
      }
      at += Number(length);
    }
    if (at !== (i + 1) * barLength) throw new Error(`Bar ${i + 1} is not full: ${bar}`);
  }
  return notes;
}

const CENTRE = 60;

/** Four notes of each chord, from below, each time as near as can be to the four before. */
export function leadVoices(chords: readonly Chord[]): number[][] {
  let last = [CENTRE - 6, CENTRE - 2, CENTRE + 2, CENTRE + 6];
  return chords.map(({ tones }) => {
    const way = (voices: readonly number[]) =>
      voices.reduce((sum, pitch, i) => sum + Math.abs(pitch - last[i]!), 0) +
      // It may not wander off over a whole piece.
      Math.abs(voices[0]! + 6 - CENTRE) / 2;
    last = positions(tones).reduce((best, voices) => (way(voices) < way(best) ? voices : best));
    return last;
  });
}

function positions(tones: readonly number[]): number[][] {
  const near = Array.from({ length: 30 }, (_, i) => CENTRE - 14 + i).filter(pitch =>
    tones.includes(pitch % 12),
  );
  const all = near.slice(0, -3).map((_, i) => near.slice(i, i + 4));
  // Neighbouring half tones grate.
  return all.filter(voices => voices.every((pitch, i) => i === 0 || pitch - voices[i - 1]! > 1));
}

/** A second voice under a tune: long notes of the chord, a third or more below it. */
export function voiceUnder(
  tune: readonly TuneNote[],
  chords: readonly Chord[],
  barLength: number,
): TuneNote[] {
  return chords.flatMap(({ tones }, bar) => {
    const at = bar * barLength;
    const above = tune.find(note => note.at <= at && note.at + note.length > at);
    if (!above) return [];
    let pitch = above.pitch - 3;
    while (!tones.includes(pitch % 12)) pitch--;
    return { pitch, at, length: Math.min(barLength, above.at + above.length - at + 2) };
  });
}
