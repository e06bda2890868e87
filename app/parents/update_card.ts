/*
 * Builds the card for updating the game by hand and runs what its buttons start. There are two
 * ways to the same end: a picked file goes straight to the install offer, while an address is
 * checked, then downloaded, then offered. Each stage writes into the one message line and so
 * replaces the text or button of the stage before. Calls to the host go through answerOf, which
 * turns an exception or a missing operation into an answer with an error, so nothing here needs
 * its own try.
 */
import { html, type Markup } from '../../common/html';
import { type HostBridge, type InstallerChoice, type UpdateOffer, VERSION } from '../core/host';
import { $, el, onPress } from '../core/page';
import { MESSAGE_LINE, say } from './message_line';
import { answerOf, isWebAddress, keepFeed, ownFeed, showDownload, storedFeed } from './update_feed';

/** Updates by hand: from a file, or from an address that the parent chooses. */
export function updateCard(host: HostBridge): HTMLElement {
  const card = el(html`<section class="card">
    <h2>Обновление игры</h2>
    <p>Сейчас установлена версия ${VERSION}. Прогресс детей при обновлении сохраняется.</p>
    <div class="actions"><button class="btn" data-pick>📂 Выбрать файл обновления</button>
      <small>например, с флешки: Tilimora-Setup-….exe</small></div>
    <label class="field">Адрес обновлений в интернете<input type="url" autocomplete="off" spellcheck="false"
      placeholder="https://example.org/updates" value="${storedFeed() || ownFeed()}"></label>
    <div class="actions"><button class="btn soft" data-check>🌐 Проверить обновления</button>
      <button class="btn soft" data-browse>Открыть в браузере</button></div>
    ${MESSAGE_LINE}
  </section>`);
  const line = $('.message', card)!;
  // Read anew at each press, so what stands in the field at that moment counts, without spaces
  // around it.
  const address = () => $<HTMLInputElement>('input', card)!.value.trim();
  onPress(card, '[data-pick]', () => void pickFile(host, line));
  onPress(card, '[data-check]', () => void check(host, line, address()));
  onPress(card, '[data-browse]', () => {
    // The address is checked before it is kept or opened, so text such as "example.org" changes
    // nothing in the store.
    if (!isWebAddress(address())) return say(line, 'Введите адрес, начинающийся с https://', 'bad');
    keepFeed(address());
    host.openUrl?.(address());
  });
  return card;
}

/** Puts a question with one button into the message line. */
function offer(line: HTMLElement, content: string | Markup, button: string, act: () => Promise<void>): void {
  say(line, html`${content} <button class="btn">${button}</button>`);
  // The button exists only after say has put it into the line, so the handler must come second.
  onPress(line, 'button', () => void act());
}

async function pickFile(host: HostBridge, line: HTMLElement): Promise<void> {
  say(line, '');
  const chosen = await answerOf(() => host.updPickFile?.());
  // Must come before the look at ok: a cancelled choice may carry no ok, and would else be shown
  // as a failure.
  if (chosen.canceled) return;
  if (chosen.ok) offerInstall(host, line, chosen);
  else say(line, chosen.error ?? '', 'bad');
}

async function check(host: HostBridge, line: HTMLElement, address: string): Promise<void> {
  if (!address) return say(line, 'Сначала введите адрес обновлений.', 'bad');
  keepFeed(address);
  say(line, 'Проверяем…');
  const found = await answerOf(() => host.updCheckWeb?.(address));
  if (!found.ok) return say(line, found.error ?? '', 'bad');
  if (!found.newer) return say(line, `У вас последняя версия (${VERSION}).`, 'good');
  const news = found.notes ? ` — ${found.notes}` : '';
  offer(line, `Доступна версия ${found.version}${news}.`, 'Скачать и установить', () =>
    download(host, line, found),
  );
}

async function download(host: HostBridge, line: HTMLElement, found: UpdateOffer): Promise<void> {
  showDownload(line);
  const got = await answerOf(() => host.updDownload?.(found));
  // Only an offer that check found to be newer gets here, hence the fixed true.
  if (got.ok) offerInstall(host, line, { file: got.file, version: found.version, newer: true });
  else say(line, got.error ?? '', 'bad');
}

/**
 * Fields may be missing from a partial answer: without newer the version counts as not newer, and
 * the parent is asked whether to reinstall.
 */
function offerInstall(
  host: HostBridge,
  line: HTMLElement,
  { file = '', version = '', newer }: InstallerChoice,
): void {
  const install = async () => {
    say(line, 'Запускаем установщик… Игра сейчас закроется.');
    const started = await answerOf(() => host.updRun?.(file));
    if (!started.ok) say(line, started.error ?? '', 'bad');
  };
  if (newer) offer(line, `Готово к установке: версия ${version}.`, 'Установить и перезапустить', install);
  else
    offer(
      line,
      `Версия ${version} не новее установленной (${VERSION}).`,
      'Всё равно переустановить',
      install,
    );
}
