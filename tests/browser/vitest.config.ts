import { defineConfig } from 'vitest/config';

/** Milliseconds, for one sign in a page. */
const LONGEST_WAIT = 120_000;

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    globalSetup: 'tests/browser/build_site.ts',
    // Only for what never ends: a busy machine may take several times as long as a free one.
    testTimeout: 600_000,
    hookTimeout: 600_000,
    expect: { poll: { timeout: LONGEST_WAIT } },
    provide: { longestWait: LONGEST_WAIT },
    // Each file has a browser of its own, and mostly waits for it.
    maxWorkers: 5,
    // Nothing of the game runs here, so that files leave nothing behind for each other.
    isolate: false,
  },
});
