/*
 * Shows the password form and hands what was typed to signIn, which opens the session. A right
 * password leads to the admin screen unless the form is gone by then; a wrong one empties the
 * field.
 */
import { html } from '../../common/html';
import { $, app, fill, onPress } from '../core/page';
import { go } from '../core/router';
import { signIn } from './sign_in';

export function renderSignIn(): void {
  const root = fill(
    app(),
    html`<form class="card middle sign-in">
      <h1>🔐 Вход</h1>
      <label class="field"><input type="password" placeholder="Пароль" aria-label="Пароль" autocomplete="off"></label>
      <div class="actions">
        <button class="btn">Войти</button>
        <button class="btn soft" type="button" data-back>Назад</button>
      </div>
    </form>`,
  );
  const field = $<HTMLInputElement>('input', root)!;
  let checking = false;
  $('form', root)!.addEventListener('submit', async event => {
    event.preventDefault();
    // The form can be submitted again while an answer is awaited, so one check runs at a time.
    if (checking) return;
    checking = true;
    const right = await signIn(field.value);
    checking = false;
    if (!right) field.value = '';
    else if (field.isConnected) go('admin');
  });
  onPress(root, '[data-back]', () => go('parent', true));
  field.focus();
}
