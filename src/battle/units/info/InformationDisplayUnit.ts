/*
 * Carries a saved record and its config row into a map unit and picks the unit's first animation
 * when it has loaded. `initUnitData` fills the attribute object, while the controller keeps a
 * single flag, which must be set before `onLoadFinish` reads it. Subclasses can change the outcome
 * by overriding the animation hooks.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import { BaseUnit } from '../core/BaseUnit';
import { UnitAttribute } from '../core/UnitAttribute';
import type { FigureKind } from '../figure/figureTables';
import { UnitController } from '../view/UnitController';

export type InfoDisplayRow = ConfigRow<'InfoDisplayAttribute'>;

/** Shows information at a point of the map, such as the countdown on a boss's grave. */
export class InformationDisplayUnit extends BaseUnit {
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_INFORMATION_DISPLAY;
  /**
   * `declare` only narrows the type and creates no field, so an object that the base class has set
   * is not overwritten.
   */
  declare protected _attribute: InformationDisplayAttribute;
  declare protected _controller: InformationDisplayController;

  override initUnitData(record: BaseUnitSaveData, row: InfoDisplayRow): void {
    this._initWithSaveData(record);
    this._attribute.initAttributeData(record, row);
  }
  /** Call it after `createNode` and before the unit loads. */
  setPlayAppearAnimation(): void {
    this._controller.setPlayAppearAnimation();
  }
}

export class InformationDisplayAttribute extends UnitAttribute {
  /**
   * Keeps this value until `initAttributeData` copies the type from the config row.
   */
  protected _unitType: pb.INFO_DISPLAY_UNIT_TYPE = pb.INFO_DISPLAY_UNIT_TYPE.INFO_DISPLAY_UNIT_TYPE_INIT;

  initAttributeData(record: BaseUnitSaveData, row: InfoDisplayRow): void {
    this._savedData = record;
    this._unitType = row.InfoDisplayUnitType;
    this._resID = row.ResID;
  }
}

export class InformationDisplayController extends UnitController {
  protected override _animatorNamePrefix: FigureKind = 'InformationDisplayUnit';
  private _playAppearAnimation = false;

  getPlayAppearAnimation(): boolean {
    return this._playAppearAnimation;
  }
  /**
   * One-way: this class has no method that clears the flag, and a call after `onLoadFinish` comes
   * too late to affect the choice.
   */
  setPlayAppearAnimation(): void {
    this._playAppearAnimation = true;
  }

  override onLoadFinish(): void {
    super.onLoadFinish();
    // A separate hook, so that a subclass can replace the choice without repeating the base
    // class's loading work.
    this._onLoadFinish();
  }
  /** Plays the first animation. Here `_playAppearAnimation` means that the unit has already appeared; subclasses may use it differently. */
  protected _onLoadFinish(): void {
    if (this._playAppearAnimation) this._onPlayIdleAnimation();
    else this._onPlayAppearAnimation();
  }
  protected _onPlayIdleAnimation(): void {
    this.playAnimation(UnitAnimateName.Idle, true);
  }
  protected _onPlayAppearAnimation(): void {
    this.playAnimation(UnitAnimateName.Appear);
  }
}
