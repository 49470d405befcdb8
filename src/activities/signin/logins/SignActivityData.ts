import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { pb } from '#protocol/pb';

export const SignActivityState = { CAN_SIGN: 0, TOMORROW: 1, FINISH: 2 } as const;
export type SignActivityState = (typeof SignActivityState)[keyof typeof SignActivityState];

/** The progress in the current round. */
export class SignActivityData extends BaseActivityData {
  /** The number of claimed days. */
  hasClaimProgress = 0;
  /** The number of days on which the player has logged in. */
  curProgress = 0;
  /** The number of days in the round. */
  maxProgress = 0;
  round = 1;
  protected readonly canFinish: boolean = true;
  private _state: SignActivityState = SignActivityState.CAN_SIGN;

  get state(): SignActivityState {
    return this._state;
  }
  initData({ RewardedDay, LoginDays, CurRound }: pb.GetSignRewardActInfoRsp): void {
    this.hasClaimProgress = RewardedDay;
    this.curProgress = LoginDays;
    this.round = CurRound || 1;
  }
  updateState(): void {
    if (this.curProgress > this.hasClaimProgress) this._state = SignActivityState.CAN_SIGN;
    if (this.curProgress !== this.hasClaimProgress) return;
    this._state = this.canFinish && this.curProgress === this.maxProgress ? SignActivityState.FINISH : SignActivityState.TOMORROW;
  }
}

/** For a sign-in that repeats: after the last day, the next round follows. */
export class SignActivityHeroData extends SignActivityData {
  protected override readonly canFinish = false;
}
