/** Whether the owner is signed in. All of this lives only as long as the page. */
export let ADMIN_OK = false;
/** What the owner typed, for the game server's own sign-in. Never stored, shown or logged. */
export let ADMIN_PW = '';
/** The game server's token; empty until the next sign-in there. */
export let ADMIN_TOK = '';

export function openSession(password: string): void {
  ADMIN_OK = true;
  ADMIN_PW = password;
  ADMIN_TOK = '';
}

export function closeSession(): void {
  ADMIN_OK = false;
  ADMIN_PW = '';
  ADMIN_TOK = '';
}

export function holdToken(token: string): void {
  ADMIN_TOK = token;
}
