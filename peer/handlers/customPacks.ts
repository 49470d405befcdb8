/*
 * Runs an event that sells packs with fixed loot and slots the player fills from lists of
 * candidates. packOffer tells the shared pack code which rows to sell, which turn it is and what a
 * pack contains. Choices are stored per stall and pack index, and must be made before the contents
 * can be worked out.
 */
import { customPacks } from '#content/offers/packs';
import { pb } from '#protocol/pb';
import { dayCount, midnight } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { type PackOffer, type PackRow, Stall, sellPacks } from '../rules/packOffers';
import { rows } from '../tables';

const { ERR_CODE } = pb;
const ActivityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_CUSTOM_GIFT_PACK;
const daysOfStage = 3;

class CustomChoices {
  /** Index of the chosen item in each slot. */
  readonly bySlot = new Map<number, number>();
}
/**
 * The stall's key is part of the name, so choices made under one key don't carry over to a stall
 * with another.
 */
const choicesOf = ({ player, key }: Stall, { Index }: PackRow) => player.part(CustomChoices, `${key} ${Index}`).bySlot;

function contentsOf({ StageID, Index }: PackRow) {
  const pack = customPacks.find(one => one.StageID === StageID && one.Index === Index) ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);
  return { fixed: pack.loots, slots: pack.slots ?? [] };
}
/**
 * Turns last three days: day counts 1 to 3 give turn 1, and 4 to 6 give turn 2.
 */
const turnOf = (player: Player, run: pb.ActivityInfo): number => Math.ceil(dayCount(run.StartTime, player.now) / daysOfStage);

const packOffer: PackOffer = {
  type: ActivityType,
  rows: () => rows('CustomGiftPackage'),
  dot: pb.RED_DOT_TYPE.RED_DOT_TYPE_CUSTOM_GIFT_PACK,
  turn: turnOf,
  contents(stall, pack) {
    const { fixed, slots } = contentsOf(pack);
    const choices = choicesOf(stall, pack);
    // A slot without a choice falls back to index -1, which matches no candidate, so the pack is
    // refused until all its slots are filled.
    return [...fixed, ...slots.map((candidates, slot) => candidates[choices.get(slot) ?? -1] ?? refuse(ERR_CODE.ERR_NOT_CONDITION))];
  },
};

export default (handlers: Handlers): void => {
  // Four stages of three days make a run of 12 days.
  handlers.activity(ActivityType, { runs: 'event', days: 4 * daysOfStage });
  sellPacks(handlers, packOffer);

  handlers.on(pb.GetCustomGiftPackInfoReq, (_, { player }) => {
    const run = player.activities.find({ ActivityType });
    if (!run) return { CustomGiftPackInfo: { NextRefreshTime: -1 } };
    const stall = new Stall(packOffer, player, run);
    stall.light();
    const CustomGiftPackItems = stall.packs.map(pack => {
      const { fixed, slots } = contentsOf(pack);
      const choices = choicesOf(stall, pack);
      const CustomRewardInfos = slots.map((list, GridIndex) => ({
        GridIndex,
        RewardInfoIndex: choices.get(GridIndex) ?? -1,
        CustomLootList: list,
      }));
      return { PaymentTimes: stall.counter(pack).value, FixedLoots: fixed, CustomRewardInfos };
    });
    // The next stage starts at midnight after the current turn's days, three days from the start
    // for turn 1 and six for turn 2. In the last stage the event's end caps it.
    const NextRefreshTime = Math.min(run.EndTime, midnight(run.StartTime, daysOfStage * turnOf(player, run)));
    return { CustomGiftPackInfo: { StageID: stall.stage, NextRefreshTime, CustomGiftPackItems } };
  });
  handlers.on(pb.ChooseCustomGiftPackRewardReq, ({ Index, ChooseInfos }, { player }) => {
    const stall = new Stall(packOffer, player);
    const pack = stall.pack(Index);
    for (const { GridIndex, RewardIndex } of ChooseInfos) {
      // Checks both indexes before saving, so contents can rely on stored choices pointing at a
      // real candidate. A later choice for the same slot replaces the earlier one.
      ensure(contentsOf(pack).slots[GridIndex]?.[RewardIndex], ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
      choicesOf(stall, pack).set(GridIndex, RewardIndex);
    }
    return {};
  });
  handlers.on(pb.GetCustomGiftPackFreeRewardReq, ({ Index, BuyTimes }, { player }) => ({
    Rewards: new Stall(packOffer, player).claim(Index, BuyTimes),
  }));
};
