/*
 * Checks which activities a subject offers at a level and what rounds are built from them. The
 * level is never passed to the code under test: a helper writes an age into the shared profile
 * state, and the activity list and the question builder work from that. Since this state outlives
 * a test, it is reset to defaults before each one.
 */
import { beforeEach, expect, test } from 'vitest';
import type { SubjectId } from '../../../common/question';
import { expectSound } from '../../../tests/expect_sound';
import { defaults, openRecord, S } from '../../core/profile';
import { ACTS, actsFor } from './acts';
import { buildPractice } from './practice_set';

beforeEach(() => openRecord(defaults(), null));

const ids = (subject: SubjectId, level: number) => {
  // Level 7 is played as age 12. The age stays set after the call, so `buildPractice` in the loop
  // below builds for the same level.
  S.age = level + 5;
  return actsFor(subject).map(act => act.id);
};

test.each<[SubjectId, number, string]>([
  ['rus', 7, 'dict2 tsya ne prepri nn'],
  ['rus', 8, 'tsya prepri nn oyo nnp neni stress'],
  ['lit', 5, 'story enc riddles proverbs litquiz'],
  ['lit', 6, 'enc proverbs litquiz'],
  ['math', 1, 'count ex prob color cmp'],
  ['world', 8, 'quiz'],
])('%s at level %i offers %s', (subject, level, expected) => {
  expect(ids(subject, level).join(' ')).toBe(expected);
});

/** Every activity but the books, which are read and not practised. */
test('every activity has sound questions of its own subject at every level', () => {
  for (const subject of Object.keys(ACTS) as SubjectId[]) {
    for (let level = 1; level <= 12; level++) {
      for (const id of ids(subject, level)) {
        if (id === 'story' || id === 'enc') continue;
        const questions = buildPractice(id, subject);
        // The message names the failing case, as this line runs inside three nested loops.
        expect(questions.length, `${subject} ${id} ${level}`).toBeGreaterThan(0);
        for (const question of questions) {
          expect(question.subj).toBe(subject);
          expectSound(question);
        }
      }
    }
  }
});

// The counts hold for the default profile. The `constructor` row proves that a name every plain
// object inherits is not taken for an activity, and `pic` is simply not in the map for `rus`.
test.each<[string, SubjectId, number]>([
  ['ex', 'math', 8],
  ['prob', 'math', 4],
  ['color', 'math', 1],
  ['mul', 'math', 7],
  ['letters', 'rus', 7],
  ['num', 'eng', 7],
  ['litquiz', 'lit', 6],
  ['quiz', 'world', 8],
  ['sort-animals', 'world', 1],
  ['constructor', 'math', 0],
  ['pic', 'rus', 0],
])('a round of %s (%s) has %i questions', (act, subject, count) => {
  expect(buildPractice(act, subject)).toHaveLength(count);
});
