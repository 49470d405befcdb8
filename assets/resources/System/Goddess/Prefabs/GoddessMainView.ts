/*
 * Builds the full-screen frame of the goddess feature, with a free area that hosts the current
 * page and a row at the foot for its tabs. The view creates the tabs from itemPrefab and puts
 * pages into viewParent. No tab or page exists until the view does so.
 */
import { GoddessItemView, GoddessMainView } from '#heroes/growth/goddess/GoddessMainView';
import { clickable, redDot } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { attach, edges, free, node, row, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { footBar } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

function item(): GoddessItemView {
  const icon = sprite(null, 54);
  const showName = sprite(null, 76, 40);
  const redDotItemView = redDot();
  // The gold background is a separate node over the button's blue one, so selecting a tab only
  // means showing this node. It comes before the face in the stack and so stays behind the icon
  // and name.
  const selected = node({ bg: 'buttonGold', pin: edges, hidden: true });
  const face = row({ gap: gap.xs, pad: [0, 0, 6, 0] }, [icon, showName]);
  const root = stack({ name: 'GoddessItemView', w: 186, h: 72, bg: 'buttonBlue' }, [selected, face, redDotItemView]);
  return attach(root, GoddessItemView, { icon, showName, selected, redDotItemView, clickBtn: clickable(root, 0.96) });
}

export default () => {
  const viewParent = free({ grow: 1 });
  const singleView = row({ h: 72, gap: gap.m, justify: 'end', pin: footBar });
  // The bottom padding of 94 is larger than the 72 of the tab row, which keeps the hosted page
  // clear of the tabs.
  const frame = fullScreen('', { theme: 'goddess', topBar: true, double: true, untitled: true, pad: [8, 14, 94, 14] }, [
    viewParent,
    singleView,
  ]);
  return view(frame, GoddessMainView, { viewParent, singleView, itemPrefab: () => item().node });
};
