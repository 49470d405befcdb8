import type { ConfigRow } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { blessIconPath, blessQualityPath } from '#items/records/GoddessBlessClipPropData';
import { pb } from '#protocol/pb';

const { PROP_QUALITY } = pb;

/** A blessing's attributes at one level and at the next, with the cost of the upgrade. The upgrade from level 0 activates the blessing. */
export class GoddessBlessLevelData {
  goddessBlessingId = 0;
  goddessBlessingLevel = 0;
  /** Attributes that work only while the blessing is equipped. */
  attrInfos: readonly pb.AttrInfo[] = [];
  /** Attributes that work once the blessing is active, equipped or not. */
  collectAttrInfos: readonly pb.AttrInfo[] = [];
  nextAttrInfos: readonly pb.AttrInfo[] = [];
  nextCollectAttrInfos: readonly pb.AttrInfo[] = [];
  upgradeCost: readonly pb.Cost[] = [];

  init(config: pb.GoddessBlessingConfig | null | undefined): void {
    if (!config) return;
    this.goddessBlessingId = config.GoddessBlessingID;
    this.goddessBlessingLevel = config.GoddessBlessingLevel;
    this.attrInfos = config.AttrInfos;
    this.collectAttrInfos = config.CollectAttrInfos;
    this.nextAttrInfos = config.NextAttrInfos;
    this.nextCollectAttrInfos = config.NextCollectAttrInfos;
    this.upgradeCost = config.UpgradeCost;
  }
  getCostConsumeCount(propID: number): number | undefined {
    return this.upgradeCost.find(cost => cost.PropID === propID)?.Value;
  }
}

/** One blessing of the goddess, with its level and whether it is active and equipped. */
export class GoddessBlessItemData {
  private readonly level = new GoddessBlessLevelData();
  private config: ConfigRow<'GoddessBlessingInfo'> | undefined;
  private isActive = false;
  private isEquiped = false;

  init(level: pb.GoddessBlessingConfig, config: ConfigRow<'GoddessBlessingInfo'> | undefined): void {
    this.updateLevel(level);
    this.config = config;
  }
  updateLevel(level: pb.GoddessBlessingConfig): void {
    this.level.init(level);
  }

  getBlessId(): number {
    return this.level.goddessBlessingId;
  }
  getLevel(): number {
    return this.level.goddessBlessingLevel;
  }
  getAttrInfos(): readonly pb.AttrInfo[] {
    return this.level.attrInfos;
  }
  getCollectInfos(): readonly pb.AttrInfo[] {
    return this.level.collectAttrInfos;
  }
  getNextAttrInfos(): readonly pb.AttrInfo[] {
    return this.level.nextAttrInfos;
  }
  getNextCollectAttrInfos(): readonly pb.AttrInfo[] {
    return this.level.nextCollectAttrInfos;
  }
  getIsActive(): boolean {
    return this.isActive;
  }
  setIsActive(isActive: boolean): void {
    this.isActive = isActive;
  }
  getIsEquiped(): boolean {
    return this.isEquiped;
  }
  setIsEquiped(isEquiped: boolean): void {
    this.isEquiped = isEquiped;
  }

  // --- fragments

  getPropClipId(): number {
    return this.config?.ChipPropID ?? 0;
  }
  /** Number of fragments that the player has. */
  getCount(): number {
    return PropModule.Instance.getConsumePropCount(this.getPropClipId());
  }
  /** Number of fragments that the next upgrade costs. */
  getCostCount(): number | undefined {
    return this.level.getCostConsumeCount(this.getPropClipId());
  }
  isTopLevel(): boolean {
    return this.level.nextAttrInfos.length === 0;
  }
  hasEnoughClips(): boolean {
    return this.getCount() >= (this.getCostCount() ?? Number.POSITIVE_INFINITY);
  }
  /** Whether the blessing can be upgraded or, if it is inactive, activated. */
  canLevelUp(): boolean {
    return this.hasEnoughClips() && !this.isTopLevel();
  }

  // --- looks

  getPropName(): string {
    return languages[`goddess_bless_name_${this.getBlessId()}`];
  }
  getQuality(): pb.PROP_QUALITY {
    return this.config?.Quality ?? PROP_QUALITY.PROP_QUALITY_INIT;
  }
  getResID(): number {
    return this.config?.ResID ?? 0;
  }
  getBlessQualityPath(): string {
    return blessQualityPath(this.getQuality());
  }
  getBlessIconPath(): string | null {
    return blessIconPath(this.getResID());
  }
}
