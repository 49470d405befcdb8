import { type SpecialHittingPoint, SpecialSkillConfig } from '#battle/animation/animationTables';
import { BossAI } from '#battle/units/monster/BossAI';
import type { Point } from '#engine/node';
import { GameMapManager } from '#map/GameMapManager';
import { centreOf } from '../active/ranges';
import { leftTurnedBy, turnFromLeft } from '../angles';

/** A dragon's health is shown by its mode, not above its head. */
abstract class DragonAI extends BossAI {
  override onInit(): void {
    super.onInit();
    this._unit.Attribute.isHideHpProgress = true;
  }
}

/** Has several animations of its breath, plays the one that points at the team, and hits where the animation says. */
abstract class BreathingDragonAI extends DragonAI {
  /** The animation for a team that stands in this direction. */
  protected abstract chooseBreath(toTeam: Point): number;

  /** The hit points of each animation. */
  protected get breaths(): ReadonlyMap<number, readonly SpecialHittingPoint[]> {
    return SpecialSkillConfig.get(this._unit.getResID()) ?? new Map();
  }

  override onPreTriggerSkill(): void {
    super.onPreTriggerSkill();
    const skill = this.getCurSkill();
    const team = GameMapManager.Instance.getCurTeamUnit()?.node.worldPosition;
    if (!skill || !team || !this.breaths.has(skill.getSkillResID())) return;
    const own = centreOf(this._unit);
    skill.setSkillResID(this.chooseBreath({ x: team.x - own.x, y: team.y - own.y }));
  }

  override onAttackHittingSP(index: number): void {
    const skill = this.getCurSkill();
    if (!skill) return;
    const point = this.breaths.get(skill.getSkillResID())?.[index];
    if (!point) {
      console.error('Special skill config error:', skill.getSkillResID(), index);
      return;
    }
    const { x, y } = this._unit.node.worldPosition;
    const direction = leftTurnedBy(point.rotation);
    const range = skill.firstEffect?.getSkillTargetData();
    range?.setSkillRangeCollisionPos(x + point.x, y + point.y);
    range?.setSkillRangeDirection(direction.x, direction.y);
    this.onTriggerSkill();
  }
}

export class FireDragonAI extends BreathingDragonAI {
  protected chooseBreath({ x, y }: Point): number {
    return x >= y ? 21 : 22;
  }
}

export class FrozenDragonAI extends BreathingDragonAI {
  /** Chooses the breath that points nearest to the team; of equals the first. */
  protected chooseBreath({ x, y }: Point): number {
    const wanted = turnFromLeft(x, y);
    const misses = [...this.breaths].map(([resID, [first]]) => ({ resID, miss: Math.abs(first.rotation - wanted) }));
    return misses.reduce((best, next) => (next.miss < best.miss ? next : best)).resID;
  }
}

export class PoisonDragonAI extends DragonAI {}
