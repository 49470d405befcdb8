/*
 * Builds the celebration shown after a blessing is composed: a crest with the item, its name and a
 * panel with the worn and the collected attributes. The attribute columns start empty and get
 * their rows from rowPrefab. The animation clip is made last, because it needs the finished tree.
 */
import { GoddessBlessActiveSuccessView } from '#heroes/growth/goddess/GoddessBlessActiveSuccessView';
import { heading } from '#kit/frames';
import { itemView } from '#kit/items';
import { attach, column, stack } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { celebration, sparkle, successCrest } from '#resources/System/Team/pieces';
import { blessRow, COLLECTED_TITLE, WORN_TITLE } from '../blessings';

export default () => {
  const propView = itemView({ size: 240 });
  const blessName = label('', { look: 'title', size: 44 });
  const activeSpine = sparkle(500);
  const lineUpAttrParent = column({ h: 107, align: 'stretch' });
  const collectAttrParent = column({ h: 54, align: 'stretch' });
  // The same array supplies children of the celebration and targets of the appear clip, so a block
  // added here is both shown and animated.
  const pieces = [
    blessName,
    column({ w: 600, bg: 'night', pad: 14, gap: gap.s, align: 'stretch' }, [
      heading(WORN_TITLE, { colour: 'gold' }),
      lineUpAttrParent,
      heading(COLLECTED_TITLE, { colour: 'gold' }),
      collectAttrParent,
    ]),
  ];
  const root = celebration([successCrest('合成成功', stack({ w: 240, h: 240 }, [propView, activeSpine])), ...pieces]);
  // Takes the last child of the celebration as the closing tip, so this depends on celebration
  // putting its tip after all the pieces it is given.
  const closeTip = root.children.at(-1)!;
  // The tip starts fully transparent but stays in the tree; the view receives it and can reveal it
  // later.
  closeTip.opacity = 0;
  const rewardAnimation = appearClip(root, 'GoddessBlessActiveSuccessView_appear', pieces, { delay: 0.35, events: { startShowItem: 0 } });
  return attach(root, GoddessBlessActiveSuccessView, {
    rewardAnimation,
    propView,
    blessName,
    lineUpAttrParent,
    collectAttrParent,
    activeSpine,
    closeTip,
    // Rows use size 28 here, whereas the attribute sections leave the size to its default.
    rowPrefab: () => blessRow('dark', 28),
  });
};
