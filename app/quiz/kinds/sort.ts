/*
 * Shows one thing at a time and waits until it is put into the house whose index it carries; a
 * wrong house leaves it where it is. missed belongs to the thing on show, misses to the whole
 * card. Medals are paid together at the end, while the booking goes thing by thing.
 */
import { html } from '../../../common/html';
import type { SortQuestion } from '../../../common/question';
import { pick } from '../../../common/random';
import { addCarrots } from '../../core/medals';
import { ignoreSecondTap, replay } from '../../core/motion';
import { $, $$, el, fill, onPress } from '../../core/page';
import { save } from '../../core/profile';
import { speak } from '../../core/speech';
import { sBad, sGood } from '../../core/tones';
import { mark, markPart } from '../booking';
import { type Done, feedback, PRAISE } from '../card';
import { whileShown } from '../while_shown';

const ALL_RIGHT_BONUS = 5;

/** Put things into their houses one by one. */
export function qSort(container: HTMLElement, question: SortQuestion, done: Done): void {
  const { items, bins } = question;
  const card = el(html`<article class="qcard card">
    <header class="qhead"><div><h2>${question.prompt}</h2></div>
      <button class="btn soft round say" aria-label="Послушать">🔊</button></header>
    <div class="item" aria-live="polite"></div>
    <div class="bins">${bins.map(
      ([name, emoji], i) =>
        html`<button class="bin" data-i="${i}"><span class="roof">${emoji}</span><b>${name}</b><span class="inside"></span></button>`,
    )}</div>
    <div class="fb" aria-live="polite"></div>
  </article>`);
  container.replaceChildren(card);
  const area = $('.item', card)!;
  let current = 0;
  let misses = 0;
  let missed = false;

  const showItem = () => {
    const item = items[current];
    if (!item) return finish();
    missed = false;
    fill(area, html`<span class="qpic">${item[1]}</span><b>${item[0]}</b>`);
  };

  const finish = () => {
    // Three things without a miss give 3 + 5 = 8; with one missed it is 3 - 1 = 2 and no bonus.
    const medals = items.length - misses + (misses === 0 ? ALL_RIGHT_BONUS : 0);
    fill(area, html`<span class="qpic">🎉</span><b>Все на своих местах!</b>`);
    for (const bin of $$<HTMLButtonElement>('.bin', card)) bin.disabled = true;
    if (medals > 0) addCarrots(medals, area);
    whileShown(card, 1300, () => done(misses === 0));
  };

  // Called only while missed is false, so a thing counts once however often it goes wrong. It is
  // booked as a choice among the houses, with a key of its own such as 'sortq-x-Кот'.
  const bookMiss = (given: string) => {
    const [name, emoji, right] = items[current]!;
    missed = true;
    misses++;
    mark(
      {
        subj: 'world',
        kind: 'choice',
        prompt: `${name} — куда это отнести?`,
        pic: emoji,
        options: bins.map(([label]) => label),
        answer: bins[right]![0],
        long: true,
        key: `sortq-${question.setId}-${name}`,
      },
      false,
      given,
    );
  };

  onPress(card, '.say', () =>
    speak(items[current] ? `${items[current]![0]}. Куда его поселим?` : question.prompt),
  );
  onPress(card, '.bin', bin => {
    const item = items[current];
    // After the last thing nothing is left to place.
    if (!item) return;
    const choice = Number(bin.dataset['i']);
    if (choice !== item[2]) {
      sBad();
      replay(bin, 'shake');
      feedback(card, 'Нет, не сюда. Подумай ещё!', 'bad');
      if (!missed) bookMiss(bins[choice]![0]);
      return;
    }
    sGood();
    $('.inside', bin)?.append(el(html`<span title="${item[0]}">${item[1]}</span>`));
    // A thing that went wrong first was booked by bookMiss and gets no second entry.
    if (!missed) markPart('world');
    save();
    feedback(card, pick(PRAISE), 'good');
    current++;
    showItem();
    // The same houses now stand there for the next thing, so a quick second tap on one would be an
    // answer to it.
    ignoreSecondTap();
  });
  showItem();
}
