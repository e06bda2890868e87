// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { go } from '../core/router';
import { worldAvailable } from './availability';
import { homeGames } from './home_games';
import { gameModeDialog } from './mode_dialog';

vi.mock('../core/router', () => ({ go: vi.fn() }));

const built = vi.hoisted(() => ({ all: false }));
vi.mock('../../common/zones', async original => {
  const zones = await original<typeof import('../../common/zones')>();
  const zoneFacts: typeof zones.zoneFacts = id => ({
    ...zones.zoneFacts(id),
    ...(built.all && { stands: true }),
  });
  return { ...zones, zoneFacts };
});

beforeEach(() => {
  built.all = false;
  document.body.innerHTML = '<div id="layer"></div>';
  vi.mocked(go).mockClear();
});

test('every game is listed once; the island plays, unfinished games say so', () => {
  const games = homeGames();
  expect(games.map(([id]) => id)).toEqual([...new Set(games.map(([id]) => id))]);
  expect(games).toHaveLength(18);
  expect(games[0]).toEqual(['island', '🏝️', 'Остров героев', '🏝️ Один', '#2FA564']);
  expect(games.find(([id]) => id === 'chase')?.[3]).toBe('⏳ Скоро');

  gameModeDialog('chase');
  expect(document.querySelector('.dialog')).toBeNull();
  expect(document.body.textContent).toContain('«Погоня» ещё строится');
});

test('the dialog starts the game in its own zone, the chase in its preparation room', () => {
  built.all = true;
  for (const [id, visit] of [
    ['park', { zone: 'park' }],
    ['chase', { zone: 'prep', next: 'solo' }],
  ] as const) {
    gameModeDialog(id);
    const button = (mode: string) => document.querySelector<HTMLButtonElement>(`[data-mode="${mode}"]`);
    expect(button('online')?.disabled).toBe(true);
    document.querySelector<HTMLElement>('.dialog h2')?.click();
    expect(document.querySelector('.dialog')).not.toBeNull();
    button('solo')?.click();
    expect(go).toHaveBeenLastCalledWith('world', visit);
  }
  gameModeDialog('gym');
  expect(go).toHaveBeenLastCalledWith('world', { zone: 'gym' });
});

test('the world needs a web server that is no preview service', () => {
  const page = (protocol: string, hostname: string) => ({ protocol, hostname });
  expect(worldAvailable(page('http:', 'localhost'), '')).toBe(true);
  expect(worldAvailable(page('https:', 'play.example'), 'preview\\.example$')).toBe(true);
  expect(worldAvailable(page('https:', 'a.preview.example'), 'preview\\.example$')).toBe(false);
  expect(worldAvailable(page('file:', ''), '')).toBe(false);
});
