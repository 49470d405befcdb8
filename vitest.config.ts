import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,assets,content,peer,scripts,tests}/**/*.test.ts'],
    exclude: ['tests/browser/**', 'node_modules/**'],
    globalSetup: ['scripts/protocol/beforeTests.ts', 'scripts/content/beforeTests.ts'],
    silent: 'passed-only',
    // A worker that plays holds the whole client, and the machine may be shared.
    maxWorkers: Math.max(2, Math.min(6, availableParallelism() - 2)),
    experimental: { fsModuleCache: true },
    env: { TZ: 'Asia/Shanghai' },
    // Whole games are played in some: a busy machine takes its time.
    testTimeout: 180_000,
    hookTimeout: 180_000,
  },
});
