import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { checkPackage } from './builds/buildPackage';
import { checkImports } from './checks/imports';
import { findMissingTexts } from './content/textKeys';

// As on Windows, paths are joined and listed with backslashes, and files are found by either kind of slash.
vi.mock('node:path', async original => (await original<typeof import('node:path')>()).win32);
vi.mock('node:fs', async original => {
  const fs = await original<typeof import('node:fs') & Record<string, (...args: unknown[]) => unknown>>();
  const toWindows = (found: unknown): unknown => {
    if (Array.isArray(found)) return found.map(toWindows);
    if (found instanceof fs.Dirent) return Object.assign(found, { parentPath: toWindows(found.parentPath) });
    return typeof found === 'string' ? found.replaceAll('/', '\\') : found;
  };
  const double =
    (name: string) =>
    (path: string, ...rest: unknown[]) => {
      const result = fs[name](path.replaceAll('\\', '/'), ...rest);
      return name === 'readFileSync' ? result : toWindows(result);
    };
  return { ...fs, ...Object.fromEntries(Object.keys(fs).flatMap(name => (name.endsWith('Sync') ? [[name, double(name)]] : []))) };
});

let root: string;
beforeEach(() => void (root = mkdtempSync(join(tmpdir(), 'windows-'))));
afterEach(() => rmSync(root, { recursive: true }));

function write(files: Record<string, string>): void {
  for (const [name, text] of Object.entries(files)) {
    mkdirSync(dirname(join(root, name)), { recursive: true });
    writeFileSync(join(root, name), text);
  }
}

it('finds who imports a later room, also by a short name', () => {
  write({ 'src/net/a.ts': "import '../ui/b';\nimport '#ui/b';", 'src/ui/b.ts': '' });
  expect(checkImports(root)).toEqual(Array(2).fill(expect.stringContaining('src/net/a.ts imports src/ui/b.ts, a room that stands later')));
});

it('names the place of a missing text', () => {
  write({ 'src/ui/View.ts': 'languages.nobody_wrote' });
  expect(findMissingTexts(root, ['src'], [])).toEqual([expect.stringContaining('src/ui/View.ts:1: ')]);
});

it("knows the two parts of a mini-game host's package", () => {
  write({ 'game.js': 'require("./launch.js")', 'launch.js': '', 'game/hall.js': 'require("../launch.js")' });
  expect(checkPackage(root)).toEqual({ main: 22, all: 45 });
});
