import type { SubjectId } from '../../common/question';
import type { BookId } from './profile';

/** What each screen is given. */
export interface ScreenArgs {
  home: undefined;
  /** None for the first step, "hero", or any other text for the drawing step. */
  onboard: string | undefined;
  adventure: undefined;
  subject: SubjectId;
  practice: { subj: SubjectId; act: string };
  studio: { prompt: string; title: string } | undefined;
  gallery: undefined;
  /** True opens the parent area at once. */
  parent: true | undefined;
  /** The story when no book is named; its list when no item is. */
  chapter: { book?: BookId; i?: number } | undefined;
  profiles: undefined;
  age: undefined;
  awards: undefined;
  rating: undefined;
  coop: undefined;
  /** The tab; the wardrobe when none is named. */
  shop: string | undefined;
  world: WorldVisitArgs | undefined;
  admin: AdminArgs | undefined;
  events: undefined;
  nursery: undefined;
}

/** A view of the owner's console; all players of the server when none is named. */
export interface AdminArgs {
  mode?: 'online' | 'local';
  /** The chosen player of this computer, and the kind of gifts. */
  pid?: string;
  cat?: string;
}

/** Where and how a visit of the 3D world begins. */
export interface WorldVisitArgs {
  zone?: string;
  pub?: boolean;
  net?: { url: string };
  queue?: string;
  next?: 'online' | 'solo';
  auto?: { lvl: number; n: number };
  code?: string;
  host?: boolean;
  online?: boolean;
}

export type ScreenName = keyof ScreenArgs;

/** A screen renders at once, or when its code has arrived. */
export type Screens = { [name in ScreenName]: (arg: ScreenArgs[name]) => void | Promise<void> };

/** The current screen. Only the router sets it. */
export let screen: ScreenName = 'home';

/** At home, or asked on the way there what the profile lacks. */
export const atHome = (): boolean => screen === 'home' || screen === 'age';

export function setScreen(name: ScreenName): void {
  screen = name;
}
