/*
 * Opens battle reports, the arena's report list and the rank rewards in a running game, and reads
 * back the texts and bar widths that the player would see. The detail and reward tests hand their
 * own data straight to a view, while the list test taps through the arena and sets the replies of
 * the game's peer. Each test enters a game for itself, and `endGame` runs after each.
 */
import { afterEach, expect, test } from 'vitest';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { requestsTo } from '../social/play';
import { enterArena } from './play';

afterEach(endGame);

const line = (TotalDamage: number, TotalDamageTaken = 0) =>
  new pb.HeroReportInfo({ HeroInfo: { UnitID: heroes.mage.id, Level: 7 }, TotalDamage, TotalDamageTaken });
const times = { BattleTime: 3600, ReportTime: 1_700_000_000 };

async function enter() {
  const game = await Game.enter();
  const { Utils } = await import('#framework/util/Utils');
  const rows = await import('#modes/arena/reports/detailRows');
  return { game, rows, open: Utils.openReportDetailView };
}

test('bars are relative to the best value of both sides, and each tab shows its own figures', async () => {
  const { game, rows, open } = await enter();
  // The best damage of both sides, 800, gets the full bar of 150, so 400 gets 75 and 8 gets 1.5.
  // For damage taken the best is 90, so 30 gets 50. A null hero leaves his half of the row empty
  // but keeps its place, so the two sides stay paired by index.
  const info = { ...times, SelfHeroInfos: [null, line(400, 30)], TargetHeroInfos: [line(800), line(0, 90), line(8)] };
  open({ reportViewType: 0, items: [null, { info, targetUserName: '阿福' }] });
  await game.read('战斗用时 60:00');
  const halves = () => game.shown(rows.CommonReportDetailItemView).flatMap(row => [row.selfItem, row.targetItem]);
  // Each half has one text for all tabs but a bar per tab, so `figures(tab)` is meaningful only
  // while that tab is open.
  const figures = (tab: number) => halves().map(half => [half.numText.string, half.bars[tab].width]);
  const nobody = ['', 0];
  expect(figures(0)).toEqual([nobody, ['800', 150], ['400', 75], ['0', 0], nobody, ['8', 1.5]]);
  await game.tap('治疗');
  expect(figures(1)).toEqual([nobody, ['0', 0], ['0', 0], ['0', 0], nobody, ['0', 0]]);
  await game.tap('承伤');
  expect([figures(2)[2], game.sees('敌方承受的伤害'), game.sees('阿福')]).toEqual([['30', 50], true, true]);
});

test("each of a boss's reports has a tab, even one that is missing", async () => {
  const { game, open } = await enter();
  const current = {
    info: { ...times, HeroInfos: [line(12_345_678)] },
    tabName: '本期',
    dragonNestConfig: { levelType: 0, levelIndex: 4 },
  } as const;
  // The second report has no `info`. It must still get a tab, and that tab must not keep the level
  // or the time of the first.
  open({ reportViewType: 1, tittleName: '首领战报', items: [current, { tabName: '上期' }] });
  await game.read('首领战报');
  expect(game.texts()).toEqual(expect.arrayContaining(['1234.56万', '难度4']));
  await game.tap('上期');
  expect({ isEmpty: game.sees('暂无战报'), hasLevel: game.sees('难度4'), hasTime: game.sees('战斗用时') }).toEqual({
    isEmpty: true,
    hasLevel: false,
    hasTime: false,
  });
});

test('each list is fetched once, a late reply fills only its own tab, and the player is told of a missing report', async () => {
  const { game } = await enterArena();
  const requests = requestsTo(game);
  game.peer.controls.on(pb.GetArenaBriefReportListInfoReq, { delay: 2000, reply: { BriefArenaReportInfos: [] } });
  await game.tap('reportBtn');
  await game.tap('防守记录');
  await game.run(3);
  // By now the delayed empty reply has arrived. The open tab still has its three rows, and the
  // emptiness shows up only under the other tab.
  expect([game.all('detailBtn').length, game.sees('暂无战斗记录')]).toEqual([3, false]);
  await game.tap('进攻记录');
  await game.read('暂无战斗记录');
  await game.tap('防守记录');
  // Three visits to tabs, the first list among them, made two requests: going back to a list
  // doesn't ask again.
  expect(requests.filter(name => name === pb.GetArenaBriefReportListInfoReq.typeName)).toHaveLength(2);
  game.peer.controls.on(pb.GetArenaRichReportInfoReq, { reply: { RichArenaReportInfo: null } });
  await game.tap('详情');
  await game.read('这份战报已经不存在了');
});

test("each tier shows its ranks, and the first tier that contains the player's rank is his own", async () => {
  const game = await Game.enter();
  const { BaseRankRewardData } = await import('#modes/arena/rewards/BaseRankRewardData');
  const tier = (Min: number, Max: number, Value: number) =>
    new BaseRankRewardData({ RankRange: { Min, Max }, Loots: [new pb.Loot({ PropID: pb.PROP_ID.PROP_ID_GEM, Value })] });
  // Rank 65 lies in both 51 to 100 and 60 to 70, and the earlier tier wins, hence 903. Rank 7
  // falls into the gap between 4 and 51 and gets nothing.
  const rewardDatas = [tier(1, 1, 901), tier(4, 4, 902), tier(51, 100, 903), tier(60, 70, 904), tier(101, 200, 905)];
  const items = [65, 7].map(selfRankIndex => ({ tabName: `名次${selfRankIndex}`, rewardDatas, selfRankIndex }));
  await game.open('CommonRankRewardView', { items });
  await game.run(0.5);
  expect(game.texts('listView')).toEqual(['901', '4', '902', '51~100', '903', '60~70', '904', '101~', '200', '905']);
  expect(game.texts('activeContent')).toEqual(['我的排名', '65', '903']);
  await game.tap('名次7');
  await game.read('当前排名没有奖励');
  // Left open, this view could satisfy the check for the player's own rank below.
  await game.close();

  await game.finish(game.client.services.PeakArenaModule.initArenaData());
  await game.open('ArenaRewardView', game.client.services.PeakArenaModule.Data);
  expect({ hasSeasonPrizes: game.sees('赛季奖励'), hasDailyPrizes: game.sees('每日奖励'), hasOwnRank: game.sees('我的排名') }).toEqual({
    hasSeasonPrizes: true,
    hasDailyPrizes: false,
    hasOwnRank: true,
  });
});
