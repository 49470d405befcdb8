/*
 * Dresses the shared task page in the pictures of one event, chosen by activity type. `onShow`
 * looks up the module for the type, sets the pictures, listens for refreshes, reports the visit
 * and then opens the page, whose promise it returns. The points icon depends on the activity's id
 * instead, through its skin row.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import type { pb } from '#protocol/pb';
import { ErrorHelpTools } from '#ui/popups/ErrorHelpTools';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { dayTasks } from './DayTasksModule';
import type { DayTasksPage } from './DayTasksPage';
import { SevenDayTaskHelpTool } from './SevenDayTaskModule';

const REPORTED_PAGE = 32;

/** The task page of a seven-day event, with that event's pictures. In `DragonBoatHolidayView` and in the activity centre. */
export class SevenDayHoliday extends BaseComponent {
  page!: Part<DayTasksPage>;
  BGSkinSp!: Part<Sprite>;
  topSkinSp!: Part<Sprite>;
  bannerSkinSp!: Part<Sprite>;
  daysNodeSkinSp!: Part<Sprite>;
  itemIconSkinSp!: Part<Sprite>;
  closeCallback: (() => void) | null = null;

  show(type: pb.ACTIVITY_TYPE): Promise<void> {
    return this.onShow(type);
  }
  onShow(type: pb.ACTIVITY_TYPE): Promise<void> {
    const module = dayTasks.of(type);
    this.showPictures(type, module.Data.activityID);
    // The event carries an activity type, so refreshes of other seven-day activities are ignored
    // here.
    this.addEvent(EventEnum.REFRESH_SEVEN_DAY_ACT_TASK_VIEW, refreshed => refreshed === type && this.page.redraw());
    const isLit = RedDotModule.Instance.getRedDotCount(module.getMainRedEnum()) > 0;
    AnalyticsService.Instance.onShowActivityReport(type, REPORTED_PAGE, isLit, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2);
    return this.page.open(module);
  }
  close(): void {
    this.closeCallback?.();
  }

  private showPictures(type: pb.ACTIVITY_TYPE, activityID: number): void {
    // The keys are the file names of the pictures within the folder for the activity type.
    const skins = { BG_03: this.BGSkinSp, BG_01: this.topSkinSp, title_01: this.bannerSkinSp, BG_02: this.daysNodeSkinSp };
    for (const [name, sprite] of Object.entries(skins)) void this.setSpriteFrame(sprite, `System/SevenDayTask/Textures/${type}/${name}`);
    const skin = SevenDayTaskHelpTool.GetSkinConfig(activityID);
    // Without a skin row the icon keeps its present picture and a toast names the activity id; the
    // other pictures are set regardless.
    if (skin) void this.setSpriteFrame(this.itemIconSkinSp, `System/Currency/${skin.StagePointID}`);
    else ErrorHelpTools.Instance.showToast(`HolidayTaskSkinConfig未配置${activityID}`);
  }
}
