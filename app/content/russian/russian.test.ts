/*
 * Guards the Russian content on three levels: the hand-written tables, the questions built from
 * them and the daily sets. The table tests pin exact counts, so adding or removing a row means
 * updating the numbers here. The question tests draw hundreds of times because the generators are
 * random, and the daily tests recognise each kind by the prefix of its key.
 */
import { describe, expect, it } from 'vitest';
import { type ChoiceQuestion, type Question, uniqueGen } from '../../../common/question';
import { expectSound } from '../../../tests/expect_sound';
import { filled } from './gap';
import { COMMA, NENI, NNPART, OYO, PARON, STRESS } from './higher_rows';
import { FIRST, LETW, SYLW } from './picture_words';
import { rusDaily } from './rus_daily';
import { RUS_GEN } from './rus_gen';
import { RUS_HI } from './rus_hi';
import { razdQ, softQ, tsyaQ } from './spelling_questions';
import {
  CAPS,
  DICT,
  DICT2,
  NEV,
  NNW,
  PAIRED,
  POS,
  PREPRI,
  RAZD,
  SOFT,
  TSYA,
  UNSTR,
  ZHI,
} from './spelling_rows';
import { readWordQ } from './word_questions';

/**
 * Object.keys is typed as plain strings, so the cast restores the ids that index RUS_GEN.
 */
const ids = Object.keys(RUS_GEN) as (keyof typeof RUS_GEN)[];

/** How many rows have each value in a column. */
function spread(rows: readonly (readonly unknown[])[], column: number): Record<string, number> {
  const counts: Record<string, number> = {};
  // String makes the values usable as keys, so the flags of CAPS are counted under 'true' and
  // 'false'.
  for (const row of rows) counts[String(row[column])] = (counts[String(row[column])] ?? 0) + 1;
  return counts;
}

describe('the tables', () => {
  it.each([
    ['FIRST', FIRST, 24],
    ['LETW', LETW, 18],
    ['SYLW', SYLW, 16],
    ['CAPS', CAPS, 10],
    ['DICT2', DICT2, 16],
    ['PAIRED', PAIRED, 14],
    ['UNSTR', UNSTR, 14],
    ['STRESS', STRESS, 20],
    ['PARON', PARON, 9],
  ])('%s has its rows, each word once', (_name, rows, count) => {
    // With both checks at the same count, a repeated word fails here even if the table has the
    // right length.
    expect(new Set(rows.map(([word]) => word)).size).toBe(count);
    expect(rows).toHaveLength(count);
  });

  it.each([
    ['CAPS', CAPS, { true: 6, false: 4 }],
    ['POS', POS, { 0: 6, 1: 6, 2: 6 }],
    ['SOFT', SOFT, { 1: 6, 0: 6 }],
    ['RAZD', RAZD, { ъ: 6, ь: 6 }],
    ['TSYA', TSYA, { тся: 5, ться: 5 }],
    ['NEV', NEV, { раздельно: 6, слитно: 4 }],
    ['PREPRI', PREPRI, { е: 5, и: 5 }],
    ['NNW', NNW, { н: 5, нн: 5 }],
    ['NNPART', NNPART, { нн: 8, н: 6 }],
    ['NENI', NENI, { и: 6, е: 4 }],
    ['COMMA', COMMA, { нужна: 6, 'не нужна': 4 }],
    ['OYO', OYO, { о: 5, ё: 5 }],
  ])('%s is balanced', (_name, rows, balance) => {
    // Column 1 holds the answer in each of these tables; a lopsided one would let a child score by
    // always choosing the same option.
    expect(spread(rows, 1)).toEqual(balance);
  });

  it('start with 22 different letters and have short words for the youngest', () => {
    // FIRST has 24 rows, so some starting letters occur more than once.
    expect(new Set(FIRST.map(([word]) => word[0])).size).toBe(22);
    // Of the 18 rows, 16 are left for level 1; the other two have five letters.
    expect(LETW.filter(([word]) => word.length <= 4)).toHaveLength(16);
    expect(LETW.every(([word]) => word.length >= 3 && word.length <= 5)).toBe(true);
  });

  it('give every word one picture and every picture one word', () => {
    // Keying by the joined row merges a row that stands in both tables. A word with two pictures
    // still leaves two entries, so its set of words comes out smaller than the map.
    const rows = new Map([...FIRST, ...LETW].map(row => [row.join(), row]));
    expect(new Set([...rows.values()].map(([word]) => word)).size).toBe(rows.size);
    expect(new Set([...rows.values()].map(([, picture]) => picture)).size).toBe(rows.size);
  });

  it('hide the right letter of the word', () => {
    // The first option must be the hidden letter itself. The word is put into both arrays only so
    // that a failure shows which row is wrong.
    for (const { w, g, o } of [...ZHI, ...DICT]) expect([w, w[g]]).toEqual([w, o[0]]);
    // The whole word is stored apart from its gapped form, so the two could drift apart without
    // this check.
    for (const [shown, right, , word] of DICT2) expect(filled(shown, right)).toBe(word);
    expect(ZHI.map(({ o }) => o.join(''))).toEqual([
      'иы',
      'иы',
      'иы',
      'иы',
      'иы',
      'ая',
      'ая',
      'ая',
      'ая',
      'ую',
      'ую',
      'ую',
    ]);
    // Shows where the gaps fall: 17 of the 20 words hide their second letter.
    expect(
      spread(
        DICT.map(({ g }) => [g]),
        0,
      ),
    ).toEqual({ 0: 1, 1: 17, 2: 1, 3: 1 });
  });

  it('hold no Latin letter that looks like a Russian one', () => {
    const all = [
      FIRST,
      LETW,
      SYLW,
      CAPS,
      ZHI,
      DICT,
      DICT2,
      PAIRED,
      UNSTR,
      POS,
      SOFT,
      RAZD,
      TSYA,
      NEV,
      PREPRI,
      NNW,
    ];
    const higher = [STRESS, NNPART, NENI, COMMA, PARON, OYO];
    // The replacer turns objects into arrays of their values; otherwise property names such as w
    // and g would count as Latin letters.
    const texts = JSON.stringify([...all, ...higher], (_key, value) =>
      value && typeof value === 'object' ? Object.values(value) : value,
    );
    // The flags of CAPS are serialised as Latin words, so they are removed before the search.
    expect(texts.replaceAll(/true|false/g, '')).not.toMatch(/[a-z]/i);
  });
});

