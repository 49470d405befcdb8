import type { Node, Point } from '#engine/node';
import type { BaseUnit } from '../core/BaseUnit';
import { getInRangeDistance, isTwoPointInRange } from './CollisionUtils';
import type { TreeCell } from './UnitQuadTree';

export const ObjGroup = { NONE: 0, HERO: 1, MONSTER: 2, HERO_BULLET: 4, MONSTER_BULLET: 8, MATERIAL: 16, SAFE_HERO: 32 } as const;
const { HERO, MONSTER, HERO_BULLET, MONSTER_BULLET, SAFE_HERO } = ObjGroup;

/** The groups that each group can collide with. */
export const ObjMask = {
  NONE: 0,
  HERO: HERO | MONSTER | MONSTER_BULLET | SAFE_HERO,
  MONSTER: HERO | MONSTER | HERO_BULLET | SAFE_HERO,
  HERO_BULLET: MONSTER,
  MONSTER_BULLET: HERO,
  MATERIAL: 0,
  SAFE_HERO: HERO | SAFE_HERO,
} as const;

export const MAX_CONTACTS = 30;
/** Value of `distance` until it is measured. */
export const UNMEASURED = 10000;
/** Value of `distance` for units too far from the team to be targets. */
export const OUTSIDE_SURROUND_ZONE = 100000;

const POOL_STEP = 30;
const pool: UnitCollision[] = [];

/** The part of a record that is reset when it returns to the pool. */
class CollisionState {
  /** The box, in scene coordinates. Setting `xMin` to 0 makes the manager read the node's position again. */
  x = 0;
  y = 0;
  xMin = 0;
  xMax = 0;
  yMin = 0;
  yMax = 0;
  w = 0;
  h = 0;
  /** Half the width. */
  hw = 0;
  /** Half the height. */
  hh = 0;
  group: number = ObjGroup.NONE;
  mask: number = ObjMask.NONE;
  /** Index in the manager's list; −1 if unlisted. */
  index = -1;
  /** Id of the last range query that visited this record. */
  visit = 0;
  /** True if the record must be filed in the tree again. */
  dirty = false;
  /** True while `pin` keeps the box in place, until the next check for contacts. */
  isPinned = false;
  /** True while the unit is active and alive. */
  canCollision = false;
  /** False for a unit that others can walk through. */
  canBeCollision = true;
  /** True if the unit had contacts at the last check. */
  hasCollision = false;
  collisionUnitLen = 0;
  quadTreeLen = 0;
  /** The cells that the box covered when it was last filed, packed into one number. */
  span = -1;

  isBullet = false;
  isMaterial = false;
  isHero = false;
  isMonster = false;
  isInScreen = false;
  /** True if the unit is near enough to the team to be a hero's target. */
  isSurround = false;
  /** True if the record was filed in the tree since the last search for targets. */
  isMove = false;

  /** True if the record takes part in the search for targets. */
  canSurround = false;
  /** True if the unit can be a target and be found by queries. */
  canBeSurround = true;
  /** Distance to the team's centre, in pixels. */
  distance = UNMEASURED;
  /** Current search radius in pixels; 0 while the unit isn't searching. */
  checkRange = 0;
  /** Range in which the unit searches for targets, in pixels. */
  surroundRange = 0;
  activeRange = 0;
  /** The nearest target that the search has found. */
  nearestObj: UnitCollision | null = null;
  nearestDis = UNMEASURED;
  /** The target last reported to the unit; null for none. A reference to this record itself means that nothing has been reported yet. */
  currSurround: UnitCollision | null = null;

  /** The unit that owns the record. Set between `initCollision` and `free`. */
  unit!: BaseUnit;
  collisionNode: Node | null = null;
  protected follow: { hw: number; hh: number; isOn: boolean; restore?: ReturnType<typeof setTimeout> } | null = null;
}
const blank = new CollisionState();

/** The collision box of a unit, with its current contacts and its target. */
export class UnitCollision extends CollisionState {
  /** The tree's leaves that contain the record. Only the first `quadTreeLen` are valid. */
  readonly quadTreeMap: TreeCell[] = [];
  /** Current contacts. Only the first `collisionUnitLen` are valid. */
  readonly collisionUnitAry: UnitCollision[] = [];

  static alloc(): UnitCollision {
    if (!pool.length) for (let i = 0; i < POOL_STEP; i++) pool.push(new UnitCollision());
    return pool.pop()!;
  }
  /** Returns the record to its pool. Always returns null, so that the owner can clear its reference in the same statement. */
  free(): null {
    clearTimeout(this.follow?.restore);
    Object.assign(this, blank);
    pool.push(this);
    return null;
  }

