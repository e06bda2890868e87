import { API } from '../core/host';
import { S } from '../core/profile';

/**
 * Hosts of a preview service, as a regular expression: pages there cannot show the 3D world. Set for the build;
 * empty when there is no such service.
 */
const PREVIEW_HOSTS: string = import.meta.env['VITE_PREVIEW_HOSTS'] ?? '';

/** Can this page open the 3D world? Always with the host program, else only from a web server. */
export function worldAvailable(
  page: Pick<Location, 'protocol' | 'hostname'> = location,
  previewHosts = PREVIEW_HOSTS,
): boolean {
  if (API) return true;
  if (!/^https?:$/.test(page.protocol)) return false;
  return !previewHosts || !new RegExp(previewHosts).test(page.hostname);
}

/** May the child meet others on the shared online world? */
export function pubAllowed(): boolean {
  return worldAvailable() && S.settings.pubWorld !== false;
}

/** Why online play cannot be chosen now; null when it can. */
export function onlineObstacle(): string | null {
  if (!pubAllowed()) return 'Онлайн выключен в «Настройки»';
  return navigator.onLine === false ? 'Нет интернета' : null;
}
