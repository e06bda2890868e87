// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeBridge } from '../../tests/fake_bridge';

/**
 * The mock's factory runs when the router is first imported, which happens inside `openList`, so
 * `go` already exists by then. `lazy` has to be there because restore.ts calls it while loading.
 */
const go = vi.fn();
vi.mock('../core/router', () => ({ go, lazy: vi.fn() }));

const masha = { name: 'Маша', onboarded: true, age: 9, hero: 'gym', carrots: 40, days: ['2026-09-01'] };

/** The page's modules take the bridge when they load, so each test loads them anew. */
async function openList(bridge: ReturnType<typeof fakeBridge>) {
  // The order matters: the modules are forgotten, the bridge and the page are put in place, and
  // only then is the list imported. The profile import that follows gives the same fresh instance
  // the list uses, so tests can look at its `PID`.
  vi.resetModules();
  window.lorvi = bridge;
  document.body.innerHTML = '<header id="top"></header><main id="app"></main>';
  const list = await import('./profile_list');
  const profile = await import('../core/profile');
  list.renderProfiles();
  return { ...list, profile };
}

/**
 * A selector that finds nothing is passed over silently, so a test has to check what the press has
 * done.
 */
const press = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();

beforeEach(() => {
  go.mockClear();
  // Failing bridges are part of these tests, and the code logs each failure.
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

// Reaching home takes a finished onboarding, an age and a hero; a missing gender does not hold the
// player back. Onboarding is checked before the other two.
test.each([
  [masha, 'home'],
  [{ ...masha, gender: null }, 'home'],
  [{ ...masha, hero: null }, 'age'],
  [{ ...masha, age: null }, 'age'],
  [{ ...masha, onboarded: false }, 'onboard'],
  [null, 'onboard'],
])('a player %j goes on to %s', async (record, screen) => {
  const { profile } = await openList(fakeBridge({ one: record }));
  press('[data-player="one"]');
  expect(go).toHaveBeenCalledWith(screen);
  expect(profile.PID).toBe('one');
});

test.each<[string, () => unknown]>([
  [
    'throws',
    () => {
      throw new Error('disk');
    },
  ],
  ['gives nothing', () => null],
  ['gives no record', () => 'broken'],
  ['gives a list', () => []],
])('a bridge that %s never lets a fresh record replace a known player', async (_what, loadProfile) => {
  // Only loading is broken. The list still shows the player with a name, which is how the code
  // knows that a record ought to exist.
  const bridge = { ...fakeBridge({ one: masha }), loadProfile };
  const { profile } = await openList(bridge);
  press('[data-player="one"]');
  // Saving after the failed opening is the point of the test: with no player open, the stored
  // record must stay as it was.
  profile.save();
  expect(profile.PID).toBeNull();
  expect(bridge.players.get('one')).toEqual(masha);
  expect(go).not.toHaveBeenCalled();
  expect(document.querySelector('.toast')).not.toBeNull();
});

test('a new player is saved at once; without an id nobody is opened', async () => {
  const bridge = fakeBridge();
  const { profile } = await openList(bridge);
  press('#newplayer');
  expect(bridge.players.get('player1')).toEqual(profile.defaults());
  expect(go).toHaveBeenCalledWith('onboard');

  // The empty id counts as none, so nothing is opened or saved, and the same bridge still holds
  // just the first player.
  bridge.createProfile = () => '';
  const again = await openList(bridge);
  press('#newplayer');
  expect(again.profile.PID).toBeNull();
  expect(bridge.players.size).toBe(1);
});

test('a player who left before giving a name can still be told from the others', async () => {
  await openList(fakeBridge({ one: { ...masha, name: '' } }));
  expect(document.querySelector('.player b')?.textContent).toBe('Без имени');
});

test('names are shown as text, and a failing list leaves the way in', async () => {
  await openList(fakeBridge({ one: { ...masha, name: '<img src=x>' } }));
  expect(document.querySelector('.player b')?.textContent).toBe('<img src=x>');
  await openList({
    ...fakeBridge(),
    listProfiles: () => JSON.parse('[null, {"id":"one","name":5,"days":[]}]'),
  });
  // One card and the button for a new player, which has the same class. The null row is dropped,
  // while the row with a number for a name is kept.
  expect(document.querySelectorAll('.player')).toHaveLength(2);
  const broken = fakeBridge();
  broken.listProfiles = () => {
    throw new Error('disk');
  };
  // With no list at all, the one match left is the button for a new player.
  await openList(broken);
  expect(document.querySelectorAll('.player')).toHaveLength(1);
});
