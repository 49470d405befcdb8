import { defineConfig } from 'vitest/config';

/** Tests of the real client in Chromium; `npm test` finds the browser and names it in CHROMIUM. */
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    globalSetup: ['scripts/protocol/beforeTests.ts', 'scripts/content/beforeTests.ts'],
    env: { TZ: 'Asia/Shanghai' },
    testTimeout: 300_000,
    hookTimeout: 300_000,
    fileParallelism: false,
  },
});
