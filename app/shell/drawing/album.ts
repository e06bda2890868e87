import { todayStr } from '../../../common/dates';
import { API } from '../../core/host';
import { addCarrots } from '../../core/medals';
import { PID, S } from '../../core/profile';

/** How the host program's references to stored pictures begin. */
const STORED = 'lorvi:';
export const MEDALS_FOR_DRAWING = 5;

/** What the album keeps for a picture: a reference of the host program, else the picture's own data text. */
function storeImg(picture: string): string {
  if (!API?.saveDrawing || !PID) return picture;
  try {
    return API.saveDrawing(PID, picture) || picture;
  } catch (error) {
    console.error('The drawing stays in the profile', error);
    return picture;
  }
}

/** Removes a picture that the host program keeps. */
export function dropImg(stored: string): void {
  if (!stored.startsWith(STORED)) return;
  try {
    API?.deleteDrawing?.(stored);
  } catch {
    // A file that stays behind does no harm.
  }
}

/** Puts a finished drawing into the album and returns what the album keeps for it. The caller saves. */
export function keepDrawing(picture: string, title: string): string {
  const img = storeImg(picture);
  S.gallery.push({ img, t: title, d: todayStr() });
  return img;
}

/** Puts a finished drawing into the album, pays for it and saves. */
export function saveDrawing(picture: string, title = 'Мой рисунок'): void {
  keepDrawing(picture, title);
  addCarrots(MEDALS_FOR_DRAWING);
}
