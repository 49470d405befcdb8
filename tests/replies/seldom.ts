/**
 * Tests in which `run.ts` loses replies, each named after the action that it sends. Other tests only send these to have them refused or
 * delayed, or through a host's SDK.
 */
import { afterEach, it } from 'vitest';
import { goods } from '#content/items/items';
import { heroes, tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import { BagGrids } from '#peer/rules/Bag';
import { row } from '#peer/tables';
import { pb } from '#protocol/pb';
import { openBag, tapItem } from '../items/play';
import { endGame, Game } from '../play/Game';

afterEach(endGame);

const { BAG_PAGE_TYPE_PROP } = pb.BAG_PAGE_TYPE;

// The first element becomes the test's title and must be the exact name of the request: `roadsTo`
// looks for `seldom.ts > OpenSelectAllChestReq` and the like when no other test sends that kind.
it.each<[string, (game: Game) => Promise<unknown>]>([
  [
    'OpenSelectAllChestReq',
    async game => {
      await openBag(game);
      await tapItem(game, goods.supplyChest.id);
      await game.tap('使用');
    },
  ],
  [
    'PackQuickExchangeReq',
    async () =>
      (await import('#items/quickPack/PackQuickModule')).PackQuickModule.Instance.onPackQuickExchangeReq(
        row('PackQuickExchange').ActivityID,
        1,
      ),
  ],
  [
    'UnlockBagGridReq',
    async game => {
      // Asks for exactly one grid, the one after those that the player has: with 100 grids, Min
      // and Max are both 101. The count is read from the peer, so it holds whatever the player
      // starts with.
      const { Instance: bag } = (await import('#items/bag/BagModule')).BagModule;
      const next = game.player.part(BagGrids).of(BAG_PAGE_TYPE_PROP) + 1;
      await bag.unlockBagGridReq(BAG_PAGE_TYPE_PROP, { Min: next, Max: next });
    },
  ],
  [
    'SkillAwakeLightAllReq',
    async () =>
      (await import('#heroes/growth/elementAwake/ElementSkillAwakeModule')).ElementSkillAwakeModule.Instance.upgradeAllElementAwake(
        heroes.stormSage.id,
        1,
      ),
  ],
  ['UpdateUserInfoReq', async () => (await import('#player/PlayerModule')).PlayerModule.Instance.updateUserInfo('安安', '')],
  ['ScreenRecordShareReq', async game => game.client.EventManager.Instance.emit(game.client.EventEnum.SCREEN_RECORDING_SHARE_SUCC)],
  ['ShareGameReq', async () => (await import('#platform/hosts/sharing')).sharing.requestShareGame()],
  ['ReportTeamDefeatReq', async game => game.client.services.TeamModule.reportTeamDefeat()],
  ['DeleteGuildReq', async game => game.client.services.GuildModule.deleteGuild()],
  ['RespawnTeamReq', async game => game.client.services.TeamModule.resurgenceTeam(() => {})],
])('%s', async (_, act) => {
  // Each case gets the two chests, though only the first opens them.
  const game = await Game.enter({ before: player => void player.give({ PropID: goods.supplyChest.id, Value: 2 }) });
  // The action starts after the login, where a lost reply counts. `finish` gets whatever the
  // action returns. The extra second is for those that return no promise to wait for, such as the
  // emitted event.
  await game.finish(act(game));
  await game.run(1);
});

// Stands apart from the table because it needs a new player who has been brought to a certain
// task. Its title must be the request's name as well.
it('ReportTaskProgressReq', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.leaveIsland) });
  game.client.services.NoviceModule.requestReportTaskProgress();
  // The request above isn't awaited, so its reply needs this time to arrive.
  await game.run(1);
});
