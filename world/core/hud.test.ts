// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { html } from '../../common/html';
import {
  fill,
  forgetMsg,
  forgetNext,
  remark,
  setText,
  showFirst,
  showMsg,
  showNext,
  showNotices,
  tickMessage,
} from './hud';

const element = () => document.getElementById('msg')!;

test.each([
  ['a message', (text: string) => showMsg(text)],
  ['a line', (text: string) => setText(element(), text)],
  ['markup', (text: string) => fill(element(), html`${text}<i>!</i>`)],
])('%s breaks between no number and its unit or ending', (_, show) => {
  document.body.innerHTML = '<div id="msg"></div>';
  const text = 'Ты на 1-м месте за 600 с: 3 слона, 5 слов и 7-я';
  show(text);
  expect(element().textContent).toMatch(text);
  const whole = [...element().querySelectorAll('span')].map(part => part.textContent);
  expect(whole).toEqual(['1-м', '600 с', '7-я']);
});

test('a message has its time; what the main page tells stands below it until that page takes it away', () => {
  document.body.innerHTML = '<div id="msg" hidden></div>';
  const told = () => [...element().childNodes].map(({ textContent }) => textContent);
  showMsg('Кристалл!', 2);
  showNotices(['+5', 'Новый уровень!']);
  expect(told()).toEqual(['Кристалл!', '+5', 'Новый уровень!']);
  showMsg('Ещё кристалл!', 2);
  expect(told()).toEqual(['Ещё кристалл!', '+5', 'Новый уровень!']);
  tickMessage(2);
  expect(told()).toEqual(['+5', 'Новый уровень!']);
  showNotices([]);
  expect(element().hidden).toBe(true);
});

test('what must be read follows what stands there, until it would come too late', () => {
  document.body.innerHTML = '<div id="msg" hidden></div>';
  const told = (seconds: number) => {
    tickMessage(seconds);
    return element().textContent;
  };
  showMsg('Рули стрелками!', 3);
  showFirst('Поехали!', 2);
  showNext('Подарок дня!', 3);
  expect([told(1), told(1), told(1)]).toEqual(['Поехали!', 'Рули стрелками!', 'Рули стрелками!']);
  showMsg('Бум!', 1);
  expect([told(0), told(1)]).toEqual(['Бум!', 'Подарок дня!']);
  // News stay until they are read, once; other messages only take each other's place.
  showMsg('Боря вышел из игры.', 2);
  showMsg('Боря в игре!', 2);
  showNext('Подарок дня!', 3);
  expect([told(1), told(1), told(2), told(1)]).toEqual(['Боря в игре!', 'Подарок дня!', 'Подарок дня!', '']);
  showFirst('Остановка!', 1);
  forgetNext();
  expect(told(0)).toBe('Остановка!');
  showNext('Катаемся сами!', 3);
  expect(told(1)).toBe('Катаемся сами!');
  forgetNext();
  showMsg('Остановка!', 1);
  expect([told(0), told(1)]).toEqual(['Остановка!', '']);
  showMsg('Остановка!', 1);
  forgetMsg();
  expect(told(0)).toBe('');
});

test('a passing word makes way for the next, and takes no message away that is being read', () => {
  document.body.innerHTML = '<div id="msg" hidden></div>';
  const told = () => element().textContent;
  remark('Блок!', 0.8);
  remark('Комбо!', 0.8);
  expect(told()).toBe('Комбо!');
  showMsg('Супер-удар готов!', 2);
  tickMessage(1.9);
  remark('Блок!', 0.8);
  expect(told()).toBe('Супер-удар готов!');
  tickMessage(0.2);
  remark('Блок!', 0.8);
  expect(told()).toBe('Блок!');
});
