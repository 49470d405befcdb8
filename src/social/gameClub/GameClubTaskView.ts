/*
 * Shows the game club's tasks as rows and lets the player claim their rewards. Each reload has two
 * stages: it draws the tasks that the server already knows, then settles the permission, sends the
 * player's fresh data and draws again. A successful claim emits COMMUNITY_GAME_CLUB_REWARD_GET,
 * which makes the page reload, so a row doesn't change its task's state itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import { onePress } from '#ui/helpers/onePress';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { CommunityTaskRow } from '../community/CommunityTaskRow';
import { GameClubModule } from './GameClubModule';
import type { GameClubTaskData } from './GameClubTaskData';

export class GameClubTaskItemView extends CommunityTaskRow implements ListRow<GameClubTaskData> {
  /**
   * The click handler is added once in onLoad and reads this field, so it claims for whichever
   * task the row shows now.
   */
  private task!: GameClubTaskData;

  override onLoad(): void {
    this.claimBtn.addClick(onePress(() => this.claim()));
  }
  onBindItem(_index: number, task: GameClubTaskData): void {
    this.task = task;
    const { TaskProgress, TaskGoal, Rewards } = task.info;
    const kind = task.getType();
    if (kind === 'invalid') this.logger.error('a task of the game club has no known kind:', task.info);
    const text = kind === 'invalid' ? '' : Formatter.formatText(languages[`game_club_${kind}_task_desc`], TaskGoal);
    this.showTask(text, TaskProgress, TaskGoal, task.state);
    // Previews only the last reward. Without rewards the slice is empty.
    void this.rewardContainer.showPreviewed(Rewards.slice(-1));
  }

  private async claim(): Promise<void> {
    // A task in another state sends no request and ends in the warning below. An empty list of
    // rewards still counts as success, since only false and null stop here.
    const rewards = this.task.state === 'unreceived' && (await GameClubModule.Instance.getTaskRewards([this.task.info.TaskID]));
    if (!rewards) return this.logger.warn('GameClubTaskItemView onReceiveBtnClick getTaskRewards failed');
    RewardManager.Instance.onProcessRewards(rewards);
    EventManager.Instance.emit(EventEnum.COMMUNITY_GAME_CLUB_REWARD_GET);
  }
}

/** The tasks of the game club. Updates them when the page opens, and when the player returns from the club. */
export class GameClubTaskView extends BaseComponent {
  list!: Part<CommonListView<GameClubTaskData>>;
  hasRewardTip!: Part<Node>;
  noTaskLabel!: Part<Node>;
  /** False after the platform or the player has refused the permission. */
  private isAllowed = true;

  override onEnable(): void {
    this.addEvent(EventEnum.APPLICATION_RESUME, this.reload);
    this.addEvent(EventEnum.COMMUNITY_GAME_CLUB_REWARD_GET, this.reload);
    this.reload();
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }

  /** Fetches the tasks only from the server, since the platform might ask the player for permission. */
  override async ask(): Promise<void> {
    const club = GameClubModule.Instance;
    // Taken before the wait, so that a cancellation during it prevents the drawing.
    const token = this.getCancelToken();
    await club.fetchTasksFromServer();
    if (!token.isCancellationRequested) this.show(club);
  }
  private reload(): void {
    this.showTasks().catch(error => this.logger.error('GameClubTaskView initializeGameClubTasks error', error));
  }
  private async showTasks(): Promise<void> {
    const club = GameClubModule.Instance;
    const token = this.getCancelToken();
    // Lets ask show the server's tasks while the permission is still being settled, even after an
    // earlier refusal.
    this.isAllowed = true;
    await this.ask();
    // Asks the player only if the settings hold no answer yet. Outside WeChat the first call gives
    // false and the second true, and the sync below then returns at once.
    this.isAllowed = (await club.hasGameClubAuth()) || (await club.getGameClubAuth());
    if (this.isAllowed) await club.syncTasksWithServer();
    if (!token.isCancellationRequested) this.show(club);
  }
  private show(club: GameClubModule): void {
    // Sorts the module's own list in place: unreceived (1), unfinished (2), received (3).
    this.list.setDataSource(this.isAllowed ? club.getTaskDataList().sort((a, b) => a.getPriority() - b.getPriority()) : null);
    this.noTaskLabel.active = !this.isAllowed;
    this.hasRewardTip.active = club.hasMiniGameGift();
  }
}
