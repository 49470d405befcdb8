import { afterEach, expect, it, vi } from 'vitest';
import { DirectorEvent } from '#engine/director';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';

afterEach(endGame);

const GEM = pb.PROP_ID.PROP_ID_GEM;

interface Page {
  open(game: Game): Promise<unknown>;
  /** The day's share, by the page's own buttons. */
  useUp(game: Game): Promise<unknown>;
  /** The next day's first press: refused, or dearer, on a page that knows of no new day. */
  press(game: Game): Promise<unknown>;
}
const pages: Record<string, Page> = {
  arena: {
    async open(game) {
      await game.open('ArenaMainView');
      await game.run(2);
      if (game.isOpen('ArenaSeasonRewardView')) await game.tapBeside();
    },
    async useUp(game) {
      while (game.all('freeRefreshBtn').length) await game.tap('freeRefreshBtn');
    },
    press: game => game.tap('freeRefreshBtn'),
  },
};

it.each(Object.entries(pages))(
  '%s: a page that is open over midnight, or over a night in the background, sells nothing that is free again',
  async (_, page) => {
    const game = await Game.enter();
    await page.open(game);
    for (const night of [watchMidnight, sleep]) {
      await page.useUp(game);
      const gems = game.player.count(GEM);
      await night(game);
      await page.press(game);
      expect([game.player.count(GEM), game.client.services.PropModule.getConsumePropCount(GEM)]).toEqual([gems, gems]);
    }
  },
);

async function watchMidnight(game: Game): Promise<void> {
  game.peer.nextDay(20);
  await game.run(50);
}
/** Past the next midnight. The phone's clocks stand still meanwhile, and the line is gone. */
async function sleep(game: Game): Promise<void> {
  const { director } = game.client;
  director.emit(DirectorEvent.Hide);
  game.peer.dropAll();
  vi.setSystemTime(Date.now() + 30 * 3_600_000);
  director.emit(DirectorEvent.Show);
  await game.run(15);
}
