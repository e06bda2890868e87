/*
 * Shows a popup with a switch and a volume slider each for music and for sounds. The markup
 * carries only the setting keys, so it must be refreshed once after it is built to get its
 * captions, pressed states and values. Each press or slider move saves the new value first and
 * then redraws the panel from the saved settings, which keeps no second copy of them here.
 */
import { html } from '../../common/html';
import type { SoundSettings } from '../../common/sound';
import { ignoreSecondTap } from './motion';
import { $, $$, el, onPress } from './page';
import { changeSound, sndCfg } from './sound_settings';
import { sClick } from './tones';

type SwitchKey = 'mOn' | 'sOn';
type VolumeKey = 'mVol' | 'sVol';

/** Opens the sound popup, or closes it when it is open. */
export function sndPanel(): void {
  ignoreSecondTap();
  const open = $('#sndpop');
  if (open) return open.remove();
  const panel = el(html`<div id="sndpop" class="popup" role="dialog" aria-label="Звук и музыка">
    <div class="popup-head"><b>🔊 Звук</b><button class="btn quiet round" data-close aria-label="Закрыть">✕</button></div>
    ${row('mOn', 'mVol', 'Громкость музыки')}${row('sOn', 'sVol', 'Громкость звуков')}
    <p class="note">Музыка играет в 3D-мире, звуки — везде.</p>
  </div>`);
  document.body.append(panel);
  refresh(panel);
  const close = () => {
    panel.remove();
    ignoreSecondTap();
    $('.sndtop')?.focus();
  };
  onPress(panel, '[data-close]', close);
  // Tab leads out of it, to the page.
  const closeByKey = ({ key }: KeyboardEvent) => {
    // The panel can also be removed by a second call of `sndPanel`, which doesn't run `close`. The
    // listener therefore takes itself off at the first key pressed after the panel has gone.
    if (!panel.isConnected) document.removeEventListener('keydown', closeByKey);
    else if (key === 'Escape') close();
  };
  document.addEventListener('keydown', closeByKey);
  onPress(panel, '[data-switch]', button => {
    const key = button.dataset['switch'] as SwitchKey;
    change(panel, { [key]: !sndCfg()[key] });
    sClick();
  });
  for (const slider of $$<HTMLInputElement>('input', panel)) {
    // `input` fires all through a drag, so the percentage follows the finger; `change` fires when
    // the value is settled, so the click sounds once.
    slider.addEventListener('input', () => change(panel, { [slider.name]: Number(slider.value) }));
    slider.addEventListener('change', sClick);
  }
  $('[data-switch]', panel)?.focus();
}

const row = (toggle: SwitchKey, volume: VolumeKey, label: string) => html`<div class="sound-row">
  <button class="btn soft" data-switch="${toggle}"></button>
  <label><input type="range" name="${volume}" min="0" max="100" step="5" aria-label="${label}"><output></output></label>
</div>`;

function change(panel: HTMLElement, part: Partial<SoundSettings>): void {
  changeSound(part);
  refresh(panel);
}

function refresh(panel: HTMLElement): void {
  const settings = sndCfg();
  for (const button of $$('[data-switch]', panel)) {
    const key = button.dataset['switch'] as SwitchKey;
    button.textContent = `${key === 'mOn' ? '🎵 Музыка' : '🔔 Звуки'}: ${settings[key] ? 'вкл' : 'выкл'}`;
    button.classList.toggle('off', !settings[key]);
    button.setAttribute('aria-pressed', String(settings[key]));
  }
  for (const slider of $$<HTMLInputElement>('input', panel)) {
    const value = settings[slider.name as VolumeKey];
    slider.value = String(value);
    // The `output` has to stay directly behind its slider in `row`, as it is found by position.
    (slider.nextElementSibling as HTMLElement).textContent = `${value}%`;
  }
}
