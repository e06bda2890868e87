import { html, type Markup } from '../../common/html';
import type { Question } from '../../common/question';
import { DIFF_NAME, MEDALS, qDiff } from '../../common/question_difficulty';
import { ignoreSecondTap } from '../core/motion';
import { $, fill, onPress } from '../core/page';
import { MEDAL_SVG } from '../core/pictures';
import { canSpeak, speak } from '../core/speech';
import { written } from './formula';
import { pictureHTML } from './picture';

/** What a kind reports once: was the first answer right? */
export type Done = (firstTry: boolean) => void;

export const PRAISE = ['Отлично!', 'Умница!', 'Верно!', 'Супер!', 'Так держать!', 'Здорово!', 'Молодец!'];
export const OOPS = ['Почти! Попробуй ещё раз.', 'Не беда, подумай ещё.', 'Ой! Давай ещё разок.'];

export function diffChip(question: Question): Markup {
  const difficulty = qDiff(question);
  return html`<span class="diff d${difficulty}" title="За верный ответ с первой попытки">${DIFF_NAME[difficulty]} · +${MEDALS[difficulty]} ${MEDAL_SVG}</span>`;
}

/** A button that reads a text aloud. */
export function speaker(text: string, label: string, language?: string): Markup {
  return html`<button class="btn soft round say" data-say="${text}" ${language && html`data-lang="${language}"`} aria-label="${label}">🔊</button>`;
}

/** The card's header: task, difficulty, speaker, then the text, the picture and the large line where set. */
export function qHead(question: Question): Markup {
  const task = question.say || question.text || question.prompt;
  // What is asked by sound alone must be read where nothing can be heard.
  const big = question.big || (question.autoSay && !canSpeak(question.lang) && question.say);
  return html`<header class="qhead">
      <div><h2>${question.prompt}</h2>${diffChip(question)}</div>
      ${speaker(task, 'Послушать задание', question.say ? question.lang : undefined)}
    </header>
    ${question.text && html`<p class="qtext">${written(question.text)}</p>`}
    ${question.pic && pictureHTML(question.pic)}
    ${big && html`<div class="qbig">${written(big)}</div>`}`;
}

export function hintHTML(question: Question): Markup | '' {
  return question.hint
    ? html`<div class="qhint"><button class="btn quiet hint-open">💡 Подсказка</button><p class="hint" hidden>${written(question.hint)}</p></div>`
    : '';
}

/** Shows the hint in place of its button. */
export function openHint(card: HTMLElement): void {
  const box = $('.hint', card);
  const button = $('.hint-open', card);
  if (box) box.hidden = false;
  if (button) button.hidden = true;
  // The hint pushes the keys down; they stay within reach. What moves under the finger is not pressed.
  card.scrollIntoView?.({ block: 'nearest' });
  ignoreSecondTap();
}

/** Wires the speaker buttons and the hint of a card. */
export function wireCommon(card: HTMLElement, question: Question): void {
  onPress(card, '[data-say]', button =>
    speak(button.dataset['say'] ?? '', undefined, button.dataset['lang'] === 'en' ? 'en' : undefined),
  );
  onPress(card, '.hint-open', () => {
    openHint(card);
    speak(question.hint ?? '');
  });
}

/** The line under the answers; `tone` colours it. */
export function feedback(
  card: HTMLElement,
  text: string | Markup,
  tone: 'good' | 'bad' | 'plain',
): HTMLElement {
  const line = $('.fb', card) as HTMLElement;
  line.className = `fb ${tone}`;
  return fill(line, html`${text}`);
}
