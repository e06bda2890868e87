// @vitest-environment happy-dom
import { existsSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord } from '../core/profile';
import { go } from '../core/router';
import { worldAvailable } from './availability';
import { homeGames } from './home_games';
import { gameModeDialog } from './mode_dialog';

// The dialog gets this stub too, because Vitest lifts the mock above the imports. A press is then
// judged by the arguments of go, and no page opens.
vi.mock('../core/router', () => ({ go: vi.fn() }));

// The order of tests must not matter: the offline spy is undone, an open dialog goes with the old
// body, and earlier calls of go are forgotten.
beforeEach(() => {
  openRecord(defaults());
  vi.restoreAllMocks();
  document.body.innerHTML = '<div id="layer"></div>';
  vi.mocked(go).mockClear();
});

test('every game has a picture, and the island comes first', () => {
  const games = homeGames();
  for (const [id] of games) expect(existsSync(`public/img/games/${id}.webp`), id).toBe(true);
  expect(games[0]).toEqual(['island', '🏝️', 'Остров героев', '🌍 Онлайн', '#2FA564']);
});

const button = (mode: string) => document.querySelector<HTMLButtonElement>(`[data-mode="${mode}"]`);

test('the dialog starts the game where it is played, alone or with others', () => {
  for (const [id, alone, together] of [
    ['park', { zone: 'park' }, { zone: 'park', pub: true }],
    ['snowball', { zone: 'snowball' }, { pub: true, queue: 'snowball' }],
    ['chase', { zone: 'prep', next: 'solo' }, { zone: 'prep', next: 'online', pub: true, queue: 'chase' }],
  ] as const) {
    gameModeDialog(id);
    // A press on the heading carries no data-mode, so it must neither start a game nor close the
    // dialog.
    document.querySelector<HTMLElement>('.dialog h2')?.click();
    expect(document.querySelector('.dialog')).not.toBeNull();
    button('solo')?.click();
    expect(go).toHaveBeenLastCalledWith('world', alone);
    gameModeDialog(id);
    button('online')?.click();
    expect(go).toHaveBeenLastCalledWith('world', together);
  }
  // No button is pressed here: gym goes to its zone within the call itself.
  gameModeDialog('gym');
  expect(go).toHaveBeenLastCalledWith('world', { zone: 'gym' });
});

test('without the shared world the dialog says why and everybody plays alone', () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  gameModeDialog('park');
  expect(button('online')).toMatchObject({ disabled: true });
  expect(button('online')?.textContent).toContain('Нет интернета');
  // The browser is still offline at this point, yet the text must name the setting, so a
  // switched-off online world comes before missing internet as the reason.
  openRecord({ ...defaults(), settings: { ...defaults().settings, pubWorld: false } });
  gameModeDialog('park');
  expect(document.body.textContent).toContain('Онлайн выключен в «Настройки»');
  expect(homeGames()[0]?.[3]).toBe('🏝️ Один');
});

test('the world needs a web server that is no preview service', () => {
  const page = (protocol: string, hostname: string) => ({ protocol, hostname });
  expect(worldAvailable(page('http:', 'localhost'), '')).toBe(true);
  // The second argument is a pattern of refused hosts. It is tied to the end of the name, so
  // play.example passes, while a.preview.example matches and is refused.
  expect(worldAvailable(page('https:', 'play.example'), 'preview\\.example$')).toBe(true);
  expect(worldAvailable(page('https:', 'a.preview.example'), 'preview\\.example$')).toBe(false);
  expect(worldAvailable(page('file:', ''), '')).toBe(false);
});
