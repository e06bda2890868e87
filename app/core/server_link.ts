import { API } from './host';
import { $ } from './page';
import { held, PID, S } from './profile';

type Page = Pick<Location, 'protocol' | 'origin' | 'pathname'>;

/** The game server that the desktop program, or another site with this page, names in it. */
const onlineDefault = () => $<HTMLMetaElement>('meta[name="game-server"]')?.content;

const DEVICE_KEY = 'lorvi-dev';
/** An address that somebody set on this device, outside the game. */
const SERVER_KEY = 'lorvi-server';

function stored(key: string): string {
  try {
    return localStorage.getItem(key) ?? '';
  } catch {
    return '';
  }
}

const fromWeb = ({ protocol }: Page) => /^https?:$/.test(protocol);

/** Does the game server itself show this page? */
export function onServerSite(page: Page = location): boolean {
  return !API && fromWeb(page) && page.pathname.startsWith('/play');
}

/** Where the game server answers, without a slash at the end. */
export function onlineBase(page: Page = location): string {
  const here = fromWeb(page) ? page.origin : '';
  const base = onServerSite(page) ? here : stored(SERVER_KEY) || onlineDefault() || here;
  return base.replace(/\/+$/, '');
}

/** The same for its sockets. */
export const wsBase = (page: Page = location): string => onlineBase(page).replace(/^http/, 'ws');

/** Where nothing can be stored it lasts as long as the page. */
let unstored = '';

/** Names this browser or computer to the server; nobody else may learn it. */
export function devId(): string {
  const known = stored(DEVICE_KEY) || unstored;
  if (/^[a-z0-9]{16,40}$/.test(known)) return known;
  const bytes = crypto.getRandomValues(new Uint8Array(12));
  const id = Array.from(bytes, byte => byte.toString(36).padStart(2, '0'))
    .join('')
    .slice(0, 20);
  try {
    localStorage.setItem(DEVICE_KEY, id);
  } catch {
    unstored = id;
  }
  return id;
}

/** May the game talk to the server on its own for the open profile? What the child opens may always ask. */
export const cloudOn = (): boolean => !held && S.name !== '' && S.settings.cloud !== false;

/** Where its sockets are, and how they know this device. */
export const gameServer = () => ({ server: wsBase(), device: devId() });

/** Names one child on one device to the server. */
export const playerIdentity = () => ({ device: devId(), pid: PID ?? 'web' });

/** The same in an address. */
export const playerKey = (): string => encodeURIComponent(`${devId()}:${PID ?? 'web'}`);
