import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    globalSetup: 'tests/browser/build_site.ts',
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // Each file has a browser of its own, and mostly waits for it.
    maxWorkers: 5,
    // Nothing of the game runs here, so that files leave nothing behind for each other.
    isolate: false,
  },
});
