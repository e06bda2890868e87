import { flag, type Read, recordOf, whole } from './readers';

/** Music and other sounds: whether they play, and their volumes from 0 to 100. */
export const readSoundSettings = recordOf({
  mOn: flag,
  sOn: flag,
  mVol: whole(0, 100),
  sVol: whole(0, 100),
});
export type SoundSettings = Read<typeof readSoundSettings>;
