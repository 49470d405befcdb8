/**
 * Setup file for played tests that spoils replies. From the first spoilt reply on, the test's expectations are ignored: it only leads to
 * further views. It is repeated until it sends no request that is still to be tried.
 */
import { afterEach, beforeEach, chai } from 'vitest';
import { endGame, Game } from '../play/Game';
import { placeOf } from '../play/watch/places';
import { isSpent, spend } from './book';
import { Spoiler } from './Spoiler';

/** Steps that may fail before a test is given up. */
const STUMBLES = 6;
/** Tests in a row that may send nothing new before the rest of their file is left to a later round. */
const PATIENCE = Number(process.env.PATIENCE ?? Infinity);
/** Seconds after a login in which the modules request their first data. */
const LOGIN_BURST = 1.5;

let spoiler = new Spoiler('');
let game: Game | undefined;
let stumbles = 0;
let fruitless = 0;
const isSpoilt = (): boolean => spoiler.trials.length > 0;

/** Throws if the game is spoilt. A test must not end such a game, or start another, before it is judged. */
function keepForJudgement(): void {
  if (isSpoilt()) throw new Error('the spoilt game is judged first');
}
async function leniently(step: Promise<void>): Promise<void> {
  try {
    await step;
  } catch (failure) {
    if (!isSpoilt() || ++stumbles > STUMBLES) throw failure;
  }
}

const { start } = Game;
const { enterAs, tap, press, read } = Game.prototype;
const { assert } = chai.Assertion.prototype;

Game.start = options => {
  keepForJudgement();
  spoiler.when = undefined;
  return start(options);
};
Game.prototype.enterAs = async function (this: Game, ...args) {
  game = this;
  const endWatch = this.watch.end.bind(this.watch);
  this.watch.end = () => {
    keepForJudgement();
    endWatch();
  };
  spoiler.attach(this);
  spoiler.when = 'login';
  await enterAs.apply(this, args);
  await this.run(LOGIN_BURST);
  if (isSpoilt()) await spoiler.waitOut(this);
  spoiler.when = 'play';
};
Game.prototype.tap = function (this: Game, target, nth = -1) {
  const { player, Node } = this.client;
  const buttons = typeof target === 'string' ? this.all(target) : [target instanceof Node ? target : target.node];
  return spoiler.follow(this, buttons.filter(player.reaches).at(nth), () => tap.call(this, target, nth));
};
Game.prototype.press = function (this: Game, ...args) {
  return leniently(press.apply(this, args));
};
Game.prototype.read = function (this: Game, text, limit) {
  return leniently(read.call(this, text, isSpoilt() ? 3 : limit));
};
chai.Assertion.prototype.assert = function (...args) {
  if (!isSpoilt()) assert.apply(this, args);
};

beforeEach(({ task, skip }) => {
  const test = task.fullName;
  const isWanted = !isSpent(test) && fruitless < PATIENCE;
  [spoiler, game, stumbles] = [new Spoiler(isWanted ? test : ''), undefined, 0];
  if (!isWanted) skip();
});
afterEach(async ({ task: { result } }) => {
  const { test } = spoiler;
  if (!test) return;
  if (game && isSpoilt()) {
    fruitless = 0;
    const failure = result?.state === 'fail' ? result.errors?.at(-1) : undefined;
    // If the test calls a module directly, the module's error ends in the test, where the watch doesn't see it.
    const place = failure?.name === 'TypeError' ? placeOf({ name: '', message: '', stack: failure.stack }) : '';
    if (place.includes('(src/')) spoiler.findings.add(`thrown: ${failure?.message}${place}`);
    await spoiler.judge(game);
    spoiler = new Spoiler('');
    await endGame();
    // A failed test is repeated.
    throw new Error('once more');
  }
  if (!result?.retryCount) fruitless++;
  spend(test);
});
