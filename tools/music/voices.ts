import { RATE } from './sound';

export interface Note {
  /** Hz */
  pitch: number;
  /** How long it is held. What is plucked rings on as it likes. */
  seconds: number;
}

export type Random = () => number;
type Voice = (note: Note, random: Random) => Float32Array;

const TURN = 2 * Math.PI;
const noise = (random: Random) => 2 * random() - 1;

/** Gentle rise and fall of a held note, in seconds. */
function swell(i: number, seconds: number, rise: number, fall: number): number {
  const at = i / RATE;
  const up = Math.min(1, at / rise);
  const down = Math.max(0, Math.min(1, (seconds + fall - at) / fall));
  return up * up * (3 - 2 * up) * down * down;
}

/**
 * A string: the bend of the plucking finger runs round and round in it and loses its edges. `bright` is from 0 to 1,
 * `ring` how long it takes to fade by 60 dB, `from` where it is plucked, as a part of its length.
 */
function string(bright: number, ring: number, from: number): Voice {
  return ({ pitch }, random) => {
    // Low strings ring longer.
    const fade = ring * (220 / pitch) ** 0.4;
    const out = new Float32Array(Math.ceil(RATE * fade));
    const softening = 0.5 - 0.45 * bright;
    const loop = RATE / pitch - softening;
    const size = Math.floor(loop);
    const part = loop - size;
    const keep = 0.001 ** (1 / (pitch * fade));
    const line = bend(size + 1, from, bright, random);
    let before = 0;
    for (let i = 0, at = 0; i < out.length; i++) {
      const next = (at + 1) % line.length;
      const here = line[at]! * part + line[next]! * (1 - part);
      const value = (here * (1 - softening) + before * softening) * keep;
      before = here;
      line[at] = value;
      at = next;
      out[i] = value * Math.min(1, i / 90) * Math.min(1, (out.length - i) / 2000);
    }
    return out;
  };
}

/** One round of a plucked string: a corner for a soft finger, an edge for a nail, and a little rustle. */
function bend(size: number, from: number, bright: number, random: Random): Float32Array {
  let soft = 0;
  const shape = new Float32Array(size).map((_, i) => {
    const at = i / size;
    const corner = at < from ? at / from : (1 - at) / (1 - from);
    const edge = at < from ? 1 - from : -from;
    soft += (noise(random) - soft) * 0.3;
    return 2 * corner - 1 + bright * (edge + 0.4 * soft);
  });
  const mean = shape.reduce((sum, value) => sum + value, 0) / size;
  const power = Math.sqrt(shape.reduce((sum, value) => sum + (value - mean) ** 2, 0) / size);
  return shape.map(value => ((value - mean) / power) * 0.25);
}

/** A recorder or a flute: nearly a pure tone, some breath, and a slow tremble once it is held. */
function pipe(overtones: readonly number[], rise: number, breath: number): Voice {
  return ({ pitch, seconds }, random) => {
    const fall = 0.16;
    const out = new Float32Array(Math.ceil(RATE * (seconds + fall)));
    let phase = 0;
    let air = 0;
    let softAir = 0;
    for (let i = 0; i < out.length; i++) {
      const at = i / RATE;
      const tremble = 0.0035 * Math.min(1, Math.max(0, at - 0.25) / 0.5) * Math.sin(TURN * 4.8 * at);
      phase += (TURN * pitch * (1 + tremble - 0.012 * Math.exp(-at / 0.03))) / RATE;
      let tone = Math.sin(phase);
      for (const [k, level] of overtones.entries()) tone += level * Math.sin((k + 2) * phase);
      air += (noise(random) - air) * 0.2;
      softAir += (air - softAir) * 0.2;
      out[i] =
        (tone * 0.3 + softAir * breath * (1 + 3 * Math.exp(-at / 0.04))) * swell(i, seconds, rise, fall);
    }
    return out;
  };
}

/** One overtone of what is struck: its pitch, its level and the seconds it takes to fade. */
type Overtone = readonly [times: number, level: number, fade: number];

