import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { SkillChange } from '#battle/skills/buffs/states/ChangeSkillBuffEffectData';
import type { PassiveSkill } from '#battle/skills/passive/PassiveSkill';
import { SkillFactory } from '#battle/skills/SkillFactory';
import { GameTime } from '#framework/clock/GameTime';
import { BattleTestConst } from '#framework/lists/MainConst';
import { pb } from '#protocol/pb';
import { AttributeUtility, TenThousand } from '../attributes/AttributeUtility';
import { UNIT_MOVE_NORMAL_SPEED } from '../core/UnitConst';
import { AttributeValues } from './AttributeValues';
import type { BattleUnit } from './BattleUnit';
import { type ChangedSkill, SkillSet } from './SkillSet';

const A = pb.ATTR_TYPE;
/** Attack speed at which attack animations play at their normal speed. */
const NORMAL_ASPD = 100;

type Modifier = readonly [type: pb.ATTR_TYPE, amount: number];

/** A fighter's HP, attributes with their temporary bonuses, skills and ranges. */
export class BattleUnitAttribute extends AttributeValues {
  /** Id of the last temporary bonus on any unit. */
  static DynamicAttrID = 0;

  declare protected readonly _unit: BattleUnit;
  /** Range in which the unit searches for targets while it isn't fighting. */
  protected _searchRange = 0;
  /** Range in which the unit searches for targets during a fight. */
  protected _enmityRange = 0;
  /** The farthest that the unit moves away from its start position, or from the team. */
  protected _activeRange = 0;
  protected _auraResID = 0;
  protected _disableBeSurround = false;
  protected readonly skills = new SkillSet((skillID, index) => SkillFactory.Instance.createAtkSkill(this, skillID, index));
  private hp = 0;
  protected _initialMspd = UNIT_MOVE_NORMAL_SPEED;
  protected _initialAspd = NORMAL_ASPD;
  private _silenceCount = 0;
  private _immunityDebuffCount = 0;
  private _transformIndex = 0;
  private readonly _passiveSkillMap = new Map<number, PassiveSkill>();
  private readonly _dynamicAttrMap = new Map<number, Modifier>();
  private _attrLastTriggerTimeMap: Map<pb.ATTR_TYPE, number> | undefined;

  override getUnit(): BattleUnit {
    return this._unit;
  }
  override onReleaseBegin(): void {
    this.skills.resetAll();
    super.onReleaseBegin();
  }

  get AuraResID(): number {
    return this._auraResID;
  }
  /** True for a unit that can't be a target or touch others. */
  get DisableBeSurround(): boolean {
    return this._disableBeSurround;
  }
  /** Number of effects that silence the unit. While silenced, it can only use skills without a cool-down. */
  get SilenceCount(): number {
    return this._silenceCount;
  }
  set SilenceCount(count: number) {
    if (count < 0) console.error('SilenceCount error.');
    this._silenceCount = Math.max(0, count);
  }
  /** Number of effects that make the unit immune to debuffs. */
  get ImmunityDebuffCount(): number {
    return this._immunityDebuffCount;
  }
  set ImmunityDebuffCount(count: number) {
    if (count < 0) console.error('ImmunityDebuffCount error.');
    this._immunityDebuffCount = Math.max(0, count);
  }
  /** Index of the unit's transformation; 0 for none. */
  get TransformIndex(): number {
    return this._transformIndex;
  }
  set TransformIndex(index: number) {
    if (index === this._transformIndex) return;
    this._transformIndex = index;
    this._unit.onTransformIndexChange();
  }

  // --- HP

  getHp(): number {
    return this.hp;
  }
  setHp(hp: number): void {
    this.hp = Math.max(0, hp);
    this._unit.onHpChanged();
  }
  setFullHp(): void {
    this.setHp(this.getMaxHp());
  }
  isAlive(): boolean {
    return this.hp > 0;
  }
  isDeath(): boolean {
    return this.hp <= 0;
  }
  isFullHp(): boolean {
    return this.hp === this.getMaxHp();
  }
  /** Remaining share of the maximum HP, from 0 to 1. */
  getHpPercent(): number {
    const max = this.getMaxHp();
    return max > 0 ? this.hp / max : 0;
  }
  /** Takes damage. */
  oreMagVue(amount: number): void {
    if ((BattleTestConst.HeroLockHP && this._unit.isHero()) || (BattleTestConst.MonsterLockHP && this._unit.isMonster())) return;
    this.setHp(this.hp - amount);
    if (this.hp === 0) this._deathTime = GameTime.getGameTime();
  }
  /** Takes healing. */
  otaHiVau(amount: number): void {
    this.setHp(Math.min(this.hp + amount, this.getMaxHp()));
  }
  override onRespawn(): void {
    this.setFullHp();
    super.onRespawn();
  }

  // --- attributes

  getAtk(): number {
    const atk = this.getAttrItemFV(A.ATTR_TYPE_ATK_VALUE);
    const cheat = BattleTestConst.HeroAtk10000 ? 10000 : BattleTestConst.HeroAtk100 ? 100 : 0;
    return cheat && this._unit.getSourceUnit().isHero() ? atk * cheat : atk;
  }

