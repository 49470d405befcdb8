import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { lockPrefixes } from './TrialTowerConst';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_ABLE } = pb.AVAILABLE_TYPE;

/** One floor of either tower. Only the current one has more data than its number. */
export class TowerItemData {
  floor: number;
  /** None for the trial tower. */
  elementTowerType: pb.ELEMENT_TOWER_TYPE;
  config = new pb.TowerFloorConfig();
  floorRewardState: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  /** True while the floor is still drawn as locked. The animation of the climb unlocks it. */
  useLockState = false;
  /** True for a floor that was just won, until the animation of the climb marks it as passed. */
  strightDisablePassNode = false;

  constructor(floor = 0, elementTowerType: pb.ELEMENT_TOWER_TYPE = pb.ELEMENT_TOWER_TYPE.ELEMENT_TOWER_TYPE_INIT) {
    this.floor = floor;
    this.elementTowerType = elementTowerType;
  }

  init(config: pb.TowerFloorConfig, state: pb.AVAILABLE_TYPE): void {
    this.config = config;
    this.floor = config.Floor;
    this.elementTowerType = config.ElementTowerType;
    this.floorRewardState = state;
  }

  get isTreasure(): boolean {
    return this.config.FloorType === pb.TRIAL_TOWER_FLOOR_TYPE.TRIAL_TOWER_FLOOR_TYPE_TREASURE;
  }

  get hasBoxToOpen(): boolean {
    return this.isTreasure && this.floorRewardState === AVAILABLE_TYPE_ABLE;
  }

  getFightCost(): pb.Cost | undefined {
    return this.config.Costs[0];
  }

  /** Whether the player can pay for the fight. A floor without a price can't be fought. */
  isCostEnough(toast = true, getWay = true): boolean {
    const cost = this.getFightCost();
    return !!cost && PropModule.Instance.isEnough(cost.PropID, cost.Value, toast, getWay);
  }

  /** The name of the tower, shown in place of an enemy's name. */
  getEnemyName(): string {
    return towerName(this.elementTowerType);
  }

  /** The prefix of the lock's animation names. Undefined for an unknown tower, whose floors have no lock. */
  getElementTowerSpineTittle(): string | undefined {
    return lockPrefixes[this.elementTowerType];
  }

  getIdleLockSpineName(): string | undefined {
    return this.getElementTowerSpineTittle()?.concat('_lock');
  }

  getUnlockSpineName(): string | undefined {
    return this.getElementTowerSpineTittle()?.concat('_Unlock');
  }
}

export const towerName = (type: pb.ELEMENT_TOWER_TYPE): string =>
  type ? (languageRawGet(`element_tower_name_${type}`) ?? '') : languages.trial_tower_name;
export const floorLabel = (floor: number): string => Formatter.formatText(languages.trial_tower_layer_tip, floor);
