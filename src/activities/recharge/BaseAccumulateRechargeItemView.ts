/*
 * Draws a row for a recharge task and passes clicks on to the page. `onBindItem` stores the task
 * and shows the parts that fit its state, while the click handlers from `onLoad` look up the page
 * through the list and give it the stored task. The row sends no requests itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import { TaskTool } from '#tasks/core/TaskTool';
import type { BaseButton } from '#ui/views/BaseButton';
import type { BaseAccumulateRechargeMainView } from './BaseAccumulateRechargeMainView';
import type { RechargeTask } from './rechargeData';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class BaseAccumulateRechargeItemView extends BaseComponent {
  desc!: Part<Label>;
  rewards!: Part<RewardStrip>;
  progress!: Part<Label>;
  claimBtn!: Part<BaseButton>;
  jumpBtn!: Part<BaseButton>;
  lockNode!: Part<Node>;
  claimedNode!: Part<Node>;
  list?: ListView<RechargeTask>;
  private task: RechargeTask | undefined;

  override onLoad(): void {
    // Looks up the page at the time of the click, because `list` may not be set yet when the row
    // loads. Without a list, a click does nothing.
    const page = () => this.list?.getParentView<BaseAccumulateRechargeMainView>();
    this.claimBtn.addClick(() => this.task && page()?.onClaimBtnClick(this.task));
    this.jumpBtn.addClick(() => this.task && page()?.onJumpBtnClick(this.task));
  }
  onBindItem(_index: number, task: RechargeTask): void {
    const { TaskType, TargetValue, TaskParams, TaskProgress, Loots, AvailableType: state } = task.info;
    // The handlers are attached only once, so this must be replaced with each binding. Otherwise a
    // reused row would claim its former task.
    this.task = task;
    this.desc.string = TaskTool.GetTaskDesc(TaskType, TargetValue, TaskParams) + languages.first_pay_reward;
    void this.rewards.showPreviewed(Loots);
    this.progress.string = `${TaskProgress}/${TargetValue}`;
    // Progress such as "3/5" appears beside either button. A locked or claimed task shows just its
    // own node instead.
    this.progress.node.active = state === AVAILABLE_TYPE_UNABLE || state === AVAILABLE_TYPE_ABLE;
    this.lockNode.active = state === AVAILABLE_TYPE_INIT;
    this.jumpBtn.node.active = state === AVAILABLE_TYPE_UNABLE;
    this.claimBtn.node.active = state === AVAILABLE_TYPE_ABLE;
    this.claimedNode.active = state === AVAILABLE_TYPE_COMPLETE;
  }
}
