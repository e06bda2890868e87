/*
 * Shows one item of a book as sentences and words in nested spans, for the child to read or to
 * hear. `textHTML` does the cutting without losing a character, and the spans carry what the
 * handlers need: a sentence its index, a word its spelling. Listening is a chain in which the end
 * of one sentence starts the next, with a class marking the current one. The font size is kept in
 * the profile, while the colouring lasts only as long as the screen.
 */
import { html, type Markup } from '../../common/html';
import { clamp } from '../../common/numbers';
import { BOOKS } from '../content/reading/books';
import { syllables } from '../content/russian/syllables';
import { g, L } from '../core/levels';
import { $, $$, fill, onPress } from '../core/page';
import { type BookId, S, save } from '../core/profile';
import { speak, stopSpeak } from '../core/speech';
import './reader.css';

const SMALLEST = 20;
const LARGEST = 44;

/** Up to the closing marks with a quote sign and the blanks after them. Marks may also open a sentence: «…И вот». */
const SENTENCE = /[.!?…]*[^.!?…]+[.!?…]*[»"]?\s*|[.!?…]+/g;
/**
 * The outer group captures, so `split` keeps the words and puts them at odd places: 'Идёт снег.'
 * becomes '', 'Идёт', ' ', 'снег', '.'. Another capturing group would upset this; the inner one is
 * non-capturing for that reason.
 */
const WORD = /([А-Яа-яЁё]+(?:-[А-Яа-яЁё]+)*)/;

/** A text cut into sentences and words that can be tapped; words may be coloured by syllables. */
export function textHTML(text: string, coloured: boolean): Markup {
  // `match` gives null for an empty text, which then has no sentences.
  const sentences = text.match(SENTENCE) ?? [];
  return html`${sentences.map(
    (sentence, i) =>
      html`<span class="sent" data-i="${i}">${sentence
        .split(WORD)
        .map((piece, at) => (at % 2 ? wordHTML(piece, coloured) : piece))}</span>`,
  )}`;
}

const wordHTML = (word: string, coloured: boolean) =>
  html`<span class="w" data-w="${word}">${coloured ? syllablesHTML(word) : word}</span>`;

/**
 * `at` counts from zero in each part between hyphens, so each part begins with the `sa` colour.
 * The hyphen itself stays outside the coloured spans.
 */
const syllablesHTML = (word: string) =>
  word
    .split('-')
    .map((part, i) => [
      i > 0 && '-',
      syllables(part).map((syllable, at) => html`<span class="${at % 2 ? 'sb' : 'sa'}">${syllable}</span>`),
    ]);

/** Shows one item of a book to read aloud; `done` runs when the child has read it. */
export function renderReader(container: HTMLElement, book: BookId, i: number, done: () => void): void {
  const { unit, items } = BOOKS[book];
  const item = items[i]!;
  // The youngest levels start with colours on; the button can change that for this screen.
  let coloured = L('lit') <= 2;
  const root = fill(
    container,
    html`<article class="card reader">
      <h1><small>${unit} ${i + 1}.</small> ${item.t}</h1>
      <p class="tip">Прочитай ${g('сама', 'сам')} вслух 👀. Если слово трудное — нажми на него, и зайчик его прочитает.</p>
      <div class="reader-tools">
        <button class="chip colours">🌈 По слогам</button>
        <button class="chip" data-step="-2" aria-label="Мельче">A−</button>
        <button class="chip" data-step="2" aria-label="Крупнее">A+</button>
        <button class="chip listen">🔊 Послушать целиком</button>
      </div>
      <div class="text" lang="ru"></div>
      <button class="btn big read">${g('Я прочитала!', 'Я прочитал!')} →</button>
    </article>`,
  );
  const text = $('.text', root) as HTMLElement;

  // Takes the mark off wherever it is before setting it, so one element at most has it. Called
  // without an element, it only clears.
  const light = (name: string, lit?: Element | null) => {
    for (const each of $$(`.${name}`, text)) each.classList.remove(name);
    lit?.classList.add(name);
  };

  function draw(): void {
    // Replaces all the spans, so marks on a word or sentence are lost. Listening can go on,
    // because `listen` finds the next sentence by its index and not by a kept element.
    fill(text, textHTML(item.x, coloured));
    text.style.fontSize = `${S.settings.fs}px`;
    const button = $('.colours', root)!;
    button.classList.toggle('on', coloured);
    button.setAttribute('aria-pressed', String(coloured));
  }

  function listen(from: number): void {
    // The chain stops when the index runs past the last sentence or when the text has left the
    // page. Without the second check, a late callback would go on reading a screen that is gone.
    const sentence = text.isConnected ? $(`.sent[data-i="${from}"]`, text) : null;
    light('now', sentence);
    if (sentence) speak(sentence.textContent, () => listen(from + 1));
  }

  // The listener sits on the container, which `draw` refills but does not replace, so it works for
  // words drawn later too.
  text.addEventListener('click', event => {
    const word = (event.target as Element).closest<HTMLElement>('.w');
    if (!word) return;
    // A tapped word ends listening to the whole text.
    light('now');
    light('heard', word);
    speak(word.dataset['w']!);
  });
  onPress(root, '.colours', () => {
    coloured = !coloured;
    draw();
  });
  onPress(root, '[data-step]', button => {
    // At 44 a press on the larger size leaves 44. Only the style is changed, so colours and marks
    // stay.
    S.settings.fs = clamp(S.settings.fs + Number(button.dataset['step']), SMALLEST, LARGEST);
    save();
    text.style.fontSize = `${S.settings.fs}px`;
  });
  onPress(root, '.listen', () => listen(0));
  onPress(root, '.read', () => {
    stopSpeak();
    done();
  });
  draw();
}
