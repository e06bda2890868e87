import { createHash, type Hash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const SOURCES = [
  ...['app', 'common', 'world', 'preview', 'public', 'data'],
  ...['index.html', 'world.html', 'preview.html', 'vite.config.ts', 'package-lock.json'],
];

/** The sum of what the pages were built from. It is written last: without it a build was cut off. */
const SUM = 'sources.txt';

/** What is in the files counts, not their time: another version may bring files that are older than the build. */
function add(path: string, sum: Hash): Hash {
  sum.update(path);
  if (!statSync(path).isDirectory()) return sum.update(readFileSync(path));
  for (const name of readdirSync(path).sort()) add(join(path, name), sum);
  return sum;
}

function sumOfSources(): string {
  const sum = createHash('sha256');
  for (const path of SOURCES) add(path, sum);
  return sum.digest('hex');
}

/** Builds the pages into a folder, `dist` if none is named. Who finds them built needs no builder. */
export async function buildPages(outDir = 'dist'): Promise<void> {
  const sum = sumOfSources();
  const { build } = await import('vite');
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } });
  writeFileSync(join(outDir, SUM), sum);
}

export async function buildIfStale(): Promise<void> {
  const built = join('dist', SUM);
  if (existsSync(built) && readFileSync(built, 'utf8') === sumOfSources()) return;
  console.log('Building the pages…');
  await buildPages();
}
