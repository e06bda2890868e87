import { publish } from './exports';

/** One tone: when it starts, its wave, from which pitch to which, how long it lasts, how loud it is. */
type Voice = readonly [
  start: number,
  wave: OscillatorType,
  from: number,
  to: number,
  seconds: number,
  peak: number,
];

/** Filtered noise: the filter glides from one frequency to the other. */
type Hiss = readonly [
  start: number,
  filter: BiquadFilterType,
  sharpness: number,
  from: number,
  to: number,
  seconds: number,
  peak: number,
];

const row = (wave: OscillatorType, pitches: readonly number[], gap: number, seconds: number): Voice[] =>
  pitches.map((pitch, i) => [i * gap, wave, pitch, pitch, seconds, 0.2]);

const SYN = {
  click: [[0, 'sine', 1300, 900, 0.04, 0.12]],
  jump: [[0, 'sine', 280, 620, 0.14, 0.18]],
  land: [[0, 'sine', 150, 55, 0.14, 0.3]],
  splash: [[0.05, 'sine', 400, 200, 0.2, 0.1]],
  gem: [
    [0, 'triangle', 988, 988, 0.12, 0.2],
    [0.09, 'triangle', 1319, 1319, 0.3, 0.22],
    [0.09, 'sine', 2637, 2637, 0.2, 0.06],
  ],
  coin: [
    [0, 'square', 1175, 1175, 0.07, 0.07],
    [0.07, 'square', 1568, 1568, 0.22, 0.07],
  ],
  catch: [
    [0, 'sine', 500, 1100, 0.12, 0.22],
    [0.12, 'sine', 700, 1500, 0.16, 0.2],
  ],
  chest: [...row('triangle', [523, 659, 784, 1047], 0.09, 0.35), [0, 'sine', 120, 70, 0.2, 0.3]],
  good: row('sine', [660, 880, 1320], 0.08, 0.25),
  bad: [
    [0, 'triangle', 330, 220, 0.25, 0.18],
    [0.12, 'triangle', 247, 165, 0.3, 0.18],
  ],
  chop: [
    [0, 'sine', 170, 60, 0.11, 0.35],
    [0.012, 'square', 90, 50, 0.06, 0.08],
  ],
  treefall: [[0.35, 'sine', 90, 40, 0.3, 0.45]],
  swing: [],
  shoot: [[0, 'square', 600, 150, 0.12, 0.1]],
  place: [[0, 'triangle', 330, 220, 0.09, 0.22]],
  break: [[0, 'square', 140, 60, 0.1, 0.1]],
  portal: [
    [0, 'sawtooth', 200, 1500, 0.5, 0.08],
    [0, 'sine', 300, 1800, 0.5, 0.18],
  ],
} as const satisfies Record<string, readonly Voice[]>;

type SoundName = keyof typeof SYN;

const HISSES: { readonly [name in SoundName]?: Hiss } = {
  land: [0, 'lowpass', 1, 600, 200, 0.08, 0.14],
  splash: [0, 'lowpass', 0.8, 2400, 400, 0.45, 0.3],
  chop: [0, 'bandpass', 1.4, 1600, 700, 0.07, 0.35],
  treefall: [0, 'lowpass', 0.6, 500, 120, 0.5, 0.25],
  swing: [0, 'bandpass', 1.2, 500, 2600, 0.14, 0.12],
  shoot: [0, 'highpass', 1, 2000, 800, 0.08, 0.14],
  place: [0, 'lowpass', 1, 900, 500, 0.04, 0.12],
  break: [0, 'bandpass', 0.8, 1800, 400, 0.16, 0.3],
};

/** The same effect starts at most once in so many seconds. */
const GAP = 0.04;

const settings = { sOn: true, sVol: 80 };
const last = new Map<SoundName, number>();
let context: AudioContext | null = null;
let output: GainNode | null = null;

/** Browsers let a page sound only after its first press, so every press tries to wake the sound. */
export function startSound(): void {
  for (const press of ['pointerdown', 'keydown']) addEventListener(press, ensureAudio, { capture: true });
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) void context?.suspend();
    else void context?.resume();
  });
  publish({ sfx, SYN });
}

export function applySoundSettings({ sOn, sVol }: typeof settings): void {
  settings.sOn = sOn;
  settings.sVol = sVol;
  if (context) output?.gain.setTargetAtTime(loudness(), context.currentTime, 0.05);
}

/** `volume` is a factor; a higher `rate` is a higher jump. */
export function sfx(name: SoundName, volume = 1, rate = 1): void {
  if (!settings.sOn) return;
  ensureAudio();
  if (!context) return;
  const now = context.currentTime;
  if (now - (last.get(name) ?? -1) < GAP) return;
  last.set(name, now);
  for (const voice of SYN[name]) playTone(context, now, voice, volume, rate);
  const hiss = HISSES[name];
  if (hiss) playHiss(context, now, hiss, volume);
}

const loudness = () => (settings.sOn ? settings.sVol / 100 : 0);

/** A device without sound stays silent; the next effect tries again. */
function ensureAudio(): void {
  try {
    if (!context) {
      context = new AudioContext();
      output = new GainNode(context, { gain: loudness() });
      output.connect(context.destination);
    }
    if (context.state === 'suspended') void context.resume();
  } catch {
    context = null;
  }
}

function playTone(
  audio: AudioContext,
  now: number,
  [start, type, from, to, seconds, peak]: Voice,
  volume: number,
  rate: number,
): void {
  const tone = new OscillatorNode(audio, { type });
  glide(tone.frequency, now + start, from * rate, to * rate, seconds);
  play(audio, tone, tone, now + start, seconds, peak * volume);
}

let noise: AudioBuffer | null = null;

function playHiss(
  audio: AudioContext,
  now: number,
  [start, type, Q, from, to, seconds, peak]: Hiss,
  volume: number,
): void {
  if (!noise) {
    noise = audio.createBuffer(1, audio.sampleRate, audio.sampleRate);
    const samples = noise.getChannelData(0);
    for (let i = 0; i < samples.length; i++) samples[i] = 2 * Math.random() - 1;
  }
  const source = new AudioBufferSourceNode(audio, { buffer: noise, loop: true });
  const filter = new BiquadFilterNode(audio, { type, Q });
  glide(filter.frequency, now + start, from, to, seconds);
  play(audio, source, source.connect(filter), now + start, seconds, peak * volume);
}

function glide(pitch: AudioParam, begin: number, from: number, to: number, seconds: number): void {
  pitch.setValueAtTime(from, begin);
  if (to !== from) pitch.exponentialRampToValueAtTime(to, begin + seconds);
}

/** Swells at once and dies away. */
function play(
  audio: AudioContext,
  source: AudioScheduledSourceNode,
  voice: AudioNode,
  begin: number,
  seconds: number,
  peak: number,
): void {
  const volume = new GainNode(audio, { gain: 0.0001 });
  volume.gain.setValueAtTime(0.0001, begin);
  volume.gain.exponentialRampToValueAtTime(peak, begin + Math.min(0.015, seconds / 3));
  volume.gain.exponentialRampToValueAtTime(0.0001, begin + seconds);
  voice.connect(volume).connect(output as GainNode);
  source.start(begin);
  source.stop(begin + seconds + 0.03);
}
