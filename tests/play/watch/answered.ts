import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A file for each kind of request that got a good answer in a played test: all workers share it. */
const folder = join(import.meta.dirname, '../../../.cache/answered');
const noted = new Set<string>();

export const isNoted = (kind: string): boolean => noted.has(kind);
export function noteAnswered(kind: string): void {
  noted.add(kind);
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, kind), '');
}
export function answeredKinds(): string[] {
  mkdirSync(folder, { recursive: true });
  return readdirSync(folder);
}
