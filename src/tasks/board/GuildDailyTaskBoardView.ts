/*
 * Shows the guild's daily tasks and lets the player pay to exchange the unfinished ones.
 * `updateView` draws the list it is given but reads the price and the exchange counts from
 * TasksBoardModule, so the board must be loaded first. A press on the button runs `reroll`, which
 * asks the player, lets the module send the request and then draws again.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { GuildModule } from '#modes/guild/GuildModule';
import { pb } from '#protocol/pb';
import { askPlayer } from '#ui/helpers/askPlayer';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { BoardPage } from './boardPages';
import { type BoardTaskData, sortList } from './boardRecords';
import { TasksBoardModule } from './TasksBoardModule';
import { DailyTasksListItemView } from './TasksListItemView';

export class GuildDailyTasksListItemView extends DailyTasksListItemView {
  protected override get descKey(): string {
    return `guild_daily_task_desc_${this.task.TaskID}`;
  }
}

const isToDo = ({ Status }: BoardTaskData): boolean => Status === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_UNABLE;
/**
 * With a maximum of 3, a count of 1 leaves 2. A count above the maximum gives 0, not a negative
 * number.
 */
const rerollsLeft = (): number =>
  Math.max(0, TasksBoardModule.Instance.guildDailyFlushMax - TasksBoardModule.Instance.guildDailyFlushCount);

/** The guild's daily tasks. A few times a day, the player can exchange the unfinished ones. */
export class GuildDailyTaskBoardView extends BoardPage {
  descTxt!: Part<Label>;
  listView!: Part<CommonListView<BoardTaskData>>;
  /** Replaces the list if the player has no guild. */
  noGuildNode!: Part<Node>;
  flushBox!: Part<Node>;
  /** Exchanges the unfinished tasks for others. */
  flushBtn!: Part<BaseButton>;
  consumeIcon!: Part<Sprite>;
  consumeCountTxt!: Part<Label>;
  countTxt!: Part<Label>;

  initView(): void {
    this.descTxt.string = Formatter.formatText(languages.guild_daily_tasks_desc, GuildModule.Instance.dailyTaskFlushHour);
    this.flushBtn.addClick(onePress(() => this.reroll()));
  }
  updateView(list: readonly BoardTaskData[]): void {
    const boards = TasksBoardModule.Instance;
    const cost = boards.getGuildDailyFlushCfg()?.Cost;
    // Must come before the button is grayed below, because `obstacle` looks for unfinished tasks
    // in the list's `DataSource`.
    this.listView.setDataSource(list);
    this.flushBox.active = GuildModule.Instance.Data.IsJoinedGuild;
    this.noGuildNode.active = !this.flushBox.active;
    if (cost) void this.setSpriteFrame(this.consumeIcon, services.PropPathManager.getPropPathById(cost.PropID) ?? '');
    this.consumeCountTxt.string = String(cost?.Value ?? '');
    this.countTxt.string = `${rerollsLeft()}/${boards.guildDailyFlushMax}`;
    setNodeGray(this.flushBtn.node, !!this.obstacle);
  }

  /**
   * The text that tells why no exchange is possible, or undefined if one is. An empty list counts
   * as having nothing to exchange, and this reason wins over used-up exchanges.
   */
  private get obstacle(): string | undefined {
    if (!this.listView.DataSource.some(isToDo)) return languages.guild_daily_flush_all_completed;
    return rerollsLeft() ? undefined : languages.guild_daily_flush_count_end;
  }
  private async reroll(): Promise<void> {
    // Graying only changes the look in `updateView`. This check is what stops the exchange and
    // tells the player why.
    if (this.obstacle) return tell(this.obstacle);
    const question = { content: languages.guild_daily_flush_confirm_content, okTxt: languages.guild_daily_flush_confirm_yes, isMask: true };
    if ((await askPlayer(question)) !== 'ok') return;
    await TasksBoardModule.Instance.flushTasks(pb.TASK_BOARD_TYPE.TASK_BOARD_TYPE_GUILD_DAILY);
    // The view may be gone after the two waits. If the exchange was refused, the module still has
    // the old tasks and these are drawn again.
    if (this.isValid) this.updateView(sortList(TasksBoardModule.Instance.getGuildDailyTaskList()));
  }
}
