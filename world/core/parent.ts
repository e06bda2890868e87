import type { WorldPost } from '../../common/world_messages';

/** The main page, when it shows the world in a frame. On its own the world posts nothing. */
export let parentWin: Window | null = null;

export function findParent(): void {
  parentWin = parent === window ? null : parent;
}

/** The only way to the main page. Pages of the desktop program have no origin to name, so none is asked for. */
export function postToParent(message: WorldPost): void {
  parentWin?.postMessage({ from: 'world', ...message }, '*');
}

/** Tells the child and the main page why there is no world. */
export function reportFatal(text: string): void {
  const quest = document.getElementById('quest');
  if (quest) quest.textContent = text;
  postToParent({ t: 'error', msg: text.slice(0, 400) });
}

/** Every uncaught error is told to the main page. One that comes back with each frame is told once. */
export function reportErrors(): void {
  let last = '';
  addEventListener('error', ({ error, message }) => {
    const text = String(error?.message || error || message || 'ошибка').slice(0, 400);
    if (text === last) return;
    last = text;
    postToParent({ t: 'error', msg: text, soft: true });
  });
}
