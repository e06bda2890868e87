/*
 * Looks up a description of the newest version, downloads the installer it names and keeps it only
 * if its SHA-256 matches. A check stores the description under a random id, and a download accepts
 * nothing from the page but that id, so a check has to come first. Paths that passed are
 * remembered in memory until the program ends. Running an installer is always declined here, with
 * a message that depends on whether it passed.
 */
import { createHash, randomBytes } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { open, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { optional, type Read, recordOf, text, textLike } from '../common/readers';

const readFeed = recordOf({
  version: text(40),
  notes: optional(text(10_000)),
  /** The installer's address, which may be given from the feed on. */
  file: optional(text(1000)),
  sha256: optional(textLike(/^[0-9a-f]{64}$/)),
});
/**
 * Other fields that the page sends along are not used: address and sum come from the stored
 * description.
 */
const readOffer = recordOf({ id: text(32) });
const INSTALLER = /^Tilimora-Setup-(.+)\.exe$/i;

const PATIENCE = 15_000;
const LONGEST_DOWNLOAD = 30 * 60_000;
/** In bytes. */
const LARGEST = 1024 ** 3;

interface Failure {
  ok: false;
  error: string;
}

const failure = (error: unknown): Failure => ({
  ok: false,
  error: error instanceof Error ? error.message : String(error),
});

/** Versions are written like "3.1 (27.09.2026)": the number decides, then the date. */
export function isNewer(version: string, installed: string): boolean {
  const parts = (text: string) => {
    // "3.1 (27.09.2026)" becomes "3.1 20260927". Year, month and day are turned round so that a
    // later date is a larger number; without a date that part stays empty.
    const [, number = '', day = '', month = '', year = ''] =
      /^\s*([\d.]*)(?:.*?(\d\d)\.(\d\d)\.(\d{4}))?/.exec(text) ?? [];
    return `${number} ${year}${month}${day}`;
  };
  // Runs of digits are compared as numbers, so 10 comes after 9.
  return parts(version).localeCompare(parts(installed), 'en', { numeric: true }) > 0;
}

/** Nobody on the way can have changed what comes from there. */
const isSafe = ({ protocol, hostname }: URL) =>
  protocol === 'https:' || /^(localhost|127\.0\.0\.1|\[::1\])$/.test(hostname);

/** Finds, fetches and checks installers. Only the desktop program itself can run them. */
export class Updates {
  /** How much of the installer has arrived. */
  percent = 0;
  readonly #offers = new Map<string, { feed: URL } & Read<typeof readFeed>>();
  readonly #checked = new Set<string>();

  constructor(private readonly folder: string) {}

  async check(address: unknown, installed: unknown): Promise<object> {
    try {
      const response = await fetch(String(address), { signal: AbortSignal.timeout(PATIENCE) });
      if (response.status === 404) return failure('По этому адресу обновлений нет');
      // A description beyond 100000 characters is cut, and if the cut breaks its JSON, the answer
      // is the general failure below.
      const feed = readFeed(JSON.parse((await response.text()).slice(0, 100_000)));
      if (!feed) return failure('По этому адресу нет описания обновления');
      const id = randomBytes(16).toString('hex');
      // This is the address after redirects, and it is the one that must be https and that a
      // relative installer address starts from.
      this.#offers.set(id, { ...feed, feed: new URL(response.url) });
      const { version, notes } = feed;
      return { ok: true, id, version, notes, newer: isNewer(version, String(installed)) };
    } catch {
      return failure('Адрес обновлений не отвечает');
    }
  }

  async download(offer: unknown): Promise<object> {
    const found = this.#offers.get(readOffer(offer)?.id ?? '');
    if (!found?.file || !found.sha256) return failure('В описании обновления нет установщика');
    // Only the description's address is held to this rule; the installer is held to the sum that
    // the description gave.
    if (!isSafe(found.feed)) return failure('Адрес обновлений не защищён: он должен начинаться с https://');
    mkdirSync(this.folder, { recursive: true });
    const path = join(this.folder, `Tilimora-Setup-${found.sha256.slice(0, 16)}.exe`);
    try {
      // The download goes to a side name and gets its final one only after the sums agree, so a
      // broken download never stands under the final name.
      const sum = await this.#fetch(new URL(found.file, found.feed), `${path}.new`);
      if (sum !== found.sha256) throw new Error('Установщик повреждён или подменён, он удалён');
      await rename(`${path}.new`, path);
      this.#checked.add(path);
      return { ok: true, file: path };
    } catch (error) {
      await rm(`${path}.new`, { force: true });
      return failure(error);
    }
  }

  /** Writes what comes from an address into a file and gives its SHA-256. */
  async #fetch(address: URL, path: string): Promise<string> {
    // There is one counter for all downloads, so a new one starts it again from zero.
    this.percent = 0;
    const response = await fetch(address, { signal: AbortSignal.timeout(LONGEST_DOWNLOAD) });
    if (!response.ok || !response.body) throw new Error('Установщик не скачался');
    // Without this header the total is 0 and the percentage stays at 0 until the end.
    const total = Number(response.headers.get('content-length'));
    const sum = createHash('sha256');
    const file = await open(path, 'w');
    let size = 0;
    try {
      for await (const chunk of response.body) {
        size += chunk.length;
        // Counted from what has really arrived, whatever length the header promised. Exactly 1 GiB
        // still passes.
        if (size > LARGEST) throw new Error('Установщик слишком большой');
        sum.update(chunk);
        // On an open file this writes on from the current position, so the pieces follow one
        // another.
        await file.writeFile(chunk);
        if (total) this.percent = Math.min(100, Math.floor((100 * size) / total));
      }
    } finally {
      await file.close();
    }
    return sum.digest('hex');
  }

  /** An installer that the parent has chosen, told by its name. */
  choose(name: unknown, installed: unknown): object {
    // From "Tilimora-Setup-3.1.exe" this takes "3.1". Only the name is known here, so the file is
    // not counted as checked.
    const version = INSTALLER.exec(String(name))?.[1];
    if (!version) return failure('Это не установщик Тилиморы');
    return { ok: true, file: name, version, newer: isNewer(version, String(installed)) };
  }

  run(file: unknown): Failure {
    return failure(
      this.#checked.has(String(file))
        ? `Установщик проверен и лежит здесь: ${file}. Запустить его может только программа для Windows.`
        : 'Проверить и запустить этот файл может только программа для Windows.',
    );
  }
}
