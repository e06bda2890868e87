// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { ARTIFACTS } from '../../common/goods/artifacts';
import { type ArtifactSource, giveArtifact } from './artifacts';
import { defaults, openRecord, S } from './profile';

const all = ARTIFACTS.map(({ id }) => id);
/**
 * What counts for the reward of the whole collection: the finds of sea and sky are apart from it.
 */
const main = ARTIFACTS.filter(({ sea, sky }) => !sea && !sky).map(({ id }) => id);
const but = (ids: readonly string[], missing: string) => ids.filter(id => id !== missing);

// Math.random is replaced in some tests and must be real again for the next.
afterEach(() => void vi.restoreAllMocks());

test('the collection has its counts', () => {
  expect([all.length, main.length, new Set(all).size]).toEqual([36, 24, 36]);
  const rarities = ARTIFACTS.filter(({ id }) => main.includes(id)).map(({ r }) => r);
  expect([1, 2, 3].map(r => rarities.filter(each => each === r).length)).toEqual([10, 8, 6]);
});

// The first roll, times a hundred, decides the rarity. For the chest 0.74 is below 75 and common,
// while 0.75 is no longer below it and rare. The boss changes from rare to the highest at 0.7, the
// race at 0.6.
test.each<[ArtifactSource, rolls: number[], rarities: number[]]>([
  ['chest', [0, 0.74, 0.75, 0.999], [1, 1, 2, 2]],
  ['boss', [0, 0.69, 0.7], [2, 2, 3]],
  ['race', [0, 0.6], [2, 3]],
])('%s has its odds, and never the cup', (source, rolls, rarities) => {
  for (const [i, roll] of rolls.entries()) {
    openRecord(defaults());
    // One value for the rarity, then a fixed one for whatever is drawn after it.
    vi.spyOn(Math, 'random').mockReturnValueOnce(roll).mockReturnValue(0.9999);
    giveArtifact(source);
    expect(S.artifacts).not.toContain('cup');
    expect(ARTIFACTS.find(({ id }) => id === S.artifacts?.[0])?.r).toBe(rarities[i]);
  }
});

// 1100 is 100 for the cup and 1000 for the collection it completes; 1025 is 25 for the bell and
// the same 1000, paid as the main collection was already whole. A repeat brings 5.
test.each<[string, had: string[], ArtifactSource, named: 'cup' | undefined, medals: number, artAll?: true]>([
  ['the phoenix looks for what is missing', but(but(main, 'cup'), 'sword'), 'phoenix', undefined, 100],
  ['a repeat is a consolation', main, 'phoenix', undefined, 5, true],
  ['a forced repeat too', ['cup'], 'race', 'cup', 5],
  ['the last of the main collection', but(main, 'cup'), 'race', 'cup', 1100, true],
  ['other collections do not replace it', but(all, 'bell'), 'phoenix', undefined, 1025, true],
])('%s', (_, had, source, named, medals, artAll) => {
  // The plain repeat begins with the collection already rewarded, so its flag must simply remain.
  openRecord({ ...defaults(), artifacts: had, ...(medals === 5 && artAll && { artAll }) });
  giveArtifact(source, named);
  expect([S.carrots, S.artAll]).toEqual([medals, artAll]);
});
