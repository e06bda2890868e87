import type { Read } from '../../../common/readers';
import { CHILD } from './child';
import { LEARNING } from './learning';
import { SHOP } from './shop';
import { record, start } from './stored';
import { WORLD_RECORDS } from './world';

/** Gives a complete profile, whatever was stored. Each damaged field begins anew, or is missing, alone. */
export const readProfile = start(record({ ...CHILD, ...LEARNING, ...SHOP, ...WORLD_RECORDS }), {});

/** One child's whole progress and settings. */
export type ProfileState = Read<typeof readProfile>;

export const defaults = (): ProfileState => readProfile({});
