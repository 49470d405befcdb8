/**
 * Tests the client with spoilt replies of every kind: none at all, or one that has only a head (see `setup.ts`). For each action it also
 * loses the reply after the server has acted (see `losing.ts`), in tests that sent the action during the last `npm test`. Continues an
 * interrupted run, unless `--fresh` is given. Other words choose test files. `--actions` only loses replies to actions; `LOSSES=left,deaf`
 * in the environment chooses how.
 */
import { spawnSync } from 'node:child_process';
import { actions } from './actions';
import { losses, openBook, trials, ways } from './book';
import { kinds } from './kinds';
import { fileOf, roadsTo } from './roads';

const ROUNDS = 4;

const words = process.argv.slice(2).filter(word => !word.startsWith('--'));
const onlyActions = process.argv.includes('--actions');

const spoilt = onlyActions ? [] : kinds.flatMap(kind => ways.map(way => `${kind} ${way}`));
const lost = kinds.filter(kind => actions.has(kind)).flatMap(kind => losses.map(way => `${kind} ${way}`));

function untried(all: readonly string[]): string[] {
  const done = new Set(trials().flatMap(({ kind, way, findings }) => (findings ? `${kind} ${way}` : [])));
  return all.filter(one => !done.has(one));
}
/** Runs tests and returns whether they passed. Only the tour's result counts, since spoilt tests are made to fail. */
function play(mode: 'played' | 'unsent' | 'tour' | 'losing', env = {}, files = words): boolean {
  const vitest = ['node_modules/vitest/vitest.mjs', 'run', '--root', '.', '--config', 'tests/replies/vitest.config.ts'];
  const stdio = mode === 'tour' ? 'inherit' : 'ignore';
  return spawnSync(process.execPath, [...vitest, '--mode', mode, ...files], { env: { ...process.env, ...env }, stdio }).status === 0;
}
/**
 * Spoils replies. The first round leaves a file after two tests without a new request, since the first tests of a file send most of them.
 */
function spoilAll(): void {
  if (untried(spoilt).length) play('played', { PATIENCE: '2' });
  if (untried(spoilt).length) play('played');
}
/**
 * Loses replies to actions. If a test sends its action where losses don't count, as during the login, the next round chooses another test.
 */
function loseAll(): void {
  const gone = new Set<string>();
  for (let round = 0; round < ROUNDS; round++) {
    const left = new Set(untried(lost).map(one => one.split(' ')[0]));
    const tests = roadsTo([...left], test => !gone.has(test) && (!words.length || words.some(word => test.includes(word))));
    if (!tests.length) return;
    for (const test of tests) gone.add(test);
    console.log(`${left.size} actions by ${tests.length} tests`);
    play('losing', { TESTS: JSON.stringify(tests) }, [...new Set(tests.map(fileOf))]);
  }
}

openBook(process.argv.includes('--fresh'));
const all = [...spoilt, ...lost];
console.log(`${kinds.length} kinds; ${untried(all).length} trials to make`);
loseAll();
spoilAll();
if (!words.length && !onlyActions) play('unsent');
const isTourSound = words.length > 0 || onlyActions || play('tour');

const found = new Map(trials().flatMap(({ test, findings = [] }) => findings.map(finding => [finding, test] as const)));
for (const [finding, test] of found) {
  const causes = trials().filter(({ findings }) => findings?.includes(finding));
  console.log(`${finding}\n  in ${test}\n  with ${causes.map(({ kind, way }) => `${kind} ${way}`).join(', ')}`);
}
const left = untried(all);
if (left.length) console.log(`no test sent these; else call their modules in tests/replies/unsent.ts:\n  ${left.join('\n  ')}`);
console.log(`${all.length - left.length} of ${all.length} tried, ${found.size} findings`);
process.exitCode = left.length || found.size || !isTourSound ? 1 : 0;
