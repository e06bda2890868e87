import { flag, optional, type Read, recordOf, whole } from './readers';

const volume = whole(0, 100);

/** Music and other sounds: whether they play, and their volumes from 0 to 100. */
export const readSoundSettings = recordOf({ mOn: flag, sOn: flag, mVol: volume, sVol: volume });
export type SoundSettings = Read<typeof readSoundSettings>;

/** Some of them, as they are stored and changed. */
export const readSoundChange = recordOf({
  mOn: optional(flag),
  sOn: optional(flag),
  mVol: optional(volume),
  sVol: optional(volume),
});
