import { postToParent } from './parent';

const told = new Set<string>();

/** Tells the main page of an error: once, though it may come back with every frame. */
function tell(error: unknown): void {
  const text = String((error as Error | null)?.message || error || 'ошибка').slice(0, 400);
  if (told.has(text)) return;
  told.add(text);
  console.error(error);
  postToParent({ t: 'error', msg: text, soft: true });
}

export function reportErrors(): void {
  addEventListener('error', ({ error, message }) => tell(error || message));
}

/** One step of a frame. When it fails, the others go on. */
export function attempt(step: (dt: number) => void, dt: number): void {
  try {
    step(dt);
  } catch (error) {
    tell(error);
  }
}
