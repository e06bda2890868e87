/*
 * Lays out a slow loop of 35 bars, which lasts 35 * 8 * 30 / 70 = 120 seconds. Two tunes of eight
 * bars take turns over marimba patterns, between a short opening and a close of one bar. The echo
 * comes three eighths late and passes over notes that fill a bar, so the bass and the strings stay
 * without one.
 */
import type { Figure, Piece, Section } from '../piece';

const DRIFT = `bb4.6 g4.2 | f5.4 d5.4 | eb5.6 d5.2 | c5.7 -.1 |
  bb4.6 eb5.2 | d5.4 bb4.4 | g4.7 -.1 | ab4.4 c5.4`;
const DRIFT_CHORDS = 'Ebmaj7 Bb Cm7 Abmaj7 Ebmaj7 Bb Cm7 Abmaj7';

const DEEP = `ab4.4 c5.4 | eb5.7 -.1 | eb5.4 c5.4 | d5.6 -.2 |
  f5.4 c5.4 | g4.4 c5.4 | eb5.4 ab4.4 | bb4.7 -.1`;
const DEEP_CHORDS = 'Fm7 Cm7 Abmaj7 Bb Fm7 Cm7 Abmaj7 Bb';

const marimba = (figure: string, level = 0.36): Figure => ({
  voice: 'marimba',
  figure,
  level,
  side: -0.35,
});
const bass: Figure = { voice: 'softBass', figure: '0.......', level: 0.22 };
const strings: Figure = { voice: 'strings', figure: 'c.......', level: 0.18 };
/**
 * Four bars long, silent in the first and third; over eight chords it is heard twice.
 */
const bubbles: Figure = {
  voice: 'bubble',
  figure: '........|.....5..|........|..6.7...',
  level: 0.07,
  side: 0.6,
};
const glints: Figure = {
  voice: 'musicBox',
  figure: '....6...|........|..7.....|........',
  level: 0.13,
  side: 0.5,
};

/**
 * No note is held across a bar line: the last 2 ends with its bar, and the dots that open the
 * second bar are a rest.
 */
const WAVES = '1.3.4.2.|..3.4.2.';
const STILL = '1...4...|..3.....';

const sections: readonly Section[] = [
  { chords: 'Ebmaj7 Abmaj7', parts: [marimba(STILL), strings, bass] },
  {
    chords: DRIFT_CHORDS,
    parts: [{ voice: 'softRecorder', tune: DRIFT, level: 0.34, side: 0.1 }, marimba(WAVES), strings, bass],
  },
  {
    chords: DEEP_CHORDS,
    parts: [{ voice: 'harp', tune: DEEP, level: 0.6, side: 0.15 }, marimba(STILL), strings, bass, bubbles],
  },
  {
    chords: DRIFT_CHORDS,
    parts: [
      { voice: 'harp', tune: DRIFT, level: 0.5, side: 0.2 },
      { voice: 'softRecorder', tune: DRIFT, under: true, level: 0.22, side: -0.2 },
      marimba(WAVES, 0.32),
      strings,
      glints,
      bass,
    ],
  },
  {
    chords: DEEP_CHORDS,
    parts: [
      { voice: 'softRecorder', tune: DEEP, level: 0.32, side: 0.1 },
      marimba(WAVES, 0.3),
      strings,
      bubbles,
      bass,
    ],
  },
  {
    chords: 'Ebmaj7',
    parts: [marimba('1...3...', 0.32), bass],
  },
];

/** Slow waves, for the sea and for space. */
export const underwaterTheme: Piece = {
  tempo: 70,
  barLength: 8,
  strong: [0, 4],
  room: { level: 0.42, seconds: 3.6 },
  echo: { eighths: 3, level: 0.3 },
  sections,
};
