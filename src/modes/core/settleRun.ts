import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import { NetworkManager } from '#net/NetworkManager';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export interface RunExit {
  /** Returns to the world map. */
  leave(): void;
  leaveText?: string;
  /** Whether the player has left the map by another way. */
  hasLeft?(): boolean;
}
export interface RunEnd<Statistics> extends RunExit {
  /** Seconds to wait before the report, so that the last hits still count. */
  wait?: number;
  /** Called once, since both attempts send the same statistics. */
  takeStatistics(): Statistics;
  /** Reports the run, and returns whether the server has settled it. */
  attempt(statistics: Statistics, isRetry: boolean): Promise<boolean>;
}

/** Seconds without a connection after which the player may leave the map. */
const OFFLINE_LIMIT = 60;

const isConnectionPopupOpen = (): boolean => GameUIManager.Instance.isViewShowing(ViewForms.NetworkConfirmPopupView);

/** Says that the server can't be reached. The player may leave the map or restart the game. */
export async function showRunNetworkError(content: string, { leave, leaveText = languages.common_quit, hasLeft }: RunExit): Promise<void> {
  // The connection's own question uses the same window. This one waits until that is answered and the connection is back.
  if (isConnectionPopupOpen()) while (!hasLeft?.() && (isConnectionPopupOpen() || !NetworkManager.Instance.isOpen())) await waitSeconds(1);
  if (hasLeft?.()) return;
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
 * Awaits a run's report. After a minute without a connection the player may leave the map, unless the connection's own question is open.
 */
export async function reportRun<T>(exit: RunExit, report: () => Promise<T>): Promise<T> {
  let seconds = 0;
  const watch = setInterval(() => {
    seconds = NetworkManager.Instance.isOpen() || isConnectionPopupOpen() ? 0 : seconds + 1;
    if (seconds === OFFLINE_LIMIT) void showRunNetworkError(languages.common_net_error_disconnect, exit);
  }, 1000);
  try {
    const end = await report();
    // The reply has come, so the question about the connection is obsolete.
    if (end && isConnectionPopupOpen()) void GameViewCtrl.Instance.closeNetworkConfirmPopup();
    return end;
  } finally {
    clearInterval(watch);
  }
}

/** Reports the end of one run to the server. */
export class RunSettlement {
  /** True once the end is decided. A defeat or the exit button have no effect after that. */
  isStarted = false;
  private hasLeft = false;

  /** Reports the end of the run, and tries a second time if that fails. Returns true if this call has settled the run. */
  async settleRun<Statistics>(end: RunEnd<Statistics>): Promise<boolean> {
    if (this.isStarted) return false;
    this.isStarted = true;
    if (end.wait) await waitSeconds(end.wait);
    if (this.hasLeft) return false;
    const statistics = end.takeStatistics();
    const exit = { hasLeft: () => this.hasLeft, ...end };
    for (const isRetry of [false, true]) if (!this.hasLeft && (await reportRun(exit, () => end.attempt(statistics, isRetry)))) return true;
    if (!this.hasLeft) void showRunNetworkError(languages.common_net_error, exit);
    return false;
  }

  /** Called when the map is left: nothing more is sent or shown. */
  abandon(): void {
    this.hasLeft = true;
  }
}
