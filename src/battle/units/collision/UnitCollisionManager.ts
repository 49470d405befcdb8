import type { Node, Point } from '#engine/node';
import { provide } from '#framework/services';
import type { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import { isTwoPointInRange } from './CollisionUtils';
import { findContacts } from './contacts';
import { type NearestUnit, RangeQuery } from './RangeQuery';
import { ellipse, ellipseRing, rectangle, type Shape, sector } from './shapes';
import { TargetSearch } from './TargetSearch';
import { OUTSIDE_SURROUND_ZONE, UNMEASURED, UnitCollision } from './UnitCollision';
import { UnitQuadTree } from './UnitQuadTree';

declare module '#framework/services' {
  interface Services {
    UnitCollisionManager: typeof UnitCollisionManager;
  }
}

/** The unit whose position the tree follows. */
export interface TreeCarrier {
  readonly node: Node;
  /** Returns the node that defines the size of the tree. */
  getCollisionTreeNode(): Node;
}

/** Number of contact checks between two searches for targets. */
const CONTACT_FRAMES = 6;

/** Finds contacts and targets on one map, and answers range queries. Callbacks are synchronous, and may add or remove their own record. */
export class UnitCollisionManager {
  /** The manager of the current map. */
  static instance: UnitCollisionManager | null = null;

  /** Limits targets by their distance from the team: true for the hero's search range, false for the hero's range of activity. */
  isTeamCenter = true;
  /** True if units are filed in the whole tree instead of only around the screen. */
  readonly isFullTree: boolean;
  readonly unitTree: UnitQuadTree;

  private readonly rootNode: Node;
  private readonly cellWidth: number;
  private readonly cellHeight: number;
  /** Horizontal distance from the tree's centre up to which boxes are filed. */
  private readonly reachX: number;
  private readonly reachY: number;
  private teamCenter: Readonly<Point> = { x: 0, y: 0 };
  /** Offset from map to scene coordinates. */
  private readonly centerOffset = { x: 0, y: 0 };

  private readonly collisionList: UnitCollision[] = [];
  private collisionListLen = 0;
  private heroes: readonly BaseUnit[] = [];
  /** True if the next update must rebuild the tree. */
  private dirty = true;
  private checkSurroundRate = CONTACT_FRAMES;
  private readonly targets = new TargetSearch();
  private readonly probe = new UnitCollision();
  private readonly rootPlace = { x: 0, y: 0 };

  constructor(team: TreeCarrier, { isFullTree = false } = {}) {
    this.isFullTree = isFullTree;
    this.rootNode = team.getCollisionTreeNode();
    const { width, height, worldPosition } = this.rootNode;
    this.unitTree = new UnitQuadTree(worldPosition.x, worldPosition.y, width, height);
    this.cellWidth = Math.floor(width / UnitQuadTree.UNITTREE_GRID_SIZE);
    this.cellHeight = Math.floor(height / UnitQuadTree.UNITTREE_GRID_SIZE);
    this.reachX = width / 2 - (isFullTree ? 0 : 3.5 * this.cellWidth);
    this.reachY = height / 2 - (isFullTree ? 0 : this.cellHeight);
    this.setTeamCenter(team);
    UnitCollisionManager.instance = this;
  }

  setTeamCenter({ node }: TreeCarrier): void {
    const { worldPosition } = node;
    this.teamCenter = node.position;
    this.centerOffset.x = worldPosition.x - node.x;
    this.centerOffset.y = worldPosition.y - node.y;
  }
  private get teamX(): number {
    return this.teamCenter.x + this.centerOffset.x;
  }
  private get teamY(): number {
    return this.teamCenter.y + this.centerOffset.y;
  }

  push({ Collision: record }: BaseUnit): void {
    if (this.dirty || !record || record.index !== -1) return;
    this.addToList(record);
    record.xMin = 0;
  }
  pop({ Collision: record }: BaseUnit): void {
    const { collisionList: list } = this;
    if (!record || record.index >= this.collisionListLen || list[record.index] !== record) return;
    UnitQuadTree.remove(record);
    const last = list[--this.collisionListLen];
    list[record.index] = last;
    last.index = record.index;
    if (record.isBullet) return;
    // The record returns to its pool, and might belong to another unit before the next search.
    for (let i = 0; i < this.collisionListLen; i++) {
      if (list[i].nearestObj === record) list[i].forgetNearest();
      if (list[i].currSurround === record) list[i].currSurround = list[i];
    }
  }
  private addToList(record: UnitCollision): void {
    record.index = this.collisionListLen++;
    record.dirty = true;
    this.collisionList[record.index] = record;
  }

  /** Each frame does one of three tasks: it rebuilds the tree, searches for targets (every seventh frame) or checks for contacts. */
  update(_dt: number, units: readonly BaseUnit[], heroes: readonly BaseUnit[]): void {
    this.heroes = heroes;
    if (this.onTreeBuild(units)) return;
    if (--this.checkSurroundRate < 0) {
      this.checkSurroundRate = CONTACT_FRAMES;
      this.onCheckSurround();
      return;
    }
    findContacts(this.unitTree.treeGrid);
    this.onUnitCollision();
  }

  /** Files all moved records, and rebuilds the tree if the team has moved by a cell. Returns true after a rebuild. */
  private onTreeBuild(units: readonly BaseUnit[]): boolean {
    const { unitTree: tree } = this;
    const root = this.rootNode.toWorld(0, 0, this.rootPlace);
    const mustRebuild = this.dirty || Math.abs(root.x - tree.x) >= this.cellWidth || Math.abs(root.y - tree.y) >= this.cellHeight;
    if (mustRebuild) {
      this.dirty = false;
      tree.clear();
      tree.updatePos(root.x, root.y);
      this.collisionListLen = 0;
      for (let i = 0; i < units.length; i++) {
        const record = units[i].Collision;
        if (!record) continue;
        this.addToList(record);
        record.canSurround = false;
        record.quadTreeLen = 0;
      }
    }
    for (let i = 0; i < this.collisionListLen; i++) {
      const record = this.collisionList[i];
      record.collisionUnitLen = 0;
      if (record.dirty) this.updateInTree(record);
    }
    return mustRebuild;
  }

  private updateInTree(record: UnitCollision): void {
    record.dirty = record.isBullet;
    if (record.canCollision) {
      if (!record.isPinned && (!record.isMaterial || record.xMin === 0)) record.collisionNode?.toWorld(0, 0, record);
      record.placeEdges();
    }
    if (record.canCollision && this.isWithinReach(record)) {
      this.unitTree.insert(record);
      record.isMove = true;
      if (record.canSurround) record.distance = record.isSurround ? UNMEASURED : OUTSIDE_SURROUND_ZONE;
      else if (this.isFullTree) record.unit.onScreenChange(true);
    } else if (record.quadTreeLen) {
      UnitQuadTree.remove(record);
      if (record.isBullet) return;
      record.canSurround = record.isInScreen = false;
      record.unit.onScreenChange(false);
    }
  }
  private isWithinReach({ xMin, xMax, yMin, yMax }: UnitCollision): boolean {
    const { x, y } = this.unitTree;
    return xMin < x + this.reachX && xMax > x - this.reachX && yMin < y + this.reachY && yMax > y - this.reachY;
  }

  /** Notifies units of their contacts, and once more when the last contact has ended. */
  private onUnitCollision(): void {
    const { collisionList: list } = this;
    for (let i = 0; i < this.collisionListLen; i++) {
      const record = list[i];
      if (record.canCollision) record.isPinned = false;
      if (!record.hasCollision && !record.collisionUnitLen) continue;
      record.hasCollision = record.collisionUnitLen > 0;
      record.unit.onUnitCollision(record.collisionUnitAry, record.collisionUnitLen);
      // The callback may have removed the record. Another record then has its index.
      if (list[i] !== record) i--;
    }
  }

  private onCheckSurround(): void {
    const { targets, heroes, collisionList: list } = this;
    targets.begin(heroes, this.teamX, this.teamY, this.isTeamCenter);
    for (let i = 0; i < this.collisionListLen; i++) {
      const record = list[i];
      if (record.canSurround) targets.check(record, heroes);
    }
    targets.end(heroes);
  }

  /** Makes the attacker a hero's target if the hero searches and has none, and if the attacker is within `range` of the team. */
  heroTryCounterattack(hero: UnitCollision | null | undefined, attacker: UnitCollision | null | undefined, range: number): void {
    if (!hero?.checkRange || hero.currSurround || !attacker?.canBeSurround || !attacker.canCollision) return;
    if (!isTwoPointInRange(this.teamX, this.teamY, attacker.x, attacker.y, range)) return;
    hero.currSurround = attacker;
    hero.unit.onSurrounding(attacker.unit, hero.distanceFrom(attacker.x, attacker.y, range));
  }

  /** Returns the hero nearest to the team's centre, or null if none is within `range`. */
  getNearestHero(range = 200): BaseUnit | null {
    let nearest: BaseUnit | null = null;
    for (const hero of this.heroes) {
      const distance = hero.Collision?.canCollision ? hero.Collision.distanceFrom(this.teamX, this.teamY, range) : range;
      if (distance >= range) continue;
      range = distance;
      nearest = hero;
    }
    return nearest;
  }

  // --- queries, in scene coordinates. They ignore sides. Don't start one within another.

  /** Returns the units within `range`. With `living` false, returns the dead instead. */
  getSurroundingUnit(unit: BaseUnit, category: pb.UNIT_CATEGORY, range: number, living?: boolean): BaseUnit[];
  getSurroundingUnit(unit: BaseUnit, category: pb.UNIT_CATEGORY, range: number, living: boolean, nearest: true): NearestUnit | null;
  getSurroundingUnit({ Collision: from }: BaseUnit, category: pb.UNIT_CATEGORY, range: number, living = true, nearest = false) {
    if (!from) return nearest ? null : [];
    return this.runQuery(new RangeQuery(from, category, range, living), nearest);
  }
  getSurroundingUnitByPos(x: number, y: number, category: pb.UNIT_CATEGORY, range: number, living?: boolean): BaseUnit[];
  getSurroundingUnitByPos(
    x: number,
    y: number,
    category: pb.UNIT_CATEGORY,
    range: number,
    living: boolean,
    nearest: true,
  ): NearestUnit | null;
  getSurroundingUnitByPos(x: number, y: number, category: pb.UNIT_CATEGORY, range: number, living = true, nearest = false) {
    return this.runQuery(new RangeQuery(this.probeAt(x, y), category, range, living), nearest);
  }
  /** Returns the units in a rectangle that extends from (x, y) by `width` along the unit vector (dx, dy). `height` is its size across. */
  getSurroundingUnitByRect(
    x: number,
    y: number,
    dx: number,
    dy: number,
    width: number,
    height: number,
    category: pb.UNIT_CATEGORY,
  ): BaseUnit[] {
    const cx = x + (dx * width) / 2;
    const cy = y + (dy * width) / 2;
    return this.findInShape(rectangle(cx, cy, dx, dy, width / 2, height / 2), cx, cy, Math.hypot(width, height) / 2, category);
  }
  getSurroundingUnitByArc(
    x: number,
    y: number,
    dx: number,
    dy: number,
    degrees: number,
    range: number,
    category: pb.UNIT_CATEGORY,
  ): BaseUnit[] {
    return this.findInShape(sector(x, y, dx, dy, degrees), x, y, range, category);
  }
  getSurroundingUnitByEllipse(x: number, y: number, rx: number, ry: number, category: pb.UNIT_CATEGORY): BaseUnit[] {
    return this.findInShape(ellipse(x, y, rx, ry), x, y, Math.max(rx, ry), category);
  }
  getSurroundingUnitByEllipseRing(x: number, y: number, rx: number, ry: number, ratio: number, category: pb.UNIT_CATEGORY): BaseUnit[] {
    return this.findInShape(ellipseRing(x, y, rx, ry, ratio), x, y, Math.max(rx, ry), category);
  }

  private runQuery(query: RangeQuery, nearest: boolean): BaseUnit[] | NearestUnit | null {
    return nearest ? query.nearest(this.unitTree, this.heroes) : query.collect(this.unitTree, this.heroes);
  }
  private findInShape(shape: Shape, x: number, y: number, radius: number, category: pb.UNIT_CATEGORY): BaseUnit[] {
    return new RangeQuery(this.probeAt(x, y), category, radius, true).collect(this.unitTree, this.heroes, shape);
  }
  private probeAt(x: number, y: number): UnitCollision {
    const { probe } = this;
    probe.setPos(x, y);
    probe.quadTreeMap[0] = this.unitTree.leafAt(x, y);
    probe.quadTreeLen = 1;
    return probe;
  }
}
provide('UnitCollisionManager', () => UnitCollisionManager);
