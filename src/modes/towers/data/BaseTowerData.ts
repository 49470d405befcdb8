import { BaseData } from '#framework/base/BaseData';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import type { TowerBattleData } from './TowerBattleData';
import { TowerItemData, towerName } from './TowerItemData';
import { TOWER_LOSE_JUMP_TYPE } from './TrialTowerConst';

type TowerInfo = pb.TrialTowerInfo | pb.ElementTowerInfo;

const SHOWN_FLOORS = 5;

/** How the player stands in a tower. */
export abstract class BaseTowerData extends BaseData {
  abstract readonly currentTowerType: pb.TOWER_TYPE;
  abstract readonly mapType: pb.MAP_TYPE;
  /** None for the trial tower. */
  elementTowerType: pb.ELEMENT_TOWER_TYPE = pb.ELEMENT_TOWER_TYPE.ELEMENT_TOWER_TYPE_INIT;
  isClose = false;
  /** The next floor to fight, or a treasure floor whose box is still to open. */
  currentFloor = 0;
  /** Filled anew in place: who holds it sees the next floor through it. */
  currentTowerItemData: TowerItemData | undefined;
  isMaxFloor = false;
  /** The floors around the current one, the highest first. */
  towerMainItemDatas: readonly TowerItemData[] = [];
  towerCouponData: pb.TowerCouponInfo | null = null;
  towerLastBoxFloor = 0;
  towerNextBoxFloor = 0;
  nextBoxFloorPropDatas: readonly BasePropData[] = [];
  currentAttackHeroUnitIDs: readonly number[] = [];
  currentMinePower = 0;
  currentBattleData: TowerBattleData | undefined;

  // What the result of a fight leaves for the tower's page.
  lastFightIsWin = false;
  autoFightFloor = 0;
  lastLoseJumpType: TOWER_LOSE_JUMP_TYPE = TOWER_LOSE_JUMP_TYPE.INIT;

  abstract getQuitTowerContent(): string;
  abstract getTowerSetTeamTittleName(): string;
  /** The profile of the top bar. */
  abstract getCurrencyName(): string;

  getTowerName(): string {
    return towerName(this.elementTowerType);
  }

  /** No fight can begin for now. */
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

  /** The list of floors stays, so that the climb can be played on it. */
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
