// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { digest } from '../../server/rules/codes';
import { fakeServer } from '../../tests/fake_server';
import { defaults, openRecord, S } from '../core/profile';
import { renderLocal } from './local_view';
import { adminLog, logList } from './log';
import { renderAdminCloud } from './players_view';
import { openSession } from './session';
import { sha256 } from './sha256';

// With this factory the real router is not loaded, and a view that calls go stays on the page.
vi.mock('../core/router', () => ({ go: vi.fn() }));

const $ = <T extends HTMLElement = HTMLInputElement>(selector: string) =>
  document.querySelector<T>(selector)!;
/**
 * player(3) has a key ending in 3:web and the name «Игрок 3», so a test can find a player's box by
 * key and the label by name.
 */
const player = (n: number, name = `Игрок ${n}`) => ({ key: `device0000000000${n}:web`, name });
/**
 * Numbered 0 to 6: two more than the five whom the gift heading names.
 */
const SEVEN = Array.from({ length: 7 }, (_, n) => player(n));

/**
 * Resolves on a later turn of the event loop, so promise callbacks already queued have run by
 * then.
 */
const settle = () => new Promise(setImmediate);

let server: ReturnType<typeof fakeServer>;
/**
 * Reading empties the record, so each call tells only what was asked since the last one; some
 * tests call it just to start afresh.
 */
const asked = () => server.asked.splice(0).map(({ path }) => path.replace('admin/', ''));
/**
 * The order is the view's own: it asks for the saves only after the players have come.
 */
const answer = async (players: object[], saves: object[] = []) => {
  await server.reply({ ok: true, players });
  await server.reply({ ok: true, saves });
};
/** Opens the view of all players, past the sign-in at the server. */
const open = async (players: object[], sel: string[] = []) => {
  // Not awaited, because the view's promise waits for its first load, which needs the replies
  // given below.
  void renderAdminCloud({ sel });
  // No token is held yet, so adminApi sends a login ahead of the players.
  await server.reply({ ok: true, token: 't' });
  await answer(players);
  asked();
};

beforeEach(() => {
  server = fakeServer();
  localStorage.clear();
  document.body.innerHTML = '<header id="top"></header><main id="app"></main><div id="layer"></div>';
  // The local test counts on this name and these 30 medals.
  openRecord({ ...defaults(), name: 'Маша', carrots: 30 });
  openSession('сова');
});

// SHA-256 pads with at least nine bytes up to blocks of 64, so 55 bytes still fit one block and 56
// need a second. The text of 500 letters is 1000 bytes in UTF-8, which tests both the encoding and
// many blocks.
test.each(['', 'abc', 'соль и 🦉', 'x'.repeat(55), 'x'.repeat(56), 'я'.repeat(500)])(
  'the page and the server make the same digest, %#',
  text => expect(sha256(text)).toBe(digest(text)),
);

test('what the owner types stays while answers come, and an old answer changes nothing', async () => {
  await open([player(1), player(2)]);
  const note = $('.words input');
  note.value = 'С праздником';
  note.focus();
  note.setSelectionRange(2, 4);
  // Each press redraws the table and starts a refresh of its own, so two loads are now under way.
  $(`[data-do="${player(1).key}"]`).click();
  $(`[data-do="${player(2).key}"]`).click();
  expect($('.for').textContent).toBe('🏅 Медали для: Игрок 1, Игрок 2');
  await settle();
  // The first load gets an empty list and the second gets seven players. Both then ask for their
  // saves.
  await server.reply({ ok: true, players: [] });
  await server.reply({ ok: true, players: SEVEN });
  await server.reply({ ok: true, saves: [] });
  // The first load is now complete, but a later one is under way, so its empty list is dropped and
  // the two known players stay.
  expect($('.count').textContent).toBe('Игроки: 2');
  await server.reply({ ok: true, saves: [] });
  expect($('.count').textContent).toBe('Игроки: 7');
  // The field must stand through the redraws: one put in its place would lose the focus and the
  // selection.
  expect([$('.words input'), document.activeElement]).toEqual([note, note]);
  expect([note.value, note.selectionStart, note.selectionEnd]).toEqual(['С праздником', 2, 4]);
});

test('a gift goes to all chosen players, five of them by name', async () => {
  await open(
    SEVEN,
    SEVEN.map(({ key }) => key),
  );
  // Names 0 to 4 are shown, and the other two are only counted.
  expect($('.for').textContent).toMatch(/Игрок 4 и ещё 2$/);
  $('.amount input').value = '2000000';
  $('[data-give]').click();
  // The second press comes while the first gift is still being sent and is dropped, so one request
  // is expected, with the amount cut to a million.
  $('[data-give]').click();
  expect(server.asked).toMatchObject([
    { path: 'admin/gift', body: { keys: SEVEN.map(({ key }) => key), medals: 1_000_000, note: '' } },
  ]);
  await server.reply({ ok: true, count: 7 });
  // The number in brackets is the count from the server's reply, not the number of boxes ticked.
  expect($('.toast').textContent).toBe('Отправлено (7): +1000000 медалей');
  expect($('.amount input').value).toBe('');
});

