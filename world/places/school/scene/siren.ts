/*
 * Runs one wailing tone that is switched by a flag. `schoolSiren` keeps the running siren in a
 * module variable, so repeated calls with the same flag neither stack sounds nor restart them.
 * `start` lets a slow sine sway the pitch of two oscillators, which go through a filter and a gain
 * into `SND.sg`.
 */
import { ensureAudio, SND } from '../../../core/audio';

interface Siren {
  sources: readonly OscillatorNode[];
  gain: GainNode;
}

let siren: Siren | null = null;

/** Sounds while the own child is chased. May be called in every frame. */
export function schoolSiren(on: boolean): void {
  // `start` gives null while audio is not ready, and then the next call tries again. Turning the
  // sound setting off leads to the other branch and ends a running siren.
  if (on && SND.cfg.sOn) siren ??= start();
  else if (siren) {
    stop(siren);
    siren = null;
  }
}

function start(): Siren | null {
  const audio = ensureAudio();
  if (!audio || !SND.sg) return null;
  const wobble = new OscillatorNode(audio, { type: 'sine', frequency: 1.25 });
  // The sine swings between -1 and 1, so the sawtooth moves between 460 and 1060 Hz.
  const depth = new GainNode(audio, { gain: 300 });
  const saw = new OscillatorNode(audio, { type: 'sawtooth', frequency: 760 });
  const square = new OscillatorNode(audio, { type: 'square', frequency: 765, detune: 14 });
  const filter = new BiquadFilterNode(audio, { type: 'lowpass', frequency: 2600 });
  const gain = new GainNode(audio, { gain: 0 });
  wobble.connect(depth);
  for (const tone of [saw, square]) {
    depth.connect(tone.frequency);
    tone.connect(filter);
  }
  filter.connect(gain).connect(SND.sg);
  gain.gain.setTargetAtTime(0.07 * (SND.cfg.sVol / 80), audio.currentTime, 0.1);
  const sources = [saw, square, wobble];
  for (const source of sources) source.start();
  return { sources, gain };
}

function stop({ sources, gain }: Siren): void {
  const now = gain.context.currentTime;
  gain.gain.setTargetAtTime(0, now, 0.2);
  // The fade has a time constant of 0.2 s, so after 1.2 s almost nothing is left to be cut off.
  for (const source of sources) source.stop(now + 1.2);
}
