import { html, type Markup } from '../../common/html';
import { toast } from '../core/toast';

/** Does something on the server; when it fails the owner is told why. False then. */
export async function attempt(act: () => Promise<unknown>): Promise<boolean> {
  try {
    await act();
    return true;
  } catch (error) {
    toast((error as Error).message);
    return false;
  }
}

/** Enough of a device's id to tell two children of one name apart. */
export const deviceCode = (id: string): Markup =>
  html`<small class="device" title="Код устройства">${id.slice(0, 4) || '—'}</small>`;

export const nameHas = (part: string) => {
  const wanted = part.toLowerCase();
  return ({ name }: { name: string }): boolean => name.toLowerCase().includes(wanted);
};
