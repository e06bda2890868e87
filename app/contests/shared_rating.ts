/*
 * Asks the server for the rating of all players and turns the reply into markup. The reply goes
 * through a reader first, so the drawing code can rely on the shape of its fields. Above the table
 * stands the child's own place, or the reason why there is none. A failure isn't thrown but comes
 * back as a card with two buttons, which the calling screen has to wire up.
 */
import { FRAME_ALL } from '../../common/goods/portrait_frames';
import { html, type Markup } from '../../common/html';
import {
  decimal,
  flag,
  listOf,
  optional,
  orElse,
  type Read,
  recordOf,
  text,
  whole,
} from '../../common/readers';
import { S } from '../core/profile';
import { playerKey } from '../core/server_link';
import { askServer } from '../services/ask_server';
import { itsYou, portrait, standings } from './standings';
import { measure, type RatingTab } from './tabs';

/**
 * Unlike the local hints these must cover each tab: a new one without a text here doesn't compile.
 */
export const SHARED_HINTS: Record<RatingTab, string> = {
  wins: 'Победы онлайн по всем играм. Выбери локацию, чтобы увидеть, кто лучший именно там.',
  w_chase: 'Победы в «Погоне» онлайн.',
  w_race: 'Первые места в «Гонках» онлайн.',
  w_snowball: 'Победы команды в «Снежках» онлайн.',
  w_hide: 'Победы в «Прятках» онлайн.',
  w_color: 'Победы на «Цветном поле» онлайн.',
  w_td: 'Победы в «Защите замка» онлайн.',
  week: 'Звёзды за эту неделю (с понедельника). Звезда даётся за задание, решённое верно с первого раза.',
  total: 'Все звёзды за всё время.',
  speed: 'Чем меньше среднее время ответа, тем выше место. Нужно хотя бы 10 ответов.',
  spent:
    'Сколько медалей потрачено на одежду, питомцев, мебель и гаражи — за всё время (считаем с версии 1.32).',
};

/**
 * An unreadable name, hero or frame becomes an empty string, so it doesn't cost the player the
 * row.
 */
const label = orElse(text(60), '');
/**
 * The total may be missing and is then 0, but the list of players has no such fallback.
 */
const readReply = recordOf({
  my: optional(recordOf({ rank: whole(1), v: decimal(0) })),
  total: orElse(whole(0), 0),
  top: listOf(recordOf({ n: label, h: label, f: label, v: decimal(0), me: optional(flag) })),
});
type Reply = Read<typeof readReply>;

/** All players, ranked by the server. */
export async function sharedRating(tab: RatingTab): Promise<Markup> {
  const answer = await askServer(`rating?tab=${tab}&key=${playerKey()}`);
  // No connection, a refusal and an unreadable reply are all treated alike from here on.
  const reply = answer?.ok && readReply(answer.reply);
  if (!reply)
    return html`<section class="card middle">
      <p>Не удалось загрузить общий рейтинг — нет связи с сервером.</p>
      <div class="actions"><button class="btn" data-scope="all">↻ Ещё раз</button><button class="btn soft" data-scope="local">🏠 Показать этот компьютер</button></div>
    </section>`;
  return html`<p class="own-place">${ownPlace(tab, reply)}</p>
    ${
      reply.top.length > 0
        ? standings(reply.top.map(row => standing(tab, row)))
        : html`<section class="card">Пока в таблице никого. Реши задания — и стань первым!</section>`
    }`;
}

/**
 * The order of the checks matters. A place in the reply is shown whatever the settings say; being
 * hidden comes next, because advice to solve more tasks wouldn't help such a child. Just an
 * explicit false counts as hidden, not a setting that is absent.
 */
function ownPlace(tab: RatingTab, { my, total }: Reply): Markup | string {
  if (my) return html`<b>Ты на ${my.rank} месте из ${total}</b> · ${measure(tab, my.v)}`;
  if (S.settings.ratingPub === false)
    return 'Ты скрыт из общего рейтинга (это можно изменить в разделе «Настройки»).';
  return tab === 'speed'
    ? 'Ответь на 10 заданий — и попадёшь в таблицу скорости.'
    : 'Реши задания верно с первого раза — и попадёшь в таблицу!';
}

function standing(tab: RatingTab, { n, h, f, v, me }: Reply['top'][number]) {
  // The id of an unknown frame finds nothing, and the row then has no line for it: "sky" adds its
  // picture and name, "x" adds none.
  const frame = FRAME_ALL.find(({ id }) => id === f);
  return {
    portrait: portrait(h, f),
    who: html`<b>${n}</b>${me && itsYou}${frame && html`<small class="below">${frame.ic} ${frame.n}</small>`}`,
    value: measure(tab, v),
    me,
  };
}
