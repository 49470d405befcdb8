/*
 * Lays out the tip cards of chests. chestCard builds the common frame around whatever contents it
 * gets and returns the head's parts beside it; countedChestTip puts a reward grid, a counter and a
 * use button into that frame and binds them all to the view class it is given.
 */
import type { ComponentType } from '#engine/component';
import type { CountedChestTip } from '#items/chests/chestTips';
import { button } from '#kit/buttons';
import { input } from '#kit/controls';
import { heading, sheet } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { itemHead, itemNote, tipCard } from '#kit/itemTips';
import { scrollUpTo } from '#kit/lists';
import { type Child, row } from '#kit/node';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { endButton, stepButton } from './steps';

/** The chest, its contents in a scrollable window of at most `h` pixels, and the controls below. */
export function chestCard(contents: Child, h: number, controls: readonly Child[] = []) {
  const descLabel = itemNote();
  const { root: head, icon, nameLabel } = itemHead([descLabel]);
  const inside = sheet({ gap: gap.xs }, [heading('宝箱内容'), scrollUpTo(h, { pad: [gap.s, 0] }, [contents])]);
  return { frame: tipCard({}, [head, inside, ...controls]), parts: { icon, nameLabel, descLabel } };
}

export const contentsGrid = () => rewardStrip({ size: 86, gap: 14, columns: 5 });
/**
 * Two rows of 86 with a gap of 14 take 186, so both fit in the window with 18 to spare. A third
 * row brings the grid to 286, and it has to be scrolled.
 */
export const GRID_HEIGHT = 204;

export function countedChestTip(type: ComponentType<CountedChestTip>): CountedChestTip {
  const contents = contentsGrid();
  // This object serves twice: its key order is the order of the controls from left to right, and
  // its keys are the field names the view receives. An extra key would therefore also appear in
  // the row.
  const counter = {
    minButton: endButton('最小'),
    minusButton: stepButton('minus'),
    numEditBox: input('', { kind: 'number', w: 130, align: 'center', maxLength: 4 }),
    plusButton: stepButton('plus'),
    maxButton: endButton('最大'),
  };
  const useButton = button('main', '使用', { self: 'center' });
  const { frame, parts } = chestCard(contents, GRID_HEIGHT, [row({ gap: gap.m, justify: 'center' }, Object.values(counter)), useButton]);
  return view(frame, type, { ...parts, ...counter, contents, useButton });
}
