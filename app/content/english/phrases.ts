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
  [
    'Тебя зовут Анна. Как представиться по телефону?',
    ['Hi, this is Anna speaking.', 'Hi, may I speak to Anna?', 'Hi, is Anna at home?'],
    [8, 9],
  ],
  [
    'Как попросить повторить сказанное?',
    [
      'Could you say that again, please?',
      'Could you wait for me outside, please?',
      'Could I tell you something?',
    ],
    [8, 10],
  ],
  [
    'Как спросить у прохожего дорогу к вокзалу?',
    [
      'Excuse me, how do I get to the station?',
      'Excuse me, when was the station built?',
      'Excuse me, do you like this station?',
    ],
    [8, 10],
  ],
  [
    'Better late than never. — это…',
    ['Лучше поздно, чем никогда.', 'Никогда не опаздывай.', 'Чем позже, тем интереснее.'],
    [8, 10],
  ],
  [
    'Could you do me a favour? — это…',
    ['Можно попросить об одолжении?', 'Кто твой любимый певец?', 'Чем ты любишь заниматься?'],
    [8, 10],
  ],
  ['Never mind! — это…', ['Ничего страшного!', 'Никогда не думай об этом!', 'Будь внимательнее!'], [8, 11]],
  [
    'Make yourself at home! — это…',
    ['Чувствуй себя как дома!', 'Иди скорее домой!', 'Построй себе дом!'],
    [8, 11],
  ],
  ['Keep in touch! — это…', ['Будем на связи!', 'Ничего здесь не трогай!', 'Держись крепче!'], [8, 11]],
  [
    'Как вежливо возразить собеседнику?',
    ["I'm afraid I don't agree.", "I'm so glad we agree.", "I'm afraid of the dark."],
    [8, 12],
  ],
  [
    "I'm looking forward to it! — это…",
    ['Жду с нетерпением!', 'Я смотрю только вперёд!', 'Я это давно ищу!'],
    [8, 12],
  ],
  [
    'It depends. — это…',
    ['Смотря по обстоятельствам.', 'В этом нет сомнений.', 'На меня можно положиться.'],
    [8, 12],
  ],
  [
    'What do you do for a living? — что ответить?',
    ["I'm an engineer.", "I'm fine, thanks.", "I'm doing my homework."],
    [9, 11],
  ],
  [
    'Do you mind if I open the window? — как разрешить?',
    ['No, not at all.', 'Yes, I do.', "No, you can't."],
    [9, 12],
  ],
  ['Break a leg! — это…', ['Ни пуха ни пера!', 'Осторожно, скользко!', 'Беги со всех ног!'], [9, 12]],
  ['On the one hand… — это…', ['С одной стороны…', 'Рукой подать…', 'На скорую руку…'], [9, 12]],
  [
    'It rings a bell. — это…',
    ['Что-то знакомое.', 'Кто-то звонит в дверь.', 'Урок уже закончился.'],
    [10, 12],
  ],
  [
    "Let's call it a day. — это…",
    ['На сегодня хватит.', 'Созвонимся днём.', 'Давай выберем день.'],
    [10, 12],
  ],
  [
    'It slipped my mind. — это…',
    ['Это вылетело у меня из головы.', 'Это не выходит у меня из головы.', 'Это пришло мне в голову первым.'],
    [10, 12],
  ],
  [
    "I couldn't agree more. — это…",
    ['Полностью поддерживаю.', 'Больше не могу соглашаться.', 'Мне нужно ещё подумать.'],
    [10, 12],
  ],
  [
    'Как начать деловое письмо, если имя адресата неизвестно?',
    ['Dear Sir or Madam,', 'Hello everybody,', 'My dear friend,'],
    [10, 12],
  ],
  ['Как закончить деловое письмо?', ['Yours faithfully,', 'Lots of love,', 'See you later,'], [10, 12]],
];
