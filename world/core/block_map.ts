/** A chunk is a whole column of cells, 16 by 16, over all heights. */
export const CHUNK_SIZE = 16;

/** How far the world reaches. Cells outside hold nothing: a peer's far-off key costs no memory. */
const REACH = 1 << 18;
const LOWEST = -512;
const HIGHEST = 3583;

const CELL_KEY = /^(0|-?[1-9]\d*),(0|-?[1-9]\d*),(0|-?[1-9]\d*)$/;

/** Kinds are kept as small numbers, given out as kinds are met. 0 is air. */
const kindNames: string[] = [''];
const kindNumbers = new Map<string, number>([['', 0]]);

export function kindNumber(kind: string): number {
  let number = kindNumbers.get(kind);
  if (number === undefined) {
    number = kindNames.push(kind) - 1;
    kindNumbers.set(kind, number);
  }
  return number;
}

export function kindName(number: number): string {
  return kindNames[number] as string;
}

export function chunkKey(cx: number, cz: number): string {
  return `${cx},${cz}`;
}

type Section = Uint8Array | Uint16Array;

/** The blocks of one chunk. To its readers it is the set of their keys; inside, cubes of 16 cells a side. */
export class Chunk {
  readonly key: string;
  size = 0;
  /** From the lowest height upwards; a cube without blocks is missing. */
  readonly sections: (Section | undefined)[] = [];

  constructor(
    readonly cx: number,
    readonly cz: number,
  ) {
    this.key = chunkKey(cx, cz);
  }

  /** The cube of cells that holds a height, numbered (y & 15) * 256 + lx * 16 + lz. */
  sectionAt(y: number): Section | undefined {
    return this.sections[(y - LOWEST) >> 4];
  }

  /** The kind's number at a height and the column's place in the chunk, 0 to 15 each. */
  at(lx: number, y: number, lz: number): number {
    const section = this.sectionAt(y);
    return section === undefined ? 0 : (section[((y & 15) << 8) | (lx << 4) | lz] as number);
  }

  put(lx: number, y: number, lz: number, number: number): void {
    const level = (y - LOWEST) >> 4;
    let section = this.sections[level];
    if (section === undefined) {
      if (number === 0) return;
      section = new Uint8Array(4096);
      while (this.sections.length < level) this.sections.push(undefined);
      this.sections[level] = section;
    }
    if (number > 255 && section instanceof Uint8Array) {
      section = Uint16Array.from(section);
      this.sections[level] = section;
    }
    const cell = ((y & 15) << 8) | (lx << 4) | lz;
    if (section[cell] === 0) this.size++;
    if (number === 0) this.size--;
    section[cell] = number;
  }

  /** The heights between which blocks can lie, the upper one excluded. */
  heights(): [from: number, to: number] {
    const first = this.sections.findIndex(section => section !== undefined);
    return first < 0 ? [0, 0] : [LOWEST + first * 16, LOWEST + this.sections.length * 16];
  }

  *[Symbol.iterator](): Generator<string> {
    for (const [key] of this.entries()) yield key;
  }

  *entries(): Generator<[key: string, kind: string]> {
    for (const [level, section] of this.sections.entries()) {
      if (section === undefined) continue;
      for (let cell = 0; cell < 4096; cell++) {
        const number = section[cell] as number;
        if (number === 0) continue;
        const x = this.cx * CHUNK_SIZE + ((cell >> 4) & 15);
        const y = LOWEST + level * 16 + (cell >> 8);
        yield [`${x},${y},${this.cz * CHUNK_SIZE + (cell & 15)}`, kindName(number)];
      }
    }
  }

  copy(): Chunk {
    const twin = new Chunk(this.cx, this.cz);
    twin.size = this.size;
    for (const section of this.sections) twin.sections.push(section?.slice());
    return twin;
  }
}

export interface ReadonlyBlockMap extends Iterable<[key: string, kind: string]> {
  readonly size: number;
  get(key: string): string | undefined;
  has(key: string): boolean;
  keys(): Iterable<string>;
  kindAt(x: number, y: number, z: number): string | undefined;
  hasAt(x: number, y: number, z: number): boolean;
}

