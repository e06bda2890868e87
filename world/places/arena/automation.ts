/*
 * Gathers the arena's state, some of its functions and its page elements in one record, through
 * which other code can reach them.
 */
import { withMore } from '../../core/exports';
import { hear } from '../../net/hears';
import { arKey } from './moves';
import { arNetInit } from './online';
import { arBeginSolo } from './rounds';
import { AR } from './state';

/**
 * Each getter searches the page anew, so it also finds elements that were added after this module
 * loaded, and gives null until then.
 */
const ui = {
  get hud() {
    return document.getElementById('arhud');
  },
  get big() {
    return document.getElementById('arbig');
  },
  get panel() {
    return document.getElementById('arpanel');
  },
  get keys() {
    return document.getElementById('arkeys');
  },
  get btn() {
    return document.getElementById('arbtn');
  },
};

export const members = {
  AR: withMore(AR, {
    on: true,
    // A getter, so the answer follows the present state instead of the one at loading.
    get built() {
      return AR.shield !== null;
    },
    get inited() {
      return AR.me !== null;
    },
    ui,
  }),
  arKey,
  arBeginSolo,
  arNetInit,
  arNet: hear,
};
