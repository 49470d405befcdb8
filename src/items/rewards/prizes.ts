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

/** A single row of prizes is large, and the best of them are a fifth larger still. */
export function arrangePrizes(records: readonly BasePropData[]): Prize[] {
  const count = records.length;
  if (count > REWARD_COLUMNS) return records.map(record => ({ record, size: ITEM_SIZE }));
  const highest = Math.max(...records.map(record => record.getQuailty()));
  const isBest = (record: BasePropData): boolean => record.getQuailty() === highest;
  const best = records.filter(isBest).length;
  const standsOut = best <= Math.ceil(count / 2);
  const room = REWARD_WIDTH - REWARD_GAP * (count - 1);
  const size = Math.min(140, Math.floor(room / (count + (standsOut ? best / 5 : 0))));
  return records.map(record => ({ record, size: standsOut && isBest(record) ? Math.floor(size * 1.2) : size }));
}
