import { BaseData } from '#framework/base/BaseData';
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { firstOf } from '../common/loots';

/** A reward on a floor. */
export interface CrazyLotteryRewardData {
  readonly Floor: number;
  /** The position in the floor's reward list. Requests refer to the reward by it. */
  readonly Index: number;
  readonly propData: BasePropData;
}

/** A floor of the tower. It belongs to a range of rounds. */
export class CrazyLotteryConfigData extends BaseData {
  readonly ActivityID: number;
  readonly Floor: number;
  /** The number of rewards that the player may choose on this floor. */
  readonly RewardCount: number;
  readonly IsFreeLottery: boolean;
  /** The price of a draw that can't make the player fall. */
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

  /** A round's floors, from the highest to the lowest. */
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
