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

/** A single row of prizes is large, and the best of them stand in its middle, a fifth larger still. */
export function arrangePrizes(records: readonly BasePropData[]): Prize[] {
  const count = records.length;
  if (count > REWARD_COLUMNS) return records.map(record => ({ record, size: ITEM_SIZE }));
  const highest = Math.max(...records.map(record => record.getQuailty()));
  const isBest = (record: BasePropData): boolean => record.getQuailty() === highest;
  const best = records.filter(isBest);
  if (best.length > Math.ceil(count / 2)) best.length = 0;
  const others = best.length ? records.filter(record => !isBest(record)) : records;
  const room = REWARD_WIDTH - REWARD_GAP * (count - 1);
  const size = Math.min(140, Math.floor(room / (count + best.length / 5)));
  const row = others.map(record => ({ record, size }));
  row.splice(Math.floor(others.length / 2), 0, ...best.map(record => ({ record, size: Math.floor(size * 1.2) })));
  return row;
}
