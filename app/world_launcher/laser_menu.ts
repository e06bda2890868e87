/*
 * Shows the laser tag dialog, where a battle is set up and started and where blasters and suits
 * are bought. The open tab lives in the closure of the menu, while settings, coins and owned goods
 * live in the profile record. A press on a tab, a setting or an item changes one of these and
 * draws the body again; a refused purchase changes nothing and skips the drawing. The start
 * buttons close the dialog and lead into the world.
 */
import { type LaserItem, LT_GUNS, LT_SUITS } from '../../common/goods/laser';
import { html, type Markup } from '../../common/html';
import { laserCoinsW } from '../../common/plural';
import { openDialog } from '../core/dialog';
import { $, fill, onPress } from '../core/page';
import { S, save } from '../core/profile';
import { go } from '../core/router';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { onlineObstacle } from './availability';
import { ltEnsure } from './laser';
import './laser_menu.css';

const TABS = { play: 'Бой', gun: 'Бластеры', suit: 'Костюмы' } as const;
type Tab = keyof typeof TABS;
/**
 * The names of the shelves are also the fields of the record that hold what is worn, so one key
 * finds both the goods and the worn item.
 */
type Shelf = Exclude<Tab, 'play'>;
const GOODS: Readonly<Record<Shelf, readonly LaserItem[]>> = { gun: LT_GUNS, suit: LT_SUITS };

/**
 * The outer keys are field names of the laser record and the inner keys are the values stored
 * there; renaming one would orphan saved choices.
 */
const CHOICES = {
  wt: { rifle: '🔫 Автомат · быстрый огонь', pistol: '🔫 Пистолет · точнее наводится' },
  mode: { team: 'Командный бой', crystal: 'Захват кристалла' },
} as const;

/** Where laser tag begins, and where its coins are spent. */
export function laserMenu(tab: Tab = 'play'): void {
  // Asked once, when the menu opens: redrawing keeps this answer even if the connection changes
  // meanwhile.
  const canMeet = onlineObstacle() === null;
  const { w } = ltEnsure();
  const { root, close } = openDialog('Лазер таг', html`<div class="lt-body"></div>`);
  root.classList.add('overlay', 'ltmenu');
  const body = $('.lt-body', root)!;

  function draw(): void {
    fill(
      body,
      html`<h2>🔫 Лазер таг</h2>
      <p>Командный бой бластерами · 🔷 ${laserCoinsW(ltEnsure().c)} · побед ${w}</p>
      <div class="segs lt-tabs">${Object.entries(TABS).map(([id, name]) => choice('tab', id, name, id === tab))}</div>
      ${tab === 'play' ? playTab(canMeet) : goodsTab(tab)}
      <button class="btn quiet" data-close>Закрыть</button>`,
    );
    onPress(body, '[data-tab]', button => {
      // The parameter doubles as the state of the menu, so the next drawing starts from the new
      // tab.
      tab = button.dataset['tab'] as Tab;
      draw();
    });
    for (const field of ['wt', 'mode'] as const)
      onPress(body, `[data-${field}]`, button => {
        // The record is already in the profile when ltEnsure returns it, so changing it in place
        // is enough before saving.
        Object.assign(ltEnsure(), { [field]: button.dataset[field] });
        save();
        draw();
      });
    onPress(body, '[data-item]', button => {
      // The play tab has no goods, and ruling it out also narrows the type to a shelf.
      if (tab !== 'play' && take(tab, button.dataset['item']!)) draw();
    });
    onPress(body, '[data-play]', button => {
      close();
      // Alone the visit names the laser zone; online it names a queue instead and leaves the zone
      // out.
      go('world', button.dataset['play'] === 'solo' ? { zone: 'laser' } : { pub: true, queue: 'laser' });
    });
  }
  draw();
}

/**
 * The field becomes the name of the data attribute, so a choice made for wt yields data-wt, which
 * is what the handlers in draw look for.
 */
const choice = (field: string, id: string, name: string, isOn: boolean): Markup =>
  html`<button class="segb ${isOn && 'on'}" data-${field}="${id}" aria-pressed="${String(isOn)}">${name}</button>`;

function playTab(canMeet: boolean): Markup {
  const record = ltEnsure();
  const choices = (field: keyof typeof CHOICES) =>
    html`<div class="segs">${Object.entries(CHOICES[field]).map(([id, name]) =>
      choice(field, id, name, record[field] === id),
    )}</div>`;
  return html`<p class="lt-rules">Две команды по 4 героя: ты и 3 бота против 4 ботов. Попал — соперник выключен на 3 секунды. Бонусы по краям арены: ⚡ быстрый огонь, 🛡️ щит, 👻 невидимость.</p>
    ${choices('wt')}${choices('mode')}
    <button class="btn gold lt-go" data-play="solo"><span><b>🔫 В бой с ботами</b><small>3 минуты · за бой 30–150 монет</small></span></button>
    <button class="btn lt-go" data-play="online" ${!canMeet && html`disabled`}><span><b>👥 Играть онлайн</b><small>${
      canMeet ? 'С живыми игроками, свободные места займут боты' : 'Нужен интернет и включённый онлайн'
    }</small></span></button>`;
}

function goodsTab(shelf: Shelf): Markup {
  // The computed key reads the worn item of this shelf: record.gun for blasters, record.suit for
  // suits.
  const { own, [shelf]: worn } = ltEnsure();
  // Worn is tested before owned, since a worn item is normally owned as well and would otherwise
  // be offered for putting on again.
  const label = (id: string, price: number) =>
    id === worn ? 'Надето' : own.includes(id) ? 'Надеть' : `🔷 ${price}`;
  return html`${shelf === 'suit' && S.hero === 'rubi' && html`<p>Костюмы видны только на других героях.</p>`}
    <div class="lt-goods">${GOODS[shelf].map(
      ([id, name, price, colour]) =>
        html`<section class="${id === worn && 'on'}" style="--item:${colour}"><i></i><b>${name}</b>
        <button class="btn soft" data-item="${id}">${label(id, price)}</button></section>`,
    )}</div>`;
}

/** Buys what is not owned yet, and puts it on. False when there are too few coins. */
function take(shelf: Shelf, id: string): boolean {
  const record = ltEnsure();
  const price = GOODS[shelf].find(([item]) => item === id)?.[2] ?? 0;
  // An owned item skips the payment and is just put on. Otherwise the price must be covered in
  // full: 3000 coins buy an item of 2500 and leave 500, while one of 4000 is refused before
  // anything changes.
  if (!record.own.includes(id)) {
    if (record.c < price) {
      toast(`Не хватает лазер-монет: нужно ${price}`);
      return false;
    }
    record.c -= price;
    record.own.push(id);
    sWin();
  }
  record[shelf] = id;
  save();
  return true;
}
