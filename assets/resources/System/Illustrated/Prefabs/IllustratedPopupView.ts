/*
 * Builds the handbook's main screen: a bar with the level, the overall goal and a bonus button,
 * above a list of category cards. Each card shows a picture, an icon, a name and its own goal, and
 * can be covered by a lock. The cards change height with the shape of the screen, and tapping
 * anywhere on one goes through a single button on its root.
 */
import { fixSize } from '#engine/layout/flex';
import { languages } from '#framework/text/languages';
import type { IllustratedCategoryItem } from '#heroes/growth/handbook/progress';
import { IllustratedListItem, IllustratedPopupView } from '#heroes/growth/handbook/views/IllustratedPopupView';
import { button, clickable, redDot } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, row, shield, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { BothLooks } from '#ui/views/BothLooks';
import { extraHeight } from '#ui/views/extraHeight';
import { rewardGoal } from '../pieces';

function categoryCard(): IllustratedListItem {
  // The sprite has no size of its own; the pins stretch it to the card, whatever height that gets.
  const bg = sprite(null, 0, 0, { pin: edges });
  const categoryIcon = sprite(null, 60);
  const nameTxt = label('', { look: 'title', size: 38 });
  const unLockTipsTxt = label('', { look: 'rim', size: 'big' });
  const goal = rewardGoal(230);
  const redDotItemView = redDot({ right: 4, top: 4 });
  // The lock stands last among the card's children, so its veil and text cover everything else.
  const lockNode = shield(row({ bg: 'veil', pin: edges, justify: 'center', gap: gap.m }, [sprite('lock', 48), unLockTipsTxt]));
  // No height is given here because the arrangement below sets it. On a narrow screen an extra
  // height of 80 gives 196 + 20 = 216; a wide screen gives 290.
  const root = column({ pad: [0, 30], gap: gap.m, align: 'start', justify: 'center' }, [
    bg,
    row({ gap: gap.m }, [categoryIcon, nameTxt]),
    goal,
    redDotItemView,
    lockNode,
  ]);
  // On a wide screen the cards stand in two columns and can be taller. On a long phone all four share the extra height.
  attach(root, BothLooks, { arrange: isWide => fixSize(root, undefined, isWide ? 290 : 196 + extraHeight() / 4) });
  return attach(root, IllustratedListItem, {
    bg,
    categoryIcon,
    nameTxt,
    goal,
    lockNode,
    unLockTipsTxt,
    redDotItemView,
    itemBtn: clickable(root, 0.98),
  });
}

export default () => {
  const levelTxt = label('', { look: 'gold', size: 'big' });
  const helpBtn = button('other', '加成', { small: true });
  const progressNode = rewardGoal(250);
  const listView = list<IllustratedCategoryItem>(categoryCard, { grow: 1, gap: gap.m });
  const frame = fullScreen(languages.illustrated_title, { theme: 'handbook', topBar: true, double: true }, [
    row({ h: 92, bg: 'night', pad: [0, 20], gap: gap.m }, [levelTxt, space(), progressNode, space(), helpBtn]),
    listView,
  ]);
  return view(frame, IllustratedPopupView, { helpBtn, listView, levelTxt, progressNode });
};
