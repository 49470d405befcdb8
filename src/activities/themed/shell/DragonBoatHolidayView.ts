/*
 * Wraps a holiday part in a window: showing the window hands the activity type to the part, and
 * closing it closes the part too.
 */
import type { SevenDayHoliday } from '#activities/signin/tasks/SevenDayHoliday';
import type { Part } from '#engine/parts';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonBoatHolidayView: DragonBoatHolidayView;
  }
}

/** The window for a festival's seven days of tasks, for all festivals. */
export class DragonBoatHolidayView extends BaseUIComponent {
  holiday!: Part<SevenDayHoliday>;

  override onShow(activityType: pb.ACTIVITY_TYPE): void {
    liftTopBar(this);
    // Nothing waits for the result, so onShow can return before the part has finished.
    void this.holiday.show(activityType);
  }
  override onClose(): void {
    this.holiday.close();
  }
}
