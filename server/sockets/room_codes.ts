/** Short words that children of six can read aloud and type. */
const WORDS =
  'СОВА ЛИСА ВОЛК ЗАЯЦ КРАБ СЛОН ТИГР КОТИК УТКА РЫБА ПЧЕЛА ЖУК РАК ОСЁЛ ПОНИ ПАНДА КОАЛА ПУМА БОБР ЛАМА ' +
  'ДОМИК МОСТ ЗАМОК ЛОДКА РАКЕТА МЯЧ ТОРТ ПИРОГ ВИШНЯ СЛИВА ДЫНЯ АРБУЗ ЛИМОН БАНАН ГРУША КАША СУП СЫР ' +
  'ЛУНА ТУЧА СНЕГ ДОЖДЬ ВЕТЕР РЕКА ОЗЕРО ГОРА ЛЕС ПОЛЕ РОЗА КЛЁН ДУБ ЛИСТ ГРИБ ШАПКА ШАРФ ЗОНТ КНИГА ПЕНАЛ';

const words = WORDS.replaceAll('Ё', 'Е').split(' ');

/**
 * A code to say to friends, like СОВА-427: there are enough of them that nobody finds strangers by trying. When many are
 * taken, some numbers get longer.
 */
export function makeCode(chance: () => number, isTaken: (code: string) => boolean): string {
  for (let numbers = 900; ; numbers++) {
    const word = words[Math.floor(chance() * words.length)];
    const code = `${word}-${100 + Math.floor(chance() * numbers)}`;
    if (!isTaken(code)) return code;
  }
}

/** A code as a child may have typed it. */
export const readCode = (typed: string): string =>
  typed.trim().toUpperCase().replaceAll('Ё', 'Е').replace(/\s+/g, '-');
