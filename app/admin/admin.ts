import { go } from '../core/router';
import type { AdminArgs } from '../core/screens';
import { renderLocal } from './local_view';
import { renderAdminOnline } from './online_view';
import { renderAdminCloud } from './players_view';
import { ADMIN_OK } from './session';
import { signIn } from './sign_in';
import { renderSignIn } from './sign_in_card';

/** The owner's console. Every view of it asks for the password first. */
export function renderAdmin(arg: AdminArgs = {}): void {
  if (!ADMIN_OK) renderSignIn();
  else if (arg.mode === 'local') renderLocal(arg);
  else if (arg.mode === 'online') void renderAdminOnline();
  else void renderAdminCloud();
}

/** Signs in and opens the view of the shared island. A wrong password opens nothing. */
export async function adminOnline(password: string): Promise<void> {
  if (await signIn(password)) go('admin', { mode: 'online' });
}
