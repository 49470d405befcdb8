/*
 * Answers requests about a player's bag: how large and how full its pages are, what they hold, and
 * the sale of further grids. Login and the bag request share one summary, which reads the number
 * of open grids from BagGrids. Item queries return either a whole page or counts from the
 * Inventory. Unlocking writes the new grid count to BagGrids, where later summaries find it.
 */
import { isEquipment, isMonsterCard, isRune } from '#framework/util/propKinds';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, ensureCount } from '../refuse';
import { BagGrids, bagPages, pageContents, usedGrids } from '../rules/Bag';
import { Inventory } from '../rules/Inventory';
import { teamLevelOf } from '../rules/itemUse';
import { rows } from '../tables';

const { BAG_PAGE_TYPE_EQUIPMENT, BAG_PAGE_TYPE_RUNE } = pb.BAG_PAGE_TYPE;

const bagOf = (player: Player): Plain<pb.UserBagInfo> => ({
  UserBagPageInfos: bagPages.map(BagPageType => ({
    BagPageType,
    PropCount: usedGrids(player, BagPageType),
    GridCount: player.part(BagGrids).of(BagPageType),
  })),
});

/**
 * Monster cards and daemons have tables of their own; other types are looked up in PropList. INIT
 * and CONSUME act as wildcards there and match every row. The empty array makes flatMap drop a row
 * that doesn't match.
 */
function idsOfType(type: pb.PROP_TYPE): number[] {
  if (isMonsterCard(type)) return rows('MonsterCard').map(row => row.MonsterCardPropID);
  if (type === pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_DAEMON) return rows('DaemonConfig').map(row => row.DaemonID);
  const isAny = type === pb.PROP_TYPE.PROP_TYPE_INIT || type === pb.PROP_TYPE.PROP_TYPE_CONSUME;
  return rows('PropList').flatMap(row => (isAny || row.PropType === type ? row.PropID : []));
}

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.UserBagInfo = bagOf(player);
  });
  handlers.on(pb.GetBagInfoReq, (_, { player }) => ({ UserBagInfo: bagOf(player) }));
  handlers.on(pb.GetBagPagePropInfoReq, ({ BagPageType }, { player }) => pageContents(player, BagPageType));

  handlers.on(pb.GetPropInfoReq, ({ PropType }, { player }) => {
    if (isEquipment(PropType)) return pageContents(player, BAG_PAGE_TYPE_EQUIPMENT);
    if (isRune(PropType)) return pageContents(player, BAG_PAGE_TYPE_RUNE);
    const { counts } = player.part(Inventory);
    return { PropInfos: idsOfType(PropType).flatMap(PropID => (counts.has(PropID) ? { PropID, Count: counts.get(PropID) } : [])) };
  });

  handlers.on(pb.UnlockBagGridReq, ({ BagPageType, RangeInfo }, { player }) => {
    const grids = player.part(BagGrids);
    // Grids open in order without gaps: with 40 open, Min must be 41.
    ensure(RangeInfo?.Min === grids.of(BagPageType) + 1, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    ensureCount(RangeInfo.Max - RangeInfo.Min + 1);
    // Rows above the team's level are left out, so a range that reaches into them finds no row
    // below and is refused.
    const forSale = rows('BagGrid').filter(row => row.BagPageType === BagPageType && row.Level <= teamLevelOf(player));
    const costs: pb.Cost[] = [];
    for (let grid = RangeInfo.Min; grid <= RangeInfo.Max; grid++) {
      const row = forSale.find(({ RangeInfo: range }) => range && range.Min <= grid && grid <= range.Max);
      ensure(row);
      // The row's cost is charged per grid, so unlocking 41 to 43 within one row adds its cost
      // three times.
      costs.push(...row.Cost);
    }
    grids.counts.set(BagPageType, RangeInfo.Max);
    return { GridCount: RangeInfo.Max, Rewards: [player.pay(costs)] };
  });
};
