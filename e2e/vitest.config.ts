import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['e2e/**/*.test.ts', 'platform/**/*.test.ts'],
    // Long for a browser, but not on a machine that runs all checks at once.
    testTimeout: 40_000,
    hookTimeout: 30_000,
    expect: { poll: { timeout: 10_000 } },
    // A browser and a platform for each file that runs.
    maxWorkers: 4,
  },
});
