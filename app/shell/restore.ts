import { lazy } from '../core/router';

/** Asks for the recovery code of a child who has played elsewhere. */
export const openRestore = lazy(
  () => import('../services/cloud_restore'),
  cloud => cloud.cloudRestoreDialog(),
);
