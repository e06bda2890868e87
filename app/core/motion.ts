import { html } from '../../common/html';
import { pick } from '../../common/random';
import { $, $$, el } from './page';
import { MEDAL_SVG } from './pictures';

/** The device asks for little motion. */
export const RM = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;

export const EASE_OUT = 'cubic-bezier(0.23, 1, 0.32, 1)';

/** A child's second tap of a double tap comes within this time, in milliseconds. */
const SECOND_TAP = 400;
let deaf: ReturnType<typeof setTimeout> | undefined;

/** A second fast tap was meant for what stood here a moment ago: the page takes no taps until it is over. */
export function ignoreSecondTap(): void {
  const { style } = document.documentElement;
  style.pointerEvents = 'none';
  clearTimeout(deaf);
  deaf = setTimeout(() => {
    style.pointerEvents = '';
  }, SECOND_TAP);
}

/** New content slides in from an offset in pixels; under reduced motion it only fades in. */
export function enter(element: HTMLElement | null, dx = 0, dy = 10): void {
  ignoreSecondTap();
  if (!element?.animate) return;
  const duration = RM ? 160 : 280;
  const from = RM ? { opacity: 0 } : { opacity: 0, transform: `translate(${dx}px, ${dy}px)` };
  const to = RM ? { opacity: 1 } : { opacity: 1, transform: 'none' };
  const animation = element.animate([from, to], { duration, easing: EASE_OUT });
  setTimeout(() => animation.cancel(), duration + 120);
}

const LISTS = '.tiles, .tiles2, .acts, .players, .gal, .stats, .opts, .tilesL, .bins, .chips, .heroes';

/** The lists inside a root enter one item after another. */
export function stagger(root: HTMLElement | null): void {
  if (!root) return;
  const items = $$(LISTS, root).flatMap(list => {
    const children = [...list.children] as HTMLElement[];
    for (const [i, item] of children.entries()) item.style.setProperty('--i', String(Math.min(i, 10)));
    return children;
  });
  for (const item of items) item.classList.add('st');
  setTimeout(() => {
    for (const item of items) item.classList.remove('st');
  }, 800);
}

/** Plays a short animation of the styles again, also when it has just run. */
export function replay(element: HTMLElement, name: 'pop' | 'shake'): void {
  element.classList.remove(name);
  void element.offsetWidth;
  element.classList.add(name);
}

const centre = (element: Element) => {
  const box = element.getBoundingClientRect();
  return { x: box.left + box.width / 2, y: box.top + box.height / 2 };
};

const SPARK_COLOURS = ['#FF7A2F', '#FFC93C', '#3FA66B', '#3B9BE0', '#E0507F'];

/** Ten sparks fly from the centre of an element. */
export function burst(element: HTMLElement | null): void {
  if (RM || !element?.animate) return;
  const { x, y } = centre(element);
  for (let i = 0; i < 10; i++) {
    const spark = el(html`<i class="spark" aria-hidden="true"></i>`);
    spark.style.cssText = `left:${x}px;top:${y}px;background:${SPARK_COLOURS[i % 5]}`;
    document.body.append(spark);
    const angle = (i / 10) * 2 * Math.PI + Math.random() * 0.4;
    const distance = 46 + Math.random() * 34;
    const far = `translate(${Math.cos(angle) * distance}px, ${Math.sin(angle) * distance}px) scale(0.4)`;
    spark.animate(
      [
        { transform: 'none', opacity: 1 },
        { transform: far, opacity: 0 },
      ],
      {
        duration: 520,
        easing: EASE_OUT,
        fill: 'forwards',
      },
    );
    setTimeout(() => spark.remove(), 560);
  }
}

/** A medal flies from an element to the counter in the top bar; then the landing runs. */
export function flyCarrot(source: HTMLElement | null, landed: () => void): void {
  const counter = $('#carrotN');
  if (RM || !source || !counter) return landed();
  const medal = el(html`<span class="flying-medal" aria-hidden="true">${MEDAL_SVG}</span>`);
  const from = centre(source);
  const to = centre(counter);
  const top = Math.min(from.y, to.y) - 90;
  const at = (x: number, y: number, scale: number, turn: number) =>
    `translate(${x - 13}px, ${y - 13}px) scale(${scale}) rotate(${turn}deg)`;
  document.body.append(medal);
  medal.animate?.(
    [
      { transform: at(from.x, from.y, 1, 0) },
      { transform: at((from.x + to.x) / 2, top, 1.35, -25), offset: 0.45 },
      { transform: at(to.x, to.y, 0.7, -40) },
    ],
    { duration: 620, easing: 'cubic-bezier(0.65, 0, 0.35, 1)', fill: 'forwards' },
  );
  setTimeout(() => {
    medal.remove();
    landed();
  }, 620);
}

const CONFETTI = ['🥕', '⭐', '🌸', '🐰', '🎉', '🌈'];

export function confetti(): void {
  const layer = el(html`<div class="confetti" aria-hidden="true"></div>`);
  for (let i = 0; i < 34; i++) {
    const piece = el(html`<span>${pick(CONFETTI)}</span>`);
    piece.style.cssText = `left:${Math.random() * 98}%;font-size:${20 + Math.random() * 18}px;animation-delay:${Math.random() * 0.8}s`;
    layer.append(piece);
  }
  document.body.append(layer);
  setTimeout(() => layer.remove(), 3600);
}
