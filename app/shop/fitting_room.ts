import type { HeroId } from '../../common/heroes';
import { html } from '../../common/html';
import type { Look } from '../../common/look';
import { isRecord } from '../../common/records';
import { el } from '../core/page';

export interface FittingRoom {
  readonly frame: HTMLIFrameElement;
  /** Cheap to call again and again: the room draws the latest look only. */
  show(hero: HeroId, look: Look): void;
}

/** A frame with the living hero in it. Put it into the page once, for moving a frame loads it anew. */
export function fittingRoom(): FittingRoom {
  const frame = el<HTMLIFrameElement>(
    html`<iframe class="kidprev" title="Примерочная" src="preview.html"></iframe>`,
  );
  let wanted: { t: 'look'; hero: HeroId; look: Look } | null = null;
  const send = () => wanted && frame.contentWindow?.postMessage(wanted, '*');
  const hear = ({ source, data }: MessageEvent<unknown>) => {
    // However the child left the screen, the next room's first word ends this one.
    if (!frame.isConnected) removeEventListener('message', hear);
    else if (source === frame.contentWindow && isRecord(data) && data['t'] === 'ready') send();
  };
  addEventListener('message', hear);
  return {
    frame,
    show(hero, look) {
      wanted = { t: 'look', hero, look };
      send();
    },
  };
}
