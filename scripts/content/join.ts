import type { Problems } from './problems';
import type { Source } from './sources';

/** Joins the records of all files. Reports a key that several files define. */
export function joinSources<T>(sources: readonly Source<Record<string, T>>[], what: string, problems: Problems): Map<string, T> {
  const joined = new Map<string, T>();
  const owner = new Map<string, string>();
  for (const { file, value } of sources) {
    for (const [key, entry] of Object.entries(value)) {
      const other = owner.get(key);
      if (other !== undefined) problems.add(file, `${what} "${key}" is defined in ${other} too`);
      owner.set(key, file);
      joined.set(key, entry);
    }
  }
  return joined;
}
