/*
 * Keeps a short diary of the owner's actions in localStorage and draws its latest lines. Writing
 * and showing share one tolerant read, so a missing or damaged value counts as an empty diary.
 * Lines are stored newest first, so a cut from the front drops the oldest.
 */
import { html, type Markup } from '../../common/html';
import { listOf, type Read, recordOf, text, whole } from '../../common/readers';

const KEY = 'lorvi-admin-log';
const KEPT = 30;
const SHOWN = 12;

const readLog = listOf(recordOf({ t: whole(), text: text() }), KEPT);

function entries(): Read<typeof readLog> {
  try {
    return readLog(JSON.parse(localStorage.getItem(KEY) ?? '[]')) ?? [];
  } catch {
    // The next line written then replaces the unreadable value.
    return [];
  }
}

/** Notes what the owner did, the newest first. */
export function adminLog(text: string): void {
  try {
    localStorage.setItem(KEY, JSON.stringify([{ t: Date.now(), text }, ...entries()].slice(0, KEPT)));
  } catch {
    // It is only a help to remember.
  }
}

const moment = new Intl.DateTimeFormat('ru-RU', {
  day: '2-digit',
  month: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
});

export function logList(): Markup {
  const rows = entries().slice(0, SHOWN);
  if (rows.length === 0) return html`<p class="note">Пока пусто</p>`;
  return html`<ul class="log">${rows.map(({ t, text }) => html`<li><time>${moment.format(t)}</time> ${text}</li>`)}</ul>`;
}
