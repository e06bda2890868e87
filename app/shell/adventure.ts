/*
 * Runs the daily adventure: it draws the step at which the stored plan stands and moves the plan
 * on when that step's activity ends. renderAdventure copies the plan into begun and picks a
 * renderer from RENDER; the renderer fills the frame made by stepShell and ends, directly or after
 * a chain of callbacks, in nextStep. That function compares the stored plan with begun, advances
 * it, saves and renders again. The last step marks the plan done, after which opening the
 * adventure leads home.
 */
import { html } from '../../common/html';
import { type Question, uniqueGen } from '../../common/question';
import { qKey } from '../../common/question_difficulty';
import { pick } from '../../common/random';
import { engDaily } from '../content/english/eng_daily';
import { colorQ, exQ } from '../content/math/arithmetic';
import { mathDaily } from '../content/math/math_daily';
import { BOOKS, bookQs } from '../content/reading/books';
import { bookSt } from '../content/reading/contents';
import { rusDaily } from '../content/russian/rus_daily';
import { readWordQ } from '../content/russian/word_questions';
import { sortQ, sortsFor, worldQuiz } from '../content/world/world_quiz';
import { g, L } from '../core/levels';
import { addCarrots } from '../core/medals';
import { confetti, enter } from '../core/motion';
import { $, app, el, fill, focusHeading } from '../core/page';
import { type DayPlan, S, save } from '../core/profile';
import { go } from '../core/router';
import { speak, stopSpeak } from '../core/speech';
import { CUR, curW, heroPic, TH } from '../core/themes';
import { sWin } from '../core/tones';
import { runQuiz } from '../quiz/quiz';
import { checkAwards } from './awards';
import { ensureDay, STEPS, type StepId } from './day_plan';
import { MEDALS_FOR_DRAWING, saveDrawing } from './drawing/album';
import { makePad } from './drawing/pad';
import { renderReader } from './reader';
import './adventure.css';

const MEDALS_FOR_BREAK = 2;
const MEDALS_FOR_DAY = 20;
const REVIEWED = 3;

/** The plan as the open step began. */
let begun: DayPlan | undefined;

/** Renders the step that the day stands at. */
export function renderAdventure(): void {
  const plan = ensureDay();
  // This must be a copy, because ensureDay returns the stored object itself. The same object would
  // match itself in nextStep even after its step had changed.
  begun = { ...plan };
  if (plan.done) return go('home');
  // A step number outside STEPS falls back to the finish.
  RENDER[STEPS[plan.step]?.id ?? 'finish'](plan);
}

/** Moves the day one step on, unless another window has done so, or has begun a new day. */
export function nextStep(): void {
  const { today } = S;
  // If the step began at 4 and the stored plan already says 5, it stays 5 and the render below
  // shows step 5. The cap keeps the number on the last entry of STEPS.
  if (today && today.date === begun?.date && today.step === begun.step)
    today.step = Math.min(today.step + 1, STEPS.length - 1);
  save();
  stopSpeak();
  scrollTo(0, 0);
  renderAdventure();
  enter(app().firstElementChild as HTMLElement | null);
  focusHeading(app());
}

/** The frame of a step: the way so far, the head. Returns the empty body for the step's activity. */
function stepShell(id: StepId, subtitle: string): HTMLElement {
  // StepId is derived from STEPS, so the search finds an entry for each id. The index also splits
  // the path: smaller ones are done, the equal one is now.
  const now = STEPS.findIndex(step => step.id === id);
  const { ic, t } = STEPS[now]!;
  fill(
    app(),
    html`<section class="lesson">
      <div class="path" role="img" aria-label="Шаг ${now + 1} из ${STEPS.length}">
        ${STEPS.map((step, i) => html`<span class="${i < now ? 'done' : i === now ? 'now' : ''}" title="${step.t}">${step.ic}</span>`)}
      </div>
      <header class="stephead"><span class="ic">${ic}</span><div><h1>${t}</h1><p>${subtitle}</p></div></header>
      <div class="step-body"></div>
    </section>`,
  );
  return $('.step-body', app())!;
}

