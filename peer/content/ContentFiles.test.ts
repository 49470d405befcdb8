/*
 * Runs `ContentFiles` on a temporary folder laid out like the build's output, with `current.json`
 * beside the `server` folder that is served. The tests cover a normal request, paths that must not
 * be answered, and the `tamper` hook.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { ContentFiles } from './ContentFiles';

const folder = mkdtempSync(join(tmpdir(), 'content-'));
mkdirSync(join(folder, 'server/inner'), { recursive: true });
writeFileSync(join(folder, 'current.json'), '{"configMD5":"ab12"}');
writeFileSync(join(folder, 'server/NewNotice.json'), '{"content":"hello"}');
// This file really exists, so its 404 below comes from the rule against folders in a path and not
// from a failed read.
writeFileSync(join(folder, 'server/inner/secret.json'), 'secret');
afterAll(() => rmSync(folder, { recursive: true }));

test('serves a file by its name, whatever query follows', () => {
  const files = new ContentFiles(folder);
  const { status, type, body } = files.get('/NewNotice.json?_t=1700000000000');
  expect([status, type, new TextDecoder().decode(body)]).toEqual([200, 'application/json; charset=utf-8', '{"content":"hello"}']);
  expect(files.configMD5).toBe('ab12');
});

test.each([
  '/missing.json',
  '/',
  '/..',
  '/../current.json',
  '/%2e%2e%2fcurrent.json',
  '/..%5Ccurrent.json',
  '/inner/secret.json',
  '/inner',
  '/%zz',
  '/NewNotice.json%00',
])('answers %s with 404', path => {
  expect(new ContentFiles(folder).get(path).status).toBe(404);
});

test('withholds and corrupts files when told to', () => {
  const files = new ContentFiles(folder);
  // Cuts the 19 bytes of the notice to 3. The hook is consulted on each request, so it can be
  // replaced on the same instance.
  files.tamper = (name, bytes) => (name === 'NewNotice.json' ? bytes.slice(0, 3) : bytes);
  expect(files.get('/NewNotice.json').body).toHaveLength(3);
  files.tamper = () => null;
  expect(files.get('/NewNotice.json').status).toBe(404);
});
