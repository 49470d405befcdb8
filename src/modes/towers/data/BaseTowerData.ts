import { BaseData } from '#framework/base/BaseData';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { TowerBattleData } from './TowerBattleData';
import { TowerItemData, towerName } from './TowerItemData';
import { TOWER_LOSE_JUMP_TYPE } from './TrialTowerConst';

type TowerInfo = pb.TrialTowerInfo | pb.ElementTowerInfo;

const SHOWN_FLOORS = 5;

/** The player's progress in a tower. */
export abstract class BaseTowerData extends BaseData {
  abstract readonly currentTowerType: pb.TOWER_TYPE;
  abstract readonly mapType: pb.MAP_TYPE;
  /** None for the trial tower. */
  elementTowerType: pb.ELEMENT_TOWER_TYPE = pb.ELEMENT_TOWER_TYPE.ELEMENT_TOWER_TYPE_INIT;
  /** True while the server allows no fights. */
  isClose = false;
  /** The next floor to fight, or a treasure floor whose box is still to open. */
  currentFloor = 0;
  /** The current floor. The same record is reused for the next floor. */
  currentTowerItemData: TowerItemData | undefined;
  isMaxFloor = false;
  /** The floors around the current one, the highest first. */
  towerMainItemDatas: readonly TowerItemData[] = [];
  towerCouponData: pb.TowerCouponInfo | null = null;
  /** The nearest treasure floor below the current floor. */
  towerLastBoxFloor = 0;
  towerNextBoxFloor = 0;
  nextBoxFloorPropDatas: readonly BasePropData[] = [];
  currentAttackHeroUnitIDs: readonly number[] = [];
  /** The power of the player's line-up. */
  currentMinePower = 0;
  currentBattleData: TowerBattleData | undefined;

  // The next three are set by the result of a fight, for the tower's page.
  lastFightIsWin = false;
  /** The floor whose fight the page starts by itself; 0 for none. */
  autoFightFloor = 0;
  lastLoseJumpType: TOWER_LOSE_JUMP_TYPE = TOWER_LOSE_JUMP_TYPE.INIT;

  abstract getQuitTowerContent(): string;
  abstract getTowerSetTeamTittleName(): string;
  /** The key of the top bar's currencies. */
  abstract getCurrencyName(): string;

  getTowerName(): string {
    return towerName(this.elementTowerType);
  }

  /** True if no fight can begin now. */
  get isResting(): boolean {
    return this.isClose;
  }

  setAttackHeroUnitIDs(ids: readonly number[], power: number): void {
    this.currentAttackHeroUnitIDs = ids;
    this.currentMinePower = power;
  }

  protected takeTower(info: TowerInfo, config: pb.TowerFloorConfig | null): void {
    const top = Math.max(info.Floor + 2, SHOWN_FLOORS);
    this.towerMainItemDatas = Array.from({ length: SHOWN_FLOORS }, (_, i) => new TowerItemData(top - i, this.elementTowerType));
    this.takeFloor(info, config);
    this.setAttackHeroUnitIDs(info.AttackHeroUnitIDs, info.Power);
  }

  /** Updates the floor after a box was opened. The list of floors stays as it is, so that the climb can be animated on it. */
  protected takeOpenedBox(info: TowerInfo, config: pb.TowerFloorConfig | null): void {
    const opened = this.listed(this.currentFloor);
    if (opened) opened.floorRewardState = pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE;
    this.takeFloor(info, config);
  }

  private listed(floor: number): TowerItemData | undefined {
    return this.towerMainItemDatas.find(item => item.floor === floor);
  }

  private takeFloor(info: TowerInfo, config: pb.TowerFloorConfig | null): void {
    this.currentFloor = info.Floor;
    if (config)
      for (const item of [(this.currentTowerItemData ??= new TowerItemData()), this.listed(info.Floor)])
        item?.init(config, info.FloorRewardState);
    this.isMaxFloor = info.IsMaxFloor;
    this.towerCouponData = info.CouponInfo ?? this.towerCouponData;
    this.towerLastBoxFloor = info.LastBoxFloor;
    void this.updateBoxFloorPropDatas(info);
  }

  private async updateBoxFloorPropDatas({ NextBoxFloor, NextBoxFloorLoots }: TowerInfo): Promise<void> {
    if (NextBoxFloor === this.towerNextBoxFloor) return;
    this.towerNextBoxFloor = NextBoxFloor;
    this.nextBoxFloorPropDatas = [];
    const props = await RewardManager.Instance.getPropDatasByLootsWithSendMsg(NextBoxFloorLoots);
    if (NextBoxFloor === this.towerNextBoxFloor) this.nextBoxFloorPropDatas = props;
  }
}
