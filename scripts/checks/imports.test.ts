/*
 * Tests `checkImports` on tiny projects that are written to a temporary folder and deleted after
 * each test. A file's path decides its room, so each case needs only a file or two, with imports
 * as their whole content. The first test looks for one message among those reported; the second
 * demands that there are none.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { checkImports } from './imports';

let root: string;
beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'imports-'));
});
afterEach(() => rmSync(root, { recursive: true }));

// Targets such as pixi.js or #peer/b are judged by their text, so no file has to exist for them.
// Rules about rooms and circles need the target written too, even if empty, because unresolved
// imports are passed over. Short names are looked up in the project's own package.json, not in the
// temporary folder.
it.each([
  [
    'a circle',
    { 'src/ui/a.ts': `import { b } from './b';`, 'src/ui/b.ts': `import { c } from './c';`, 'src/ui/c.ts': `import './a';` },
    'circle',
  ],
  ['a circle through a re-export', { 'src/ui/a.ts': `export * from './b';`, 'src/ui/b.ts': `import {\n  a,\n} from './a';` }, 'circle'],
  ['a later room', { 'src/net/a.ts': `import { b } from '../ui/b';`, 'src/ui/b.ts': '' }, 'stands later'],
  ['a later room that is loaded lazily', { 'src/net/a.ts': `const b = await import('../ui/b');`, 'src/ui/b.ts': '' }, 'stands later'],
  ['an inner room from an earlier one', { 'src/ui/a.ts': `import '../tasks/core/b';`, 'src/tasks/core/b.ts': '' }, 'stands later'],
  ['a later room by its short name', { 'src/engine/a.ts': `import '#social/mail/b';`, 'src/social/mail/b.ts': '' }, 'stands later'],
  ['a circle through a short name', { 'src/ui/a.ts': `import './x/b';`, 'src/ui/x/b.ts': `import '#ui/a';` }, 'circle'],
  ['a long climb', { 'src/ui/x/a.ts': `import '../../net/b';`, 'src/net/b.ts': '' }, 'name its room'],
  ['the renderer', { 'src/ui/a.ts': `import { Container } from 'pixi.js';` }, 'only src/engine/pixi'],
  ['the peer', { 'src/ui/a.ts': `import { b } from '#peer/b';` }, 'no part of the client'],
  ['the tests', { 'src/ui/a.ts': `import { b } from '#tests/b';` }, 'no part of the client'],
  ['the scripts, also in a prefab', { 'assets/resources/a.ts': `import { b } from '#scripts/b';` }, 'no part of the client'],
  ['authored data, also in a prefab', { 'assets/resources/a.ts': `import b from '#content/items/b';` }, 'read its table'],
  ['a prefab', { 'src/ui/a.ts': `import x from '#resources/x';`, 'assets/resources/x.ts': '' }, 'by its path'],
])('reports %s', (_, files, message) => {
  write(files);
  expect(checkImports(root).join('\n')).toContain(message);
});

it('lets types go anywhere and run-time imports go to earlier rooms', () => {
  // Were the types in a.ts counted, net would import the later room ui, and the two files would
  // form a circle. The comments in b.ts would make it import itself.
  write({
    'src/net/a.ts': `import type { B } from '../ui/b';\nimport type { C } from '#peer/c';\nexport type { B } from '../ui/b';\nlet b: typeof import('../ui/b');`,
    'src/ui/b.ts': `import { a } from '../net/a'; // import './b'\n/* import { x } from './b' */`,
  });
  expect(checkImports(root)).toEqual([]);
});

function write(files: Record<string, string>): void {
  for (const [name, text] of Object.entries(files)) {
    // Files may share a folder; with `recursive`, one that exists already is no error.
    mkdirSync(dirname(join(root, name)), { recursive: true });
    writeFileSync(join(root, name), text);
  }
}
