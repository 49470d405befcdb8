/*
 * Turns cost entries into item records through the shared factory, and checks whether a list of
 * costs names an item. Missing lists and null entries are accepted.
 */
import { Singleton } from '#framework/base/Singleton';
import type { pb } from '#protocol/pb';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';

/** Creates records for costs. */
export class CostManager extends Singleton<CostManager>() {
  createPropDataListWithCostListConfig(costs: readonly (pb.Cost | null)[] | null | undefined): BasePropData[] {
    const records: BasePropData[] = [];
    for (const cost of costs ?? []) {
      const record = this.createPropDataWithCostConfig(cost);
      // A record with id 0 names no item, so it goes back to the factory. The result can therefore
      // be shorter than `costs`, and positions needn't match.
      if (record?.getPropID()) records.push(record);
      else PropDataFactory.Instance.recyclePropData(record);
    }
    return records;
  }
  createPropDataWithCostConfig(cost: pb.Cost | null | undefined): BasePropData | null {
    return PropDataFactory.Instance.createPropDataWithCost(cost);
  }
  isPropIdInCosts(id: number, costs: readonly (pb.Cost | null)[] | null | undefined): boolean {
    return costs?.some(cost => cost?.PropID === id) ?? false;
  }
}
