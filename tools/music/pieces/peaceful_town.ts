/*
 * Holds a piece as plain data: note strings, chord strings and plucking patterns, gathered into
 * sections in playing order. Each chord fills one bar, so the chords and not the tune set how long
 * a section lasts; here they make 44 bars. Two of the three tunes return in other voices. `bass`
 * and `strings` are shared objects, so a new level there is heard in each section that lists them.
 */
import type { Figure, Piece, Section } from '../piece';

/**
 * The number after each dot is a length in eighths, and every bar adds up to 8: 3 + 1 + 2 + 2 in
 * the first.
 */
const LAMPS = `c5.3 a4.1 c5.2 f5.2 | f5.2 e5.2 d5.4 | d5.3 c5.1 bb4.2 d5.2 | c5.6 -.2 |
  c5.3 a4.1 c5.2 f5.2 | e5.2 c5.2 e5.4 | f5.3 d5.1 bb4.2 d5.2 | e5.2 d5.2 c5.4`;
const LAMPS_CHORDS = 'F Dm Bb C F Am Bb C';

const HOME = `c5.3 a4.1 c5.2 f5.2 | a5.4 f5.2 d5.2 | f5.2 d5.2 f5.4 | c5.6 -.2 |
  bb4.2 d5.2 g5.4 | e5.3 f5.1 e5.2 c5.2 | f5.8 | -.8`;
const HOME_CHORDS = 'F Dm Bb F Gm C F F';

const SNOW = `a4.4 d5.4 | c5.6 e5.2 | d5.4 f5.2 d5.2 | c5.7 -.1 |
  bb4.4 d5.4 | a4.6 -.2 | bb4.2 c5.2 d5.2 f5.2 | e5.6 -.2`;
const SNOW_CHORDS = 'Dm Am Bb F Gm Dm Bb C';

const guitar = (figure: string, level = 0.42): Figure => ({ voice: 'lute', figure, level, side: -0.3 });
const bass: Figure = { voice: 'softBass', figure: '0.......', level: 0.2 };
const strings: Figure = { voice: 'strings', figure: 'c.......', level: 0.12 };
/**
 * Digits above 4 reach the chord voices an octave higher: 7 is the third voice plus 12 semitones.
 */
const sparkle: Figure = { voice: 'musicBox', figure: '......7.|....8...', level: 0.12, side: 0.5 };

const PICK = '1.3.4.3.|1.3.2.3.';
const SLOW = '1...3...|1...4...';

/**
 * With each section a pattern begins at its first bar again.
 */
const sections: readonly Section[] = [
  { chords: 'F Bb', parts: [guitar(PICK), bass] },
  {
    chords: LAMPS_CHORDS,
    parts: [{ voice: 'musicBox', tune: LAMPS, level: 0.36, side: 0.15 }, guitar(PICK), bass],
  },
  {
    chords: HOME_CHORDS,
    parts: [{ voice: 'musicBox', tune: HOME, level: 0.36, side: 0.15 }, guitar(PICK), strings, bass],
  },
  {
    chords: SNOW_CHORDS,
    parts: [
      { voice: 'softRecorder', tune: SNOW, level: 0.42, side: 0.1 },
      guitar(SLOW, 0.46),
      strings,
      sparkle,
      bass,
    ],
  },
  {
    chords: LAMPS_CHORDS,
    parts: [
      { voice: 'harp', tune: LAMPS, level: 0.6, side: 0.2 },
      { voice: 'softRecorder', tune: LAMPS, under: true, up: -12, level: 0.2, side: -0.1 },
      guitar(SLOW),
      bass,
    ],
  },
  {
    chords: HOME_CHORDS,
    parts: [
      { voice: 'musicBox', tune: HOME, level: 0.34, side: 0.15 },
      { voice: 'softRecorder', tune: HOME, under: true, level: 0.2, side: 0.4 },
      guitar(PICK, 0.38),
      strings,
      bass,
    ],
  },
  // The town falls asleep before the song begins anew.
  { chords: 'Bb F', parts: [guitar('1...3...|1.......', 0.36), bass] },
];

/** A lullaby for quiet streets, snow and high places. */
export const peacefulTown: Piece = {
  tempo: 76,
  barLength: 8,
  strong: [0, 4],
  room: { level: 0.3, seconds: 2.4 },
  sections,
};
