import type { SoundSettings } from '../../common/sound';
import { S, save } from './profile';

const FIRST: SoundSettings = { mOn: true, sOn: true, mVol: 40, sVol: 80 };

/** The sound settings of the profile with the defaults filled in. */
export const sndCfg = (): SoundSettings => ({ ...FIRST, ...S.settings.snd });

/** Changes some of the settings and saves. */
export function changeSound(part: Partial<SoundSettings>): void {
  S.settings.snd = { ...sndCfg(), ...part };
  save();
}
