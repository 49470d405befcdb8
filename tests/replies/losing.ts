/**
 * Setup file for played tests that loses replies after the server has acted. Each test first runs undisturbed, as the baseline, and is then
 * repeated until it has no action left to try.
 */
import { afterEach, beforeEach } from 'vitest';
import { endGame, Game } from '../play/Game';
import * as book from './book';
import { Twin } from './Twin';

/** Seconds after a login until its lists have arrived. */
const LOGIN = 6;

/** Tests that still have something to try. */
const chosen = new Set<string>(JSON.parse(process.env.TESTS!));
let twin: Twin | undefined;
let game: Game | undefined;

const untried = (kinds: readonly string[]) => book.losses.filter(way => kinds.some(kind => !book.isTried({ kind, way, when: 'play' })));

const { enterAs } = Game.prototype;
Game.prototype.enterAs = async function (this: Game, ...args) {
  await enterAs.apply(this, args);
  await this.run(LOGIN);
  await twin?.attach(this);
  game = this;
};

beforeEach(({ task, skip }) => {
  const test = task.fullName;
  game = undefined;
  if (!chosen.has(test)) {
    twin = undefined;
    skip();
  } else if (twin?.test === test) twin.begin(untried([...twin.baseline.keys()])[0]);
  else twin = new Twin(test, book);
});
afterEach(async ({ task: { result } }) => {
  if (!twin) return;
  // The test may have ended before its last actions were judged.
  if (twin.isWaiting) await game?.run(0);
  const { loss, trials, baseline, test } = twin;
  const failure = result?.state === 'fail' ? result.errors?.at(-1) : undefined;
  // These failures don't count: measured durations and clocks, since a lost reply delays them, and taps that hit the window of a reward.
  if (
    failure &&
    trials.length &&
    loss !== 'silent' &&
    loss !== 'left' &&
    !twin.hasDiverged &&
    !/to be close to|for "[\d:]+"|would touch "Modal"/.test(failure.message)
  )
    twin.conclude([`the test fails: ${failure.message.split('; on screen')[0]}`]);
  const isOver = loss ? !trials.length : failure !== undefined;
  if (isOver || !untried([...baseline.keys()]).length) {
    chosen.delete(test);
    return;
  }
  try {
    await endGame();
  } catch (faults) {
    if (loss && !twin.hasDiverged) twin.conclude([String(faults)]);
  }
  // A failed test is repeated.
  throw new Error('once more');
});
