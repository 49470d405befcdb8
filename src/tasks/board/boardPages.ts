import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { fillFromChest } from '#ui/widgets/props/ChestBar';
import type { BoardTaskData } from './boardRecords';
import { ChestNode } from './chestNodes';
import { isClaimable, type TaskBoard } from './TaskBoard';
import { TasksBoardModule } from './TasksBoardModule';

/** Base class of the task board's pages. The component is on the page's root node. */
export abstract class BoardPage extends BaseComponent {
  /** Called once, after the page was created. */
  abstract initView(): void;
  /** Called with the sorted tasks whenever the board was loaded. */
  abstract updateView(list: readonly BoardTaskData[]): void;
}

/** A page with points and chests above its list. */
abstract class PointsPage extends BoardPage {
  descTxt!: Part<Label>;
  curProgressTxt!: Part<Label>;
  progress!: Part<ProgressBar>;
  listView!: Part<CommonListView<BoardTaskData>>;
  protected abstract readonly board: TaskBoard;
  protected abstract readonly descKey: string;

  initView(): void {
    this.descTxt.string = languages[this.descKey];
  }
  updateView(list: readonly BoardTaskData[]): void {
    this.board.initStageData();
    this.showChests();
    // Copied, since the module refills its list while the rows still use this one.
    this.listView.setDataSource([...list]);
  }
  protected abstract showChests(): void;
}

abstract class ChestRowPage extends PointsPage {
  /** Parent of the chests, as wide as the progress bar. */
  chestContainer!: Part<Node>;
  chestPrefab!: Part<RowTemplate>;
  private chestNodeList: ReusedRows<ChestNode> | undefined;

  override onLoad(): void {
    this.chestContainer.on(NodeEvent.SizeChanged, this.placeChests, this);
  }
  private placeChests(): void {
    const chests = this.chestNodeList?.shown ?? [];
    for (const [i, { node }] of chests.entries()) node.setPosition(((i + 1) / chests.length - 0.5) * this.chestContainer.width, 0);
  }
  protected showChests(): void {
    const { chestDataList: chests, pointNum, stageIndex } = this.board;
    this.chestNodeList ??= new ReusedRows(this.chestContainer, this.chestPrefab, ChestNode);
    this.chestNodeList.fill(chests, (chest, data) => chest.setData(data));
    this.placeChests();
    this.curProgressTxt.string = String(pointNum);
    const needs = chests.map(chest => chest.TargetNum);
    if (needs.length) this.progress.progress = stageIndex >= needs.length ? 1 : fillFromChest(needs, pointNum, stageIndex - 1);
  }
}
export class DailyTaskBoardView extends ChestRowPage {
  protected readonly board = TasksBoardModule.Instance.daily;
  protected readonly descKey = 'daily_tasks_desc';
}
export class WeeklyTaskBoardView extends ChestRowPage {
  protected readonly board = TasksBoardModule.Instance.weekly;
  protected readonly descKey = 'weekly_task_desc';
}

/** The achievement page. It shows only the next chest. */
export class AchievementTaskBoardView extends PointsPage {
  chestNode!: Part<ChestNode>;
  protected readonly board = TasksBoardModule.Instance.achievement;
  protected readonly descKey = 'achievement_task_poin_desc';

  protected showChests(): void {
    const { chestDataList: chests, pointNum, stageIndex } = this.board;
    const chest = chests.at(Math.min(stageIndex, chests.length - 1));
    if (!chest) return;
    const points = isClaimable(chest) ? chest.TargetNum : pointNum;
    this.chestNode.setData(chest);
    this.progress.progress = fraction(points, chest.TargetNum, 1);
    this.curProgressTxt.string = `${points}/${chest.TargetNum}`;
  }
}
