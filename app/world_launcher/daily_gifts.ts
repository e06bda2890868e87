import { todayStr } from '../../common/dates';
import { giveArtifact } from '../core/artifacts';
import { giveLater } from '../core/due';
import { S, save } from '../core/profile';
import { pay } from './rewards';

/** What some companions bring once a day. */

export const unicornChestDue = (): boolean => S.companion === 'unicorn' && S.uniDay !== todayStr();

export function openUnicornChest(): void {
  if (!unicornChestDue()) return;
  S.uniDay = todayStr();
  pay('uniChest');
}

/** The phoenix comes a little after the child. */
export function phoenixGift(): void {
  if (S.companion !== 'phoenix' || S.phxDay === todayStr()) return;
  S.phxDay = todayStr();
  save();
  giveLater(6000, () => giveArtifact('phoenix'));
}
