/*
 * Turns an effect's name into sound without a recording. `sfx` picks a recipe from the table by
 * name and calls it with the audio clock's present time, a volume and a pitch factor. The recipe
 * then schedules its tones and bursts of noise through `synthTone` and `synthNoise` and returns at
 * once, while the audio clock plays them and stops each one. Later parts of an effect are offsets
 * added to `t`, so no timers are needed. Nothing is kept between calls, and a recipe that leaves
 * out `r` sounds at the same pitch whatever rate is asked for.
 */
import { synthNoise, synthTone } from './voices';

/** Plays an effect at a time `t` of the audio clock, with the volume `v` and the pitch factor `r`. */
type Recipe = (audio: BaseAudioContext, t: number, v: number, r: number) => void;

const between = (low: number, high: number) => low + (high - low) * Math.random();

/**
 * The filter starts between 500 and 900 Hz, drawn anew for each step so that a walk doesn't sound
 * like a machine. `r` moves only that start; the end stays at 300 Hz.
 */
const step: Recipe = (audio, t, v, r) =>
  synthNoise(audio, t, 0.05, 0.16 * v, between(500, 900) * r, 300, 'lowpass', 0.7);

const pop: Recipe = (audio, t, v) => {
  synthTone(audio, t, 'sine', 300, 900, 0.08, 0.25 * v);
  synthNoise(audio, t, 0.05, 0.1 * v, 2500, 1500, 'highpass');
};

/** Even tones, one after the other. */
function row(
  audio: BaseAudioContext,
  t: number,
  type: OscillatorType,
  pitches: readonly number[],
  gap: number,
  seconds: number,
  peak: number,
): void {
  // Tones overlap where `seconds` is longer than `gap`: with 0.09 and 0.35 four tones start at 0,
  // 0.09, 0.18 and 0.27, and the last dies away at 0.62.
  for (const [i, pitch] of pitches.entries())
    synthTone(audio, t + i * gap, type, pitch, pitch, seconds, peak);
}

/**
 * `satisfies` checks each recipe but keeps the exact keys, from which `SoundName` is made. The
 * keys are also the names under which `sfx` looks for recordings.
 */
