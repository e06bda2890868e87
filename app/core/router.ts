import { refreshAge } from './birthday';
import { closeDialog } from './dialog';
import { enter, ignoreSecondTap, stagger } from './motion';
import { beginAnew, lookForNewer, stepLeft } from './newer_page';
import { app, focusHeading } from './page';
import { type ScreenArgs, type ScreenName, type Screens, setScreen } from './screens';
import { SHOP_HOST } from './shop_host';
import { stopSpeak } from './speech';
import { toast } from './toast';
import { topbar } from './topbar';

let screens: Screens;
/** Closes what the target screen does not use: the 3D world, the room of the campfire game. */
let leave: (target: ScreenName) => void = () => {};
/** Raised by every route. A screen may route on while it renders; only the last route is finished. */
let routes = 0;
/** Ends when the last screen that had to be loaded stands. */
export let arrival: Promise<void> | undefined;
/** What the last route opens. */
let shown: [name: ScreenName, arg: unknown] = ['home', undefined];

/** Closes the current screen, for the device's own back button; none on a screen where the button leaves the game. */
let up: (() => void) | null = null;

const WAY_UP: { [name in ScreenName]?: (arg: ScreenArgs[name]) => (() => void) | null } = {
  home: () => null,
  profiles: () => null,
  age: () => null,
  // A child who has long been playing draws its hero anew from the settings.
  onboard: step => (step ? () => go(step === 'draw' ? 'home' : 'onboard') : null),
  practice:
    ({ subj }) =>
    () =>
      go('subject', subj),
  chapter:
    ({ book, i } = {}) =>
    () =>
      i === undefined ? go('subject', 'lit') : go('chapter', { book }),
};

/** One history entry above the page's own stands for all screens that the back button closes. */
function guardBackButton(): void {
  addEventListener('popstate', () => {
    if (!history.state?.inside) up?.();
  });
}

/** A held Enter presses once: what the press opens must not be pressed too. */
function guardHeldKey(): void {
  document.addEventListener('keydown', event => {
    if (event.repeat && event.key === 'Enter') event.preventDefault();
  });
}

export function startRouter(table: Screens, leaving: (target: ScreenName) => void): void {
  screens = table;
  leave = leaving;
  guardBackButton();
  guardHeldKey();
  document.addEventListener('click', event => {
    const target = (event.target as Element | null)?.closest<HTMLElement>('[data-go]');
    if (target) go(target.dataset['go'] as ScreenName);
  });
}

/** Opens a screen. Buttons with `data-go` call it with the screen they name. */
export function go<Name extends ScreenName>(
  name: Name,
  ...[arg]: undefined extends ScreenArgs[Name] ? [arg?: ScreenArgs[Name]] : [arg: ScreenArgs[Name]]
): void {
  if (!Object.hasOwn(screens, name)) return;
  const route = ++routes;
  shown = [name, arg];
  closeDialog();
  leave(name);
  if (beginAnew(...shown)) return;
  refreshAge();
  stopSpeak();
  setScreen(name);
  const wayUp = WAY_UP[name];
  up = wayUp ? wayUp(arg as ScreenArgs[Name]) : () => go('home');
  if (up && !history.state?.inside) history.pushState({ inside: true }, '');
  topbar();
  // The bar has changed at once; the screen may still be loading.
  ignoreSecondTap();
  app().inert = false;
  scrollTo(0, 0);
  const coming = screens[name](arg as ScreenArgs[Name]);
  const arrive = () => {
    if (route !== routes) return;
    ignoreSecondTap();
    enter(app().firstElementChild as HTMLElement | null);
    stagger(app());
    focusHeading(app());
  };
  arrival = coming?.then(arrive);
  if (!coming) arrive();
}

/** Goes on where the child was going as this page took the place of an older one. */
export function goOn(): void {
  const [name, arg] = stepLeft() ?? [];
  if (name) go(name as ScreenName, arg as never);
}

/** Draws a screen where it finds its place, while the child stays on another one: the shop opens over the world so. */
export async function drawScreen(name: 'shop'): Promise<void> {
  await screens[name](undefined);
}

/** Draws the open screen anew, for what has changed without it. */
export function drawAgain(): void {
  const [name, arg] = shown;
  void screens[name](arg as never);
}

/** What `lazy` loads. */
const parts: (() => Promise<unknown>)[] = [];

/** Loads one after the other what the child may open, so that a lost line or a new version closes none of it. */
export async function loadAhead(): Promise<void> {
  for (const load of parts) await load().catch(() => {});
}

/** A part of the game, mostly a screen, whose code is loaded later. */
export function lazy<Arg, Module>(load: () => Promise<Module>, render: (module: Module, arg: Arg) => void) {
  let here: Module | undefined;
  parts.push(async () => {
    here = await load();
  });
  return async (arg: Arg): Promise<void> => {
    // Then the screen stands before anything else happens.
    if (here) return render(here, arg);
    const route = routes;
    const opener = document.activeElement as HTMLElement | null;
    // A page that begins anew would throw the child out of the world.
    const isOverWorld = SHOP_HOST !== null;
    // Until then the old screen must not take taps for the new one. The shop covers the world, and may be closed.
    app().inert = !isOverWorld;
    const module = await load().catch(async error => {
      console.error(error);
      await lookForNewer();
      return null;
    });
    if (route !== routes) return;
    app().inert = false;
    // A dialog that opens now gives the focus back to it.
    opener?.focus({ preventScroll: true });
    if (module) render(module, arg);
    else if (isOverWorld || !beginAnew(...shown, true))
      toast('Не получилось открыть. Проверь интернет и попробуй ещё раз.');
  };
}
