/*
 * Builds the seven-day bounty screen from the common day board, with its own banner, theme and
 * task row.
 */
import { BountyTaskView } from '#activities/signin/tasks/BountyTaskView';
import { BountyTaskListItemView } from '#activities/signin/tasks/dayTaskRows';
import { theme } from '#art/scenes/themes';
import { fullScreen } from '#kit/frames';
import { banner } from '#kit/scenes';
import { goodsFrame } from '#kit/show';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';
import { dayBoard, timeLeft } from '../dayBoard';

const look = theme('snow', '#3c78e8', 'frost-queen', 'scroll', 'gifts');

export default () => {
  const time = timeLeft();
  // The same time label goes to the board's page, which updates it, and into the banner, where it
  // is seen.
  const { points, page, pointIcon } = dayBoard(BountyTaskListItemView, time, true);
  // The board leaves this icon without a frame, so each screen must set its own kind of point.
  pointIcon.frame = goodsFrame(pb.PROP_ID.PROP_ID_NEWSERVER_TASK_POINT);
  const head = banner(look, { h: 190, title: '赢取寒霜女王' }, [time]);
  return view(fullScreen('七日悬赏', { theme: look, topBar: true, double: true, gap: gap.s }, [head, points, page]), BountyTaskView, {
    page,
  });
};
