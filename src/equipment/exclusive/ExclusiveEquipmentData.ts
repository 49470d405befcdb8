import { PassiveSkillData } from '#battle/skills/passive/PassiveSkillData';
import { BaseData } from '#framework/base/BaseData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { rankedBy } from '#framework/util/rankedBy';
import type { HeroData } from '#heroes/team/HeroData';
import type { pb } from '#protocol/pb';
import { RecordsById } from '../RecordsById';
import { BaseUpgradeChestData } from './chest/BaseUpgradeChestData';
import { ExclusiveEquipmentPropData, ExclusiveEquipmentUpgradeData } from './ExclusiveEquipmentPropData';

type Absent = null | undefined;
type Info = pb.ExclusiveEquipmentPropInfo;
/** A cell of the grid; null for an empty one. */
export type Cell = ExclusiveEquipmentPropData | null;

export const GRID_COLUMNS = 4;

export function inWholeRows(pieces: readonly ExclusiveEquipmentPropData[]): Cell[] {
  return Array.from({ length: Math.ceil(pieces.length / GRID_COLUMNS) * GRID_COLUMNS }, (_, i) => pieces[i] ?? null);
}

/** The unit id of the piece that the hero wears; 0 for none. */
export const wornPieceID = (hero: HeroData): number => hero.getBaseExclusiveEquipmentData()?.getUnitID() ?? 0;

/** The player's exclusive pieces, cached replies about them, and the guild's chest. */
export class ExclusiveEquipmentData extends BaseData {
  readonly records = new RecordsById<Info, ExclusiveEquipmentPropData>({
    idOf: info => info.UnitID,
    make: info => new ExclusiveEquipmentPropData().init(info),
    refill: (piece, info) => piece.init(info),
  });
  private equipmnetPropDatas: Cell[] | undefined;
  private readonly upgradeDataMap = new Map<number, ExclusiveEquipmentUpgradeData>();
  private readonly skillInfoMap = new Map<number, PassiveSkillData[]>();
  private upgradeChestData: BaseUpgradeChestData | undefined;
  private flagHeroData: HeroData | undefined;
  private isPropDatasDirty = false;
  private isUpgradeChestDirty = false;

  // --- the bag

  initEquipmnetPropDatas(infos: readonly Info[]): void {
    this.records.replaceAll(infos);
    this.equipmnetPropDatas = inWholeRows([...this.records.all.values()]);
  }

  /** The pieces in the server's order, followed by empty cells that complete the last row. Undefined until they are loaded. */
  getEquipmnetPropDatas(): readonly Cell[] | undefined {
    return this.equipmnetPropDatas;
  }
  getEquipmentPropData(unitID: number): ExclusiveEquipmentPropData | undefined {
    return this.records.all.get(unitID);
  }
  getIsPropDatasDirty(): boolean {
    return this.isPropDatasDirty;
  }

  setIsPropDatasDirty(isDirty: boolean): void {
    this.isPropDatasDirty = isDirty;
    if (isDirty) this.records.touch();
  }

  /** The hero whose window shows the pieces. */
  getFlagHeroData(): HeroData | undefined {
    return this.flagHeroData;
  }
  setFlagHeroData(hero: HeroData): void {
    this.flagHeroData = hero;
  }

  /** The pieces that the hero of `getFlagHeroData` can wear. */
  getEffectEquipmentPropDatas(): ExclusiveEquipmentPropData[] {
    return [...this.records.all.values()].filter(piece => piece.checkCanEquiped(this.flagHeroData));
  }

  /** Sorts the cells in place, with empty cells last. */
  sortEquipmentDatas(cells: Cell[], hero: HeroData): Cell[] {
    return cells.sort(
      rankedBy<Cell>(
        piece => !!piece,
        piece => piece?.getUnitID() === wornPieceID(hero),
        piece => !!piece?.checkCanEquiped(hero),
        piece => piece?.getPropQuality() ?? 0,
        piece => piece?.getLevel() ?? 0,
      ),
    );
  }

  // --- cached replies

  getUpgradeData(unitID: number): ExclusiveEquipmentUpgradeData | undefined {
    return this.upgradeDataMap.get(unitID);
  }

  setUpgradeData(unitID: number, info: pb.ExclusiveEquipmentUpgradeInfo | Absent): ExclusiveEquipmentUpgradeData | undefined {
    if (!unitID || !info) return undefined;
    const upgrade = this.getUpgradeData(unitID) ?? new ExclusiveEquipmentUpgradeData();
    this.upgradeDataMap.set(unitID, upgrade);
    return upgrade.init(info);
  }

  dropUpgradeDatas(): void {
    this.upgradeDataMap.clear();
  }

  /** All levels of a skill; undefined until they are fetched. */
  getPassiveSkillDatas(skillID: number): readonly PassiveSkillData[] | undefined {
    return this.skillInfoMap.get(skillID);
  }

  setPassiveSkillDatas(skillID: number, infos: readonly pb.PassiveSkillInfo[]): readonly PassiveSkillData[] | undefined {
    if (!skillID || !infos.length) return undefined;
    const levels = infos.map(info => {
      const level = new PassiveSkillData();
      level.init(info);
      return level;
    });
    this.skillInfoMap.set(skillID, levels);
    return levels;
  }

  // --- the chest

  getUpgradeChestData(): BaseUpgradeChestData | undefined {
    return this.upgradeChestData;
  }

  updateUpgradeChestData(info: pb.UpgradeChestInfo | Absent): BaseUpgradeChestData | undefined {
    return info ? (this.upgradeChestData ??= new BaseUpgradeChestData()).init(info) : undefined;
  }

  getIsUpgradeChestDirty(): boolean {
    return this.isUpgradeChestDirty;
  }
  setIsUpgradeChestDirty(isDirty: boolean): void {
    this.isUpgradeChestDirty = isDirty;
  }

  /** The experience that the pool needs to leave a level. */
  getUpgradeChestPoolLevelExp(poolLevel: number): number {
    return ConfigModule.getConfigAry('ExEquipUpgradeChestPoolLevel')?.find(row => row.PoolLevel === poolLevel)?.Exp ?? 0;
  }

  getUpgradeChestConstConfig(): ConfigRow<'ExEquipUpgradeChestConst'> | undefined {
    return ConfigModule.getConfigAry('ExEquipUpgradeChestConst')?.at(0);
  }
}
