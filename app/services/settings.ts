import { html } from '../../common/html';
import { $, app, fill } from '../core/page';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { cloudCardHTML } from './cloud_card';

export function renderParent(): void {
  fill(
    app(),
    html`<div class="settings">
      <header class="stephead"><span class="ic">⚙️</span><h1>Настройки</h1></header>
      ${cloudCardHTML()}
      <section class="card">
        <h2>🌍 Связь с сервером игры</h2>
        <label class="check"><input type="checkbox" id="cloudchk" ${S.settings.cloud !== false && html`checked`}>
          Отправлять и получать подарки</label>
        <label class="check"><input type="checkbox" id="pubchk" ${S.settings.pubWorld !== false && html`checked`}>
          Остров героев онлайн — играть вместе со всеми (без переписки: только готовые фразы). Если выключить — остров будет только твой, без интернета.</label>
      </section>
      <p class="note">⏳ Скоро здесь родители увидят успехи и настроят игру.</p>
    </div>`,
  );
  $('#pubchk')!.addEventListener('change', pubChkChange);
}

function pubChkChange({ target }: Event): void {
  const { checked } = target as HTMLInputElement;
  S.settings.pubWorld = checked;
  save();
  toast(checked ? 'Онлайн на острове включён' : 'Онлайн на острове выключен — остров только твой');
}
