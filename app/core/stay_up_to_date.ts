import { todayStr } from '../../common/dates';
import { lookForNewer } from './newer_page';
import { catchUp, S, wasBehind } from './profile';
import { drawAgain, go } from './router';
import { type ScreenName, screen } from './screens';
import { topbar } from './topbar';

const MINUTE = 60_000;

/** They only show the profile: nothing is lost when they are drawn anew. */
const SHOWING: readonly ScreenName[] = ['subject', 'gallery', 'awards', 'shop', 'nursery'];

/**
 * A page may stay open for days: overnight, over a new version on the server, or forgotten while the child plays in
 * another window. It looks around whenever it is seen again or hears of the other window, and now and then.
 */
export function stayUpToDate(): void {
  let day = todayStr();
  let wasHidden = false;
  const look = () => {
    const isArriving = !S.onboarded;
    catchUp();
    // The child was named in the other window.
    if (isArriving && S.onboarded) go('home');
    if (document.hidden) {
      wasHidden = true;
      return;
    }
    if (wasBehind() || day !== todayStr()) {
      topbar();
      // In sight, a shop isn't drawn anew under the child's fingers.
      if (screen === 'home' || (wasHidden && SHOWING.includes(screen))) drawAgain();
    }
    day = todayStr();
    wasHidden = false;
  };
  const lookAround = () => {
    look();
    if (!document.hidden) void lookForNewer();
  };
  addEventListener('storage', look);
  addEventListener('pageshow', look);
  document.addEventListener('visibilitychange', lookAround);
  setInterval(lookAround, MINUTE);
}
