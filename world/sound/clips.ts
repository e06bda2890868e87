import { SND } from '../core/audio';

/** Fetches and decodes the recorded effects. Until a name has one, its tones play alone. */
export async function loadSoundClips(): Promise<void> {
  const recordings = await import('../../data/sound_clips.json').catch(() => null);
  for (const [name, clips] of Object.entries(recordings?.default ?? {})) {
    const decoded: AudioBuffer[] = [];
    SND.files.set(name, decoded);
    for (const clip of clips) {
      const { buffer } = Uint8Array.from(atob(clip), sign => sign.charCodeAt(0));
      // Some devices don't know the format.
      SND.ctx
        ?.decodeAudioData(buffer)
        .then(sound => decoded.push(sound))
        .catch(() => {});
    }
  }
}
