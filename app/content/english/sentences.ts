/** The level, the words in the one order that is right, and the meaning. */
type Sentence = readonly [level: number, words: readonly string[], meaning: string];

export const SENT: readonly Sentence[] = [
  [5, ['I', 'like', 'apples'], 'Я люблю яблоки'],
  [5, ['She', 'is', 'my', 'sister'], 'Она моя сестра'],
  [5, ['We', 'have', 'a', 'cat'], 'У нас есть кошка'],
  [5, ['He', 'can', 'run', 'fast'], 'Он умеет быстро бегать'],
  [5, ['Can', 'you', 'swim?'], 'Ты умеешь плавать?'],
  [6, ['Do', 'you', 'like', 'milk?'], 'Ты любишь молоко?'],
  [6, ['Where', 'do', 'you', 'live?'], 'Где ты живёшь?'],
  [6, ['She', 'does', 'not', 'eat', 'meat'], 'Она не ест мясо'],
  [6, ['I', 'am', 'reading', 'a', 'book'], 'Я сейчас читаю книгу'],
  [6, ['The', 'cat', 'is', 'under', 'my', 'bed'], 'Кошка под моей кроватью'],
  [7, ['We', 'went', 'to', 'the', 'park'], 'Мы ходили в парк'],
  [7, ['What', 'did', 'you', 'buy?'], 'Что вы купили?'],
  [7, ['I', 'will', 'help', 'you', 'tomorrow'], 'Я помогу тебе завтра'],
  [7, ['My', 'dog', 'is', 'bigger', 'than', 'your', 'cat'], 'Моя собака больше твоей кошки'],
];
