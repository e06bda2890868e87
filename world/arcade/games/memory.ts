/*
 * Makes eight sums with their answers into sixteen shuffled cards and lets the child open two at a
 * time. The first card of a try waits in `first`; the second either completes the pair or starts
 * `lock`, during which taps are ignored. The step does nothing but run down that lock and turn the
 * cards over again.
 */
import { pl } from '../../../common/plural';
import { shuffle } from '../../../common/random';
import type { Rules } from '../game';

const PAIRS = 8;
/** Seconds in which nothing opens after a wrong pair, and how long of them its cards stay open. */
const LOCK = 0.9;
const SHOWN = 0.85;

/** The cards lie in four rows of four. */
export const LEFT = 30;
export const TOP = 30;
export const APART_X = 108;
export const APART_Y = 78;
export const WIDE = 100;
export const HIGH = 70;

interface Card {
  text: string;
  pair: number;
  open: boolean;
  done: boolean;
}

export interface Memory {
  cards: Card[];
  /** The first card of a try. */
  first: Card | null;
  /**
   * Seconds left until cards can be opened again; 0 or less means free.
   */
  lock: number;
  opened: number;
}

const middle = (i: number): [x: number, y: number] => [
  LEFT + APART_X * (i % 4) + WIDE / 2,
  TOP + APART_Y * Math.floor(i / 4) + HIGH / 2,
];

const moves = (n: number) => `${n} ${pl(n, 'ход', 'хода', 'ходов')}`;

/** Sums and their answers lie face down. */
export const memoryRules: Rules<Memory> = {
  fresh({ ask, random }) {
    const sums = new Map<number, string>();
    // Goes on asking until there are eight different answers, so `ask` must be able to give that
    // many.
    while (sums.size < PAIRS) {
      const { q, a } = ask();
      // Two sums with one answer would make two equal answer cards, of which only one would count
      // as right.
      if (!sums.has(a)) sums.set(a, q);
    }
    const cards = [...sums].flatMap(([answer, question], pair) =>
      [question, String(answer)].map(text => ({ text, pair, open: false, done: false })),
    );
    return { cards: shuffle(cards, random), first: null, lock: 0, opened: 0 };
  },
  status: ({ cards }) =>
    `Пар найдено: ${cards.filter(card => card.done).length / 2} из ${PAIRS} · найди пример и его ответ`,
  // Fewer is better here, so the number is negated: 20 opened cards give -20, which beats -24.
  // Each card counts, not each pair.
  best: ({ opened }) => ({ points: -opened, text: moves(opened) }),
  click(memory, x, y, play) {
    // The 8 pixels between two cards belong to the card on their left or above them.
    const column = Math.floor((x - LEFT) / APART_X);
    const row = Math.floor((y - TOP) / APART_Y);
    if (memory.lock > 0 || column < 0 || column > 3 || row < 0 || row > 3) return;
    const card = memory.cards[4 * row + column]!;
    if (card.open || card.done) return;
    card.open = true;
    memory.opened += 1;
    play.sound('click');
    const { first } = memory;
    // Cleared before the pair is compared, so right or wrong, the next card begins a new try.
    memory.first = first ? null : card;
    if (!first) return;
    if (first.pair !== card.pair) {
      memory.lock = LOCK;
      return;
    }
    first.done = true;
    card.done = true;
    play.sound('good');
    for (const each of [first, card]) play.burst(...middle(memory.cards.indexOf(each)), '#FFE14D');
    if (memory.cards.every(each => each.done))
      play.finish(true, `Все пары найдены за ${moves(memory.opened)}`);
  },
  step(memory, dt) {
    if (memory.lock <= 0) return;
    memory.lock -= dt;
    // The lock falls from 0.9 to 0.05 in 0.85 seconds; then the cards close, and the short rest
    // still holds back taps.
    if (memory.lock > LOCK - SHOWN) return;
    // `first` is null during a lock, so this closes every card. Found ones are closed too, but
    // `done` keeps them from being opened again.
    for (const card of memory.cards) card.open = card === memory.first;
  },
};
