/*
 * Checks what a developer gets to see: a console free of the game's own output, and a list of lit
 * red dots with their origin.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { endGame, Game } from '../play/Game';

afterEach(endGame);

it('prints what a developer prints, and nothing of its own', async () => {
  const lines: unknown[] = [];
  vi.spyOn(console, 'log').mockImplementation(line => void lines.push(line));
  vi.spyOn(console, 'info').mockImplementation(line => void lines.push(line));
  const game = await Game.enter();
  await game.run(1);
  // Drops what was printed while entering, so that only the tap and the developer's own line
  // count.
  lines.length = 0;
  await game.tap('更多');
  console.log('here');
  expect(lines).toEqual(['here']);
});

it('tells a developer which red dots are lit, by whom and through which others', async () => {
  const game = await Game.enter({ prepare: async () => (await import('#ui/redDot/litDots')).watchDots() });
  const { litDots } = await import('#ui/redDot/litDots');
  const { RedDotEnum: Dot } = await import('#ui/lists/RedDotEnum');
  const { RedDotModule } = game.client.services;
  for (const above of [Dot.RED_DOT_TYPE_GUILD, Dot.RED_DOT_TYPE_MORE_TAB])
    RedDotModule.registerWithChild(above, Dot.RED_DOT_TYPE_GUILD_APPLY);
  // A named function, because the expected text names the caller that lit the dot. Lit under two
  // parents, the dot is listed once with both, and a count of 0 takes it off the list.
  function applyToGuild(): void {
    RedDotModule.setRedDotCount(Dot.RED_DOT_TYPE_GUILD_APPLY, 2);
  }
  applyToGuild();
  expect(litDots()).toContain(
    'RED_DOT_TYPE_GUILD_APPLY > (RED_DOT_TYPE_GUILD and RED_DOT_TYPE_MORE_TAB): 2, by applyToGuild in tests/main/developer.test.ts',
  );
  RedDotModule.setRedDotCount(Dot.RED_DOT_TYPE_GUILD_APPLY, 0);
  expect(litDots().join()).not.toContain('GUILD_APPLY');
});
