/*
 * Runs the wardrobe of the shop: racks to choose from, colours, buying, and the hero who wears it
 * all in the mirror. A single click listener on the root reads the data attributes of the tapped
 * button and hands it to the method for it. Garments, colours and build go to TryOn, which changes
 * the tried look and, where allowed, the profile; when it reports a change, finish is called.
 * After that the parts are redrawn from TryOn and from the open category and the selected garment,
 * the only state held here.
 */
import './wardrobe.css';
import type { Category, Garment, GarmentCategory } from '../../../common/goods/garments';
import { html } from '../../../common/html';
import { ignoreSecondTap } from '../../core/motion';
import { $, $$, fill } from '../../core/page';
import { S } from '../../core/profile';
import { heroPic } from '../../core/themes';
import { toast } from '../../core/toast';
import type { Mirror } from '../mirror';
import { price } from '../price';
import { garmentOf, wrOwned } from './garment_rules';
import { categoryButtons, colorRows, garmentCards } from './rack';
import { type ColorKey, TryOn } from './try_on';

/**
 * The profile has changed: the shop saves it, redraws the top bar and tells the world. With the name of what was
 * bought, and saved by that, it celebrates.
 */
type Finish = (bought?: string) => void;

/** Draws the racks into an element of the shop, and dresses the hero in the mirror. */
export function drawWardrobe(root: HTMLElement, mirror: Mirror, finish: Finish): void {
  // A new TryOn starts from the saved look, so tries that were not kept are gone once the wardrobe
  // is drawn anew.
  new Wardrobe(root, mirror, new TryOn(mirror.hero), finish);
}

/** Princess Rubi has no wardrobe. */
export function drawFixedOutfit(root: HTMLElement): void {
  fill(
    root,
    html`<section class="card middle">
      ${heroPic('rubi', 230, true)}
      <h2>У принцессы Руби свой наряд 👑</h2>
      <p>Платье и рожки — часть героя, их не меняют. Хочешь примерить гардероб — выбери другого героя в разделе «Настройки».</p>
    </section>`,
  );
}

/** Moves a list alone; the page stays where it is. */
function showPressed(list: HTMLElement): void {
  const item = $('[aria-pressed="true"]', list);
  // Centres the pressed item: at offset 300, 100 wide in a list of 320, it scrolls to 300 - (320 -
  // 100) / 2 = 190. With nothing pressed the list goes back to its start.
  list.scrollTo({
    left: item ? item.offsetLeft - (list.clientWidth - item.offsetWidth) / 2 : 0,
    top: item ? item.offsetTop - (list.clientHeight - item.offsetHeight) / 2 : 0,
  });
}

class Wardrobe {
  private category: Category = 'hair';
  /**
   * Belongs to the open category: buying and the info pair its id with that category, so both must
   * change together.
   */
  private selected: Garment | undefined;

  constructor(
    private readonly root: HTMLElement,
    private readonly mirror: Mirror,
    private readonly tryOn: TryOn,
    private readonly finish: Finish,
  ) {
    // The frame comes first, because the listeners and the racks look up its parts. Later draws
    // fill the parts and leave the frame alone.
    fill(
      root,
      html`<div class="mirror-over">
          <p class="mirror-tip">Крути героя пальцем · нажми — потанцует</p>
          <button class="btn soft wr-reset">↺ Как у героя</button>
          <p class="balance"></p>
        </div>
        <div class="rack">
          <div class="rack-strip">${categoryButtons()}</div>
          <div class="wares"></div>
          <div class="wr-paint"></div>
        </div>
        <div class="ware-info" aria-live="polite"></div>`,
    );
    this.listen();
    this.openRack('hair');
    this.showHero();
  }

  private part(selector: string): HTMLElement {
    return $(selector, this.root)!;
  }

  private listen(): void {
    this.root.addEventListener('click', ({ target }) => {
      // A tap beside the buttons falls back to the root, so there is something to read from. A
      // garment id may be empty, as for no hat, hence its test against undefined.
      const { dataset, classList } = (target as Element).closest<HTMLElement>('button') ?? this.root;
      if (dataset['category']) this.openRack(dataset['category'] as Category);
      else if (dataset['garment'] !== undefined) this.pick(dataset['garment']);
      else if (dataset['color']) this.paint(dataset['key'] as ColorKey, dataset['color']);
      else if (classList.contains('wr-buy')) this.buy();
      else if (classList.contains('wr-reset')) this.reset();
    });
    // Only the content of this element is replaced, so listeners set once on it outlive each
    // redraw.
    const paint = this.part('.wr-paint');
    // The colour is tried while it is dragged, and kept once it is chosen: redrawing would close the picker.
    paint.addEventListener('input', ({ target }) => {
      const { type, value, dataset } = target as HTMLInputElement;
      // The checkbox for the build fires this event too; it is dealt with on change.
      if (type !== 'color') return;
      this.tryOn.color(dataset['key'] as ColorKey, value);
      this.showHero();
    });
    paint.addEventListener('change', ({ target }) => {
      const { type, value, checked, dataset } = target as HTMLInputElement;
      if (type === 'color') return this.paint(dataset['key'] as ColorKey, value);
      // Any input that is not a colour is taken for the build. It belongs to no garment, so it is
      // saved without asking what is owned.
      this.tryOn.build(checked);
      this.finish();
      this.showHero();
    });
  }

