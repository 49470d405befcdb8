import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { StateBuffEffectData } from '#battle/skills/buffs/states/StateBuffEffectData';
import type { UnitBuffData } from '#battle/skills/buffs/UnitBuffData';
import type { BulletUnit } from '#battle/skills/bullets/BulletUnit';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { pb } from '#protocol/pb';
import { BaseUnit } from '../core/BaseUnit';
import type { BattleUnitController } from '../view/BattleUnitController';
import type { BattleUnit } from './BattleUnit';
import type { BattleUnitAttribute } from './BattleUnitAttribute';

/** The share of its duration for which a buff with unused elemental stacks can't be replaced. */
const FRESH_SHARE = 0.05;

/** The part of `BattleUnit` that stores buffs and notifies their states of events. */
export abstract class BuffHolder extends BaseUnit {
  declare protected _attribute: BattleUnitAttribute;
  declare protected _controller: BattleUnitController;
  private _buffIndex = 0;
  /** Buffs, the oldest first. Both lists are replaced instead of changed, since buffs may end while a loop notifies them. */
  private _buffAry: readonly UnitBuffData[] = [];
  private _buffStateEffectAry: readonly StateBuffEffectData[] = [];

  getBuffAry(): readonly UnitBuffData[] {
    return this._buffAry;
  }
  hasBuff(buffID: number): boolean {
    return this._buffAry.some(buff => buff.getBuffID() === buffID);
  }
  /** True if the unit has a buff of one of these elements, or if no elements are given. */
  hasAnyElementalBuffIn(types: readonly number[] | null | undefined): boolean {
    return !types?.length || this._buffAry.some(buff => types.includes(buff.getElementalType()));
  }
  /** Marks the stacks of an element as used. */
  cleanBuffElementalCount(type: pb.ELEMENTAL_TYPE): void {
    for (const buff of this._buffAry) if (buff.getElementalType() === type) buff.cleanElementalCount();
  }
  getBuffLogInfos(): pb.BattleBuffLogInfo[] | null {
    if (!this._buffAry.length) return null;
    return this._buffAry
      .flatMap(buff => buff.getBuffEffectAry())
      .flatMap(effect => (effect.isStarted() && !effect.isReleased() && effect.getBattleBuffLogInfo()) || []);
  }

  isImmunityTheBuff(row: pb.UnitBuffListRow | null | undefined): boolean {
    if (!row || (row.IsInvalidForBoss && this.isBoss())) return true;
    if (row.BuffType === pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_DEBUFF && this._attribute.ImmunityDebuffCount > 0) return true;
    return this._buffStateEffectAry.some(effect => effect.isImmunityBuff() && effect.isUnitImmunityTheBuff(row));
  }
  /** Makes room for a buff of which the unit may have only `maxCount`. Returns false if the oldest one must stay. */
  tryRemoveOldestBuff(buffID: number, maxCount: number): boolean {
    const same = this._buffAry.filter(buff => buff.getBuffID() === buffID);
    if (same.length < maxCount || !same.length) return true;
    const [oldest] = same;
    const duration = oldest.isPermanent() ? 0 : oldest.getMinDuration();
    const isReplaceable = oldest.getElementalCount() === 0 || (duration > 0 && oldest.getBuffTakeEffectDuration() / duration > FRESH_SHARE);
    if (isReplaceable) this.dropBuff(oldest);
    return isReplaceable;
  }
  /** Adds a buff and returns its index. The buff starts when the unit has loaded. */
  override addBuff(buff: UnitBuffData | null | undefined): number {
    if (!buff) return 0;
    const index = ++this._buffIndex;
    buff.setBuffIndex(index);
    this._buffAry = [...this._buffAry, buff];
    if (this._isLoad) buff.onStartWithUnit();
    return index;
  }

