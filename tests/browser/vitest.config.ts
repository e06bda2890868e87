import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    globalSetup: 'tests/browser/build_site.ts',
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // Each file has its own browser, and drawing 3D without a graphics card takes whole cores.
    maxWorkers: 3,
  },
});
