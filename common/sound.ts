import { flag, later, type Read, recordOf, whole } from './readers';

const volume = whole(0, 100);

/** Music and other sounds: whether they play, and their volumes from 0 to 100. */
export const SOUND = { mOn: flag, sOn: flag, mVol: volume, sVol: volume };
export const readSoundSettings = recordOf(SOUND);
export type SoundSettings = Read<typeof readSoundSettings>;

export const FIRST_SOUND: SoundSettings = { mOn: true, sOn: true, mVol: 40, sVol: 80 };

/** Some of them, to be changed. */
export const readSoundChange = recordOf(later(SOUND));
