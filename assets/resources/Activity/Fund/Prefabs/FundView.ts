/*
 * Builds the screen of one fund: a banner with the fund's words on it, a ladder of free and paid
 * rewards, and a button that unlocks the paid side. The layout serves every fund, so many
 * background sprites are handed to the view along with the labels, letting it dress the screen for
 * the fund it shows. Rows come from `fundLevel`.
 */
import type { FundActivityItemData } from '#activities/packs/funds/FundActivityData';
import { FundView } from '#activities/packs/funds/FundView';
import { Sprite } from '#engine/widgets/sprite';
import { buttonFace, clickable, helpButton } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { ladderBoard } from '#kit/ladder';
import { row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner, writeOn } from '#kit/scenes';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { fundHeader, fundLevel } from '../pieces';

export default () => {
  const titleLabel = label('', { look: 'rim', size: 24 });
  const payValue = label('', { look: 'count', size: 40, colour: 'gold' });
  const benefit = row({ bg: 'tagRed', pad: [2, 16], gap: gap.s }, [payValue, label('超值返利', { look: 'rim', size: 22 })]);
  // No help topic is known at this point. The button goes to the view as a part, where the topic
  // can be set for the fund shown.
  const helpBtnInfo = helpButton(undefined, { w: 44 });
  const header = fundHeader([titleLabel, benefit], helpBtnInfo);
  const head = banner('funds', { h: 250 });
  writeOn(head.root, header.node);
  // The three headings follow the columns from left to right: free rewards, goal, fund rewards.
  // The board returns its heads and grounds separately, and they are passed on below as left and
  // right.
  const board = ladderBoard<FundActivityItemData>(fundLevel, ['免费奖励', '目标', '基金奖励']);
  const payNum = priceTag({ size: 30 });
  const unlock = row({ gap: gap.m }, [label('解锁基金', { look: 'button', size: 28 }), payNum]);
  // Pinned to the bottom, the button lies over the board and takes no place in the column, so
  // hiding it does not shift the rows.
  const payGetRewardBtn = clickable(stack({ w: 340, h: 78, bg: buttonFace('main'), pad: [0, 0, 6, 0], pin: { bottom: 12 } }, [unlock]));
  const frame = fullScreen('', { theme: 'funds', untitled: true, double: 'long', pad: [6, 14, 100, 14] }, [head, board, payGetRewardBtn]);
  // `bg` is the first child of the frame's root, so it depends on `fullScreen` putting the
  // background there. `leftSplitTitle` is the Sprite behind the benefit tag, not a text.
  return view(frame, FundView, {
    listView: board.listView,
    payGetRewardBtn,
    payValue,
    payNum,
    header,
    titleLabel,
    helpBtnInfo,
    bg: frame.root.children[0].need(Sprite),
    fund_bg: head.picture,
    leftSplitTitle: benefit.need(Sprite),
    leftSplit: board.freeHead,
    rightSplit: board.payHead,
    leftSplitBK: board.freeGround,
    rightSplitBK: board.payGround,
  });
};
