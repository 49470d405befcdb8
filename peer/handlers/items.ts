/*
 * Lists the inventory at login, previews loot and exchanges packs, with a separate daily count for
 * each player and activity.
 */
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { Inventory } from '../rules/Inventory';
import { row } from '../tables';

/**
 * Both exchange requests need this same counter, or the number shown would differ from the number
 * enforced.
 */
const exchanges = (player: Player, activityID: number) => player.counter(`quick pack ${activityID}`, 'day');

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.UserPropInfo = { ...info.UserPropInfo, PropInfos: player.part(Inventory).list() };
  });
  handlers.measure(pb.TASK_TYPE.TASK_TYPE_OWN_PROP_COUNT, (player, [id]) => player.count(id));
  // A loot type without a previewer adds nothing to the preview instead of failing the request.
  handlers.on(pb.GetLootRewardPreviewReq, ({ Loots }, { player }) => ({
    PreviewReward: Loots.map(({ PosIndex, Loots: loots }) => ({
      PosIndex,
      Rewards: loots.flatMap(loot => handlers.previewers.get(loot.PropType)?.(loot, player) ?? []),
    })),
  }));

  handlers.on(pb.GetPackQuickExchangeInfoReq, ({ ActivityID }, { player }) => ({
    AvailableNum: exchanges(player, ActivityID).left(row('PackQuickExchange', { ActivityID }).AvailableNum),
  }));
  handlers.on(pb.PackQuickExchangeReq, ({ ActivityID, Num }, { player }) => {
    const { AvailableNum, Costs, Loots } = row('PackQuickExchange', { ActivityID });
    const counter = exchanges(player, ActivityID);
    // Taken before RemainNum is read, so the reply includes this exchange: with 5 available and
    // none used, exchanging 2 leaves 3.
    counter.take(AvailableNum, Num);
    return { RemainNum: counter.left(AvailableNum), Rewards: [player.pay(Costs[0], Num), player.give(Loots[0], Num)] };
  });
};
