/*
 * Draws the screen of the week's two contests and fills it once the server has answered. The frame
 * with a loading card comes first; the reply then passes through readEvents and becomes the cards,
 * or null does if there is no usable reply. The cards join what the server knows (standings,
 * prizes, past winners) with what the open profile holds (frames and companions that still last).
 * With null the standings and the past winners drop out, while the prizes, the child's own things
 * and the buttons remain.
 */
import { COMPANIONS } from '../../common/goods/companions';
import { FRAME_ALL } from '../../common/goods/portrait_frames';
import { html, type Markup } from '../../common/html';
import { medalOf } from '../../common/medal';
import { lasts } from '../core/frames';
import { tempSweep } from '../core/loans';
import { fmtM } from '../core/medals';
import { $, app, fill, onPress } from '../core/page';
import { S } from '../core/profile';
import { go } from '../core/router';
import { playerKey } from '../core/server_link';
import { askServer } from '../services/ask_server';
import { timeLeft } from '../services/times';
import { pubAllowed } from '../world_launcher/availability';
import './events.css';
import { type Contest, type Events, readEvents, type Week } from './events_reply';
import { itsYou, portrait, standings } from './standings';

/**
 * Rows of a contest's table, however many the server sends.
 */
const SHOWN = 5;

/** The two contests of the week. */
export async function renderEvents(): Promise<void> {
  const root = fill(
    app(),
    html`<div class="events">
      <header class="stephead"><span class="ic">🎉</span><div><h1>События недели</h1><p>Побеждай — получай призы! Итоги каждый понедельник</p></div></header>
      <div class="events-body"><section class="card" role="status">Загружаем…</section></div>
    </div>`,
  );
  // Kept across the wait below, so that the answer goes to this very element and not to whatever
  // the page shows by then.
  const body = $('.events-body', root)!;
  tempSweep();
  const answer = await askServer(`events?key=${playerKey()}`);
  // The child may have gone to another screen meanwhile; this one is then out of the page and the
  // answer is dropped.
  if (!body.isConnected) return;
  // No answer, a refusal and a reply that doesn't read all end as null, which cards can draw.
  fill(body, cards((answer?.ok && readEvents(answer.reply)) || null));
  onPress(body, '[data-island]', () => go('world', pubAllowed() ? { pub: true } : {}));
  onPress(body, '[data-frames]', () => go('shop', 'frames'));
}

/** Without a reply of the server there are still the prizes to read of. */
function cards(events: Events | null): Markup {
  // Each place falls back by itself, and 0 counts as missing: prizes of [7000, 0] are shown as
  // 7000, 5000 and 2500.
  const prize = (i: number) => events?.prizes?.[i] || [10_000, 5000, 2500][i]!;
  const days = (i: number) => events?.bossDays?.[i] || [3, 2, 1][i];
  return html`
    <section class="card timer">⏰ До итогов недели: <b>${events ? timeLeft(events.ends - Date.now()) : '—'}</b></section>
    <section class="card">
      <h2>Как это работает?</h2>
      <ol class="how"><li>Решай задания и побеждай боссов на острове</li><li>В понедельник сервер считает, кто в тройке лучших</li><li>Призы приходят сами — загляни на главную!</li></ol>
    </section>
    <section class="card">
      <h2>📚 Неделя умников</h2>
      <p>Решай задания в уроках и собирай ⭐ звёзды. Кто за неделю соберёт больше всех — получит призы:</p>
      <ul class="prizes">${[0, 1, 2].map(i => html`<li>${medalOf(i + 1) ?? i + 1} <b>${fmtM(prize(i))} 🏅</b></li>`)}</ul>
      <p class="note">И ещё: эксклюзивный <b>чудик-чемпион</b>, который живёт на твоей базе и приносит много медалей, и рамка «Чемпион недели» вокруг портрета.</p>
      ${events ? contest(events.stars, events.min?.stars || 30, '⭐', '⭐') : html`<p class="message calm">Нет связи с сервером.</p>`}
      <button class="btn" data-go="home">📚 Решать задания</button>
    </section>
    <section class="card">
      <h2>🐉 Охота на боссов</h2>
      <p>Когда на общем острове появляется босс — отвечай на его вопросы. Каждый верный ответ — удар. Кто нанесёт больше всех ударов за неделю:</p>
      <ul class="prizes"><li>🥇 <b>Небесный дракончик на ${days(0)} дня</b></li><li>🥈 <b>на ${days(1)} дня</b></li><li>🥉 <b>на ${days(2)} день</b></li></ul>
      <p class="note">Дракончик умеет летать, и на нём можно кататься! Плюс рамка «Победитель боссов».</p>
      ${events && contest(events.boss, events.min?.boss || 10, 'ударов', 'уд.')}
      <button class="btn" data-island>🏝️ На остров</button>
    </section>
    <section class="card">
      <h2>🖼️ Рамки и награды</h2>
      <p>Рамка украшает твой портрет в рейтинге и на главной. Её дают за победы, а ещё можно купить в Лавке на 7 дней. Тем, кто 3 раза был в тройке, рамка «Легенда Тилиморы» достаётся навсегда!</p>
      ${ownPrizes()}
      <button class="btn soft" data-frames>🖼️ В Лавку за рамкой</button>
    </section>
    <section class="card">
      <h2>🏛️ Зал славы</h2>
      ${
        events?.hall?.length
          ? events.hall.map(pastWeek)
          : html`<p>Здесь появятся имена победителей прошлых недель. Может быть, и твоё!</p>`
      }
    </section>`;
}

