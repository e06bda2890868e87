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

const row = (wave: OscillatorType, pitches: readonly number[], gap: number, seconds: number): Voice[] =>
  pitches.map((pitch, i) => [i * gap, wave, pitch, pitch, seconds, 0.2]);

const SYN = {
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
  portal: [
    [0, 'sawtooth', 200, 1500, 0.5, 0.08],
    [0, 'sine', 300, 1800, 0.5, 0.18],
  ],
} as const satisfies Record<string, readonly Voice[]>;

type SoundName = keyof typeof SYN;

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

export function sfx(name: SoundName): void {
  if (!settings.sOn) return;
  ensureAudio();
  if (!context) return;
  const now = context.currentTime;
  if (now - (last.get(name) ?? -1) < GAP) return;
  last.set(name, now);
  for (const voice of SYN[name]) playTone(context, now, voice);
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

function playTone(audio: AudioContext, now: number, [start, type, from, to, seconds, peak]: Voice): void {
  const begin = now + start;
  const end = begin + seconds;
  const tone = new OscillatorNode(audio, { type, frequency: from });
  if (to !== from) {
    tone.frequency.setValueAtTime(from, begin);
    tone.frequency.exponentialRampToValueAtTime(to, end);
  }
  const volume = new GainNode(audio, { gain: 0.0001 });
  volume.gain.setValueAtTime(0.0001, begin);
  volume.gain.exponentialRampToValueAtTime(peak, begin + Math.min(0.015, seconds / 3));
  volume.gain.exponentialRampToValueAtTime(0.0001, end);
  tone.connect(volume).connect(output as GainNode);
  tone.start(begin);
  tone.stop(end + 0.03);
}
