/*
 * Builds the shop once, with its header, tabs and stall, and then swaps the contents of the stall
 * as tabs are opened. Each tab gets a fresh element, while the counter, with its mirror, slot and
 * finish, is shared between them, so the hero's frame needn't load again. Changes made in a tab
 * come back through finish, which saves or celebrates and then refreshes the top bar and the host.
 */
import './shop.css';
import { html } from '../../common/html';
import type { AccessorySlot } from '../../common/look';
import { confetti } from '../core/motion';
import { $, $$, app, el, fill, onPress } from '../core/page';
import { S, save } from '../core/profile';
import { screen } from '../core/screens';
import { SHOP_HOST } from '../core/shop_host';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { topbar } from '../core/topbar';
import { drawGoods } from './goods_stall';
import { Mirror } from './mirror';
import type { GoodsTab } from './racks';
import { drawFixedOutfit, drawWardrobe } from './wardrobe/wardrobe';

type ShopTab = 'wardrobe' | GoodsTab;

/**
 * The order here is the order of the buttons, and the ids are what a caller may name as the first
 * tab.
 */
const SHOP_TABS: readonly (readonly [id: ShopTab, icon: string, label: string])[] = [
  ['wardrobe', '🧢', 'Гардероб'],
  ['clothes', '🕶️', 'Аксессуары'],
  ['wings', '🕊️', 'Крылья'],
  ['skins', '🦸', 'Образы'],
  ['gear', '🎒', 'Снаряжение'],
  ['perks', '⚡', 'Плюхи'],
  ['pets', '🐾', 'Спутник'],
  ['blocks', '🧱', 'Блоки'],
  ['frames', '🖼️', 'Рамки'],
];

const LINES = {
  goods: 'Медали за задания: лёгкое — 1, среднее — 5, сложное — 10',
  wardrobe: 'Гардероб: примерь, купи, перекрась — наряд видят все в 3D-мире',
  rubi: 'Одежда для принцессы Руби',
};

/** What princess Rubi wears is a part of her. */
const CLOTHES_TABS: readonly ShopTab[] = ['wardrobe', 'clothes', 'wings', 'skins'];

/**
 * Opens the hero shop: over the 3D world when that asked for it, else as a screen. With a tab, something chosen in it and
 * a rack of accessories it begins there.
 */
export function renderShop(first?: string, item?: string, slot: AccessorySlot = 'hat'): void {
  // An import follows later changes of its module's variable. Taken once, the host stays the same
  // for drawing, changes and closing.
  const host = SHOP_HOST;
  // The world may have gone on to another place before the shop could open.
  if (!host && screen === 'world') return;
  const root = fill(
    host?.root ?? app(),
    html`<div class="shop">
      <header class="stephead"><span class="ic">🛍️</span><div><h1>Лавка героев</h1><p class="shop-line"></p></div>
        ${host && html`<button class="btn soft shop-close">Закрыть ✕</button>`}</header>
      <nav class="shop-tabs" aria-label="Отделы лавки">${SHOP_TABS.map(
        ([id, icon, label]) =>
          html`<button class="segb" data-tab="${id}"><span aria-hidden="true">${icon}</span>${label}</button>`,
      )}</nav>
      <div class="stall"><div class="mirror"></div></div>
    </div>`,
  );
  const stall = $('.stall', root)!;
  // A profile without a hero is treated as the bunny, as skinFits does.
  const hero = S.hero ?? 'bunny';
  const finish = (bought?: string) => {
    // What was bought is saved already.
    if (bought) {
      sWin();
      confetti();
      toast(`Куплено: ${bought}!`);
    } else save();
    topbar();
    host?.onChange();
  };
  const counter = {
    mirror: new Mirror($('.mirror', stall)!, hero),
    slot,
    finish,
  };

  const open = (wanted: ShopTab, chosen?: string) => {
    // For Rubi these four tabs lead to one fixed outfit, so the wardrobe button is lit whichever
    // of them was pressed.
    const fixed = hero === 'rubi' && CLOTHES_TABS.includes(wanted);
    const tab = fixed ? 'wardrobe' : wanted;
    // The wings rack doesn't look at the slot. But the counter keeps it, so going on to the
    // accessories shows those for the back.
    if (tab === 'wings') counter.slot = 'back';
    for (const button of $$('[data-tab]', root)) {
      const on = button.dataset['tab'] === tab;
      button.classList.toggle('on', on);
      button.setAttribute('aria-pressed', String(on));
      if (on) button.scrollIntoView({ block: 'nearest', inline: 'center' });
    }
    // Fixed is asked first, because the tab is the wardrobe in that case as well.
    $('.shop-line', root)!.textContent = LINES[fixed ? 'rubi' : tab === 'wardrobe' ? 'wardrobe' : 'goods'];
    // What listened to the last rack goes with it; the mirror stays.
    $('.stall-parts', stall)?.remove();
    const parts = el(html`<div class="stall-parts"></div>`);
    stall.append(parts);
    stall.classList.toggle('fixed', fixed);
    if (fixed) {
      counter.mirror.hide();
      drawFixedOutfit(parts);
    } else if (tab === 'wardrobe') drawWardrobe(parts, counter.mirror, finish);
    else drawGoods(parts, tab, counter, chosen);
  };
  // No item is passed on, so a tab opened by hand starts with nothing chosen.
  onPress(root, '[data-tab]', button => open(button.dataset['tab'] as ShopTab));
  onPress(root, '.shop-close', () => host?.onClose());
  // A missing or unknown tab opens the wardrobe, which takes no item. With 'wings' and 'goldwings'
  // the wings open with that pair chosen. This comes last, since open needs the counter and the
  // buttons.
  open(SHOP_TABS.find(([id]) => id === first)?.[0] ?? 'wardrobe', item);
}
