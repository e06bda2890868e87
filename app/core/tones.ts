import { sndCfg } from './sound_settings';

const PEAK_AT_DEFAULT = 0.16;
const SILENT = 0.0001;

let actx: AudioContext | null = null;

/** Plays notes one after another, each `length` seconds long. */
export function tone(frequencies: readonly number[], length: number, wave: OscillatorType = 'sine'): void {
  const { sOn, sVol } = sndCfg();
  if (!sOn) return;
  try {
    actx ??= new AudioContext();
    // Made before the first tap it starts suspended, and a call or a locked screen interrupts it.
    if (actx.state !== 'running') void actx.resume().catch(() => {});
    const peak = Math.max(0.0002, (PEAK_AT_DEFAULT * sVol) / 80);
    for (const [i, frequency] of frequencies.entries()) {
      const start = actx.currentTime + i * length;
      const end = start + length;
      const note = actx.createOscillator();
      const gain = actx.createGain();
      note.type = wave;
      note.frequency.value = frequency;
      gain.gain.setValueAtTime(SILENT, start);
      gain.gain.exponentialRampToValueAtTime(peak, start + 0.02);
      gain.gain.exponentialRampToValueAtTime(SILENT, end);
      note.connect(gain).connect(actx.destination);
      note.start(start);
      note.stop(end + 0.05);
    }
  } catch {
    // A device without sound plays silently.
  }
}

export const sGood = () => tone([660, 880, 1320], 0.11);
export const sBad = () => tone([320, 250], 0.16, 'triangle');
export const sWin = () => tone([523, 659, 784, 1047, 784, 1047], 0.12);
export const sClick = () => tone([660, 880], 0.08);
