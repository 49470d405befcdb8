/*
 * Defines the modules that sell the festivals' packs and enters each in `packModules` under its
 * pack activity type. `themedPacks` and `collectionPacks` only work out the pictures; both pass
 * them to `BaseCommonActivityPackModule`, which adds the activity type, badge, scene and table
 * from the festival's record. At run time the rows come from the configuration, while the counts
 * and the free rewards are requested from the server for the schedule in `this.data`.
 */
import { businessEvents } from '#activities/business/businessEvents';
import { EventPackModule, packModules } from '#activities/business/packs/EventPackModule';
import { ConfigModule } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { COLOR_875CA3, COLOR_40552E, COLOR_964728, SELL_OUT_BROWN_COLOR } from '#ui/widgets/looks/ColorConst';
import { pageFolderOf } from '../collections';
import { type Festival, festivals } from '../festivals';

const { dragonBoat, energyForest, magicLottery, crazyLottery, luckyTurntable, qiXi } = festivals;

/**
 * What differs between the festivals' pack rows. `free` and `paid` are the paths of the rows'
 * backgrounds.
 */
interface PackLook {
  free: string;
  paid: string;
  /** The path of the band below a paid pack's name. */
  band: string;
  /**
   * The sold-out colour of paid packs. Free packs use the same brown for every festival.
   */
  colour: number;
}

/** Creates the base class for the module that sells a festival's packs. */
function BaseCommonActivityPackModule<T>({ members, dots, packScene, packTable }: Festival, { free, paid, band, colour }: PackLook) {
  abstract class BaseCommonActivityPackModule extends EventPackModule<T>({
    sale: { activityType: members.pack, scene: packScene },
    redDot: dots.pack,
    events: businessEvents.festival,
    freeLook: { bgPath: free, band: 'Common/Textures/UI/shop_tab_title_01', sellOutColour: SELL_OUT_BROWN_COLOR },
    paidLook: { bgPath: paid, band, sellOutColour: colour },
    // The table is read when the rows are asked for, not when the class is created. A missing
    // table gives an empty list.
    rowsOf: () => ConfigModule.getConfigAry(packTable) ?? [],
  }) {
    /**
     * Without a reply the result is `undefined`, which callers can tell from a reply that has no
     * pack information: that one gives an empty `ItemInfos`.
     */
    async requestCounts() {
      const reply = await this.ask(new pb.GetMultiPackInfoReq({ ActivityType: members.pack, ScheduleID: this.data.scheduleID }));
      return reply ? { ItemInfos: reply.MultiPackInfo?.ItemInfos ?? [] } : undefined;
    }
    /**
     * Uses the same activity type and schedule as `requestCounts`, so both requests concern the
     * same run of the event.
     */
    requestPack(Index: number, BuyNum: number) {
      return this.ask(new pb.GetMultiPackFreeRewardReq({ ActivityType: members.pack, ScheduleID: this.data.scheduleID, Index, BuyNum }));
    }
  }
  return BaseCommonActivityPackModule;
}

/** For festivals whose packs have their pictures in `folder`. */
function themedPacks<T>(festival: Festival, folder: string) {
  // For the folder 'ActivityDragonBoat', `at('nameBg')` gives
  // 'Activity/ActivityDragonBoat/Textures/Bussiness/nameBg'.
  const at = (name: string) => `Activity/${folder}/Textures/Bussiness/${name}`;
  // Both themed festivals need pictures with these same names in their folders, and both share the
  // sold-out colour.
  const look = { free: at('sanguo_tab_05'), paid: at('sanguo_tab_04'), band: at('nameBg'), colour: COLOR_40552E };
  return BaseCommonActivityPackModule<T>(festival, look);
}
/** For festivals whose packs have their pictures in the page's own folder. */
function collectionPacks<T>(festival: Festival, colour: number) {
  // `at` is called while the classes below are being created, so `pageFolderOf` must already work
  // when this module loads.
  const at = (name: string) => `${pageFolderOf(festival.members.pack)}/Textures/${name}`;
  // Only the paid background and the band come from the page's folder; the free background is a
  // common picture.
  const look = { free: 'Common/Textures/UI/common_pack_yellow_item_bg', paid: at('itemBg'), band: at('nameBg'), colour };
  return BaseCommonActivityPackModule<T>(festival, look);
}

export class ActivityDragonBoatPackModule extends themedPacks<ActivityDragonBoatPackModule>(dragonBoat, 'ActivityDragonBoat') {}
export class ActivityEnergyForestPackModule extends themedPacks<ActivityEnergyForestPackModule>(energyForest, 'ActivityEnergyForest') {}
export class ActivityMagicLotteryPackModule extends collectionPacks<ActivityMagicLotteryPackModule>(magicLottery, COLOR_875CA3) {}
export class ActivityCrazyLotteryPackModule extends collectionPacks<ActivityCrazyLotteryPackModule>(crazyLottery, COLOR_964728) {}
export class ActivityLuckyTurnTablePackModule extends collectionPacks<ActivityLuckyTurnTablePackModule>(luckyTurntable, COLOR_964728) {}
export class ActivityQiXiPackModule extends collectionPacks<ActivityQiXiPackModule>(qiXi, COLOR_964728) {}

packModules.enter(dragonBoat.members.pack, ActivityDragonBoatPackModule);
packModules.enter(energyForest.members.pack, ActivityEnergyForestPackModule);
packModules.enter(magicLottery.members.pack, ActivityMagicLotteryPackModule);
packModules.enter(crazyLottery.members.pack, ActivityCrazyLotteryPackModule);
packModules.enter(luckyTurntable.members.pack, ActivityLuckyTurnTablePackModule);
packModules.enter(qiXi.members.pack, ActivityQiXiPackModule);
