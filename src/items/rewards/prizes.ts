import type { BasePropData } from '../records/BasePropData';
import { ITEM_SIZE } from '../widget/PropItemView';

export const REWARD_COLUMNS = 5;
export const REWARD_GAP = 10;
/** Of what shows them. */
export const REWARD_WIDTH = 636;

export interface Prize {
  readonly record: BasePropData;
  /** Across. */
  readonly size: number;
}

/** Across, of the best among many: two lines must fit. */
const BEST_OF_MANY = 120;

/** Two lines are equally long. */
export const columnsOf = (count: number): number =>
  count > 2 * REWARD_COLUMNS ? REWARD_COLUMNS : Math.ceil(count / (count > REWARD_COLUMNS ? 2 : 1));

/** A single row of prizes is large. The best are larger still, unless most are as good. */
export function arrangePrizes(records: readonly BasePropData[]): Prize[] {
  const count = records.length;
  const highest = Math.max(...records.map(record => record.getQuailty()));
  const isBest = (record: BasePropData): boolean => record.getQuailty() === highest;
  const best = records.filter(isBest);
  const standsOut = best.length <= Math.ceil(count / 2);
  if (count > REWARD_COLUMNS) {
    // They stand in the first line, which must be in sight and have room for them.
    if (count > 2 * REWARD_COLUMNS || best.length >= columnsOf(count)) return records.map(record => ({ record, size: ITEM_SIZE }));
    const others = records.filter(record => !isBest(record));
    return [...best.map(record => ({ record, size: BEST_OF_MANY })), ...others.map(record => ({ record, size: ITEM_SIZE }))];
  }
  const room = REWARD_WIDTH - REWARD_GAP * (count - 1);
  const size = Math.min(140, Math.floor(room / (count + (standsOut ? best.length / 5 : 0))));
  return records.map(record => ({ record, size: standsOut && isBest(record) ? Math.floor(size * 1.2) : size }));
}
