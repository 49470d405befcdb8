import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { pb } from '#protocol/pb';

export const SignActivityState = { CAN_SIGN: 0, TOMORROW: 1, FINISH: 2 } as const;
export type SignActivityState = (typeof SignActivityState)[keyof typeof SignActivityState];

/** Days of the present round: how many were counted, how many rewarded, how many there are. */
export class SignActivityData extends BaseActivityData {
  hasClaimProgress = 0;
  curProgress = 0;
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

/** A sign-in that never finishes, since another round always follows. */
export class SignActivityHeroData extends SignActivityData {
  protected override readonly canFinish = false;
}
