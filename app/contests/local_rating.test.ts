// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { dstr } from '../../common/dates';
import { fakeBridge } from '../../tests/fake_bridge';
import type { RatingTab } from './tabs';

test('children of one computer are ranked by what is stored, whatever one record holds', async () => {
  const starLog = { [dstr(new Date())]: 5 };
  // Lev has ten answers, and the slow 9000 must not count; Eva has nine, one too few for the
  // speed. One record has no name and one can't be loaded, and neither may appear or stop the
  // others.
  const bridge = fakeBridge({
    lev: { name: 'Лев', age: 7, starLog, speed: [...Array(9).fill(1250), 9000] },
    eva: { name: 'Ева', starLog, wins: { race: 1, td: 5 }, speed: Array(9).fill(100) },
    nobody: { name: '' },
    damaged: { name: 'Юра' },
    yana: {
      name: 'Яна',
      wins: { race: 2 },
      perks: ['legend'],
      frames: [{ id: 'sky', until: 0 }],
      frame: 'sky',
    },
  });
  // The first loader is kept before it is replaced; the new one would otherwise call itself.
  const { loadProfile } = bridge;
  bridge.loadProfile = id => {
    if (id === 'damaged') throw new Error('The file is damaged');
    return loadProfile(id);
  };
  // The page's modules take the bridge when they load.
  window.lorvi = bridge;
  const { localRating } = await import('./local_rating');
  const names = (tab: RatingTab) => {
    document.body.innerHTML = localRating(tab).text;
    return [...document.querySelectorAll('.standings li')].map(row =>
      ['.who b', '.value'].map(part => row.querySelector(part)!.textContent).join(' '),
    );
  };
  // Lev and Eva are equal and keep their order, as the sort is stable. Yana is listed with 0.
  expect(names('week')).toEqual(['Лев 5 ⭐', 'Ева 5 ⭐', '👑 Яна 0 ⭐']);
  // Each wears its own frame, whoever is open.
  const framed = [...document.querySelectorAll('.standings li')].filter(row => row.querySelector('.framed'));
  expect(framed.map(row => row.querySelector('.who b')!.textContent)).toEqual(['👑 Яна']);
  // Without the slowest answer the mean is 1250 ms, rounded to 1,3 с.
  expect(names('speed')).toEqual(['Лев 1,3 с']);
  expect(names('w_race')[0]).toBe('👑 Яна 2 🏆');
  // All games together: 1 + 5 for Eva against 2 for Yana.
  expect(names('wins')[0]).toBe('Ева 6 🏆');
});
