import { html } from '../../common/html';
import { gfxLevel, keepGfxLevel } from '../core/graphics_level';
import { $, el } from '../core/page';
import { toast } from '../core/toast';
import { options } from './options';

const LEVELS = [
  ['auto', 'Авто'],
  ['0', 'Простая'],
  ['1', 'Средняя'],
  ['2', 'Красивая'],
] as const;

export function graphicsCard(): HTMLElement {
  const card = el(html`<section class="card">
    <h2>🎨 Графика 3D-мира</h2>
    <p>«Красивая» — мягкие тени, контур у героев, живая вода и небо. Если 3D-мир тормозит — выберите «Простую».</p>
    <label class="field">Качество: <select id="gfxsel">${options(LEVELS, gfxLevel())}</select></label>
  </section>`);
  $('#gfxsel', card)!.addEventListener('change', gfxSelChange);
  return card;
}

function gfxSelChange({ target }: Event): void {
  const { value, selectedOptions } = target as HTMLSelectElement;
  keepGfxLevel(value);
  toast(`Графика: ${selectedOptions[0]?.text}. Включится при следующем входе в 3D-мир.`);
}
