/** Test for `run.ts`, run last: calls modules directly to send the requests that no other test sends from a view. */
import { afterEach, it } from 'vitest';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';

// Registered after the `afterEach` of `setup.ts`. As hooks run in list order, a spoilt game is
// judged before this could end it.
afterEach(endGame);

/**
 * Stands in wherever a call below wants a hero or a line-up.
 */
const hero = heroes.archer.id;

// A run in which a reply was spoilt is failed by `setup.ts` and repeated, until a run sends
// nothing that is still to be tried. Each repetition makes all the calls again, in the same order.
it('modules that are called directly', async () => {
  const game = await Game.enter();
  const { ActivityOfficialGuideModule } = await import('#activities/guide/ActivityOfficialGuideModule');
  const { ExclusiveEquipmentModule } = await import('#equipment/exclusive/ExclusiveEquipmentModule');
  const { setHeroTeam } = await import('#framework/util/lineUps');
  const { ElementSkillAwakeModule } = await import('#heroes/growth/elementAwake/ElementSkillAwakeModule');
  const { TeamModule } = await import('#heroes/team/TeamModule');
  const { BagModule } = await import('#items/bag/BagModule');
  const { BuffPropModule } = await import('#items/potions/BuffPropModule');
  const { ChestModule } = await import('#items/chests/ChestModule');
  const { PackQuickModule } = await import('#items/quickPack/PackQuickModule');
  const { DragonNestModule } = await import('#modes/dragonNest/DragonNestModule');
  const { DungeonCenterModule } = await import('#modes/dungeons/DungeonCenterModule');
  const { HavocTempleModule } = await import('#modes/havocTemple/HavocTempleModule');
  const { ElementTowerModule } = await import('#modes/towers/ElementTowerModule');
  const { TrialTowerModule } = await import('#modes/towers/TrialTowerModule');
  const { PlayerModule } = await import('#player/PlayerModule');
  const { ChatModule } = await import('#social/chat/ChatModule');
  const { RankModule } = await import('#social/rank/RankModule');
  const { UserTitleModule } = await import('#social/titles/UserTitleModule');
  const { NoviceModule } = await import('#tasks/tutorial/NoviceModule');
  // `getChatUserInfo` below takes a line of the chat, so one is picked from the first page while
  // the popup is open. The popup is closed again before the calls start.
  const [line] = (await game.open('ChatPopupView')).pageList[0].list.DataSource;
  await game.close();
  const team = TeamModule.Instance;
  // An empty message is enough for the two respawn calls, since nothing is expected of their
  // results.
  const run = new pb.DungeonRunInfo();

  // These are functions so that each request is sent only when the loop reaches it. A call belongs
  // here for the request that it sends. No result is checked, so the arguments are just simple
  // values, such as 1 for an id or a count. To cover another request that no view sends, add its
  // call here.
  const calls: (() => unknown)[] = [
    () => ActivityOfficialGuideModule.Instance.initDatas(),
    () => ActivityOfficialGuideModule.Instance.claimActivityOfficialGuideInfo(),
    () => ExclusiveEquipmentModule.Instance.getExclusiveEquipmentPreviewData(1),
    () => ExclusiveEquipmentModule.Instance.unEquipExclusiveEquipment(team.Data.StartingHeroAry[0]),
    () => setHeroTeam(pb.MAP_TYPE.MAP_TYPE_WORLD, [[hero]]),
    () => ElementSkillAwakeModule.Instance.upgradeAllElementAwake(hero, 1),
    () => team.equipDaemon(1, 0, hero),
    () => BagModule.Instance.getBagInfoReq(),
    () => BuffPropModule.Instance.userBuffProp(1, 0),
    () => ChestModule.Instance.openSelectAllChestReq(1, 1),
    () => PackQuickModule.Instance.onPackQuickExchangeReq(1, 1),
    () => DragonNestModule.Instance.setDragonNestTeam([hero]),
    () => DragonNestModule.Instance.getDragonNestReportData('1'),
    () => DungeonCenterModule.Instance.respawnScrollDungeon(run, 1),
    () => DungeonCenterModule.Instance.respawnSummonDungeon(run, 1),
    () => HavocTempleModule.Instance.setHavocTempleHeroTeam([hero]),
    () => ElementTowerModule.Instance.setTowerTeam([hero]),
    () => ElementTowerModule.Instance.openTowerRewardBox(5),
    () => TrialTowerModule.Instance.getDailyRewardData(),
    () => TrialTowerModule.Instance.initTowerHeroTeamInfo(),
    () => TrialTowerModule.Instance.setTowerTeam([hero]),
    () => PlayerModule.Instance.updateUserInfo('Ann', ''),
    () => RankModule.Instance.getSelfRankInfo(1),
    () => ChatModule.Instance.getChatUserInfo(line),
    () => game.client.EventManager.Instance.emit(game.client.EventEnum.SCREEN_RECORDING_SHARE_SUCC),
    () => UserTitleModule.Instance.putOffReq(),
    () => NoviceModule.Instance.requestReportTaskProgress(),
  ];
  // The calls share one game and run one after the other, so a later call meets whatever state the
  // earlier ones left.
  for (const call of calls) {
    // A rejected call becomes a note of the watch instead of ending the test, so the calls after
    // it are still made. `${call}` prints the arrow function's source, which tells in the note
    // which call it was.
    await game.finish(call()).catch(failure => game.watch.note(`thrown: ${failure} in ${call}`));
    // At a player's pace, since the toasts of all calls at once wouldn't fit on the screen.
    await game.run(0.5);
  }
});
