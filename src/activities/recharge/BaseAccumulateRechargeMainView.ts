import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { TaskJumpUtils } from '#tasks/TaskJumpUtils';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { CommonChestIcon } from '#ui/widgets/props/CommonChestIcon';
import type { ActivityCenterMainView, ActivityCenterPage } from '../centre/ActivityCenterMainView';
import { ActivityCenterModule } from '../centre/ActivityCenterModule';
import { ActivityModule } from '../live/ActivityModule';
import { type RechargeModule, rechargeModules } from './AccumulateRechargeModules';
import type { BaseAccumulateRechargeItemData, RechargeTask } from './rechargeData';

const A = pb.ACTIVITY_TYPE;

/**
 * The suffixes of the text keys, by type. The first line uses `daily` if progress counts per day, otherwise `whole`. The second line
 * consists of `left` and `right`.
 */
const wordings = new Map<pb.ACTIVITY_TYPE, readonly [daily: string, whole: string, left: string, right: string]>([
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY, ['single_day', 'single_day', 'accord_day_receive', 'super_gift']],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL, ['total_in_day', 'total_in_activity', 'accord_amount_receive', 'gift']],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME, ['consume_in_day', 'consume_in_activity', 'accord_consume_receive', 'gift']],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE, ['total_in_day', 'total_in_day', 'accord_amount_receive', 'gift']],
  [A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN, ['gem_in_day', 'gem_in_activity', 'accord_gem_receive', 'gift']],
]);
const text = (end: string): string => languages[`accumulate_recharge_${end}`];

/** The activity centre's page for a schedule. */
export class BaseAccumulateRechargeMainView extends BaseComponent implements ActivityCenterPage {
  listView!: Part<CommonListView<RechargeTask>>;
  timerView!: Part<CDTimerView>;
  firstLine!: Part<readonly [left: Label, number: Label, right: Label]>;
  secondLine!: Part<readonly [left: Label, right: Label]>;
  topRight!: Part<Label>;
  freeChest!: Part<CommonChestIcon>;
  helpBtn!: Part<BaseButton>;
  private type: pb.ACTIVITY_TYPE = A.ACTIVITY_TYPE_INIT;
  private scheduleID = 0;
  private hub: ActivityCenterMainView | undefined;
  /** The request from the page's first opening. Undefined if the page must be fetched at its next opening. */
  private loading: Promise<void> | undefined;
  private reading: Promise<void> | undefined;

  private get module(): RechargeModule | undefined {
    return rechargeModules.get(this.type)?.Instance;
  }

  override onLoad(): void {
    this.listView.setParentView(this);
    this.helpBtn.addClick(() =>
      GameViewCtrl.Instance.showCommonHelpView(null, text(`help_tittle_${this.type}`), text(`help_desc_${this.type}`)),
    );
    this.addEvent(EventEnum.ACCUMULATE_RECHARGE_ACTIVITY_REFRESH, this.onRefresh);
  }
  async show(type: pb.ACTIVITY_TYPE, scheduleID: number, hub: ActivityCenterMainView): Promise<void> {
    this.type = type;
    this.scheduleID = scheduleID;
    this.hub = hub;
    this.countDown();
    await (this.loading ??= this.ask());
  }

  async onClaimBtnClick(task: RechargeTask): Promise<void> {
    this.hub?.activeMask(true);
    try {
      if (await this.module?.getAccumlateRechargeReward(task)) this.draw();
    } finally {
      this.hub?.activeMask(false);
    }
  }
  /** Leads the player to a task. When he returns, the page opens again with up-to-date progress. */
  onJumpBtnClick({ info }: RechargeTask): void {
    TaskJumpUtils.startJump(info.TaskType, info.TaskParams, () => {
      if (this.isValid) void this.ask();
      else void GameViewCtrl.Instance.showActivityCenterMainView(this.scheduleID, null, true);
    });
  }

  private onRefresh(type: pb.ACTIVITY_TYPE, scheduleID: number): void {
    if (type !== this.type || scheduleID !== this.scheduleID) return;
    // If the page is hidden, it is fetched when it is next shown.
    if (!this.isRunning) this.loading = undefined;
    // A new day also makes all open views call `ask`, so a request may already be running.
    else void (this.reading ?? this.ask());
  }
  override ask(): Promise<void> {
    const load = this.read().finally(() => {
      if (this.reading === load) this.reading = undefined;
    });
    this.reading = load;
    return load;
  }
  private async read(): Promise<void> {
    await this.module?.initAccumulateRechargeDatas(this.scheduleID);
    const record = this.module?.getAccumulateRechargeData(this.scheduleID);
    if (record) ActivityCenterModule.Instance.updateRedDot(this.scheduleID, record.getHadCanClaimReward());
    else this.loading = undefined;
    this.draw();
  }
  private draw(): void {
    const record = this.module?.getAccumulateRechargeData(this.scheduleID);
    if (!record || !this.isValid) return;
    const free = record.freeTaskItemData;
    this.freeChest.node.active = !!free;
    if (free)
      this.freeChest.updateItem(
        free.availableType,
        task => void this.onClaimBtnClick(task),
        free,
        free.info.Loots,
        true,
        languages.common_free,
      );
    this.showTexts(record);
    this.listView.setDataSource(record.taskItemDatas);
    this.hub?.updateBottomRedDot(this.scheduleID);
  }
  private showTexts({ refreshType, rechargeDays, taskItemDatas }: BaseAccumulateRechargeItemData): void {
    const wording = wordings.get(this.type);
    if (!wording) return;
    const [daily, whole, left, right] = wording.map(text);
    this.firstLine[0].string = refreshType === pb.REFRESH_TYPE.REFRESH_TYPE_DAILY ? daily : whole;
    this.secondLine[0].string = left;
    this.secondLine[1].string = right;
    if (this.type !== A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY) return;
    this.firstLine[1].string = String(taskItemDatas.flatMap(({ info }) => info.TaskParams).at(0) ?? '');
    this.firstLine[2].string = text('over_amount');
    this.topRight.string = Formatter.formatText(languages.activity_pay_day, rechargeDays, taskItemDatas.length);
  }
  private countDown(): void {
    // Uses the schedule's own record. The type has only one data object, which holds the latest schedule.
    const info = ActivityModule.Instance.Data.activityInfoMap.get(this.scheduleID);
    const closeTime = info?.CloseTime || info?.EndTime || 0;
    if (GameTime.getGameTime() >= closeTime) return;
    const end = (): void => EventManager.Instance.emit(EventEnum.ACTIVITY_CENTER_DISABLE_ITEM, this.type, this.scheduleID);
    this.timerView.init(closeTime, TimeFormatType.AUTO_THIRD, null, undefined, end);
  }
}
