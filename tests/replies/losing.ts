/**
 * Runs before each file of played tests, and loses answers after the server has acted. A test is played soundly first, and then again until
 * it does nothing that is still to be tried.
 */
import { afterEach, beforeEach } from 'vitest';
import { endGame, Game } from '../play/Game';
import * as book from './book';
import { Twin } from './Twin';

/** Seconds in which the lists of the login come in. */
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
  } else if (twin?.test === test) twin.begin(untried([...twin.sound.keys()])[0]);
  else twin = new Twin(test, book);
});
afterEach(async ({ task: { result } }) => {
  if (!twin) return;
  // Judges the last deeds, since a test may have ended while it waited.
  if (twin.isWaiting) await game?.run(0);
  const { loss, trials, sound, test } = twin;
  const failure = result?.state === 'fail' ? result.errors?.at(-1) : undefined;
  // Some tests measure how long a show takes, or read a clock, and so measure the answer's delay, too. Others press again where the
  // reward lies.
  if (
    failure &&
    trials.length &&
    loss !== 'silent' &&
    loss !== 'left' &&
    !twin.hasParted &&
    !/to be close to|for "[\d:]+"|would touch "Modal"/.test(failure.message)
  )
    twin.conclude([`the test fails: ${failure.message.split('; on screen')[0]}`]);
  const isOver = loss ? !trials.length : failure !== undefined;
  if (isOver || !untried([...sound.keys()]).length) {
    chosen.delete(test);
    return;
  }
  try {
    await endGame();
  } catch (faults) {
    if (loss && !twin.hasParted) twin.conclude([String(faults)]);
  }
  throw new Error('once more');
});
