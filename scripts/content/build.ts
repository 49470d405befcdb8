import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Files } from './compile';

const ROOT = fileURLToPath(new URL('../..', import.meta.url));
/** Everything that the result depends on, the build itself included. */
const INPUTS = [
  'content',
  'scripts/content',
  'assets/resources/art/brush',
  'assets/resources/art/figures',
  'src/protocol',
  'src/framework/lists',
  'src/ui/lists',
  'package-lock.json',
];

export interface ContentBuild {
  /** False when nothing had to be done. */
  built: boolean;
  /** Number of files that changed, appeared or went. */
  changed: number;
  milliseconds: number;
}

/**
 * Builds `.cache/content/` from `content/`: below `server/` what the content server serves, below `resources/` the
 * data of the bundle of that name. Modules stay loaded once imported, so a process that has built and then sees an edit runs the command
 * `npx tsx scripts/content/build.ts` instead of calling this again.
 */
export async function buildContent(out = join(ROOT, '.cache/content')): Promise<ContentBuild> {
  const begin = performance.now();
  const stamp = stampOf(INPUTS.map(input => join(ROOT, input)));
  const stampFile = join(out, 'stamp');
  const done = (built: boolean, changed: number) => ({ built, changed, milliseconds: Math.round(performance.now() - begin) });
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp) return done(false, 0);

  const [{ compileContent }, { readSources }] = await Promise.all([import('./compile'), import('./sources')]);
  const { server, assets, configMD5 } = compileContent(await readSources(ROOT));
  rmSync(stampFile, { force: true });
  const changed = writeFolder(join(out, 'server'), server) + writeFolder(join(out, 'resources'), assets);
  replaceFile(join(out, 'current.json'), JSON.stringify({ configMD5 }));
  writeFileSync(stampFile, stamp);
  return done(true, changed);
}

/** Changes whenever a file is edited, added or removed. */
function stampOf(paths: readonly string[]): string {
  const hash = createHash('md5');
  const visit = (path: string) => {
    const stats = statSync(path, { throwIfNoEntry: false });
    if (stats?.isDirectory()) for (const name of readdirSync(path).sort()) visit(join(path, name));
    else if (stats && !path.endsWith('.test.ts')) hash.update(`${path} ${stats.size} ${stats.mtimeMs}\n`);
  };
  paths.forEach(visit);
  return hash.digest('hex');
}

/** Makes the folder hold exactly these files and touches none that is right already. Returns how many weren't. */
function writeFolder(folder: string, files: Files): number {
  let changed = 0;
  mkdirSync(folder, { recursive: true });
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const path = join(folder, name);
    if (files.has(name) || statSync(path).isDirectory()) continue;
    rmSync(path);
    changed++;
  }
  for (const [name, bytes] of files) {
    const path = join(folder, name);
    if (existsSync(path) && readFileSync(path).equals(bytes)) continue;
    mkdirSync(dirname(path), { recursive: true });
    replaceFile(path, bytes);
    changed++;
  }
  return changed;
}

/** The peer may read at this very moment: it sees the old file or the new one, never half of it. Others may be building, too. */
function replaceFile(path: string, content: string | Uint8Array): void {
  const whole = `${path}.${process.pid}.new`;
  writeFileSync(whole, content);
  renameSync(whole, path);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    const { built, changed, milliseconds } = await buildContent();
    console.log(built ? `Content built, ${changed} files changed, ${milliseconds} ms` : 'Content is up to date');
  } catch (error) {
    console.error(error instanceof Error && error.name === 'ContentError' ? error.message : error);
    process.exitCode = 1;
  }
}
