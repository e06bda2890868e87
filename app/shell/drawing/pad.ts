/*
 * Builds the drawing pad: a sheet, and below it colours, brushes and stickers, some of them for
 * sale. One `tool` object is shared: the pad changes it and the sheet reads it while drawing, so
 * nothing has to be passed on when the choice changes. A click in the tools is looked up in
 * `actions` by its `data-action`, and then the tool rows are drawn anew from `tool`, `S.unlocked`
 * and the state of the clear button. Locked wares go through `offer`, which selects them only
 * after `buy` has succeeded.
 */
import { html, type Markup } from '../../../common/html';
import { buy } from '../../core/medals';
import { ignoreSecondTap } from '../../core/motion';
import { $, el, fill, onPress } from '../../core/page';
import { S } from '../../core/profile';
import { CUR, curW, TH } from '../../core/themes';
import { sWin } from '../../core/tones';
import './pad.css';
import { BASE_COLORS, BRUSHES, EXTRA_COLORS, RAINBOW, STICKERS } from './paints';
import { makeSheet, type Tool } from './sheet';

/**
 * Milliseconds in which a second press on the clear button wipes the sheet.
 */
const CLEAR_ARMED = 3000;

interface PadOptions {
  /** What to draw, shown above the sheet. */
  prompt?: string;
  saveLabel?: string;
  /** The label of a second, quieter button; none without it. */
  skip?: string;
  /** Is given the finished drawing as the data text of a JPEG picture. */
  onSave: (picture: string) => void;
  /**
   * Without it a skip button may still be shown, but pressing it does nothing.
   */
  onSkip?: () => void;
}

/** Something for sale, and what happens once it is the child's own. */
interface Ware {
  /**
   * The key under which the purchase is kept in `S.unlocked`, such as `c-mint` for a colour or
   * `s-👑` for a sticker.
   */
  id: string;
  name: string;
  price: number;
  select: () => void;
}

const has = (id: string) => S.unlocked.includes(id);
const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** The stickers of the pad with what they cost this child: the hero's own are free, others once they are bought. */
function stickerPrices(): [emoji: string, price: number][] {
  // An own sticker that is also for sale keeps its place in `STICKERS` at price 0; only those
  // missing there are added at the end, so none is listed twice.
  const own = TH().stickers;
  const others = own.filter(emoji => !STICKERS.some(([known]) => known === emoji));
  return [
    ...STICKERS.map(([emoji, price]): [string, number] => [
      emoji,
      own.includes(emoji) || has(`s-${emoji}`) ? 0 : price,
    ]),
    ...others.map((emoji): [string, number] => [emoji, 0]),
  ];
}

