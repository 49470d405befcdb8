import { AttributeData } from '#battle/units/attributes/AttributeData';
import type { AttrEntry } from '#battle/units/attributes/AttributeUtility';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { CostManager } from '#items/loot/CostManager';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { BaseExclusiveEquipmentData, type ExclusivePiece } from './model/BaseExclusiveEquipmentData';
import { type HeroBreakRow, HeroConfigManager } from './model/HeroConfigManager';
import { HeroElementAwakeData } from './model/HeroElementAwakeData';
import { HeroAwakeSkillData, HeroSkillData } from './model/HeroSkillData';

type Absent = null | undefined;
export type Costs = readonly BasePropData[];

const logger = new Logger('HeroData');
const recordsOf = (costs: readonly pb.Cost[] | Absent): Costs => CostManager.Instance.createPropDataListWithCostListConfig(costs);
const stockOf = (cost: BasePropData): number => PropModule.Instance.getConsumePropCount(cost.getPropID());
export const isShort = (cost: BasePropData): boolean => stockOf(cost) < cost.getPropCount();
const team = () => services.TeamModule.Data;

/** A hero's table rows, the player's own progress as last sent by the server, and values derived from both. */
export class HeroData {
  readonly UnitID: number;
  readonly HeroConfig: ConfigRow<'HeroList'>;
  readonly HeroSkillData = new HeroSkillData();
  readonly HeroAwakeSkillData = new HeroAwakeSkillData();
  ResID: number;

  Level = 0;
  Star = 0;
  AwakeLevel = 0;
  PowerVal = 0;
  DaemonID = 0;
  /** Unit id of the hero who assists this one; 0 for none. */
  AssistHeroID = 0;
  /** Unit id of the hero whom this one assists; 0 for none. */
  ToAssistHeroID = 0;
  /** The conditions, costs and gains of the next level. */
  NextLevelConfig = new pb.HeroLevelConfig();
  /** The conditions, costs and gains of the next star. */
  NextStartConfig = new pb.HeroStarConfig();
  NextAwakeConfig = new pb.HeroAwakeConfig();
  /** The hero's attributes; undefined until the server has sent them. */
  AttributeData: AttributeData | undefined;
  /** True if attributes and passive skills have to be fetched before they are shown. */
  IsRichInfoDirty = true;

  IsOwn = false;
  /** True if the hero is in the world's line-up. */
  IsSelected = false;
  IsLeader = false;

  private levelBreakIndex = 0;
  private starBreakIndex = 0;
  private levelBreak: HeroBreakRow | undefined;
  private starBreak: HeroBreakRow | undefined;
  private levelCosts: Costs = [];
  private starCosts: Costs = [];
  private levelBreakCosts: Costs = [];
  private starBreakCosts: Costs = [];
  private buffIDs: number[] = [];
  private readonly passiveSkillIDs: number[] = [];
  private elementAwake: HeroElementAwakeData | undefined;
  private exclusive: BaseExclusiveEquipmentData | undefined;
  private newHeroGetTime = 0;

  constructor(unitID: number) {
    const row = UnitConfigManager.Instance.getHeroConfig(unitID);
    if (!row) throw new Error(`hero ${unitID} has no row in HeroList`);
    this.UnitID = unitID;
    this.HeroConfig = row;
    this.ResID = row.ResID;
  }

  /** Creates a hero's record. Returns undefined for heroes without a table row, whom a newer server may send. */
  static tryCreate(unitID: number): HeroData | undefined {
    if (UnitConfigManager.Instance.getHeroConfig(unitID)) return new HeroData(unitID);
    logger.error(`hero ${unitID} has no row in HeroList`);
    return undefined;
  }

  get HeroName(): string {
    return languages[`hero_name_${this.UnitID}`];
  }
  get Quality(): pb.HERO_QUALITY {
    return this.HeroConfig.QualityType;
  }
  get AttrType(): pb.HERO_ATTRIBUTE_TYPE {
    return this.HeroConfig.AttributeType;
  }
  get Position(): pb.HERO_POSITION {
    return this.HeroConfig.PositionType[0] ?? pb.HERO_POSITION.HERO_POSITION_INIT;
  }
  get Feature(): pb.HERO_FEATURE {
    return this.HeroConfig.FeatureType[0] ?? pb.HERO_FEATURE.HERO_FEATURE_INIT;
  }

  // --- data from the server

