import { type SpecialHittingPoint, SpecialSkillConfig } from '#battle/animation/animationTables';
import { BossAI } from '#battle/units/monster/BossAI';
import type { Point } from '#engine/node';
import { GameMapManager } from '#map/GameMapManager';
import { centreOf } from '../active/ranges';
import { leftTurnedBy, turnFromLeft } from '../angles';

/** A dragon has no life bar over its head, since its mode shows its HP elsewhere. */
abstract class DragonAI extends BossAI {
  override onInit(): void {
    super.onInit();
    this._unit.Attribute.isHideHpProgress = true;
  }
}

/** A dragon with several breath animations. It plays the one that points at the team, and hits at the points listed for that animation. */
abstract class BreathingDragonAI extends DragonAI {
  /** Returns the number of the animation to play for a team in this direction. */
  protected abstract chooseBreath(toTeam: Point): number;

  /** The hit points of each breath animation, by the animation's number. */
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
  /** Returns the breath whose first hit points closest to the team's direction. */
  protected chooseBreath({ x, y }: Point): number {
    const wanted = turnFromLeft(x, y);
    const misses = [...this.breaths].map(([resID, [first]]) => ({ resID, miss: Math.abs(first.rotation - wanted) }));
    return misses.reduce((best, next) => (next.miss < best.miss ? next : best)).resID;
  }
}

export class PoisonDragonAI extends DragonAI {}
