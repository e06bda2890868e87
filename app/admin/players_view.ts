/*
 * Shows the players that the game server knows, lets the owner choose some of them, and sends
 * those gifts or removes them from the list. The choice, the shop category and the search text
 * live in the closure of one render call. A change to them from the page goes through choose,
 * which draws at once from known data and then refreshes. Server data enter only through the
 * function that a load returns, so drawing always works on one finished set. Gifts of every kind
 * share give, which allows one at a time.
 */
import { html } from '../../common/html';
import { medalsW } from '../../common/plural';
import { whole } from '../../common/readers';
import { $, onPress } from '../core/page';
import { onlineBase } from '../core/server_link';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { needTwoPresses } from '../core/two_presses';
import { adminApi } from './admin_api';
import { attempt } from './attempt';
import { adminLog } from './log';
import { AMOUNT_FIELD, quickMedals, typedMedals } from './medal_fields';
import { nameHas } from './person';
import { playersTable } from './players_table';
import { onPressIn, refill } from './refill';
import { type CloudSave, type Player, readPlayers, readSaves } from './replies';
import { adminSavesCard, adminSavesWire } from './saves_card';
import { openServerView } from './server_view';
import { category, drawShelf, itemOf, SHELF } from './shelf';

/**
 * With seven chosen, five names are shown and « и ещё 2» follows.
 */
const NAMED = 5;
const TYPING_PAUSE = 350;

interface CloudArgs {
  /** Keys of the chosen players. */
  sel?: readonly string[];
  cat?: string;
  /**
   * Text that the search starts with. It narrows what is shown, not who is chosen.
   */
  q?: string;
}

const CARDS = html`
  <section class="card"><h2 class="count"></h2>
    <label class="field"><input type="search" class="search" placeholder="🔎 Поиск по имени" aria-label="Поиск по имени" autocomplete="off"></label>
    <div class="list table"></div></section>
  <section class="card list saves"></section>
  <section class="card">
    <h2 class="for"></h2>
    <div class="chips quick"></div>
    <div class="line">${AMOUNT_FIELD}
      <label class="field words"><input maxlength="120" placeholder="Записка к подарку (необязательно)" aria-label="Записка к подарку"></label>
      <button class="btn" data-give>Подарить медали</button></div>
    <p class="note">Подарок придёт, когда игрок будет в игре (проверка — раз в 2 минуты).</p>
    <div class="removal"></div></section>
  <section class="card gifts"><h2>🎁 Подарить вещь из Лавки</h2>${SHELF}</section>`;

const namesOf = (players: readonly Player[]) => players.map(({ name }) => name).join(', ');

