import type { UpdateOffer } from '../core/host';

interface UpdateNotice {
  /** The last newer version that the automatic check has found. */
  info: UpdateOffer | null;
  /** The dialog opens by itself once. */
  shown: boolean;
  badge: HTMLElement | null;
  /** The open dialog. */
  box: HTMLElement | null;
  /** An installer is being fetched or started. */
  busy: boolean;
  /** When the last automatic check began. */
  t?: number;
}

export const UPD: UpdateNotice = { info: null, shown: false, badge: null, box: null, busy: false };
