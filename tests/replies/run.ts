/**
 * Every kind of reply, once not at all and once with a head only. Goes on where the last run ended, unless `--fresh`; words choose the
 * files of tests that lead to the views. See `setup.ts`.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { launchKinds, openBook, trials, ways } from './book';

const words = process.argv.slice(2).filter(word => word !== '--fresh');
const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  file => /(?<!\.test)\.ts$/.test(file) && !/^protocol\W/.test(file),
);
const named = sources.flatMap(file => readFileSync(join('src', file), 'utf8').match(/(?<=\bpb\.)\w+Req\b/g) ?? []);
const kinds = [...new Set(named)].filter(kind => !launchKinds.includes(kind));

function untried(): string[] {
  const done = new Set(trials().flatMap(({ kind, way, findings }) => (findings ? `${kind} ${way}` : [])));
  return kinds.flatMap(kind => ways.map(way => `${kind} ${way}`)).filter(one => !done.has(one));
}
/** How a spoilt test ends says nothing; the tour tells its own faults. */
function play(mode: 'played' | 'unsent' | 'tour', env = {}): boolean {
  const vitest = ['node_modules/vitest/vitest.mjs', 'run', '--root', '.', '--config', 'tests/replies/vitest.config.ts'];
  const stdio = mode === 'tour' ? 'inherit' : 'ignore';
  return spawnSync(process.execPath, [...vitest, '--mode', mode, ...words], { env: { ...process.env, ...env }, stdio }).status === 0;
}

openBook(process.argv.includes('--fresh'));
console.log(`${kinds.length} kinds; ${untried().length} trials to make`);
// The first tests of a file send most of what it has.
play('played', { PATIENCE: '2' });
if (untried().length) play('played');
if (!words.length) play('unsent');
const isTourSound = words.length > 0 || play('tour');

const found = new Map(trials().flatMap(({ test, findings = [] }) => findings.map(finding => [finding, test] as const)));
for (const [finding, test] of found) {
  const spoilt = trials().filter(({ findings }) => findings?.includes(finding));
  console.log(`${finding}\n  in ${test}\n  with ${spoilt.map(({ kind, way }) => `${kind} ${way}`).join(', ')}`);
}
const left = untried();
if (left.length) console.log(`no test sent these; else call their modules in tests/replies/unsent.ts:\n  ${left.join('\n  ')}`);
console.log(`${2 * kinds.length - left.length} of ${2 * kinds.length} tried, ${found.size} findings`);
process.exitCode = left.length || found.size || !isTourSound ? 1 : 0;
