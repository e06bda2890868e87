import type { Question } from '../../../common/question';
import { ENG_GEN } from './questions';

type Activity = keyof typeof ENG_GEN;

const ENG_DAILY: Record<number, Activity[]> = {
  1: ['listen', 'listen', 'listen', 'num'],
  2: ['listen', 'listen', 'pic', 'num', 'phrase'],
  3: ['pic', 'trans', 'spell', 'phrase', 'num'],
  4: ['trans', 'trans', 'spell', 'gram', 'phrase'],
  5: ['trans', 'gram', 'gram', 'sent', 'phrase'],
  6: ['gram', 'gram', 'sent', 'trans', 'phrase'],
  7: ['gram', 'gram', 'gram', 'sent', 'phrase'],
};
const UPPER_DAILY: Activity[] = ['gram', 'gram', 'gram', 'gram', 'phrase'];

/** The day's English, in the order in which it is asked. */
export function engDaily(level: number): Question[] {
  return (ENG_DAILY[level] ?? UPPER_DAILY).map(activity => ENG_GEN[activity](level));
}
