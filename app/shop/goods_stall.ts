/*
 * Draws a goods tab and answers its clicks. The chosen row lives in a local variable, while the
 * accessory slot is kept on the counter and so outlives this drawing. A click changes one of them
 * or makes a deal, and then everything that depends on them is drawn anew from S. What a card says
 * and what the button offers both come from shopAction. After a successful deal the counter's
 * finish runs before the redraw.
 */
import { SLOTS } from '../../common/goods/accessories';
import { SKINS } from '../../common/goods/skins';
import { html, type Markup } from '../../common/html';
import type { AccessorySlot, Look } from '../../common/look';
import { ignoreSecondTap, replay } from '../core/motion';
import { $, $$, fill } from '../core/page';
import { S } from '../core/profile';
import { sClick } from '../core/tones';
import { deal } from './deal';
import { mirrorPicture, warePicture } from './goods_pictures';
import type { Mirror } from './mirror';
import { price } from './price';
import { type GoodsRow, type GoodsTab, goodsRow, rack } from './racks';
import { type Action, shopAction } from './shop_action';
import { withoutSkin } from './skins';

interface Counter {
  readonly mirror: Mirror;
  /** Which accessories hang on the rack. */
  slot: AccessorySlot;
  /** The profile has changed; with the name of what was bought there is something to celebrate. */
  readonly finish: (bought?: string) => void;
}

/** Draws one kind of goods into an element of the shop: the rack, the chosen item and what can be done with it. */
export function drawGoods(root: HTMLElement, tab: GoodsTab, counter: Counter, chosen?: string): void {
  const { mirror, finish } = counter;
  // An id that isn't among the tab's goods leaves nothing chosen, just like no id.
  let selected = chosen === undefined ? undefined : goodsRow(tab, chosen);

  fill(
    root,
    html`<div class="mirror-over"><div class="mirror-picture"></div><p class="balance"></p><p class="mirror-tip">Крути героя пальцем</p></div>
      <div class="rack">
        ${tab === 'clothes' && html`<div class="rack-strip">${SLOTS.map(slotButton)}</div>`}
        <div class="wares"></div>
      </div>
      <div class="ware-info" aria-live="polite"></div>`,
  );
  const part = (selector: string) => $(selector, root)!;

  /** The lists stay scrolled, and whoever works by keyboard goes on from the same button. */
  const draw = () => {
    // Read before the fills below, because a button that is replaced loses the focus, and its data
    // with it.
    const focused = (document.activeElement as HTMLElement | null)?.dataset ?? {};
    for (const button of $$('[data-slot]', root))
      button.setAttribute('aria-pressed', String(button.dataset['slot'] === counter.slot));
    // Comparing objects is enough here: goodsRow and rack hand out the same rows of GOODS.
    fill(part('.wares'), html`${rack(tab, counter.slot, S).map(row => ware(tab, row, row === selected))}`);
    fill(part('.balance'), html`У тебя ${price(S.carrots)}`);
    fill(part('.ware-info'), info(tab, selected));
    // A card is found again by its id. The action button may have turned from buy into takeOff, so
    // whichever enabled one is there now gets the focus.
    if (focused['ware']) $(`[data-ware="${focused['ware']}"]`, root)?.focus({ preventScroll: true });
    else if (focused['does']) $('[data-does]:enabled', root)?.focus({ preventScroll: true });

    const picture = mirrorPicture(tab, selected);
    fill(part('.mirror-picture'), picture ?? html``);
    part('.mirror-tip').hidden = picture !== null;
    // The still picture and the living hero take turns. On the skins tab the hero tries the chosen
    // skin or, without a choice, the worn one. Elsewhere the spread makes an empty look of a
    // missing one.
    if (picture) mirror.hide();
    else mirror.show(tab === 'skins' ? lookInSkin(selected?.id ?? S.skin) : { ...S.look });
  };

  const press = (row: GoodsRow, does: Action['does']) => {
    // What the button offers next must not take the second half of a double tap.
    ignoreSecondTap();
    if (deal(tab, row, does)) {
      if (does === 'wear') sClick();
      finish(does === 'buy' ? row.n : undefined);
    }
    // Drawn even when the deal was refused, so that an outdated button gives way to what is
    // possible now.
    draw();
    if (does === 'buy') replay(part('.mirror-picture'), 'pop');
  };

  // One listener on the root serves the buttons that each draw replaces. It is added on each call,
  // so a root must be used for one drawing only, or a click would be answered twice.
  root.addEventListener('click', ({ target }) => {
    const { ware, slot, does } = (target as Element).closest<HTMLElement>('button')?.dataset ?? {};
    if (ware) selected = goodsRow(tab, ware);
    else if (slot) {
      counter.slot = slot as AccessorySlot;
      // The chosen row belongs to the rack of the former slot.
      selected = undefined;
      part('.wares').scrollLeft = 0;
    } else if (selected && does) return press(selected, does as Action['does']);
    else return;
    draw();
  });
  draw();
  // Only on opening; later draws leave the rack where the child scrolled it.
  $('.ware.worn', root)?.scrollIntoView({ block: 'nearest', inline: 'center' });
}

