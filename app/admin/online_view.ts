/*
 * Shows who is on the shared island and which devices are blocked, and lets the owner clear a
 * plot, block or free a device and start the boss. Each load asks the server once and hands back a
 * function that draws both lists. Actions go through act, which sends the request, tells the
 * result and loads the lists again, so the page shows the server's state and not a guess. The
 * buttons of a visitor carry an index into the list that was drawn, so they are wired with that
 * same list.
 */
import { html, type Markup } from '../../common/html';
import { $, $$, onPress } from '../core/page';
import { heroPic } from '../core/themes';
import { toast } from '../core/toast';
import { needTwoPresses } from '../core/two_presses';
import { adminApi } from './admin_api';
import { attempt } from './attempt';
import { adminLog } from './log';
import { deviceCode } from './person';
import { onPressIn, refill } from './refill';
import { type Ban, readBans, readVisitors, type Visitor } from './replies';
import { openServerView } from './server_view';

const CARDS = html`
  <section class="card">
    <div class="line"><h2 class="count"></h2><button class="btn soft" data-refresh>🔄 Обновить</button></div>
    <div class="visitors"></div></section>
  <section class="card"><h2>🎉 События</h2>
    <p>Босс сам прилетает на общий остров каждый час с 8:00 до 21:59 (по Москве) на 15 минут. Турнир недели подводится автоматически в понедельник — призы приходят победителям подарком.</p>
    <button class="btn" data-boss>👹 Запустить босса сейчас</button></section>
  <section class="card bans"></section>`;

/** Who is on the shared island now, and who may not go there. */
export async function renderAdminOnline(): Promise<void> {
  // The request is made first and the drawing is returned as a function, so no part of the page
  // changes before the reply has been read. A list that cannot be read counts as empty.
  const { frame, refresh } = openServerView('online', 'Кто сейчас на общем острове', CARDS, async () => {
    const reply = await adminApi('online');
    const visitors = readVisitors(reply['online']) ?? [];
    const bans = readBans(reply['bans']) ?? [];
    return () => draw(visitors, bans);
  });

  function draw(visitors: readonly Visitor[], bans: readonly Ban[]): void {
    const island = $('.visitors', frame)!;
    refill($('.count', frame)!, html`Сейчас на общем острове: ${visitors.length}`);
    // The result of refill decides on the wiring, because buttons that were wired before must not
    // get a second set of handlers.
    if (refill(island, islands(visitors))) wire(island, visitors);
    refill($('.bans', frame)!, bansCard(bans));
  }

  // Must get the very array the rows were made from: data-plot and data-ban are positions in it.
  function wire(island: HTMLElement, visitors: readonly Visitor[]): void {
    for (const button of $$<HTMLButtonElement>('[data-plot]', island)) {
      const { key, name } = visitors[Number(button.dataset['plot'])]!;
      // The row leaves its buttons without words. Their label and the question after the first
      // press are given here.
      needTwoPresses(button, '🧹 Участок', 'Точно очистить? Ещё раз', () =>
        act('plotclear', { key }, `Участок очищен: ${name}`, `очищен участок: ${name}`),
      );
    }
    for (const button of $$<HTMLButtonElement>('[data-ban]', island)) {
      const { dev, name } = visitors[Number(button.dataset['ban'])]!;
      needTwoPresses(button, '🚫 Заблокировать', 'Точно? Нажмите ещё раз', () =>
        act('ban', { dev, name }, `Заблокирован: ${name}`, `блокировка на общем острове: ${name}`),
      );
    }
  }

  // On failure attempt has already told the owner why, so nothing is announced, logged or loaded
  // again.
  async function act(path: string, body: object, said: string, log?: string): Promise<void> {
    if (!(await attempt(() => adminApi(path, body)))) return;
    toast(said);
    if (log) adminLog(log);
    // The boss is no line of any list here.
    if (path !== 'boss') await refresh();
  }

  onPress(frame, '[data-refresh]', () => void refresh());
  onPress(frame, '[data-boss]', () => void act('boss', {}, 'Босс летит на общий остров!', 'запущен босс'));
  // Freeing uses the same path as blocking, with off set. It passes no log text, so the diary gets
  // no line for it.
  onPressIn($('.bans', frame)!, '[data-free]', ({ dataset }) => {
    void act('ban', { dev: dataset['free'], off: true }, 'Разблокирован');
  });
  await refresh();
}

function islands(visitors: readonly Visitor[]): Markup {
  if (visitors.length === 0) return html`<p class="note">Сейчас на общем острове никого нет.</p>`;
  // The comparison is needed because a plain sort goes by text and would put island 10 before
  // island 2.
  const shards = [...new Set(visitors.map(({ shard }) => shard))].sort((a, b) => a - b);
  // Visitors are paired with their positions before they are filtered, so the index stays that of
  // the whole list. With islands 2, 1, 2 the first heading gets index 1 and the second gets 0 and
  // 2.
  return html`${shards.map(number => {
    const there = [...visitors.entries()].filter(([, { shard }]) => shard === number);
    return html`<h3>🏝️ Остров-${number} · ${there.length}</h3>
      <ul class="rows">${there.map(([i, visitor]) => row(visitor, i))}</ul>`;
  })}`;
}

function row({ name, hero, dev, key, since }: Visitor, i: number): Markup {
  // A stay of 20 seconds rounds to 0 and is shown as 1 minute; 90 seconds are shown as 2.
  const minutes = Math.max(1, Math.round((Date.now() - since) / 60_000));
  return html`<li><span class="person">${heroPic(hero, 30)}<b>${name}</b> ${deviceCode(dev)}</span>
    <span>${minutes} мин</span>
    <button class="btn soft" data-do="plot ${key}" data-plot="${i}" ${!key && html`disabled`}></button>
    <button class="btn soft" data-do="ban ${dev}" data-ban="${i}" ${!dev && html`disabled`}></button></li>`;
}

/**
 * The date is the day of the block in Russian form, and a ban without a name is shown as «Игрок».
 */
const bansCard = (bans: readonly Ban[]): Markup => html`
  <h2>🚫 Заблокированные устройства: ${bans.length}</h2>
  ${
    bans.length
      ? html`<ul class="rows">${bans.map(
          ({
            name,
            dev,
            t,
          }) => html`<li><span class="person"><b>${name || 'Игрок'}</b> ${deviceCode(dev)}</span>
            <span>${new Date(t).toLocaleDateString('ru-RU')}</span>
            <button class="btn soft" data-do="free ${dev}" data-free="${dev}">Разблокировать</button></li>`,
        )}</ul>`
      : html`<p class="note">Никого. Заблокированное устройство не сможет зайти на общий остров, но в остальную игру играть сможет.</p>`
  }`;
