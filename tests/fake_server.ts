import { vi } from 'vitest';

/** A browser's storage without any room. */
export const fullStore = {
  getItem: () => null,
  setItem() {
    throw new DOMException('full', 'QuotaExceededError');
  },
};

/** A game server whose replies are given when the test wants them to arrive. */
export function fakeServer() {
  const asked: { path: string; body: Record<string, unknown> }[] = [];
  const waiting: ((response: Response | Error) => void)[] = [];
  vi.stubGlobal('fetch', (address: string, { body = '{}' }: { body?: string } = {}) => {
    asked.push({ path: address.replace(/.*\/api\//, ''), body: JSON.parse(body) });
    return new Promise((resolve, reject) => {
      waiting.push(answer => (answer instanceof Error ? reject(answer) : resolve(answer)));
    });
  });
  const settle = () => new Promise(resolve => setImmediate(resolve));
  return {
    asked,
    /** Answers the oldest request that waits. */
    async reply(value: object, status = 200) {
      waiting.shift()?.(new Response(JSON.stringify(value), { status }));
      await settle();
    },
    async fail() {
      waiting.shift()?.(new TypeError('offline'));
      await settle();
    },
  };
}
