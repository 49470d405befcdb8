import type { BasePropData } from '../records/BasePropData';
import { ITEM_SIZE } from '../widget/PropItemView';

const REWARD_COLUMNS = 5;
export const REWARD_GAP = 10;
/** Of what shows them. */
export const REWARD_WIDTH = 636;

export interface Prize {
  readonly record: BasePropData;
  /** Across. */
  readonly size: number;
}

/** More than two lines have to roll into sight: there nobody would read names. */
export const areSeenAtOnce = (count: number): boolean => count <= 2 * REWARD_COLUMNS;

/** Two lines are equally long. */
const columnsOf = (count: number): number =>
  count > 2 * REWARD_COLUMNS ? REWARD_COLUMNS : Math.ceil(count / (count > REWARD_COLUMNS ? 2 : 1));

export function linesOf(prizes: readonly Prize[]): Prize[][] {
  const columns = columnsOf(prizes.length);
  return prizes.flatMap((_, i) => (i % columns ? [] : [prizes.slice(i, i + columns)]));
}

/** What is seen at once is large. The best are larger still, unless most are as good. */
export function arrangePrizes(records: readonly BasePropData[]): Prize[] {
  const highest = Math.max(...records.map(record => record.getQuailty()));
  const best = records.flatMap((record, i) => (record.getQuailty() === highest ? [i] : []));
  const larger = best.length > Math.ceil(records.length / 2) ? [] : best;
  const [usual, large] = sizesOf(records.length, larger);
  return records.map((record, i) => ({ record, size: larger.includes(i) ? large : usual }));
}
function sizesOf(count: number, larger: readonly number[]): [usual: number, large: number] {
  if (!areSeenAtOnce(count)) return [ITEM_SIZE, ITEM_SIZE];
  const columns = columnsOf(count);
  const inFirst = larger.filter(i => i < columns).length;
  const room = REWARD_WIDTH - REWARD_GAP * (columns - 1);
  const usual = Math.min(count > columns ? 120 : 140, Math.floor(room / (columns + Math.max(inFirst, larger.length - inFirst) / 5)));
  return [usual, Math.floor(usual * 1.2)];
}
