import { S, save } from './profile';

/** The child's name among connected players, made once and kept for good. */
export function myNetId(): string {
  if (!S.netId) {
    S.netId = `u${Math.random().toString(36).slice(2, 10)}`;
    save();
  }
  return S.netId;
}
