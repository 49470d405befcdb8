/*
 * Places a bullet's node at its creator's muzzle, moves it and resets it for reuse. Subclasses
 * supply the path in `startMovingAction`; those that use a tween hand it to `fly`, so that
 * `stopMovingAction` can stop it later. Steps go through `moved` or `moveTo`, because the
 * collision box has to be marked after each change of position. When a tween ends or the life
 * timer fires, the bullet unit is asked to end, and its release calls `onDestroyBullet` here.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import {
  BulletUnitPrefabNodeConfig,
  type LayoutEntry,
  type LayoutTable,
  RotationBulletConfig,
  TurnTowardBulletConfig,
} from '#battle/display/layoutTables';
import { UnitToward } from '#battle/units/core/UnitConst';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleUnitController } from '#battle/units/view/BattleUnitController';
import { MotionStreak } from '#engine/animation/motionStreak';
import type { Tween } from '#engine/animation/tween';
import type { Point } from '#engine/node';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { turnFromLeft } from '../angles';
import type { BulletUnit } from './BulletUnit';

const DEFAULT_SPEED = 500;

/** Base of all bullets' movement. Flights run on engine time, so they continue while the map is paused. */
export abstract class BulletController extends BattleUnitController {
  declare protected readonly _unit: BulletUnit;
  private flight: Pick<Tween, 'stop'> | null = null;
  private lifeTimer: number | null = null;

  abstract startMovingAction(target: BattleUnit): void;

  stopMovingAction(): void {
    this.flight?.stop();
    this.flight = null;
  }

  /** Stops the flight and resets the node for the next bullet. */
  onDestroyBullet(): void {
    // Must stop both first: the node is recycled after this, and a running flight would go on
    // moving it for its next user.
    this.stopMovingAction();
    this.stopLifeDurationChecker();
    this.node.angle = 0;
    // A parabolic flight ends at scale 0, which would otherwise carry over.
    this.node.scale = 1;
    this.node.active = true;
  }

  /**
   * Converts the muzzle's world position to the creator's parent layer. Without a muzzle or a
   * parent the creator's own position is used.
   */
  initNodePosition(creator: BattleUnit): void {
    const muzzle = creator.getUnitController().getBulletNode();
    const layer = creator.node.parent;
    const at = muzzle?.worldPosition;
    const { x, y } = at && layer ? layer.toLocal(at.x, at.y) : creator.node;
    this.node.setPosition(x, y);
  }

  startLifeDurationChecker(): void {
    const bullet = this._unit;
    this.lifeTimer = mapLoopCall(() => {
      if (!bullet.getTargetUnit().isRelease) bullet.onDestroyBullet();
    }, bullet.Attribute.getLifeDuration() / 1000);
  }
  stopLifeDurationChecker(): void {
    this.lifeTimer = stopMapTimer(this.lifeTimer);
  }

  /**
   * A speed of 0 falls back to the default, so durations computed as distance / speed stay finite.
   */
  protected get speed(): number {
    return this._unit.getMovingSpeed() || DEFAULT_SPEED;
  }

  protected fly<T extends object>(flight: Tween<T>): void {
    this.flight = flight.start();
  }

  /** Marks the bullet's collision box for an update. */
  protected readonly moved = (): void => {
    if (this._unit.Collision) this._unit.Collision.dirty = true;
  };

  protected moveTo(x: number, y: number): void {
    this.node.setPosition(x, y);
    this.moved();
  }

  /** Turns or mirrors the bullet towards (x, y), if its picture is made for that. */
  protected face(x: number, y: number): void {
    // (x, y) is a direction from the bullet, not a map position. Rotation takes precedence over
    // mirroring, and x = 0 counts as left.
    const resID = this._unit.getResID();
    if (RotationBulletConfig.has(resID)) this.node.angle = turnFromLeft(x, y);
    else if (TurnTowardBulletConfig.has(resID)) this.unitTowardChange(x > 0 ? UnitToward.Right : UnitToward.Left);
  }

  /** Returns the point of a unit at which arcs and beams are aimed. */
  protected shoulderOf({ node, Collision }: BattleUnit): Point {
    // A unit at (300, 100) with half sizes 20 and 40 gives (280, 140). Without a collision box it
    // is the node's position.
    return { x: node.x - (Collision?.hw ?? 0), y: node.y + (Collision?.hh ?? 0) };
  }

  // --- the view

  protected override _getSubNodeConfig(): LayoutTable {
    return BulletUnitPrefabNodeConfig;
  }
  protected override _loadPrefabConfig(entry: LayoutEntry): void {
    super._loadPrefabConfig(entry);
    const tail = entry.name === 'Tail' && this.node.child('Tail');
    if (!tail) return;
    tail.active = true;
    // Drops the leading character and reads the rest as hexadecimal: '#ff8000' becomes 0xff8000.
    if (entry.color) tail.need(MotionStreak).colour = Number.parseInt(entry.color.slice(1), 16);
  }
  protected override _restorePrefabConfig(entry: LayoutEntry): void {
    super._restorePrefabConfig(entry);
    const tail = entry.name === 'Tail' && this.node.child('Tail');
    if (tail) tail.active = false;
  }
  override onLoadFinish(): void {
    super.onLoadFinish();
    this.playAnimation(UnitAnimateName.Move, true);
  }
  /**
   * Empty, so that a request for the idle animation doesn't replace the move animation.
   */
  override onPlayIdleAnimation(): void {}
  protected override _initMoveSpeed(): void {
    this.updateMoveSpeed(this._unit.getMovingSpeed());
  }
}
