/*
 * Checks the written scores and the instruments that play them. The first test reads chords and
 * tunes just as text and gathers the notes that clash on a strong eighth; the second plays one
 * tone and measures its pitch from the samples.
 */
import { expect, test } from 'vitest';
import { readChords, readTune } from './harmony';
import { bardsTale } from './pieces/bards_tale';
import { peacefulTown } from './pieces/peaceful_town';
import { underwaterTheme } from './pieces/underwater_theme';
import { RATE } from './sound';
import { VOICES } from './voices';

test.each(Object.entries({ bardsTale, peacefulTown, underwaterTheme }))(
  '%s: where the ear leans, the melody is at home in its chord',
  (_, { sections, barLength, strong }) => {
    // Eighth 7 in bars of 6 is place 1 of the second bar. A note in a bar without a chord counts
    // as strange too.
    const strange = sections.flatMap(({ chords, parts }) => {
      const bars = readChords(chords);
      return parts.flatMap(part => {
        if (!('tune' in part)) return [];
        return readTune(part.tune, barLength).filter(
          ({ pitch, at }) =>
            strong.includes(at % barLength) && !bars[Math.floor(at / barLength)]?.tones.includes(pitch % 12),
        );
      });
    });
    expect(strange).toEqual([]);
  },
);

test.each(['lute', 'lowLute', 'harp', 'recorder', 'musicBox', 'marimba'] as const)(
  'the %s is in tune',
  name => {
    const pitch = 220;
    const sound = VOICES[name]({ pitch, seconds: 1 }, () => 0.5);
    // How well the sound fits itself so many samples later: best after whole rounds.
    const likeness = (shift: number) => {
      // Starts after the attack. `0.1 * RATE` must be whole, as it serves as an index.
      let sum = 0;
      for (let i = 0.1 * RATE; i < 0.4 * RATE; i++) sum += sound[i]! * sound[i + shift]!;
      return sum;
    };
    // Shifts are whole samples; over 20 rounds that rounding weighs a twentieth as much.
    const rounds = 20;
    const expected = (rounds * RATE) / pitch;
    const near = Array.from({ length: 101 }, (_, i) => Math.round(expected) - 50 + i);
    const best = near.reduce((a, b) => (likeness(b) > likeness(a) ? b : a));
    // A child hears a difference of about 10 cents.
    expect(Math.abs(1200 * Math.log2(best / expected))).toBeLessThan(5);
  },
);
