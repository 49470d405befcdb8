import { appendFileSync, existsSync, mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { WorkerGlobalState } from 'vitest';

/**
 * The folder with a file for each type of request. The file lists the played tests in which such a request succeeded, one per line. All
 * workers append to it.
 */
const folder = join(import.meta.dirname, '../../../.cache/answered');

/** Vitest's state of this worker. Undefined if a script plays the client, not a test. */
const worker = (): WorkerGlobalState | undefined => (globalThis as { __vitest_worker__?: WorkerGlobalState }).__vitest_worker__;

export function noteAnswered(kind: string): void {
  const playing = worker();
  if (!playing) return;
  mkdirSync(folder, { recursive: true });
  appendFileSync(join(folder, kind), `${playing.current?.fullName ?? 'between tests'}\n`);
}
export const answeredIn = (): ReadonlyMap<string, ReadonlySet<string>> =>
  new Map(
    existsSync(folder)
      ? readdirSync(folder).map(kind => [kind, new Set(readFileSync(join(folder, kind), 'utf8').split('\n').filter(Boolean))])
      : [],
  );
