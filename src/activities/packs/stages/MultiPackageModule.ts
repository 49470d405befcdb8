import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { PendingRewards } from '#items/rewards/PendingRewards';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { MultiPackageActivityItem } from './MultiPackageActivityItem';
import { MultiPackageHelpTool } from './MultiPackageHelpTool';

declare module '#framework/services' {
  interface Services {
    MultiPackageModule: MultiPackageModule;
  }
}

const logger = new Logger('MultiPackageModule');
const isAhead = (time: number): boolean => time > GameTime.getGameTime();

export class MultiPackageActivityData extends BaseActivityData {
  /** Every pack since the login, by `ActivityID`. Its next run has the same, and another end. */
  readonly activityDic = new Map<number, MultiPackageActivityItem>();
  hasInit = false;
  private readonly endTimeList: number[] = [];

  initData({ MultiStagePackInfo }: pb.GetMultiStageGiftPackInfoRsp): void {
    this.hasInit = true;
    for (const info of MultiStagePackInfo.filter(({ EndTime }) => isAhead(EndTime))) {
      const stages = MultiPackageHelpTool.configDic.get(info.ActivityID);
      if (!stages) {
        logger.error('多阶礼包id不存在', info.ActivityID);
        continue;
      }
      this.endTimeList.push(info.EndTime);
      const former = this.activityDic.get(info.ActivityID);
      const pack = former?.endTime === info.EndTime ? former : new MultiPackageActivityItem(info, stages);
      this.activityDic.set(info.ActivityID, pack);
      pack.initData(info.ItemInfos);
    }
    this.endTimeList.sort((a, b) => a - b);
    EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_DATA_FRESH);
  }

  /** Those with time and stages left. */
  get activityList(): MultiPackageActivityItem[] {
    return [...this.activityDic.values()]
      .filter(pack => isAhead(pack.endTime) && !pack.isClaimAll)
      .sort((a, b) => a.activityID - b.activityID);
  }
  get isEnd(): boolean {
    return this.activityList.length === 0;
  }
  get minEndTime(): number | undefined {
    return this.endTimeList.find(isAhead);
  }
  checkRed(): void {
    RedDotModule.Instance.light(
      RedDotEnum.RED_DOT_TYPE_MULTI_PACKAGE,
      this.activityList.some(pack => pack.checkHasBonus),
    );
  }
}

/** Packs of several stages. One reply tells of all, whatever activities were announced. */
export class MultiPackageModule extends BaseActivityModule<MultiPackageModule>() {
  /** What a free stage has brought, until its card has celebrated. */
  readonly pending = new PendingRewards();
  private readonly data = new MultiPackageActivityData();

  override get Data(): MultiPackageActivityData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    MultiPackageHelpTool.InitDic();
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_MULTI_PACKAGE);
    EventManager.Instance.on(EventEnum.MULTI_PACKAGE_CUR_INDEX_CHANGE, this.redDotCheck, this);
    EventManager.Instance.on(EventEnum.MULTI_PACKAGE_CLAIM_ALL_FINISH_DATA, this.redDotCheck, this);
    EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, this.getActivityDetail, this);
  }
  /** Packs have no entry of their own whose end would be told. */
  override onCrossDay(): void {
    this.redDotCheck();
  }
  override redDotCheck(): void {
    this.data.checkRed();
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.ask(new pb.GetMultiStageGiftPackInfoReq());
    if (!reply) return;
    this.data.initData(reply);
    this.redDotCheck();
  }
}
provide('MultiPackageModule', () => MultiPackageModule.Instance);
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK, MultiPackageModule);