/** The hero's look in a skin, or in none. */
function lookInSkin(id: string | null | undefined): Look {
  // The keys of the worn skin go first, or its gloves would show under a skin that has none.
  // Without a matching skin the second spread adds nothing.
  return { ...withoutSkin(S.look), ...SKINS.find(skin => skin.id === id)?.look };
}

const slotButton = ([slot, icon, label]: (typeof SLOTS)[number]): Markup =>
  html`<button class="rack-button" data-slot="${slot}"><span aria-hidden="true">${icon}</span>${label}</button>`;

function ware(tab: GoodsTab, row: GoodsRow, chosen: boolean): Markup {
  const { id, n, p, prem, owned, worn } = shopAction(tab, row, S, Date.now()).entry;
  // Worn is asked before owned, so a running boost reads as working rather than as a price. A row
  // neither owned nor priced gives false instead of a price of 0.
  const state = worn ? (tab === 'perks' ? 'действует' : 'надето') : owned ? 'твоё' : p > 0 && price(p);
  return html`<button class="ware ${chosen && 'on'} ${worn && 'worn'} ${prem && 'prem'}" data-ware="${id}" aria-pressed="${String(chosen)}">
    ${prem && html`<i class="prem-mark">👑 ПРЕМИУМ</i>`}
    <span class="ware-picture">${warePicture(tab, row)}</span>
    <b>${n}</b>
    <small>${state}</small>
  </button>`;
}

function info(tab: GoodsTab, row: GoodsRow | undefined): Markup {
  if (!row) return html`<b>Выбери, чтобы посмотреть</b>`;
  // The action is null for goods that aren't offered and for the hero's own clothes while they are
  // worn; then no button is drawn.
  const { entry, action } = shopAction(tab, row, S, Date.now());
  return html`<b>${entry.n}${entry.prem && html` <i class="prem-mark">👑 ПРЕМИУМ</i>`}</b>
    ${entry.d && html`<p>${entry.d}</p>`}
    ${action && actionMarkup(action)}`;
}

/**
 * There is no entry for tell, because actionMarkup returns its note before it looks here.
 */
const FACES = { buy: 'gold', wear: '', takeOff: 'soft', wait: '' } as const;

function actionMarkup({ does, text, price: medals }: Action): Markup {
  if (does === 'tell') return html`<p class="told">${text}</p>`;
  // Compared with undefined, so that a price of 0 would still be shown.
  return html`<button class="btn ${FACES[does]}" data-does="${does}" ${does === 'wait' && html`disabled`}>${text}${medals !== undefined && html` ${price(medals)}`}</button>`;
}
