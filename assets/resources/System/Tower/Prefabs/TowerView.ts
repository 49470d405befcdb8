/*
 * Builds the frame around the tower pages: an empty parent for the current page, dark bands at
 * head and foot, and the tabs that choose the page. The bands come after the parent, so they cover
 * a page that runs beneath them.
 */
import { languages } from '#framework/text/languages';
import { fullScreen } from '#kit/frames';
import { edges, node, shield } from '#kit/node';
import { footTabs } from '#kit/tabs';
import { TowerView } from '#modes/towers/hub/TowerView';
import { view } from '#resources/Common/view';
import { topBarHeight } from '#ui/topBar/topBarHeight';

/** Reaches beyond the page to the edges of the widest screen. */
const pastPage = { left: -2000, right: -2000 };

export default () => {
  const viewParent = node({ pin: edges });
  const strip = footTabs([languages.trial_tower_name, '元素之塔']);
  // The second tab starts switched off and stays out of sight until something activates it.
  strip.tabs[1].root.active = false;
  const head = node({ h: topBarHeight, bg: 'plain', tint: 'night', opacity: 170, pin: { ...pastPage, top: 0 } });
  const foot = node({ h: 104, bg: 'plain', tint: 'night', opacity: 220, pin: { ...pastPage, bottom: 0 } });
  const { root, closeBtn } = fullScreen('', { theme: 'tower', topBar: true, untitled: true, pad: 0 }, [viewParent, head, foot, strip]);
  // Added last, so it lies over the page and the tabs once shown.
  const emptyRaycastTotalNode = root.add(shield(node({ pin: edges, hidden: true })));
  return view({ root }, TowerView, { viewParent, tabGroup: strip.group, closeBtn, emptyRaycastTotalNode });
};
