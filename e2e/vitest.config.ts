import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['e2e/**/*.test.ts', 'platform/**/*.test.ts'],
    testTimeout: 30_000,
    hookTimeout: 30_000,
    // One second is short for a browser on a machine that runs all checks at once.
    expect: { poll: { timeout: 10_000 } },
    // A browser and a platform for each file that runs.
    maxWorkers: 4,
  },
});
