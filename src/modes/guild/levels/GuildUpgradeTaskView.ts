/*
 * Shows what the guild needs for its next level and lets the player donate from each row.
 * GuildModule's UpTaskInfo is the common source: the view reads the tasks and the donation count
 * from it, and the rows read their waiting time. A press on a row opens the donation view with a
 * callback that leads back to the parent view. That view then either closes and notifies its
 * opener, if the level has risen, or redraws itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setNodeGray } from '#framework/util/looks';
import { PropUtils } from '#items/records/PropUtils';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { GuildUpTask } from '../core/GuildUpTaskInfo';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildUpgradeTaskView: GuildUpgradeTaskView;
  }
}

/** Shows the tasks for the guild's next level, and the privileges that it will bring. */
export class GuildUpgradeTaskView extends BaseUIComponent {
  privilegeTitleLbl!: Part<Label>;
  privilegeList!: Part<CommonListView<pb.GuildPrivilege>>;
  taskList!: Part<CommonListView<GuildUpTask>>;
  tipLbl!: Part<Label>;
  private onUpgraded: (() => void) | undefined;

  override onShow(onUpgraded?: () => void): void {
    const next = GuildModule.Instance.getMyGuildLevel() + 1;
    this.onUpgraded = onUpgraded;
    this.privilegeTitleLbl.string = Formatter.formatText(languages.guild_level_upgrade_privilege, next);
    this.privilegeList.setDataSource(GuildModule.Instance.getGuildLevelConfig(next)?.Privileges);
    // The rows reach this view through their list when a donation ends. Without this link a
    // finished donation would neither redraw the view nor close it.
    this.taskList.setParentView(this);
    this.validateData();
  }
  /**
   * Redraws only after the fresh task data has arrived, and not if the view has gone by then.
   */
  override async ask(): Promise<void> {
    await GuildModule.Instance.updateLevelTasksInfo();
    if (this.isValid) this.validateData();
  }
  /**
   * Reads everything from GuildModule again, so it can be called whenever the data has changed.
   * The tasks are those of the present level, whereas the privileges in onShow are those of the
   * next one.
   */
  validateData(): void {
    const guild = GuildModule.Instance;
    const level = guild.getMyGuildLevel();
    const limit = guild.getGuildLevelConfig(level)?.TodayLimitDonateCount ?? 0;
    this.taskList.setDataSource(guild.UpTaskInfo.tasksOf(level));
    // With a limit of 5 and 2 donations made, the text gets 3 and 5. More donations than the limit
    // give 0, not a negative number.
    this.tipLbl.string = Formatter.formatText(languages.guild_level_upgrade_desc, Math.max(0, limit - guild.UpTaskInfo.DonateCount), limit);
  }
  upgraded(): void {
    this.close();
    this.onUpgraded?.();
  }
}

export class GuildUpgradeTaskItem extends BaseComponent implements ListRow<GuildUpTask> {
  propItem!: Part<PropItemView>;
  targetTxt!: Part<Label>;
  progress!: Part<ProgressBar>;
  progressTxt!: Part<Label>;
  donateBtn!: Part<BaseButton>;
  /** The donate button's text, with a countdown until the next donation is allowed. */
  donateTxt!: Part<Label>;
  completeNode!: Part<Node>;
  mask!: Part<Node>;
  /**
   * Leads to the parent view. Without it a donation can still be opened, but nothing is redrawn
   * afterwards.
   */
  list?: ListView<GuildUpTask>;
  private task: GuildUpTask | undefined;

  override onLoad(): void {
    this.donateBtn.addClick(() => this.onDonate());
    // Keeps the countdown running between binds, since onBindItem writes it just once for each
    // task.
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.showCountdown);
  }
  onBindItem(_index: number, task: GuildUpTask): void {
    const { TargetValue } = task.Config;
    this.task = task;
    this.propItem.show({ PropID: task.propID, Value: 0 });
    this.targetTxt.string = Formatter.formatText(languages.guild_level_upgrade_task_desc, TargetValue, PropUtils.getPropName(task.propID));
    this.progressTxt.string = `${task.Progress}/${TargetValue}`;
    this.progress.progress = fraction(task.Progress, TargetValue, 1);
    this.donateBtn.node.active = !task.IsCompleted;
    this.completeNode.active = this.mask.active = task.IsCompleted;
    this.showCountdown();
  }

  /**
   * Asks UpTaskInfo anew at each use instead of counting down by itself. Before the first bind
   * there is no task and the answer is 0.
   */
  private get secondsLeft(): number {
    return this.task ? GuildModule.Instance.UpTaskInfo.getRemainDonateSec(this.task) : 0;
  }
  private showCountdown(): void {
    const { secondsLeft } = this;
    this.donateTxt.string = secondsLeft > 0 ? `${secondsLeft}S` : languages.guild_donate;
    setNodeGray(this.donateBtn.node, secondsLeft > 0);
  }
  private onDonate(): void {
    // Holds on to the task of this press, so a row that is bound to another task later doesn't
    // affect the open donation.
    const { task } = this;
    const view = this.list?.getParentView<GuildUpgradeTaskView>();
    if (!task || task.IsCompleted || this.secondsLeft > 0) return;
    // A missing level config counts as a limit of 0, which a DonateCount of 0 already meets, so
    // the donation is refused.
    if (GuildModule.Instance.UpTaskInfo.DonateCount >= (task.LevelCfg?.TodayLimitDonateCount ?? 0)) {
      tell(languages.guild_level_upgrade_donate_limit);
      return;
    }
    void GameViewCtrl.Instance.showGuildUpgradeDonateView(task, hasRisen => {
      // The parent view may have been closed while the donation view was open, or the row may have
      // no list. There is nothing to redraw then.
      if (!view?.isValid) return;
      if (hasRisen) view.upgraded();
      else view.validateData();
    });
  }
}
