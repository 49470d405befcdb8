/*
 * Builds a reward tab for a ranking, used for guilds and for players alike: a hint, a list of
 * reward tiers and a last row for the own rank. Both kinds of row come from tier() and have the
 * same node tree, so one script class serves them. The record name is passed through to the view
 * unchanged.
 */
import type { ActivityRankRewardItemData } from '#activities/core/ranks/ActivityRankRewardItemData';
import { Sprite } from '#engine/widgets/sprite';
import { hubPage } from '#kit/hubs';
import { rewardStrip } from '#kit/items';
import { list } from '#kit/lists';
import { attach, column, edges, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { GuildBossRankRewardItemView, GuildBossRankRewardView } from '#modes/guild/boss/rewards/GuildBossRankRewardView';

/**
 * Each row holds a rank box for a tier, a box for the own rank and a layout for being unranked.
 * None is hidden here, so the row script decides which of them a row shows.
 */
function tier(ownName = ''): GuildBossRankRewardItemView {
  const rankSp = sprite(null, 52, 60);
  const rankNumText = label('', { look: 'place', size: 30 });
  const selfRankLabel = label('', { look: 'place', size: 32 });
  const normalRankBox = stack({}, [rankSp, rankNumText]);
  const selfRankBox = column({}, [label(ownName, { look: 'bold', size: 'small', colour: 'good' }), selfRankLabel]);
  const rewards = rewardStrip({ size: 76, room: 432 });
  const normalLayout = row({ pin: edges, pad: [0, 18] }, [stack({ w: 120 }, [normalRankBox, selfRankBox]), space(), rewards]);
  // With 我的排名 as ownName this reads 我的排名：未上榜，暂无奖励.
  const noRankLayout = label(`${ownName}：未上榜，暂无奖励`, { look: 'bold', colour: 'soft' }).node;
  const root = stack({ h: 100, bg: 'card' }, [normalLayout, noRankLayout]);
  const boxes = { normalRankBox, selfRankBox, normalLayout, noRankLayout };
  return attach(root, GuildBossRankRewardItemView, { floorSp: root.need(Sprite), rankSp, rankNumText, selfRankLabel, rewards, ...boxes });
}

/**
 * The type of record is read from the view, so the accepted names are defined there and nowhere
 * else.
 */
export function rankRewards(record: GuildBossRankRewardView['record'], ownName: string, hint: string): GuildBossRankRewardView {
  // The arrow calls tier without arguments, so nothing that a list might pass to its factory can
  // end up as ownName.
  const rewardListView = list<ActivityRankRewardItemData>(() => tier(), { grow: 1, gap: gap.s });
  // Stands after the list and not in it, so the own reward stays in sight while the tiers scroll.
  const selfItemView = tier(ownName);
  const root = hubPage([label(hint, { colour: 'soft', size: 'small' }), rewardListView, selfItemView], { gap: gap.s });
  return attach(root, GuildBossRankRewardView, { record, rewardListView, selfItemView });
}
