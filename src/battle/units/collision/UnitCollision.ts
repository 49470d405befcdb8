import type { Node, Point } from '#engine/node';
import type { BaseUnit } from '../core/BaseUnit';
import { getInRangeDistance, isTwoPointInRange } from './CollisionUtils';
import type { TreeCell } from './UnitQuadTree';

export const ObjGroup = { NONE: 0, HERO: 1, MONSTER: 2, HERO_BULLET: 4, MONSTER_BULLET: 8, MATERIAL: 16, SAFE_HERO: 32 } as const;
const { HERO, MONSTER, HERO_BULLET, MONSTER_BULLET, SAFE_HERO } = ObjGroup;

/** The groups that a group touches. */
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
/** The `distance` of a record that has yet to be measured. */
export const UNMEASURED = 10000;
/** The `distance` of what is too far from the team to be a target. */
export const OUTSIDE_SURROUND_ZONE = 100000;

const POOL_STEP = 30;
const pool: UnitCollision[] = [];

/** What a record forgets when it goes back to the pool. */
class CollisionState {
  /** The box, in the scene's space. An `xMin` of 0 asks the manager to read the node again. */
  x = 0;
  y = 0;
  xMin = 0;
  xMax = 0;
  yMin = 0;
  yMax = 0;
  w = 0;
  h = 0;
  hw = 0;
  hh = 0;
  group: number = ObjGroup.NONE;
  mask: number = ObjMask.NONE;
  /** Place in the manager's list. */
  index = -1;
  /** The last query that has looked at it. */
  visit = 0;
  /** True once it has moved: the next build of the tree files it anew. */
  dirty = false;
  /** True while it stays where it was pinned, until contacts have been found once. */
  isPinned = false;
  /** Active and alive. */
  canCollision = false;
  canBeCollision = true;
  hasCollision = false;
  collisionUnitLen = 0;
  quadTreeLen = 0;
  /** The part of the tree that the box covered when it was filed. */
  span = -1;

  isBullet = false;
  isMaterial = false;
  isHero = false;
  isMonster = false;
  isInScreen = false;
  isSurround = false;
  /** True when it was filed anew since the last search for targets. */
  isMove = false;

  /** Takes part in the search for targets. */
  canSurround = false;
  /** May be a target, and is found by queries. */
  canBeSurround = true;
  /** The distance to the team's centre. */
  distance = UNMEASURED;
  /** How far it searches now; 0 when it doesn't. */
  checkRange = 0;
  surroundRange = 0;
  activeRange = 0;
  nearestObj: UnitCollision | null = null;
  nearestDis = UNMEASURED;
  /** The target that the unit knows of. The record itself stands for "not told yet", so that also "none" gets told. */
  currSurround: UnitCollision | null = null;

  /** Set from `initCollision` to `free`. */
  unit!: BaseUnit;
  collisionNode: Node | null = null;
  protected follow: { hw: number; hh: number; isOn: boolean; restore?: ReturnType<typeof setTimeout> } | null = null;
}
const blank = new CollisionState();

/** A unit's box among the others: whom it touches, and whom it has found to fight. */
export class UnitCollision extends CollisionState {
  /** The leaves that hold it, up to `quadTreeLen`. */
  readonly quadTreeMap: TreeCell[] = [];
  /** This frame's contacts, up to `collisionUnitLen`. */
  readonly collisionUnitAry: UnitCollision[] = [];

  static alloc(): UnitCollision {
    if (!pool.length) for (let i = 0; i < POOL_STEP; i++) pool.push(new UnitCollision());
    return pool.pop()!;
  }
  /** Gives the record back to its pool. The answer is null, for the owner to keep in its place. */
  free(): null {
    clearTimeout(this.follow?.restore);
    Object.assign(this, blank);
    pool.push(this);
    return null;
  }

  /** Without a node the box has no size: it can search, but nobody finds it. */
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
  /** Holds a bullet at its muzzle until contacts have been found: within one long frame it would be past whoever stands there. */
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
  /** Makes it a hero who is no target, and is offered none. */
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

  /** Resizes a hero's box: heroes close ranks while they follow the stick, and take wide room for a moment when it is let go. */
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
  /** Starts the search for a target anew, or ends it. */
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

  /** The distance to another unit. It goes from the hero's centre to the other's box, so that both sides measure the same. */
  getDistance(other: UnitCollision | null | undefined, range: number): number {
    if (!other) return range;
    return this.isHero ? other.distanceFrom(this.x, this.y, range) : this.distanceFrom(other.x, other.y, range);
  }
  /** The distance from a point to this box; exact below `range`. */
  distanceFrom(x: number, y: number, range: number): number {
    return getInRangeDistance(range, x, y, this.xMin, this.yMin, this.xMax, this.yMax);
  }

  /**
   * Whether a place lies in its range of activity. A place on the map is measured from the unit's node, two numbers of the scene from the
   * box's centre.
   */
  isInActiveRange(...at: [place: Readonly<Point>] | [x: number, y: number]): boolean;
  isInActiveRange(at: Readonly<Point> | number, y = 0): boolean {
    if (typeof at === 'number') return isTwoPointInRange(this.x, this.y, at, y, this.activeRange);
    const own = this.unit.node.position;
    return isTwoPointInRange(own.x, own.y, at.x, at.y, this.activeRange);
  }
}
