// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { BOOKS } from '../content/reading/books';
import { defaults, openRecord } from '../core/profile';
import { speak } from '../core/speech';
import { renderReader, textHTML } from './reader';

// Nothing is spoken in these tests. The mock keeps the arguments, among them the callback for the
// end of a speech.
vi.mock('../core/speech', () => ({ speak: vi.fn(), stopSpeak: vi.fn() }));

beforeEach(() => {
  vi.mocked(speak).mockReset();
  openRecord(defaults(), null);
});

function shown(text: string, coloured = false): HTMLElement {
  const page = document.createElement('div');
  page.innerHTML = textHTML(text, coloured).text;
  return page;
}

const texts = (root: HTMLElement, selector: string) =>
  [...root.querySelectorAll(selector)].map(element => element.textContent);

// Covers marks that open a sentence, closing quotes, blanks that stay with the sentence before
// them, and a text of marks alone.
test.each([
  ['Идёт снег. Тихо!', ['Идёт снег. ', 'Тихо!']],
  ['«Кто там?» Тишина…', ['«Кто там?» ', 'Тишина…']],
  ['…И вот весна! Ура', ['…И вот весна! ', 'Ура']],
  ['Что?!» — «…» a < b & c', ['Что?!» ', '— «…» ', 'a < b & c']],
  ['...', ['...']],
])('"%s" is cut into sentences', (text, sentences) => {
  expect(texts(shown(text), '.sent')).toEqual(sentences);
});

test('no character of the books is lost, with colours or without', () => {
  // Runs over the real books, so a new text that the patterns would cut wrongly fails here.
  for (const { x } of Object.values(BOOKS).flatMap(book => book.items)) {
    expect(shown(x).textContent).toBe(x);
    expect(shown(x, true).textContent).toBe(x);
  }
});

test('a word with hyphens is one word whose parts each begin in blue', () => {
  const page = shown('Когда-нибудь Tom придёт.', true);
  // 'Tom' is missing because only Cyrillic letters make a word that can be tapped.
  expect(texts(page, '.w')).toEqual(['Когда-нибудь', 'придёт']);
  // The colours start afresh after the hyphen: 'Ко' and 'ни' are both first syllables of their
  // part.
  expect(texts(page, '.sa')).toEqual(['Ко', 'ни', 'при']);
});

test('listening goes from sentence to sentence and ends without a mark', () => {
  document.body.innerHTML = '<main></main>';
  const page = document.querySelector('main')!;
  renderReader(page, 'story', 0, () => {});
  const sentences = texts(page, '.sent');
  page.querySelector<HTMLElement>('.listen')!.click();
  const heard: (string | null)[] = [];
  for (let i = 0; i < sentences.length; i++) {
    heard.push(...texts(page, '.now'));
    // Plays the voice reaching the end of a sentence. The reader then speaks the next one, so
    // `lastCall` is a new call in each pass; after the last sentence no call is added.
    vi.mocked(speak).mock.lastCall![1]!();
  }
  expect(heard).toEqual(sentences);
  expect(texts(page, '.now')).toEqual([]);
  expect(speak).toHaveBeenCalledTimes(sentences.length);
});
