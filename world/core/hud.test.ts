// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { html } from '../../common/html';
import { fill, setText, showMsg, showNotice, tickMessage } from './hud';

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

test('of news that come at once the last two are read, later ones take their place', () => {
  document.body.innerHTML = '<div id="msg"></div>';
  showMsg('Кристалл!');
  const told = (text: string) => {
    showNotice(text);
    return [...element().childNodes].map(({ textContent }) => textContent);
  };
  expect(told('+5')).toEqual(['Кристалл!', '+5']);
  expect(told('+5')).toEqual(['Кристалл!', '+5']);
  expect(told('Новый уровень!')).toEqual(['+5', 'Новый уровень!']);
  expect(told('Новая награда!')).toEqual(['Новый уровень!', 'Новая награда!']);
  tickMessage(1.1);
  expect(told('+7')).toEqual(['+7']);
});
