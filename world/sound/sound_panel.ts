import { html } from '../../common/html';
import type { SoundSettings } from '../../common/sound';
import { applyEffectsVolume, ensureAudio, SND } from '../core/audio';
import { addTo, onTap, pagePart, setText } from '../core/hud';
import { closePanel, togglePanel } from '../core/panels';
import { postToParent } from '../core/parent';
import { sfx } from '../core/sfx';
import { checkMusicNow, followMusicSettings } from './music';
import './sound_panel.css';

/** Milliseconds without a change until the main page hears of it. */
const REPORT_AFTER = 250;

const ROWS = [
  { on: 'mOn', volume: 'mVol', title: '🎵 Музыка', label: 'Громкость музыки' },
  { on: 'sOn', volume: 'sVol', title: '🔔 Звуки', label: 'Громкость звуков' },
] as const;

let report = 0;

/** Some settings of the child's, or just those that hold. */
export function applySoundSettings(part: Partial<SoundSettings> = {}): void {
  const { mOn, sOn } = Object.assign(SND.cfg, part);
  pagePart('sndb').textContent = mOn && sOn ? '🔊' : mOn ? '🎵' : sOn ? '🔔' : '🔇';
  followMusicSettings();
  applyEffectsVolume();
}

export function buildSoundPanel(): void {
  applySoundSettings();
  addTo(
    'side',
    html`<div id="sndp" class="panel" role="dialog" aria-label="Звук" hidden>
      <header><b>🔊 Звук</b><button type="button" aria-label="Закрыть">✕</button></header>
      ${ROWS.map(
        ({ label }) => html`<div class="sound-row">
          <button type="button"></button>
          <label><input type="range" min="0" max="100" step="5" aria-label="${label}"><output></output></label>
        </div>`,
      )}
    </div>`,
  );
  const panel = pagePart('sndp');
  panel.addEventListener('pointerdown', event => event.stopPropagation());
  onTap(pagePart('sndb'), () => {
    ensureAudio();
    togglePanel(panel);
    refresh();
  });
  onTap(panel.querySelector('header button') as HTMLElement, () => closePanel(panel));
  for (const [i, { on, volume }] of ROWS.entries()) {
    const { toggle, slider } = rowParts(i);
    onTap(toggle, () => {
      checkMusicNow();
      change({ [on]: !SND.cfg[on] });
    });
    slider.addEventListener('input', () => change({ [volume]: Number(slider.value) }));
    slider.addEventListener('change', () => {
      slider.blur();
      if (volume === 'sVol') sfx('coin');
    });
  }
}

function rowParts(i: number) {
  const row = pagePart('sndp').querySelectorAll('.sound-row')[i] as HTMLElement;
  return {
    toggle: row.querySelector('button') as HTMLElement,
    slider: row.querySelector('input') as HTMLInputElement,
    shown: row.querySelector('output') as HTMLElement,
  };
}

function change(part: Partial<SoundSettings>): void {
  ensureAudio();
  applySoundSettings(part);
  refresh();
  clearTimeout(report);
  report = window.setTimeout(() => postToParent({ t: 'sndSet', cfg: { ...SND.cfg } }), REPORT_AFTER);
}

function refresh(): void {
  for (const [i, { on, volume, title }] of ROWS.entries()) {
    const { toggle, slider, shown } = rowParts(i);
    const isOn = SND.cfg[on];
    toggle.textContent = `${title}: ${isOn ? 'вкл' : 'выкл'}`;
    toggle.classList.toggle('off', !isOn);
    toggle.setAttribute('aria-pressed', String(isOn));
    slider.value = String(SND.cfg[volume]);
    setText(shown, `${SND.cfg[volume]}%`);
  }
}
