/** The levels of a refine grid. Rates and additions are of 10000. */
import { coins, item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import { goods } from '../items/items';
import { positions } from './gear';

const { REFINE_RESULT_TYPE: R } = pb;

export const refinedPositions = positions.slice(0, 6);
export const topRefineLevel = 15;
/** The first level for which lucky stones can raise the chance of success. */
export const firstLuckyLevel = 4;
/** Lucky stones that raise the chance of success by 1 %. */
export const stonesPerPercent = (level: number): number => Math.ceil((level - 3) / 4);
/** Seconds of overload after a failure, for each level lost. */
export const overloadSeconds = 600;
/** Seconds of overload that a gem buys off. */
export const speedUpSeconds = 60;

const failures = [
  { type: R.REFINE_RESULT_TYPE_RELEGATION, from: 4, weight: 4 },
  { type: R.REFINE_RESULT_TYPE_DOWN_1, from: 6, weight: 3 },
  { type: R.REFINE_RESULT_TYPE_DOWN_2, from: 9, weight: 2 },
  { type: R.REFINE_RESULT_TYPE_DOWN_3, from: 12, weight: 1 },
];

/** The chances of each result when refining to `level`. */
export function refineRates(level: number): { ResultType: pb.REFINE_RESULT_TYPE; Rate: number }[] {
  const possible = failures.filter(({ from }) => level >= from);
  const weights = possible.reduce((sum, { weight }) => sum + weight, 0);
  const risk = Math.min(80, 10 + 7 * (level - 4));
  const lost = possible.map(({ type, weight }) => ({ ResultType: type, Rate: 100 * Math.round((risk * weight) / weights) }));
  return [...lost, { ResultType: R.REFINE_RESULT_TYPE_SUCCESS, Rate: lost.reduce((rest, { Rate }) => rest - Rate, 10_000) }];
}

/** The quality of the grid's frame at each level, from level 0. */
const frames: readonly pb.REFINE_QUALITY_TYPE[] = [1, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5, 5, 6, 6, 6, 7];

/** The row of a refine level. The first level costs only coin, since the story asks for it before the player has dismantled anything. */
export const refineLevel = (level: number) => ({
  RefineLevel: level,
  MaxLevel: topRefineLevel,
  TeamLevel: 3 * level,
  MainEquipmentAddition: 800 * level,
  FirstEntryAddition: 500 * level,
  RefineQuality: frames[level],
  IsOpenLuckyRefine: level >= firstLuckyLevel,
  Cost: [coins(100 * level), ...(level > 1 ? [item(goods.refineStone.id, 3 * level)] : [])],
  RefineRateInfos: refineRates(level),
});