  /** Removes a buff by the index that `addBuff` has returned. */
  removeBuff(index: number): void {
    this.dropBuffs(buff => buff.getBuffIndex() === index);
  }
  removeAllBuff(withPermanent = false): void {
    this.dropBuffs(buff => withPermanent || !buff.isPermanent());
  }
  removeBuffByType(type: pb.UNIT_BUFF_TYPE): void {
    this.dropBuffs(buff => buff.getBuffType() === type && !buff.isPermanent());
  }
  removeBuffByElementalType(type: pb.ELEMENTAL_TYPE): void {
    this.dropBuffs(buff => buff.getElementalType() === type);
  }
  removeBuffByID(buffID: number, onlyNewest = false): void {
    this.dropBuffs(buff => buff.getBuffID() === buffID, onlyNewest ? 1 : undefined);
  }
  /** Removes matching buffs, the newest first. `most` limits their number. */
  private dropBuffs(matches: (buff: UnitBuffData) => boolean, most?: number): void {
    for (const buff of this._buffAry.filter(matches).reverse().slice(0, most)) this.dropBuff(buff);
  }
  private dropBuff(buff: UnitBuffData): void {
    buff.onReleaseBuff();
    this._buffAry = this._buffAry.filter(other => other !== buff);
  }

  // --- states

  addStateBuffEffect(effect: StateBuffEffectData): void {
    if (effect.isNeedListenerAction) this._buffStateEffectAry = [...this._buffStateEffectAry, effect];
    this.onAddOrRemoveStateBuffEffect(effect, true);
  }
  removeStateBuffEffect(effect: StateBuffEffectData): void {
    this.onAddOrRemoveStateBuffEffect(effect, false);
    this._buffStateEffectAry = this._buffStateEffectAry.filter(other => other !== effect);
  }
  /**
   * Applies or reverts a state's effect on the attributes. Silence and immunity are counted; transformations and shield effects end with
   * the first state of their type that is removed.
   */
  onAddOrRemoveStateBuffEffect(effect: StateBuffEffectData, added: boolean): void {
    const { _attribute: attribute } = this;
    if (effect.isSilence()) attribute.SilenceCount += added ? 1 : -1;
    else if (effect.isImmunityDebuff()) attribute.ImmunityDebuffCount += added ? 1 : -1;
    else if (effect.isTransform()) attribute.TransformIndex = added ? effect.index : 0;
    else if (effect.isShield()) this._controller.setExtraHittingResIDs(added ? effect.resIDs : null);
    else if (!effect.isChangeSkill()) return;
    else if (added) effect.ChangedSkillList = attribute.changeSkillList(effect.ChangeSkillList);
    else attribute.cleanChangeSkillList(effect.ChangedSkillList);
  }
  getShieldHp(): number {
    return this._buffStateEffectAry.reduce((sum, effect) => sum + (effect.isShield() ? effect.getTotalHp() : 0), 0);
  }

  /** Notifies shields first, then passive skills, then all other states. States that were added meanwhile are notified as well. */
  beforeDealWithDamage(result: BattleResult): void {
    this.notifyStates(effect => effect.isShield() && effect.beforeDealWithDamage(result));
    for (const passive of this._attribute.PassiveSkillMap.values()) passive.beforeDealWithDamage?.(result);
    const known = this._buffStateEffectAry;
    this.notifyStates(effect => effect.isShield() || effect.beforeDealWithDamage?.(result));
    if (known !== this._buffStateEffectAry) this.notifyStates(effect => known.includes(effect) || effect.beforeDealWithDamage?.(result));
  }
  afterDealWithBattleResult(result: BattleResult): void {
    this.notifyStates(effect => effect.afterDealWithBattleResult?.(result));
  }
  onHpChanged(): void {
    this.notifyStates(effect => effect.onHpChanged?.());
  }
  onUnitExecuteSkill(skill: CommonAtkSkill): void {
    this.notifyStates(effect => effect.onUnitExecuteSkill?.(skill));
  }
  onBulletHitting(bullet: BulletUnit, hit: BattleUnit, hittingIndex: number): void {
    this.notifyStates(effect => effect.onBulletHitting?.(bullet, hit, hittingIndex));
  }
  onUnitSettleBuff(result: BattleResult, buff: UnitBuffData): void {
    this.notifyStates(effect => effect.onUnitSettleBuff?.(result, buff));
  }
  onUnitStartAttack(skill: CommonAtkSkill): void {
    for (const passive of this._attribute.PassiveSkillMap.values()) passive.onUnitStartAttack?.(skill);
  }
  private notifyStates(notify: (effect: StateBuffEffectData) => unknown): void {
    for (const effect of this._buffStateEffectAry) if (!effect.isReleased()) notify(effect);
  }
}
