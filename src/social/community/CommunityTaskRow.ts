/*
 * Fills a row with a task's description, its progress as text and as a bar, and one of three state
 * markers. Subclasses pass plain values to the protected method, so the row stays independent of
 * their data types; filling the reward strip is left to them.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { fraction } from '#framework/util/fraction';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { BaseButton } from '#ui/views/BaseButton';

export type TaskState = 'unreceived' | 'unfinished' | 'received';

/** Base of the rows for tasks of the game club and of the fans group. */
export class CommunityTaskRow extends BaseComponent {
  taskDesc!: Part<Label>;
  taskProgress!: Part<Label>;
  taskProgressBar!: Part<ProgressBar>;
  rewardContainer!: Part<RewardStrip>;
  unfinishedNode!: Part<Node>;
  claimBtn!: Part<BaseButton>;
  receivedTick!: Part<Node>;

  /**
   * Exactly one of the three state nodes ends up active, since each compares the same state with a
   * different value. A task at 2 of 5 that is 'unfinished' reads "2/5" and has no claim button.
   */
  protected showTask(text: string, progress: number, goal: number, state: TaskState): void {
    this.taskDesc.string = text;
    this.taskProgress.string = `${progress}/${goal}`;
    this.taskProgressBar.progress = fraction(progress, goal, 1);
    this.unfinishedNode.active = state === 'unfinished';
    this.claimBtn.node.active = state === 'unreceived';
    this.receivedTick.active = state === 'received';
  }
}
