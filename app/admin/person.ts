import { html, type Markup } from '../../common/html';

/** Enough of a device's id to tell two children of one name apart. */
export const deviceCode = (id: string): Markup =>
  html`<small class="device" title="Код устройства">${id.slice(0, 4) || '—'}</small>`;

export const nameHas = (part: string) => {
  const wanted = part.toLowerCase();
  return ({ name }: { name: string }): boolean => name.toLowerCase().includes(wanted);
};
