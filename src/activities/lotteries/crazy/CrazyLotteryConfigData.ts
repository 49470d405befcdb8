import { BaseData } from '#framework/base/BaseData';
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { firstOf } from '../common/loots';

/** One reward of one floor. */
export interface CrazyLotteryRewardData {
  readonly Floor: number;
  /** Its place in the floor's row, by which the server knows it. */
  readonly Index: number;
  readonly propData: BasePropData;
}

/** One floor of the tower, in the rounds that it belongs to. */
export class CrazyLotteryConfigData extends BaseData {
  readonly ActivityID: number;
  readonly Floor: number;
  /** How many of the floor's rewards the player may choose. */
  readonly RewardCount: number;
  readonly IsFreeLottery: boolean;
  /** The price of a play in which the player can't fall. */
  readonly propCost: BasePropData | null;
  readonly rewardList: readonly CrazyLotteryRewardData[];
  private readonly rounds: ConfigRow<'CrazyLottery'>['RoundRange'];

  constructor(row: ConfigRow<'CrazyLottery'>) {
    super();
    this.ActivityID = row.ActivityID;
    this.Floor = row.Floor;
    this.RewardCount = row.RewardCount;
    this.IsFreeLottery = row.CanFreePlay;
    this.rounds = row.RoundRange;
    this.propCost = firstOf(row.ProtectPlayCosts);
    this.rewardList = row.Loots.flatMap((loot, Index) => {
      const propData = LootManager.Instance.createPropData(loot, true);
      return propData ? [{ Floor: row.Floor, Index, propData }] : [];
    });
  }
  getIsInRange(round: number): boolean {
    return !!this.rounds && this.rounds.Min <= round && round <= this.rounds.Max;
  }
}

export class CrazyLotteryConfigManager extends Singleton<CrazyLotteryConfigManager>() {
  private readonly byActivity = new Map<number, CrazyLotteryConfigData[]>();

  /** The floors of a round, the highest first. */
  getCrazyLotteryListByParams(activityID: number, round: number): CrazyLotteryConfigData[] {
    let floors = this.byActivity.get(activityID);
    if (!floors?.length) {
      const rows = ConfigModule.getConfigAry('CrazyLottery')?.filter(row => row.ActivityID === activityID) ?? [];
      floors = rows.map(row => new CrazyLotteryConfigData(row));
      this.byActivity.set(activityID, floors);
    }
    return floors.filter(floor => floor.getIsInRange(round)).sort((a, b) => b.Floor - a.Floor);
  }
}
