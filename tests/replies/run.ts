/**
 * Spoils every kind of reply: once it doesn't come at all, and once with a head only (see `setup.ts`). For each deed it also loses the
 * answer after the server has acted (see `losing.ts`), in tests that the last `npm test` saw sending it. Goes on where the last run ended,
 * unless `--fresh`. Words choose the files of tests that lead to the views, and `--deeds` only loses answers. `LOSSES=left,deaf` in the
 * environment names some of the ways.
 */
import { spawnSync } from 'node:child_process';
import { losses, openBook, trials, ways } from './book';
import { deeds } from './deeds';
import { kinds } from './kinds';
import { fileOf, roadsTo } from './roads';

const ROUNDS = 4;

const words = process.argv.slice(2).filter(word => !word.startsWith('--'));
const onlyDeeds = process.argv.includes('--deeds');

const spoilt = onlyDeeds ? [] : kinds.flatMap(kind => ways.map(way => `${kind} ${way}`));
const lost = kinds.filter(kind => deeds.has(kind)).flatMap(kind => losses.map(way => `${kind} ${way}`));

function untried(all: readonly string[]): string[] {
  const done = new Set(trials().flatMap(({ kind, way, findings }) => (findings ? `${kind} ${way}` : [])));
  return all.filter(one => !done.has(one));
}
/** Runs tests, and tells whether they passed. That counts for the tour alone: how a spoilt test ends says nothing. */
function play(mode: 'played' | 'unsent' | 'tour' | 'losing', env = {}, files = words): boolean {
  const vitest = ['node_modules/vitest/vitest.mjs', 'run', '--root', '.', '--config', 'tests/replies/vitest.config.ts'];
  const stdio = mode === 'tour' ? 'inherit' : 'ignore';
  return spawnSync(process.execPath, [...vitest, '--mode', mode, ...files], { env: { ...process.env, ...env }, stdio }).status === 0;
}
/** Spoils replies. The first tests of a file send most of what it has, so they have a round of their own. */
function spoilAll(): void {
  if (untried(spoilt).length) play('played', { PATIENCE: '2' });
  if (untried(spoilt).length) play('played');
}
/** Loses answers. A test may do its deed where it doesn't count, as during the login: then another has its turn. */
function loseAll(): void {
  const gone = new Set<string>();
  for (let round = 0; round < ROUNDS; round++) {
    const left = new Set(untried(lost).map(one => one.split(' ')[0]));
    const tests = roadsTo([...left], test => !gone.has(test) && (!words.length || words.some(word => test.includes(word))));
    if (!tests.length) return;
    for (const test of tests) gone.add(test);
    console.log(`${left.size} deeds by ${tests.length} tests`);
    play('losing', { TESTS: JSON.stringify(tests) }, [...new Set(tests.map(fileOf))]);
  }
}

openBook(process.argv.includes('--fresh'));
const all = [...spoilt, ...lost];
console.log(`${kinds.length} kinds; ${untried(all).length} trials to make`);
loseAll();
spoilAll();
if (!words.length && !onlyDeeds) play('unsent');
const isTourSound = words.length > 0 || onlyDeeds || play('tour');

const found = new Map(trials().flatMap(({ test, findings = [] }) => findings.map(finding => [finding, test] as const)));
for (const [finding, test] of found) {
  const causes = trials().filter(({ findings }) => findings?.includes(finding));
  console.log(`${finding}\n  in ${test}\n  with ${causes.map(({ kind, way }) => `${kind} ${way}`).join(', ')}`);
}
const left = untried(all);
if (left.length) console.log(`no test sent these; else call their modules in tests/replies/unsent.ts:\n  ${left.join('\n  ')}`);
console.log(`${all.length - left.length} of ${all.length} tried, ${found.size} findings`);
process.exitCode = left.length || found.size || !isTourSound ? 1 : 0;
