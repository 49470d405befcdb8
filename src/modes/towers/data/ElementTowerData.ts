import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseTowerData } from './BaseTowerData';

const { ELEMENT_TOWER_STATUS_TYPE_INIT, ELEMENT_TOWER_STATUS_TYPE_TRUCE } = pb.ELEMENT_TOWER_STATUS_TYPE;

/** The element tower that is open now, one of seven. */
export class ElementTowerData extends BaseTowerData {
  readonly currentTowerType = pb.TOWER_TYPE.TOWER_TYPE_ELEMENT;
  readonly mapType = pb.MAP_TYPE.MAP_TYPE_ELEMENT_TOWER;
  elementTowerStatusType: pb.ELEMENT_TOWER_STATUS_TYPE = ELEMENT_TOWER_STATUS_TYPE_INIT;
  /** When `elementTowerStatusType` ends. */
  elementTowerStatusTime = 0;
  /** The floor at which the climb has to stop for now; 0 if it can go on. */
  limitFloor = 0;
  floorDetailDatas: readonly pb.ElementTowerFloorDetailInfo[] = [];

  getQuitTowerContent(): string {
    return Formatter.formatText(languages.element_tower_quit_battle_tip, this.getTowerName());
  }

  getTowerSetTeamTittleName(): string {
    return Formatter.formatText(languages.element_tower_select_team_tittle, this.getTowerName());
  }

  getCurrencyName(): string {
    return `ElementTower${this.elementTowerType}`;
  }

  get isInTruce(): boolean {
    return this.elementTowerStatusType === ELEMENT_TOWER_STATUS_TYPE_TRUCE;
  }

  override get isResting(): boolean {
    return this.isClose || this.isInTruce;
  }

  initData(info: pb.ElementTowerInfo | null): void {
    if (!info) return;
    // The cached box belongs to another tower, even if the floor is the same.
    if (info.ElementTowerType !== this.elementTowerType) this.towerNextBoxFloor = 0;
    this.elementTowerType = info.ElementTowerType;
    this.elementTowerStatusType = info.ElementTowerStatusType;
    this.elementTowerStatusTime = info.ElementTowerStatusTime;
    this.takeTower(info, info.FloorInfo);
    this.updateLimitFloor(info);
  }

  updateOpenRewardBoxData(info: pb.ElementTowerInfo | null): void {
    if (!info) return;
    this.takeOpenedBox(info, info.FloorInfo);
    this.updateLimitFloor(info);
  }

  private updateLimitFloor(info: pb.ElementTowerInfo): void {
    this.isClose = info.IsClose;
    this.limitFloor = info.LimitFloor;
    this.floorDetailDatas = info.FloorDetailInfos;
  }
}
