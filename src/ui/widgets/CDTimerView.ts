import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { TimeFormatData } from '#framework/text/TimeFormatData';

/** End time of a countdown that never ends. */
export const FOREVER = 9_999_999_999;

/** A countdown to a moment of the game's clock (Unix seconds). Hidden if the end time is `FOREVER`. */
export class CDTimerView extends BaseComponent {
  /** The label of the remaining time. Other code may change its text after `stopTime`. */
  timeLabel?: Part<Label>;
  private _endTime = 0;
  private _timeFormatType: TimeFormatType = TimeFormatType.NULL;
  /** The template of the text, not its key. */
  private _languageKey: string | null = null;
  private _param: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: gets back the parameter that came with it
  private _endFunction: ((param: any) => void) | null = null;
  /** True if the countdown has ended or was stopped. */
  private _isComplete = false;
  private _useColonFormat = false;
  private _timeFormatData: TimeFormatData | null = null;

  /**
   * Starts the countdown. `template` has placeholders for the parts of the time. If the end time has passed, `endFunction` is called before
   * this returns.
   */
  init<P = undefined>(
    endTime: number,
    type: TimeFormatType,
    template: string | null = null,
    param?: P,
    endFunction: ((param: P) => void) | null = null,
    useColonFormat = false,
  ): void {
    this._endTime = endTime;
    this._timeFormatType = type;
    this._languageKey = template;
    this._param = param;
    this._endFunction = endFunction;
    this._useColonFormat = useColonFormat;
    this._isComplete = false;
    this.startTime();
  }
  setEndTime(endTime: number): void {
    this.offEvent();
    this._isComplete = false;
    this._endTime = endTime;
    this.startTime();
  }
  /** Stops the countdown without calling `endFunction`. */
  stopTime(clear = false): void {
    this._isComplete = true;
    this.offEvent();
    if (clear && this.timeLabel) this.timeLabel.string = '';
  }
  /** Whether the countdown never ends. */
  get checkIsFoever(): boolean {
    return this._endTime === FOREVER;
  }

  private startTime(): void {
    this.node.active = !this.checkIsFoever;
    if (this.checkIsFoever) {
      this.offEvent();
      return;
    }
    const now = GameTime.getGameTime();
    this._timeFormatData ??= new TimeFormatData(0, this._timeFormatType);
    this._timeFormatData.format = this._timeFormatType;
    this._timeFormatData.changeTotalSecond(this._endTime - now);
    this.tick(now);
    if (this._isComplete) return;
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.tick);
    this.addEvent(EventEnum.RESET_GAME_TIME, this.startTime);
  }
  private tick(second: number): void {
    if (this._isComplete) return;
    this._timeFormatData!.updateSecond();
    this.showTime();
    if (this._endTime < second) this.complete();
  }
  private complete(): void {
    this._isComplete = true;
    this._timeFormatData!.onEndTime();
    this.showTime();
    this.offEvent();
    this._endFunction?.(this._param);
  }
  private showTime(): void {
    if (this.timeLabel) this.timeLabel.string = this._timeFormatData!.getTimeString(this._languageKey ?? undefined, this._useColonFormat);
  }
}
