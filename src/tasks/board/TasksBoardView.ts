import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { FeatureUnlockModule } from '../unlock/FeatureUnlockModule';
import { BoardPage } from './boardPages';
import { sortList } from './boardRecords';
import { TasksBoardModule } from './TasksBoardModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TasksBoardView: TasksBoardView;
  }
}

const Type = pb.TASK_BOARD_TYPE;

const tabs = [
  { type: Type.TASK_BOARD_TYPE_DAILY, dot: RedDotEnum.RED_DOT_TYPE_DAILY_TASK, page: 'System/Task/Prefabs/DailyTaskBoardView' },
  { type: Type.TASK_BOARD_TYPE_WEEKLY, dot: RedDotEnum.RED_DOT_TYPE_WEEKLY_TASK, page: 'System/Task/Prefabs/WeeklyTaskBoardView' },
  {
    type: Type.TASK_BOARD_TYPE_ACHIEVEMENT,
    dot: RedDotEnum.RED_DOT_TYPE_ACHIEVEMENT_TASK,
    page: 'System/Task/Prefabs/AchievementTaskBoardView',
  },
  {
    type: Type.TASK_BOARD_TYPE_GUILD_DAILY,
    dot: RedDotEnum.RED_DOT_TYPE_GUILD_DAILY_TASK,
    page: 'System/Guild/Prefabs/GuildDailyTaskBoardView',
  },
] as const;
const ACHIEVEMENT_TAB = 2;
const GUILD_TAB = 3;

/** The task boards, one for each tab. Choosing a tab loads its board. */
export class TasksBoardView extends BaseUIComponent {
  /** Parent of the pages. */
  panel!: Part<Node>;
  taskTabGroup!: Part<TabGroup>;
  redDotList!: Part<readonly RedDotItemView[]>;
  private pages!: PageHost<number>;
  private curTab = -1;

  override onLoad(): void {
    this.pages = new PageHost(this, {
      container: this.panel,
      sourceOf: tab => tabs[tab].page,
      onCreate: page => page.need(BoardPage).initView(),
    });
    this.taskTabGroup.onChanged = tab => this.onTaskTabChanged(tab);
    this.addEvent(EventEnum.REFRESH_TASK_BOARD_VIEW, this.updateTab);
    this.addEvent(EventEnum.SHARE_COMPLETE_EVENT, this.updateTab);
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, this.showTabs);
    for (const [tab, view] of this.redDotList.entries()) RedDotModule.Instance.bindingWithRedDotItemView(tabs[tab].dot, view);
  }
  /** Shows the view. `tab` is the index of the tab to open; by default the first. */
  override onShow(tab?: unknown): void {
    liftTopBar(this);
    this.taskTabGroup.SelectedIndex = 0;
    this.showTabs();
    if (typeof tab === 'number' && tab in tabs) this.taskTabGroup.SelectedIndex = tab;
  }
  /** Reloads the open board. Before the first page is shown there is nothing to reload: choosing the tab loads its board. */
  override async ask(): Promise<void> {
    if (this.pages.chosen !== undefined) await this.updateTab();
  }
  override onClose(): void {
    this.offEvent();
  }

  private showTabs(): void {
    const hasAchievements = FeatureUnlockModule.Instance.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_TASK_ACHIEVENT);
    const hasGate = GameMapManager.Instance.WorldMapManager?.isBuildingTypeUnlock(pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_GUILD);
    this.taskTabGroup.activeButtons(hasAchievements, ACHIEVEMENT_TAB);
    this.taskTabGroup.activeButtons(!!hasGate && services.GuildModule.IsOpen, GUILD_TAB);
  }

  private onTaskTabChanged(tab: number): void {
    this.curTab = tab;
    this.pages.hide();
    void this.updateTab();
  }
  getTaskType(): pb.TASK_BOARD_TYPE {
    return (tabs[this.curTab] ?? tabs[0]).type;
  }
  /** Loads the chosen board and shows it. If loading fails, the old data is shown. */
  async updateTab(): Promise<void> {
    const boards = TasksBoardModule.Instance;
    const tab = this.curTab;
    const type = this.getTaskType();
    await boards.getInfo(type);
    // If another tab was chosen meanwhile, its own call of this method shows the page.
    if (!this.isValid || tab !== this.curTab) return;
    const page = await this.pages.choose(tab);
    page?.need(BoardPage).updateView(sortList(boards.boardOf(type).taskList));
  }
}
