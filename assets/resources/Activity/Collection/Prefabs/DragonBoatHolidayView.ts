/*
 * Puts the shared seven-day sign-in block into a popup. The stack gives the block a fixed height
 * of 900, and the view receives the block itself.
 */
import { DragonBoatHolidayView } from '#activities/themed/shell/DragonBoatHolidayView';
import { popup } from '#kit/frames';
import { stack } from '#kit/node';
import { sevenDayHoliday } from '#resources/Activity/SignIn/sevenDayHoliday';
import { view } from '#resources/Common/view';

export default () => {
  const holiday = sevenDayHoliday();
  const frame = popup('七日欢庆', { w: 692, pad: [56, 16, 22, 16] }, [stack({ h: 900 }, [holiday])]);
  return view(frame, DragonBoatHolidayView, { holiday });
};
