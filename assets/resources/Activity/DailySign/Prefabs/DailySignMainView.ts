/*
 * Builds the daily sign-in page with an empty grid of days inside a scroll and one sign-in button
 * below it. The view gets both `scrollRect` and `content`, so it can add days to the one and move
 * the other.
 */
import { DailySignMainView } from '#activities/signin/daily/DailySignMainView';
import { buttonParts } from '#kit/buttons';
import { sheet } from '#kit/frames';
import { hubPage } from '#kit/hubs';
import { scroll } from '#kit/lists';
import { attach, wrap } from '#kit/node';
import { banner } from '#kit/scenes';
import { pulsingRim } from '#resources/Activity/SignIn/dayCards';

export default () => {
  // The column count is open, so the width of a day decides it. `DailySignItemView` makes days 122
  // wide, or 90 on wide screens, and the grid follows without a setting here.
  const content = wrap({ columns: Number.POSITIVE_INFINITY, gap: 6, pad: 4 });
  const scrollRect = scroll({ grow: 1 }, [content]);
  const sign = buttonParts('take', '签到', { w: 280, h: 80, self: 'center' });
  // The rim is added to the finished button, over its face, and kept as a part so the view can
  // switch it by itself.
  const signBtnEffect = sign.root.add(pulsingRim());
  const head = banner('signIn', { title: '每日签到', subtitle: '天天有好礼，充值可再领一次' });
  const root = hubPage([head, sheet({ pad: [10, 8, 18, 8] }, [scrollRect.node, sign])]);
  return attach(root, DailySignMainView, { scrollRect, content, signBtn: sign.button, signBtnText: sign.caption, signBtnEffect });
};
