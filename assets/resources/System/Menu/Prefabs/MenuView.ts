/*
 * Lays out the main menu over the whole screen: icon lists at the upper left and right, an extra
 * row below the left list's first line, a notice bar under the top bar and three rows along the
 * lower edge. The containers start without icons. The main view gets each of them, and the two
 * list views also get the prefab of their own fold or more button.
 */
import { Prefab } from '#engine/assets/prefab';
import { Layout } from '#engine/layout/layout';
import { clickable, overMap } from '#kit/buttons';
import { attach, column, edges, free, node, row, stack, wrap } from '#kit/node';
import { noticeBar } from '#kit/noticeBar';
import { sprite } from '#kit/show';
import { MapCover } from '#ui/helpers/MapCover';
import { SeeThrough } from '#ui/helpers/SeeThrough';
import { FitAbove } from '#ui/menu/FitAbove';
import { MoreMenuIconView } from '#ui/menu/icons/MoreMenuIconView';
import { LeftMenuIconListView } from '#ui/menu/LeftMenuIconListView';
import { MainMenuView } from '#ui/menu/MainMenuView';
import { RightMenuIconListView } from '#ui/menu/RightMenuIconListView';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { carouselSize, entry, iconGap, iconHeight, iconLine, menuTop } from '../entry';

/** Folds and unfolds the left list. */
const foldButton = new Prefab(() => {
  // Arrow and disc share a centre 36 below the top (22 + 28 / 2 and 14 + 44 / 2). The discs of the
  // icons, 72 high, have theirs there too, so the button lines up with its neighbours.
  const arrow = sprite('arrowDown', 28, 28, { name: 'Icon', pin: { top: 22 } });
  const root = stack({ w: 44, h: iconHeight }, [node({ w: 44, h: 44, bg: 'discBlue', pin: { top: 14 } }), arrow]);
  attach(root, MapCover, {});
  attach(root, SeeThrough, { avoidsGraves: true });
  return overMap(clickable(root, 0.9));
});
/** Opens the panel beside the right list. */
const moreButton = new Prefab(() => entry(MoreMenuIconView, ['more', '更多'], {}));

/** The village's bar of buildings ends this far above the lower edge. */
const villageBarTop = 260;

export default () => {
  const upLeft = wrap({ pin: { left: 10, top: menuTop }, gap: iconGap, lineGap: iconGap, justify: 'start' });
  const upRight = column({ pin: { right: 12, top: menuTop }, w: carouselSize.w, gap: iconGap, align: 'center' });
  const leftIconListView = attach(upLeft, LeftMenuIconListView, {
    moreBtnPrefab: foldButton,
    content: upLeft,
    layout: upLeft.need(Layout),
  });
  // The carousel takes 106 + 12 = 118 of the column's height, its own gap included.
  const rightIconListView = attach(upRight, RightMenuIconListView, {
    moreBtnPrefab: moreButton,
    content: upRight,
    layout: upRight.need(Layout),
    carouselHeight: carouselSize.h + iconGap,
  });
  attach(upRight, FitAbove, { reservedHeight: villageBarTop });
  // Starts one line of icons lower than `upLeft`, 90 + 12 = 102, so a first line on the left stays
  // clear of it.
  const UpCenterNode = row({ pin: { left: 10, top: menuTop + iconLine }, gap: iconGap, h: iconHeight });
  const noticeBarView = noticeBar();
  const noticeBarParent = free({ pin: { top: topBarHeight + 2 }, w: 0, h: 0 }, [noticeBarView]);
  const downLeftMenuNode = row({ pin: { left: 10, bottom: 70 }, gap: 12, h: iconHeight });
  const downRightMenuNode = row({ pin: { right: 12, bottom: 12 }, gap: 14, h: iconHeight });
  const bottomMenuNode = row({ pin: { left: 10, bottom: 14 }, h: 46 });
  // Only the groups pinned to the upper edge get this component. The three rows at the bottom keep
  // their fixed distances.
  for (const held of [upLeft, upRight, UpCenterNode, noticeBarParent]) attach(held, SaveAreaComponent, {});
  // The fade is the first child, so that the icons are drawn over it.
  const root = free({ pin: edges }, [
    node({ h: 130, bg: 'fadeUp', pin: { left: 0, right: 0, bottom: 0 } }),
    upLeft,
    upRight,
    UpCenterNode,
    downLeftMenuNode,
    downRightMenuNode,
    bottomMenuNode,
    noticeBarParent,
  ]);
  return attach(root, MainMenuView, {
    upLeftMenuNode: upLeft,
    upRightMenuNode: upRight,
    downLeftMenuNode,
    downRightMenuNode,
    bottomMenuNode,
    UpCenterNode,
    leftIconListView,
    rightIconListView,
    noticeBarView,
    noticeBarParent,
  });
};
