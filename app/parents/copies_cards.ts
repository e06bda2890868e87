import { todayStr } from '../../common/dates';
import { html, type Markup } from '../../common/html';
import { type HostBridge, VERSION } from '../core/host';
import { $, $$, el, onPress } from '../core/page';
import { defaults, holdProfile, openRecord, PID, S, save } from '../core/profile';
import { go } from '../core/router';
import { toast } from '../core/toast';
import { needTwoPresses } from '../core/two_presses';
import { tellRestored } from '../services/cloud_save';
import { MESSAGE_LINE, say } from './message_line';
import { type ProgressFile, progressText, readProgress } from './progress_file';

const NO_ROOM = 'Не хватило места в браузере — часть старых рисунков не поместилась.';

const reason = (error: unknown) => (error instanceof Error ? error.message : String(error));

const copiesCard = (title: string, text: string, buttons: Markup, version: string): HTMLElement =>
  el(html`<section class="card">
    <h2>${title}</h2>
    <p>${text}</p>
    <div class="actions">${buttons}</div>
    ${MESSAGE_LINE}
    <p class="verlbl">${version}: ${VERSION}</p>
  </section>`);

/** Copies of all players, which the desktop program makes. */
export function hostCopiesCard(host: HostBridge): HTMLElement {
  const card = copiesCard(
    'Копии и обновление',
    'Данные всех игроков хранятся на этом компьютере отдельно от программы, поэтому установка новой версии их не удаляет. Каждый день при запуске программа сама делает копию. Для надёжности раз в неделю сохраняйте копию на флешку.',
    html`<button class="btn" data-backup>💾 Сохранить копию всех игроков</button>
      <button class="btn soft" data-restore></button>
      <button class="btn soft" data-folder>📁 Папка с данными</button>`,
    'Версия программы',
  );
  const line = $('.message', card)!;
  onPress(card, '[data-backup]', () => void backUp(host, line));
  onPress(card, '[data-folder]', () => host.openDataFolder?.());
  const button = $<HTMLButtonElement>('[data-restore]', card)!;
  const question = 'Текущие данные заменятся копией. Продолжить?';
  needTwoPresses(button, '♻️ Восстановить из копии', question, () => restore(host, line));
  return card;
}

async function backUp(host: HostBridge, line: HTMLElement): Promise<void> {
  say(line, 'Выберите флешку или папку…');
  try {
    const { ok, path, canceled, error = '' } = (await host.backupTo?.()) ?? {};
    if (ok) say(line, `Готово! Копия сохранена: ${path}`, 'good');
    else say(line, canceled ? '' : `Не получилось: ${error}`);
  } catch (error) {
    say(line, `Не получилось: ${reason(error)}`, 'bad');
  }
}

async function restore(host: HostBridge, line: HTMLElement): Promise<void> {
  // Until the page starts anew it still holds the old players.
  const page = $$('#top, #app');
  const hold = (on: boolean) => {
    holdProfile(on);
    for (const area of page) area.inert = on;
  };
  hold(true);
  let problem: string;
  try {
    const { ok, canceled, error = 'Не получилось' } = (await host.restoreFrom?.()) ?? {};
    if (ok) {
      location.reload();
      return new Promise(() => {});
    }
    problem = canceled ? '' : error;
  } catch (error) {
    problem = `Не получилось: ${reason(error)}`;
  }
  hold(false);
  say(line, problem, 'bad');
}

/** Takes the open player away for good. */
export function playerCard(host: HostBridge): HTMLElement {
  const card = el(html`<section class="card">
    <h2>Игрок</h2>
    <p>Удалить профиль «${S.name}» вместе с рисунками. Перед удалением программа сохранит копию в папку backups.</p>
    <div class="actions"><button class="btn soft"></button></div>
  </section>`);
  needTwoPresses($('button', card)!, '🗑️ Удалить этого игрока', `Точно удалить «${S.name}»?`, () => {
    const id = PID;
    // Nothing may save the player again.
    openRecord(defaults(), null);
    try {
      if (id) host.removeProfile?.(id);
    } catch (error) {
      console.error('The player was not removed', error);
    }
    go('profiles');
  });
  return card;
}

/** The one player of a browser, as a file. */
export function fileCopyCard(): HTMLElement {
  const card = copiesCard(
    'Резервная копия прогресса',
    'Прогресс и рисунки хранятся в браузере этого компьютера, а не в самом файле игры. Сохраняйте копию в файл (например, на флешку) раз в неделю и перед заменой игры на новую версию. На другом компьютере откройте игру и загрузите этот файл.',
    html`<button class="btn" data-export>💾 Сохранить прогресс в файл</button>
      <button class="btn soft" data-import>📂 Загрузить прогресс из файла</button>
      <input type="file" accept=".json,application/json" aria-label="Файл прогресса" hidden>`,
    'Версия игры',
  );
  const line = $('.message', card)!;
  const chooser = $<HTMLInputElement>('input', card)!;
  onPress(card, '[data-export]', () => exportProgress(line));
  onPress(card, '[data-import]', () => chooser.click());
  chooser.addEventListener('change', async () => {
    await importProgress(chooser.files?.[0], line);
    // The same file may be chosen again.
    chooser.value = '';
  });
  return card;
}

function exportProgress(line: HTMLElement): void {
  try {
    const address = URL.createObjectURL(new Blob([progressText()], { type: 'application/json' }));
    const link = document.createElement('a');
    link.href = address;
    link.download = `tilimora-progress-${todayStr()}.json`;
    link.click();
    setTimeout(() => URL.revokeObjectURL(address), 1000);
    say(line, 'Файл сохранён в папку «Загрузки». Перенесите его на флешку.', 'good');
  } catch (error) {
    say(line, `Не получилось сохранить файл: ${reason(error)}`, 'bad');
  }
}

/** Shows what is in the file; only the button under it replaces the progress. */
async function importProgress(file: File | undefined, line: HTMLElement): Promise<void> {
  if (!file) return;
  try {
    const found = await readProgress(file);
    const { name, carrots, gallery } = found.record;
    const summary = `В файле: имя «${name}», наград ${carrots}, рисунков ${gallery.length}, сохранён ${found.saved}.`;
    say(line, html`${summary} Текущий прогресс будет заменён. <button class="btn">Загрузить</button>`);
    onPress(line, 'button', () => openFile(found));
  } catch (error) {
    say(line, `Не получилось прочитать файл: ${reason(error)}`, 'bad');
  }
}

function openFile({ record }: ProgressFile): void {
  const drawings = record.gallery.length;
  // Whoever chooses it wants to go on from it.
  record.played = Date.now();
  openRecord(record);
  const kept = save() && S.gallery.length === drawings;
  // Else the child would find its own name taken.
  tellRestored();
  go('home');
  if (!kept) toast(NO_ROOM);
}
