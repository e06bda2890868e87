import type { UpdateOffer } from '../core/host';

interface UpdateNotice {
  /** The last newer version that the automatic check has found. */
  info?: UpdateOffer;
  /** The dialog opens by itself once. */
  shown: boolean;
  badge?: HTMLElement;
  /** The open dialog. */
  box: HTMLElement | null;
  /** An installer is being fetched or started. */
  busy: boolean;
  /** When the last automatic check began. */
  t?: number;
}

export const UPD: UpdateNotice = { shown: false, box: null, busy: false };
