import { html } from '../../common/html';
import { app, fill } from '../core/page';
import { S } from '../core/profile';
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
      </section>
      <p class="note">⏳ Скоро здесь родители увидят успехи и настроят игру.</p>
    </div>`,
  );
}
