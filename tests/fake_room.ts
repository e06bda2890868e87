import { Scene } from 'three';
import { vi } from 'vitest';
import type { Place } from '../world/core/place';

type Message = Readonly<Record<string, unknown>>;

/**
 * A room of pages in one test: each has modules of its own, and what one sends the others get at `deliver`, in order,
 * as the server passes it on.
 */
export class FakeRoom {
  /** Messages that were delivered. */
  delivered = 0;
  readonly #pages = new Map<string, (message: Message) => void>();
  readonly #sent: { from: string; text: string }[] = [];

  async join(
    id: string,
    options: { host?: boolean; pub?: boolean; zone?: string; place?: Partial<Place> } = {},
  ) {
    vi.resetModules();
    const graphics = await import('../world/core/graphics');
    vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());
    const { readPageParameters } = await import('../world/core/params');
    readPageParameters(`?zone=${options.zone ?? 'island'}`);
    const { openPlace } = await import('../world/core/place');
    openPlace(Object.assign(options.place ?? {}, { ground: () => undefined }));
    const { WNET } = await import('../world/core/net');
    const { hear } = await import('../world/net/hears');
    const ws = {
      readyState: WebSocket.OPEN,
      send: (text: string) => void this.#sent.push({ from: id, text }),
    } as unknown as WebSocket;
    Object.assign(WNET, { id, ws, host: options.host ?? false, pub: options.pub ?? false });
    this.#pages.set(id, hear);
    const presence = await import('../world/net/presence');
    return { WNET, hear, ...presence, leave: () => this.leave(id) };
  }

  /** Somebody without a page. */
  listen(id: string, hear: (message: Message) => void): void {
    this.#pages.set(id, hear);
  }

  leave(id: string): void {
    this.#pages.delete(id);
    for (const hear of this.#pages.values()) hear({ t: 'left', id });
  }

  /** Passes on all that was said, and what is said to it in turn. */
  deliver(): void {
    for (let next = this.#sent.shift(); next; next = this.#sent.shift())
      for (const [id, hear] of this.#pages) {
        if (id === next.from) continue;
        this.delivered++;
        hear(JSON.parse(next.text));
      }
  }
}
