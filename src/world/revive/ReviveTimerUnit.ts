/*
 * Runs the countdown that stands in for a dead monster. The unit passes its calls on to the
 * controller, which reads the end time from the attribute and drives the countdown widget. Once
 * loaded, the controller either rises after a delay or fades in at once; both paths end in
 * `startCountdown`, and only from then on do changes of the end time have an effect. When the time
 * is up, the unit is hidden and the record's `ExpiredCallback` is called with the record.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import {
  InformationDisplayAttribute,
  InformationDisplayController,
  InformationDisplayUnit,
} from '#battle/units/info/InformationDisplayUnit';
import { stopTweens, tween } from '#engine/animation/tween';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { CDTimerView } from '#ui/widgets/CDTimerView';

/** Seconds of map time before the timer appears. The dead monster fades meanwhile. */
const APPEAR_DELAY = 1;

/** Marks the place where a boss or elite monster has died, and counts down to its return. */
export class ReviveTimerUnit extends InformationDisplayUnit {
  declare protected _attribute: ReviveTimerAttribute;
  declare protected _controller: ReviveTimerController;

  override get Attribute(): ReviveTimerAttribute {
    return this._attribute;
  }
  /** Called when the end time in the record has changed. */
  updateDisplay(): void {
    this._controller?.updateDisplay();
  }
  override onCompletePlayAnimation(): void {
    this._controller.playAnimation(UnitAnimateName.Idle, true);
  }
}

export class ReviveTimerAttribute extends InformationDisplayAttribute {
  get EndTime(): number {
    // Without a record the end time is 0, which `onShow` treats as already over.
    return this._savedData?.ExpireTime ?? 0;
  }
}

export class ReviveTimerController extends InformationDisplayController {
  declare protected readonly _unit: ReviveTimerUnit;
  private countdown!: CDTimerView;
  private isShown = false;
  /**
   * The handle of the pending rise. It is null when none is waiting, and `onReleaseBegin` uses it
   * to cancel the rise.
   */
  private appearTimer: number | null = null;

  override onLoad(): void {
    this.countdown = this.node.getComponentsInChildren(CDTimerView)[0];
    this._unit.setActive(false);
    super.onLoad();
  }
  /** Shows the timer. It rises from the ground if the monster has just died, as `getPlayAppearAnimation` tells. */
  protected override _onLoadFinish(): void {
    // The unit stays inactive during this delay, because `onLoad` has switched it off.
    if (this.getPlayAppearAnimation()) this.appearTimer = mapDelayCall(() => this.rise(), APPEAR_DELAY);
    else this.fadeIn();
  }
  private rise(): void {
    this.appearTimer = null;
    this.setOpacity(255);
    // The digits stay invisible during the rise. `onRisen` fades them in when the clip reports
    // `appear`, and the countdown starts only then.
    this.countdown.node.opacity = 0;
    this._unit.setActive(true);
    this._onPlayAppearAnimation();
    this.figure.clips?.once('appear', this.onRisen, this);
  }
  private onRisen(): void {
    tween(this.countdown.node).to(0.3, { opacity: 255 }).start();
    this.startCountdown();
  }
  private fadeIn(): void {
    this._unit.setActive(true);
    this._onPlayIdleAnimation();
    this.setOpacity(0);
    this.countdown.node.opacity = 255;
    this.onPlayFadeAnimation(255);
    this.startCountdown();
  }
  private startCountdown(): void {
    this.isShown = true;
    const { EndTime } = this._unit.Attribute;
    this.countdown.init(EndTime, TimeFormatType.HHMMSS, languages.common_auto_third, undefined, () => this.onTimeUp(), true);
  }
  private onTimeUp(): void {
    const record = this._unit.Attribute.getSaveData();
    this._unit.setActive(false);
    record?.ExpiredCallback?.(record);
  }
  updateDisplay(): void {
    // A change before the countdown starts needs no handling here, since `startCountdown` reads
    // the current end time itself.
    if (!this.isShown) return;
    this._unit.setActive(true);
    this.countdown.setEndTime(this._unit.Attribute.EndTime);
  }

  override onShow(): void {
    super.onShow();
    // `onHide` has stopped the countdown, so an end that passed meanwhile is noticed only here.
    // With an end time of 100, the timer goes on at 99 and expires at 100.
    if (this._unit.Attribute.EndTime > GameTime.getGameTime()) this.updateDisplay();
    else this.onTimeUp();
  }
  override onHide(): void {
    super.onHide();
    this.countdown.stopTime(true);
  }
  /**
   * Cancels all that could still call back: the delayed rise, the `appear` listener, the fade of
   * the digits and the countdown. The checks on `countdown` allow for a release before `onLoad`
   * has found the widget.
   */
  override onReleaseBegin(): void {
    this.appearTimer = stopMapTimer(this.appearTimer);
    this.isShown = false;
    this.figure.clips?.offTarget(this);
    if (this.countdown) stopTweens(this.countdown.node);
    this.countdown?.stopTime(true);
    super.onReleaseBegin();
  }
}
