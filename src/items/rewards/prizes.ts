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

/** Two lines are equally long. */
const columnsOf = (count: number): number =>
  count > 2 * REWARD_COLUMNS ? REWARD_COLUMNS : Math.ceil(count / (count > REWARD_COLUMNS ? 2 : 1));

export function linesOf(prizes: readonly Prize[]): Prize[][] {
  const columns = columnsOf(prizes.length);
  return prizes.flatMap((_, i) => (i % columns ? [] : [prizes.slice(i, i + columns)]));
}

/** A single row of prizes is large. The best are larger still, unless most are as good or there are too many to see at once. */
export function arrangePrizes(records: readonly BasePropData[]): Prize[] {
  const highest = Math.max(...records.map(record => record.getQuailty()));
  const best = records.flatMap((record, i) => (record.getQuailty() === highest ? [i] : []));
  const larger = best.length > Math.ceil(records.length / 2) ? [] : best;
  const [usual, large] = sizesOf(records.length, larger);
  return records.map((record, i) => ({ record, size: larger.includes(i) ? large : usual }));
}
function sizesOf(count: number, larger: readonly number[]): [usual: number, large: number] {
  if (count <= REWARD_COLUMNS) {
    const room = REWARD_WIDTH - REWARD_GAP * (count - 1);
    const usual = Math.min(140, Math.floor(room / (count + larger.length / 5)));
    return [usual, Math.floor(usual * 1.2)];
  }
  const columns = columnsOf(count);
  if (count > 2 * REWARD_COLUMNS || larger.length >= columns) return [ITEM_SIZE, ITEM_SIZE];
  // Two lines must fit, whether these stand in one of them or in both.
  const areInBoth = larger.some(i => i < columns) && larger.some(i => i >= columns);
  return [ITEM_SIZE, areInBoth ? 108 : 120];
}
