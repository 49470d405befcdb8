/*
 * Checks the legal lines of `policyText` against stubbed build values.
 */
import { afterEach, expect, it, vi } from 'vitest';

afterEach(() => vi.unstubAllEnvs());

it('leaves out a legal line only while the build gives none of its values', async () => {
  vi.stubEnv('VITE_PUBLISHING_UNIT', '');
  vi.stubEnv('VITE_ICP_FILING', '京ICP备1号');
  // `launchSettings` takes its values while loading, so a fresh import must follow the stubs.
  vi.resetModules();
  const { policyText } = await import('./launchSettings');
  expect(policyText().split('\n').slice(3)).toEqual(['ICP备案号: 京ICP备1号  登记号：— ']);
});
