import type { LevelRange } from '../../../common/question';

/** What is asked, the options with the right one first, and the levels. */
type Phrase = readonly [prompt: string, options: readonly [string, string, string], levels: LevelRange];

export const PHR: readonly Phrase[] = [
  ['Как поздороваться?', ['Hello!', 'Goodbye!', 'Thank you!'], [1, 4]],
  ['Как попрощаться?', ['Goodbye!', 'Hello!', 'Yes, please!'], [1, 4]],
  ['Как сказать «спасибо»?', ['Thank you!', 'Hello!', "I'm sorry!"], [2, 5]],
  ['How are you? — что ответить?', ["I'm fine, thank you.", "I'm seven.", 'My name is Tim.'], [3, 5]],
  ["What's your name? — что ответить?", ['My name is Anna.', "I'm from Russia.", "I'm nine."], [3, 6]],
  ['How old are you? — что ответить?', ["I'm nine.", "I'm fine.", "It's nine o'clock."], [3, 6]],
  ['Good night! — это…', ['Спокойной ночи!', 'Доброе утро!', 'Добрый день!'], [3, 6]],
  ['Как извиниться, если случайно толкнёшь кого-то?', ["I'm sorry!", 'Well done!', 'Good luck!'], [4, 7]],
  ['See you tomorrow! — это…', ['До завтра!', 'До свидания, до лета!', 'Вчера виделись!'], [4, 7]],
  ['What time is it? — это…', ['Который час?', 'Какой сегодня день?', 'Сколько тебе лет?'], [5, 7]],
  ['How much is it? — это…', ['Сколько это стоит?', 'Где это продаётся?', 'Кому это нужно?'], [5, 7]],
  ['Как пожелать удачи перед экзаменом?', ['Good luck!', 'Good night!', 'Happy birthday!'], [5, 7]],
  ['Thank you very much! — что ответить?', ["You're welcome!", 'Excuse me!', 'Nice to meet you!'], [6, 7]],
  [
    'Как попросить, чтобы тебе помогли?',
    ['Can you help me, please?', 'Can I help you?', 'Thank you for your help!'],
    [6, 7],
  ],
  ['Take your time! — это…', ['Не торопись!', 'Поспеши!', 'Забери свои часы!'], [6, 7]],
  ["It's up to you. — это…", ['Решать тебе.', 'Это выше тебя.', 'Поднимайся наверх.'], [7, 7]],
];
