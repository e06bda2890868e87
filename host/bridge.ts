/** Runs in the main page before everything else and stands in for the desktop program's bridge. */
(() => {
  /** The desktop program answers at once, so this waits for the server. */
  function call(operation: string, ...args: unknown[]): unknown {
    deliverLastWords();
    return callNow(operation, args);
  }

  function callNow(operation: string, args: unknown[]): unknown {
    const request = new XMLHttpRequest();
    request.open('POST', `/host/${operation}`, false);
    request.setRequestHeader('Content-Type', 'application/json');
    request.send(JSON.stringify(args));
    const answer = JSON.parse(request.responseText) as { result?: unknown; error?: string };
    if (request.status !== 200) throw new Error(answer.error);
    return answer.result;
  }

  /** Of the players as this page knows them: a browser may have several windows of the game. */
  const marks: Record<string, unknown> = {};
  function loadProfile(id: string): unknown {
    marks[id] = call('mark', id);
    return call('loadProfile', id);
  }
  function createProfile(): unknown {
    const id = call('createProfile') as string;
    marks[id] = call('mark', id);
    return id;
  }

  /**
   * Profiles that wait for the next page, or for the server to be back. Browsers let pages wait for no answer while they
   * are being left.
   */
  const LAST_WORDS = 'host-last-words';
  interface Words {
    /** None once the server has it. */
    record?: unknown;
    mark: unknown;
    page: string;
  }
  const PAGE = crypto.randomUUID();
  const lastWords = () => JSON.parse(localStorage.getItem(LAST_WORDS) ?? '{}') as Record<string, Words>;
  let isLeaving = false;
  addEventListener('pagehide', () => (isLeaving = true));
  addEventListener('pageshow', () => (isLeaving = false));

  /** Who plays here, as far as it has saved anything. Nobody while the page shows all of them. */
  let player = '';
  function listProfiles(): unknown {
    player = '';
    return call('listProfiles');
  }

  function saveProfile(id: string, record: unknown): void {
    player = id;
    try {
      if (!isLeaving) {
        // Their mark is the one that counts from then on.
        deliverLastWords();
        return keepMark(id, callNow('saveProfile', [id, record, marks[id]]));
      }
    } catch (error) {
      if (!isUnheard(error)) throw error;
    }
    const words: Words = { record, mark: marks[id], page: PAGE };
    localStorage.setItem(LAST_WORDS, JSON.stringify({ ...lastWords(), [id]: words }));
  }

  /** The server has been stopped. */
  const isUnheard = (error: unknown) => error instanceof DOMException;

  /** Without a mark the child has played on in another window, or was removed there: this one asks again who plays. */
  function keepMark(id: string, mark: unknown): void {
    marks[id] = mark;
    if (!mark) location.reload();
  }

  /** Before anything else is said. Any window does it, and leaves the new mark to the one whose words they are. */
  function deliverLastWords(): void {
    const left = lastWords();
    for (const [id, words] of Object.entries(left)) {
      const isOwn = words.page === PAGE;
      if (!words.record && !isOwn) continue;
      try {
        if (words.record) words.mark = callNow('saveProfile', [id, words.record, words.mark]);
      } catch (error) {
        if (isUnheard(error)) return;
        console.error('A profile was not saved', error);
      }
      delete words.record;
      if (isOwn) {
        marks[id] = words.mark;
        delete left[id];
      }
      localStorage.setItem(LAST_WORDS, JSON.stringify(left));
    }
  }

  /** A forgotten window is looked at again. */
  addEventListener('focus', () => {
    try {
      if (player && call('mark', player) !== marks[player]) location.reload();
    } catch (error) {
      if (!isUnheard(error)) throw error;
    }
  });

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

  /** The room that this page holds open for its home network. */
  let room: number | undefined;
  const netStop = () => {
    if (room) void ask('netStop', [room]);
    room = undefined;
  };
  addEventListener('pagehide', netStop);

  const VERSION = '3 (27.09.2026)';

  interface Copy {
    name: string;
    players: string;
  }

  /** The desktop program has windows of its own for such questions. */
  async function restoreFrom(): Promise<unknown> {
    const copies = (await later('listCopies')()) as Copy[];
    if (copies.length === 0) return { ok: false, error: 'Сохранённых копий пока нет' };
    const list = copies.map(({ players }, i) => `${i + 1}. ${players}`).join('\n');
    const number = prompt(`Какую копию вернуть? Напишите её номер.\n\n${list}`, '1');
    if (number === null) return { canceled: true };
    const chosen = copies[Number(number) - 1];
    return chosen ? later('restoreFrom')(chosen.name) : { ok: false, error: 'Копии с таким номером нет' };
  }

  function updPickFile(): Promise<unknown> {
    const chooser = document.createElement('input');
    chooser.type = 'file';
    chooser.accept = '.exe';
    return new Promise(resolve => {
      chooser.oncancel = () => resolve({ canceled: true });
      chooser.onchange = () => resolve(later('updPickFile')(chooser.files?.[0]?.name, VERSION));
      chooser.click();
    });
  }

  let showProgress: (percent: unknown) => void = () => {};

  async function updDownload(offer: unknown): Promise<unknown> {
    const watch = setInterval(async () => showProgress(await later('updProgress')()), 200);
    try {
      return await later('updDownload')(offer);
    } finally {
      clearInterval(watch);
    }
  }

  const lorvi = {
    version: () => VERSION,
    listProfiles,
    loadProfile,
    saveProfile,
    createProfile,
    removeProfile: now('removeProfile'),
    ownerLock: now('ownerLock'),
    saveDrawing: now('saveDrawing'),
    deleteDrawing: now('deleteDrawing'),
    backupTo: async () =>
      confirm('Сохранить копию всех игроков в папку backups?') ? later('backupTo')() : { canceled: true },
    restoreFrom,
    openDataFolder: () => void later('openDataFolder')(),
    updCheckWeb: (address: string) => later('updCheckWeb')(address, VERSION),
    updDownload,
    onUpdProgress: (callback: typeof showProgress) => {
      showProgress = callback;
    },
    updPickFile,
    updRun: later('updRun'),
    async netHost(game: unknown) {
      const server = document.querySelector<HTMLMetaElement>('meta[name="game-server"]')?.content;
      const opened = (await later('netHost')(game, server)) as { port: number; ips: string[]; room: number };
      room = opened.room;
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
