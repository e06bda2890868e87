/*
 * Holds the score of one piece as text: tunes of eight bars, a chord for each of their bars, and
 * short accompanying figures. The sections pair a tune with its own chords and vary the
 * instruments around it. At 100 quarters a minute a bar of six eighths lasts 1.8 s, so the 64 bars
 * take about 115 s before the echo of the room.
 */
import type { Figure, Piece, Section } from '../piece';

/**
 * The lengths in each bar must add up to 6, as in 3 + 1 + 2, or `readTune` throws. It trims the
 * bars, so the line break after `|` does no harm.
 */
const ASK = `a4.2 d5.2 e5.2 | f#5.3 e5.1 d5.2 | b4.2 d5.2 g5.2 | e5.4 c#5.2 |
  d5.2 f#5.2 a5.2 | b5.3 a5.1 f#5.2 | g5.2 f#5.2 e5.2 | e5.4 -.2`;
/**
 * One chord for each bar of the tune. The note on a bar's first eighth has to belong to it, as
 * `strong` below names that place.
 */
const ASK_CHORDS = 'D Bm G A D Bm Em A';

const ANSWER = `a4.2 d5.2 e5.2 | f#5.3 e5.1 d5.2 | g5.3 f#5.1 e5.2 | c#5.2 e5.2 a4.2 |
  b4.2 d5.2 f#5.2 | g5.2 f#5.2 d5.2 | e5.3 d5.1 c#5.2 | d5.5 -.1`;
const ANSWER_CHORDS = 'D Bm G A Bm G A D';

const HILLS = `d5.2 b5.3 a5.1 | a5.4 f#5.2 | g5.2 e5.2 c5.2 | d5.5 -.1 |
  b4.2 d5.2 g5.2 | f#5.3 e5.1 d5.2 | e5.2 g5.2 f#5.2 | e5.4 -.2`;
const HILLS_CHORDS = 'G D C G G D Em A';

const EVENING = `b4.4 c#5.2 | c#5.4 a4.2 | b4.3 a4.1 g4.2 | a4.5 -.1 |
  g4.2 b4.2 e5.2 | d5.4 b4.2 | b4.2 a4.2 g4.2 | a4.4 -.2`;
const EVENING_CHORDS = 'Bm F#m G D Em Bm G A';

const lute = (figure: string, level = 0.5): Figure => ({ voice: 'lute', figure, level, side: -0.35 });
const bass: Figure = { voice: 'lowLute', figure: '0.....', level: 0.45 };
/**
 * Two bars that alternate: one stroke, then two.
 */
const drum: Figure = { voice: 'drum', figure: '1.....|1...1.', level: 0.22, side: 0.1 };
const shaker: Figure = { voice: 'shaker', figure: '..1.1.', level: 0.09, side: 0.45 };

/**
 * Plays on the three quarters of a bar, while `RIPPLE` fills all six eighths and reaches up to
 * `5`, the lowest note an octave higher.
 */
const WALK = '1.3.4.|1.3.2.';
const RIPPLE = '123543|123432';

/**
 * The tune of `ANSWER` comes three times, the last an octave lower and without bass or drum,
 * before the close.
 */
const sections: readonly Section[] = [
  { chords: 'D G D A', parts: [lute(RIPPLE), bass] },
  {
    chords: ASK_CHORDS,
    parts: [{ voice: 'recorder', tune: ASK, level: 0.42, side: 0.15 }, lute(WALK), bass],
  },
  {
    chords: ANSWER_CHORDS,
    parts: [{ voice: 'recorder', tune: ANSWER, level: 0.42, side: 0.15 }, lute(WALK), bass, drum],
  },
  {
    chords: HILLS_CHORDS,
    parts: [
      { voice: 'recorder', tune: HILLS, level: 0.42, side: 0.15 },
      { voice: 'softRecorder', tune: HILLS, under: true, level: 0.24, side: 0.5 },
      lute(RIPPLE, 0.42),
      bass,
      drum,
      shaker,
    ],
  },
  {
    chords: EVENING_CHORDS,
    parts: [
      { voice: 'lute', tune: EVENING, level: 0.7, side: 0.1 },
      { voice: 'strings', figure: 'c.....', level: 0.12 },
      lute('..3.4.|..3.2.', 0.36),
      bass,
    ],
  },
  {
    chords: ANSWER_CHORDS,
    parts: [
      { voice: 'recorder', tune: ANSWER, level: 0.4, side: 0.15 },
      { voice: 'softRecorder', tune: ANSWER, under: true, level: 0.24, side: 0.5 },
      lute(RIPPLE, 0.42),
      bass,
      drum,
      shaker,
    ],
  },
  {
    chords: HILLS_CHORDS,
    parts: [
      { voice: 'harp', tune: HILLS, level: 0.62, side: 0.25 },
      { voice: 'strings', figure: 'c.....', level: 0.12 },
      lute(WALK, 0.42),
      bass,
    ],
  },
  {
    chords: ANSWER_CHORDS,
    parts: [{ voice: 'softRecorder', tune: ANSWER, up: -12, level: 0.5, side: 0.1 }, lute(WALK, 0.46), bass],
  },
  { chords: 'G A D', parts: [lute(RIPPLE, 0.4), bass] },
  // The song takes a breath before it begins anew.
  { chords: 'D', parts: [lute('1.....', 0.4), bass] },
];

/** A walking song in three, for meadows and parks. */
export const bardsTale: Piece = {
  tempo: 100,
  barLength: 6,
  strong: [0],
  room: { level: 0.22, seconds: 1.6 },
  sections,
};
