// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { ICO } from './icon_pictures';
import { icoize } from './icons';

function drawn(markup: string): { icons: number; text: string | null } {
  document.body.innerHTML = markup;
  icoize(document.body);
  // The second pass must change nothing, because startIcons() runs again after the very changes
  // that its own pass makes.
  icoize(document.body);
  return { icons: document.querySelectorAll('svg.ico').length, text: document.body.textContent };
}

// A variation selector after ⭐ goes away with the emoji, while the shopping bags need theirs to
// match at all, as their key contains it.
test.each([
  ['<button class="btn">🏠 Домой</button>', 1, ' Домой'],
  ['<button class="btn"><b>⭐️ и ⭐</b></button>', 2, ' и '],
  ['<button class="btn">\u{1F6CD}\uFE0F</button>', 1, ''],
  ['<button class="btn">\u{1F6CD}</button>', 0, '\u{1F6CD}'],
  ['<button class="opt">🏠</button><p>🏆</p>', 0, '🏠🏆'],
  ['<div class="dock"><button><span>🎨</span>Рисовалка</button></div>', 1, 'Рисовалка'],
  ['<div class="btn"><textarea>🔑</textarea></div>', 0, '🔑'],
  ['<div class="stephead"><span class="ic">🔁</span><p>🔁</p></div>', 1, '🔁'],
])('%s', (markup, icons, text) => {
  expect(drawn(markup)).toEqual({ icons, text });
});

test('every key is drawn', () => {
  const all = [...ICO.keys()];
  expect(all).toHaveLength(24);
  // The keys are joined without blanks, so neighbours in one text node must still be told apart.
  expect(drawn(`<span class="chip">${all.join('')}</span>`).icons).toBe(24);
});
