// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeBridge } from '../../tests/fake_bridge';
import type { HostBridge, UpdateOffer } from '../core/host';

// The router is replaced by empty functions, so the modules loaded below can't switch screens
// through it.
vi.mock('../core/router', () => ({ go: vi.fn(), lazy: vi.fn() }));

const masha = { name: 'Маша', onboarded: true, age: 9, hero: 'gym', carrots: 40 };
const $ = <T extends HTMLElement = HTMLElement>(selector: string) => document.querySelector<T>(selector)!;
/**
 * Promise callbacks that are already waiting run before setImmediate does, so after this the
 * handlers have dealt with the host's answer.
 */
const settle = () => new Promise(setImmediate);
const broken = () => Promise.reject(new Error('диск'));

/** The page's modules take the bridge when they load, so each test loads them anew. */
async function open(operations: Partial<HostBridge>) {
  // Comes before any import of the page's modules. A test must also import its own modules after
  // open, or it would hold another UPD or S than the code it checks.
  vi.resetModules();
  // The operations of a test replace those of the fake bridge, which holds one stored player,
  // "one".
  const bridge = { ...fakeBridge({ one: masha }), ...operations };
  window.lorvi = bridge;
  const profile = await import('../core/profile');
  profile.openRecord(profile.mergeState(masha), 'one');
  return { bridge, profile };
}

beforeEach(() => {
  document.body.innerHTML = '<header id="top"></header><main id="app"></main><div id="layer"></div>';
});

test.each<[string, () => Promise<{ ok?: boolean; canceled?: boolean; error?: string }>, string]>([
  ['is cancelled', async () => ({ canceled: true }), ''],
  ['fails', async () => ({ ok: false, error: 'Копия повреждена' }), 'Копия повреждена'],
  ['throws', broken, 'Не получилось: диск'],
])('while a copy is brought back nothing is written; when it %s all goes on', async (_what, end, said) => {
  // Does nothing until restoreFrom is called; then it settles that promise with the outcome of the
  // row. In between, the restoring stays under way for as long as the test needs.
  let finish = () => {};
  const restoreFrom = vi.fn(
    () =>
      new Promise<{ ok?: boolean }>((resolve, reject) => {
        finish = () => void end().then(resolve, reject);
      }),
  );
  const { bridge, profile } = await open({ restoreFrom });
  const { cloudOn } = await import('../core/server_link');
  const { hostCopiesCard } = await import('./copies_cards');
  $('#app').append(hostCopiesCard(bridge));
  const button = $('[data-restore]');
  // The first click only asks for confirmation; the second one starts the restoring.
  button.click();
  expect(restoreFrom).not.toHaveBeenCalled();
  button.click();
  // Changed in memory only: save must refuse, and the stored record must still equal the one from
  // the start.
  profile.S.carrots = 1;
  expect([profile.save(), cloudOn(), bridge.players.get('one')]).toEqual([false, false, masha]);
  finish();
  await settle();
  expect($('.message').textContent).toBe(said);
  expect(button.textContent).toBe('♻️ Восстановить из копии');
  expect([profile.save(), cloudOn()]).toEqual([true, true]);
});

test('an update that fails in any way can be tried again or put off', async () => {
  const updDownload = vi.fn(broken);
  const updRun = vi.fn(broken);
  await open({ updDownload, updRun });
  const { UPD } = await import('./update_state');
  const { updDialog } = await import('./update_dialog');
  // This makes 21 lines with text, 20 repeated ones and the last, of which the dialog shows 14.
  UPD.info = { ok: true, newer: true, version: '4', notes: `${' Новое \n\n'.repeat(20)}<b>` };
  updDialog();
  expect(document.querySelectorAll('.upd-notes li')).toHaveLength(14);
  const [update, later] = [$<HTMLButtonElement>('[data-update]'), $<HTMLButtonElement>('[data-close]')];

  update.click();
  // No waiting is needed: startUpdate sets the flag and disables the button before its first
  // await.
  expect([UPD.busy, later.disabled]).toEqual([true, true]);
  // A click beside the dialog must not close it now. Had it closed, startUpdate would have
  // returned without writing the error checked below.
  $('.shade').click();
  await settle();
  expect([UPD.busy, later.disabled, $('.message').textContent]).toEqual([false, false, 'диск']);
  expect(update.textContent).toBe('Попробовать ещё раз');

  // This download succeeds once, while updRun still rejects, so the second try fails at the
  // installer instead.
  updDownload.mockResolvedValueOnce({ ok: true, file: 'setup' } as never);
  update.click();
  await settle();
  expect(updRun).toHaveBeenCalledWith('setup');
  expect([UPD.busy, update.disabled, later.disabled]).toEqual([false, true, false]);
  later.click();
  expect($('.dialog')).toBeNull();
});

test('a new version is told at once on a quiet screen, and only by the badge during a lesson', async () => {
  // The answers come in this order: version 4, nothing newer, then a rejection for further calls,
  // until the test queues version 5.
  const updCheckWeb = vi
    .fn<() => Promise<UpdateOffer>>(broken)
    .mockResolvedValueOnce({ ok: true, newer: true, version: '4' })
    .mockResolvedValueOnce({ ok: true, newer: false });
  await open({ updCheckWeb });
  // Not a web address, so the check must fall back to the game's own feed.
  localStorage.setItem('lorvi-upd-url', 'ftp://old');
  const { setScreen } = await import('../core/screens');
  const { updCheck } = await import('./update_notice');
  setScreen('adventure');
  await updCheck();
  expect(updCheckWeb).toHaveBeenCalledWith(expect.stringMatching(/^http.*\/updates$/));
  expect([$('.upd-badge').textContent, $('.dialog')]).toEqual(['🔔 Обновление 4', null]);
  setScreen('home');
  // Neither of these two checks brings a newer version, so no dialog opens, although the screen is
  // quiet and version 4 is known.
  await updCheck();
  await updCheck();
  expect($('.dialog')).toBeNull();
  // The dialog hasn't opened by itself yet, so this newer answer on the home screen opens it.
  updCheckWeb.mockResolvedValueOnce({ ok: true, newer: true, version: '5' });
  await updCheck();
  expect($('.dialog h2').textContent).toContain('5');
});
