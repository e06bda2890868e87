import type { Markup } from '../../common/html';

/** The first element that matches a selector, within a root or the whole page. */
export function $<T extends HTMLElement = HTMLElement>(
  selector: string,
  root: ParentNode = document,
): T | null {
  return root.querySelector<T>(selector);
}

export function $$<T extends HTMLElement = HTMLElement>(selector: string, root: ParentNode = document): T[] {
  return [...root.querySelectorAll<T>(selector)];
}

/** Builds one element from a template. */
export function el<T extends HTMLElement = HTMLElement>(template: Markup): T {
  const holder = document.createElement('template');
  holder.innerHTML = template.text.trim();
  return holder.content.firstElementChild as T;
}

/** The main area. Every screen replaces its content whole. */
export function app(): HTMLElement {
  return document.getElementById('app') as HTMLElement;
}

/** Fills an element with markup and hands the element back. */
export function fill(element: HTMLElement, content: Markup): HTMLElement {
  element.innerHTML = content.text;
  return element;
}

/**
 * Whoever works by keyboard or listens to the page goes on from the heading of the new content, unless the
 * content has put them into a field of its own.
 */
export function focusHeading(root: HTMLElement): void {
  if ($('input:focus, button:focus', root)) return;
  const heading = $('h1, h2', root);
  if (!heading) return;
  heading.tabIndex = -1;
  heading.focus({ preventScroll: true });
}

/** Calls the handler for a press on any element inside the root that matches the selector. */
export function onPress(
  root: HTMLElement,
  selector: string,
  handler: (target: HTMLElement, event: MouseEvent) => void,
): void {
  for (const target of $$(selector, root)) target.addEventListener('click', event => handler(target, event));
}
