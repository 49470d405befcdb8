/*
 * Turns the server's description of an activity into a menu entry. The config row supplies the
 * position, the asset map supplies the id and the prefab name, and the server's data supplies the
 * times. The remaining time is an object of its own, so that a replacement entry can take over the
 * countdown an existing icon uses.
 */
import { BaseDataProperty } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { Formatter } from '#framework/text/Formatter';
import { pb } from '#protocol/pb';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import type { MenuPageEnum } from '../lists/MenuPageEnum';
import type { MenuPosEnum } from '../lists/MenuPosEnum';
import { ACTIVITY_ASSET_PATH, ActivityAssetsMap, CONST_ASSET_PATH, PLATFORM_ACTIVITY_MENU_MAP } from './ActivityAssetsMap';
import { MenuItemData } from './MenuItemData';

/** Menu entry of an activity. */
export class MenuActivityItemData extends MenuItemData {
  private _scheduleID = 0;
  private _startTime = 0;
  private _endTime = 0;
  private _activityResID = 0;
  private _activityType: pb.ACTIVITY_TYPE = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT;
  private _leftTime = new BaseDataProperty(0);

  initWithActivityInfo(info: pb.ActivityInfo, row: ConfigRow<'ActivityInfoConfig'> | null | undefined, page: MenuPageEnum): this {
    this.page = page;
    this.asset = CONST_ASSET_PATH;
    // Without a row the entry keeps the defaults of its base class: position `INIT` and index 0.
    if (row) {
      this.pos = row.ActivityEnter as MenuPosEnum;
      this.index = row.PosIndex;
    }
    // The platform's assets overwrite those in the shared map, so this has to run before the
    // lookup below. Repeating it for each entry sets the same values again.
    for (const [type, asset] of PLATFORM_ACTIVITY_MENU_MAP.get(RUNTIME_PLATFORM) ?? []) ActivityAssetsMap.set(type, asset);
    const own = ActivityAssetsMap.get(info.ActivityType);
    this.menuID = own?.menuID;
    this._scheduleID = info.ScheduleID;
    this._startTime = info.StartTime;
    this._endTime = info.EndTime;
    this._activityResID = info.ResID;
    this._activityType = info.ActivityType;
    // Starts with the whole duration, regardless of the current time: a start of 1000 and an end
    // of 4600 give 3600.
    this._leftTime.Value = info.EndTime - info.StartTime;
    // An activity without a known asset or with a resource id of 0 keeps the general prefab set
    // above.
    if (own && info.ResID > 0) this.asset = Formatter.formatText(ACTIVITY_ASSET_PATH, own.name, info.ResID);
    return this;
  }

  get scheduleID(): number {
    return this._scheduleID;
  }
  /** Start of the activity, in Unix seconds like `endTime`. */
  get startTime(): number {
    return this._startTime;
  }
  /**
   * Changing the start or end later does not recalculate `LeftTime`.
   */
  set startTime(time: number) {
    this._startTime = time;
  }
  get endTime(): number {
    return this._endTime;
  }
  set endTime(time: number) {
    this._endTime = time;
  }
  get activityResID(): number {
    return this._activityResID;
  }
  getActivityType(): pb.ACTIVITY_TYPE {
    return this._activityType;
  }
  /** Remaining seconds. Counted down while the activity runs. */
  get LeftTime(): BaseDataProperty<number> {
    return this._leftTime;
  }
  /** Uses the countdown of a former entry for the same activity, since that entry's icon stays on the screen. */
  shareTimeWith(former: MenuActivityItemData): void {
    // Takes over the object itself, not its value, so both entries see each later change.
    this._leftTime = former._leftTime;
  }
}
