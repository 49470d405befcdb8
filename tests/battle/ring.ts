/*
 * Enters the game, goes on to the sandbox and waits until its map runs, then hands out what a
 * battle test needs: the game, the sandbox, its map, the collected results and a way to add
 * trained heroes.
 */
import type { Training } from '#app/pages/sandbox/trained';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { WorldHero } from '#content/world';
import { type EnterOptions, Game } from '../play/Game';

export type Ring = Awaited<ReturnType<typeof enterRing>>;

/** The running game on the sandbox's map, with nobody on it. */
export async function enterRing(options?: EnterOptions) {
  const game = await Game.enter(options);
  const { Sandbox } = await import('#app/pages/sandbox/Sandbox');
  const { trained } = await import('#app/pages/sandbox/trained');
  const sandbox = await game.finish(Sandbox.enter());
  const view = sandbox.MapView!;
  await game.until(() => !view.isPaused());
  /** Copies of the results, since the game reuses its records. */
  const results: Readonly<BattleResult>[] = [];
  // The copy has the record as its prototype, so methods still work, while its own fields keep
  // their values when the record is filled again. Objects within the fields are shared, not
  // copied.
  sandbox.onResult = result => results.push(Object.assign(Object.create(result), result));
  const join = (hero: WorldHero, training?: Training, x = 0, y = 0): HeroUnit => sandbox.join(trained(hero, training), x, y);
  return { game, sandbox, view, results, join };
}
