import { withMore } from '../../core/exports';
import { hear } from '../../net/hears';
import { floating, rings, shield, telegraph } from './effects';
import { arKey } from './moves';
import { arNetInit } from './online';
import { arBeginSolo } from './rounds';
import { AR } from './state';

export const members = {
  AR: withMore(AR, {
    on: true,
    get built() {
      return shield !== undefined;
    },
    get inited() {
      return AR.me !== null;
    },
    get shield() {
      return shield;
    },
    get telegraph() {
      return telegraph;
    },
    fl: floating,
    rings,
  }),
  arKey,
  arBeginSolo,
  arNetInit,
  arNet: hear,
};
