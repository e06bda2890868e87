import { html, type Markup } from '../../common/html';
import { $ } from '../core/page';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { cloudRestoreDialog } from './cloud_restore';
import { CLOUD, cloudObstacle, cloudSave } from './cloud_save';
import { cloudFmt } from './recovery_code';
import './cloud.css';

/** The recovery code, and what a parent can do with it. `cloudCardClick` and `cloudCardChange` serve it. */
export function cloudCardHTML(): Markup {
  const on = S.settings.cloudSave !== false;
  return html`<section class="card cloud-card">
    <h2>☁️ Облачное сохранение и код восстановления</h2>
    <p>Прогресс игрока (медали, вещи, питомцы, база, Питомник) сам копируется на сервер игры. Если очистят браузер, переустановят программу или игрок сядет за другое устройство, достаточно ввести этот код. <b>Запишите его и храните в надёжном месте</b>: по коду можно получить прогресс. Рисунки в облако не копируются.</p>
    <div class="code-row">
      <output class="code">${shownCode()}</output>
      <button class="btn soft" data-cloud="copy">📋 Скопировать</button>
    </div>
    <p class="saved" role="status">Последнее сохранение: ${savedAt()}${CLOUD.err && html` · <span class="warning">${CLOUD.err}</span>`}</p>
    <div class="actions">
      <button class="btn" data-cloud="save">☁️ Сохранить сейчас</button>
      <button class="btn soft" data-cloud="restore">🔑 Восстановить по коду</button>
    </div>
    <div class="field"><select id="cloudsave" aria-label="Сохранять в облаке">
      <option value="1" ${on && html`selected`}>Сохранять в облаке: включено</option>
      <option value="0" ${!on && html`selected`}>Сохранять в облаке: выключено</option>
    </select></div>
  </section>`;
}

const shownCode = () => (S.cloud ? cloudFmt(S.cloud.code) : '— (появится через минуту после начала игры)');

function savedAt(): string {
  if (!S.cloud?.at) return 'ещё не сохраняли';
  const parts = { day: 'numeric', month: 'long', hour: '2-digit', minute: '2-digit' } as const;
  return new Date(S.cloud.at).toLocaleString('ru-RU', parts);
}

export function cloudCardClick({ target }: Event): void {
  const button = (target as Element).closest<HTMLElement>('[data-cloud]');
  const card = button?.closest<HTMLElement>('.cloud-card');
  if (!button || !card) return;
  const action = button.dataset['cloud'];
  if (action === 'copy') void copyCode();
  else if (action === 'save') void saveNow(card);
  else cloudRestoreDialog();
}

async function copyCode(): Promise<void> {
  if (!S.cloud) return toast('Код появится через минуту');
  try {
    await navigator.clipboard.writeText(cloudFmt(S.cloud.code));
    toast('Код скопирован');
  } catch {
    toast('Выделите код и скопируйте');
  }
}

async function saveNow(card: HTMLElement): Promise<void> {
  const obstacle = cloudObstacle();
  if (obstacle) return toast(obstacle);
  toast('Сохраняем…');
  const accepted = await cloudSave(true);
  if (!card.isConnected) return;
  $('.code', card)!.textContent = shownCode();
  const status = $('.saved', card)!;
  status.classList.toggle('warning', !accepted);
  status.textContent = accepted ? 'Последнее сохранение: только что' : CLOUD.err;
  if (accepted) toast('✅ Сохранено в облаке');
}

export function cloudCardChange({ target }: Event): void {
  const choice = target as HTMLSelectElement;
  if (choice.id !== 'cloudsave') return;
  const on = choice.value === '1';
  S.settings.cloudSave = on;
  save();
  toast(on ? '☁️ Облачное сохранение включено' : 'Облачное сохранение выключено');
  if (on) void cloudSave(true);
}
