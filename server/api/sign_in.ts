import { randomBytes } from 'node:crypto';
import type { Game } from '../game';
import { digest } from '../rules/codes';
import { opens } from '../rules/owner_lock';
import { Refusal } from '../rules/refusal';

const HOURS = 12;

export interface OwnerSignIns {
  /** The token that the owner's further requests carry, or null for a wrong password. */
  signIn(password: string): string | null;
  check(authorization: string | undefined): void;
}

/** They end with the server: the owner's page then signs in anew, with the password that it still holds. */
export function ownerSignIns({ owner, now }: Game): OwnerSignIns {
  const until = new Map<string, number>();
  return {
    signIn(password) {
      if (!owner) throw new Refusal(403, 'Пароль владельца на сервере не задан');
      if (!opens(owner, password)) return null;
      for (const [hash, end] of until) if (end <= now()) until.delete(hash);
      const token = randomBytes(32).toString('base64url');
      until.set(digest(token), now() + HOURS * 3_600_000);
      return token;
    },
    check(authorization) {
      const token = /^Bearer (\S+)$/.exec(authorization ?? '')?.[1];
      if (!token || !((until.get(digest(token)) ?? 0) > now())) throw new Refusal(401, 'Войдите заново');
    },
  };
}
