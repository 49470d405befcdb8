import { BaseData } from '#framework/base/BaseData';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { pb } from '#protocol/pb';
import { PubConfigManager } from './PubConfigManager';
import type { HeroPubUpBonusConfigData } from './rateUpRecords';

/** Progress towards the next guaranteed hero of high quality in a recruitment pool. */
export class HeroPubBonusInfoData extends BaseData {
  ScheduleID = 0;
  /** The hero whom the player has wished for. Used only in rate-up pools. */
  BonusHeroID = 0;
  private activityID = 0;
  private info = new pb.HeroPubBonusInfo();

  initWithMsg(info: pb.HeroPubBonusInfo | null, scheduleID: number): void {
    if (!info) return;
    this.info = info;
    this.BonusHeroID = info.BonusHero;
    this.ScheduleID = scheduleID;
    this.activityID = services.ActivityModule.getActivityData(scheduleID)?.activityID ?? this.activityID;
  }

  getBonusType(): pb.HERO_PUB_BONUS_TYPE {
    return this.info.BonusType;
  }
  getBonusIndex(): number {
    return this.info.BonusIndex;
  }
  getBonusHeroID(): number {
    return this.BonusHeroID;
  }
  getHeroPubUpBonusCfgData(): HeroPubUpBonusConfigData | undefined {
    return PubConfigManager.Instance.getHeroPubUpBonusData(this.activityID, this.getBonusIndex());
  }
  getTipTxt(): string {
    const { BonusType, MaxProgress, CurProgress } = this.info;
    return Formatter.formatText(languages[`pub_bonus_tip_${BonusType}`], MaxProgress - CurProgress);
  }
  getBonusValueText(): string {
    return `${this.info.CurProgress}/${this.info.MaxProgress}`;
  }
  /** The progress as a share, from 0 to 1. */
  getBonusRate(): number {
    return fraction(this.info.CurProgress, this.info.MaxProgress, 0);
  }
  /** The heroes whom the player can wish for. */
  getBonusHeroItems(): readonly pb.HeroPubUpBonusItem[] {
    return this.getHeroPubUpBonusCfgData()?.getBonusHeroItems() ?? [];
  }
}