/**
 * Block key to block kind. It reads and writes like a Map of texts; whoever has the cell's numbers at hand
 * uses the `...At` operations, which make no text. A text that is no block key is a cell that never holds anything.
 */
export class BlockMap implements ReadonlyBlockMap {
  readonly chunks = new Map<string, Chunk>();
  /** The same chunks by one small number, for the quick way in. */
  private readonly grid = new Map<number, Chunk>();

  get size(): number {
    let size = 0;
    for (const chunk of this.chunks.values()) size += chunk.size;
    return size;
  }

  get(key: string): string | undefined {
    const cell = readKey(key);
    return cell && this.kindAt(...cell);
  }

  has(key: string): boolean {
    return this.get(key) !== undefined;
  }

  set(key: string, kind: string): this {
    const cell = readKey(key);
    if (cell) this.setAt(...cell, kind);
    return this;
  }

  delete(key: string): boolean {
    const cell = readKey(key);
    return cell !== undefined && this.deleteAt(...cell);
  }

  *keys(): Generator<string> {
    for (const chunk of this.chunks.values()) yield* chunk;
  }

  *values(): Generator<string> {
    for (const [, kind] of this) yield kind;
  }

  *entries(): Generator<[key: string, kind: string]> {
    for (const chunk of this.chunks.values()) yield* chunk.entries();
  }

  [Symbol.iterator](): Generator<[key: string, kind: string]> {
    return this.entries();
  }

  forEach(tell: (kind: string, key: string) => void): void {
    for (const [key, kind] of this) tell(kind, key);
  }

  /** The kind's number in a cell of whole coordinates, 0 for air. */
  numberAt(x: number, y: number, z: number): number {
    const chunk = this.chunkAt(x >> 4, z >> 4);
    return chunk === undefined ? 0 : chunk.at(x & 15, y, z & 15);
  }

  kindAt(x: number, y: number, z: number): string | undefined {
    return kindName(this.numberAt(x, y, z)) || undefined;
  }

  hasAt(x: number, y: number, z: number): boolean {
    return this.numberAt(x, y, z) !== 0;
  }

  setAt(x: number, y: number, z: number, kind: string): void {
    if (!insideWorld(x, y, z)) return;
    const cx = x >> 4;
    const cz = z >> 4;
    let chunk = this.chunkAt(cx, cz);
    if (chunk === undefined) {
      chunk = new Chunk(cx, cz);
      this.add(chunk);
    }
    chunk.put(x & 15, y, z & 15, kindNumber(kind));
  }

  deleteAt(x: number, y: number, z: number): boolean {
    if (!this.hasAt(x, y, z)) return false;
    this.chunkAt(x >> 4, z >> 4)?.put(x & 15, y, z & 15, 0);
    return true;
  }

  chunkAt(cx: number, cz: number): Chunk | undefined {
    return this.grid.get(gridNumber(cx, cz));
  }

  copyFrom(other: BlockMap): void {
    for (const chunk of other.chunks.values()) this.add(chunk.copy());
  }

  private add(chunk: Chunk): void {
    this.chunks.set(chunk.key, chunk);
    this.grid.set(gridNumber(chunk.cx, chunk.cz), chunk);
  }
}

function gridNumber(cx: number, cz: number): number {
  return ((cx & 0x7fff) << 15) | (cz & 0x7fff);
}

function insideWorld(x: number, y: number, z: number): boolean {
  return x >= -REACH && x < REACH && z >= -REACH && z < REACH && y >= LOWEST && y <= HIGHEST;
}

function readKey(key: string): [x: number, y: number, z: number] | undefined {
  const parts = CELL_KEY.exec(key);
  if (!parts) return undefined;
  const cell: [number, number, number] = [Number(parts[1]), Number(parts[2]), Number(parts[3])];
  return insideWorld(...cell) ? cell : undefined;
}
