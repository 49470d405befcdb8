import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import { entryOf } from '#map/lists';
import { pb } from '#protocol/pb';
import { PUB_PERMANENT_SCHEDULE_ID as PERMANENT } from '../PubEnum';
import { HeroPubInfoData } from './HeroPubInfoData';
import { PubConfigManager } from './PubConfigManager';
import { PubMainViewTabData } from './PubMainViewTabData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PUB_DATA_UPDATE]: [scheduleID: number];
  }
}

/** The boards of all pools that have been shown, by schedule id. */
export class PubData extends BaseData {
  IsAutoRecruit = false;
  /** Number of animations that the player has skipped since the client started. */
  skipAnimNum = 0;
  private readonly boards = new Map<number, HeroPubInfoData>();

  initWithMsg(info: pb.HeroPubInfo | null | undefined, scheduleID = PERMANENT): void {
    if (!info) return;
    this.getHeroPubData(scheduleID).initWithMsg(info);
    EventManager.Instance.emit(EventEnum.PUB_DATA_UPDATE, scheduleID);
  }
  /** The board of a pool, created empty if it doesn't exist yet. */
  getHeroPubData(scheduleID = PERMANENT): HeroPubInfoData {
    return entryOf(this.boards, scheduleID, () => new HeroPubInfoData(scheduleID));
  }
  /** Marks all boards as outdated, so that each is fetched again, with the day's counts, when next shown. */
  markOutdated(): void {
    for (const board of this.boards.values()) board.ChangeTime = 0;
  }
  getLeftTime(scheduleID = PERMANENT): number {
    return this.boards.get(scheduleID)?.LeftTime ?? 0;
  }
  getViewTabDataList(): PubMainViewTabData[] {
    const rateUps = services.ActivityModule.Data.getActivityDataListByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP);
    return [PubMainViewTabData.createPermanent(), ...rateUps.map(PubMainViewTabData.createUP).sort((a, b) => a.ScheduleID - b.ScheduleID)];
  }

  /** Whether the settings have a switch that skips the animation. */
  getIsShowSkipAnim(): boolean {
    return services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_PUB_RECRUIT);
  }
  /** Number of skipped animations after which the player is offered to skip all of them. */
  get skipPopConstNum(): number {
    return PubConfigManager.Instance.pubConst?.SkipAnimClickNum ?? 0;
  }
  /** Counts a skipped animation. After several, the player is offered to skip all of them. */
  addSkipAnimNum(): void {
    const settings = services.SettingPanelModule.Data;
    if (settings.IsSkipPubAnimOn) return;
    const isOften = ++this.skipAnimNum >= this.skipPopConstNum;
    if (!isOften || !Utils.isTodayPassedByKey(StorageKey.PUB_SKIP_ANIM_TIP)) return;
    void services.GameViewCtrl.showSystemConfirmPopup({
      title: languages.common_tip,
      content: languages.pub_skip_recruit_anim_tip,
      todayNotTipTimeKey: StorageKey.PUB_SKIP_ANIM_TIP,
      callback() {
        settings.IsSkipPubAnimOn = true;
      },
    });
  }
  /** Whether the player may turn off the warning before a hero of high quality is given up. */
  getHighQualityGiveUpTip(): boolean {
    const { pubConst } = PubConfigManager.Instance;
    return !!pubConst && pubConst.HighQualityHeroGiveUpLevel <= services.TeamModule.Data.TeamLevel.Value;
  }
}
