/**
 * The level, the sentence with its gap, the options with the right one first, the rule that leads to it, and what to
 * remember afterwards where that names the answer.
 */
type Gap = readonly [
  level: number,
  sentence: string,
  options: readonly [string, string, string],
  rule: string,
  remember?: string,
];

const TO_BE = 'I — am; he, she, it — is; we, you, they — are.';
const TO_DO = 'Вопрос с I, you, we, they начинается с Do, с he, she, it — с Does.';
const THERE = 'Один предмет — there is, много — there are.';
const MORE = 'Одна вещь из двух — more, одна из многих — most.';

export const GRAM: readonly Gap[] = [
  [4, 'I ___ a pupil.', ['am', 'is', 'are'], TO_BE],
  [4, 'She ___ my friend.', ['is', 'am', 'are'], TO_BE],
  [4, 'My cat ___ black.', ['is', 'are', 'am'], `Кошка одна, её можно заменить на it. ${TO_BE}`],
  [4, 'We ___ at home.', ['are', 'is', 'am'], TO_BE],
  [4, 'You ___ my best friend.', ['are', 'is', 'am'], TO_BE],
  [4, 'I can see two ___.', ['cats', 'cat', 'cates'], 'Когда предметов много, прибавляем -s.'],
  [
    4,
    'I can see three ___.',
    ['boxes', 'boxs', 'box'],
    'После x, s, sh, ch во множественном числе пишем -es.',
  ],

  [
    5,
    'I ___ a dog. (у меня есть собака)',
    ['have', 'has', 'is'],
    'I, you, we, they — have; he, she, it — has.',
  ],
  [
    5,
    'She ___ a new bike. (у неё есть велосипед)',
    ['has', 'have', 'are'],
    'I, you, we, they — have; he, she, it — has.',
  ],
  [5, 'I ___ swim. (я умею плавать)', ['can', 'am', 'have'], 'am — быть, have — иметь, can — мочь.'],
  [
    5,
    'My brother ___ football every day.',
    ['plays', 'play', 'playing'],
    'О том, что он или она делает обычно, говорим с -s на конце глагола.',
  ],
  [
    5,
    'Tom ___ to school by bus.',
    ['goes', 'go', 'going'],
    'После he, she, it к глаголу прибавляем -s, а если он кончается на o, то -es.',
  ],
  [
    5,
    'They ___ apples. (они любят яблоки)',
    ['like', 'likes', 'liking'],
    'После I, you, we, they глагол без -s.',
  ],

  [6, '___ you like apples?', ['Do', 'Does', 'Is'], TO_DO],
  [6, '___ she speak English?', ['Does', 'Do', 'Is'], TO_DO],
  [6, 'There ___ a book on the desk.', ['is', 'are', 'am'], THERE],
  [6, 'There ___ five birds in the tree.', ['are', 'is', 'am'], THERE],
  [6, 'The cat is ___ the table. (под столом)', ['under', 'on', 'in'], 'in — в, on — на, under — под.'],
  [
    6,
    'He ___ drink milk. (он не пьёт молоко)',
    ["doesn't", "don't", "isn't"],
    "После I, you, we, they — don't, после he, she, it — doesn't. Дальше глагол без -s.",
  ],
  [
    6,
    'Look! The children ___ playing.',
    ['are', 'is', 'am'],
    'Действие идёт сейчас: am, is или are и глагол с -ing. Дети — это they.',
  ],

  [
    7,
    'Yesterday we ___ to the zoo.',
    ['went', 'go', 'goed'],
    'Глагол go неправильный: в прошедшем времени это совсем другое слово.',
    'Прошедшее время от go — went.',
  ],
  [
    7,
    'Last night I ___ a funny film.',
    ['saw', 'see', 'seed'],
    'Глагол see неправильный: в прошедшем времени меняется гласная, а -d не прибавляем.',
    'Прошедшее время от see — saw.',
  ],
  [
    7,
    'She ___ me a letter last week.',
    ['wrote', 'write', 'writed'],
    'Глагол write неправильный: в прошедшем времени меняется гласная, а -d не прибавляем.',
    'Прошедшее время от write — wrote.',
  ],
  [
    7,
    'The elephant is ___ animal in our zoo. (самое большое)',
    ['the biggest', 'bigger', 'big'],
    'Самый — the и короткое прилагательное с -est.',
  ],
  [
    7,
    'She is ___ pupil in our class. (лучшая)',
    ['the best', 'the goodest', 'better'],
    'good — better — the best: хороший, лучше, самый лучший.',
  ],
  [
    7,
    'I think it ___ rain tomorrow.',
    ['will', 'was', 'did'],
    'will говорит о будущем, was и did — о прошлом.',
  ],
  [
    7,
    '___ you see Tom yesterday?',
    ['Did', 'Do', 'Were'],
    'Do спрашивает о том, что бывает обычно, Did — о прошлом. С Were второй глагол не нужен.',
  ],

  [
    8,
    'I ___ already done my homework.',
    ['have', 'has', 'did'],
    'Дело сделано, важен результат: have или has и третья форма глагола. После he, she, it — has.',
  ],
  [
    8,
    'We ___ friends since 2020.',
    ['have been', 'are', 'were'],
    'Началось в прошлом и длится до сих пор: have и третья форма глагола.',
  ],
  [8, 'This book is ___ interesting than that one.', ['more', 'most', 'much'], MORE],
  [8, 'It is the ___ beautiful park in our city.', ['most', 'more', 'much'], MORE],
  [
    8,
    'I ___ a book when the phone rang.',
    ['was reading', 'am reading', 'were reading'],
    'Действие шло в прошлом, когда случилось другое: was или were и глагол с -ing. После we, you, they — were.',
  ],

  [
    9,
    'This house ___ in 1990.',
    ['was built', 'built', 'is building'],
    'Дом ничего не строит: его построили люди. Нужны глагол to be в прошедшем времени и третья форма.',
  ],
  [
    9,
    'English ___ in many countries.',
    ['is spoken', 'speaks', 'is speaking'],
    'Язык сам не говорит: на нём говорят люди. Нужны глагол to be и третья форма.',
  ],
  [
    9,
    'If it rains tomorrow, we ___ at home.',
    ['will stay', 'stayed', 'staying'],
    'Условие о будущем: после if настоящее время, в главной части will.',
  ],
  [
    9,
    'My grandfather ___ play football when he was young.',
    ['used to', 'use to', 'is used to'],
    'Раньше так бывало, а теперь нет: нужно прошедшее время. А is used to значит «привык».',
    'Раньше делал, а теперь нет: used to и глагол.',
  ],
  [
    9,
    'My sister is good ___ drawing.',
    ['at', 'in', 'on'],
    'Здесь тот же предлог, что перед home, когда говорим «дома».',
    'Хорошо что-то уметь — be good at.',
  ],

  [
    10,
    'If I ___ a bird, I would fly to the sea.',
    ['were', 'am', 'will be'],
    'Воображаем то, чего нет: после if прошедшее время, в главной части would.',
  ],
  [
    10,
    'Yesterday Ann said that she ___ tired.',
    ['was', 'were', 'be'],
    'Пересказываем чужие слова о прошлом: время сдвигается назад. Энн сказала: «I am tired».',
  ],
  [
    10,
    'When we got to the station, the train ___ already left.',
    ['had', 'has', 'have'],
    'Одно прошлое дело закончилось раньше другого: вспомогательный глагол тоже стоит в прошедшем времени.',
  ],
  [
    10,
    'I enjoy ___ books.',
    ['reading', 'read', 'to read'],
    'enjoy — получать удовольствие от самого занятия: от чтения, от плавания.',
    'После enjoy глагол всегда с -ing.',
  ],
  [
    10,
    'She has lived here ___ ten years.',
    ['for', 'since', 'from'],
    'for — сколько времени, since — с какого момента.',
  ],

  [
    11,
    'If you had asked me yesterday, I ___ you.',
    ['would have helped', 'will help', 'helped'],
    'Прошлого уже не изменить, мы его только воображаем: в главной части стоит would.',
    'Жалеем о прошлом: после if — had и третья форма, в главной части — would have и третья форма.',
  ],
  [
    11,
    'You ___ touch this wire: it is dangerous. (нельзя)',
    ["mustn't", "don't have to", "aren't"],
    "mustn't — нельзя, don't have to — не обязательно.",
  ],
  [
    11,
    'Can you look ___ my cat while I am away? (присмотреть за кошкой)',
    ['after', 'for', 'at'],
    'look after — присматривать, look for — искать, look at — смотреть на.',
  ],
  [
    11,
    'You are almost there. Do not give ___! (не сдавайся)',
    ['up', 'away', 'back'],
    'give up — сдаваться, give away — отдавать даром, give back — возвращать.',
  ],
  [
    11,
    'By the time I came, all the cakes ___. (были съедены)',
    ['had been eaten', 'had eaten', 'have been eaten'],
    'Пирожные сами не ели: их съели, и раньше другого события в прошлом.',
    'Съели до другого события в прошлом: had been и третья форма глагола.',
  ],

  [
    12,
    'Never ___ such a beautiful sunset.',
    ['have I seen', 'I have seen', 'I saw'],
    'Never в начале предложения меняет порядок слов, как в вопросе.',
  ],
  [
    12,
    'Hardly had we left the house ___ it started to rain.',
    ['when', 'that', 'if'],
    '«Едва мы вышли, как пошёл дождь»: это «как» говорит о времени.',
    'Едва… как… — hardly … when.',
  ],
  [
    12,
    'I wish I ___ more free time now.',
    ['had', 'have', 'will have'],
    'Жалеем о том, чего нет сейчас: после wish прошедшее время.',
  ],
  [
    12,
    "It's high time you ___ to bed.",
    ['went', 'gone', 'will go'],
    "Давно пора: после it's high time прошедшее время.",
  ],
  [
    12,
    'Thank you for your ___. (kind)',
    ['kindness', 'kindly', 'kinder'],
    'После your нужно существительное. А -ly делает наречие, -er сравнивает.',
    'Суффикс -ness делает из прилагательного существительное.',
  ],
];