describe('the questions', () => {
  it.each(ids)('%s is sound in every draw and gives seven different ones', id => {
    // The level runs through 1 to 7 again and again, so 300 draws cover each level at least 42
    // times.
    for (let i = 0; i < 300; i++) expectSound(RUS_GEN[id](1 + (i % 7)));
    expect(uniqueGen<Question>(RUS_GEN[id], 7, 3)).toHaveLength(7);
  });

  it.each(Object.keys(RUS_HI) as (keyof typeof RUS_HI)[])('%s is sound in every draw', id => {
    for (let i = 0; i < 200; i++) expectSound(RUS_HI[id]());
    expect(uniqueGen(RUS_HI[id], 7, 9)).toHaveLength(7);
  });

  it('give the youngest words of up to four letters', () => {
    // Only letters takes the level into account, and level 1 is where it leaves out the longer
    // words.
    for (let i = 0; i < 300; i++) expect(RUS_GEN.letters(1).word!.length).toBeLessThanOrEqual(4);
  });

  it('read out the word or sentence with its gap filled', () => {
    expect(TSYA.slice(0, 2).map(row => tsyaQ(row).after)).toEqual([
      'Тимка учится считать до ста.',
      'Нам нужно торопиться.',
    ]);
    // The first row needs the sign and the second does not, so both branches of softQ are covered.
    expect(SOFT.slice(0, 2).map(row => softQ(row).after)).toEqual(['печь', 'кирпич']);
    expect(razdQ(RAZD[0]!).after).toBe('подъезд');
  });

  it('ask for one picture out of three when a word is read', () => {
    // A word found in both tables has the same picture in each, as tested above, so merging them
    // in a map loses nothing.
    const pictures = new Map([...FIRST, ...LETW]);
    for (let i = 0; i < 500; i++) {
      const question: ChoiceQuestion = readWordQ();
      expectSound(question);
      expect(question.options).toHaveLength(3);
      expect(question.answer).toBe(pictures.get(question.after!));
    }
  });
});

describe('the daily set', () => {
  // The prefixes are listed in sorted order because the daily set arrives shuffled.
  const prefixes: Record<number, string[]> = {
    1: ['first', 'first', 'let', 'syl', 'vow'],
    2: ['cap', 'first', 'let', 'syl', 'zhi'],
    3: ['cap', 'dict', 'let', 'syl', 'zhi'],
    4: ['d2', 'pair', 'pos', 'un', 'zhi'],
    5: ['d2', 'pos', 'razd', 'soft', 'un'],
    6: ['ne', 'pp', 'razd', 'soft', 'tsya'],
    7: ['d2', 'ne', 'nn', 'pp', 'tsya'],
    8: ['hr-ni', 'hr-nn', 'hr-oy', 'hr-pa', 'hr-st'],
    9: ['hr-cm', 'hr-ni', 'hr-nn', 'hr-pa', 'hr-st'],
    10: ['hr-cm', 'hr-ni', 'hr-nn', 'hr-pa', 'hr-st'],
    11: ['hr-cm', 'hr-ni', 'hr-nn', 'hr-pa', 'hr-st'],
    12: ['hr-cm', 'hr-ni', 'hr-nn', 'hr-pa', 'hr-st'],
  };

  it.each(Object.entries(prefixes))('of level %s has the five kinds of its year', (level, kinds) => {
    // The optional group keeps the second part of the higher keys: 'first-…' gives 'first', while
    // 'hr-st-…' gives 'hr-st' and not just 'hr'.
    const keys = rusDaily(Number(level)).map(({ key }) => /^(hr-)?[^-]+/.exec(key)![0]);
    expect(keys.sort()).toEqual(kinds);
  });
});