export const SYN = {
  step,
  stepw: step,
  steps: step,
  stepc: step,
  // `r` scales both ends, so the leap keeps its interval: 1.5 gives 420 to 930 Hz in the same 0.14
  // seconds.
  jump: (audio, t, v, r) => synthTone(audio, t, 'sine', 280 * r, 620 * r, 0.14, 0.18 * v),
  land(audio, t, v) {
    synthTone(audio, t, 'sine', 150, 55, 0.14, 0.3 * v);
    synthNoise(audio, t, 0.08, 0.14 * v, 600, 200, 'lowpass');
  },
  gem(audio, t, v) {
    synthTone(audio, t, 'triangle', 988, 988, 0.12, 0.2 * v);
    synthTone(audio, t + 0.09, 'triangle', 1319, 1319, 0.3, 0.22 * v);
    synthTone(audio, t + 0.09, 'sine', 2637, 2637, 0.2, 0.06 * v);
  },
  coin(audio, t, v) {
    synthTone(audio, t, 'square', 1175, 1175, 0.07, 0.07 * v);
    synthTone(audio, t + 0.07, 'square', 1568, 1568, 0.22, 0.07 * v);
  },
  chop(audio, t, v, r) {
    synthNoise(audio, t, 0.07, 0.35 * v, 1600 * r, 700, 'bandpass', 1.4);
    synthTone(audio, t, 'sine', 170 * r, 60, 0.11, 0.35 * v);
    synthTone(audio, t + 0.012, 'square', 90, 50, 0.06, 0.08 * v);
  },
  treefall(audio, t, v) {
    synthNoise(audio, t, 0.5, 0.25 * v, 500, 120, 'lowpass', 0.6);
    // The thud comes at 0.35, while the rustle of 0.5 seconds is still dying away.
    synthTone(audio, t + 0.35, 'sine', 90, 40, 0.3, 0.45 * v);
    synthNoise(audio, t + 0.35, 0.18, 0.3 * v, 300, 100, 'lowpass');
  },
  swing: (audio, t, v) => synthNoise(audio, t, 0.14, 0.12 * v, 500, 2600, 'bandpass', 1.2),
  hit(audio, t, v) {
    synthTone(audio, t, 'square', 220, 90, 0.12, 0.14 * v);
    synthNoise(audio, t, 0.06, 0.2 * v, 1200, 500);
  },
  splash(audio, t, v) {
    synthNoise(audio, t, 0.45, 0.3 * v, 2400, 400, 'lowpass', 0.8);
    synthTone(audio, t + 0.05, 'sine', 400, 200, 0.2, 0.1 * v);
  },
  click: (audio, t, v) => synthTone(audio, t, 'sine', 1300, 900, 0.04, 0.12 * v),
  /** Counts down; the start is higher. */
  beep: (audio, t, v, r) => synthTone(audio, t, 'triangle', 587 * r, 587 * r, 0.22 * r, 0.22 * v),
  place(audio, t, v) {
    synthTone(audio, t, 'triangle', 330, 220, 0.09, 0.22 * v);
    synthNoise(audio, t, 0.04, 0.12 * v, 900, 500, 'lowpass');
  },
  break(audio, t, v) {
    synthNoise(audio, t, 0.16, 0.3 * v, 1800, 400, 'bandpass', 0.8);
    synthTone(audio, t, 'square', 140, 60, 0.1, 0.1 * v);
  },
  glass(audio, t, v) {
    synthNoise(audio, t, 0.12, 0.25 * v, 6000, 3000, 'highpass');
    // Each splinter starts 0.04 seconds after the one before and sinks by 6 percent, the first
    // from 2637 to about 2479 Hz.
    for (const [i, pitch] of [2637, 3520, 2093, 3136].entries())
      synthTone(audio, t + 0.04 * i, 'sine', pitch, 0.94 * pitch, 0.3, 0.07 * v);
  },
  chest(audio, t, v) {
    row(audio, t, 'triangle', [523, 659, 784, 1047], 0.09, 0.35, 0.2 * v);
    synthTone(audio, t, 'sine', 120, 70, 0.2, 0.3 * v);
  },
  good: (audio, t, v) => row(audio, t, 'sine', [660, 880, 1320], 0.08, 0.25, 0.2 * v),
  bad(audio, t, v) {
    synthTone(audio, t, 'triangle', 330, 220, 0.25, 0.18 * v);
    synthTone(audio, t + 0.12, 'triangle', 247, 165, 0.3, 0.18 * v);
  },
  portal(audio, t, v) {
    synthTone(audio, t, 'sawtooth', 200, 1500, 0.5, 0.08 * v);
    synthTone(audio, t, 'sine', 300, 1800, 0.5, 0.18 * v);
  },
  magic(audio, t, v) {
    const pitches = [784, 988, 1175, 1568, 1976, 2349];
    row(audio, t, 'sine', pitches, 0.07, 0.5, 0.15 * v);
    // The same tune an octave higher, in step with the first but shorter and much softer.
    row(
      audio,
      t,
      'triangle',
      pitches.map(pitch => 2 * pitch),
      0.07,
      0.3,
      0.04 * v,
    );
  },
  pop,
  open: pop,
  munch(audio, t, v) {
    // Each bite draws its own pitch; 0.07 seconds of noise every 0.13 leave a short pause between
    // them.
    for (const bite of [0, 0.13, 0.26])
      synthNoise(audio, t + bite, 0.07, 0.25 * v, between(500, 900), 250, 'lowpass', 0.8);
  },
  squeak(audio, t, v) {
    synthTone(audio, t, 'sine', 900, 1500, 0.09, 0.2 * v);
    synthTone(audio, t + 0.11, 'sine', 1100, 1800, 0.1, 0.18 * v);
  },
  boss(audio, t, v) {
    synthTone(audio, t, 'sawtooth', 110, 60, 0.4, 0.2 * v);
    synthNoise(audio, t, 0.3, 0.15 * v, 300, 100, 'lowpass');
  },
  win: (audio, t, v) => row(audio, t, 'triangle', [523, 659, 784, 1047, 784, 1047, 1319], 0.1, 0.3, 0.2 * v),
  catch(audio, t, v) {
    synthTone(audio, t, 'sine', 500, 1100, 0.12, 0.22 * v);
    synthTone(audio, t + 0.12, 'sine', 700, 1500, 0.16, 0.2 * v);
  },
  whoosh: (audio, t, v) => synthNoise(audio, t, 0.35, 0.16 * v, 400, 3000, 'bandpass', 0.7),
  shoot(audio, t, v) {
    synthTone(audio, t, 'square', 600, 150, 0.12, 0.1 * v);
    synthNoise(audio, t, 0.08, 0.14 * v, 2000, 800, 'highpass');
  },
  kick(audio, t, v) {
    synthTone(audio, t, 'sine', 200, 55, 0.16, 0.5 * v);
    synthNoise(audio, t, 0.07, 0.3 * v, 900, 300, 'lowpass');
  },
  cheer(audio, t, v) {
    synthNoise(audio, t, 1.6, 0.2 * v, 900, 1700, 'bandpass', 0.6);
    synthNoise(audio, t + 0.15, 1.3, 0.14 * v, 1500, 700, 'bandpass', 0.5);
  },
  bubble(audio, t, v) {
    // Drawn once, so that the rise is 1.8 times whatever the start: 500 to 900 Hz, or 1200 to
    // 2160.
    const pitch = between(500, 1200);
    synthTone(audio, t, 'sine', pitch, 1.8 * pitch, 0.1, 0.1 * v);
  },
} satisfies Record<string, Recipe>;

export type SoundName = keyof typeof SYN;
