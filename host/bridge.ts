/** Runs in the main page before everything else and stands in for the desktop program's bridge. */
(() => {
  /** The desktop program answers at once, so this waits for the server. */
  function call(operation: string, ...args: unknown[]): unknown {
    const request = new XMLHttpRequest();
    request.open('POST', `/host/${operation}`, false);
    request.setRequestHeader('Content-Type', 'application/json');
    request.send(JSON.stringify(args));
    const answer = JSON.parse(request.responseText) as { result?: unknown; error?: string };
    if (request.status !== 200) throw new Error(answer.error);
    return answer.result;
  }

  const now =
    (operation: string) =>
    (...args: unknown[]) =>
      call(operation, ...args);
  /** These take their time, and the page goes on meanwhile. */
  const later =
    (operation: string) =>
    async (...args: unknown[]) => {
      const response = await ask(operation, args);
      const answer = (await response.json()) as { result?: unknown; error?: string };
      if (!response.ok) throw new Error(answer.error);
      return answer.result;
    };

  const ask = (operation: string, args: unknown[]) =>
    fetch(`/host/${operation}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(args),
      // The last word of a page that is being closed must still arrive.
      keepalive: operation === 'netStop',
    });

  /** The port of the room that this page holds open for its home network. */
  let room: number | undefined;
  const netStop = () => {
    if (room) void ask('netStop', [room]);
    room = undefined;
  };
  addEventListener('pagehide', netStop);

  const lorvi = {
    version: () => '3 (27.09.2026)',
    listProfiles: now('listProfiles'),
    loadProfile: now('loadProfile'),
    saveProfile: now('saveProfile'),
    createProfile: now('createProfile'),
    removeProfile: now('removeProfile'),
    saveDrawing: now('saveDrawing'),
    deleteDrawing: now('deleteDrawing'),
    backupTo: later('backupTo'),
    restoreFrom: later('restoreFrom'),
    async netHost(game: unknown) {
      netStop();
      const server = document.querySelector<HTMLMetaElement>('meta[name="game-server"]')?.content;
      const opened = (await later('netHost')(game, server)) as { port: number; ips: string[] };
      room = opened.port;
      return opened;
    },
    netStop,
    netDiscover: later('netDiscover'),
    openUrl: (address: string) => {
      window.open(address, '_blank', 'noopener');
    },
  };
  Object.assign(window, { lorvi });

  /** The desktop program shows "lorvi:" addresses itself; a browser needs the server's address for them. */
  const shown = (address: string) => address.replace(/^lorvi:/, '/host/drawings/');
  const source = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, 'src') as PropertyDescriptor;
  Object.defineProperty(HTMLImageElement.prototype, 'src', {
    ...source,
    set(address: string) {
      source.set?.call(this, shown(address));
    },
  });
  const markupOf = Object.getOwnPropertyDescriptor(Element.prototype, 'innerHTML') as PropertyDescriptor;
  Object.defineProperty(Element.prototype, 'innerHTML', {
    ...markupOf,
    set(text: string) {
      markupOf.set?.call(this, String(text).replaceAll(' src="lorvi:', ' src="/host/drawings/'));
    },
  });
})();
