import { appendFileSync, existsSync, mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { WorkerGlobalState } from 'vitest';

/**
 * A folder with a file for each kind of request. It lists the played tests in which the kind got a good answer, a line each. All workers
 * share it.
 */
const folder = join(import.meta.dirname, '../../../.cache/answered');

/** Undefined where the client is played by a script. */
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
