/*
 * Launches the game once with a steady delay of 1 ms and then four times with random delays, and
 * expects the same texts on the main screen. Both lists are sorted, since only the set of texts
 * matters and not the order in which their nodes appeared.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { patience } from '#scripts/patience';
import { drawFrom } from '../network/chance';
import { endGame, Game } from './Game';
import { logIn, onMainScreen } from './steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

/** Starts the game and returns the texts of the main screen. Each asset and each message is delayed by `delay()` milliseconds. */
async function launch(delay: () => number): Promise<string[]> {
  const game = await Game.start({
    async prepare() {
      const { assets } = await import('#engine/assets/assets');
      // Bound before the spy replaces the method; otherwise the mock would call itself without
      // end.
      const load = assets.loadById.bind(assets);
      vi.spyOn(assets, 'loadById').mockImplementation(async (id: string) => {
        await new Promise(done => setTimeout(done, delay()));
        return load(id) as never;
      });
    },
  });
  await game.until(() => game.launchSteps.at(-1) === 7);
  Object.defineProperty(game.peer.controls, 'latency', { get: delay });
  await logIn(game);
  await onMainScreen(game);
  await game.run(20);
  // A text such as "4:59" depends on the moment of reading, so it would differ between launches.
  const isCountdown = (text: string): boolean => /:\d\d$/.test(text);
  return game.texts().filter(text => !isCountdown(text));
}

it('the main screen is complete in whatever order its parts arrive', async () => {
  const whole = (await launch(() => 1)).sort();
  for (const seed of [1, 2, 3, 4]) {
    await endGame();
    const draw = drawFrom(seed);
    // A draw of 0 picks the wide range up to 2000 ms, so a few parts arrive long after others that
    // were requested later.
    expect((await launch(() => (draw(0, 3) ? draw(1, 300) : draw(1, 2000)))).sort()).toEqual(whole);
  }
});
