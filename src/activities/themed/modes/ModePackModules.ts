/*
 * Defines the pack modules of the two event modes on top of `EventPackModule`. `shared` turns a
 * mode's entry into the common options, and each class adds its sale, events and paid look. The
 * classes also translate between the base class and their mode's messages: one method reads the
 * stage and purchase counts, the other asks for a pack. Both classes enter themselves in
 * `packModules` on import.
 */
import { businessEvents } from '#activities/business/businessEvents';
import { EventPackModule, packModules } from '#activities/business/packs/EventPackModule';
import { ConfigModule } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { COLOR_40552E, COLOR_E45331, SELL_OUT_BROWN_COLOR } from '#ui/widgets/looks/ColorConst';
import { type ModeEvent, modeEvents } from './modeEvents';

const { havocTemple, threeKingdoms } = modeEvents;

/**
 * The options are spread first in each class, so a key written after the spread would replace the
 * shared one.
 */
const shared = ({ dots, packTable }: ModeEvent) => ({
  redDot: dots.pack,
  adScene: pb.AD_SCENE.AD_SCENE_HAVOC_TEMPLE_PACK,
  freeLook: { bgPath: 'Common/Textures/UI/mrjx_tap_01', band: 'Common/Textures/UI/shop_tab_title_01', sellOutColour: SELL_OUT_BROWN_COLOR },
  // Keeps the rows of one stage: stage 2 gives the rows with `StageID` 2. An unknown stage gives
  // undefined, which differs from the empty list of a stage without rows. Stage 0 counts as known,
  // hence the comparison with undefined.
  rowsOf: (stage: number | undefined) =>
    stage === undefined ? undefined : ConfigModule.getConfigAry(packTable)?.filter(({ StageID }) => StageID === stage),
});

export class HavocTemplePackModule extends EventPackModule<HavocTemplePackModule>({
  ...shared(havocTemple),
  sale: { activityType: havocTemple.members.pack },
  events: businessEvents.havocTemple,
  paidLook: {
    bgPath: 'Activity/HavocTemple/Textures/Pack/tghd_tab_03',
    band: 'Activity/HavocTemple/Textures/Pack/shop_tab_title_05',
    sellOutColour: COLOR_E45331,
  },
}) {
  /**
   * A failed request gives undefined. A reply without pack info still passes on its stage, with an
   * empty list of counts.
   */
  async requestCounts() {
    const reply = await this.ask(new pb.GetHavocTemplePackInfoReq());
    return reply ? { stage: reply.StageID, ItemInfos: reply.HavocTemplePackInfo?.ItemInfos ?? [] } : undefined;
  }
  requestPack(Index: number, BuyTimes: number, IsWatchedAd: boolean) {
    return this.ask(new pb.GetHavocTemplePackFreeRewardReq({ Index, BuyTimes, IsWatchedAd }));
  }
}
packModules.enter(havocTemple.members.pack, HavocTemplePackModule);

/**
 * Differs from the other mode in its messages, its pictures and the `reports` option of the sale.
 */
export class ThreeKingDomsPackModule extends EventPackModule<ThreeKingDomsPackModule>({
  ...shared(threeKingdoms),
  sale: { activityType: threeKingdoms.members.pack, reports: 'before' },
  events: businessEvents.threeKingdoms,
  paidLook: {
    bgPath: 'Activity/ThreeKingDoms/Textures/Pack/tghd_tab_03',
    band: 'Activity/ThreeKingDoms/Textures/Task/shop_tab_title_06',
    sellOutColour: COLOR_40552E,
  },
}) {
  async requestCounts() {
    const reply = await this.ask(new pb.GetThreeKingdomsPackInfoReq());
    return reply ? { stage: reply.StageID, ItemInfos: reply.ThreeKingdomsPackInfo?.ItemInfos ?? [] } : undefined;
  }
  requestPack(Index: number, BuyTimes: number, IsWatchedAd: boolean) {
    return this.ask(new pb.GetThreeKingdomsPackFreeRewardReq({ Index, BuyTimes, IsWatchedAd }));
  }
}
packModules.enter(threeKingdoms.members.pack, ThreeKingDomsPackModule);