/** Identities of the questions that a day's adventure has asked. */
const askedOn = new WeakMap<DayPlan, Set<string>>();
/** Some banks are small: a set that repeats a question is dealt anew only so often. */
const DEALS = 6;

/** Asks a step's questions, if possible none twice and none that an earlier step has asked. */
function quizStep(plan: DayPlan, id: StepId, subtitle: string, deal: () => readonly Question[]): void {
  // The set belongs to the plan object, so it starts empty for a new day's plan and also after a
  // reload.
  const asked = askedOn.get(plan) ?? new Set();
  let questions = deal();
  // The union reaches asked.size + questions.length only if each dealt key is new and none occurs
  // twice. With 3 asked and 5 dealt, one repeat gives 7 instead of 8, and the loop deals again. It
  // is a function because questions changes with each deal.
  const withAsked = () => new Set([...asked, ...questions.map(qKey)]);
  // The deal above counts as the first, so there are at most six. The last one is asked even if it
  // still repeats something.
  for (let i = 1; i < DEALS && withAsked().size < asked.size + questions.length; i++) questions = deal();
  askedOn.set(plan, withAsked());
  runQuiz(stepShell(id, subtitle), questions, { onDone: nextStep });
}

const RENDER: Record<StepId, (plan: DayPlan) => void> = {
  review: plan =>
    quizStep(plan, 'review', 'Вспоминаем то, что уже знаем. Повторенье — мать ученья!', reviewQs),
  read: readStep,
  draw: drawStep,
  math: mathStep,
  break: breakStep,
  rus: plan => quizStep(plan, 'rus', `Пять заданий · уровень ${L('rus')}`, () => rusDaily(L('rus'))),
  world: plan => quizStep(plan, 'world', 'Разложи по домикам и ответь на вопросы', worldQs),
  eng: plan => quizStep(plan, 'eng', `English · уровень ${L('eng')}`, () => engDaily(L('eng'))),
  finish: finishStep,
};

/** The oldest mistakes, topped up with fresh questions. */
export function reviewQs(): Question[] {
  // These are functions, so a question is generated only when a gap has to be filled. Their order
  // decides which subject fills first.
  const fresh = [
    () => exQ(L('math')),
    () => pick(rusDaily(L('rus'))),
    () => worldQuiz(L('world'), 1)[0]!,
    () => pick(engDaily(L('eng'))),
  ];
  // Copies: the stored question must not change while it is asked again.
  const questions: Question[] = S.review.slice(0, REVIEWED).map(old => structuredClone(old));
  // With one stored mistake, a maths and a Russian question follow; with three, nothing is added.
  // At most three entries are used, so the index stays inside the list.
  for (let i = 0; questions.length < REVIEWED; i++) questions.push(fresh[i]!());
  return questions;
}

function readStep({ book, chapter }: DayPlan): void {
  const { t, unit, items } = BOOKS[book];
  const body = stepShell('read', `${t} · ${unit.toLowerCase()} ${chapter + 1} из ${items.length}`);
  // The callbacks form a chain: the reader ends in ask, the quiz on the text ends in turnPage, and
  // that ends in nextStep. All of them reuse the same body, so the frame of the step stays in
  // place.
  const read = () => {
    renderReader(body, book, chapter, ask);
    enter(body);
    focusHeading(body);
  };
  const ask = () => runQuiz(body, bookQs(book, chapter), { onDone: turnPage });
  const turnPage = () => {
    // The next position wraps to 0 after the last item, while count goes on growing. The list in
    // chapter.ts opens items by count, so a book that starts over stays open.
    const position = bookSt(book);
    position.next = (chapter + 1) % items.length;
    position.count++;
    save();
    nextStep();
  };
  // Up to reading level 2, three single-word questions come before the text.
  if (L('lit') > 2) read();
  else runQuiz(body, uniqueGen(readWordQ, 3, L('lit')), { onDone: read });
}

function drawStep(plan: DayPlan): void {
  const item = BOOKS[plan.book].items[plan.chapter]!;
  makePad(
    stepShell('draw', `Рисунок попадёт в твой альбом. +${MEDALS_FOR_DRAWING} ${curW(MEDALS_FOR_DRAWING)}!`),
    {
      prompt: item.d,
      skip: 'Пропустить',
      // Saving stores the drawing and pays for it before the day moves on; skipping only moves the
      // day on.
      onSave: picture => {
        saveDrawing(picture, `${item.t}: ${item.d}`);
        sWin();
        nextStep();
      },
      onSkip: nextStep,
    },
  );
}