/** Fills a container with a drawing pad. */
export function makePad(container: HTMLElement, options: PadOptions): void {
  // Changed in place for the whole life of the pad. The sheet holds this same object, so putting a
  // new one here would cut the sheet off from the buttons.
  const tool: Tool = { mode: 'brush', colour: BASE_COLORS[0], size: 12, sticker: null };
  const sheet = makeSheet(tool);
  // The id of the running timer while the clear button waits for its second press, otherwise 0.
  // Browsers give timers ids above 0, so 0 can stand for "not waiting".
  let disarm = 0;

  const pad = el(
    html`<section class="pad">
      ${options.prompt && html`<p class="pad-prompt">🎨 ${options.prompt}</p>`}
      <div class="pad-sheet"></div>
      <div class="pad-tools">
        <div class="swatches" role="group" aria-label="Цвета"></div>
        <div class="brushes" role="group" aria-label="Кисти"></div>
        <div class="stickers" role="group" aria-label="Наклейки"></div>
        <p class="pad-note" role="status"></p>
      </div>
      <div class="actions">
        <button class="btn save">${options.saveLabel ?? 'Сохранить в альбом'}</button>
        ${options.skip && html`<button class="btn quiet skip">${options.skip}</button>`}
      </div>
    </section>`,
  );
  container.replaceChildren(pad);
  const part = (name: string) => $(`.${name}`, pad) as HTMLElement;
  part('pad-sheet').append(sheet.canvas);

  const note = (content: string | Markup) => fill(part('pad-note'), html`${content}`);

  function redraw(): void {
    // Read before the rows are filled, since filling replaces the focused button and the focus is
    // lost with it.
    const { action, value } = (document.activeElement as HTMLElement | null)?.dataset ?? {};
    fill(part('swatches'), swatches(tool));
    fill(part('brushes'), brushes(tool, disarm !== 0));
    fill(part('stickers'), stickers(tool));
    // The pressed button was drawn anew: whoever works by keyboard goes on from it.
    if (action) $(`[data-action="${action}"][data-value="${value}"]`, pad)?.focus({ preventScroll: true });
  }

  // Taking a colour also leaves the eraser or the sticker; otherwise the next stroke would not
  // show it.
  function takeColour(colour: string): void {
    tool.colour = colour;
    tool.mode = 'brush';
    note('');
  }

  function takeSticker(emoji: string): void {
    tool.sticker = emoji;
    tool.mode = 'sticker';
    note(`Нажми на картинку, чтобы приклеить ${emoji}`);
  }

  function offer({ id, name, price, select }: Ware): void {
    // At a price of 50 with 30 in `S.carrots`, 20 are missing and the child is told so. From 50 on
    // nothing is missing, and the buy button appears.
    const missing = price - S.carrots;
    if (missing > 0) {
      note(html`Нужно ещё ${missing} ${CUR()} — пройди задания, и откроется ${name}!`);
      return;
    }
    const line = note(
      html`${capital(name)} стоит ${price} ${CUR()} <button class="btn gold buy">Купить</button>`,
    );
    line.scrollIntoView?.({ block: 'nearest' });
    onPress(line, '.buy', () => {
      // Medals may have been spent since the offer was made.
      if (!buy(price, null, () => S.unlocked.push(id))) return offer({ id, name, price, select });
      sWin();
      select();
      // Comes after `select`, whose own note this one replaces.
      note('Ура! Теперь это твоё!');
      // The buy button has no `data-action`, so the listener on the tools passes it by and the
      // lock must be taken off here.
      redraw();
    });
  }

  // The first press starts the timer and leaves the sheet alone; the second finds it running,
  // stops it and wipes. Once the time has run out, the next press counts as a first one again.
  function clear(): void {
    const armed = disarm !== 0;
    clearTimeout(disarm);
    disarm = 0;
    if (armed) return sheet.clear();
    ignoreSecondTap();
    // No click follows when the time is up, so the timer itself has to redraw to take the question
    // off the button.
    disarm = window.setTimeout(() => {
      disarm = 0;
      redraw();
    }, CLEAR_ARMED);
  }

  // The keys are the `data-action` values of the buttons. A new kind of button needs an entry
  // here, as the listener calls it without a check.
  const actions: Record<string, (value: string) => void> = {
    colour: takeColour,
    paid(id) {
      const { colour, name, price } = EXTRA_COLORS.find(extra => extra.id === id)!;
      const select = () => takeColour(colour);
      if (has(id)) select();
      else offer({ id, name, price, select });
    },
    // A size chosen with a sticker in hand goes back to the brush in its last colour. The eraser
    // stays the eraser and only changes its width.
    size(size) {
      tool.size = Number(size);
      if (tool.mode === 'sticker') takeColour(tool.colour);
    },
    eraser() {
      tool.mode = tool.mode === 'eraser' ? 'brush' : 'eraser';
      note('');
    },
    undo: sheet.undo,
    clear,
    sticker(emoji) {
      const price = stickerPrices().find(([each]) => each === emoji)![1];
      const select = () => takeSticker(emoji);
      if (price === 0) select();
      else offer({ id: `s-${emoji}`, name: `наклейка ${emoji}`, price, select });
    },
  };

  // The listener sits on the parent, which stays, because `redraw` keeps replacing the buttons.
  // `closest` finds the button when the tap lands on an element inside it.
  part('pad-tools').addEventListener('click', event => {
    const { action, value = '' } =
      (event.target as Element).closest<HTMLElement>('[data-action]')?.dataset ?? {};
    if (!action) return;
    actions[action]!(value);
    redraw();
  });
  onPress(pad, '.save', () => options.onSave(sheet.picture()));
  onPress(pad, '.skip', () => options.onSkip?.());
  redraw();
  // On a small screen the sheet, its tools and the way on matter more than the heading above them.
  if (pad.getBoundingClientRect().bottom > innerHeight) pad.scrollIntoView();
}

const LOCK = html` <small>🔒</small>`;

/** What a tool button does, and whether it is the current one. */
const button = (action: string, value: string | number, on: boolean) =>
  html`data-action="${action}" data-value="${value}" aria-pressed="${String(on)}"`;

function swatches(tool: Tool): Markup {
  // With the eraser or a sticker no swatch is marked, though `tool.colour` still holds the last
  // colour.
  const isOn = (colour: string) => tool.mode === 'brush' && tool.colour === colour;
  return html`${BASE_COLORS.map(
    colour =>
      html`<button class="swatch" ${button('colour', colour, isOn(colour))} aria-label="Цвет" style="--paint:${colour}"></button>`,
  )}${EXTRA_COLORS.map(({ id, colour, name, price }) => {
    const title = has(id) ? name : `${name} — ${price} ${curW(price)}`;
    return html`<button class="swatch ${colour === RAINBOW && 'rainbow'}" ${button('paid', id, isOn(colour))} title="${title}" aria-label="${title}" style="--paint:${colour}">${!has(id) && LOCK}</button>`;
  })}`;
}

const brushes = (tool: Tool, armed: boolean) => html`${BRUSHES.map(
  ([size, name]) =>
    html`<button class="chip" ${button('size', size, tool.mode !== 'sticker' && tool.size === size)} aria-label="${name} кисть"><i class="dot" style="--size:${size}px"></i></button>`,
)}
  <button class="chip" ${button('eraser', '', tool.mode === 'eraser')}>🧽 <span>Ластик</span></button>
  <button class="chip" data-action="undo" data-value="">↩️ <span>Назад</span></button>
  <button class="chip ${armed && 'armed'}" data-action="clear" data-value="">${
    armed ? 'Точно стереть всё?' : html`🗑️ <span>Очистить</span>`
  }</button>`;

const stickers = (tool: Tool) =>
  html`<b>Наклейки:</b>${stickerPrices().map(([emoji, price]) => {
    const title = price === 0 ? 'Наклейка' : `Стоит ${price} ${curW(price)}`;
    const on = tool.mode === 'sticker' && tool.sticker === emoji;
    return html`<button class="sticker" ${button('sticker', emoji, on)} title="${title}">${emoji}${price > 0 && LOCK}</button>`;
  })}`;
