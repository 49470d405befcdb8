import type { BasePropData } from '../records/BasePropData';
import { ITEM_SIZE } from '../widget/PropItemView';

const REWARD_COLUMNS = 5;
export const REWARD_GAP = 10;
/** The width available for rewards. */
export const REWARD_WIDTH = 636;
/** The padding above and below the items, where their light effects show. */
export const REWARD_PAD = 19;
/** The height of the name below an item. */
export const NAME_HEIGHT = 28;

export interface Prize {
  readonly record: BasePropData;
  /** The item's width and height. */
  readonly size: number;
}

/** Whether the rewards fit without scrolling, in two lines. Names are shown only then, since nobody could read them while they scroll. */
export const areSeenAtOnce = (count: number): boolean => count <= 2 * REWARD_COLUMNS;

/** The number of rewards per line. Two lines have the same length, or differ by one. */
const columnsOf = (count: number): number =>
  count > 2 * REWARD_COLUMNS ? REWARD_COLUMNS : Math.ceil(count / (count > REWARD_COLUMNS ? 2 : 1));

export function linesOf(prizes: readonly Prize[]): Prize[][] {
  const columns = columnsOf(prizes.length);
  return prizes.flatMap((_, i) => (i % columns ? [] : [prizes.slice(i, i + columns)]));
}

/** Chooses each reward's size. A single line has large items. Its best ones are larger still, unless most of them are equally good. */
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
