import { FIRST_SOUND, type SoundSettings } from '../../common/sound';
import { S, save } from './profile';

/** The sound settings of the profile with the defaults filled in. */
export const sndCfg = (): SoundSettings => ({ ...FIRST_SOUND, ...S.settings.snd });

/** Changes some of the settings and saves. */
export function changeSound(part: Partial<SoundSettings>): void {
  S.settings.snd = { ...sndCfg(), ...part };
  save();
}
