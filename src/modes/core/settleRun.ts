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
  /** Whether the player has left the map by another way. */
  isLeft?(): boolean;
}
export interface RunEnd<Statistics> extends WayOut {
  /** Seconds to wait first, in which the last blows may land. */
  wait?: number;
  /** Called once: both attempts send the same. */
  takeStatistics(): Statistics;
  /** Reports the run, and returns whether the server has settled it. */
  attempt(statistics: Statistics, isSecond: boolean): Promise<boolean>;
}

/** Seconds without a connection before the player is offered to leave. */
const PATIENCE = 60;

const isAsking = (): boolean => GameUIManager.Instance.isViewShowing(ViewForms.NetworkConfirmPopupView);

/** Says that the server can't be reached. The player may leave the map or restart the game. */
export async function showRunNetworkError(content: string, { leave, leaveText = languages.common_quit, isLeft }: WayOut): Promise<void> {
  // The connection asks its own question in the same window, where this one would be dropped. So it waits until that is answered.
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

/**
 * Reports a run, and waits for the connection as long as the map is open. The player may leave earlier, unless the connection asks him
 * already what to do.
 */
export async function reportRun<T>(wayOut: WayOut, report: () => Promise<T>): Promise<T> {
  let seconds = 0;
  const watch = setInterval(() => {
    seconds = NetworkManager.Instance.isOpen() || isAsking() ? 0 : seconds + 1;
    if (seconds === PATIENCE) void showRunNetworkError(languages.common_net_error_disconnect, wayOut);
  }, 1000);
  try {
    const end = await report();
    // With the report's answer, a question about the connection is needless.
    if (end && isAsking()) void GameViewCtrl.Instance.closeNetworkConfirmPopup();
    return end;
  } finally {
    clearInterval(watch);
  }
}

/** Tells the server how a run has ended, once. A mode's map manager has one for each run. */
export class RunSettlement {
  /** True once the end is decided: a defeat or the exit button change nothing any more. */
  isStarted = false;
  private isLeft = false;

  /** Reports the end of the run, and returns whether this call has settled it. */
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

  /** Called when the map is left: nothing more is sent or shown. */
  abandon(): void {
    this.isLeft = true;
  }
}
