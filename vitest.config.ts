import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';
import { patience } from './scripts/patience.ts';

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
    // A test that hangs shall say so soon. Those that play whole games have more.
    testTimeout: patience(),
    hookTimeout: patience(),
  },
});
