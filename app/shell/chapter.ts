/*
 * Lets a child reopen texts of a book outside the daily adventure. Without an item number it draws
 * the list; with one it shows the reader, then the questions on the text, then a closing card that
 * leads to drawing or back to the list. Moves between list and item go through the router, while
 * the three stages of an item share one container. Reading progress is only read here, never
 * changed.
 */
import { html } from '../../common/html';
import { BOOKS, bookQs } from '../content/reading/books';
import { bookSt } from '../content/reading/contents';
import { enter } from '../core/motion';
import { app, fill, focusHeading, onPress } from '../core/page';
import { TIMKA } from '../core/pictures';
import type { BookId } from '../core/profile';
import { go } from '../core/router';
import type { ScreenArgs } from '../core/screens';
import { sWin } from '../core/tones';
import { type QuizResult, runQuiz } from '../quiz/quiz';
import { renderReader } from './reader';

/** A book's list, or one of its items to read again. Only the daily adventure moves a book on. */
export function renderChapter({ book = 'story', i }: ScreenArgs['chapter'] = {}): void {
  // The test is for undefined because 0 is a valid number, that of the first item.
  if (i === undefined) renderList(book);
  else renderItem(book, i);
}

function renderList(book: BookId): void {
  const { t, ic, unit, items } = BOOKS[book];
  // With a count of 2, items 0 and 1 are marked as read, item 2 is open as the next one, and those
  // from 3 on are locked and disabled.
  const { count } = bookSt(book);
  const root = fill(
    app(),
    html`<div>
      <header class="stephead"><span class="ic">${ic}</span><div><h1>${t}</h1>
        <p>Открыто то, что уже прочитано, и следующее</p></div></header>
      <div class="acts">${items.map((item, i) => {
        const locked = i > count;
        return html`<button class="act" data-i="${i}" ${locked && html`disabled`}>
          <span class="ic">${i < count ? '✅' : locked ? '🔒' : '📖'}</span>
          <span><b>${unit} ${i + 1}</b><small>${locked ? 'Откроется позже' : item.t}</small></span>
        </button>`;
      })}</div>
    </div>`,
  );
  onPress(root, '.act', item => go('chapter', { book, i: Number(item.dataset['i']) }));
}

function renderItem(book: BookId, i: number): void {
  // The reader, the quiz and the closing card follow each other in this one element.
  const place = document.createElement('div');
  place.className = 'lesson';
  app().replaceChildren(place);
  renderReader(place, book, i, () => {
    // The reader may have been left scrolled down, and the questions start at the top.
    scrollTo(0, 0);
    runQuiz(place, bookQs(book, i), { onDone: result => showEnd(place, book, i, result) });
  });
}

/**
 * Finishing an item here leaves the book's position alone, so reading again neither opens the next
 * item nor counts as a new one.
 */
function showEnd(place: HTMLElement, book: BookId, i: number, { ok, total }: QuizResult): void {
  const item = BOOKS[book].items[i]!;
  sWin();
  fill(
    place,
    html`<section class="card middle">
      <div class="hop">${TIMKA(120, 'wow')}</div>
      <h1>Прочитано!</h1>
      <p>Верно с первого раза: ${ok} из ${total}</p>
      <div class="actions">
        <button class="btn draw">🎨 Нарисовать</button>
        <button class="btn soft list">← К списку</button>
      </div>
    </section>`,
  );
  enter(place.firstElementChild as HTMLElement);
  focusHeading(place);
  // The studio gets the item's drawing task and the same form of title that the adventure's
  // drawing step uses.
  onPress(place, '.draw', () => go('studio', { prompt: item.d, title: `${item.t}: ${item.d}` }));
  onPress(place, '.list', () => go('chapter', { book }));
}
