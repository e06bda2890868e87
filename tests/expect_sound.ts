import { expect } from 'vitest';
import type { Question } from '../common/question';

/** What holds for every question: its answer is there once, fits the keypad and outlives being stored. */
export function expectSound(question: Question): void {
  // Many thousands of questions pass here, and a call of `expect` costs more than all that it would look at.
  const fault = faultOf(question);
  if (fault) expect.fail(`${fault}: ${JSON.stringify(question)}`);
}

function faultOf(question: Question): string | undefined {
  if (!question.prompt || !question.key) return 'no prompt or no key';
  if (!isStorable(question)) return 'a value that cannot be stored';
  if (/undefined|NaN|Infinity/.test(JSON.stringify(question))) return 'a text made of no value';
  switch (question.kind) {
    case 'choice': {
      const { options, answer } = question;
      if (options.length < 2) return 'nothing to choose from';
      if (new Set(options).size < options.length) return 'an option stands there twice';
      return options.includes(answer) ? undefined : 'the answer is not among the options';
    }
    case 'input': {
      const { answer } = question;
      return Number.isInteger(answer) && answer >= 0 && answer <= 999999
        ? undefined
        : 'no whole number to type';
    }
    case 'letters':
      return Boolean(question.word) === Boolean(question.tokens?.length) ? 'not one row to build' : undefined;
    case 'color': {
      const results = new Set(question.examples.map(exercise => exercise.r));
      return question.examples.length === 8 && results.size === 8 ? undefined : 'not eight results';
    }
    case 'sort':
      return question.items.some(([, , bin]) => !question.bins[bin]) ? 'a thing without a house' : undefined;
  }
}

/** Whether it is the same when it comes back from storage, where a number that is none turns into null. */
function isStorable(value: unknown): boolean {
  if (typeof value === 'number') return Number.isFinite(value);
  if (Array.isArray(value)) return value.every(part => part !== undefined && isStorable(part));
  return typeof value !== 'object' || !value || Object.values(value).every(isStorable);
}
