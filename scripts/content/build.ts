import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readdirSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { contentCache } from './built';
import type { Files } from './compile';
import { stampOf } from './stamp';

const ROOT = fileURLToPath(new URL('../..', import.meta.url));
/** Newer states that must have been used before an old one is removed. */
const statesKept = 20;

/**
 * Builds the content if it has changed, and makes `builtContent` return it in this process. The work is done in a new process. In this one,
 * modules that were imported earlier would stay as they were.
 */
export function buildContent(): void {
  const stamp = stampOf(ROOT);
  const folder = join(contentCache, stamp);
  if (existsSync(folder)) markLatest(stamp);
  else {
    const { status } = spawnSync(process.execPath, ['--import', 'tsx', fileURLToPath(import.meta.url)], { cwd: ROOT, stdio: 'inherit' });
    if (status !== 0) throw new Error('the content could not be built');
  }
  process.env.BUILT_CONTENT = existsSync(folder) ? folder : '';
}

/**
 * Writes a folder in one step. Other processes may be reading it, or building the same content, so it appears complete and never changes.
 */
export function writeOnce(folder: string, files: Files): void {
  mkdirSync(dirname(folder), { recursive: true });
  const draft = mkdtempSync(`${folder}.`);
  for (const [name, bytes] of files) {
    mkdirSync(dirname(join(draft, name)), { recursive: true });
    writeFileSync(join(draft, name), bytes);
  }
  try {
    renameSync(draft, folder);
  } catch (error) {
    rmSync(draft, { recursive: true });
    if (!existsSync(folder)) throw error;
  }
}

function markLatest(stamp: string): void {
  const now = new Date();
  utimesSync(join(contentCache, stamp), now, now);
  const draft = join(contentCache, `latest.${process.pid}`);
  writeFileSync(draft, stamp);
  renameSync(draft, join(contentCache, 'latest'));
}

function dropOldStates(): void {
  const usedAt = (path: string): number => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0;
  const states = readdirSync(contentCache).flatMap(name => (name.startsWith('latest') ? [] : [join(contentCache, name)]));
  for (const path of states.sort((a, b) => usedAt(b) - usedAt(a)).slice(statesKept)) rmSync(path, { recursive: true, force: true });
}

async function compileInto(folder: string): Promise<void> {
  const [{ compileContent }, { readSources }] = await Promise.all([import('./compile'), import('./sources')]);
  const { server, assets, configMD5 } = compileContent(await readSources(ROOT));
  const below = (inner: string, files: Files) => [...files].map(([name, bytes]) => [join(inner, name), bytes] as const);
  const current = ['current.json', Buffer.from(JSON.stringify({ configMD5 }))] as const;
  writeOnce(folder, new Map([...below('server', server), ...below('resources', assets), current]));
  dropOldStates();
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  try {
    const stamp = stampOf(ROOT);
    const isThere = existsSync(join(contentCache, stamp));
    if (!isThere) await compileInto(join(contentCache, stamp));
    markLatest(stamp);
    console.log(isThere ? 'Content is up to date' : `Content built, ${Math.round(performance.now())} ms`);
  } catch (error) {
    console.error(error instanceof Error && error.name === 'ContentError' ? error.message : error);
    process.exitCode = 1;
  }
}