/**
 * Standing and bar for one contest. The caller replaces a minimum of 0 by its default, so least
 * can be divided by. A child with enough may still have no place in the reply; then the count
 * stands alone.
 */
function contest({ mine, my, top }: Contest, least: number, unit: string, shortUnit: string): Markup {
  const standing =
    mine >= least
      ? html`✅ У тебя ${mine} ${unit}${my && html` · ты на <b>${my.rank}</b> месте`}`
      : html`Твой счёт: <b>${mine}</b> из ${least} ${unit} — набери ${least}, чтобы попасть в рейтинг`;
  // The bar ends at the minimum and not at the leader: 8 of 20 gives 40, and 45 of 30 gives 150,
  // cut to 100.
  const full = Math.min(100, Math.round((mine / least) * 100));
  // The order is the server's. The table numbers its rows by position, so sorting or filtering
  // here would change the places shown.
  const rows = top.slice(0, SHOWN).map(({ name, h, f, v, me }) => ({
    portrait: portrait(h, f),
    who: html`<b>${name}</b>${me && itsYou}`,
    value: `${v} ${shortUnit}`,
    me,
  }));
  return html`
    <div class="mine"><p>${standing}</p><div class="bar"><i style="width:${full}%"></i></div></div>
    ${rows.length > 0 ? standings(rows) : html`<p>Пока никого — стань первым!</p>`}`;
}

/** What the child has won or bought for a time. */
function ownPrizes(): Markup | false {
  // An end of 0 is a frame for good. It passes the filter and is shown as "навсегда" instead of a
  // time left.
  const frames = (S.frames ?? [])
    .filter(({ until }) => lasts(until))
    .map(({ id, until }) => {
      // A frame that the catalogue doesn't have is still listed, with a plain picture and its id
      // for a name.
      const { ic, n } = FRAME_ALL.find(frame => frame.id === id) ?? { ic: '🖼️', n: id };
      return `${ic} ${n} · ${until ? timeLeft(until - Date.now()) : 'навсегда'}`;
    });
  // Unlike a frame, a companion has no "forever": an end of 0 is in the past and drops out.
  const companions = Object.entries(S.tempComp ?? {})
    .filter(([, { u }]) => u > Date.now())
    .map(([id, { u }]) => {
      const name = COMPANIONS.find(companion => companion.id === id)?.n ?? id;
      return `🐉 ${name} · ${timeLeft(u - Date.now())}`;
    });
  const prizes = [...frames, ...companions];
  // With nothing to show the result is false, which the template leaves out, so no empty list is
  // drawn.
  return prizes.length > 0 && html`<ul class="own">${prizes.map(prize => html`<li>${prize}</li>`)}</ul>`;
}

function pastWeek({ week, stars, boss }: Week): Markup {
  // The reader has checked the form of the date, so there are three parts: 2026-03-02 becomes
  // 02.03.
  const [, month, day] = week.split('-');
  // Medals follow the position in the list, and a place without a medal shows its number. An empty
  // list joins to an empty string and so becomes a dash. The result is a plain string, so the
  // names in it are escaped when the template takes it.
  const winners = (names: Week['stars']) =>
    names.map(({ name }, i) => `${medalOf(i + 1) ?? i + 1} ${name}`).join(' · ') || '—';
  return html`<div class="past">
    <b>Неделя с ${day}.${month}</b>
    <p>📚 ${winners(stars)}</p>
    <p>🐉 ${winners(boss)}</p>
  </div>`;
}
