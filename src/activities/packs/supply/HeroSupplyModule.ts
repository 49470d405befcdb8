/*
 * Holds the hero supply state and decides when its badge is lit. `getActivityDetail` loads the
 * state, and later a claim or a delivery changes it locally, after which `announce` updates the
 * badge and then tells the page to redraw. `payHeroSupply` only starts the sale: the supply counts
 * as bought once `onDeliveryComplete` sees the matching delivery or a later load says so.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { Utils } from '#framework/util/Utils';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { sellGoods } from '#shop/purchase/sellGoods';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { HeroSupplyData } from './HeroSupplyData';

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_SUPPLY;
/**
 * Depends on the time that `markSeen` stores.
 */
const isUnseen = (): boolean => Utils.isTodayPassedByKey(StorageKey.HERO_SUPPLY_TODAY_FIRST_RED);

export class HeroSupplyModule extends BaseActivityModule<HeroSupplyModule>() {
  private readonly data = new HeroSupplyData();

  override get Data(): HeroSupplyData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [RedDotEnum.RED_DOT_TYPE_HERO_SUPPLY_TAB];
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetHeroSupplyInfoReq());
    if (!reply) return;
    this.data.initData(reply.HeroSupplyInfo);
    this.refreshRedDot();
  }
  /** Claims all prizes up to the current day. */
  readonly getClaimReward = onePress(async () => {
    // The reply supplies the rewards but not the new claim day, so `claimDay` is raised here. From
    // 2 with `currentDay` 4, it becomes 4, and days 3 and 4 turn to claimed.
    const reply = await this.ask(new pb.GetHeroSupplyInfoRewardReq());
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.data.claimDay = this.data.currentDay;
    this.announce();
  });
  payHeroSupply(): void {
    void sellGoods(this.data.ShopData, { activityType, reports: 'before' });
  }
  /** Remembers that the player has seen the page. Until the purchase, the badge lights up again after 24 hours. */
  markSeen(): void {
    // A repeated visit keeps the stored time, so it doesn't put off the moment when the badge
    // lights up again.
    if (!isUnseen()) return;
    StorageManager.Instance.setNumberWithUID(StorageKey.HERO_SUPPLY_TODAY_FIRST_RED, GameTime.getGameTimeMS());
    this.refreshRedDot();
  }

  /**
   * The event also reports other goods, hence the comparison of ids. While no goods are loaded, no
   * purchase id matches.
   */
  private onDeliveryComplete({ PurchaseID }: Delivery): void {
    if (PurchaseID !== this.data.ShopData?.PuchaseID) return;
    this.data.isPay = true;
    this.announce();
  }
  private announce(): void {
    this.refreshRedDot();
    EventManager.Instance.emit(EventEnum.HERO_SUPPLY_REFRESH);
  }
  private refreshRedDot(): void {
    const { isPay, currentDay, claimDay } = this.data;
    // After the purchase only unclaimed days count: `currentDay` 5 with `claimDay` 3 lights the
    // badge, with `claimDay` 5 it doesn't. Before it, waiting days play no part. A complete
    // activity has no badge in either case.
    const calls = !this.data.isComplete() && (isPay ? currentDay > claimDay : isUnseen());
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_HERO_SUPPLY_TAB, Number(calls));
  }
}
enterActivityModule(activityType, HeroSupplyModule);
