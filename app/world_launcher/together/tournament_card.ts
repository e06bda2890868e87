import { html, type Markup } from '../../../common/html';
import { medalOf } from '../../../common/medal';
import { pl } from '../../../common/plural';
import {
  decimal,
  flag,
  listOf,
  mapOf,
  optional,
  orElse,
  type Read,
  recordOf,
  text,
  whole,
} from '../../../common/readers';
import { $, fill } from '../../core/page';
import { playerKey } from '../../core/server_link';
import { askServer } from '../../services/ask_server';
import { cloudSync } from '../../services/player_sync';
import './tournament_card.css';

const HOUR = 3_600_000;
const SHOWN = 5;

const readBoard = recordOf({
  title: text(60),
  top: orElse(listOf(recordOf({ name: text(40), v: decimal(0), me: optional(flag) })), []),
  my: optional(whole(0)),
  n: orElse(whole(0), 0),
});
type Board = Read<typeof readBoard>;

const readReply = recordOf({
  ends: whole(0),
  boards: mapOf(text(40), readBoard),
  last: optional(
    recordOf({ winners: orElse(listOf(recordOf({ place: whole(1), name: text(40), d: text(40) })), []) }),
  ),
});
type Reply = Read<typeof readReply>;

export const tournamentCard = (): Markup => html`<section class="card tournament">
  <h2>🏆 Турнир недели</h2>
  <div class="tournament-body" role="status">Загружаем таблицу…</div>
</section>`;

/** Fills the card inside a screen, if it has one. */
export async function loadTour(screen: HTMLElement): Promise<void> {
  const body = $('.tournament-body', screen);
  if (!body) return;
  void cloudSync(true);
  const answer = await askServer(`tourney?key=${playerKey()}`);
  const reply = answer?.ok && readReply(answer.reply);
  fill(body, reply ? tables(reply) : html`Таблица турнира появится, когда будет связь с сервером.`);
}

function tables({ ends, boards, last }: Reply): Markup {
  const table = new Map(Object.entries(boards));
  const winners = last?.winners.filter(({ place }) => place === 1) ?? [];
  const nameOf = (board: string) => table.get(board)?.title.replace(/^\S+ /, '') ?? '';
  return html`
    <p>Проходи на время Верёвочный парк (сложную трассу), Башню героев и Стеклянный мост — и решай больше всех заданий. Лучшие за неделю получают медали: 🥇 500 · 🥈 300 · 🥉 200. До конца недели: ${daysAndHours(ends - Date.now())}</p>
    ${table.size > 1 && html`<p class="boards-more">${table.size} ${pl(table.size, 'таблица', 'таблицы', 'таблиц')} — листай вбок 👉</p>`}
    <div class="boards">${[...table].map(boardMarkup)}</div>
    ${
      winners.length > 0 &&
      html`<p>🏆 Победители прошлой недели: ${winners.map(({ name, d }) => `${name} — ${nameOf(d)}`).join(', ')}</p>`
    }`;
}

function daysAndHours(left: number): string {
  const hours = Math.floor(Math.max(0, left) / HOUR);
  const days = Math.floor(hours / 24);
  return `${days ? `${days} ${pl(days, 'день', 'дня', 'дней')} ` : ''}${hours % 24} ч.`;
}

function boardMarkup([id, { title, top, my, n }]: [string, Board]): Markup {
  const value = (v: number) => (id === 'stars' ? `${v} ⭐` : `${String(v).replace('.', ',')} с`);
  const row = ({ name, v, me }: Board['top'][number], i: number) => {
    const mark = medalOf(i + 1) ?? `${i + 1}.`;
    return html`<li ${me && html`class="me"`}><span>${mark} ${name}</span><b>${value(v)}</b></li>`;
  };
  return html`<section ${Boolean(my) && html`class="ranked"`}>
    <b>${title}</b>
    <ol>${top.length > 0 ? top.slice(0, SHOWN).map(row) : html`<li>Пока никого — будь первым!</li>`}</ol>
    ${Boolean(my) && html`<small>Твоё место: ${my} из ${n}</small>`}
  </section>`;
}
