/*
 * Checks the reading texts and their questions as data, and the reading position as a view on the
 * open profile. The book tests run over both books with limits of their own for counts and
 * lengths. Questions here must keep the right answer as the first option.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { ChoiceQuestion } from '../../../common/question';
import { expectSound } from '../../../tests/expect_sound';
import { defaults, openRecord, S } from '../../core/profile';
import { BOOKS, bookQs } from './books';
import { bookSt, dailyBook, TITLES } from './contents';
import { LITQ, LITQ_HI, PROV, RIDDLES } from './quiz_rows';
import { litHiQ, litQ, provQ, riddleQ } from './reading_questions';

// The profile is shared module state that several tests write to, so each one starts from a fresh
// default.
beforeEach(() => openRecord(defaults()));

function expectRightFirst(question: ChoiceQuestion): void {
  expectSound(question);
  expect(question.options).toHaveLength(3);
  expect(question.options[0]).toBe(question.answer);
}

describe.each([
  { book: 'story', count: 20, questions: 3, sentences: [5, 8], length: [230, 310] },
  { book: 'enc', count: 10, questions: 4, sentences: [6, 7], length: [400, 510] },
] as const)('the book $book', ({ book, count, questions, sentences, length }) => {
  const { items } = BOOKS[book];

  it('has its items, each with its own title and picture to draw', () => {
    expect(TITLES[book]).toHaveLength(count);
    expect(new Set(items.map(({ t }) => t)).size).toBe(count);
    expect(new Set(items.map(({ d }) => d)).size).toBe(count);
    for (const { d } of items) expect(d).toMatch(/^Нарисуй/);
  });

  it.each(items)('$t: whole sentences of the right length, sound questions', item => {
    // Cuts the text into sentences, with a closing quote and spaces going to the sentence before.
    // The pieces must join back into the whole text, so a tail without an end mark fails.
    const parts = item.x.match(/[^.!?…]+[.!?…]+[»"]?\s*/g) ?? [];
    expect(parts.join('')).toBe(item.x);
    for (const part of parts) expect(part).toMatch(/^[«А-ЯЁ]/);
    expect(parts.length).toBeGreaterThanOrEqual(sentences[0]);
    expect(parts.length).toBeLessThanOrEqual(sentences[1]);
    expect(item.x.length).toBeGreaterThanOrEqual(length[0]);
    expect(item.x.length).toBeLessThanOrEqual(length[1]);
    // Looks for stray Latin letters, which can pass for Cyrillic ones. Only the values are
    // checked, because the property names are Latin themselves.
    expect(JSON.stringify(Object.values(item))).not.toMatch(/[a-z]/i);

    // indexOf finds the item by identity, which works because it.each hands over the very objects
    // of the list.
    const asked = bookQs(book, items.indexOf(item));
    expect(asked).toHaveLength(questions);
    asked.forEach(expectRightFirst);
  });
});

it('does not give a right answer away by its length', () => {
  const asked = (['story', 'enc'] as const).flatMap(book =>
    BOOKS[book].items.flatMap((_, i) => bookQs(book, i)),
  );
  // Counts questions whose right answer is strictly longer than both wrong ones; a tie does not
  // count.
  const longest = asked.filter(({ options: [right, ...wrong] }) =>
    wrong.every(option => option.length < right!.length),
  );
  // With three options chance alone gives about a third. The two books have 20 × 3 + 10 × 4 = 100
  // questions, so at most 35 may stand out.
  expect(longest.length / asked.length).toBeLessThan(0.36);
});

it('names a question by its book, item and place', () => {
  expect(bookQs('story', 4)[2]!.key).toBe('story4-2');
  expect(bookQs('enc', 9)[3]!.key).toBe('enc9-3');
});

describe('the reading position', () => {
  it('of the story is a live view on the profile', () => {
    const position = bookSt('story');
    position.next = 3;
    position.count += 1;
    expect([S.chapter, S.readCount]).toEqual([3, 1]);
    // Writing to the profile directly must show through the position fetched earlier, which a
    // copied object would miss.
    S.chapter = 7;
    expect(position.next).toBe(7);
  });

  it('of the encyclopedia is created in a profile that lacks it', () => {
    Reflect.deleteProperty(S, 'enc');
    // The increment lands in the profile only if bookSt stores the new object there before
    // returning it.
    bookSt('enc').count++;
    expect(S.enc).toEqual({ next: 0, count: 1 });
  });

  it('belongs to the book of the reading level', () => {
    S.age = 9;
    expect(dailyBook()).toBe('story');
    S.age = 10;
    expect(dailyBook()).toBe('enc');
  });
});

describe('the small quizzes', () => {
  it('have sound rows', () => {
    // map passes the index as the second argument, and it becomes the number in each key.
    const sets = [RIDDLES.map(riddleQ), PROV.map(provQ), LITQ.map(litQ), LITQ_HI.map(litHiQ)];
    expect(sets.map(set => set.length)).toEqual([10, 8, 14, 20]);
    sets.flat().forEach(expectRightFirst);
    // 10 + 8 + 14 + 20 = 52, so no key repeats within or across the four sets.
    expect(new Set(sets.flat().map(({ key }) => key)).size).toBe(52);
  });

  it('say the whole proverb and the answer of the riddle', () => {
    expect(provQ(PROV[0]!, 0).after).toBe('Без труда не вытащишь и рыбку из пруда');
    expect(provQ(PROV[1]!, 1).after).toBe('Кончил дело — гуляй смело');
    expect(riddleQ(RIDDLES[0]!, 0)).toMatchObject({ answer: '🎄 ёлка', after: 'Это ёлка!', key: 'rid0' });
  });
});
