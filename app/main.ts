import './styles/base.css';
import './styles/parts.css';
import './styles/topbar.css';
import { netClose } from './campfire/connection';
import { settleDue } from './core/due';
import { API } from './core/host';
import { startIcons } from './core/icons';
import { watchTaps } from './core/motion';
import { bring } from './core/newer_page';
import { app } from './core/page';
import { load, openRecord, S } from './core/profile';
import { migrateShop } from './core/record/upgrade';
import { go, goOn, lazy, loadAhead, startRouter } from './core/router';
import { atHome, type Screens, screen } from './core/screens';
import { startVoices } from './core/speech';
import { stayUpToDate } from './core/stay_up_to_date';
import { heroAddress } from './core/themes';
import { renderHome } from './shell/home';
import { renderOnboard } from './shell/onboarding';
import { startMedalPoster } from './world_launcher/medal_poster';
import { worldClose } from './world_launcher/visit';

/** What the services do when a child comes home. They arrive after the first screen. */
let cameHome = () => {};

const screens: Screens = {
  home() {
    renderHome();
    cameHome();
  },
  onboard: renderOnboard,
  adventure: lazy(
    () => import('./shell/adventure'),
    day => day.renderAdventure(),
  ),
  subject: lazy(
    () => import('./shell/practice/subject'),
    (list, arg) => list.renderSubject(arg),
  ),
  practice: lazy(
    () => import('./shell/practice/practice'),
    (round, arg) => round.renderPractice(arg),
  ),
  studio: lazy(
    () => import('./shell/drawing/studio'),
    (studio, arg) => studio.renderStudio(arg),
  ),
  gallery: lazy(
    () => import('./shell/drawing/gallery'),
    album => album.renderGallery(),
  ),
  parent: lazy(
    () => import('./parents/parent_area'),
    (area, unlocked) => area.renderParent(unlocked),
  ),
  chapter: lazy(
    () => import('./shell/chapter'),
    (book, arg) => book.renderChapter(arg),
  ),
  profiles: lazy(
    () => import('./shell/profile_list'),
    list => list.renderProfiles(),
  ),
  age: lazy(
    () => import('./shell/age'),
    form => form.renderAge(),
  ),
  awards: lazy(
    () => import('./shell/awards_screen'),
    awards => awards.renderAwards(),
  ),
  rating: lazy(
    () => import('./contests/rating'),
    rating => rating.renderRating(),
  ),
  coop: lazy(
    () => import('./world_launcher/together/hub'),
    hub => hub.renderCoop(),
  ),
  shop: lazy(
    () => import('./shop/shop'),
    (shop, tab) => shop.renderShop(tab),
  ),
  world: lazy(
    () => import('./world_launcher/world'),
    (world, arg) => world.renderWorld(arg),
  ),
  admin: lazy(
    () => import('./admin/admin'),
    (console, arg) => console.renderAdmin(arg),
  ),
  events: lazy(
    () => import('./contests/events'),
    week => void week.renderEvents(),
  ),
  nursery: lazy(
    () => import('./nursery/screen/screen'),
    nursery => nursery.renderNursery(),
  ),
};

/** Touch devices open a menu on a long press; only text fields need it. */
function guardLongPress(): void {
  if (!matchMedia('(pointer: coarse)').matches) return;
  document.addEventListener('contextmenu', event => {
    if (!(event.target as Element).closest('input, textarea')) event.preventDefault();
  });
}

/** The pinch gesture would zoom the page away under small fingers. */
function guardPinch(): void {
  document.addEventListener('gesturestart', event => event.preventDefault(), { passive: false });
}

async function startServices(): Promise<void> {
  const [services, { resumeBanner }, { watchVersionLabel }, updates] = await bring(() =>
    Promise.all([
      import('./services/services'),
      import('./world_launcher/resume'),
      import('./admin/hidden_entry'),
      // Only the desktop program updates itself.
      API && import('./parents/update_notice'),
    ]),
  );
  services.startServices();
  watchVersionLabel();
  updates?.startUpdateChecks();
  cameHome = () => {
    // The lessons show it large, also when the line is lost by then.
    if (S.hero) new Image().src = heroAddress(S.hero, true);
    services.welcomeHome();
    // The age screen has taken over.
    if (screen !== 'home') return;
    resumeBanner(app());
    updates?.updateAtHome();
  };
  if (atHome()) cameHome();
}

/**
 * Milliseconds, as long as programs wait for a page. The child's screens are fetched after `load`, also when a request
 * on a poor line is never answered.
 */
const LONGEST_WAIT = 30_000;

/** Programs use a page as soon as its `load` is told. That waits for what they need, but the first picture doesn't. */
async function servePrograms(): Promise<void> {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  document.body.append(frame);
  // While a document in it is open, the page is still loading.
  frame.contentDocument?.open();
  await new Promise(resolve => setTimeout(resolve, 100));
  await Promise.race([
    import('./automation').then(hook => hook.publishHook()).catch(() => {}),
    new Promise(resolve => setTimeout(resolve, LONGEST_WAIT)),
  ]);
  frame.contentDocument?.close();
  frame.remove();
}

function start(): void {
  guardPinch();
  watchTaps();
  openRecord(load());
  startVoices();
  migrateShop(S);
  addEventListener('pagehide', settleDue);
  stayUpToDate();
  guardLongPress();
  startRouter(screens, target => {
    netClose();
    if (target !== 'world') worldClose();
  });
  if (API) go('profiles');
  else go(S.onboarded ? 'home' : 'onboard');
  goOn();
  startIcons();
  startMedalPoster();
  // The rest arrives while the child looks at the first screen, and all that isn't needed at once after its pictures.
  setTimeout(() => void startServices().catch(() => {}), 1000);
  addEventListener('load', () => {
    setTimeout(() => void loadAhead(), 1000);
  });
  void servePrograms();
}

start();
