/*
 * Vite bundles the zone generators into one script in memory, and a real browser page runs it once
 * for each frozen zone. The fingerprints must equal the stored ones.
 */
import { fileURLToPath } from 'node:url';
import { build } from 'vite';
import { beforeAll, describe, expect, test } from 'vitest';
import { FROZEN_ZONES } from '../frozen_zones';
import { useGame } from './harness';

/** The generators as one script; each run of it starts with an empty world. */
async function bundleGenerators(): Promise<string> {
  const entry = fileURLToPath(new URL('./zone_page.ts', import.meta.url));
  const result = await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name: 'zones' } },
  });
  const [bundle] = Array.isArray(result) ? result : [result];
  // Vite may return one result, a list or a watcher. Only a result with `output` holds code.
  if (!bundle || !('output' in bundle)) throw new Error('The generators were not bundled');
  return bundle.output[0].code;
}

describe('a zone is built in the browser as everywhere', () => {
  const game = useGame();
  let generators = '';

  beforeAll(async () => {
    generators = await bundleGenerators();
  });

  test('by the same blocks and layout', async () => {
    const page = await game.open({ path: 'preview.html' });
    const built: Record<string, unknown> = {};
    for (const zone of Object.keys(FROZEN_ZONES)) {
      // The script stands inside a function, so `zones` and all its state are made anew for each
      // zone.
      const run = `(() => { ${generators}; return zones.fingerprintOf('${zone}'); })()`;
      built[zone] = await page.evaluate(run);
    }
    expect(built).toEqual(FROZEN_ZONES);
  });
});
