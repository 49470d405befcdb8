import type { Point } from '#engine/node';
import type { BaseUnit } from '../core/BaseUnit';
import { ObjGroup, UNMEASURED, type UnitCollision } from './UnitCollision';

/**
 * Computes the distance from a point to a box. It takes and returns objects, since the engine would allocate numbers passed to a function.
 */
const gap = {
  length: 0,
  between({ x, y }: Readonly<Point>, box: UnitCollision): { readonly length: number } {
    const dx = Math.max(0, box.xMin - x, x - box.xMax);
    const dy = Math.max(0, box.yMin - y, y - box.yMax);
    this.length = Math.sqrt(dx * dx + dy * dy);
    return this;
  },
};

/**
 * Finds targets for all heroes and monsters that search, and notifies units whose target has changed. Heroes take the nearest monster
 * within reach of themselves and of the team, or else the nearest material. Monsters take the nearest hero.
 */
export class TargetSearch {
  /** Centre of the team, in scene coordinates. */
  x = 0;
  y = 0;
  private teamMoved = false;
  private isTeamCenter = true;

  begin(heroes: readonly BaseUnit[], x: number, y: number, isTeamCenter: boolean): void {
    this.teamMoved = x !== this.x || y !== this.y;
    this.x = x;
    this.y = y;
    this.isTeamCenter = isTeamCenter;
    for (let i = 0; i < heroes.length; i++) {
      const hero = heroes[i].Collision;
      if (!hero?.nearestObj) continue;
      if (hero.canCollision && hero.nearestObj.canCollision) hero.nearestDis = gap.between(hero, hero.nearestObj).length;
      else hero.forgetNearest();
    }
  }

  /** Compares a monster or material with every hero, and updates its target. */
  check(other: UnitCollision, heroes: readonly BaseUnit[]): void {
    const home = other.unit.StartPos;
    if (other.checkRange && home && !other.isInActiveRange(home)) {
      stopSearch(other);
      return;
    }
    if (this.teamMoved && other.distance < UNMEASURED) other.distance = UNMEASURED;
    const known = other.nearestObj;
    if (known?.canCollision) other.nearestDis = gap.between(known, other).length;
    else if (known) other.forgetNearest();

    for (let i = 0; i < heroes.length; i++) {
      const hero = heroes[i].Collision;
      if (hero && isWorthComparing(hero, other)) this.compare(hero, other);
    }
    if (checkTargetLost(other)) other.unit.onSurrounding(null, 0);
    other.isMove = false;
  }

  /** Notifies the heroes of their new targets. */
  end(heroes: readonly BaseUnit[]): void {
    for (let i = 0; i < heroes.length; i++) {
      const hero = heroes[i].Collision;
      if (!hero) continue;
      if (checkTargetLost(hero)) {
        if (hero.isInActiveRange(this.x, this.y)) hero.unit.onSurrounding(null, 0);
        else stopSearch(hero);
      }
      hero.isMove = false;
    }
  }

  private compare(hero: UnitCollision, other: UnitCollision): void {
    // A monster replaces a material as the target at any distance within the hero's search range.
    const maxDistance = other.isMonster && hero.nearestObj?.isMaterial ? hero.surroundRange : hero.nearestDis;
    const distance = gap.between(hero, other).length;
    if (hero.checkRange && other.canBeSurround && distance < maxDistance && this.isNearTeam(other, hero)) {
      hero.nearestDis = distance;
      hero.nearestObj = other;
    }
    if (other.isMonster && distance < other.nearestDis && hero.canBeSurround) {
      other.nearestDis = distance;
      other.nearestObj = hero;
    }
  }

  private isNearTeam(other: UnitCollision, hero: UnitCollision): boolean {
    if (other.distance === UNMEASURED) other.distance = gap.between(this, other).length;
    return other.distance < (this.isTeamCenter ? hero.surroundRange : hero.activeRange);
  }
}

function isWorthComparing(hero: UnitCollision, other: UnitCollision): boolean {
  if (!hero.canCollision || hero.group === ObjGroup.SAFE_HERO) return false;
  if (other.checkRange ? !hero.isMove && !other.isMove : !hero.checkRange) return false;
  return !(other.isMaterial && hero.nearestObj?.isMonster);
}

/** Notifies the unit of a new target. Returns true once when it has lost its target. */
function checkTargetLost(record: UnitCollision): boolean {
  const { nearestObj } = record;
  if (nearestObj && record.nearestDis < record.checkRange) {
    if (record.currSurround === nearestObj) return false;
    record.currSurround = nearestObj;
    record.unit.onSurrounding(nearestObj.unit, record.nearestDis);
    return false;
  }
  if (!record.currSurround || !record.checkRange) return false;
  record.currSurround = null;
  return true;
}

function stopSearch(record: UnitCollision): void {
  record.checkRange = 0;
  record.nearestObj = null;
  record.unit.onOutofActivityRange();
}
