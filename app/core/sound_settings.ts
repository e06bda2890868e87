import type { SoundSettings } from '../../common/sound';
import { S, save } from './profile';

/** The sound settings of the profile with the defaults filled in. */
export function sndCfg(): SoundSettings {
  const stored = S.settings.snd ?? {};
  return {
    mOn: stored.mOn !== false,
    sOn: stored.sOn !== false,
    mVol: stored.mVol ?? 40,
    sVol: stored.sVol ?? 80,
  };
}

/** Changes some of the settings and saves. */
export function changeSound(part: Partial<SoundSettings>): void {
  S.settings.snd = { ...sndCfg(), ...part };
  save();
}
