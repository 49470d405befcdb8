import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { waitSeconds } from '#framework/util/waits';
import { pb } from '#protocol/pb';
import type { ShopPayData } from '#shop/purchase/ShopPayData';
import { sellGoods } from '#shop/purchase/sellGoods';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { LimitPackageData, type LimitPackageItemData } from './LimitPackageData';

declare module '#framework/services' {
  interface Services {
    LimitPackageModule: LimitPackageModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.LIMIT_PACKAGE_UNABLE]: [groupId: number];
  }
}

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE;

/** While one of these views is open, no offer pops up. */
const filterPopupList: readonly ViewFormName[] = [
  'PubMainView',
  'PubNewHeroView',
  'HavocTempleBattleMainView',
  'ArenaMainView',
  'ArenaBattleDetailView',
  'ThreeKingDomsBattleMainView',
  'RewardDisplayView',
];
/** Seconds to wait before each check whether the server has counted a purchase. */
const RECHECK_DELAYS = [0.4, 1, 2];

/** Offers that the server triggers on certain occasions, each for a limited time. */
export class LimitPackageModule extends BaseActivityModule<LimitPackageModule>() {
  /** True while a draw and its rewards are shown. No offer pops up then. */
  needWait = false;
  private readonly data = new LimitPackageData();
  /** Offers that wait until they can pop up. With `isTrigger`, `LimitPackagePopup` opens instead of the full list. */
  private readonly _needPopupList: { isTrigger: boolean; groupId: number }[] = [];
  /** Expired packs that were already reported to the server, as "<group> <end time>". */
  private readonly reportedPacks = new Set<string>();
  /** Timer that looks for expired packs every second. */
  private loopId: number | null = null;
  /** Timer that stops `loopId` a few seconds after the last pack has expired. */
  private clearLoopId: number | null = null;
  /** Timer that opens the next offer. */
  private delayId: number | null = null;

  override get Data(): LimitPackageData {
    return this.data;
  }
  override onLoginSuccess(): void {
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_LIMIT_PACKAGE);
    EventManager.Instance.on(EventEnum.UI_CLOSE, this.checkPopupLimitPackageList, this);
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetLimitPackageActivityInfoReq());
    if (!reply) return;
    const former = this.data.packageList;
    this.data.parseData(reply.LimitPackInfo);
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_LIMIT_PACKAGE, 1);
    this.updateEndTime();
    this.actTimeCheck();
    const isLeft = (group: number): boolean => this.data.packageList.some(({ groupID }) => groupID === group);
    for (const { groupID } of former) if (!isLeft(groupID)) EventManager.Instance.emit(EventEnum.LIMIT_PACKAGE_UNABLE, groupID);
  }

  // --- pop-ups

  showPopup(isTrigger: boolean): void {
    const { groupId } = this.data;
    if (!this._needPopupList.some(entry => entry.groupId === groupId)) this._needPopupList.push({ isTrigger, groupId });
    if (isTrigger) {
      GameTime.stopTimer(this.delayId);
      this.delayId = GameTime.delayCall(() => {
        this.delayId = null;
        this.checkPopupLimitPackageList();
      }, 1);
    } else this.checkPopupLimitPackageList();
  }
  checkPopupLimitPackageList(): void {
    const [next] = this._needPopupList;
    if (!next) return;
    // Opening a view that is already open does nothing, so the offer would be lost.
    const blocking = [...filterPopupList, next.isTrigger ? 'LimitPackagePopup' : 'LimitPackageView'] as const;
    if (blocking.some(form => GameUIManager.Instance.isViewShowing(ViewForms[form])) || !this.data.checkShowAble()) return;
    if (this.needWait || services.RewardManager.hasMoreToShow) return;
    this._needPopupList.shift();
    if (next.isTrigger) void GameViewCtrl.Instance.showLimitPackagePopup(next.groupId);
    else void GameViewCtrl.Instance.showLimitPackageView();
    this.updateEndTime();
    this.actTimeCheck();
  }

  // --- time

  updateEndTime(): void {
    this.data.closeTime = Math.max(-1, ...this.data.packageList.map(pack => pack.endTime));
  }
  /** Starts to look for expired packs. */
  actTimeCheck(): void {
    this.loopId ??= GameTime.loopCall(() => this.tick(), 1);
  }
  private tick(): void {
    for (const pack of this.data.packageList.filter(({ LeftTime }) => LeftTime <= 0)) this.onExpired(pack);
    if (this.data.packageList.some(({ LeftTime }) => LeftTime > 0)) this.clearLoopId = GameTime.stopTimer(this.clearLoopId);
    else this.clearLoopId ??= GameTime.delayCall(() => (this.clearLoopId = this.loopId = GameTime.stopTimer(this.loopId)), 5);
  }
  /**
   * Announces an expired pack. The event is sent every second, so that it also reaches views that open later. The server is told only once.
   */
  private onExpired(pack: LimitPackageItemData): void {
    this.updateEndTime();
    const key = `${pack.groupID} ${pack.endTime}`;
    if (pack.isBuyAble && !this.reportedPacks.has(key)) {
      this.reportedPacks.add(key);
      const occasion = pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_GIFT_OFFOLINE_NOT_BUY;
      GameTime.delayCall(() => void services.ActivityModule.triggerActivity(activityType, occasion), 0.5);
    }
    EventManager.Instance.emit(EventEnum.LIMIT_PACKAGE_UNABLE, pack.groupID);
  }

  // --- buying

  /**
   * Buys a pack. Resolves to true once the goods are paid or delivered. If the order went to a store, this may never resolve, since some
   * stores don't report back.
   */
  buyPackage(goods: ShopPayData | null, onOrdered?: () => void): Promise<boolean> {
    return new Promise((resolve, reject) => {
      const scene = pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_STARTER_PACK;
      sellGoods(goods, { activityType, scene, callback: resolve }).then(outcome => {
        if (outcome === 'ordered') onOrdered?.();
        else resolve(outcome === 'delivered');
      }, reject);
    });
  }
  /** Updates the pack after a purchase. `expected` is the number of purchases, including this one. */
  async refreshAfterLimitPackagePurchase(groupID: number, success: boolean, expected: number): Promise<void> {
    const reread = async (): Promise<void> => {
      await this.getActivityDetail();
      this.tryRemoveLobbyIfLimitPackageInactive();
    };
    await reread();
    if (!success) return;
    for (const seconds of RECHECK_DELAYS) {
      if (!this.data.checkShowAble()) return;
      await waitSeconds(seconds);
      await reread();
    }
    const pack = this.data.packageList.findLast(one => one.groupID === groupID && one.isBuyAble);
    if (!pack) return;
    // Uses the higher number, in case the server has already counted this purchase.
    pack.buyTimes = Math.max(pack.buyTimes, Math.min(pack.buyLimitTimes, expected));
    this.data.checkShowAble();
    this.updateEndTime();
    this.tryRemoveLobbyIfLimitPackageInactive();
    if (!pack.isBuyAble) EventManager.Instance.emit(EventEnum.LIMIT_PACKAGE_UNABLE, groupID);
  }
  tryRemoveLobbyIfLimitPackageInactive(): void {
    const { isShowAble, scheduleID } = this.data;
    if (!isShowAble && services.ActivityModule.getActivityData(scheduleID)) services.ActivityModule.removeActivityData(scheduleID);
  }
}
provide('LimitPackageModule', () => LimitPackageModule.Instance);
enterActivityModule(activityType, LimitPackageModule);