test('a removal that fails in the middle is told, and the rest stays', async () => {
  await open(
    SEVEN,
    SEVEN.slice(0, 3).map(({ key }) => key),
  );
  // The first press only arms the button: its words change and nothing is asked.
  $('.removal button').click();
  expect([$('.removal button').textContent, asked()]).toEqual([
    'Точно удалить 3 из списка? Нажмите ещё раз',
    [],
  ]);
  $('.removal button').click();
  // Player 0 is removed and leaves the choice. The refusal for player 1 ends the loop, so player 2
  // is not asked about and two requests are seen in all.
  await server.reply({ ok: true });
  await server.reply({ ok: false, error: 'Такого игрока нет' }, 404);
  expect($('.toast').textContent).toBe('Такого игрока нет');
  expect($('.for').textContent).toBe('🏅 Медали для: Игрок 1, Игрок 2');
  expect(asked()).toEqual(['remove', 'remove']);
});

test('a token that has ended is asked for anew, and names are text', async () => {
  // If the name were put in as markup, the cell would hold an image and its text would lack the
  // tag.
  await open([player(1, '<img src=x onerror=alert(1)>')]);
  expect($('.players-table .person').textContent).toContain('<img src=x');
  $('[data-do="all"]').click();
  await settle();
  // A 401 for the token in use makes adminApi forget it, so the press below leads to a new login
  // first.
  await server.reply({ ok: false, error: 'Войдите заново' }, 401);
  expect($('.state').textContent).toContain('Войдите заново');
  asked();
  $('[data-again]').click();
  await server.reply({ ok: true, token: 'u' });
  await server.reply({ ok: true, players: [player(1)] });
  // The request for the saves fails outright. The view takes that for an empty list, so the
  // players still show and no error stands in the state line.
  await server.fail();
  expect(asked()).toEqual(['login', 'players', 'saves']);
  expect([$('.state').textContent, $('.saves h2').textContent]).toEqual(['', '☁️ Облачные сохранения: 0']);
});

test('after a token has ended in the middle of a gift, the next press works', async () => {
  await open([player(1)], [player(1).key]);
  $('[data-medals="50"]').click();
  // The failed gift must also free the view for the next one, or the second press would be dropped
  // without a request.
  await server.reply({ ok: false, error: 'Войдите заново' }, 401);
  $('[data-medals="50"]').click();
  await server.reply({ ok: true, token: 'u' });
  await server.reply({ ok: true, count: 1 });
  // The slice leaves out the refresh that follows a gift that went through.
  expect(asked().slice(0, 3)).toEqual(['gift', 'login', 'gift']);
});

test('medals and things reach the child of this computer, with a note only if wanted', () => {
  renderLocal({});
  $('[data-medals="50"]').click();
  expect(S).toMatchObject({ carrots: 80, giftInbox: [{ text: '🏅 +50 медалей' }] });
  // Unticks the box, so the changes below add no note and the inbox keeps its single one.
  $('.tell').click();
  $('[data-item]').click();
  // Only 80 medals are there, so taking 500 stops at 0, while the log line names the typed 500.
  $('.amount input').value = '500';
  $('[data-take]').click();
  expect(S).toMatchObject({ carrots: 0, giftInbox: [{}], owned: [expect.any(String)] });
  $('[data-kind="perks"]').click();
  // Giving everything passes over x2, which is why its own button can still be pressed at the end.
  $('[data-all]').click();
  expect([S.perks?.length, S.perks?.includes('x2'), S.giftInbox?.length]).toEqual([
    expect.any(Number),
    false,
    1,
  ]);
  expect($('[data-item="x2"]').disabled).toBe(false);
  expect($('.log').textContent).toContain('-500 медалей → Маша');
});

test('the log keeps its newest 30 lines and shows 12', () => {
  // One line more than is kept, so «дело 1» drops out. The newest come first, so 31 down to 20 are
  // shown.
  for (let n = 1; n <= 31; n++) adminLog(`дело ${n}`);
  expect(JSON.parse(localStorage.getItem('lorvi-admin-log')!)).toHaveLength(30);
  expect(logList().text.match(/дело \d+/g)).toEqual(Array.from({ length: 12 }, (_, n) => `дело ${31 - n}`));
  // Text that is not JSON counts as an empty log instead of breaking the view.
  localStorage.setItem('lorvi-admin-log', '{');
  expect(logList().text).toContain('Пока пусто');
});
