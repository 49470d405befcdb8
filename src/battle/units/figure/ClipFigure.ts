/*
 * Plays recorded clips through the `AnimationEx` component passed to the constructor. A request
 * arrives as an animation name and an index, the controller turns these into a clip's name, and
 * the component plays that clip. The component's finish and audio events go directly to the unit.
 * The methods share the `clips` field: once `release` has cleared it, playing, stopping, turning
 * and speed changes do nothing.
 */
import type { AnimationEx } from '#battle/animation/AnimationEx';
import { faceToward } from '#battle/animation/faceToward';
import { UnitAnimationEvent, UnitAnimationType } from '#battle/animation/vocabulary';
import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import { UnitToward } from '../core/UnitConst';
import type { UnitController } from '../view/UnitController';
import { Figure, type Played } from './Figure';

/** Animates a unit with recorded clips: heroes, monsters, and buildings that open. */
export class ClipFigure extends Figure {
  override readonly type = UnitAnimationType.Animator;
  override readonly sprite: Sprite | null;
  override readonly bulletNode: Node | undefined;
  /**
   * Must match the way the prefab faces at first, since an unforced turn to the stored side is
   * skipped.
   */
  private _unitToward: UnitToward = UnitToward.Left;
  private readonly unit: BaseUnit;
  private readonly controller: UnitController;

  constructor(unit: BaseUnit, controller: UnitController, clips: AnimationEx) {
    super();
    this.unit = unit;
    this.controller = controller;
    this.clips = clips;
    this.sprite = clips.node.child('Sprite')?.getComponent(Sprite) ?? null;
    this.bulletNode = clips.node.child('BulletNode');
    clips.resume();
    clips.on(ClipAnimationEvent.Finished, unit.onCompletePlayAnimation, unit);
    clips.on(UnitAnimationEvent.PlayAudio, unit.onPlaySoundAnimationEvent, unit);
  }

  override load(): Promise<boolean> {
    const { controller } = this;
    // On the world map a hero can walk before the pictures of all attacks have loaded.
    const defer = this.unit.isHero() && GameMapManager.Instance.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
    // Needs `clips`, so it must run before `release`. A missing configuration counts as an empty
    // list.
    return this.clips!.preload(controller.getAnimatorConfig() ?? [], controller.getAnimatorResPath(), defer);
  }
  override release(): void {
    this.clips?.stop();
    this.clips?.reset(true);
    // Cleared last, since stopping and resetting need the reference. A second release then does
    // nothing.
    this.clips = null;
  }

  override play(name: string, loop: boolean, index: number, loopDuration: number, _loopTimes: number, speedRate = 1): Played {
    const { clips } = this;
    const clip = this.controller.getAnimatorName(name, index);
    if (!clips || !clip) return undefined;
    // Don't restart a looping clip: idle is requested several times a second while a fighter waits.
    if (!loop || !clips.isPlaying(clip)) clips.play(clip);
    // Also applies to a looping clip that wasn't restarted. If idle runs at 1 and is requested
    // again at 1.5, it continues from its current position at 1.5. A request without a rate sets
    // the speed back to 1.
    clips.setSpeed(speedRate);
    // Zero or less means that the caller asks for no particular duration, so the loop time isn't
    // touched.
    if (loopDuration > 0) clips.setLoopTime(loopDuration);
    return true;
  }
  override stop(): void {
    this.clips?.stop();
  }
  override setSpeed(rate: number): void {
    this.clips?.setSpeed(rate);
  }

  override get toward(): UnitToward {
    return this._unitToward;
  }
  override turn(toward: UnitToward, force: boolean): void {
    if (!this.clips || (toward === this._unitToward && !force)) return;
    faceToward(this.clips.node, toward, this.unit.node);
    // Stored before the controller is told, so that a handler that reads `toward` gets the new
    // side.
    this._unitToward = toward;
    this.controller.onTowardChanged();
  }
}
