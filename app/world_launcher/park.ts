/*
 * Keeps the park's tokens in the profile and pays for what is won there. Asking for the park's
 * state also grants the daily gift, so the first call of a day changes the profile. A win is paid
 * in medals, and the page hears the sum that `pay` returned.
 */
import { todayStr } from '../../common/dates';
import type { WorldMessage } from '../../common/messages/messages';
import { medalsW } from '../../common/plural';
import { L } from '../core/levels';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { paidToday } from './day_records';
import { pay } from './rewards';
import { send } from './visit';

export function changeTokens({ d }: { d: number }): void {
  // The change may be negative, but the balance stops at zero: 2 tokens and a change of -5 leave
  // 0.
  S.parkTok = Math.max(0, (S.parkTok ?? 0) + d);
  save();
}

/** What the park is told; each day it begins with a gift of tokens. */
export function parkInfo(): { tokens: number; lvl: number; gift: boolean } {
  const gift = S.parkGift !== todayStr();
  if (gift) {
    // The date is set first, so the save in `changeTokens` keeps it together with the gift.
    S.parkGift = todayStr();
    changeTokens({ d: 3 });
  }
  return { tokens: S.parkTok ?? 0, lvl: L('math'), gift };
}

/** Each ride of the park pays once a day. */
export function winInPark({ id, n, ride, text }: WorldMessage<'parkWin'>): void {
  const { rides } = paidToday('parkDay');
  if (ride && rides.includes(id)) {
    toast(`${text ?? 'Аттракцион'}: сегодня уже было — медали снова завтра 🙂`);
    return;
  }
  if (ride) rides.push(id);
  const paid = pay('park', { n, text: medals => `${text ?? 'Парк'}: +${medalsW(medals)}` });
  send({ t: 'parkPaid', n: paid });
  save();
}
