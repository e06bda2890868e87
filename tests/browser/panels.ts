import type { Page } from 'playwright-core';

/** What a child needs next, or must read: all of it is in sight, and a press on it is no press on something else. */
const MAIN = [
  '.panel .big',
  '#campover h2',
  '#campover button',
  '#campover li:first-child',
  '#campover .own',
  '#exitb',
].join();

/** One thing on the screen that paints something: a panel with all that is in it, a button, a line of text. */
interface Panel {
  name: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
  /** Of its corners, in pixels. */
  round: number;
}

interface Look {
  size: string;
  panels: Panel[];
  /** Main things that are out of sight, and what lies over them. */
  hidden: string[];
  /** Panels that run out of the screen. */
  outside: string[];
}

export type Size = readonly [width: number, height: number];

/** Panels may touch, and boxes end between two pixels. */
const PLAY = 2;

/**
 * What is wrong with the shown world at each of these sizes: panels that cover each other or run out of the screen, main
 * things that are not in sight.
 */
export async function faultsOf(page: Page, sizes: readonly Size[]): Promise<string[]> {
  const looks = await page.evaluate(lookAt, [sizes, MAIN, PLAY] as const);
  return looks.flatMap(({ size, panels, hidden, outside }) =>
    [
      ...outside.map(name => `${name} runs out of the screen`),
      ...panels.flatMap((panel, i) =>
        panels
          .slice(i + 1)
          .filter(other => meet(panel, other))
          .map(other => `${panel.name} and ${other.name} cover each other`),
      ),
      ...hidden,
    ].map(fault => `${size}: ${fault}`),
  );
}

/** Runs in the main page. Only the world's frame changes its size, which takes a moment where a window takes a second. */
function lookAt([sizes, main, play]: readonly [readonly Size[], string, number]): Look[] {
  const frame = document.querySelector<HTMLIFrameElement>('.worldframe')!;
  const page = frame.contentWindow as Window & typeof globalThis;
  const root = page.document;

  const nameOf = (element: Element) => {
    const text = element.textContent?.replace(/\s+/g, ' ').trim().slice(0, 24);
    const name = element.id ? `#${element.id}` : [element.localName, ...element.classList].join('.');
    return text ? `${name} “${text}”` : name;
  };
  const isShown = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  const isClear = (colour: string) => /^transparent$|, 0\)$|\/ 0\)$/.test(colour);

  /** The outermost things that paint, in the order of the page. */
  function panelsIn(element: Element): Panel[] {
    if (!isShown(element)) return [];
    const style = page.getComputedStyle(element);
    let box = element.getBoundingClientRect();
    // The world itself, which follows a moment later, and what lies over all of it.
    const isGround =
      element.matches('body > canvas') || (box.width >= page.innerWidth && box.height >= page.innerHeight);
    const hasGround = !isClear(style.backgroundColor) || style.backgroundImage !== 'none';
    const paints = !isGround && (hasGround || /^(img|svg|canvas|input)$/.test(element.localName));
    if (!paints) {
      const hasText = [...element.childNodes].some(
        ({ nodeType, nodeValue }) => nodeType === 3 && nodeValue?.trim(),
      );
      if (!hasText) return [...element.children].flatMap(panelsIn);
      const text = root.createRange();
      text.selectNodeContents(element);
      box = text.getBoundingClientRect();
    }
    const { left, top, right, bottom, width, height } = box;
    if (width < 1 || height < 1) return [];
    const round = paints ? Number.parseFloat(style.borderTopLeftRadius) : 0;
    return [{ name: nameOf(element), left, top, right, bottom, round }];
  }

  /** Its middle and its corners can be seen and pressed; else what is wrong. */
  function hides(element: Element): string[] {
    if (!isShown(element)) return [];
    const { left, top, width, height } = element.getBoundingClientRect();
    for (const [across, down] of [
      [0.5, 0.5],
      [0.1, 0.2],
      [0.9, 0.2],
      [0.1, 0.8],
      [0.9, 0.8],
    ] as const) {
      const found = root.elementFromPoint(left + across * width, top + down * height);
      if (!found) return [`${nameOf(element)} is out of sight`];
      if (!element.contains(found))
        return [`${nameOf(element)} is out of sight, ${nameOf(found)} is in its place`];
    }
    return [];
  }

  const looks: Look[] = [];
  for (const [width, height] of sizes) {
    // With reduced motion every change would take a moment.
    frame.style.cssText = `width: ${width}px; height: ${height}px; transition: none !important`;
    // Asked for its place, the frame gives its page the new size at once.
    frame.getBoundingClientRect();
    const panels = panelsIn(root.body);
    const isOutside = ({ left, top, right, bottom }: Panel) =>
      Math.min(left, top) < -play || right > width + play || bottom > height + play;
    looks.push({
      size: `${width}x${height}`,
      panels,
      hidden: [...root.querySelectorAll(main)].flatMap(hides),
      outside: panels.filter(isOutside).map(({ name }) => name),
    });
  }
  return looks;
}

/** Boxes may overlap where both are round and leave their corners free. */
function meet(one: Panel, other: Panel): boolean {
  const left = Math.max(one.left, other.left) + PLAY;
  const right = Math.min(one.right, other.right) - PLAY;
  const top = Math.max(one.top, other.top) + PLAY;
  const bottom = Math.min(one.bottom, other.bottom) - PLAY;
  for (let x = left; x <= right; x += PLAY)
    for (let y = top; y <= bottom; y += PLAY) if (holds(one, x, y) && holds(other, x, y)) return true;
  return false;
}

function holds({ left, top, right, bottom, round }: Panel, x: number, y: number): boolean {
  const corner = Math.min(round, (right - left) / 2, (bottom - top) / 2);
  const beside = Math.max(left + corner - x, x - right + corner, 0);
  const above = Math.max(top + corner - y, y - bottom + corner, 0);
  return Math.hypot(beside, above) <= corner;
}
