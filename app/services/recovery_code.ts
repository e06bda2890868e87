/** 32 signs without those that are easily mistaken. */
const CLOUD_ALPHA = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
export const CODE_LENGTH = 12;

/** 256 is a multiple of 32: every sign is equally likely. */
export function cloudNewCode(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(CODE_LENGTH));
  return Array.from(bytes, byte => CLOUD_ALPHA[byte % CLOUD_ALPHA.length]).join('');
}

export const isCode = (code: string): boolean =>
  code.length === CODE_LENGTH && [...code].every(sign => CLOUD_ALPHA.includes(sign));

/** In groups of four, as it is shown. */
export const cloudFmt = (code: string): string => code.replace(/.{4}(?=.)/g, '$&-');

/** The letters and digits of a typed code. */
export const cloudNorm = (text: string): string => text.toUpperCase().replace(/[^A-Z0-9]/g, '');
