import { defineConfig } from 'vitest/config';

// Dates and numbers are formatted by the machine; tests compare them, so the machine's place is fixed.
process.env.TZ = 'Asia/Taipei';
process.env.LC_ALL = 'en_US.UTF-8';

const shared = {
  restoreMocks: true,
  unstubGlobals: true,
  // Patience for a busy machine; on a quiet one nothing takes long.
  testTimeout: 20_000,
  hookTimeout: 60_000,
  setupFiles: ['scripts/lib/patience.ts'],
};

export default defineConfig({
  test: {
    silent: 'passed-only',
    projects: [
      {
        test: {
          ...shared,
          name: 'node',
          environment: 'node',
          include: [
            'packages/**/*.test.ts',
            'apps/local-services/**/*.test.ts',
            'apps/console/{shell,common,art}/**/*.test.ts',
            'scripts/**/*.test.ts',
          ],
        },
      },
      {
        test: {
          ...shared,
          name: 'page',
          environment: './apps/console/src/testing/testPage.ts',
          include: ['apps/console/src/**/*.test.{ts,tsx}'],
        },
      },
      {
        test: {
          ...shared,
          name: 'late changes',
          environment: './apps/console/src/testing/testPage.ts',
          // A few quick tests in which an answer could be taken for the change itself.
          env: { KELVO_ROOM_MANNERS: 'late' },
          include: [
            'apps/console/src/cards/editor/{cardEditor,onAirEdits,endedSandbox}.test.ts',
            'apps/console/src/commands/editing/*.test.tsx',
            'apps/console/src/components/blocks/savedSets/*.test.tsx',
            'apps/console/src/panels/{solo,song}/*.test.tsx',
            'apps/console/src/store/sending/edits.test.ts',
          ],
        },
      },
    ],
  },
});
