import { html } from '../../common/html';
import { deliverFromWorld } from '../../common/messages/messages';
import { zoneId } from '../../common/zones';
import { $, app, fill } from '../core/page';
import { go } from '../core/router';
import type { WorldVisitArgs } from '../core/screens';
import { SHOP_HOST } from '../core/shop_host';
import { toast } from '../core/toast';
import { nuMark } from '../nursery/nursery';
import { worldAvailable } from './availability';
import { endOldWishes, flushBuildings } from './buildings';
import { moment, startVisit } from './connection';
import { HANDLERS } from './message_handlers';
import { ALONE, changeZone, joinShared } from './network_mode';
import { noticesInWorld } from './notices';
import { cancelQuestion, questionOpen, wireQuestionOverlay } from './question_overlay';
import { focusWorld, openVisit, send, WORLD, type WorldVisit } from './visit';
import './world.css';
import { comeBack, loadZone } from './zone_page';

/** Keys that would scroll the page instead of moving the hero. */
const SCROLL_KEYS = ['Space', 'ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight'];

/** Opens the 3D world over the whole page, or another zone when it is open. */
export function renderWorld(launch: WorldVisitArgs = {}): void {
  const zone = zoneId(launch.zone);
  if (zone === 'island') nuMark();
  if (!worldAvailable()) {
    toast('3D-мир работает в программе «Тилимора»');
    return go('home');
  }
  if (WORLD) {
    WORLD.queue = launch.queue ?? WORLD.queue;
    // A game that is played alone doesn't take along those who were about in a shared world.
    WORLD.mode = launch.pub
      ? joinShared(WORLD.mode, zone, moment())
      : changeZone(WORLD.mode, { zone }, moment()).mode;
    return loadZone(zone);
  }

  const wrap = fill(
    app(),
    html`<div class="worldwrap">
      <iframe class="worldframe" title="Остров героев" allow="autoplay; fullscreen"></iframe>
      <section class="wq" aria-label="Задание" hidden>
        <button class="wq-x btn soft round" aria-label="Закрыть вопрос">✕</button>
        <div class="wq-in"></div>
      </section>
    </div>`,
  );
  wireQuestionOverlay(wrap);
  const frame = $<HTMLIFrameElement>('.worldframe', wrap)!;
  const leaving = new AbortController();
  const visit: WorldVisit = {
    frame,
    zone,
    next: launch.next ?? null,
    mode: ALONE,
    queue: launch.queue ?? null,
    hosting: false,
    roomCode: '',
    rsOn: false,
    raceEv: 0,
    paid: new Map(),
    gpu: null,
    dog: undefined,
    leaving,
  };
  openVisit(visit);
  const { signal } = leaving;
  noticesInWorld(signal);
  addEventListener('message', event => deliverFromWorld(event, frame.contentWindow, HANDLERS), { signal });
  document.addEventListener('keydown', forwardKey, { signal });
  document.addEventListener('keyup', forwardKey, { signal });
  addEventListener('pagehide', flushBuildings, { signal });
  document.addEventListener('visibilitychange', flushBuildings, { signal });
  document.addEventListener('visibilitychange', comeBack, { signal });
  signal.addEventListener('abort', endOldWishes);
  signal.addEventListener('abort', flushBuildings);
  startVisit(visit, launch);
}

/** Keys reach the hero although the focus is on this page: after a question, or a press beside the frame. */
function forwardKey(event: KeyboardEvent): void {
  const down = event.type === 'keydown';
  const closes = down && event.code === 'Escape';
  if (questionOpen()) {
    if (closes) cancelQuestion();
    return;
  }
  const isOver = (parts: string) => (event.target as Element).closest?.(parts);
  if (SHOP_HOST) {
    // The focus may lie outside of the shop: the button that has sold a thing is gone.
    if (closes && !isOver('.dialog')) SHOP_HOST.onClose();
    return;
  }
  if (isOver('input, textarea, select, .wfail, .dialog')) return;
  if (SCROLL_KEYS.includes(event.code)) event.preventDefault();
  send({ t: 'key', code: event.code, down, repeat: event.repeat });
  if (!down) focusWorld();
}
