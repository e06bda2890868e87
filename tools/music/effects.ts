/*
 * Makes short sound effects out of noise and tones, without any recorded material. An effect lists
 * its grains, `record` mixes them into a silent stereo sound, adds some of the room's answer,
 * fades the end and brings the whole to the wanted peak. One random generator passes through all
 * takes in order, so a changed number of draws in one take alters those that follow.
 */
import { seededRandom } from '../../common/random';
import { roomAnswer } from './room';
import { louder, mix, peak, RATE, type Stereo, silence } from './sound';
import { type Random, struck } from './voices';

/** One sound among those that make up an effect. */
interface Grain {
  /** Seconds after the effect's start. */
  at: number;
  /**
   * One channel of samples at `RATE`; `side` places it between the two.
   */
  sound: Float32Array;
  /**
   * Counts only against the other grains of the effect, as the finished mix is scaled to the
   * effect's `peak`.
   */
  level: number;
  side?: number;
}

interface Effect {
  /**
   * The length of the recording. Grains that ring longer are cut off there.
   */
  seconds: number;
  /** Its loudest moment, of 1. */
  peak: number;
  grains(random: Random): Grain[];
}

const TURN = 2 * Math.PI;
const samples = (seconds: number) => new Float32Array(Math.ceil(RATE * seconds));

/** Air, leaves or water: noise between two pitches that dies away. */
function rustle(random: Random, low: number, high: number, fade: number, rise = 0.004): Float32Array {
  // How far a filter moves towards its input with each sample: near 0 for low pitches, nearer 1
  // for high ones. A pitch of `RATE / 20` gives 1 - exp(-0.314), about 0.27.
  const [down, up] = [low, high].map(pitch => 1 - Math.exp((-TURN * pitch) / RATE)) as [number, number];
  // The filters' memory from one sample to the next, so the samples must be computed in order.
  let [first, second, deep] = [0, 0, 0];
  // After six times `fade` the noise is down to exp(-6), about 0.0025 of its strength.
  const out = samples(fade * 6).map((_, i, { length }) => {
    const at = i / RATE;
    // Two filters in a row take away what lies above `high`. `deep` follows only what lies below
    // `low`, and subtracting it leaves the band between.
    first += (2 * random() - 1 - first) * up;
    second += (first - second) * up;
    deep += (second - deep) * down;
    // The last 400 samples run down to nearly zero, so that the cut makes no click.
    const end = Math.min(1, (length - i) / 400);
    return (second - deep) * (1 - Math.exp(-at / rise)) * Math.exp(-at / fade) * end;
  });
  // Filtering leaves narrow bands much quieter than wide ones. Scaled to a peak of 1, they can be
  // compared by the grain's `level`.
  const top = out.reduce((high, value) => Math.max(high, Math.abs(value)), 0);
  return out.map(value => value / top);
}

/** Something soft and heavy: a tone that sinks at once. */
function thump(from: number, to: number, fade: number): Float32Array {
  // The pitch changes with each sample, so the phase is summed up step by step; multiplying the
  // current pitch by the time would bend the tone wrongly. From 210 to 105, the pitch is about 144
  // after 25 ms.
  let phase = 0;
  return samples(fade * 7).map((_, i) => {
    const at = i / RATE;
    phase += (TURN * (to + (from - to) * Math.exp(-at / 0.025))) / RATE;
    return Math.sin(phase) * Math.min(1, at / 0.003) * Math.exp(-at / fade);
  });
}

const wood = struck([
  [1, 1, 0.22],
  [2.57, 0.6, 0.13],
  [4.3, 0.35, 0.08],
  [6.9, 0.2, 0.05],
]);
const coin = struck([
  [1, 0.5, 0.35],
  [1.51, 0.4, 0.3],
  [2.31, 0.3, 0.2],
]);
const glass = struck([[1, 1, 0.3]]);
/**
 * The pitch rises evenly to 1.9 times `from`, say from 500 to 950, however long the drop lasts.
 * The squared sine is zero at both ends, so no extra fade is needed.
 */
