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
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { MenuItemDataFactory } from '#ui/menu/MenuItemDataFactory';
import { MenuModule } from '#ui/menu/MenuModule';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { FOREVER } from '#ui/widgets/CDTimerView';
import { MultiPackageActivityItem } from './MultiPackageActivityItem';
import { MultiPackageHelpTool } from './MultiPackageHelpTool';

declare module '#framework/services' {
  interface Services {
    MultiPackageModule: MultiPackageModule;
  }
}

const logger = new Logger('MultiPackageModule');
const isInFuture = (time: number): boolean => time > GameTime.getGameTime();

/** The data of all packs with several stages. */
export class MultiPackageActivityData extends BaseActivityData {
  /** All packs since the login, by `ActivityID`. If a pack runs again, it has the same id but another end time. */
  readonly activityDic = new Map<number, MultiPackageActivityItem>();
  /** True after the first reply. */
  hasInit = false;
  private readonly endTimeList: number[] = [];

  initData({ MultiStagePackInfo }: pb.GetMultiStageGiftPackInfoRsp): void {
    this.hasInit = true;
    for (const info of MultiStagePackInfo.filter(({ EndTime }) => isInFuture(EndTime))) {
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

  /** The packs that haven't expired and have stages left. */
  get activityList(): MultiPackageActivityItem[] {
    return [...this.activityDic.values()]
      .filter(pack => isInFuture(pack.endTime) && !pack.isClaimAll)
      .sort((a, b) => a.activityID - b.activityID);
  }
  /** True if there is no pack to offer. */
  get isEnd(): boolean {
    return this.activityList.length === 0;
  }
  /** When the next pack expires. */
  get minEndTime(): number | undefined {
    return this.endTimeList.find(isInFuture);
  }
  /** Whether to show the menu entry. It counts down to a pack's end, so there must be one. */
  get hasEntry(): boolean {
    return !this.isEnd && this.minEndTime !== FOREVER;
  }
  checkRed(): void {
    RedDotModule.Instance.light(
      RedDotEnum.RED_DOT_TYPE_MULTI_PACKAGE,
      this.activityList.some(pack => pack.checkHasBonus),
    );
  }
}

/** Sells packs with several stages. A single request fetches all packs. */
export class MultiPackageModule extends BaseActivityModule<MultiPackageModule>() {
  /** The rewards of a free stage, until the card's animation has ended. */
  readonly pending = new PendingRewards();
  private readonly data = new MultiPackageActivityData();
  private isOnMenu = false;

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
    EventManager.Instance.on(EventEnum.UPDATE_GAME_SECOND, this.updateMenuEntry, this);
  }
  /** Adds or removes the menu entry. Hiding only its icon would leave a gap in the menu. */
  private updateMenuEntry(): void {
    if (!this.data.hasInit) return;
    const isOnMenu = MenuModule.Instance.checkMenuItemShowable(MenuIDEnum.ACT_MULTI_PACKAGE);
    if (isOnMenu === this.isOnMenu) return;
    this.isOnMenu = isOnMenu;
    const change = isOnMenu ? EventEnum.ADD_MENU_ITEM : EventEnum.REMOVE_MENU_ITEM;
    EventManager.Instance.emit(change, MenuItemDataFactory.Instance.getMenuItemData(MenuIDEnum.ACT_MULTI_PACKAGE));
  }
  /** Updates the badge, since a pack may have expired. */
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