  /** Assigns a unit, and the node that defines the size of the box. Without a node the unit can search, but can't be found. */
  initCollision(unit: BaseUnit, node: Node | null | undefined): this {
    this.unit = unit;
    if (!node) return this;
    this.collisionNode = node;
    this.w = node.width;
    this.h = node.height;
    this.hw = this.w / 2;
    this.hh = this.h / 2;
    this.dirty = true;
    return this;
  }

  setPos(x: number, y: number): void {
    this.x = this.xMin = this.xMax = x;
    this.y = this.yMin = this.yMax = y;
  }
  /** Keeps a bullet at its muzzle until the next check for contacts. In a long frame it would otherwise pass a near unit unnoticed. */
  pin(): void {
    this.collisionNode?.toWorld(0, 0, this);
    this.isPinned = true;
  }
  updateCollisionBounds(): void {
    this.placeEdges();
    this.dirty = true;
  }
  placeEdges(): void {
    this.xMin = this.x - this.hw;
    this.xMax = this.x + this.hw;
    this.yMin = this.y - this.hh;
    this.yMax = this.y + this.hh;
  }

  setHero(): void {
    this.join('HERO').isHero = true;
  }
  /** Marks a hero in a safe place, who neither is a target nor gets any. */
  setSafeHero(): void {
    this.join('SAFE_HERO').isHero = true;
  }
  setMonster(): void {
    this.join('MONSTER').isMonster = true;
  }
  setMaterial(): void {
    this.join('MATERIAL').isMaterial = true;
    this.canBeCollision = false;
  }
  setHeroBullet(): void {
    this.join('HERO_BULLET').isBullet = true;
  }
  setMonsterBullet(): void {
    this.join('MONSTER_BULLET').isBullet = true;
  }
  private join(group: keyof typeof ObjGroup): this {
    this.group = ObjGroup[group];
    this.mask = ObjMask[group];
    return this;
  }

  /** Resizes a hero's box. Heroes stand closer while they follow the stick, and spread for a moment when it is released. */
  setHeroFollow(isOn: boolean): void {
    if (this.follow?.isOn === isOn) return;
    const follow = (this.follow ??= { hw: this.hw, hh: this.hh, isOn });
    follow.isOn = isOn;
    clearTimeout(follow.restore);
    const resize = (factor: number): void => {
      this.hw = follow.hw * factor;
      this.hh = follow.hh * factor;
      if (!isOn) this.updateCollisionBounds();
    };
    resize(isOn ? 1 / 1.2 : 1.5);
    if (!isOn) follow.restore = setTimeout(() => resize(1), 100);
  }

  setSurroundRange(surroundRange: number, activeRange: number): void {
    this.surroundRange = surroundRange;
    this.activeRange = activeRange;
    if (this.checkRange) this.setSurroundState(true);
  }
  /** Restarts the search for a target, or ends it. */
  setSurroundState(on: boolean): void {
    this.checkRange = on ? this.surroundRange : 0;
    this.nearestObj = null;
    this.currSurround = this;
    if (!on) return;
    this.nearestDis = this.surroundRange;
    this.dirty = true;
  }
  forgetNearest(): void {
    this.nearestObj = null;
    this.nearestDis = this.surroundRange;
  }

  /**
   * Returns the distance to another unit. It is always measured from the hero's centre to the other unit's box, so that both get the same
   * result.
   */
  getDistance(other: UnitCollision | null | undefined, range: number): number {
    if (!other) return range;
    return this.isHero ? other.distanceFrom(this.x, this.y, range) : this.distanceFrom(other.x, other.y, range);
  }
  /** Returns the distance from a point to this box. Exact only below `range`. */
  distanceFrom(x: number, y: number, range: number): number {
    return getInRangeDistance(range, x, y, this.xMin, this.yMin, this.xMax, this.yMax);
  }

  /**
   * True if a place is within the unit's range of activity. A point is in map coordinates and compared with the unit's node; two numbers
   * are in scene coordinates and compared with the box's centre.
   */
  isInActiveRange(...at: [place: Readonly<Point>] | [x: number, y: number]): boolean;
  isInActiveRange(at: Readonly<Point> | number, y = 0): boolean {
    if (typeof at === 'number') return isTwoPointInRange(this.x, this.y, at, y, this.activeRange);
    const own = this.unit.node.position;
    return isTwoPointInRange(own.x, own.y, at.x, at.y, this.activeRange);
  }
}