const drop = (from: number, seconds: number): Float32Array => {
  let phase = 0;
  return samples(seconds).map((_, i) => {
    const at = i / RATE / seconds;
    phase += (TURN * from * (1 + 0.9 * at)) / RATE;
    return Math.sin(phase) * Math.sin(Math.PI * at) ** 2;
  });
};

const many = (count: number, make: (i: number) => Grain): Grain[] =>
  Array.from({ length: count }, (_, i) => make(i));
const between = (random: Random, low: number, high: number) => low + (high - low) * random();
const tap = (pitch: number) => wood({ pitch });

/** Small bits that break under teeth or boots. */
const crackle = (random: Random, count: number, seconds: number, level: number) =>
  many(count, () => ({
    at: seconds * random() ** 1.5,
    sound: rustle(random, 700, between(random, 1800, 5000), 0.004, 0.0005),
    level: level * between(random, 0.3, 1),
    side: between(random, -0.5, 0.5),
  }));

/**
 * The applause swells quickly and ebbs slowly: the sine peaks where (at / seconds) ** 0.6 is 0.5,
 * at about 31% of the time, or 0.47 s of 1.5.
 */
const clapping = (random: Random, count: number, seconds: number) =>
  many(count, () => {
    const at = seconds * random();
    return {
      at,
      sound: rustle(random, between(random, 500, 900), between(random, 1500, 3200), 0.009, 0.001),
      level: between(random, 0.3, 1) * Math.sin(Math.PI * (at / seconds) ** 0.6),
      side: between(random, -0.9, 0.9),
    };
  });

const land = (heavy: number): Effect => ({
  seconds: 0.4,
  peak: 0.4,
  // A larger `heavy` raises the pitches: 1.12 starts the thump at 235 instead of 210.
  grains: random => [
    { at: 0, sound: thump(210 * heavy, 105 * heavy, 0.04), level: 0.7 },
    { at: 0.004, sound: rustle(random, 200, 1400 * heavy, 0.03), level: 0.5, side: -0.2 },
    ...crackle(random, 9, 0.12, 0.12),
  ],
});

const chop = (pitch: number): Effect => ({
  seconds: 0.4,
  peak: 0.45,
  // Only the wooden tap follows `pitch`; the thump and the splinters keep their range in all three
  // takes.
  grains: random => [
    { at: 0, sound: tap(pitch), level: 0.8 },
    { at: 0, sound: thump(200, 120, 0.025), level: 0.35 },
    { at: 0.002, sound: rustle(random, 600, 2600, 0.012, 0.001), level: 0.35 },
    ...crackle(random, 7, 0.16, 0.1),
  ],
});

const splash = (size: number): Effect => ({
  seconds: 1.1,
  peak: 0.35,
  // `size` divides the upper pitches: at 1.25 the drops start between 304 and 880 instead of 380
  // and 1100.
  grains: random => [
    { at: 0, sound: rustle(random, 250, 2200 / size, 0.09, 0.012), level: 0.6 },
    { at: 0.07, sound: rustle(random, 900, 4200 / size, 0.13, 0.03), level: 0.25, side: 0.3 },
    ...many(14, () => ({
      at: 0.06 + 0.6 * random(),
      sound: drop(between(random, 380, 1100) / size, between(random, 0.03, 0.07)),
      level: between(random, 0.06, 0.24),
      side: between(random, -0.7, 0.7),
    })),
  ],
});

const munch = (hard: number): Effect => ({
  seconds: 0.7,
  peak: 0.25,
  // Three bites. `crackle` counts from zero, so its grains are moved to the start of their bite.
  grains: random =>
    [0, 0.16, 0.31].flatMap(start => [
      { at: start, sound: rustle(random, 250, 1500 * hard, 0.02, 0.004), level: 0.35 },
      ...crackle(random, 14, 0.09, 0.35).map(grain => ({ ...grain, at: grain.at + start })),
    ]),
});

