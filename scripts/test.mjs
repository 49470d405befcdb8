/** `npm test`: installs what is missing and runs every check, the fastest first. Names as arguments choose some of them. */
import { rmSync } from 'node:fs';
import { findChromium, prepare, run, tsx } from './install.mjs';

const checks = [
  ['format', 'formatting and lint', () => run('@biomejs/biome/bin/biome', ['check', '--error-on-warnings', '.'])],
  ['imports', 'who may import whom', () => run(tsx, ['scripts/checks/imports.ts'])],
  ['types', 'types', () => run('typescript/bin/tsc', ['--noEmit', '-p', '.'])],
  ['content', 'content', () => run(tsx, ['scripts/content/build.ts'])],
  ['unit', 'unit tests and headless games', playAll],
  ['browser', 'the client in Chromium', inBrowser],
];

/** Runs all unit tests and headless games. Together they must send every request that the client has. */
function playAll() {
  rmSync('.cache/answered', { recursive: true, force: true });
  const played = run('vitest/vitest.mjs', ['run']);
  const answered = run(tsx, ['tests/replies/unanswered.ts']);
  return played.status === 0 ? answered : played;
}

function inBrowser() {
  if (!chromium) return { status: 1 };
  return run('vitest/vitest.mjs', ['run', '--config', 'tests/browser/vitest.config.ts'], { env: { ...process.env, CHROMIUM: chromium } });
}

const chosen = process.argv.slice(2);
const isChosen = name => !chosen.length || chosen.includes(name);
// Every run updates the message classes first, so `protocol` alone does only that.
const names = ['protocol', ...checks.map(([name]) => name)];
const unknown = chosen.filter(name => !names.includes(name));
if (unknown.length) {
  console.error(`No check is called ${unknown.join(' or ')}. There are: ${names.join(', ')}.
One file alone: npx vitest run FILE; those in tests/browser also need --config tests/browser/vitest.config.ts`);
  process.exit(2);
}
// Said at once, since the checks before this one take many minutes.
const chromium = isChosen('browser') && findChromium();
if (chromium === undefined)
  console.error(
    `No Chromium found, so the check "browser" will fail: install Chrome, Edge or Chromium, or name its path in the variable CHROMIUM.`,
  );
prepare();
const failed = [];
let passed = 0;
for (const [name, title, check] of checks) {
  if (!isChosen(name)) continue;
  const began = Date.now();
  const ok = check().status === 0;
  if (ok) passed++;
  else failed.push(name);
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name}: ${title} (${((Date.now() - began) / 1000).toFixed(1)} s)\n`);
}
if (failed.length) console.log(`failed: ${failed.join(', ')}; run one alone with: npm test -- ${failed[0]}`);
console.log(`${passed} passed, ${failed.length} failed`);
process.exitCode = failed.length ? 1 : 0;
