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
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { CommunityTaskRow } from '../community/CommunityTaskRow';
import { GameClubModule } from './GameClubModule';
import type { GameClubTaskData } from './GameClubTaskData';

export class GameClubTaskItemView extends CommunityTaskRow implements ListRow<GameClubTaskData> {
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
    void this.rewardContainer.showPreviewed(Rewards.slice(-1));
  }

  private async claim(): Promise<void> {
    const rewards = this.task.state === 'unreceived' && (await GameClubModule.Instance.getTaskRewards([this.task.info.TaskID]));
    if (!rewards) return this.logger.warn('GameClubTaskItemView onReceiveBtnClick getTaskRewards failed');
    RewardManager.Instance.onProcessRewards(rewards);
    EventManager.Instance.emit(EventEnum.COMMUNITY_GAME_CLUB_REWARD_GET);
  }
}

/** Asks anew whenever it shows, and whenever the player comes back from the club. */
export class GameClubTaskView extends BaseComponent {
  list!: Part<CommonListView<GameClubTaskData>>;
  hasRewardTip!: Part<Node>;
  noTaskLabel!: Part<Node>;

  override onEnable(): void {
    this.addEvent(EventEnum.APPLICATION_RESUME, this.reload);
    this.addEvent(EventEnum.COMMUNITY_GAME_CLUB_REWARD_GET, this.reload);
    this.reload();
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }

  private reload(): void {
    this.showTasks().catch(error => this.logger.error('GameClubTaskView initializeGameClubTasks error', error));
  }
  private async showTasks(): Promise<void> {
    const club = GameClubModule.Instance;
    const token = this.getCancelToken();
    const show = (isAllowed: boolean): void => {
      RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_COMMUNITY_GAME_CLUB_TAB, Number(club.hasReward()));
      if (token.isCancellationRequested) return;
      this.list.setDataSource(isAllowed ? club.getTaskDataList().sort((a, b) => a.getPriority() - b.getPriority()) : null);
      this.noTaskLabel.active = !isAllowed;
      this.hasRewardTip.active = club.hasMiniGameGift();
    };
    await club.fetchTasksFromServer();
    show(true);
    const isAllowed = (await club.hasGameClubAuth()) || (await club.getGameClubAuth());
    if (isAllowed) await club.syncTasksWithServer();
    show(isAllowed);
  }
}
