import { availableParallelism, loadavg } from 'node:os';
import { defineConfig } from 'vitest/config';

/** A test that hangs shall say so soon; on a machine that others keep busy all take longer. Those that play whole games have their own. */
const patience = 60_000 * Math.max(1, loadavg()[0] / availableParallelism());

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
    testTimeout: patience,
    hookTimeout: patience,
  },
});
