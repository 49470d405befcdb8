import { OfferList } from '#activities/common/OfferList';
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { stagedRows } from '../offers/packRows';
import { CustomSelectPackageItemData as Pack } from './CustomSelectPackageItemData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.CUSTOM_SELECT_PACKAGE_DATA_FRESH]: [];
    [EventEnum.CUSTOM_SELECT_BUY_TIMES_CHANGE]: [pack: Pack];
    [EventEnum.CUSTOM_SELECT_PACKAGE_SELECT_FINISH]: [index: number];
  }
}

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_CUSTOM_GIFT_PACK;
const noStage = -1;

export class CustomSelectPackageData extends BaseActivityData {
  /** When the next stage begins. */
  nextFreshTime = 0;
}

/** Sells packs whose contents the player chooses. The server stores the choices beforehand, since a purchase doesn't include them. */
export class CustomSelectPackageModule extends BaseActivityModule<CustomSelectPackageModule>() {
  private readonly data = new CustomSelectPackageData();
  private choosing: Promise<void> | undefined;
  /** True after a choice couldn't be stored. The shown choices may then differ from the server's. */
  private hasUnstoredChoice = false;
  readonly offers: OfferList<Pack> = new OfferList<Pack>({
    sale: { activityType, scene: pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_MULITI_STAGE_PACK },
    claim: pack => this.claim(pack),
    onTaken: pack => {
      EventManager.Instance.emit(EventEnum.CUSTOM_SELECT_BUY_TIMES_CHANGE, pack);
      this.redDotCheck();
    },
  });

  override get Data(): CustomSelectPackageData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [RedDotEnum.RED_DOT_TYPE_CUSTOM_GIFT_PACK];
  }
  override onLoginSuccess(): void {
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.offers.deliver, this.offers);
  }
  /** Clears the badge if no free pack is left. Only the server lights it. */
  override redDotCheck(): void {
    if (!this.offers.freeLeft) RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_CUSTOM_GIFT_PACK);
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetCustomGiftPackInfoReq());
    if (!reply?.CustomGiftPackInfo) return;
    this.hasUnstoredChoice = false;
    const { StageID, NextRefreshTime, CustomGiftPackItems: items } = reply.CustomGiftPackInfo;
    const { data, offers } = this;
    if (NextRefreshTime === noStage) {
      EventManager.Instance.emit(EventEnum.SHOP_DISABLE_ITEM, pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_CUSTOM_SELECT, data.scheduleID);
      return;
    }
    data.nextFreshTime = NextRefreshTime;
    // Leaves out packs for which the server has sent no state.
    const rows = stagedRows('CustomGiftPackage')(data, StageID).slice(0, items.length);
    offers.keep([data.activityID, StageID, rows.length], () => rows.map(row => new Pack(activityType, row)));
    for (const [at, pack] of offers.rows.entries()) pack.initData(items[at]);
    this.redDotCheck();
    EventManager.Instance.emit(EventEnum.CUSTOM_SELECT_PACKAGE_DATA_FRESH);
  }
  async chooseCustomGiftPackRewardReq(pack: Pack): Promise<void> {
    // If the pack's stage is over, its index belongs to another pack now.
    if (!this.offers.rows.includes(pack)) return;
    const former = this.choosing;
    this.choosing = this.choose(pack).then(() => former);
    await this.choosing;
  }
  private async choose(pack: Pack): Promise<void> {
    const reply = await this.sendReq(new pb.ChooseCustomGiftPackRewardReq({ Index: pack.row.Index, ChooseInfos: pack.chooseInfos }));
    if (this.isValidRsp(reply)) {
      EventManager.Instance.emit(EventEnum.CUSTOM_SELECT_PACKAGE_SELECT_FINISH, pack.getIndex());
      return;
    }
    this.hasUnstoredChoice = true;
    await this.getActivityDetail();
  }
  /** Buys the pack, unless the stored choices differ from those that the player saw. */
  async buyCustomGiftPackRewardReq(pack: Pack): Promise<void> {
    const shown = JSON.stringify(pack.chooseInfos);
    await this.choosing;
    if (this.hasUnstoredChoice) await this.getActivityDetail();
    if (!this.hasUnstoredChoice && JSON.stringify(pack.chooseInfos) === shown) await this.offers.take(pack);
  }

  private async claim({ row, packPayType }: Pack): Promise<pb.Reward[] | undefined> {
    const IsWatchedAd = packPayType === pb.PACK_PAY_TYPE.PACK_PAY_TYPE_AD;
    return (await this.ask(new pb.GetCustomGiftPackFreeRewardReq({ Index: row.Index, IsWatchedAd, BuyTimes: 1 })))?.Rewards;
  }
}
enterActivityModule(activityType, CustomSelectPackageModule);