/**
 * Effects that are richer than a few tones, by the names under which the world plays them. What sounds together with
 * tones (`gem`, `chest`, `win`) has no pitch of its own: it is played a little higher or lower each time.
 */
const EFFECTS: Readonly<Record<string, readonly Effect[]>> = {
  land: [land(1), land(0.88), land(1.12)],
  chop: [chop(310), chop(335), chop(290)],
  splash: [splash(1), splash(1.25)],
  munch: [munch(1), munch(1.3)],
  treefall: [
    {
      seconds: 1.8,
      peak: 0.5,
      // The gaps between creaks shrink from about 79 ms to 17 ms, and the last comes at 0.49 s,
      // before the trunk hits the ground at 0.72 s.
      grains: random => [
        // It creaks faster and faster.
        ...many(11, i => ({
          at: 0.5 * (1 - (1 - i / 11) ** 1.8),
          sound: tap(240 + 9 * i),
          level: 0.1 + 0.02 * i,
        })),
        { at: 0.3, sound: rustle(random, 400, 2600, 0.16, 0.2), level: 0.35 },
        { at: 0.72, sound: thump(150, 85, 0.09), level: 0.8 },
        { at: 0.72, sound: rustle(random, 150, 1800, 0.1), level: 0.7 },
        ...crackle(random, 40, 0.6, 0.15).map(grain => ({ ...grain, at: grain.at + 0.72 })),
      ],
    },
  ],
  gem: [
    {
      seconds: 0.9,
      peak: 0.16,
      // The random delay stays below the 30 ms step, so the chimes keep their order while they
      // grow softer.
      grains: random =>
        many(16, i => ({
          at: 0.03 * i + 0.02 * random(),
          sound: glass({ pitch: between(random, 3200, 6400) }),
          level: 0.5 * (1 - i / 18),
          side: between(random, -0.8, 0.8),
        })),
    },
  ],
  chest: [
    {
      seconds: 1.4,
      peak: 0.3,
      grains: random => [
        { at: 0, sound: tap(210), level: 0.7 },
        { at: 0, sound: thump(170, 110, 0.04), level: 0.35 },
        ...many(16, () => ({
          at: 0.12 + 0.7 * random(),
          sound: coin({ pitch: between(random, 2600, 4600) }),
          level: between(random, 0.05, 0.25),
          side: between(random, -0.6, 0.6),
        })),
      ],
    },
  ],
  win: [{ seconds: 1.9, peak: 0.22, grains: random => clapping(random, 130, 1.5) }],
  cheer: [{ seconds: 2.7, peak: 0.25, grains: random => clapping(random, 300, 2.3) }],
};

/**
 * `peak` is renamed to `top` because the imported function `peak` is needed below.
 */
function record({ seconds, peak: top, grains }: Effect, random: Random): Stereo {
  const sound = silence(Math.round(RATE * seconds));
  // A grain is cut to the room left after its start. Without `Math.max`, a start beyond the end
  // would give a negative number, which `subarray` counts from the grain's end.
  for (const { at, sound: grain, level, side } of grains(random))
    mix(
      sound,
      grain.subarray(0, Math.max(0, sound[0].length - Math.round(at * RATE))),
      Math.round(at * RATE),
      level,
      side,
    );
  // Taken once all grains are in, so that the room answers the whole effect.
  const answer = roomAnswer(sound, 0.35);
  const end = 0.05 * RATE;
  const whole = sound.map((channel, side) =>
    channel.map((value, i) => (value + 0.12 * answer[side]![i]!) * Math.min(1, (channel.length - i) / end)),
  ) as unknown as Stereo;
  // Scaling comes last, as the room and the fade both change the peak.
  return louder(whole, top / peak(whole));
}

/** Each effect's recordings, one of which is played at a time. */
export function recordEffects(): [name: string, takes: Stereo[]][] {
  const random = seededRandom(11);
  return Object.entries(EFFECTS).map(([name, takes]) => [name, takes.map(take => record(take, random))]);
}
