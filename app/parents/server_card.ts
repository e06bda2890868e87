/*
 * Builds the settings card that tells a parent what the game sends to its server and offers
 * switches for it. The markup takes the state of the boxes from S.settings once, when the card is
 * made. After that the two handlers here write each change back into S.settings and save the
 * profile.
 */
import { html } from '../../common/html';
import { $, el } from '../core/page';
import { S, save } from '../core/profile';
import { cloudOn, onlineBase } from '../core/server_link';
import { toast } from '../core/toast';
import { cloudSync } from '../services/player_sync';

/** What leaves the device, and the switches for it. The services serve the first one. */
export function serverCard(): HTMLElement {
  const { cloud, ratingPub, pubWorld } = S.settings;
  // A setting that was never chosen is undefined and shows as checked; only a stored false clears
  // the box.
  const box = (id: string, on: boolean | undefined, text: string) =>
    html`<label class="check"><input type="checkbox" id="${id}" ${on !== false && html`checked`}><span>${text}</span></label>`;
  const card = el(html`<section class="card">
    <h2>🌍 Связь с сервером игры</h2>
    <p>Игра отправляет на сервер ${onlineBase().replace(/^https?:\/\//, '')} имя игрока, возраст, героя, медали и уровни, а ещё звёзды, победы, скорость ответов, потраченные медали, рамку портрета, вид устройства и версию игры — чтобы можно было получать подарки и участвовать в рейтинге.</p>
    <p>Облачное сохранение отправляет больше: весь прогресс, вместе с датой рождения и ошибками. Оно выключается отдельно, в карточке «Облачное сохранение и код восстановления». <a href="${onlineBase()}/legal/privacy" target="_blank" rel="noopener">Подробнее о данных</a></p>
    ${box('cloudchk', cloud, 'Отправлять и получать подарки')}
    ${box('ratingchk', ratingPub, 'Показывать имя и звёзды в общем рейтинге (без возраста и других данных)')}
    ${box('pubchk', pubWorld, 'Остров героев онлайн — играть вместе со всеми (без переписки: только готовые фразы). Если выключить — остров будет только твой, без интернета.')}
  </section>`);
  // The search is limited to the card, since it isn't in the document yet when the handlers are
  // attached.
  $('#ratingchk', card)!.addEventListener('change', ratingChkChange);
  $('#pubchk', card)!.addEventListener('change', pubChkChange);
  return card;
}

function ratingChkChange({ target }: Event): void {
  const { checked } = target as HTMLInputElement;
  // The choice is stored before the link is looked at, so it is kept even when the server can't be
  // told now.
  S.settings.ratingPub = checked;
  save();
  // The server learns of it by the link alone.
  if (!cloudOn()) return toast('Запомнили. Рейтинг изменится, когда связь с сервером будет включена');
  toast(checked ? 'Ты виден в общем рейтинге' : 'Ты скрыт из общего рейтинга');
  // Not awaited: the toast above speaks of the stored choice, not of the server's answer.
  void cloudSync(true);
}

function pubChkChange({ target }: Event): void {
  const { checked } = target as HTMLInputElement;
  S.settings.pubWorld = checked;
  save();
  toast(checked ? 'Онлайн на острове включён' : 'Онлайн на острове выключен — остров только твой');
}
