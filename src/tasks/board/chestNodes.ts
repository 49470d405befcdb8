import type { Part } from '#engine/parts';
import type { Handle } from '#framework/async/Handle';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import type { ItemEntry } from '#items/widget/itemEntry';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import type { CommonChestIcon } from '#ui/widgets/props/CommonChestIcon';
import type { StageChestData } from './boardRecords';
import { boardClaims } from './TaskRowView';
import { TasksBoardModule } from './TasksBoardModule';

/** Rewards for the chest's tip; null for an emptied chest, which has no tip. */
const tipOf = (status: pb.AVAILABLE_TYPE, loots: readonly ItemEntry[]) =>
  status === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE ? null : loots;

/** Claims an achievement's chest singly. On the other boards, one claim takes all full chests. */
const claimStage = onePress(({ TaskType, StageIdx, MaxIdx }: StageChestData) => {
  const isSingle = TaskType === pb.TASK_BOARD_TYPE.TASK_BOARD_TYPE_ACHIEVEMENT;
  return TasksBoardModule.Instance.getAllStageReward(TaskType, isSingle ? StageIdx : MaxIdx);
}, boardClaims);

/** A chest of the tasks board. */
export class ChestNode extends BaseComponent {
  icon!: Part<CommonChestIcon>;

  setData(chest: StageChestData | null | undefined): void {
    if (chest) this.icon.updateItem(chest.Status, claimStage, chest, tipOf(chest.Status, chest.Loots), true, chest.TargetNum);
  }
}

export interface TaskChest {
  readonly status: pb.AVAILABLE_TYPE;
  readonly rewards: readonly ItemEntry[];
  readonly needProgress: number;
  /** Text below the chest. `{0}` is replaced by the progress needed. */
  readonly title?: string;
  readonly claimHandle: Handle;
}

/** A progress chest for other screens. The screen claims the reward, and then calls `setData` again. */
export class CommonTaskChestNode extends BaseComponent {
  icon!: Part<CommonChestIcon>;
  private readonly claim = onePress((handle: Handle) => handle.excute());

  setData(chest: TaskChest | null | undefined): void {
    if (!chest) return;
    const { status, rewards, needProgress, title, claimHandle } = chest;
    this.icon.tipPlace = undefined;
    this.icon.updateItem(status, this.claim, claimHandle, tipOf(status, rewards), true, Formatter.formatText(title || '{0}', needProgress));
  }
}
