import { S } from './profile';

/** Does the child have this portrait frame, and has its time not run out? */
export function frameActive(id: string): boolean {
  return S.frames?.some(frame => frame.id === id && lasts(frame.until)) ?? false;
}

/** A frame's end in ms since the epoch; 0 is for ever. */
export const lasts = (until: number): boolean => until === 0 || until > Date.now();

/** The worn frame, or the empty text. */
export const frameOn = (): string => (S.frame && frameActive(S.frame) ? S.frame : '');