  updateWithBriefInfo(info: pb.BriefHeroInfo | Absent): void {
    if (!info) return;
    this.PowerVal = info.Power;
    this.Level = info.Level;
    this.Star = info.Star;
    this.AwakeLevel = info.AwakeLevel;
    this.DaemonID = info.DaemonID;
    this.levelBreakIndex = info.LevelBreakIndex;
    this.starBreakIndex = info.StarBreakIndex;
    this.NextLevelConfig = info.NextLevelConfig ?? new pb.HeroLevelConfig();
    this.NextStartConfig = info.NextStartConfig ?? new pb.HeroStarConfig();
    this.NextAwakeConfig = info.NextAwakeConfig ?? new pb.HeroAwakeConfig();
    this.AssistHeroID = info.AssistHeroID;
    this.ToAssistHeroID = info.ToAssistHeroID;
    if (info.NextLevelConfig) this.levelCosts = recordsOf(info.NextLevelConfig.UpgradeCost);
    if (info.NextStartConfig) this.starCosts = recordsOf(info.NextStartConfig.UpgradeCost);
    this.levelBreak = HeroConfigManager.Instance.getHeroLevelBreakConfig(this.UnitID, this.levelBreakIndex + 1);
    this.starBreak = HeroConfigManager.Instance.getHeroStarBreakConfig(this.UnitID, this.starBreakIndex + 1);
    this.levelBreakCosts = recordsOf(this.levelBreak?.BreakCosts);
    this.starBreakCosts = recordsOf(this.starBreak?.BreakCosts);
    this.IsRichInfoDirty = true;
    this.HeroSkillData.init(this.Level, this.HeroConfig.HeroSkills);
    this.HeroAwakeSkillData.init(this.AwakeLevel, this.HeroConfig.HeroAwakeSkills);
    this.buffIDs = info.BuffIDs;
    this.updateElementAwakeInfo(info.AwakeModuleInfo);
    this.updateExclusiveEquipmentInfo(info.ExclusiveEquipmentBaseInfo);
  }
  updateWithRichInfo(info: pb.RichHeroInfo, resetAttributes = false): void {
    this.updateWithBriefInfo(info.BriefHeroInfo);
    this.updateAttrInfos(info.AttrInfos, resetAttributes);
    this.updatePassiveSkillInfos(info.PassiveSkillInfos);
    this.IsRichInfoDirty = false;
  }
  /** Updates attributes. With `reset`, removes the types that the list doesn't have; otherwise, those keep their values. */
  updateAttrInfos(infos: readonly AttrEntry[] | Absent, reset = false): void {
    if (!infos) return;
    if (reset || !this.AttributeData) this.AttributeData = new AttributeData();
    for (const { AttrType, Value } of infos) this.AttributeData.setAttrItemValue(AttrType, Value);
  }
  updatePassiveSkillInfos(infos: readonly Pick<pb.PassiveSkillInfo, 'SkillID'>[] | Absent): void {
    this.passiveSkillIDs.length = 0;
    for (const { SkillID } of infos ?? []) if (SkillID) this.passiveSkillIDs.push(SkillID);
  }
  updateElementAwakeInfo(info: pb.AwakeModuleInfo | Absent): void {
    if (info) (this.elementAwake ??= new HeroElementAwakeData()).init(info);
  }
  updateExclusiveEquipmentInfo(info: pb.ExclusiveEquipmentBaseInfo | Absent): void {
    (this.exclusive ??= new BaseExclusiveEquipmentData()).init(info);
  }
  updateExclusiveEquipmentWithPropData(piece: ExclusivePiece | Absent): void {
    (this.exclusive ??= new BaseExclusiveEquipmentData()).initWithPropData(piece);
  }

  /** Number of level breaks that the hero has made. */
  getLevelBreakIndex(): number {
    return this.levelBreakIndex;
  }
  /** Number of star breaks that the hero has made. */
  getStarBreakIndex(): number {
    return this.starBreakIndex;
  }
  getBuffIDs(): number[] {
    return this.buffIDs;
  }
  getPassiveSkillIDs(): readonly number[] {
    return this.passiveSkillIDs;
  }
  getHeroElementAwakeData(): HeroElementAwakeData | undefined {
    return this.elementAwake;
  }
  getBaseExclusiveEquipmentData(): BaseExclusiveEquipmentData | undefined {
    return this.exclusive;
  }

