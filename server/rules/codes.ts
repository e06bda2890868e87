import { createHash, randomBytes } from 'node:crypto';

/** Without I, O, 0 and 1, which look alike on paper. */
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

export const RECOVERY_CODE = new RegExp(`^[${LETTERS}]{12}$`);

/** Every letter is equally likely: 256 is a multiple of 32. */
export const newCode = (): string => Array.from(randomBytes(12), byte => LETTERS[byte % 32]).join('');

/** ABCD-EFGH-JKLM is easier to copy. */
export const grouped = (code: string): string => code.replace(/.{4}(?=.)/g, '$&-');

/** Secrets are kept and found as this. */
export const digest = (secret: string): string => createHash('sha256').update(secret).digest('hex');

export const randomId = (): string => randomBytes(12).toString('base64url');
