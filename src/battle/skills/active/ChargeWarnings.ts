/*
 * Shows warnings on the ground and makes their effects strike where each warning stood once it
 * ends. `show` starts a warning and keeps it in `playing`; its end callback leads to `land`, which
 * removes it, aims and casts the effects, and then calls `onLanded`. The same set decides when to
 * listen for map pauses: from the first warning added until the last one removed.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Point } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { isDamageArea } from '../data/SkillCreatureData';
import type { SkillEffectData } from '../data/SkillEffectData';
import type { SkillTargetData } from '../data/SkillTargetData';
import { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import type { ChargeAtkSkill } from './ChargeAtkSkill';
import type { CommonAtkSkill } from './CommonAtkSkill';

export interface Charge {
  readonly skill: ChargeAtkSkill;
  /** The shape of the warning. */
  readonly range: SkillTargetData;
  /** The effects that strike when the warning ends. */
  readonly effects: readonly SkillEffectData[];
  readonly effectResIDs: readonly number[];
}

/** The warnings of a skill that last longer than its caster's animation. They pause with the map. */
export class ChargeWarnings {
  /**
   * The skill that owns these warnings. Damage areas are settled in its name, while `castEffect`
   * gets the skill of the individual charge.
   */
  private readonly skill: CommonAtkSkill;
  private readonly owner: BattleUnit;
  private readonly onLanded: () => void;
  private readonly playing = new Set<ClipAnimation>();

  constructor(skill: CommonAtkSkill, owner: BattleUnit, onLanded: () => void) {
    this.skill = skill;
    this.owner = owner;
    this.onLanded = onLanded;
  }

  get isEmpty(): boolean {
    return this.playing.size === 0;
  }

  /**
   * A charge whose animation could not be created is dropped, so its effects never strike. The
   * listeners must be added before the warning joins the set, because `isEmpty` is what tells the
   * first warning from later ones.
   */
  show(charge: Charge, { x, y }: Point): void {
    const { skill, range, effectResIDs } = charge;
    const warning = this.owner
      .getUnitController()
      .playChargeSkillAnimation(skill.resID, range, skill.chargeDuration, x, y, effectResIDs, ended => this.land(charge, ended));
    if (!warning) return;
    if (this.isEmpty) this.listen('on');
    this.playing.add(warning);
  }

  stopAll(): void {
    // Removing entries during the loop is fine, since a JavaScript `Set` allows deletion while it
    // is iterated.
    for (const warning of this.playing) this.stop(warning);
  }

  private stop(warning: ClipAnimation): void {
    this.owner.getUnitController().stopChargeSkillAnimation(warning);
    this.playing.delete(warning);
    if (this.isEmpty) this.listen('off');
  }

  /**
   * Strikes at the spot of the warning, wherever the targets are by now. If the owner is dead,
   * nothing strikes and `onLanded` isn't called.
   */
  private land({ skill, effects }: Charge, warning: ClipAnimation): void {
    const { owner } = this;
    if (owner.isDeathState()) {
      this.skill.resetData();
      return;
    }
    // Read the position before `stop`, which gives the animation up.
    const { x, y, worldPosition } = warning.node;
    this.stop(warning);
    const settlement = BattleSettlement.Instance;
    for (const effect of effects) {
      const range = effect.getSkillTargetData();
      // The range must be moved before `castEffect`, because the position is stored in the
      // effect's own data and not passed as an argument.
      range.setSkillRangePos(x, y);
      range.setSkillRangeCollisionPos(worldPosition.x, worldPosition.y);
      settlement.castEffect(owner, null, skill, effect);
      for (const creature of effect.getCreatureUnitAry()) {
        if (isDamageArea(creature))
          settlement.settleDamageArea(new BattleResult(owner, owner, this.skill, effect), creature.CreatureUnitID);
      }
    }
    // Called after `stop`, so `isEmpty` is already true here if this was the last warning.
    this.onLanded();
  }

  private listen(change: 'on' | 'off'): void {
    EventManager.Instance[change](EventEnum.MAP_PAUSE, this.pause, this);
    EventManager.Instance[change](EventEnum.MAP_RESUME, this.resume, this);
  }
  private pause(): void {
    for (const warning of this.playing) warning.pause();
  }
  private resume(): void {
    for (const warning of this.playing) warning.resume();
  }
}
