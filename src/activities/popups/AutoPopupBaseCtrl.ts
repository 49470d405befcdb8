import { GameTime } from '#framework/clock/GameTime';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { waitSeconds } from '#framework/util/waits';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import type { pb } from '#protocol/pb';
import { holdingInput } from '#ui/helpers/holdInput';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { AutoPopupCtrlData } from './AutoPopupCtrlData';
import { getDailyCount, setDailyCount } from './dailyCounts';

export type Answer = (yes: boolean) => void;

/** Seconds that a condition has for its answer. */
const patience = 2;
/** Seconds after the opening of a pop-up in which taps are ignored: the player can't have meant a window that came by itself. */
const unseen = 0.35;

/** One kind of pop-up in the series after the login. A kind fills `onCheckoutCondition` and `onDealAutoPopupCtrl`. */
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
  getDailyCount(): number {
    return this.data.DailyCount;
  }
  getStorageCount(): number {
    return getDailyCount(this.data.Type);
  }
  addStorageCount(): void {
    setDailyCount(this.data.Type, this.getStorageCount() + 1);
  }

  /** Finds out whether the pop-up is due, and shows it. `done` is told whether it shows. An answer that comes too late is ignored. */
  onStartCtrl(done: Answer): void {
    this.waitTimer = GameTime.delayCall(() => this.stopWaiting() && done(false), patience);
    const answer: Answer = isDue => {
      if (!this.stopWaiting()) return;
      const isShown = isDue && !isInTheWay();
      if (isShown) void this.deal();
      else this.onPassAutoPopupCtrl();
      done(isShown);
    };
    if (isInTheWay()) answer(false);
    else this.onCheckoutCondition(answer);
  }
  onPrepareCtrl(): void {
    this.isNeedPreLoad(isNeeded => isNeeded && this.onPreAutoPopupCtrl());
  }
  destroy(): void {
    this.stopWaiting();
  }

  // --- hooks

  protected onCheckoutCondition(answer: Answer): void {
    answer(false);
  }
  protected isNeedPreLoad(answer: Answer): void {
    answer(false);
  }
  /** Opens the view, which calls `complete` however it closes. One that doesn't open counts as closed. */
  protected async onDealAutoPopupCtrl(): Promise<unknown> {
    return undefined;
  }
  protected onPreAutoPopupCtrl(): void {}
  protected onPassAutoPopupCtrl(): void {}
  onCompleteAutoPopupCtrl(): void {}

  protected readonly complete = (): void => services.AutoPopupModule.onCompleteCurAutoPopupCtrl(this.getCtrlType());

  private async deal(): Promise<void> {
    this.addStorageCount();
    if (await this.onDealAutoPopupCtrl()) void holdingInput(GameUIManager.Instance, () => waitSeconds(unseen));
    else this.complete();
  }
  /** Ends the wait for the condition's answer. False if it was over already. */
  private stopWaiting(): boolean {
    if (this.waitTimer === undefined) return false;
    GameTime.stopTimer(this.waitTimer);
    this.waitTimer = undefined;
    return true;
  }
}

/** Whether a pop-up would be in the way. A newcomer is busy with the tutorial, which it would cover. */
const isInTheWay = (): boolean =>
  PlatformUtility.getLaunchID()[0] === UserSourceEnum.FeedGame ||
  GameUIManager.Instance.hasAnyPopupViewShowing() ||
  services.NoviceModule.checkIsNovice() ||
  services.NoviceModule.isPlayingNovice();