  // --- its place in the team

  setLeader(isLeader: boolean): void {
    this.IsLeader = isLeader;
  }
  setSelected(isSelected: boolean): void {
    this.IsSelected = isSelected;
  }
  setIsOwn(isOwn: boolean): this {
    this.IsOwn = isOwn;
    return this;
  }
  /** Time (Unix seconds) at which the hero joined; 0 once the player has looked at the hero, -1 if lined up automatically. */
  getNewHeroGetTime(): number {
    return this.newHeroGetTime;
  }
  setNewHeroGetTime(time: number): void {
    this.newHeroGetTime = time;
  }

  // --- costs

  getLevelUpgradeConsume(): Costs {
    return this.levelCosts;
  }
  getStarUpgradeConsume(): Costs {
    return this.starCosts;
  }
  getLevelBreakConsume(): Costs {
    return this.levelBreakCosts;
  }
  getStarBreakConsume(): Costs {
    return this.starBreakCosts;
  }
  /** The next level's cost in items of a type; undefined if there is none. */
  getUpgradeConsumeByPropType(type: pb.PROP_TYPE): BasePropData | undefined {
    return this.levelCosts.find(cost => cost.getPropType() === type);
  }
  getUpgradeConsumeByPropID(id: number): BasePropData | undefined {
    return this.levelCosts.find(cost => cost.getPropID() === id);
  }
  /** Number of clips that the next level requires. At least 1, since a progress bar divides by it. */
  get CurLvlChipMax(): number {
    return this.clipCost?.getPropCount() || 1;
  }
  /** Number of the hero's clips that the player has. */
  get CurChip(): number {
    return this.clipCost ? stockOf(this.clipCost) : 0;
  }
  private get clipCost(): BasePropData | undefined {
    return this.getUpgradeConsumeByPropType(pb.PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP);
  }

  // --- whether the hero can grow

  checkUpgradeAble(): boolean {
    return this.checkUpgradeLevelAble() || this.checkUpgradeStarAble() || this.checkLevelBreakAble() || this.checkStarBreakAble();
  }
  checkUpgradeLevelAble(): boolean {
    return this.Level < team().MaxHeroLevel && this.canPay(this.levelCosts) && this.Star >= this.NextLevelConfig.StarLimit;
  }
  checkUpgradeStarAble(): boolean {
    return this.canPay(this.starCosts) && this.Level >= this.NextStartConfig.LevelLimit;
  }
  checkLevelBreakAble(): boolean {
    return this.isMeetLevelBreakCondition() && this.checkLevelIsMeetTeamCondition() && this.canPay(this.levelBreakCosts);
  }
  checkStarBreakAble(): boolean {
    return this.isMeetStarBreakCondition() && this.checkStarIsMeetTeamCondition() && this.canPay(this.starBreakCosts);
  }
  /** Whether the team's first break is due or has been made. Until then, heroes have no breaks either. */
  isAbleShowTeamBreak(): boolean {
    return team().getLevelBreakIndex() > 0 || team().isAbleToShowLevelBreak();
  }
  /** Whether the hero has to make a break before the next level. */
  isMeetLevelBreakCondition(): boolean {
    return this.isAtBreak(this.levelBreak, this.NextLevelConfig);
  }
  /** Whether the hero has to make a break before the next star. */
  isMeetStarBreakCondition(): boolean {
    return this.isAtBreak(this.starBreak, this.NextStartConfig);
  }
  /** Whether the team's level and breaks allow the hero's next level break. */
  checkLevelIsMeetTeamCondition(): boolean {
    return this.teamAllows(this.levelBreak);
  }
  /** Whether the team's level and breaks allow the hero's next star break. */
  checkStarIsMeetTeamCondition(): boolean {
    return this.teamAllows(this.starBreak);
  }

  private canPay(costs: Costs): boolean {
    return this.IsOwn && !costs.some(isShort);
  }
  private isAtBreak(next: HeroBreakRow | undefined, { IsMax, BreakLimit }: pb.HeroLevelConfig | pb.HeroStarConfig): boolean {
    return !!next && IsMax && next.BreakIndex <= BreakLimit && this.isAbleShowTeamBreak();
  }
  private teamAllows(next: HeroBreakRow | undefined): boolean {
    return !!next && this.Level < team().MaxHeroLevel && team().getLevelBreakIndex() >= next.TeamLevelBreakLimit;
  }
}