  private openRack(category: Category): void {
    this.category = category;
    // A garment from the rack before must not be offered under the new category.
    this.selected = undefined;
    for (const button of $$('.rack-button', this.root))
      button.setAttribute('aria-pressed', String(button.dataset['category'] === category));
    // Drawn before scrolling, since the pressed ware is measured in the new content.
    this.draw();
    for (const list of $$('.rack-strip, .wares', this.root)) showPressed(list);
  }

  private pick(id: string): void {
    const category = this.category as GarmentCategory;
    this.selected = garmentOf(category, id);
    // True means that the garment is owned and already put into the profile. Otherwise it is worn
    // in the mirror alone, until it is bought.
    if (this.tryOn.garment(category, id)) this.finish();
    // A button to buy must not come under a finger that taps twice.
    else ignoreSecondTap();
    this.showHero();
    this.draw();
  }

  private paint(key: ColorKey, color: string): void {
    // The colour goes into the look first, because keepColor takes it from there. On a garment not
    // yet owned it stays a try.
    this.tryOn.color(key, color);
    if (this.tryOn.keepColor(key)) this.finish();
    this.showHero();
    this.draw();
  }

  private buy(): void {
    const { selected } = this;
    // The mirror needs no update: picking the garment has already put it on. The redraw below also
    // follows a refusal, as the garment may have become the child's own meanwhile.
    if (selected && this.tryOn.buy(this.category as GarmentCategory, selected.id)) this.finish(selected.n);
    this.draw();
  }

  private reset(): void {
    // Clears the look and not the wardrobe, so what was bought stays owned.
    this.tryOn.reset();
    this.selected = undefined;
    this.finish();
    this.showHero();
    this.draw();
    toast('Наряд как у героя');
  }

  private showHero(): void {
    this.mirror.show(this.tryOn.look);
  }

  /** The frame and the scrolled lists stay; whoever works by keyboard goes on from the same button. */
  private draw(): void {
    const { category, tryOn, selected } = this;
    // Read before the fills, which replace the focused button and lose the focus with it.
    const { garment, color, key } = (document.activeElement as HTMLElement | null)?.dataset ?? {};
    fill(this.part('.wares'), category === 'body' ? html`` : garmentCards(tryOn, category, selected));
    fill(this.part('.wr-paint'), colorRows(tryOn, category));
    this.drawInfo();
    // A colour alone may stand in several rows, so its key is added: a swatch for the top is found
    // by its colour and "topC". A colour input has only its key to go by.
    const pressed =
      garment !== undefined
        ? `[data-garment="${garment}"]`
        : color
          ? `[data-color="${color}"][data-key="${key}"]`
          : key && `input[data-key="${key}"]`;
    if (pressed) $(pressed, this.root)?.focus({ preventScroll: true });
  }

  private drawInfo(): void {
    fill(this.part('.balance'), html`У тебя ${price(S.carrots)}`);
    const { selected, tryOn } = this;
    const info = this.part('.ware-info');
    if (!selected) {
      fill(info, html`<b>Выбери вещь</b><p>Свои вещи надеваются сразу, остальные можно примерить.</p>`);
      return;
    }
    const category = this.category as GarmentCategory;
    const { id, n, p, ic } = selected;
    // At a price of 50, a child with 30 medals lacks 20 and gets a disabled button; with exactly
    // 50 nothing is missing and the garment can be bought.
    const missing = p - S.carrots;
    fill(
      info,
      html`<b>${ic} ${n}</b>
        ${
          wrOwned(tryOn.hero, category, id)
            ? html`<p>✅ ${tryOn.worn(category) === id ? 'Надето' : 'Твоё'}</p>`
            : html`<p>Это примерка. Купи — и вещь твоя навсегда, цвета бесплатно.</p>
              ${
                missing > 0
                  ? html`<button class="btn" disabled>Нужно ещё ${price(missing)}</button>`
                  : html`<button class="btn gold wr-buy">Купить за ${price(p)}</button>`
              }`
        }`,
    );
  }
}
