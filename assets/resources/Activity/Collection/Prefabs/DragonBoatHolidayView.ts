import { DragonBoatHolidayView } from '#activities/themed/shell/DragonBoatHolidayView';
import { popup } from '#kit/frames';
import { stack } from '#kit/node';
import { sevenDayHoliday } from '#resources/Activity/SignIn/sevenDayHoliday';
import { view } from '#resources/Common/view';

export default () => {
  const holiday = sevenDayHoliday();
  const frame = popup('七日欢庆', { w: 704, pad: [56, 14, 20, 14] }, [stack({ h: 900 }, [holiday])]);
  return view(frame, DragonBoatHolidayView, { holiday });
};
