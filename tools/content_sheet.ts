/**
 * Prints the written questions for a reader who must not know which option is right:
 * the options are shuffled and no answer is marked. `--key` prints the answers alone, a name picks one sheet.
 */

import { GRAM } from '../app/content/english/grammar';
import { PHR } from '../app/content/english/phrases';
import { SENT } from '../app/content/english/sentences';
import { besidePicture, EN } from '../app/content/english/words';
import { BOOKS, bookQs } from '../app/content/reading/books';
import { LITQ, LITQ_HI, PROV, RIDDLES } from '../app/content/reading/quiz_rows';
import { litHiQ, litQ, provQ, riddleQ } from '../app/content/reading/reading_questions';
import { RUS_GEN } from '../app/content/russian/rus_gen';
import { RUS_HI } from '../app/content/russian/rus_hi';
import { BANKS } from '../app/content/school/banks';
import { SORTS } from '../app/content/world/sorts';
import { rowQ, wQ } from '../app/content/world/world_quiz';
import { WQ } from '../app/content/world/world_rows';
import { type Question, uniqueGen } from '../common/question';
import { seededRandom, shuffle } from '../common/random';

interface SheetRow {
  question: string;
  options: readonly string[];
  answer: string;
}

interface Sheet {
  name: string;
  rows: SheetRow[];
}

/** What the child sees of each question, without its hint. */
function asShown(questions: readonly Question[]): SheetRow[] {
  return questions.flatMap(question => {
    if (question.kind !== 'choice') return [];
    const { prompt, text, pic, big, options, answer } = question;
    return [{ question: [prompt, text, pic, big].filter(Boolean).join(' / '), options, answer }];
  });
}

/** Every question of a generator, always in one order; they are few enough for the draws to meet them all. */
function allOf(generator: (level: number) => Question): Question[] {
  const met = Array.from({ length: 10 }, () => uniqueGen(generator, 80, 7)).flat();
  const byKey = new Map(met.map(question => [question.key, question]));
  return [...byKey.keys()].sort().map(key => byKey.get(key)!);
}

function bookRows(book: keyof typeof BOOKS): SheetRow[] {
  return BOOKS[book].items.flatMap((item, i) =>
    asShown(bookQs(book, i)).map((row, k) =>
      k ? row : { ...row, question: `${item.x}\n   ${row.question}` },
    ),
  );
}

const SHEETS: Sheet[] = [
  {
    name: 'english-pictures',
    rows: EN.map(row => ({
      question: `${row[2]} — как это по-английски?`,
      options: [row[0], ...besidePicture(EN, row).map(other => other[0])],
      answer: row[0],
    })),
  },
  {
    name: 'english-words',
    rows: EN.map(([en, ru]) => ({ question: en, options: EN.map(row => row[1]), answer: ru })),
  },
  {
    name: 'english-phrases',
    rows: PHR.map(([question, options]) => ({ question, options, answer: options[0] })),
  },
  {
    name: 'english-grammar',
    rows: GRAM.map(([, question, options]) => ({ question, options, answer: options[0] })),
  },
  {
    name: 'english-sentences',
    rows: SENT.map(([, words, meaning]) => ({ question: meaning, options: words, answer: words.join(' ') })),
  },
  { name: 'russian', rows: asShown(Object.values(RUS_GEN).flatMap(allOf)) },
  { name: 'russian-higher', rows: asShown(Object.values(RUS_HI).flatMap(allOf)) },
  { name: 'reading-story', rows: bookRows('story') },
  { name: 'reading-encyclopedia', rows: bookRows('enc') },
  {
    name: 'reading-quizzes',
    rows: asShown([...RIDDLES.map(riddleQ), ...PROV.map(provQ), ...LITQ.map(litQ), ...LITQ_HI.map(litHiQ)]),
  },
  { name: 'world', rows: asShown(WQ.map(wQ)) },
  {
    name: 'world-sorting',
    rows: SORTS.flatMap(({ t, items, bins }) =>
      items.map(([name, emoji, bin]) => ({
        question: `${t}: ${emoji} ${name}`,
        options: bins.map(([label]) => label),
        answer: bins[bin]![0],
      })),
    ),
  },
  {
    name: 'classrooms',
    rows: asShown(
      Object.entries(BANKS).flatMap(([subject, rows]) => rows.map((row, i) => rowQ(row, subject + i))),
    ),
  },
];

/** More options than these only tire the reader. */
const MOST_OPTIONS = 7;

function show({ name, rows }: Sheet, key: boolean) {
  const random = seededRandom(7);
  console.log(`\n# ${name}`);
  for (const [i, { question, options, answer }] of rows.entries()) {
    const wrong = shuffle(options, random).filter(option => option !== answer);
    const shown = options.includes(answer) ? [answer, ...wrong.slice(0, MOST_OPTIONS - 1)] : wrong;
    console.log(
      key ? `${i + 1}. ${answer}` : `${i + 1}. ${question}\n   ${shuffle(shown, random).join(' | ')}`,
    );
  }
}

const args = process.argv.slice(2);
const names = args.filter(arg => arg !== '--key');
for (const sheet of SHEETS) {
  if (!names.length || names.includes(sheet.name)) show(sheet, args.includes('--key'));
}
