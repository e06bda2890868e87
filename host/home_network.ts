import { createSocket, type Socket } from 'node:dgram';
import type { IncomingMessage } from 'node:http';
import { listOf, type Read, recordOf, text, whole } from '../common/readers';
import { homeAddresses } from '../server/pages/home_addresses';
import { Refusal } from '../server/rules/refusal';
import type { Line } from '../server/sockets/line';
import { openLines } from '../server/sockets/lines';
import { type HomePages, openHomePages } from './home_pages';
import { HomeRoom } from './home_room';
import { isThisComputer } from './this_computer';

/** Computers that host a game listen here for others that look for one. */
const GROUP = '239.255.47.80';
const PORT = 47_799;
const QUESTION = 'tilimora?';
/** Milliseconds in which a computer at home answers. */
const PATIENCE = 300;

const readWish = recordOf({ name: text(40), game: text(16) });
const readRooms = listOf(recordOf({ game: text(16), port: whole(1, 65_535), name: text(40) }), 20);
type FoundGame = Read<typeof readRooms>[number] & { addr: string };

/** Milliseconds between two looks for the host. */
const LOOK = 5000;

/**
 * The room that this computer holds for its home network, and those of others. When the room closes, friends keep the
 * pages that they have from here, and the next room opens at the same address.
 */
export class HomeNetwork {
  #pages: Promise<HomePages> | null = null;
  #gameServer = '';
  #room: HomeRoom | null = null;
  /** Of the last room that was opened. */
  #number = 0;

  constructor(readonly site: string) {}

  /** Opens a room in place of the one before. Its number is needed to end it. */
  async host(wish: unknown, gameServer: unknown): Promise<{ port: number; ips: string[]; room: number }> {
    const game = readWish(wish);
    if (!game || typeof gameServer !== 'string') throw new Error('неизвестная игра');
    this.#gameServer = gameServer;
    this.#pages ??= this.#open();
    const { port } = await this.#pages.catch(error => {
      this.#pages = null;
      throw error;
    });
    this.#closeRoom();
    this.#room = new HomeRoom(game, Date.now());
    return { port, ips: homeAddresses(), room: ++this.#number };
  }

  /** A page that is left may say so after the next one has opened its room. */
  stop(number: unknown): void {
    if (number === this.#number) this.#closeRoom();
  }

  close(): void {
    this.#closeRoom();
    this.#pages?.then(pages => pages.close()).catch(() => {});
    this.#pages = null;
  }

  #closeRoom(): void {
    this.#room?.close();
    this.#room = null;
  }

  async #open(): Promise<HomePages> {
    const pages = await openHomePages(this.site, () => this.#gameServer);
    const welcome = (line: Line, request: IncomingMessage) => {
      if (!this.#room) throw new Refusal(404, 'Эта игра уже закончилась');
      return this.#room.join(line, request.socket.remoteAddress ?? '', isThisComputer(request));
    };
    const lines = openLines(pages.http, welcome, '/');
    const ear = this.#listen(pages.port);
    const watch = setInterval(() => {
      if (this.#room?.isForsaken(Date.now())) this.#closeRoom();
    }, LOOK);
    return {
      ...pages,
      close() {
        clearInterval(watch);
        ear.close();
        lines.close();
        pages.close();
      },
    };
  }

  /** What is open here, and what the rest of the home network answers. */
  discover(): Promise<FoundGame[]> {
    return new Promise(resolve => {
      const found = new Map<string, FoundGame>();
      const add = (room: Omit<FoundGame, 'addr'>, addr: string) =>
        found.set(`${addr}:${room.port}`, { ...room, addr });
      this.#pages?.then(
        ({ port }) => {
          for (const room of this.#rooms(port)) add(room, homeAddresses()[0] ?? '127.0.0.1');
        },
        () => {},
      );
      const socket = createSocket('udp4');
      const end = () => {
        socket.close();
        resolve([...found.values()]);
      };
      const patience = setTimeout(end, PATIENCE);
      socket.on('error', () => {
        // Without a network there is nobody to play with.
        clearTimeout(patience);
        end();
      });
      socket.on('message', (bytes, { address }) => {
        for (const room of readAnswer(bytes)) add(room, address);
      });
      socket.send(QUESTION, PORT, GROUP);
    });
  }

  /** What is told to those who look for a game. */
  #rooms(port: number) {
    return this.#room ? [{ ...this.#room.game, port }] : [];
  }

  #listen(port: number): Socket {
    const ear = createSocket({ type: 'udp4', reuseAddr: true });
    // Friends can still type the address.
    ear.on('error', error => console.error('Games nearby are not announced:', error.message));
    ear.on('message', (bytes, asker) => {
      if (bytes.toString() !== QUESTION) return;
      ear.send(JSON.stringify(this.#rooms(port)), asker.port, asker.address);
    });
    ear.bind(PORT, () => {
      try {
        ear.addMembership(GROUP);
      } catch (error) {
        ear.emit('error', error as Error);
      }
    });
    return ear;
  }
}

function readAnswer(bytes: Buffer) {
  try {
    return readRooms(JSON.parse(bytes.toString())) ?? [];
  } catch {
    return [];
  }
}
