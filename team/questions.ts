/** Shows any question of any generator and level, as a child sees it. For the team only, never in the built game. */
import '../app/styles/base.css';
import '../app/styles/parts.css';
import './team.css';
import { ENG_GEN } from '../app/content/english/questions';
import {
  colorQ,
  compareQ,
  countQ,
  divQ,
  exQ,
  fracQ,
  mulLvl,
  mulQ,
  mulSumQ,
  numCmpQ,
} from '../app/content/math/arithmetic';
import { hmQ } from '../app/content/math/higher';
import { HM, type HmType } from '../app/content/math/higher_tasks';
import { problemQ } from '../app/content/math/problems';
import { BOOKS, bookQs } from '../app/content/reading/books';
import { LITQ, LITQ_HI, PROV, RIDDLES } from '../app/content/reading/quiz_rows';
import { litHiQ, litQ, provQ, riddleQ } from '../app/content/reading/reading_questions';
import { RUS_GEN } from '../app/content/russian/rus_gen';
import { RUS_HI } from '../app/content/russian/rus_hi';
import { readWordQ } from '../app/content/russian/word_questions';
import { BANKS } from '../app/content/school/banks';
import { SORTS } from '../app/content/world/sorts';
import { rowQ, sortQ, worldQuiz } from '../app/content/world/world_quiz';
import { $, app, el, fill } from '../app/core/page';
import { startVoices } from '../app/core/speech';
import { renderQ } from '../app/quiz/quiz';
import { html } from '../common/html';
import type { Question } from '../common/question';

/** Questions that may be drawn, or all the written ones in their order. */
type Source = ((level: number) => Question) | readonly Question[];

const named = (prefix: string, generators: Record<string, (level: number) => Question>) =>
  Object.entries(generators).map(([name, draw]) => [`${prefix}: ${name}`, draw] as const);

const SOURCES = new Map<string, Source>([
  ...named('Математика', {
    exQ,
    compareQ,
    numCmpQ,
    countQ,
    colorQ,
    fracQ,
    problemQ,
    divQ,
    mulQ: level => mulQ(mulLvl(level)),
    mulSumQ: level => mulSumQ(mulLvl(level)),
  }),
  ...Object.keys(HM).map(
    type => [`Старшая математика: ${type}`, (level: number) => hmQ(level, type as HmType)] as const,
  ),
  ...named('Русский', RUS_GEN),
  ...named('Старший русский', RUS_HI),
  ...named('Английский', ENG_GEN),
  ['Чтение: слова', readWordQ],
  ['Чтение: загадки', RIDDLES.map(riddleQ)],
  ['Чтение: пословицы', PROV.map(provQ)],
  ['Чтение: писатели', LITQ.map(litQ)],
  ['Чтение: старшие', LITQ_HI.map(litHiQ)],
  ...(['story', 'enc'] as const).map(
    id => [`Книга: ${BOOKS[id].t}`, BOOKS[id].items.flatMap((_, i) => bookQs(id, i))] as const,
  ),
  ['Мир: вопросы', level => worldQuiz(level, 1)[0]!],
  ...SORTS.map(set => [`Мир: ${set.t}`, () => sortQ(set)] as const),
  ...Object.entries(BANKS).map(
    ([subject, rows]) => [`Школа в мире: ${subject}`, rows.map((row, i) => rowQ(row, subject + i))] as const,
  ),
]);

let place = 0;

function next(): void {
  const source = SOURCES.get($<HTMLSelectElement>('#source')!.value)!;
  const level = Number($<HTMLInputElement>('#level')!.value);
  const question = typeof source === 'function' ? source(level) : source[place++ % source.length]!;
  $('#record')!.textContent = JSON.stringify(question, null, 2);
  renderQ($('#question')!, question, next);
}

fill(
  app(),
  html`<form class="team-bar">
      <label class="field">Откуда <select id="source">${[...SOURCES.keys()].map(name => html`<option>${name}</option>`)}</select></label>
      <label class="field">Уровень <input id="level" type="number" min="1" max="12" value="3"></label>
      <button class="btn">Другой вопрос</button>
    </form>
    <div id="question"></div>
    <details><summary>Запись вопроса</summary><pre id="record"></pre></details>`,
);
startVoices();
app().append(
  el(
    html`<p class="note">Ответы здесь никуда не записываются надолго: откройте страницу в отдельном окне браузера.</p>`,
  ),
);
$('form')!.addEventListener('submit', event => {
  event.preventDefault();
  next();
});
$('#source')!.addEventListener('change', () => {
  place = 0;
  next();
});
next();
