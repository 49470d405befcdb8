import type { BasePropData } from '../records/BasePropData';
import { ITEM_SIZE } from '../widget/PropItemView';

const REWARD_COLUMNS = 5;
export const REWARD_GAP = 10;
/** The width of the room for rewards. */
export const REWARD_WIDTH = 636;
/** The room above and below the items, for what bursts out of them. */
export const REWARD_PAD = 19;
/** The room below an item, for its name. */
export const NAME_HEIGHT = 28;

export interface Prize {
  readonly record: BasePropData;
  /** The width of the item, which is also its height. */
  readonly size: number;
}

/** Whether all rewards are seen without scrolling. More than two lines have to roll into sight, and nobody would read names there. */
export const areSeenAtOnce = (count: number): boolean => count <= 2 * REWARD_COLUMNS;

/** How many rewards stand in a line. Two lines are equally long. */
const columnsOf = (count: number): number =>
  count > 2 * REWARD_COLUMNS ? REWARD_COLUMNS : Math.ceil(count / (count > REWARD_COLUMNS ? 2 : 1));

export function linesOf(prizes: readonly Prize[]): Prize[][] {
  const columns = columnsOf(prizes.length);
  return prizes.flatMap((_, i) => (i % columns ? [] : [prizes.slice(i, i + columns)]));
}

/** Gives each reward its size. What fits into one line is large. The best are larger still, unless most are as good. */
export function arrangePrizes(records: readonly BasePropData[]): Prize[] {
  const count = records.length;
  if (count > REWARD_COLUMNS) return records.map(record => ({ record, size: ITEM_SIZE }));
  const highest = Math.max(...records.map(record => record.getQuailty()));
  const best = records.filter(record => record.getQuailty() === highest);
  const larger = best.length > Math.ceil(count / 2) ? [] : best;
  const room = REWARD_WIDTH - REWARD_GAP * (count - 1);
  const usual = Math.min(140, Math.floor(room / (count + larger.length / 5)));
  return records.map(record => ({ record, size: larger.includes(record) ? Math.floor(usual * 1.2) : usual }));
}
