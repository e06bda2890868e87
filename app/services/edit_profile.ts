import { isRecord } from '../../common/records';
import { API } from '../core/host';
import { mergeState, PID, type ProfileState, S, save } from '../core/profile';
import { toast } from '../core/toast';
import { topbar } from '../core/topbar';

/** Changes the open profile, or with the host program that of another child, and stores it. */
export function adminEdit(id: string, change: (record: ProfileState) => void): boolean {
  try {
    if (!API || id === PID || id === 'me') {
      change(S);
      if (!save()) throw new Error('нет места или доступа');
      topbar();
      return true;
    }
    const stored = API.loadProfile?.(id);
    // A fresh record must never replace one that could not be read.
    if (!isRecord(stored) || !API.saveProfile) throw new Error('профиль не читается');
    const record = mergeState(stored);
    change(record);
    API.saveProfile(id, record);
    return true;
  } catch (error) {
    toast(`Не удалось сохранить: ${(error as Error).message}`);
    return false;
  }
}
