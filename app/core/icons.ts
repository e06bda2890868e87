import { ICO } from './icon_pictures';
import { $$, el } from './page';

const ICO_RE = new RegExp(`(?:${[...ICO.keys()].join('|')})\\uFE0F?`, 'gu');

/**
 * The only places where emoji become drawn icons. Quiz options, stickers and plain texts stay out of these
 * classes: their emoji are content. After the change an emoji is no longer text, so no handler reads it back.
 */
const HOSTS = [
  '.btn, .homebtn, .sndtop, .segb, .chip, .stat, .stone',
  '.stephead .ic, .act .ic, .patch .pi',
  '.path span, .mstats li span',
  '.motiv, .motiv *, .dock *',
].join(', ');

const UNTOUCHED = 'textarea, input, script, style';

/** Replaces the emoji in the host elements at or under a root. */
export function icoize(root: unknown): void {
  if (!(root instanceof Element)) return;
  const hosts = $$(HOSTS, root);
  if (root.matches(HOSTS)) hosts.push(root as HTMLElement);
  for (const host of hosts) {
    const walker = document.createTreeWalker(host, NodeFilter.SHOW_TEXT);
    const pieces: Text[] = [];
    while (walker.nextNode()) pieces.push(walker.currentNode as Text);
    for (const piece of pieces) if (!piece.parentElement?.closest(UNTOUCHED)) replace(piece);
  }
}

function replace(piece: Text): void {
  const text = piece.data;
  const parts: (string | Node)[] = [];
  let end = 0;
  for (const match of text.matchAll(ICO_RE)) {
    const icon = ICO.get(match[0].replace('\uFE0F', '')) ?? ICO.get(match[0]);
    if (!icon) continue;
    parts.push(text.slice(end, match.index), el(icon));
    end = match.index + match[0].length;
  }
  if (parts.length > 0) piece.replaceWith(...parts, text.slice(end));
}

/** Draws the icons of the whole page now and after every change of it, at most once a frame. */
export function startIcons(): void {
  document.body.classList.add('t2');
  icoize(document.body);
  let planned = false;
  new MutationObserver(() => {
    if (planned) return;
    planned = true;
    requestAnimationFrame(() => {
      planned = false;
      icoize(document.body);
    });
  }).observe(document.body, { childList: true, subtree: true });
}