function mathStep(plan: DayPlan): void {
  const level = L('math');
  // Today's date joins S.days only at the finish, so the choice stays the same while the day's
  // plan is under way. At level 3, 4 finished days give the colouring and 5 give the mixed set.
  const colouring = level <= 5 && S.days.length % 2 === 0;
  quizStep(plan, 'math', `${colouring ? 'Раскраска-пример' : 'Примеры и задачи'} · уровень ${level}`, () =>
    colouring ? [colorQ(level)] : mathDaily(level),
  );
}

function worldQs(): Question[] {
  const level = L('world');
  if (level >= 8) return worldQuiz(level, 6);
  const sets = sortsFor(level);
  // The sets take turns by finished days: with 7 days and 3 sets, 7 % 3 picks the set at index 1.
  const set = sets[S.days.length % sets.length]!;
  // Levels 5 to 7 get one sorting task and three quiz questions, lower levels one and two. From
  // level 8 on, the early return above gives six quiz questions and no sorting.
  return [sortQ(set, 6), ...worldQuiz(level, level >= 5 ? 3 : 2)];
}

/** A minute of moving about; the button works at any moment. */
function breakStep(): void {
  const { brk, brkTitle } = TH();
  const card = el(html`<article class="card middle warm-up">
    <div class="hop">${heroPic(S.hero, 170, true)}</div>
    <ul>${brk.map(line => html`<li>${line}</li>`)}</ul>
    <div class="countdown" role="timer">60</div>
    <button class="btn big">${g('Я размялась!', 'Я размялся!')} →</button>
  </article>`);
  stepShell('break', brkTitle).append(card);
  // Each line is spoken without its first word, up to the first space. A line without a space is
  // spoken whole, since indexOf gives -1 and the slice starts at 0.
  speak(`Зарядка! ${brk.map(line => line.slice(line.indexOf(' ') + 1)).join('. ')}.`);

  const countdown = $('.countdown', card)!;
  let seconds = 60;
  const clock = setInterval(() => {
    // The clock only changes the display and never moves the day on. It stops at zero, or at the
    // next tick after the card has left the page by some other way than the button.
    seconds--;
    countdown.textContent = seconds > 0 ? String(seconds) : '🎉';
    if (seconds <= 0 || !card.isConnected) clearInterval(clock);
  }, 1000);
  const ready = $<HTMLButtonElement>('.btn', card)!;
  // The once option keeps a second click from paying again or calling nextStep again.
  ready.addEventListener(
    'click',
    () => {
      clearInterval(clock);
      addCarrots(MEDALS_FOR_BREAK, ready);
      nextStep();
    },
    { once: true },
  );
}

/** Closes the day before it pays, so that it never pays twice. */
function finishStep(plan: DayPlan): void {
  plan.done = true;
  // The date goes in at most once and before checkAwards, so awards that count days or a streak
  // already see today.
  if (!S.days.includes(plan.date)) S.days.push(plan.date);
  save();
  // The payment comes before the card is built, so the total shown there includes it.
  addCarrots(MEDALS_FOR_DAY);
  confetti();
  sWin();
  checkAwards();
  fill(
    stepShell('finish', ''),
    html`<article class="card middle">
      <div class="hop">${heroPic(S.hero, 170, true)}</div>
      <h2>Ура, ${S.name}! Приключение пройдено!</h2>
      <p>+${MEDALS_FOR_DAY} ${curW(MEDALS_FOR_DAY)} за целый день. У тебя уже ${S.carrots} ${CUR()}</p>
      <p class="note">Завтра — новое чтение и новые задания. А в рисовалке можно купить новые цвета и наклейки!</p>
      <div class="actions"><button class="btn soft" data-go="studio">🎨 Рисовалка</button>
        <button class="btn" data-go="home">🏠 Домой</button></div>
    </article>`,
  );
  speak(`Ура! Приключение пройдено! Ты ${g('большая умница', 'большой молодец')}!`);
}
