import { readdirSync, readFileSync } from 'node:fs';
import { defineConfig } from 'vitest/config';
import base from '../../vitest.config.ts';

/** Long, or about the connection itself; what they send is sent by others too. */
const passedOver = /^tests\/(browser|monkey|journey|network|play|battle|replies|tour)\/|soak|mishaps|sellers/i;
const played = readdirSync('tests', { recursive: true, encoding: 'utf8' })
  .map(file => `tests/${file}`)
  .filter(file => file.endsWith('.test.ts') && !passedOver.test(file) && readFileSync(file, 'utf8').includes('endGame'));

const common = { ...base.test, testTimeout: 240_000, hookTimeout: 240_000 };
// The spoiler's hook must judge a game before the test's own ends it.
const spoiling = { ...common, sequence: { hooks: 'list' as const }, retry: 40 };

export default defineConfig(({ mode }) => ({
  test:
    mode === 'tour'
      ? { ...common, include: ['tests/replies/tour.ts'] }
      : {
          ...spoiling,
          setupFiles: [mode === 'losing' ? 'tests/replies/losing.ts' : 'tests/replies/setup.ts'],
          include: mode === 'unsent' ? ['tests/replies/unsent.ts'] : mode === 'losing' ? [...played, 'tests/replies/seldom.ts'] : played,
        },
}));