/** All players that the game server knows, and their saves. */
export async function renderAdminCloud({ sel = [], cat = 'clothes', q = '' }: CloudArgs = {}): Promise<void> {
  // Holds keys and not players, so the choice outlives each new list. A key that is no longer in
  // the list stays here but receives nothing.
  const chosen = new Set(sel);
  let kind = category(cat);
  let query = q;
  let players: Player[] = [];
  let saves: CloudSave[] = [];

  const server = onlineBase().replace(/^https?:\/\//, '');
  const { frame, refresh } = openServerView('all', `Все игроки на сервере ${server}`, CARDS, async () => {
    // A failure here fails the whole load, while one with the saves below only leaves their card
    // empty.
    const known = readPlayers((await adminApi('players'))['players']) ?? [];
    const stored = await adminApi('saves').then(
      reply => readSaves(reply['saves']) ?? [],
      () => [],
    );
    // The variables are set in here and not while loading, so a load that has been overtaken can
    // be dropped without a trace.
    return () => {
      players = known;
      saves = stored;
      draw();
    };
  });
  const part = (selector: string) => $(selector, frame)!;
  const field = (selector: string) => $<HTMLInputElement>(selector, frame)!;
  const listed = () => players.filter(nameHas(query));
  // Goes by the whole list and not by the search: a chosen player whom the search hides still gets
  // the gift and is still removed.
  const receivers = () => players.filter(({ key }) => chosen.has(key));

  function draw(): void {
    const to = receivers();
    const more = to.length > NAMED && ` и ещё ${to.length - NAMED}`;
    const nobody = to.length === 0;
    refill(part('.count'), html`Игроки: ${players.length}`);
    refill(part('.table'), playersTable(listed(), chosen));
    refill(part('.saves'), adminSavesCard(saves, query));
    refill(
      part('.for'),
      html`🏅 Медали ${nobody ? '— сначала отметьте игроков галочкой' : html`для: ${namesOf(to.slice(0, NAMED))}${more}`}`,
    );
    refill(part('.quick'), quickMedals(nobody));
    $<HTMLButtonElement>('[data-give]', frame)!.disabled = nobody;
    // Nothing is marked as owned here; the shelf is only shut while nobody is chosen.
    drawShelf(frame, kind, () => false, nobody);
    drawRemoval(to);
  }

  function drawRemoval(to: readonly Player[]): void {
    // An armed button belongs to its choice: for another one it asks anew.
    const choice = to.map(({ key }) => key).join();
    const button = html`<button class="btn soft" data-who="${choice}"></button>`;
    // With the same choice the standing button is kept, so a refresh between the two presses does
    // not disarm it. With nobody chosen the holder is emptied and there is nothing to wire.
    if (!refill(part('.removal'), choice ? button : html``) || !choice) return;
    needTwoPresses(
      $<HTMLButtonElement>('.removal button', frame)!,
      '🗑 Удалить отмеченных из списка',
      `Точно удалить ${to.length} из списка? Нажмите ещё раз`,
      remove,
    );
  }

  /** Shows a choice at once, from what is known, and asks the server how things stand. */
  function choose(change: () => void): void {
    change();
    draw();
    void refresh();
  }

  // Shared by typed, quick and shop gifts: while one is on its way, a press for another is
  // dropped.
  let sending = false;
  async function give(gift: object, what: string): Promise<boolean> {
    // Fixed before the request, so the log names those who were sent the gift even if the boxes
    // change meanwhile.
    const to = receivers();
    if (sending || to.length === 0) return false;
    const words = field('.words input');
    const note = words.value.trim();
    sending = true;
    const sent = await attempt(async () => {
      const reply = await adminApi('gift', { keys: to.map(({ key }) => key), note, ...gift });
      toast(`Отправлено (${whole()(reply['count']) ?? 0}): ${what}`);
    });
    // Reached after a failure too, since attempt catches what is thrown. Otherwise one failed gift
    // would block all later ones in this view.
    sending = false;
    if (!sent) return false;
    sWin();
    adminLog(`${what} → ${namesOf(to)} (через сервер)`);
    // They belonged to this gift, unless the owner has begun to write the next one.
    if (words.value.trim() === note) words.value = '';
    void refresh();
    return true;
  }

  async function giveTyped(): Promise<void> {
    const amount = field('.amount input');
    // The raw text is kept for the comparison below, as the number may have been rounded or cut.
    // If the owner types 100 while a gift of 50 is being sent, the 100 stays.
    const typed = amount.value;
    const medals = typedMedals(amount);
    if (!medals) return;
    const given = await give({ medals }, `+${medalsW(medals)}`);
    if (given && amount.value === typed) amount.value = '';
  }

  async function remove(): Promise<void> {
    // A list of its own, so taking keys out of the choice inside the loop does not disturb the
    // loop.
    const gone = receivers();
    const removed = await attempt(async () => {
      // One request at a time, and a key leaves the choice only after its own removal. If the
      // second of three fails, the first is gone and the other two stay chosen for another try.
      for (const { key } of gone) {
        await adminApi('remove', { key });
        chosen.delete(key);
      }
    });
    // The reason has been told by attempt; this shows who is still chosen.
    if (!removed) return draw();
    toast(`Удалено из списка: ${gone.length}`);
    adminLog(`удалены из списка: ${namesOf(gone)}`);
    await refresh();
  }

  field('.search').value = query;
  let typing: ReturnType<typeof setTimeout> | undefined;
  field('.search').addEventListener('input', ({ target }) => {
    // Each keystroke starts the pause again, so a quickly typed word leads to one redraw and one
    // load.
    clearTimeout(typing);
    typing = setTimeout(() => {
      // Another view may have taken the page during the pause, and then nothing should be asked.
      if (!frame.isConnected) return;
      choose(() => {
        query = (target as HTMLInputElement).value;
      });
    }, TYPING_PAUSE);
  });
  // The listener sits on the holder, which stays while the table inside it is replaced; change
  // events bubble up to it.
  part('.table').addEventListener('change', ({ target }) => {
    const { checked, dataset } = target as HTMLInputElement;
    // The top box covers only the players the search has left. With two of seven listed it adds or
    // drops those two, and the choice among the other five stands.
    const keys = dataset['do'] === 'all' ? listed().map(({ key }) => key) : [dataset['do']!];
    choose(() => {
      for (const key of keys) chosen[checked ? 'add' : 'delete'](key);
    });
  });
  onPressIn(part('.kinds'), '[data-kind]', ({ dataset }) =>
    choose(() => {
      kind = category(dataset['kind']!);
    }),
  );
  onPressIn(part('.goods'), '[data-item]', button => {
    const { id, n } = itemOf(kind, button);
    // An item travels as its category id, its own id and its name.
    void give({ items: [[kind[0], id, n]] }, `подарок «${n}»`);
  });
  onPressIn(part('.quick'), '[data-medals]', ({ dataset }) => {
    const medals = Number(dataset['medals']);
    void give({ medals }, `+${medalsW(medals)}`);
  });
  onPress(frame, '[data-give]', () => void giveTyped());
  adminSavesWire(part('.saves'));
  // The lists are filled by this first load, after the handlers are in place.
  await refresh();
}
