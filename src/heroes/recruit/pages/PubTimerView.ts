/*
 * Shows a countdown to the next board of one recruiting page, and a button that opens the
 * confirmation for replacing the board early. The page hands itself and its board to `initView`,
 * which keeps both for the button and for a tick that runs once a second. When the board's time is
 * up, the tick stops itself and asks `PubModule` for the next board.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroPubInfoData } from '../model/HeroPubInfoData';
import { PubModule } from '../PubModule';
import type { PubRecruitBaseView } from './PubRecruitBaseView';

/** Shows the time until the next board, with a button to get it immediately. */
export class PubTimerView extends BaseComponent {
  reFreshTimeTxt!: Part<Label>;
  reFreshBtn!: Part<Button>;
  /**
   * Undefined until the first `initView`; until then a press on the button does nothing.
   */
  private shown: { page: PubRecruitBaseView; board: HeroPubInfoData } | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.reFreshBtn.node, () => {
      const { shown } = this;
      if (shown) void GameViewCtrl.Instance.showPubReFreshComfirmView(shown.board.scheduleID, () => shown.page.onRefreshSucc());
    });
  }
  initView(page: PubRecruitBaseView, board: HeroPubInfoData): void {
    this.shown = { page, board };
    this.reFreshBtn.node.active = board.getIsCanRefresh();
    this.reFreshTimeTxt.string = board.IsValid ? Formatter.formatTime_second(board.LeftTime) : '';
    // Removes the tick of an earlier call first, so that no countdown goes on when the new board
    // isn't valid.
    this.unschedule(this.tick);
    if (board.IsValid) this.schedule(this.tick, 1);
  }
  /** Counts down, then fetches the next board. The cards keep the old board until the page is redrawn. */
  private readonly tick = (): void => {
    if (!this.shown) return;
    const { LeftTime, scheduleID } = this.shown.board;
    this.reFreshTimeTxt.string = Formatter.formatTime_second(Math.max(0, LeftTime));
    if (LeftTime > 0) return;
    // Stops before the request, or a new request would go out every second while `LeftTime` stays
    // at 0.
    this.unschedule(this.tick);
    void PubModule.Instance.timeOverRefresh(scheduleID);
  };
}
