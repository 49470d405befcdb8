/*
 * Draws a board of daily tasks for whichever module is passed to `open`. `open` clears the
 * selection and waits for `ask`, which reads the board, builds the day tabs and draws the selected
 * day. Later redraws use the module's current data without a request, so claims appear at once.
 * When loading is done, the page briefly shows the contents of the last chest and starts the
 * countdown.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { whileShown } from '#framework/base/whileShown';
import { GameTime } from '#framework/clock/GameTime';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { TipPlace } from '#items/tips/PropShowTipView';
import { pb } from '#protocol/pb';
import { sortList } from '#tasks/board/boardRecords';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { ChestBar } from '#ui/widgets/props/ChestBar';
import { TabPageButton, type TabPageEntry } from '#ui/widgets/tabs/TabPageButton';
import type { TabStrip } from '#ui/widgets/tabs/TabStrip';
import type { DayTasks } from './DayTasksModule';
import type { SevenDayTaskActTaskItemData } from './SevenDayTaskActivityData';

/** Seconds for which the contents of the last chest are shown after the page has opened. */
const LAST_CHEST_SECONDS = 5;
/** Seconds that a view takes to open. The chest has no final position before that. */
const OPENING_SECONDS = 0.3;

/** The tab of a day. */
export class SevenDayItem extends TabPageButton {
  disabledNode!: Part<Node>;

  override setData(index: number, entry: TabPageEntry): void {
    super.setData(index, entry);
    this.disabledNode.active = this.isLock;
  }
  override setStatus(selected: boolean): void {
    // Switches only the selection mark, while `disabledNode` keeps showing the lock set in
    // `setData`.
    this.btnSelected.active = selected;
  }
}

/** A page with seven days of tasks, a progress bar with chests and the remaining time. */
export class DayTasksPage extends BaseComponent {
  dayListView!: Part<TabStrip>;
  chestBar!: Part<ChestBar>;
  listView!: Part<CommonListView<SevenDayTaskActTaskItemData>>;
  curProgressTxt!: Part<Label>;
  timeTxt!: Part<Label>;
  /**
   * Whether the bar fills evenly from the chest before the last claimed one to the next chest. By default, each chest has an equal section.
   */
  fillsFromChest = false;

  private taskModule: DayTasks | undefined;
  /**
   * Counts from 0, while days count from 1. -1 means that no day has been chosen since `open`, and
   * `showTabs` then picks one.
   */
  private selectedIdx = -1;
  private readonly openChests = onePress(() => this.taskModule?.getAllStageReward());

  async open(module: DayTasks): Promise<void> {
    this.taskModule = module;
    this.selectedIdx = -1;
    const token = this.getCancelToken();
    await this.ask();
    if (token.isCancellationRequested) return;
    // Removes the timers of an earlier `open`, so that a reopened page doesn't run two countdowns.
    this.unscheduleAll();
    this.scheduleOnce(() => this.showGrandPrize(module), OPENING_SECONDS);
    this.timeTxt.string = '';
    this.schedule(this.showTime, 1);
  }
  override async ask(): Promise<void> {
    const module = this.taskModule;
    const token = this.getCancelToken();
    // Reading the board emits no event, so the tabs and the list are drawn here after the wait.
    await module?.readBoard();
    if (!module || token.isCancellationRequested) return;
    this.showTabs(module);
    this.redraw();
  }
  redraw(): void {
    if (!this.taskModule) return;
    const { stageList, stagePoint, stageIndex, dayTaskMap } = this.taskModule.Data;
    // Index 2 shows the tasks of day 3. A day without tasks gives an empty list.
    this.listView.setDataSource(sortList(dayTaskMap.get(this.selectedIdx + 1) ?? []));
    this.dayListView.mark(this.selectedIdx);
    this.curProgressTxt.string = String(stagePoint);
    const chests = stageList.map(({ needPoint, Status, rewards }) => ({
      need: needPoint,
      state: Status,
      loots: Status === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE ? null : rewards,
    }));
    // With `fillsFromChest`, the bar starts one chest before the last claimed one: `stageIndex` 2
    // gives 1, while 0 and -1 both give -1.
    this.chestBar.show(chests, stagePoint, this.openChests, this.fillsFromChest ? Math.max(-1, stageIndex - 1) : undefined);
  }

  private showTabs(module: DayTasks): void {
    const { actData, unlockDay } = module.Data;
    // Counted before `setEntries` adds buttons. Only buttons from this position on bind their
    // badge, so a repeated `ask` doesn't bind the existing ones again.
    const made = this.dayListView.buttons.length;
    this.dayListView.setEntries(
      module.openDayList.map((_, i) => ({
        btnTxt: Formatter.formatText(languages.novice_sign_day_title, i + 1),
        isLock: i >= unlockDay,
        btnClickCallback: () => this.select(i),
        lockCallback: () => tell(languages.bounty_task_lock_tips),
        checkRedDot: (_index, dot) =>
          i >= made && RedDotModule.Instance.bindingWithRedDotItemView(module.getSubKEyRedEnum(i + 1) ?? 0, dot),
      })),
    );
    // A repeated `ask` keeps the day that the player has chosen.
    if (this.selectedIdx >= 0) return;
    // Starts on the current day, but no later than the last unlocked one: day 9 with 7 unlocked
    // gives index 6.
    this.selectedIdx = Math.min(actData, unlockDay) - 1;
    if (unlockDay > this.dayListView.maxStillTabs) this.dayListView.scroll?.scrollToEnd();
  }
  private select(index: number): void {
    // Pressing the selected tab again changes nothing, so the list keeps its scroll position.
    if (index === this.selectedIdx) return;
    this.selectedIdx = index;
    this.redraw();
    this.listView.scrollToHead();
  }

  /**
   * Does nothing if the data has no stages or the bar has no chests.
   */
  private showGrandPrize({ Data }: DayTasks): void {
    const stage = Data.stageList.at(-1);
    const chest = this.chestBar.chests.at(-1);
    if (!stage || !chest) return;
    // Opens above the chest, so that it doesn't cover the days.
    void GameViewCtrl.Instance.showPropShowTipView(stage.rewards, chest.node, TipPlace.Above);
    const close = whileShown(this, () => void GameUIManager.Instance?.closeView(ViewForms.PropShowTipView));
    this.scheduleOnce(close, LAST_CHEST_SECONDS);
  }
  /**
   * At exactly 0 seconds the time is still shown; below that the text is emptied and the timer
   * stops. Without a module the end time counts as 0, which has the same effect once game time is
   * positive.
   */
  private readonly showTime = (): void => {
    const left = (this.taskModule?.Data.endTime ?? 0) - GameTime.getGameTime();
    this.timeTxt.string = left < 0 ? '' : Formatter.formatText(languages.common_leave_time, Utility.formatTime_day(left));
    if (left < 0) this.unschedule(this.showTime);
  };
}
