import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { afterEach, expect, it, vi } from 'vitest';

vi.mock('node:fs', async original => ({ ...(await original<typeof import('node:fs')>()), existsSync: vi.fn() }));
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

it.each([
  ['darwin', '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'],
  ['win32', 'C:/Program Files (x86)/Microsoft/Edge/Application/msedge.exe'],
] as const)('finds the browser in its usual place on %s', async (platform, file) => {
  const place = join(file);
  for (const [name, value] of Object.entries({ PATH: '/nowhere', CHROMIUM: '', 'ProgramFiles(x86)': 'C:/Program Files (x86)' }))
    vi.stubEnv(name, value);
  vi.spyOn(process, 'platform', 'get').mockReturnValue(platform);
  vi.mocked(existsSync).mockImplementation(path => path === place);
  vi.resetModules();
  expect((await import('./install.mjs')).findChromium()).toBe(place);
});

// Elsewhere, a browser is found also without the PATH.
it.runIf(process.platform === 'linux')('a test run without a browser says so before it begins, unless it needs none', async () => {
  const firstLine = async (...checks: string[]): Promise<string> => {
    const child = spawn(process.execPath, ['scripts/test.mjs', ...checks], { env: { ...process.env, PATH: '/nowhere', CHROMIUM: '' } });
    const [line] = await Promise.race([child.stdout, child.stderr].map(input => once(createInterface(input), 'line')));
    child.kill();
    return line;
  };
  expect(await firstLine('imports', 'browser')).toContain('No Chromium found');
  expect(await firstLine('imports')).not.toContain('Chromium');
});
