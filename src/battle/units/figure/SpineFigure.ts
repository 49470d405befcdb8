/*
 * Loads a skeleton's prefab by the unit's resource id, adds an instance below the given node and
 * plays animations on it. Until `load` has set `spine`, and again after `release`, requests to
 * play return undefined and speed changes have no effect. Completions and skeleton events go to
 * the unit. Turning is left to the base class, so `toward` stays undefined.
 */
import { UnitResManager } from '#battle/animation/UnitResManager';
import { UnitAnimationType } from '#battle/animation/vocabulary';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { BaseUnit } from '../core/BaseUnit';
import type { UnitController } from '../view/UnitController';
import { Figure, type Played } from './Figure';

/** Animates a unit with a skeleton, as for large bosses. Skeletons aren't mirrored. */
export class SpineFigure extends Figure {
  override readonly type = UnitAnimationType.Spine;
  override readonly bulletNode: Node | undefined;
  private readonly unit: BaseUnit;
  private readonly controller: UnitController;
  private readonly place: Node;

  constructor(unit: BaseUnit, controller: UnitController, place: Node) {
    super();
    this.unit = unit;
    this.controller = controller;
    this.place = place;
    this.bulletNode = unit.node.child('BulletNode');
  }

  override async load(): Promise<boolean> {
    const { unit } = this;
    const prefab = await UnitResManager.Instance.loadUnitSpine(unit.getResID());
    // The unit can be released while the prefab loads. Adding the skeleton then would leave an
    // instance on a released unit. Without a prefab the figure still counts as loaded, but `play`
    // returns undefined.
    if (!prefab || unit.isRelease) return true;
    const spine = (this.spine = this.place.add(prefab.instantiate()).need(SkeletonPlayer));
    spine.onComplete = () => unit.onCompletePlayAnimation();
    spine.onEvent = (entry, event) => unit.onSpineEvent(entry, event);
    return true;
  }
  override release(): void {
    // Destroys only the instance that `load` added. The node that holds it belongs to the unit.
    this.spine?.node.destroy();
    this.spine = null;
  }

  override play(name: string, loop: boolean, index: number, loopDuration: number, _loopTimes: number, speedRate = 1): Played {
    const { spine, unit } = this;
    if (!spine) return undefined;
    // The unit keeps the loop state, so the previous animation's state is cleared before the new
    // duration is set. Unlike for clips, a duration of zero is passed on too.
    unit.resetSpineLoop();
    unit.setSpineLoopDuration(loopDuration);
    spine.timeScale = speedRate;
    // Track 0 is used for each animation, so a new one replaces the current one instead of being
    // mixed with it.
    spine.setAnimation(0, this.controller.getSpineAnimationName(name, index), loop);
    return true;
  }
  override setSpeed(rate: number): void {
    if (this.spine) this.spine.timeScale = rate;
  }
}
