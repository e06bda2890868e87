import { pick } from '../../common/random';
import { ensureAudio, SND } from './audio';
import { type SoundName, SYN } from './recipes';

/** Their recordings sound together with their tones; all others in the place of them. */
const LAYERED_SFX: readonly SoundName[] = ['gem', 'chest', 'win', 'boss'];

/** The same effect starts at most once in so many seconds. */
const GAP = 0.04;

/** `volume` is a factor; a higher `rate` is a higher jump. A page that lies aside still hears others, but is silent. */
export function sfx(name: SoundName, volume = 1, rate = 0): void {
  if (!SND.cfg.sOn || globalThis.document?.hidden) return;
  const audio = ensureAudio();
  if (!audio) return;
  const now = audio.currentTime;
  if (now - (SND.last.get(name) ?? -1) < GAP) return;
  SND.last.set(name, now);
  const clips = SND.files.get(name);
  if (clips?.length) {
    playClip(audio, pick(clips), name, volume, rate || 1);
    if (!LAYERED_SFX.includes(name)) return;
  }
  const varies = name === 'step' || name === 'chop';
  // Programs outside may ask for a sound that there isn't.
  SYN[name]?.(audio, now, volume, rate || (varies ? 0.85 + 0.35 * Math.random() : 1));
}

function playClip(
  audio: AudioContext,
  buffer: AudioBuffer,
  name: SoundName,
  volume: number,
  rate: number,
): void {
  const playbackRate = rate * (0.95 + 0.1 * Math.random()) * (name === 'gem' ? 1.4 : 1);
  const clip = new AudioBufferSourceNode(audio, { buffer, playbackRate });
  const gain = new GainNode(audio, { gain: volume * (name.startsWith('step') ? 0.9 : 0.8) });
  clip.connect(gain).connect(SND.sg as GainNode);
  clip.start();
}
