import { FIRST_SOUND } from '../../common/sound';

/** All that sounds on this page. */
export const SND = {
  cfg: { ...FIRST_SOUND },
  /** None until the first press, and on a device without sound. */
  ctx: null as AudioContext | null,
  /** Every effect ends in it: it makes all of them louder or softer. */
  sg: null as GainNode | null,
  /** One second of noise, for all voices that rustle. */
  nbuf: null as AudioBuffer | null,
  /** Recorded effects by name; one of each list is played. */
  files: new Map<string, AudioBuffer[]>(),
  /** When each effect last began, by the audio clock. */
  last: new Map<string, number>(),
  music: null as Music | null,
  /** Why the browser last refused to play music. */
  musErr: '',
};

interface Music {
  /** The mood it was chosen for. */
  name: string;
  /** None of both while the mood has no music. */
  file: string | null;
  el: HTMLAudioElement | null;
}

let whenCreated: () => void;

/** For Safari a finger has pressed only when it is lifted. */
const PRESSES = ['pointerdown', 'pointerup', 'touchend', 'click', 'keydown'];

/** Browsers let a page sound only from a press on, so every press tries to wake the sound. */
export function onEveryPress(wakeSound: () => void): void {
  for (const press of PRESSES) addEventListener(press, wakeSound, { capture: true });
}

export function startAudio(loadClips: () => void): void {
  whenCreated = loadClips;
  onEveryPress(ensureAudio);
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) void SND.ctx?.suspend();
    else resume();
  });
}

/** Not only after a pause: a call or a locked screen interrupts the sound. It may be refused until the next press. */
function resume(): void {
  if (SND.ctx && SND.ctx.state !== 'running') SND.ctx.resume().catch(() => {});
}

/** A device without sound stays silent; the next effect tries again. */
export function ensureAudio(): AudioContext | null {
  try {
    SND.ctx ??= createAudio();
    resume();
  } catch {
    SND.ctx = null;
  }
  return SND.ctx;
}

function createAudio(): AudioContext {
  const audio = new AudioContext();
  SND.sg = new GainNode(audio, { gain: effectsVolume() });
  SND.sg.connect(audio.destination);
  SND.nbuf = audio.createBuffer(1, audio.sampleRate, audio.sampleRate);
  SND.nbuf.copyToChannel(
    Float32Array.from({ length: audio.sampleRate }, () => 2 * Math.random() - 1),
    0,
  );
  // The sound that woke it comes first.
  setTimeout(whenCreated, 50);
  return audio;
}

const effectsVolume = () => (SND.cfg.sOn ? SND.cfg.sVol / 100 : 0);

export function applyEffectsVolume(): void {
  if (SND.ctx) SND.sg?.gain.setTargetAtTime(effectsVolume(), SND.ctx.currentTime, 0.05);
}
