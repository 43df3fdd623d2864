import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['e2e/**/*.test.ts', 'platform/**/*.test.ts'],
    // Long for a browser, but not on a machine that runs all checks at once.
    testTimeout: 40_000,
    hookTimeout: 30_000,
    // Where all checks run at once, a road can miss a moment. The report names it; what fails twice is a fault.
    retry: 1,
    expect: { poll: { timeout: 10_000 } },
    // Each process has a browser and a platform, which its files use one after the other.
    isolate: false,
    maxWorkers: 4,
  },
});
