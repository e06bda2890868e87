import { SND } from './audio';

/** A volume can only glide between numbers above 0. */
const SILENT = 0.0001;

/** A tone that glides from one pitch to the other. Times in seconds of the audio clock, pitches in Hz. */
export function synthTone(
  audio: BaseAudioContext,
  start: number,
  type: OscillatorType,
  from: number,
  to: number,
  seconds: number,
  peak: number,
): void {
  const tone = new OscillatorNode(audio, { type });
  glide(tone.frequency, start, from, Math.max(20, to), seconds);
  fade(audio, tone, start, seconds, peak, Math.min(0.015, seconds / 3));
  tone.start(start);
  tone.stop(start + seconds + 0.03);
}

/** Noise through a filter that glides from one pitch to the other. */
export function synthNoise(
  audio: BaseAudioContext,
  start: number,
  seconds: number,
  peak: number,
  from: number,
  to: number,
  type: BiquadFilterType = 'bandpass',
  Q = 1,
): void {
  const noise = new AudioBufferSourceNode(audio, { buffer: SND.nbuf, loop: true });
  const filter = new BiquadFilterNode(audio, { type, Q });
  glide(filter.frequency, start, from, Math.max(40, to), seconds);
  fade(audio, noise.connect(filter), start, seconds, peak, 0.008);
  noise.start(start, Math.random());
  noise.stop(start + seconds + 0.03);
}

function glide(pitch: AudioParam, start: number, from: number, to: number, seconds: number): void {
  pitch.setValueAtTime(from, start);
  if (to !== from) pitch.exponentialRampToValueAtTime(to, start + seconds);
}

/** Swells at once and dies away. */
function fade(
  audio: BaseAudioContext,
  voice: AudioNode,
  start: number,
  seconds: number,
  peak: number,
  rise: number,
): void {
  const volume = new GainNode(audio, { gain: SILENT });
  volume.gain.setValueAtTime(SILENT, start);
  volume.gain.exponentialRampToValueAtTime(Math.max(SILENT, peak), start + rise);
  volume.gain.exponentialRampToValueAtTime(SILENT, start + seconds);
  voice.connect(volume).connect(SND.sg as GainNode);
}
