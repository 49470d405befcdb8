import { AttributeData } from '#battle/units/attributes/AttributeData';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import type { HeroData } from '#heroes/team/HeroData';
import { type ExclusivePiece, exclusiveQualityPath } from '#heroes/team/model/BaseExclusiveEquipmentData';
import { HeroUtils } from '#heroes/team/model/HeroUtils';
import { pb } from '#protocol/pb';

type Absent = null | undefined;

/** An exclusive piece at one level and stage. A unit id of 0 means that there is no piece. */
export class ExclusiveEquipmentPropData implements ExclusivePiece {
  private info = new pb.ExclusiveEquipmentPropInfo();
  private attrData = new AttributeData();
  private equipedHeroUnitID = 0;
  /** Whether the player has selected the piece. All views that list the piece share this, and updates from the server keep it. */
  private isSelected = false;

  init(info: pb.ExclusiveEquipmentPropInfo | Absent): this {
    this.info = info ?? new pb.ExclusiveEquipmentPropInfo();
    this.equipedHeroUnitID = this.info.HeroUnitID;
    this.attrData = new AttributeData();
    this.attrData.init(this.info.AttrInfos);
    return this;
  }

  getUnitID(): number {
    return this.info.UnitID;
  }
  /** The id of the item that represents the piece in the bag. */
  getPropClipID(): number {
    return this.info.PropChipID;
  }
  getPropQuality(): pb.PROP_QUALITY {
    return this.info.PropQuality;
  }
  getResID(): number {
    return this.info.ResID;
  }
  getLevel(): number {
    return this.info.Level;
  }
  getStage(): number {
    return this.info.Stage;
  }
  /** The highest level at the piece's stage. */
  getMaxLevel(): number {
    return this.info.MaxLevel;
  }
  getIsMaxLevel(): boolean {
    return this.info.Level >= this.info.MaxLevel;
  }
  /** Whether the piece has the highest stage for its level. */
  getIsMaxStage(): boolean {
    return this.info.Stage >= this.info.MaxStage;
  }
  getAttrData(): AttributeData {
    return this.attrData;
  }
  getAttrConditionInfos(): readonly pb.AttrConditionInfo[] {
    return this.info.AttrConditionInfos;
  }
  getSkillInfos(): readonly pb.PassiveSkillInfo[] {
    return this.info.PassiveSkillInfos;
  }
  /** Unit id of the hero who wears the piece; 0 for none. */
  getEquipedHeroUnitID(): number {
    return this.equipedHeroUnitID;
  }
  setEquipedHeroUnitID(unitID: number): void {
    this.equipedHeroUnitID = unitID;
  }
  getIsSelected(): boolean {
    return this.isSelected;
  }
  setIsSelected(isSelected: boolean): void {
    this.isSelected = isSelected;
  }

  // --- pictures and texts

  getPropQualityPath(): string {
    return exclusiveQualityPath(this.info.PropQuality);
  }
  getTexturePath(): string {
    return `System/ExclusiveEquipIcon/${this.info.ResID}`;
  }
  getEquipedHeroIconPath(): string {
    return ResourceConst.HERO_ICON_TEXTURE_PATH + this.equipedHeroUnitID;
  }
  getEquipedHeroName(): string {
    return this.equipedHeroUnitID ? languages[`hero_name_${this.equipedHeroUnitID}`] : '';
  }
  getName(): string {
    return languages[`exclusive_prop_name_${this.info.UnitID}`];
  }
  /** The common name of the piece's skills. */
  getSkillName(): string {
    return languages[`exclusive_equip_skill_name_${this.info.UnitID}`];
  }
  /** The level and the highest level at this stage, such as "Lv.5/20". */
  getLevelStr(): string {
    return `${this.getCurrentLevelStr()}/${this.info.MaxLevel}`;
  }
  getCurrentLevelStr(): string {
    return languages.level_txt + this.info.Level;
  }

  getNormalLevelStr(): string {
    return this.getCurrentLevelStr();
  }

  // --- wearing

  /** Whether the hero can wear the piece, even if another hero wears it now. */
  checkCanEquiped(hero: HeroData | Absent): boolean {
    return !this.unmetCondition(hero);
  }

  /** The condition that the hero doesn't meet; undefined if the hero can wear the piece. */
  getLimitEquipDesc(hero: HeroData | Absent): string | undefined {
    const unmet = this.unmetCondition(hero);
    return unmet && Utils.getConditionEffectDesc(unmet.ConditionType, unmet.Value);
  }

  private unmetCondition(hero: HeroData | Absent): pb.AttrConditionInfo | undefined {
    return hero
      ? this.getAttrConditionInfos().find(({ ConditionType, Value }) => !HeroUtils.isConditionEffect(ConditionType, Value, hero))
      : undefined;
  }
}

/** A piece at its next level and at its next stage, with the costs of both. */
export class ExclusiveEquipmentUpgradeData {
  private readonly currentExclusiveEquipmentPropData = new ExclusiveEquipmentPropData();
  private readonly nextLevelExclusiveEquipmentPropData = new ExclusiveEquipmentPropData();
  private readonly nextStageExlcusiveEquipmentPropData = new ExclusiveEquipmentPropData();
  private upgradeLevelCosts: readonly pb.Cost[] = [];
  private surmountCosts: readonly pb.Cost[] = [];

  init(info: pb.ExclusiveEquipmentUpgradeInfo): this {
    this.currentExclusiveEquipmentPropData.init(info.ExclusiveEquipmentPropInfo);
    this.nextLevelExclusiveEquipmentPropData.init(info.NextLevelExclusiveEquipmentPropInfo);
    this.nextStageExlcusiveEquipmentPropData.init(info.NextStageExclusiveEquipmentPropInfo);
    this.upgradeLevelCosts = info.UpgradeLevelCosts;
    this.surmountCosts = info.SurmountCosts;
    return this;
  }

  getCurrentExclusiveEquipmentPropData(): ExclusiveEquipmentPropData {
    return this.currentExclusiveEquipmentPropData;
  }
  getNextLevelExclusiveEquipmentPropData(): ExclusiveEquipmentPropData {
    return this.nextLevelExclusiveEquipmentPropData;
  }
  getNextStageExclusiveEquipmentPropData(): ExclusiveEquipmentPropData {
    return this.nextStageExlcusiveEquipmentPropData;
  }
  getUpgradeLevelCosts(): readonly pb.Cost[] {
    return this.upgradeLevelCosts;
  }
  getSurmountCosts(): readonly pb.Cost[] {
    return this.surmountCosts;
  }
  getUpgradeLevelCost(): pb.Cost | undefined {
    return this.upgradeLevelCosts.at(0);
  }
  getSurmountCost(): pb.Cost | undefined {
    return this.surmountCosts.at(0);
  }
}