/** A bar or a bell. */
export function struck(overtones: readonly Overtone[]): (note: Pick<Note, 'pitch'>) => Float32Array {
  return ({ pitch }) => {
    const longest = Math.max(...overtones.map(([, , fade]) => fade));
    const out = new Float32Array(Math.ceil(RATE * longest * 1.2));
    for (const [times, level, fade] of overtones) {
      const step = (TURN * pitch * times) / RATE;
      if (step > 2) continue;
      const keep = 0.001 ** (1 / (RATE * fade));
      let loud = level * 0.5;
      for (let i = 0; i < out.length; i++) {
        out[i]! += Math.sin(i * step) * loud * Math.min(1, i / 90) * Math.min(1, (out.length - i) / 2000);
        loud *= keep;
      }
    }
    return out;
  };
}

/** Several players that are never quite together. */
const strings: Voice = ({ pitch, seconds }, random) => {
  const fall = 1.4;
  const out = new Float32Array(Math.ceil(RATE * (seconds + fall)));
  for (const apart of [-0.0022, 0.0003, 0.0026]) {
    const step = (TURN * pitch * (1 + apart)) / RATE;
    const start = random() * TURN;
    for (let i = 0; i < out.length; i++) {
      const phase = start + i * step;
      out[i]! +=
        0.1 *
        (Math.sin(phase) +
          0.32 * Math.sin(2 * phase) +
          0.13 * Math.sin(3 * phase) +
          0.05 * Math.sin(4 * phase));
    }
  }
  return out.map((value, i) => value * swell(i, seconds, 0.9, fall));
};

const softBass: Voice = ({ pitch, seconds }) => {
  const fall = 0.5;
  const out = new Float32Array(Math.ceil(RATE * (seconds + fall)));
  return out.map((_, i) => {
    const phase = (TURN * pitch * i) / RATE;
    const tone = Math.sin(phase) + 0.25 * Math.sin(2 * phase) + 0.06 * Math.sin(3 * phase);
    return tone * 0.5 * Math.exp(-i / RATE / 1.6) * swell(i, seconds, 0.03, fall);
  });
};

/** A small frame drum, played with the fingers. */
const drum: Voice = (_, random) => {
  let soft = 0;
  let phase = 0;
  return new Float32Array(Math.ceil(RATE * 0.6)).map((_, i) => {
    const at = i / RATE;
    phase += (TURN * (88 + 40 * Math.exp(-at / 0.03))) / RATE;
    soft += (noise(random) - soft) * 0.12;
    const skin = Math.sin(phase) * Math.exp(-at / 0.11);
    return (skin * 0.8 + soft * Math.exp(-at / 0.025)) * Math.min(1, i / 60) * swell(i, 0.4, 0.001, 0.2);
  });
};

const shaker: Voice = (_, random) => {
  let low = 0;
  return new Float32Array(Math.ceil(RATE * 0.16)).map((_, i) => {
    const at = i / RATE;
    const value = noise(random);
    low += (value - low) * 0.5;
    return (value - low) * 0.5 * (1 - Math.exp(-at / 0.012)) * Math.exp(-at / 0.028);
  });
};

const bubble: Voice = ({ pitch }) => {
  let phase = 0;
  return new Float32Array(Math.ceil(RATE * 0.16)).map((_, i) => {
    const at = i / RATE;
    phase += (TURN * pitch * (1 + 5 * at)) / RATE;
    return Math.sin(phase) * Math.sin((Math.PI * at) / 0.16) ** 2 * 0.5;
  });
};

export const VOICES = {
  lute: string(0.85, 2.6, 0.16),
  lowLute: string(0.4, 3.2, 0.3),
  harp: string(0.65, 3.4, 0.3),
  recorder: pipe([0.3, 0.2, 0.06, 0.03], 0.05, 0.05),
  softRecorder: pipe([0.18, 0.08, 0.02], 0.09, 0.06),
  musicBox: struck([
    [1, 0.8, 2.2],
    [2, 0.2, 1.4],
    [4.1, 0.2, 0.6],
    [9.6, 0.03, 0.12],
  ]),
  marimba: struck([
    [1, 0.9, 1.1],
    [3.95, 0.25, 0.4],
    [9.2, 0.03, 0.08],
  ]),
  strings,
  softBass,
  drum,
  shaker,
  bubble,
} satisfies Record<string, Voice>;

export type VoiceName = keyof typeof VOICES;
