import type { Plugin } from 'vite';

const entry = /^ {2}\[P\.(\w+)\]: \w+,\n/gm;

/** Leaves only the platform's own line in the table of host adapters. What no line names any more, the bundler drops. */
export function keepAdapterOf(platform: string, source: string): string {
  if (!source.match(entry)) throw new Error('the table of host adapters has no lines of the form "  [P.NAME]: Adapter,"');
  return source.replace(entry, (line, name) => (name === platform ? line : ''));
}

export const onlyOwnHost = (platform: string): Plugin => ({
  name: 'only-own-host',
  enforce: 'pre',
  transform: (code, id) => (id.endsWith('/src/platform/hosts/adapters.ts') ? keepAdapterOf(platform, code) : undefined),
});
