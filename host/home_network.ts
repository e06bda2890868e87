import { createSocket, type Socket } from 'node:dgram';
import { listOf, type Read, recordOf, text, whole } from '../common/readers';
import { homeAddresses } from '../server/pages/home_addresses';
import { type HomeRoom, openHomeRoom } from './home_room';

/** Computers that host a game listen here for others that look for one. */
const GROUP = '239.255.47.80';
const PORT = 47_799;
const QUESTION = 'tilimora?';
/** Milliseconds in which a computer at home answers. */
const PATIENCE = 300;

const readWish = recordOf({ name: text(40), game: text(16) });
const readRooms = listOf(recordOf({ game: text(16), port: whole(1, 65_535), name: text(40) }), 20);
type FoundGame = Read<typeof readRooms>[number] & { addr: string };

/** The rooms that this computer holds for its home network, and those of others. */
export class HomeNetwork {
  readonly #rooms = new Map<number, HomeRoom>();
  #ear: Socket | null = null;

  constructor(readonly site: string) {}

  async host(wish: unknown, gameServer: unknown): Promise<{ port: number; ips: string[] }> {
    const game = readWish(wish);
    if (!game || typeof gameServer !== 'string') throw new Error('неизвестная игра');
    const room = await openHomeRoom(this.site, gameServer, game);
    this.#rooms.set(room.port, room);
    this.#ear ??= this.#listen();
    return { port: room.port, ips: homeAddresses() };
  }

  stop(port: unknown): void {
    this.#rooms.get(port as number)?.close();
    this.#rooms.delete(port as number);
    if (this.#rooms.size > 0) return;
    this.#ear?.close();
    this.#ear = null;
  }

  close(): void {
    for (const port of this.#rooms.keys()) this.stop(port);
  }

  /** What is open here, and what the rest of the home network answers. */
  discover(): Promise<FoundGame[]> {
    return new Promise(resolve => {
      const found = new Map<string, FoundGame>();
      const add = (room: Omit<FoundGame, 'addr'>, addr: string) =>
        found.set(`${addr}:${room.port}`, { ...room, addr });
      for (const room of this.#open()) add(room, homeAddresses()[0] ?? '127.0.0.1');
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

  #open() {
    return [...this.#rooms.values()].map(({ game, name, port }) => ({ game, name, port }));
  }

  #listen(): Socket {
    const ear = createSocket({ type: 'udp4', reuseAddr: true });
    // Friends can still type the address.
    ear.on('error', error => console.error('Games nearby are not announced:', error.message));
    ear.on('message', (bytes, { port, address }) => {
      if (bytes.toString() !== QUESTION) return;
      ear.send(JSON.stringify(this.#open()), port, address);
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
