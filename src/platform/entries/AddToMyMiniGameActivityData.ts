/*
 * Keeps the claim state of the rewards for starting from the host's list and derives one status
 * from it. Three flags are the source: first reward claimed, daily reward claimed, and started
 * from the list. Changing a flag leads to `updateStatus`, which sets the red dot and then the
 * status, and a changed status is announced by an event. Setting a flag to the value it already
 * has does nothing.
 */
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

export const AddToMyMiniGameState = {
  /** The game was not started from the host's entry. */
  NONE: 0,
  CAN_CLAIM: 1,
  HAS_CLAIM: 2,
} as const;
export type AddToMyMiniGameState = (typeof AddToMyMiniGameState)[keyof typeof AddToMyMiniGameState];

/** Rewards for starting the game from the host's own list: one for the first time, and one every day. */
export class AddToMyMiniGameActivityData extends BaseActivityData {
  rewards: readonly BasePropData[] = [];
  dailyRewards: readonly BasePropData[] = [];
  private _hasClaimed = false;
  private _isDailyRewardClaimed = false;
  private _loginFromMiniGame = false;
  private _status: AddToMyMiniGameState = AddToMyMiniGameState.NONE;

  initData(reply: pb.GetAddToMyLittleGameActInfoRsp): void {
    // The lists are filled before the flags, because setting a flag can emit the event and
    // listeners may read the rewards at once.
    this.rewards = services.LootManager.createPropDatas(reply.Rewards) ?? [];
    this.dailyRewards = services.LootManager.createPropDatas(reply.DailyRewards) ?? [];
    this.hasClaimed = reply.IsRewardClaimed;
    this.isDailyRewardClaimed = reply.IsDailyRewardClaimed;
  }

  get hasClaimed(): boolean {
    return this._hasClaimed;
  }
  set hasClaimed(on: boolean) {
    if (on === this._hasClaimed) return;
    this._hasClaimed = on;
    this.onClaimChanged(on);
  }
  get isDailyRewardClaimed(): boolean {
    return this._isDailyRewardClaimed;
  }
  set isDailyRewardClaimed(on: boolean) {
    if (on === this._isDailyRewardClaimed) return;
    this._isDailyRewardClaimed = on;
    this.onClaimChanged(on);
  }
  /** True if the game was started from the host's own list. */
  get loginFromMiniGame(): boolean {
    return this._loginFromMiniGame;
  }
  set loginFromMiniGame(on: boolean) {
    if (on === this._loginFromMiniGame) return;
    this._loginFromMiniGame = on;
    this.updateStatus();
  }
  get status(): AddToMyMiniGameState {
    return this._status;
  }
  /**
   * The status is derived, so a value set from outside lasts only until the next flag change.
   */
  set status(status: AddToMyMiniGameState) {
    if (status === this._status) return;
    this._status = status;
    EventManager.Instance.emit(EventEnum.ADD_TO_MY_MINI_GAME_STATE_CHANGE, status);
  }

  private onClaimChanged(isClaimed: boolean): void {
    // On this platform a single claimed reward, first or daily, is enough to hide the activity.
    // Nothing in this class shows it again when a flag goes back to false.
    if (isClaimed && GamePlatform.isWXPlatform()) this.isShowAble = false;
    this.updateStatus();
  }
  private updateStatus(): void {
    const { NONE, CAN_CLAIM, HAS_CLAIM } = AddToMyMiniGameState;
    const isDone = this._hasClaimed && this._isDailyRewardClaimed;
    // The start is checked first, so claimed rewards don't matter without it. After a start from
    // the list, one claimed reward still gives `CAN_CLAIM` (1), and both together give `HAS_CLAIM`
    // (2).
    const status = !this._loginFromMiniGame ? NONE : isDone ? HAS_CLAIM : CAN_CLAIM;
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_ADD_TO_MY_MINIGAME_CAN_CLAIM, status === CAN_CLAIM ? 1 : 0);
    // Set last, so that listeners of the event find the red dot already up to date.
    this.status = status;
  }
}
