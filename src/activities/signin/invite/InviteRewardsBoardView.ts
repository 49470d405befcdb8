/*
 * Shows the invitation tasks, their rewards and the time left. ask loads the tasks through
 * InviteRewardsModule, updates the invite red dot, and fills the list and the timer. A row that
 * has claimed its reward emits REFRESH_INVITE_REWARDS_BOARD_VIEW, which runs ask again, so the row
 * gets its new state from the server instead of changing itself. The board closes if the activity
 * is over, if loading fails or when the timer runs out.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { type InviteActTaskData, InviteRewardsModule, InviteRewardDataState as State } from './InviteRewardsModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    InviteRewardsBoardView: InviteRewardsBoardView;
  }
}

const { ACTIVITY_TYPE_INVITE_FRIENDS: TYPE } = pb.ACTIVITY_TYPE;
const REPORTED_PAGE = 21;

/** The remaining days, hours and minutes, rounded up to a full minute. */
export function formatRemainingTime(seconds: number): string {
  const minutes = Math.ceil(seconds / 60);
  // For 90061 seconds, minutes is 1502, which gives 1 day, 1 hour and 2 minutes, shown as 01, 01
  // and 02. Days stop at 99 to fit two digits.
  const parts = [Math.min(99, Math.floor(minutes / 1440)), Math.floor(minutes / 60) % 24, minutes % 60];
  return Formatter.formatText(languages.invite_friend_left_time, ...parts.map(part => String(part).padStart(2, '0')));
}

export class InviteRewardsBoardView extends BaseUIComponent {
  achievementTaskListView!: Part<CommonListView<InviteActTaskData>>;
  descLabel!: Part<Label>;
  cdTimerView!: Part<CDTimerView>;

  override onShow(): void {
    AnalyticsService.Instance.onShowActivityReport(TYPE, REPORTED_PAGE, 0);
    AnalyticsService.Instance.onShowActivityPayReport(TYPE);
    this.addEvent(EventEnum.REFRESH_INVITE_REWARDS_BOARD_VIEW, this.ask);
    liftTopBar(this);
  }
  override async ask(): Promise<void> {
    const module = InviteRewardsModule.Instance;
    if (!module.isOpen) return this.close();
    // A failed request is logged here and leaves tasks undefined, which closes the board below.
    const tasks = await module.getInviteActTaskDatas().catch(error => this.logger.warn('InviteRewardsSubView updateView error', error));
    // Has to come before the check of tasks: a board that was closed during the request must be
    // neither filled nor closed again.
    if (!this.isValid) return;
    if (!tasks) return this.close();
    const hasClaimable = tasks.some(task => task.State === State.UNRECEIVED);
    // Follows the freshly loaded tasks, so the dot goes out after the last open reward has been
    // claimed.
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_ACTIVITY_INVITE, hasClaimable);
    this.achievementTaskListView.setDataSource(tasks);
    // This text is written once per load and stays as it is until ask runs again.
    this.descLabel.string = formatRemainingTime(module.getInviteActEndLeftTime());
    // The timer takes the closing time itself, unlike the label above, which takes the seconds
    // left.
    this.cdTimerView.init(module.getInviteActCloseTime(), TimeFormatType.DDHHMMSS, null, undefined, () => {
      this.close();
      tell(languages.activity_end);
    });
  }
}

/**
 * A row for one invitation task. The buttons' handlers are added once and work on whichever task
 * was bound last.
 */
export class InviteRewardListItemView extends BaseComponent implements ListRow<InviteActTaskData> {
  targetTxt!: Part<Label>;
  progress!: Part<ProgressBar>;
  progressTxt!: Part<Label>;
  rewardContainer!: Part<RewardStrip>;
  shareBtn!: Part<BaseButton>;
  shareBtnTxt!: Part<Label>;
  rewardBtn!: Part<BaseButton>;
  completeNode!: Part<Node>;
  mask!: Part<Node>;
  private task!: InviteActTaskData;

  override onLoad(): void {
    this.shareBtn.addClick(() => PlatformUtility.shareAppMessage());
    this.rewardBtn.addClick(onePress(() => this.claim()));
  }
  onBindItem(_index: number, task: InviteActTaskData): void {
    this.task = task;
    const state = task.State;
    const target = task.getTargetStep();
    // A claimed task shows a full count whatever its record says: with a target of 5 and a
    // progress of 3, it reads 5/5. Other tasks show the recorded progress, which isn't capped in
    // the text and may read 7/5.
    const count = state === State.RECEIVED ? target : task.getProgressStep();
    this.targetTxt.string = Formatter.formatText(languages.invite_friend_title, target);
    this.progress.progress = fraction(count, target, 1);
    this.progressTxt.string = `${count}/${target}`;
    this.shareBtnTxt.string = languages.invite_friend_go_invite;
    // State has exactly one of three values, so just one of the share button, the reward button
    // and the completed mark is visible.
    this.shareBtn.node.active = state === State.UNFINISHED;
    this.rewardBtn.node.active = state === State.UNRECEIVED;
    this.completeNode.active = this.mask.active = state === State.RECEIVED;
    void this.rewardContainer.showPreviewed(task.record.TaskRewards);
  }
  /**
   * Claims the reward of the bound task, hands the rewards from the reply to RewardManager and
   * then has the board reload. If a step fails, the error is only logged and no refresh is sent,
   * so the row keeps its reward button.
   */
  private async claim(): Promise<void> {
    try {
      RewardManager.Instance.onProcessRewards((await InviteRewardsModule.Instance.getRewardRsp(this.task.TaskId)).Rewards);
      EventManager.Instance.emit(EventEnum.REFRESH_INVITE_REWARDS_BOARD_VIEW);
    } catch (error) {
      this.logger.warn('InviteRewardListItemView onRewardBtnClickHandle error', error);
    }
  }
}
