import { nextNumber } from './message_number';

/** What is said to other players only when the profile has it: this page may be gone at any moment. */
const waiting = new Map<number, () => void>();

/** The number with which the main page is to confirm. */
export function onceKept(say: () => void): number {
  const n = nextNumber();
  waiting.set(n, say);
  return n;
}

/** The message `kept`. */
export function kept(n: number): void {
  waiting.get(n)?.();
  waiting.delete(n);
}
