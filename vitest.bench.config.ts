import { defineConfig } from 'vitest/config';

/** Measurements, run by `npm run bench`: they print figures and assert only that the work was done right. */
export default defineConfig({
  test: {
    environment: 'node',
    include: ['**/*.bench.ts'],
    fileParallelism: false,
    testTimeout: 600_000,
    // What is shipped is measured.
    env: { NODE_ENV: 'production' },
    reporters: ['default', './scripts/lib/figures.ts'],
  },
});
