import { GameTime } from '#framework/clock/GameTime';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { pb } from '#protocol/pb';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { giveTimeToRead } from '#ui/views/timeToRead';
import type { AutoPopupCtrlData } from './AutoPopupCtrlData';
import { getDailyCount, setDailyCount } from './dailyCounts';

export type ResultCallback = (yes: boolean) => void;

/** Seconds that a condition may take before its pop-up is skipped. */
const CONDITION_TIMEOUT = 2;

/** Controls one kind of pop-up in the series after the login. Subclasses override `onCheckoutCondition` and `onDealAutoPopupCtrl`. */
export class AutoPopupBaseCtrl {
  private readonly data: AutoPopupCtrlData;
  private waitTimer: number | undefined;

  constructor(data: AutoPopupCtrlData) {
    this.data = data;
  }

  getCtrlType(): pb.AUTO_POPUP_TYPE {
    return this.data.Type;
  }
  getGroupID(): number {
    return this.data.Group.groupID;
  }
  getGroupLimitNum(): number {
    return this.data.Group.limitNum;
  }
  /** How often the pop-up may open per day; 0 for no limit. */
  getDailyCount(): number {
    return this.data.DailyCount;
  }
  /** How often the pop-up has opened today. */
  getStorageCount(): number {
    return getDailyCount(this.data.Type);
  }
  addStorageCount(): void {
    setDailyCount(this.data.Type, this.getStorageCount() + 1);
  }

  /**
   * Checks the condition and opens the pop-up if it is met. `done` gets whether it opens. If the check takes too long, `done` gets false,
   * and the result is ignored.
   */
  onStartCtrl(done: ResultCallback): void {
    this.waitTimer = GameTime.delayCall(() => this.stopWaiting() && done(false), CONDITION_TIMEOUT);
    const answer: ResultCallback = isDue => {
      if (!this.stopWaiting()) return;
      const isShown = isDue && !arePopupsBlocked();
      if (isShown) void this.openPopup();
      else this.onPassAutoPopupCtrl();
      done(isShown);
    };
    if (arePopupsBlocked()) answer(false);
    else this.onCheckoutCondition(answer);
  }
  onPrepareCtrl(): void {
    this.isNeedPreLoad(isNeeded => isNeeded && this.onPreAutoPopupCtrl());
  }
  destroy(): void {
    this.stopWaiting();
  }

  // --- for subclasses

  protected onCheckoutCondition(answer: ResultCallback): void {
    answer(false);
  }
  /** Calls `answer` with true if `onPreAutoPopupCtrl` should preload something. */
  protected isNeedPreLoad(answer: ResultCallback): void {
    answer(false);
  }
  /** Opens the view, and lets it call `complete` when it closes. Resolves to undefined if the view couldn't be opened. */
  protected async onDealAutoPopupCtrl(): Promise<BaseUIComponent | undefined> {
    return undefined;
  }
  /** Preloads what the pop-up shows, before its turn comes. */
  protected onPreAutoPopupCtrl(): void {}
  /** Called when the condition isn't met or pop-ups are blocked, but not after a time-out. */
  protected onPassAutoPopupCtrl(): void {}
  onCompleteAutoPopupCtrl(): void {}

  protected readonly complete = (): void => services.AutoPopupModule.onCompleteCurAutoPopupCtrl(this.getCtrlType());

  private async openPopup(): Promise<void> {
    this.addStorageCount();
    const view = await this.onDealAutoPopupCtrl();
    if (view) giveTimeToRead(view);
    else this.complete();
  }
  /** Stops the timer for the condition. Returns false if it isn't running any more. */
  private stopWaiting(): boolean {
    if (this.waitTimer === undefined) return false;
    GameTime.stopTimer(this.waitTimer);
    this.waitTimer = undefined;
    return true;
  }
}

/** Whether something forbids pop-ups now: a map other than the world's, an open pop-up, the tutorial, or a start from the host's feed. */
const arePopupsBlocked = (): boolean =>
  !GameMapManager.Instance.WorldMapView ||
  PlatformUtility.getLaunchID()[0] === UserSourceEnum.FeedGame ||
  GameUIManager.Instance.hasAnyPopupViewShowing() ||
  services.NoviceModule.checkIsNovice() ||
  services.NoviceModule.isPlayingNovice();
