import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import { NetworkManager } from '#net/NetworkManager';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export interface WayOut {
  /** Takes the player back to the world. */
  leave(): void;
  leaveText?: string;
  /** The player has found another way. */
  isLeft?(): boolean;
}
export interface RunEnd<Statistics> extends WayOut {
  /** Seconds in which the last blows may land. */
  wait?: number;
  /** Called once: both attempts send the same. */
  takeStatistics(): Statistics;
  /** Whether the server has settled the run. */
  attempt(statistics: Statistics, isSecond: boolean): Promise<boolean>;
}

const socketWaits = 60;

/** The server can't be reached: the player may leave the map or restart the game. */
export async function showRunNetworkError(content: string, { leave, leaveText = languages.common_quit, isLeft }: WayOut): Promise<void> {
  // The connection asks its own question in the same window. Ours would be dropped, so it comes once that one has been settled.
  const isTaken = (): boolean => GameUIManager.Instance.isViewShowing(ViewForms.NetworkConfirmPopupView);
  if (isTaken()) while (!isLeft?.() && (isTaken() || !NetworkManager.Instance.isOpen())) await waitSeconds(1);
  if (isLeft?.()) return;
  void GameViewCtrl.Instance.showNetworkConfirmPopup({
    title: languages.common_warm_tip,
    content,
    okTxt: leaveText,
    cancelTxt: languages.common_restart,
    isMask: true,
    callback: leave,
    cancelCallback: () => PlatformUtility.restartGame(),
  });
}

/** Tells the server how a run has ended, once. A mode's map manager has one for each run. */
export class RunSettlement {
  /** From now on a defeat or the exit button change nothing. */
  isStarted = false;
  private isLeft = false;

  /** Whether the run was settled by this call. */
  async settleRun<Statistics>(end: RunEnd<Statistics>): Promise<boolean> {
    if (this.isStarted) return false;
    this.isStarted = true;
    if (end.wait) await waitSeconds(end.wait);
    if (this.isLeft) return false;
    const statistics = end.takeStatistics();
    if (await end.attempt(statistics, false)) return true;
    const isOpen = await this.untilSocketOpens();
    if (this.isLeft) return false;
    if (isOpen && (await end.attempt(statistics, true))) return true;
    const content = isOpen ? languages.common_net_error : languages.common_net_error_disconnect;
    if (!this.isLeft) void showRunNetworkError(content, { isLeft: () => this.isLeft, ...end });
    return false;
  }

  /** The map was left: nothing more is sent or shown. */
  abandon(): void {
    this.isLeft = true;
  }

  private async untilSocketOpens(): Promise<boolean> {
    for (let waits = 0; waits < socketWaits && !this.isLeft; waits++) {
      if (NetworkManager.Instance.isOpen()) return true;
      await waitSeconds(1);
    }
    return false;
  }
}
