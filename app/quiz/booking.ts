import { todayStr } from '../../common/dates';
import type { Question, SubjectId } from '../../common/question';
import { qKey } from '../../common/question_difficulty';
import { perfPush } from '../core/levels';
import { S, save } from '../core/profile';

const MOST_REVIEWED = 40;
const MOST_MISTAKES = 200;
const MOST_STAR_DAYS = 60;
const MOST_TIMES = 40;
const LONGEST_MISTAKE_TEXT = 90;

/** When each question was shown, on the page's steady clock. */
const qTime = new WeakMap<Question, number>();

export function noteShown(question: Question): void {
  qTime.set(question, performance.now());
}

/** Milliseconds since the question was shown. */
export function timeShown(question: Question): number | undefined {
  const shown = qTime.get(question);
  return shown === undefined ? undefined : performance.now() - shown;
}

/** Books one answer and saves: level model, star, statistics, questions to repeat, mistakes. */
export function mark(question: Question, ok: boolean, given?: string | number): void {
  book(question, ok, given);
  save();
}

/** Books one answer. The caller saves: with an album full of drawings that takes a slow phone a second. */
export function book(question: Question, ok: boolean, given?: string | number): void {
  count(question.subj, ok);
  if (ok) S.review = S.review.filter(old => qKey(old) !== qKey(question));
  else bookMistake(question, given);
}

function count(subject: SubjectId, ok: boolean): void {
  perfPush(subject, ok);
  if (ok) starAdd();
  // A stored question may name any subject.
  const counts = Object.hasOwn(S.stats, subject) ? S.stats[subject] : undefined;
  if (counts) counts[ok ? 'ok' : 'bad'] += 1;
}

function bookMistake(question: Question, given: string | number | undefined): void {
  const repeatable = question.kind !== 'color' && question.kind !== 'sort';
  if (repeatable && !S.review.some(old => qKey(old) === qKey(question))) {
    // The record itself, not a copy: what a kind writes into it later is saved with it.
    S.review.push(question);
    if (S.review.length > MOST_REVIEWED) S.review.shift();
  }
  S.mistakes.push({
    d: todayStr(),
    s: question.subj,
    q: (question.big || question.text || question.prompt || '').slice(0, LONGEST_MISTAKE_TEXT),
    a: rightAnswer(question),
    g: given === undefined ? '' : String(given),
  });
  if (S.mistakes.length > MOST_MISTAKES) S.mistakes = S.mistakes.slice(-MOST_MISTAKES);
}

function rightAnswer(question: Question): string {
  switch (question.kind) {
    case 'choice':
    case 'input':
      return String(question.answer);
    case 'letters':
      return question.word ?? question.tokens?.join(' ') ?? '';
    case 'sort':
    case 'color':
      return '';
  }
}

/** Counts one right first answer for today. The caller saves. */
export function starAdd(): void {
  S.starLog ??= {};
  const today = todayStr();
  S.starLog[today] = (S.starLog[today] ?? 0) + 1;
  const dates = Object.keys(S.starLog).sort();
  for (const old of dates.slice(0, -MOST_STAR_DAYS)) delete S.starLog[old];
}

/** Records how long a right first answer took. The caller saves. */
export function speedAdd(ms: number): void {
  if (!(ms > 300 && ms < 120_000)) return;
  S.speed ??= [];
  S.speed.push(Math.round(ms));
  if (S.speed.length > MOST_TIMES) S.speed.shift();
}

/** Books a right first answer that is one of many on a card (a thing put in its house, a coloured region). */
export function markPart(subject: 'world' | 'math'): void {
  count(subject, true);
}
