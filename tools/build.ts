import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const SOURCES = ['app', 'common', 'world', 'preview', 'public', 'data'];
const SOURCE_FILES = ['index.html', 'world.html', 'preview.html', 'vite.config.ts', 'package-lock.json'];

/** The latest change in a folder. Folders count too: removing a file changes only its folder. */
function newestIn(folder: string): number {
  let newest = statSync(folder).mtimeMs;
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    newest = Math.max(newest, entry.isDirectory() ? newestIn(path) : statSync(path).mtimeMs);
  }
  return newest;
}

function isStale(): boolean {
  const built = statSync('dist/index.html', { throwIfNoEntry: false });
  if (!built) return true;
  const changes = [...SOURCES.map(newestIn), ...SOURCE_FILES.map(file => statSync(file).mtimeMs)];
  return Math.max(...changes) > built.mtimeMs;
}

/** Builds the pages into a folder, `dist` if none is named. Who finds them built needs no builder. */
export async function buildPages(outDir = 'dist'): Promise<void> {
  const { build } = await import('vite');
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } });
}

export async function buildIfStale(): Promise<void> {
  if (!isStale()) return;
  console.log('Building the pages…');
  await buildPages();
}
