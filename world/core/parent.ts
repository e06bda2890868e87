import type { WorldPost } from '../../common/messages/messages';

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
