import { html } from '../../common/html';
import type { ZoneId } from '../../common/zones';
import { $, el, onPress } from '../core/page';
import { go } from '../core/router';
import { SHOP_HOST } from '../core/shop_host';
import { leavePage } from './notices';
import { wasElsewhere, worldIsHere } from './own_window';
import { pageAddress } from './page_address';
import { clearQuestion } from './question_overlay';
import { focusWorld, WORLD } from './visit';

const START_TIME = 15_000;
const FOCUS_DELAY = 400;

/** Opens a zone's page in the frame of the visit; the page before it is gone. */
export function loadZone(zone: ZoneId): void {
  if (!WORLD) return;
  // What begins there must not begin behind it.
  SHOP_HOST?.onClose();
  WORLD.zone = zone;
  WORLD.gpu = null;
  leavePage();
  WORLD.rsOn = false;
  clearQuestion();
  $('.worldwrap > .wfail')?.remove();
  worldIsHere();
  clearTimeout(WORLD.dog);
  WORLD.dog = setTimeout(() => worldFail('3D-мир не ответил за 15 секунд'), START_TIME);
  // Put in anew, the frame adds no step to the history: the back button leaves the world, not the zone.
  const { frame } = WORLD;
  const wrap = frame.parentElement;
  frame.remove();
  frame.src = pageAddress(zone, WORLD);
  wrap?.prepend(frame);
  setTimeout(focusWorld, FOCUS_DELAY);
}

/** A forgotten window knows nothing of what the child has built and earned in the world of another one: it begins anew. */
export function comeBack(): void {
  if (!document.hidden && WORLD && wasElsewhere()) loadZone(WORLD.zone);
}

const NO_GRAPHICS =
  'Видеокарта или её драйвер не поддерживает 3D-графику (WebGL). Обновите драйвер видеокарты с сайта производителя (Intel, AMD или NVIDIA) и перезапустите игру. Всё остальное в игре работает.';
const ANY_FAILURE =
  'Во время загрузки произошла ошибка. Попробуйте ещё раз; если не поможет — перезапустите игру.';

/** Covers a world that did not start with a card that offers another try and the way home. */
export function worldFail(cause: string): void {
  if (!WORLD) return;
  clearTimeout(WORLD.dog);
  const wrap = $('.worldwrap');
  if (!wrap || $('.wfail', wrap)) return;
  const card = el(html`<section class="wfail" role="alertdialog" aria-labelledby="wfail-title">
    <div class="card middle">
      <h1 id="wfail-title">Остров не запустился на этом компьютере</h1>
      <p>${/webgl|context/i.test(cause) ? NO_GRAPHICS : ANY_FAILURE}</p>
      <small class="note">Техническая причина: ${cause || 'нет ответа от 3D-мира'}</small>
      <div class="actions"><button class="btn" data-retry>Попробовать ещё раз</button>${
        // The nursery has a screen without 3D.
        WORLD.zone === 'nursery' && html`<button class="btn soft" data-go="nursery">Питомник без 3D</button>`
      }<button class="btn soft" data-home>Назад в Тилимору</button></div>
    </div>
  </section>`);
  onPress(card, '[data-retry]', () => {
    if (WORLD) loadZone(WORLD.zone);
  });
  onPress(card, '[data-home]', () => go('home'));
  wrap.append(card);
  $('[data-retry]', card)?.focus();
}
