import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';

type Answer = (saved: unknown) => void;
interface Packer {
  worker: Worker;
  waiting: Map<number, Answer>;
}

// To read and pack a big profile takes longer than a picture of the children's games, so threads of their own do it.
const packers = new Array<Packer | undefined>(Math.max(1, Math.min(4, availableParallelism() - 1)));
let last = 0;

/**
 * Reads the body of a request to save. In place of the profile its `data` holds the profile's `carrots` and `netId` and
 * all of it `packed`. Null when it cannot be read.
 */
export function packProgress(body: Buffer): Promise<unknown> {
  const id = ++last;
  const place = id % packers.length;
  packers[place] ??= startPacker(() => {
    packers[place] = undefined;
  });
  const { worker, waiting } = packers[place];
  return new Promise(resolve => {
    waiting.set(id, resolve);
    worker.postMessage({ id, body });
  });
}

function startPacker(forget: () => void): Packer {
  const worker = new Worker(new URL('./pack_worker.mjs', import.meta.url));
  const waiting = new Map<number, Answer>();
  worker.on('message', ({ id, saved }: { id: number; saved: unknown }) => {
    waiting.get(id)?.(saved);
    waiting.delete(id);
  });
  // Out of memory, say. The next save gets a new thread.
  worker.on('error', error => {
    console.error(error);
    forget();
    for (const answer of waiting.values()) answer(null);
  });
  // The process may end without waiting for it.
  worker.unref();
  return { worker, waiting };
}
