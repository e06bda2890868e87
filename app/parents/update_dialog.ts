/*
 * Shows the dialog about a new version and runs the update inside it. updDialog leaves the
 * dialog's root in UPD.box, and startUpdate works on that root, so the dialog must be opened
 * first. UPD.busy is shared with the automatic check: while it is set, no check or second update
 * starts and the dialog can't be closed.
 */
import { html } from '../../common/html';
import { openDialog } from '../core/dialog';
import { API, VERSION } from '../core/host';
import { $ } from '../core/page';
import { MESSAGE_LINE, say } from './message_line';
import { answerOf, showDownload } from './update_feed';
import { UPD } from './update_state';

const MOST_NOTES = 14;

/** What is new, and the way to it. */
export function updDialog(): void {
  const { info } = UPD;
  // A closed dialog stays in UPD.box, so being connected, not being set, tells whether it is open.
  if (!info || UPD.box?.isConnected) return;
  // Empty lines go before the cut, so they don't use up the 14 places.
  const notes = (info.notes ?? '')
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)
    .slice(0, MOST_NOTES);
  const { root } = openDialog(
    'Вышла новая версия',
    html`<h2>🎉 Вышла новая версия ${info.version}!</h2>
      <p>У вас сейчас ${VERSION}. Рисунки, медали и прогресс при обновлении сохранятся.</p>
      ${notes.length > 0 && html`<div class="upd-notes"><b>Что нового:</b><ul>${notes.map(note => html`<li>${note}</li>`)}</ul></div>`}
      ${MESSAGE_LINE}
      <div class="actions">
        <button class="btn" data-update>⬇️ Обновить сейчас</button>
        <button class="btn soft" data-close>Позже</button>
      </div>`,
    () => !UPD.busy,
  );
  UPD.box = root;
  $('[data-update]', root)!.addEventListener('click', startUpdate);
}

/** Fetches and starts the installer, in the open dialog. */
export async function startUpdate(): Promise<void> {
  const { info, box } = UPD;
  if (!info || !box?.isConnected || UPD.busy) return;
  const line = $('.message', box)!;
  const update = $<HTMLButtonElement>('[data-update]', box)!;
  const later = $<HTMLButtonElement>('[data-close]', box)!;
  const busy = (on: boolean) => {
    UPD.busy = on;
    later.disabled = on;
  };
  busy(true);
  update.disabled = true;

  showDownload(line);
  const got = await answerOf(() => API?.updDownload?.(info));
  // The dialog went with its screen: nobody wants the game to close now.
  if (!box.isConnected) return busy(false);
  // A failed download frees both buttons, and the same dialog can try again.
  if (!got.ok) {
    busy(false);
    update.disabled = false;
    update.textContent = 'Попробовать ещё раз';
    return say(line, got.error ?? '', 'bad');
  }

  say(line, 'Запускаем установщик… Игра сейчас закроется и откроется заново.');
  const started = await answerOf(() => API?.updRun?.(got.file ?? ''));
  // Busy stays set on purpose of the flow: the installer is about to close the game.
  if (started.ok) return;
  // Here only closing is allowed again; the update button stays disabled until the dialog is
  // opened anew.
  busy(false);
  say(line, started.error ?? '', 'bad');
}
