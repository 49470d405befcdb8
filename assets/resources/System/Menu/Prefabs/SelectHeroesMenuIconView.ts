/*
 * Builds the hero entry with a count on top, a second red dot and a bubble that says there is room
 * left. It starts from the bare entry parts, since these pieces must join the root before the view
 * is attached.
 */
import { SelectHeroesMenuIconView } from '#heroes/team/manage/SelectHeroesMenuIconView';
import { clickable, overMap, redDot } from '#kit/buttons';
import { attach, row } from '#kit/node';
import { label } from '#kit/show';
import { bubble } from '#resources/System/Team/pieces';
import { entryParts } from '../entry';

export default () => {
  const { root, menuBtn, icon, redDotItemView } = entryParts('icon/visored-helm/silver', '英雄');
  // The view gets the two outer labels. The slash between them stays as it is.
  const [numLabel, lineLabel, rightNumLabel] = ['', '/', ''].map(text => label(text, { look: 'count', size: 20 }));
  const heroLineUpRedDotItemView = redDot({ right: -2, top: -2 });
  const notFullTipAnimation = bubble('还有空位', { pin: { top: -74 } });
  const count = row({ bg: 'tag', pad: [0, 8], pin: { top: -14 } }, [numLabel, lineLabel, rightNumLabel]);
  for (const piece of [count, heroLineUpRedDotItemView.node, notFullTipAnimation.node]) root.add(piece);
  // The bubble serves three fields: its animation, its node and its button.
  return attach(root, SelectHeroesMenuIconView, {
    menuBtn,
    icon,
    redDotItemView,
    numLabel,
    rightNumLabel,
    heroLineUpRedDotItemView,
    notFullTipAnimation,
    notFullLineContent: notFullTipAnimation.node,
    notFullTipBtn: overMap(clickable(notFullTipAnimation, 1)),
  });
};
