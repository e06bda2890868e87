import { describe, expect, it } from 'vitest';
import { type Question, uniqueGen } from '../../../common/question';
import { expectSound } from '../../../tests/expect_sound';
import { engDaily } from './eng_daily';
import { GRAM } from './grammar';
import { PHR } from './phrases';
import { ENG_GEN, enPool } from './questions';
import { SENT } from './sentences';
import { CALENDAR, EN, NUMS } from './words';

const LEVELS = Array.from({ length: 12 }, (_, i) => i + 1);

function countBy(values: number[]): number[] {
  const counts: number[] = [];
  for (const value of values) counts[value] = (counts[value] ?? 0) + 1;
  return Object.values(counts);
}

function draws(activity: keyof typeof ENG_GEN, level: number, n = 200): Question[] {
  return Array.from({ length: n }, () => ENG_GEN[activity](level));
}

describe('the tables', () => {
  it('spread over the levels as planned', () => {
    expect(countBy(EN.map(row => row[3]))).toEqual([13, 25, 23, 21, 15, 4, 2]);
    expect(countBy(GRAM.map(row => row[0]))).toEqual([7, 6, 7, 7, 5, 5, 5, 5, 5]);
    expect(countBy(SENT.map(row => row[0]))).toEqual([5, 5, 4]);
    expect(
      countBy(PHR.flatMap(([, , [from, to]]) => LEVELS.filter(level => from <= level && level <= to))),
    ).toEqual([2, 3, 7, 9, 10, 11, 9]);
    expect(NUMS).toHaveLength(21);
  });

  it('translate each word in one way', () => {
    expect(new Set(EN.map(row => row[0])).size).toBe(103);
    expect(new Set(EN.map(row => row[1])).size).toBe(103);
  });

  it('give three different options and one gap', () => {
    for (const options of [...PHR.map(row => row[1]), ...GRAM.map(row => row[2])]) {
      expect(new Set(options).size, options.join()).toBe(3);
    }
    for (const [, sentence] of GRAM) expect(sentence.match(/___/g), sentence).toHaveLength(1);
    for (const [, words] of SENT) expect(new Set(words).size).toBe(words.length);
  });
});

describe('every English question', () => {
  /** Answers from the tables, by what the card shows or says. */
  const meaning = new Map(EN.map(([en, ru]) => [en, ru]));
  const picture = new Map(EN.map(([en, , pic]) => [en, pic]));

  it.each(Object.keys(ENG_GEN) as (keyof typeof ENG_GEN)[])('of %s is sound at all levels', activity => {
    for (const level of LEVELS) {
      for (const question of draws(activity, level)) {
        expectSound(question);
        expect(question).toMatchObject({ subj: 'eng', lang: 'en' });
        if (question.kind === 'choice') expect(question.options, question.key).toHaveLength(3);
      }
    }
  });

  it('has one option that fits the picture', () => {
    for (const level of LEVELS) {
      for (const question of [...draws('pic', level), ...draws('listen', level)]) {
        if (question.kind !== 'choice') continue;
        const word = String(question.after);
        const shown = picture.get(word);
        const fitting = question.options.filter(option => (picture.get(option) ?? option) === shown);
        expect(fitting, question.key).toEqual([question.answer]);
        if (level < 10) expect(shown).not.toBe(CALENDAR);
      }
    }
  });

  it.each([
    ['spring', 'summer'],
    ['red', 'green'],
    ['green', 'yellow'],
    ['orange', 'red'],
    ['blue', 'purple'],
  ])('offers no %s beside %s, which many see alike', (...alike) => {
    const asked = [1, 4]
      .flatMap(level => [...draws('pic', level, 2000), ...draws('listen', level, 2000)])
      .filter(({ after }) => alike.includes(String(after)));
    expect(asked.length).toBeGreaterThan(0);
    for (const question of asked) {
      const options = question.kind === 'choice' ? question.options : [];
      const meant = options.filter(option => alike.some(word => [word, picture.get(word)].includes(option)));
      expect(meant).toEqual([question.kind === 'choice' && question.answer]);
    }
  });

  it('translates truly in both directions', () => {
    const prompts = new Set<string>();
    for (const level of LEVELS) {
      for (const question of draws('trans', level)) {
        if (question.kind !== 'choice') continue;
        prompts.add(question.key.slice(0, 4));
        if (question.big) expect(meaning.get(question.big)).toBe(question.answer);
        else expect(question.prompt).toBe(`Как сказать по-английски «${meaning.get(question.answer)}»?`);
      }
    }
    expect([...prompts].sort()).toEqual(['enr-', 'ent-']);
  });

  it('shows no written word and no number above ten to the youngest', () => {
    for (const question of [...draws('listen', 1), ...draws('num', 1)]) {
      expect(question.big ?? null).toBeNull();
      expect(question.autoSay).toBe(true);
    }
    for (const question of [...draws('num', 2), ...draws('num', 7)]) {
      if (question.kind === 'choice') expect(NUMS[Number(question.answer)]).toBe(question.say);
    }
    expect(draws('num', 2).every(({ key }) => Number(key.slice(4)) <= 10)).toBe(true);
  });

  it('speaks a sentence without its gloss', () => {
    const question = draws('gram', 6, 1000).find(({ text }) => text?.includes('(под столом)'));
    expect(question).toMatchObject({ say: 'The cat is … the table.', after: 'The cat is under the table.' });
    const phrase = draws('phrase', 6, 1000).find(({ prompt }) => prompt.startsWith('Good night!'));
    expect(phrase?.say).toBe('Good night!');
  });
});

it('draws words from the level and the three before it, and from all of them at the top', () => {
  expect(enPool(1, true)).toHaveLength(13);
  expect(enPool(8, true).some(row => row[2] === CALENDAR)).toBe(false);
  expect(enPool(10, true)).toHaveLength(103);
});

it('gives as many different questions as there are', () => {
  expect(uniqueGen(ENG_GEN.phrase, 7, 1)).toHaveLength(2);
  expect(new Set(draws('phrase', 8, 1000).map(({ key }) => key)).size).toBe(16);
  expect(uniqueGen(ENG_GEN.sent, 7, 5)).toHaveLength(5);
  expect(uniqueGen(ENG_GEN.gram, 7, 2)).toHaveLength(7);
});

it('makes the daily set of every level', () => {
  const sets = LEVELS.map(level => engDaily(level).map(({ key }) => key.split('-')[0]));
  expect(sets[0]).toEqual(['enl', 'enl', 'enl', 'enn']);
  expect(sets[5].filter(prefix => prefix !== 'ent' && prefix !== 'enr')).toEqual([
    'eng',
    'eng',
    'sent',
    'enph',
  ]);
  for (const set of sets.slice(7)) expect(set).toEqual(['eng', 'eng', 'eng', 'eng', 'enph']);
});
