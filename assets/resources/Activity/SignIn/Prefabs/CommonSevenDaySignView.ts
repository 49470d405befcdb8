/*
 * Builds the sign-in popup for common activities: a skinnable header above the week of day cards,
 * whose list goes to the view.
 */
import { SignCommonActivityView } from '#activities/signin/days/SignCommonActivityView';
import { Sprite } from '#engine/widgets/sprite';
import { popup } from '#kit/frames';
import { attach, column, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { CommonSkinWidgetComponent } from '#ui/widgets/looks/CommonSkinWidgetComponent';
import { week } from '../dayCards';

export default () => {
  const { root, signList } = week();
  // The skin widget loads the picture that is named like the node.
  const title = sprite(null, 248, 72, { name: 'title_01' });
  const words = column({ pin: { left: 20 } }, [title, label('每日登录，领取活动好礼', { look: 'rim', size: 22 })]);
  // Named for the same reason as the title, since its background sprite is the first entry in the
  // skin list.
  const head = stack({ name: 'bg_01', h: 220, bg: 'night' }, [words]);
  const skinWidget = attach(head, CommonSkinWidgetComponent, { skinList: [head.need(Sprite), title] });
  return view(popup('活动签到', {}, [head, root]), SignCommonActivityView, { signList, skinWidget });
};
