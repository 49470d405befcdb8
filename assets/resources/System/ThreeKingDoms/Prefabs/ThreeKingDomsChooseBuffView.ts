/*
 * Builds the window in which the player picks one of three buffs during a battle. Three equal
 * cards stand between a title with a countdown and a button that refreshes the offer. The cards
 * have views of their own, and the main view receives them as an array together with the parts for
 * refreshing. Two entrance clips share the root: one for opening, one for a new offer.
 */
import { languages } from '#framework/text/languages';
import { buttonFace, clickable, costLine } from '#kit/buttons';
import { ribbon } from '#kit/frames';
import { attrDisc } from '#kit/lobby';
import { attach, column, edges, node, row, shield, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { ThreeKingDomsChooseBuffItem, ThreeKingDomsChooseBuffView } from '#modes/threeKingdoms/battle/ThreeKingDomsChooseBuffView';
import { appearClip } from '#resources/Common/shows/entrance';
import { largeWindow } from '#resources/Common/view';

/**
 * One buff on offer. The whole card is the button. The glow is 220 wide in a stack of 140, so it
 * reaches 40 beyond it on each side, and the tag for a new buff is pinned to the corner instead of
 * taking space in the column.
 */
function card(): ThreeKingDomsChooseBuffItem {
  const disc = attrDisc(124);
  const attrName = label('', { look: 'gold', size: 38 });
  const buffLevelText = label('', { look: 'rim', size: 22, colour: 'sky' });
  const buffLevelDesc = rich('', { w: 176, size: 21, wrap: true, align: 'center', lineHeight: 30 });
  const newTipNode = stack({ bg: 'tagRed', pad: [2, 14], pin: { right: -6, top: -10 } }, [label('新', { look: 'rim', size: 22 })]);
  const root = column({ w: 220, h: 430, bg: 'popup', pad: [26, 14, 16, 14], gap: gap.s }, [
    stack({ w: 140, h: 140 }, [sprite('glow', 220, 220, { tint: 'gold', opacity: 170, pin: {} }), disc]),
    attrName,
    buffLevelText,
    stack({ w: 192, grow: 1, bg: 'paper' }, [buffLevelDesc]),
    newTipNode,
  ]);
  return attach(root, ThreeKingDomsChooseBuffItem, {
    ...disc.parts,
    attrName,
    buffLevelText,
    buffLevelDesc,
    newTipNode,
    clickBtn: clickable(root, 0.96),
  });
}

export default () => {
  const cards = [card(), card(), card()];
  const title = ribbon(label('选择一项强化', { look: 'title', size: 38 }), { w: 460, h: 82 });
  const timeView = countdown();
  const refreshCostItem = costLine({ size: 26, h: 28 });
  const refreshFreeNode = label(languages.common_free, { look: 'rim', size: 20, colour: 'lime' }).node;
  // The price and the word for a free refresh both stand in the button, and the view gets both, so
  // it can show the one that applies.
  const refreshBtn = clickable(
    column({ w: 240, h: 90, bg: buttonFace('other'), pad: [0, 0, 8, 0], justify: 'center' }, [
      label('刷新', { look: 'button', size: 26 }),
      refreshCostItem,
      refreshFreeNode,
    ]),
  );
  const leaveRefreshNumText = label('', { look: 'rim', size: 22 });
  const refreshNode = column({ gap: gap.s }, [refreshBtn, leaveRefreshNumText]);
  // The countdown and the refresh part sit in stacks of fixed height, so hiding either doesn't
  // shift the cards.
  const choice = column({ gap: 26 }, [title, stack({ h: 36 }, [timeView]), row({ gap: gap.m }, cards), stack({ h: 130 }, [refreshNode])]);
  const root = shield(
    node({ pin: edges }, [
      node({ pin: edges, bg: 'plain', tint: 'black', opacity: 165 }),
      // Rounds and foes stay in sight above the choice.
      stack({ pin: { ...edges, top: 64 } }, [largeWindow(choice)]),
    ]),
  );
  appearClip(root, 'ThreeKingDomsChooseBuffView_appear', [title, ...cards], { step: 0.08 });
  // Leaves out the title, so that a refresh brings in only the cards again. The view gets this
  // clip as `anim`.
  const anim = appearClip(root, 'ThreeKingDomsChooseBuffView_Refresh', cards, { step: 0.08 });
  return attach(root, ThreeKingDomsChooseBuffView, {
    anim,
    cards,
    timeView,
    refreshNode,
    refreshBtn,
    refreshCostItem,
    refreshFreeNode,
    leaveRefreshNumText,
  });
};
