/*
 * Lays the hero shop over the running world page and gives the shop screen its root, its report of
 * changes and its way to close. While it is open the world's frame is inert, and each change is
 * sent to the world as a new look. It ends by closing, which tells the world and gives it the
 * focus back, or by the abort of the visit's `leaving` signal, which merely cleans up.
 */
import { html } from '../../common/html';
import { $, el, focusHeading, onPress } from '../core/page';
import { drawScreen } from '../core/router';
import { SHOP_HOST, setShopHost } from '../core/shop_host';
import { worldLook } from '../core/world_look';
import { tellUnread } from './notices';
import { focusWorld, send, WORLD } from './visit';

/** Shows the hero shop over the waiting world, which sees every new garment at once. */
export async function openShopOverWorld(): Promise<void> {
  if (!WORLD || SHOP_HOST) return;
  // On a slow line the child may go back before the shop has come.
  const root = el(html`
    <section class="wshop" aria-label="Лавка героев">
      <div class="wshop-in">
        <header class="stephead"><span class="ic">🛍️</span><h1>Лавка героев</h1>
          <button type="button" class="btn soft">Закрыть ✕</button></header>
      </div>
    </section>`);
  const inner = $('.wshop-in', root)!;
  const { frame, leaving } = WORLD;
  const clear = () => {
    setShopHost(null);
    root.remove();
    frame.inert = false;
  };
  const onClose = () => {
    leaving.signal.removeEventListener('abort', clear);
    clear();
    send({ t: 'shopClosed' });
    tellUnread();
    focusWorld();
  };
  leaving.signal.addEventListener('abort', clear, { once: true });
  setShopHost({ root: inner, onChange: () => send({ t: 'look', look: worldLook() }), onClose });
  onPress(root, '.wshop-in > .stephead .btn', onClose);
  frame.inert = true;
  $('.worldwrap')!.append(root);
  await drawScreen('shop');
  // The overlay may have gone while the screen was drawn. One still attached but without a shop
  // inside is closed as by its button, or the frame would stay inert.
  if ($('.shop', root)) focusHeading(root);
  else if (root.isConnected) onClose();
}
