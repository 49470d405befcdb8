import { BaseData } from '#framework/base/BaseData';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import { type CrazyLotteryConfigData, CrazyLotteryConfigManager, type CrazyLotteryRewardData } from './CrazyLotteryConfigData';

/** The player's progress in the tower. */
export class CrazyLotteryInfoData extends BaseData {
  readonly ActivityID: number;
  CurFloor = -1;
  /** Shielded draws within which the player is sure to rise. */
  GuranteeTimes = 0;
  /** True once the climb is over: the player is at the top, or has fallen back to floor 0. */
  IsRoundEnd = false;
  /** The top floor of this round. */
  top: CrazyLotteryConfigData | undefined;
  /** All other floors, from the highest to the lowest. */
  layers: readonly CrazyLotteryConfigData[] = [];
  round = -1;
  private received: readonly number[] = [];

  constructor(activityID: number) {
    super();
    this.ActivityID = activityID;
  }

  initWithRoundInfo(info: pb.CrazyLotteryRoundInfo | null | undefined): void {
    if (!info) return;
    if (info.CurRound !== this.round) {
      this.round = info.CurRound;
      [this.top, ...this.layers] = CrazyLotteryConfigManager.Instance.getCrazyLotteryListByParams(this.ActivityID, this.round);
    }
    this.CurFloor = info.CurFloor;
    this.GuranteeTimes = info.GuranteeTimes;
    this.IsRoundEnd = info.IsRoundEnd;
  }
  initRewardIndexs(indices: readonly number[]): void {
    this.received = indices;
  }

  /** True if the player is on the top floor. */
  get IsMaxLayer(): boolean {
    return this.top?.Floor === this.CurFloor;
  }
  get CanFreePlay(): boolean {
    return this.IsRoundEnd || (this.getCurLayerCfgData()?.IsFreeLottery ?? true);
  }
  /** True if the player can pay for a shielded draw. */
  get Enough(): boolean {
    const cost = this.getPropCost();
    return !!cost && PropModule.Instance.getConsumePropCount(cost.getPropID()) >= cost.getPropCount();
  }
  getMaxLayer(): number {
    return this.top?.Floor ?? 0;
  }
  getMaxLayerRewardList(): readonly CrazyLotteryRewardData[] {
    return this.top?.rewardList ?? [];
  }
  getCurLayerCfgData(): CrazyLotteryConfigData | undefined {
    return this.IsMaxLayer ? this.top : this.layers[this.getLayerSelectIndex()];
  }
  /** The price of a shielded draw. */
  getPropCost(): BasePropData | null {
    return this.getCurLayerCfgData()?.propCost ?? null;
  }
  /** The index of the player's floor in `layers`; -1 if he is on the top floor. */
  getLayerSelectIndex(): number {
    return this.layers.findIndex(({ Floor }) => Floor === this.CurFloor);
  }

  /** Whether the player can claim this floor's rewards. On floor 0, only if he has fallen back to it. */
  getIsCanGetReward(floor: number): boolean {
    return floor === this.CurFloor && (floor !== 0 || this.IsRoundEnd);
  }
  getIsReceive(floor: number, index: number): boolean {
    return floor === this.CurFloor && this.received.includes(index);
  }

  getGuranteeTimesText(): string {
    if (this.IsMaxLayer || this.IsRoundEnd) return '';
    return this.CurFloor === 0
      ? languages.crazy_lottery_first_round_tip
      : Formatter.formatText(languages.crazy_lottery_protect, Math.max(0, this.GuranteeTimes));
  }
  getPayBtnText(): string {
    return this.CurFloor === 0 && !this.IsRoundEnd ? languages.crazy_lottery_first_pay : languages.crazy_lottery_pay;
  }
}
