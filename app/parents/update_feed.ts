import { html } from '../../common/html';
import { clamp } from '../../common/numbers';
import { API } from '../core/host';
import { $ } from '../core/page';
import { onlineBase } from '../core/server_link';
import { say } from './message_line';

/** The address that a parent has typed for the updates. */
const KEY = 'lorvi-upd-url';

export const isWebAddress = (address: string): boolean => /^https?:\/\//.test(address);

export const ownFeed = (): string => `${onlineBase()}/updates`;

export function storedFeed(): string {
  try {
    return localStorage.getItem(KEY) ?? '';
  } catch {
    return '';
  }
}

export function keepFeed(address: string): void {
  try {
    localStorage.setItem(KEY, address);
  } catch {
    // It is asked for again next time.
  }
}

/** Where the automatic check looks for a new version. */
export function updUrl(): string {
  const stored = storedFeed();
  return isWebAddress(stored) ? stored : ownFeed();
}

/** What the host program answers. One that throws, or cannot do it, has failed like one that says so. */
export async function answerOf<Answer extends { ok?: boolean; error?: string }>(
  ask: () => Promise<Answer> | undefined,
): Promise<Partial<Answer>> {
  const failed = (error: string) => ({ ok: false, error }) as Partial<Answer>;
  try {
    return (await ask()) ?? failed('Эта версия программы так не умеет');
  } catch (error) {
    return failed(error instanceof Error ? error.message : String(error));
  }
}

/** Shows in a message line how much of the installer has arrived. */
export function showDownload(line: HTMLElement): void {
  say(line, html`Скачиваем… <b>0%</b><span class="bar"><i style="width:0"></i></span>`);
  API?.onUpdProgress?.(percent => {
    const share = `${clamp(Math.round(percent), 0, 100)}%`;
    const text = $('b', line);
    const bar = $('.bar i', line);
    if (!text || !bar) return;
    text.textContent = share;
    bar.style.width = share;
  });
}
