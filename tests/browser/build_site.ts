import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';
import { buildPages } from '../../tools/build';

declare module 'vitest' {
  interface ProvidedContext {
    site: string;
    /** Milliseconds, for one sign in a page. */
    longestWait: number;
  }
}

/** Builds the pages into a folder of this run's own, so that runs beside each other do not meet. */
export default async function setup(project: TestProject): Promise<() => void> {
  const site = mkdtempSync(join(tmpdir(), 'tilimora-site-'));
  await buildPages(site);
  project.provide('site', site);
  return () => rmSync(site, { recursive: true, force: true });
}
