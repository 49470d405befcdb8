/*
 * Chooses the test files, the setup file and the retries by the mode that `run.ts` passes. The
 * tour only gets longer timeouts on top of the base settings, while the other modes repeat a
 * failing test up to 40 times.
 */
import { defineConfig } from 'vitest/config';
import base from '../../vitest.config.ts';
import { played, seldom } from './roads';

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
          include: mode === 'unsent' ? ['tests/replies/unsent.ts'] : mode === 'losing' ? [...played, seldom] : played,
        },
}));
