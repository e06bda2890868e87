import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ProfileSummary } from '../app/core/host';
import { isHeroId } from '../common/heroes';
import { digest } from '../server/rules/codes';
import { openDataFolder } from '../server/store/data_folder';
import { Copies } from './copies';

const ID = /^[a-z0-9]{1,32}$/;
const DRAWING = /^lorvi:([a-z0-9]{1,32})\/([a-z0-9]{1,32})\.jpg$/;
const JPEG = /^data:image\/jpeg;base64,([A-Za-z0-9+/]+=*)$/;

const newId = () => randomBytes(8).toString('hex');

function checkId(id: unknown): string {
  if (typeof id !== 'string' || !ID.test(id)) throw new Error('Unknown player');
  return id;
}

/** Either the old content or the new one is there, never half of it. */
function writeWhole(path: string, content: string | Buffer): void {
  writeFileSync(`${path}.new`, content);
  renameSync(`${path}.new`, path);
}

/** The players and drawings of one family, in a folder: `profiles`, `drawings` and `backups`. */
export class FamilyStore {
  readonly copies: Copies;
  private readonly profiles: string;
  private readonly drawings: string;

  constructor(folder: string) {
    this.profiles = join(folder, 'profiles');
    this.drawings = join(folder, 'drawings');
    for (const each of [this.profiles, this.drawings, join(folder, 'backups')]) openDataFolder(each);
    this.copies = new Copies(folder);
  }

  private file(id: unknown): string {
    return join(this.profiles, `${checkId(id)}.json`);
  }

  listProfiles(): ProfileSummary[] {
    const ids = readdirSync(this.profiles).filter(name => name.endsWith('.json'));
    return ids.sort().map(name => this.summary(name.slice(0, -'.json'.length)));
  }

  /** A player whose file is damaged stays in the list, so that nobody takes the place for free. */
  private summary(id: string): ProfileSummary {
    let record: Record<string, unknown> = {};
    try {
      record = (this.loadProfile(id) as Record<string, unknown> | null) ?? {};
    } catch (error) {
      console.error(`Player ${id} cannot be read:`, error);
      record = { name: 'Игрок' };
    }
    return {
      id,
      name: String(record.name ?? ''),
      hero: isHeroId(record.hero) ? record.hero : null,
      outfit: (record.outfit ?? {}) as ProfileSummary['outfit'],
      skin: typeof record.skin === 'string' ? record.skin : null,
      carrots: Number(record.carrots) || 0,
      days: Array.isArray(record.days) ? record.days.length : 0,
    };
  }

  loadProfile(id: unknown): unknown {
    const path = this.file(id);
    return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')) : null;
  }

  /** Another one after each change of the player; null when it is gone. */
  mark(id: unknown): string | null {
    const path = this.file(id);
    return existsSync(path) ? digest(readFileSync(path, 'utf8')) : null;
  }

  /**
   * Gives the new mark. Null, and nothing is written, when the player has another one than the page knows: it was
   * removed, or has played on in another window.
   */
  saveProfile(id: unknown, record: unknown, known: unknown = this.mark(id)): string | null {
    if (typeof record !== 'object' || !record) throw new Error('A player is a record');
    if (!known || known !== this.mark(id)) return null;
    const text = JSON.stringify(record);
    writeWhole(this.file(id), text);
    return digest(text);
  }

  createProfile(): string {
    const id = `${Date.now().toString(36)}${newId().slice(0, 6)}`;
    writeWhole(this.file(id), 'null');
    return id;
  }

  /** The copy is one of the whole family: parents find it in their list when it was the wrong child. */
  removeProfile(id: unknown): void {
    const path = this.file(id);
    if (existsSync(path)) this.copies.make('all');
    rmSync(path, { force: true });
    rmSync(join(this.drawings, checkId(id)), { recursive: true, force: true });
  }

  saveDrawing(id: unknown, picture: unknown): string {
    const bytes = JPEG.exec(String(picture))?.[1];
    if (!bytes) throw new Error('A drawing is a JPEG picture');
    const folder = join(this.drawings, checkId(id));
    const name = newId();
    mkdirSync(folder, { recursive: true });
    writeWhole(join(folder, `${name}.jpg`), Buffer.from(bytes, 'base64'));
    return `lorvi:${id}/${name}.jpg`;
  }

  /** The file of a drawing's reference, or null when the reference is none of ours. */
  drawingFile(reference: unknown): string | null {
    const parts = DRAWING.exec(String(reference));
    return parts ? join(this.drawings, parts[1] as string, `${parts[2]}.jpg`) : null;
  }

  deleteDrawing(reference: unknown): void {
    const path = this.drawingFile(reference);
    if (path) rmSync(path, { force: true });
  }
}
