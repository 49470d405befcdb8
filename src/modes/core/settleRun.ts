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

/** Seconds without a line before the player is offered to leave. */
const PATIENCE = 60;

const isAsking = (): boolean => GameUIManager.Instance.isViewShowing(ViewForms.NetworkConfirmPopupView);

/** The server can't be reached: the player may leave the map or restart the game. */
export async function showRunNetworkError(content: string, { leave, leaveText = languages.common_quit, isLeft }: WayOut): Promise<void> {
  // The connection asks its own question in the same window. Ours would be dropped, so it comes once that one has been settled.
  if (isAsking()) while (!isLeft?.() && (isAsking() || !NetworkManager.Instance.isOpen())) await waitSeconds(1);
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

/** A run's report waits for the line as long as its map is open. The player need not, if the connection itself doesn't ask him what to do. */
export async function reportRun<T>(wayOut: WayOut, report: () => Promise<T>): Promise<T> {
  let seconds = 0;
  const watch = setInterval(() => {
    seconds = NetworkManager.Instance.isOpen() || isAsking() ? 0 : seconds + 1;
    if (seconds === PATIENCE) void showRunNetworkError(languages.common_net_error_disconnect, wayOut);
  }, 1000);
  try {
    const end = await report();
    // Whatever was asked about the line is settled with it.
    if (end && isAsking()) void GameViewCtrl.Instance.closeNetworkConfirmPopup();
    return end;
  } finally {
    clearInterval(watch);
  }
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
    const wayOut = { isLeft: () => this.isLeft, ...end };
    for (const isSecond of [false, true])
      if (!this.isLeft && (await reportRun(wayOut, () => end.attempt(statistics, isSecond)))) return true;
    if (!this.isLeft) void showRunNetworkError(languages.common_net_error, wayOut);
    return false;
  }

  /** The map was left: nothing more is sent or shown. */
  abandon(): void {
    this.isLeft = true;
  }
}
