/*
 * Takes the examples one at a time: a typed number goes to the callback of numberInput, which
 * colours the region with the same index and moves on, or counts a miss and lets the child try
 * again. An example is left only by its right result. After the last one the card stops listening
 * and reports whether no example was missed.
 */
import { html } from '../../../common/html';
import type { ColorQuestion, Exercise } from '../../../common/question';
import { pick } from '../../../common/random';
import { exSay, exStr } from '../../content/math/exercises';
import { addCarrots } from '../../core/medals';
import { $, el, onPress } from '../../core/page';
import { speak } from '../../core/speech';
import { sBad, sGood, sWin } from '../../core/tones';
import { mark, markPart } from '../booking';
import { type Done, feedback, hintHTML, OOPS, PRAISE, wireCommon } from '../card';
import { keypadHTML, numberInput } from '../number_input';
import { colourRegion, pictureHTML } from '../regions';
import { whileShown } from '../while_shown';

/** Solve eight exercises; each right result colours a part of a picture. */
export function qColor(container: HTMLElement, question: ColorQuestion, done: Done): void {
  const { examples } = question;
  const card = el(html`<article class="qcard card typed">
    <div class="task">
      <header class="qhead"><div><h2>${question.prompt}</h2></div>
        <button class="btn soft round say" aria-label="Послушать">🔊</button></header>
      ${pictureHTML(examples)}
    </div>
    <div class="solve">
      <p class="answer"><span class="example"></span> <output class="abox"></output></p>
      ${keypadHTML()}
      <p class="count note"></p>
      <div class="fb" aria-live="polite"></div>
    </div>
    ${hintHTML(question)}
  </article>`);
  container.replaceChildren(card);
  wireCommon(card, question);
  let current = 0;
  // Examples with a miss, not wrong numbers: bookMiss runs just at the first wrong number of an
  // example, and wrong starts from 0 again with the next.
  let misses = 0;
  let wrong = 0;

  const showExample = () => {
    const example = examples[current];
    if (!example) return finish();
    wrong = 0;
    window.__LVCR = example.r;
    $('.example', card)!.textContent = `${exStr(example)} = ?`;
    $('.count', card)!.textContent = `Пример ${current + 1} из ${examples.length}`;
  };

  const finish = () => {
    detach();
    $('.example', card)!.textContent = 'Готово! 🎨';
    $('.count', card)!.textContent = '';
    card.classList.add('settled');
    sWin();
    whileShown(card, 1500, () => done(misses === 0));
  };

  // Books the example as an input question of its own, which needs no picture. The key comes from
  // its text: 0 + 1 gives 'ex-0 + 1'.
  const bookMiss = (example: Exercise, value: number) => {
    misses++;
    mark(
      {
        subj: 'math',
        kind: 'input',
        prompt: 'Реши пример',
        big: `${exStr(example)} = ?`,
        answer: example.r,
        ...(question.hint && { hint: question.hint }),
        key: `ex-${exStr(example)}`,
      },
      false,
      value,
    );
  };

  const { box, clear, refuse, detach } = numberInput(card, value => {
    const example = examples[current];
    if (!example) return;
    if (value === example.r) {
      colourRegion(card, current);
      sGood();
      if (wrong === 0) {
        markPart('math');
        addCarrots(1, box);
      }
      feedback(card, pick(PRAISE), 'good');
      // Cancels the clearing that an earlier refuse may have left waiting; it would otherwise wipe
      // digits typed for the next example.
      clear();
      current++;
      return showExample();
    }
    wrong++;
    if (wrong === 1) bookMiss(example, value);
    sBad();
    refuse();
    // The third wrong number shows the result, but current stays, so the child still has to type
    // it.
    if (wrong >= 3) feedback(card, `Ответ: ${example.r}. Найди это число на картинке!`, 'plain');
    else feedback(card, pick(OOPS), 'bad');
  });
  onPress(card, '.say', () => examples[current] && speak(exSay(examples[current]!)));
  // Must follow numberInput: with no examples finish runs at once and needs detach.
  showExample();
}
