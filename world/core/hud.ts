import type { Markup } from '../../common/html';

/** The page's fixed elements are found by their ids; world.html holds them all. */
export function pagePart(id: string): HTMLElement {
  const element = document.getElementById(id);
  if (!element) throw new Error(`world.html has no #${id}`);
  return element;
}

/** No line ends between a number and its unit or ending: "600 с", "1-м". */
const WITH_NUMBER = /(\d+(?: с|-[а-яё]+)(?![а-яё]))/;

const wrap = (text: string): (string | Node)[] =>
  text.split(WITH_NUMBER).map((part, i) => {
    if (i % 2 === 0) return part;
    const whole = document.createElement('span');
    whole.style.whiteSpace = 'nowrap';
    whole.textContent = part;
    return whole;
  });

function parse({ text }: Markup): DocumentFragment {
  const parsed = document.createRange().createContextualFragment(text);
  if (!WITH_NUMBER.test(text)) return parsed;
  const walker = document.createTreeWalker(parsed, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  for (const each of texts) if (WITH_NUMBER.test(each.data)) each.replaceWith(...wrap(each.data));
  return parsed;
}

/** A place brings its own parts of the page: they stand before a shared one, or in an area. */
export function addBefore(id: string, markup: Markup): void {
  pagePart(id).before(parse(markup));
}

/** Where on the screen it belongs; styles/screen.css tells who stands where. */
type Area = 'score' | 'notes' | 'middle' | 'right' | 'side' | 'screen';

export function addTo(area: Area, markup: Markup): void {
  pagePart(area).append(parse(markup));
}

/** Over all of it, as a dialog that waits for an answer. */
export function addCover(markup: Markup): void {
  document.body.append(parse(markup));
}

export function fill(element: HTMLElement, markup: Markup): void {
  element.replaceChildren(parse(markup));
}

/** A button that keeps the focus would be pressed again by the next Space, which is a jump. */
export function onTap(button: HTMLElement, work: () => void): void {
  button.addEventListener('click', () => {
    button.blur();
    work();
  });
}

/** Finger or mouse may slide off: it stays with the element until it is lifted. A program's press can't be kept so. */
export function keepPointer(element: HTMLElement, { isTrusted, pointerId }: PointerEvent): void {
  if (isTrusted) element.setPointerCapture(pointerId);
}

/** What is pressed on a panel is not meant for the world behind it; only Escape leads out from everywhere. */
export function keepPresses(panel: HTMLElement): void {
  panel.addEventListener('pointerdown', event => event.stopPropagation());
  panel.addEventListener('keydown', event => {
    if (event.code !== 'Escape') event.stopPropagation();
  });
}

/** Changes the page only where the text differs: this is called every frame. */
export function setText(element: HTMLElement, text: string): void {
  if (element.textContent !== text) element.replaceChildren(...wrap(text));
}

interface Message {
  text: string;
  /** Seconds that it still has. */
  time: number;
  /** The next remark may take its place at once. */
  isRemark?: true;
  /** Nothing takes its place: it goes on after whatever is told meanwhile. */
  isNews?: true;
}

/** The first one stands there, the others wait for its end. */
const messages: Message[] = [];
let notices: readonly string[] = [];

/** One line for the child, near the bottom. A new message takes the place of the old one. */
export function showMsg(text: string, seconds = 0): void {
  messages.splice(0, messages[0]?.isNews ? 0 : 1, { text, time: seconds || 3.5 });
  tellAll();
}

/** The message that stands there must be read too, and will still be true: it goes on after this one. */
export function showFirst(text: string, seconds: number): void {
  messages.splice(0, messages[0]?.text === text ? 1 : 0, { text, time: seconds });
  tellAll();
}

/** A passing word, of which many may come in a row. A message that is being read keeps its place. */
export function remark(text: string, seconds: number): void {
  if (messages[0] && !messages[0].isRemark) return;
  messages.splice(0, 1, { text, time: seconds, isRemark: true });
  tellAll();
}

/** News that will still be true later: waits until the line is free. */
export function showNext(text: string, seconds: number): void {
  if (messages.some(message => message.text === text)) return;
  messages.push({ text, time: seconds, isNews: true });
  tellAll();
}

/** The child has done what it was told. */
export function forgetMsg(): void {
  messages.length = 0;
  tellAll();
}

/** What waits would come too late, and so would what stands there if it came back. */
export function forgetNext(): void {
  messages.splice(1);
  delete messages[0]?.isNews;
}

/** What the main page tells now. It mostly answers the message, and stands below it. */
export function showNotices(texts: readonly string[]): void {
  notices = texts;
  tellAll();
}

function tellAll(): void {
  const lines = notices.map(text => lineOf('notice', wrap(text)));
  if (messages[0]) lines.unshift(lineOf('message', withSigns(messages[0].text)));
  pagePart('msg').replaceChildren(...lines);
  pagePart('msg').hidden = lines.length === 0;
}

function lineOf(kind: 'message' | 'notice', parts: readonly (string | Node)[]): HTMLElement {
  const line = document.createElement('div');
  line.className = kind;
  line.append(...parts);
  return line;
}

const withSigns = (text: string) =>
  text.split(/(❔)/).flatMap(part => (part === '❔' ? helpSign() : wrap(part)));

/** It is white: as on its button it needs a ground of its own. */
function helpSign(): HTMLElement {
  const sign = document.createElement('b');
  sign.textContent = '❔';
  return sign;
}

export function tickMessage(dt: number): void {
  const message = messages[0];
  if (!message) return;
  message.time -= dt;
  if (message.time > 0) return;
  messages.shift();
  tellAll();
}

let hint = '';

/** What E would do now, or an empty text for nothing. Called every frame. */
export function setActHint(text: string): void {
  if (text === hint) return;
  hint = text;
  pagePart('acthint').replaceChildren(...wrap(text));
  pagePart('acthint').hidden = text === '';
  pagePart('actb').hidden = text === '';
}
