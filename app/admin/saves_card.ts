/*
 * Draws the list of cloud saves and answers the button in each row. Markup and wiring are
 * separate: a row carries its account in data-acct, and one listener on the surrounding view reads
 * it back from the pressed button, so rows may be redrawn in between. A press asks the server for
 * a code, logs that, and opens a dialog from which the code can be copied.
 */
import { html, type Markup } from '../../common/html';
import { textOf } from '../../common/readers';
import { openDialog } from '../core/dialog';
import { fmtM } from '../core/medals';
import { $, onPress } from '../core/page';
import { MEDAL_SVG } from '../core/pictures';
import { toast } from '../core/toast';
import { agoText } from '../services/times';
import { adminApi } from './admin_api';
import { attempt } from './attempt';
import { adminLog } from './log';
import { deviceCode, nameHas } from './person';
import { onPressIn } from './refill';
import type { CloudSave } from './replies';

/**
 * The cut comes after the search, so a save far down the list can still be found by name. With 100
 * saves and 55 matches, 40 rows stand under a heading that says 100.
 */
const SHOWN = 40;

export function adminSavesCard(saves: readonly CloudSave[], q: string): Markup {
  return html`<h2>☁️ Облачные сохранения: ${saves.length}</h2>
    <p class="note">Если родитель потерял код или данные пропали — найдите игрока по имени (проверьте по медалям и дате), нажмите «Выдать код» и передайте новый код родителю. Старый код продолжит работать. Поиск — в поле над таблицей игроков.</p>
    ${
      saves.length
        ? html`<ul class="rows">${saves.filter(nameHas(q)).slice(0, SHOWN).map(row)}</ul>`
        : html`<p>Пока нет сохранений (они появляются, когда игроки запускают версию с облаком).</p>`
    }`;
}

const row = ({ acct, name, owner, medals, at, ver, extra }: CloudSave): Markup => html`<li>
  <span class="person"><b>${name || '—'}</b> ${deviceCode(owner)}</span>
  <span>${MEDAL_SVG} ${fmtM(medals)}</span>
  <span>${agoText(at)}</span>
  <small>v${ver || '?'}${extra > 0 && ` · кодов: +${extra}`}</small>
  <button class="btn soft" data-do="code ${acct}" data-acct="${acct}">🔑 Выдать код</button></li>`;

/** Lets the owner give further codes from the card inside the view `w`. */
export function adminSavesWire(w: HTMLElement): void {
  onPressIn(w, '[data-acct]', async target => {
    const button = target as HTMLButtonElement;
    // Stays shut while the request runs, so that a second press can't ask for another code
    // meanwhile.
    button.disabled = true;
    await attempt(async () => {
      const reply = await adminApi('cloudcode', { acct: button.dataset['acct'] });
      const name = textOf(reply['name']);
      adminLog(`выдан код восстановления: ${name}`);
      // The log entry is made in any case, but no dialog opens over another screen when the owner
      // has left the view.
      if (w.isConnected) showCode(name || 'игрока', textOf(reply['code']));
    });
    // Reached after a failure too, because attempt shows the error and returns false instead of
    // throwing.
    button.disabled = false;
  });
}

function showCode(name: string, code: string): void {
  const title = `🔑 Код для «${name}»`;
  const { root } = openDialog(
    title,
    html`<h2>${title}</h2>
      <p>Передайте код родителю. На новом устройстве: «У меня уже есть код восстановления» или «Восстановить игрока по коду».</p>
      <p class="given-code">${code}</p>
      <div class="actions"><button class="btn" data-copy>📋 Скопировать</button>
        <button class="btn soft" data-close>Закрыть</button></div>`,
  );
  // A missing clipboard throws inside the try just as a refused one does; either way the owner is
  // told to select the code, which stays visible in the dialog.
  onPress($('.dialog', root)!, '[data-copy]', async () => {
    try {
      await navigator.clipboard.writeText(code);
      toast('Скопировано');
    } catch {
      toast('Выделите и скопируйте');
    }
  });
}
