import { BaseData } from '#framework/base/BaseData';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import type { BasePropData } from '#items/records/BasePropData';
import { PropDataFactory } from '#items/records/PropDataFactory';
import { pb } from '#protocol/pb';
import { LESS_ZERO_RED_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { PubConfigManager } from './PubConfigManager';

const DEFAULT_RECRUITS = 10;

/** The settings of automatic recruiting, the day's count, and the items that the run has collected. */
export class AutoRecruitSettingData extends BaseData {
  /** Number of today's automatic recruits. */
  todayRecruitNum = 0;
  /** True from the start of a run until it stops. */
  private autoTag = false;
  private qualityUp: pb.HERO_QUALITY = pb.HERO_QUALITY.HERO_QUALITY_INIT;
  private collected: BasePropData[] = [];

  getAutoTag(): boolean {
    return this.autoTag;
  }
  setAutoTag(tag: boolean): void {
    this.autoTag = tag;
  }
  /** The lowest quality at which a hero on the board stops the run. */
  getQualityUp(): pb.HERO_QUALITY {
    return this.qualityUp;
  }
  setQualityUp(quality: pb.HERO_QUALITY): void {
    if (quality === this.qualityUp || quality < pb.HERO_QUALITY.HERO_QUALITY_BLUE) return;
    this.qualityUp = quality;
    StorageManager.Instance.setNumber(StorageKey.PUB_AUTO_RECRUIT_SETTING_QUALITY, quality);
  }

  /** Number of automatic recruits that the player's privilege allows on one day. */
  getTodayRecruitTotalNum(): number {
    return services.PrivilegeModule.tryActivePrivilege(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT) ?? 0;
  }
  getTodayRemainAutoRecruitNum(): number {
    return Math.max(0, this.getTodayRecruitTotalNum() - this.todayRecruitNum);
  }
  getTodayRecruitLabelColor(): number {
    return this.getTodayRemainAutoRecruitNum() ? WHITE_COLOR : LESS_ZERO_RED_COLOR;
  }

  addRewardList(rewards: readonly pb.Reward[]): void {
    for (const info of rewards.flatMap(({ PropInfos }) => PropInfos)) {
      const prop = info.DeltaCount > 0 && PropDataFactory.Instance.createConsumePropDataWithPropInfo(info);
      if (prop) this.addProp(prop);
    }
  }
  /** Adds an item to the run's list. Marks it as new if the player had none before. */
  addProp(prop: BasePropData): void {
    prop.setIsNew(prop.getPropCount() === prop.getPropDetlaCount());
    this.collected.push(prop);
  }
  /** Number of items that the run has collected. */
  getCurRoundRecruitNum(): number {
    return this.collected.length;
  }
  /** Returns the items that the run has collected. Unless `clear` is false, also empties the list. */
  getWaitDisplayHeroList(clear = true): readonly BasePropData[] {
    const { collected } = this;
    if (clear) this.clearAllDisplayPropDataList();
    return collected;
  }
  /** Whether the run has reached its maximum number of items. */
  getIsReachCurRroundMax(): boolean {
    const most = PubConfigManager.Instance.pubConst?.RoundAutoRecruitMaxNum ?? 0;
    return this.getCurRoundRecruitNum() >= (most > 0 ? most : DEFAULT_RECRUITS);
  }
  clearAllDisplayPropDataList(): void {
    this.collected = [];
  }
}