  /** Adds a temporary bonus. Returns its id for `removeDynamicAttribute`. */
  addDynamicAttribute(type: pb.ATTR_TYPE, value: number): number {
    const id = ++BattleUnitAttribute.DynamicAttrID;
    this._dynamicAttrMap.set(id, this.setDynamicAttribute(type, value));
    return id;
  }
  /** Removes exactly the amount that was added, even if the base value has changed. */
  removeDynamicAttribute(id: number): void {
    const modifier = this._dynamicAttrMap.get(id);
    if (!modifier) {
      console.error('Dynamic ID not found:', id);
      return;
    }
    this._dynamicAttrMap.delete(id);
    this.setDynamicAttribute(modifier[0], -modifier[1]);
  }
  /** Adds to an attribute. Percentages are based on the value without bonuses, so that buffs don't multiply. */
  setDynamicAttribute(type: pb.ATTR_TYPE, value: number): Modifier {
    const target = AttributeUtility.getPercentTargetType(type) ?? type;
    const item = this.getOrAddAttrItem(target);
    const amount = Math.floor(target === type ? value : (item.getValue() * value) / TenThousand);
    const before = item.getFinalValue();
    item.setDynamicValue(item.getDynamicValue() + amount);
    if (target === A.ATTR_TYPE_HP_VALUE) this.keepHpShare(before);
    else if (target === A.ATTR_TYPE_MSPD_VALUE) this._unit.updateMoveSpeed();
    else if (target === A.ATTR_TYPE_ASPD_VALUE) this._unit.getUnitController().updateAtkSpeed();
    return [target, amount];
  }
  /** Keeps the share of remaining HP when the maximum changes. A living unit keeps at least 1 HP. */
  private keepHpShare(formerMax: number): void {
    if (formerMax > 0) this.setHp(Math.max(this.hp > 0 ? 1 : 0, Math.floor((this.hp * this.getMaxHp()) / formerMax)));
  }
  /** Removes all temporary bonuses. */
  resetAttr(): void {
    this._dynamicAttrMap.clear();
    for (const item of this.AttrMap.values()) item.reset();
  }

  /** Map time at which a special attribute last triggered; 0 for never. */
  getAttrLastTriggerTime(type: pb.ATTR_TYPE): number {
    return this._attrLastTriggerTimeMap?.get(type) ?? 0;
  }
  setAttrLastTriggerTime(type: pb.ATTR_TYPE, time: number): void {
    (this._attrLastTriggerTimeMap ??= new Map()).set(type, time);
  }

  // --- speeds and ranges

  /** Stores the current speeds as those at which animations play at their normal speed. */
  protected recordInitialSpeeds(): void {
    this._initialMspd = this.getMspd();
    this._initialAspd = this.getAspd();
  }
  override getAtkAnimationSpeedRate(): number {
    return this.getAspd() / NORMAL_ASPD;
  }
  getInitialAtkAnimationSpeedRate(): number {
    return this._initialAspd / NORMAL_ASPD || 1;
  }
  override getMoveAnimationSpeedRate(): number {
    return Math.min(2, Math.max(0, this.getMspd() / (this._initialMspd || UNIT_MOVE_NORMAL_SPEED)));
  }

  /** Sets the ranges. Each one is at least as large as the previous one. */
  protected setRanges(row: { readonly SearchRange: number; readonly EnmityRange: number; readonly ActiveRange: number }): void {
    this._searchRange = row.SearchRange;
    this._enmityRange = Math.max(row.EnmityRange, this._searchRange);
    this._activeRange = Math.max(row.ActiveRange, this._enmityRange);
  }
  getSearchRange(): number {
    return this._searchRange;
  }
  getEnmityRange(): number {
    return this._enmityRange;
  }
  getActiveRange(): number {
    return this._activeRange;
  }

  // --- skills

  get AtkSkillAry(): readonly CommonAtkSkill[] {
    return this.skills.own;
  }
  /** Returns the skill to cast next, or null if none is ready. */
  getLatestAtkSkill(): CommonAtkSkill | null {
    return this.skills.next();
  }
  /** Milliseconds until the first skill is ready; 0 if there is none. */
  getSkillEnableTime(): number {
    return this.skills.waitingTime();
  }
  /** Returns the skill that currently replaces another one: itself if unchanged, null if disabled. */
  getChangeSkill(skill: CommonAtkSkill): CommonAtkSkill | null {
    return this.skills.replacementOf(skill);
  }
  changeSkillList(changes: readonly SkillChange[] | null | undefined): ChangedSkill[] | undefined {
    return changes?.length ? this.skills.change(changes) : undefined;
  }
  /** Reverts changes that `changeSkillList` has made. */
  cleanChangeSkillList(made: readonly ChangedSkill[] | null | undefined): void {
    if (made) this.skills.undo(made);
  }
  /** Returns a skill that only attributes or buffs cast. */
  getSpecialSkill(skillID: number): CommonAtkSkill | null {
    return this.skills.specialOf(skillID);
  }

  get PassiveSkillMap(): ReadonlyMap<number, PassiveSkill> {
    return this._passiveSkillMap;
  }
  /** Adds a passive skill. It starts to work when the unit has loaded. */
  addPassiveSkill(id: number): void {
    const skill = id && !this._passiveSkillMap.has(id) && SkillFactory.Instance.createPassiveSkill(this, id);
    if (!skill) return;
    this._passiveSkillMap.set(id, skill);
    if (this._unit.isLoad()) skill.addToUnit();
  }
  removePassiveSkill(id: number): void {
    const skill = this._passiveSkillMap.get(id);
    this._passiveSkillMap.delete(id);
    skill?.removeFromUnit();
  }
  removeAllPassiveSkill(): void {
    for (const id of this._passiveSkillMap.keys()) this.removePassiveSkill(id);
  }
}
