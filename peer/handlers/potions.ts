import { MAX_BUFFS, type Potion, potionLimits } from '#content/items/potions';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { teamLevelOf, useUp } from '../rules/itemUse';
import { activeBuffs, PotionBuffs, potionOf } from '../rules/PotionBuffs';

function buffOf(potion: Potion, player: Player): Plain<pb.BuffInfo> {
  const level = teamLevelOf(player);
  return {
    BuffID: potion.BuffID,
    BuffTypeID: potion.BuffTypeID,
    SourceID: potion.PropID,
    // Clients ignore buffs that start in the current second or later.
    StartTime: player.now - 1,
    EndTime: player.now + potion.DurationTime,
    MapTypes: [pb.MAP_TYPE.MAP_TYPE_WORLD],
    UpLimit: potionLimits(potion).find(({ TeamLevelRange }) => level <= TeamLevelRange.Max)?.UpLimit,
  };
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetBuffInfoReq, (_, { player }) => ({ MaxBuffCount: MAX_BUFFS, BuffInfos: activeBuffs(player) }));
  handlers.on(pb.GetBuffPropInfoReq, ({ PropID }) => ({
    BuffPropConfig: potionOf(PropID),
    BuffPropLimitConfigAry: potionLimits(potionOf(PropID)),
  }));

  handlers.on(pb.UseBuffPropReq, ({ PropID }, { player }) => {
    const potion = potionOf(PropID);
    const Rewards = [useUp(player, PropID, pb.PROP_TYPE.PROP_TYPE_CONSUME_BUFF)];
    // The new buff replaces one of the same type, or else the most recent one if the limit is reached.
    const others = activeBuffs(player).filter(({ BuffTypeID }) => BuffTypeID !== potion.BuffTypeID);
    const BuffInfos = [...others.slice(0, MAX_BUFFS - 1), new pb.BuffInfo(buffOf(potion, player))];
    player.part(PotionBuffs).list = BuffInfos;
    return { Rewards, BuffInfos };
  });
};
