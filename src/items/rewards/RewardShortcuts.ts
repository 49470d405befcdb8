/*
 * Turns rewards, previews, loots, costs and plain ids into records, and records into widgets. The
 * methods that take a loot or an id create the record first and then hand it to
 * `getPropItemViewWithPropData`, which decides how the widget is attached. The class adds no
 * fields of its own; the work is passed on to the managers and factories. `RewardManager` extends
 * this class, so it is imported here only as a type: a value import would make the two modules
 * load each other.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { ResManager } from '#framework/content/ResManager';
import type { pb } from '#protocol/pb';
import { CostManager } from '../loot/CostManager';
import { LootManager } from '../loot/LootManager';
import { rewardRecords } from '../loot/rewardRecords';
import type { BasePropData } from '../records/BasePropData';
import { PropConfigManager } from '../records/PropConfigManager';
import { PropDataFactory } from '../records/PropDataFactory';
import { PropIconView } from '../widget/PropIconView';
import type { PropItemView } from '../widget/PropItemView';
import type { PropItemViewConfig } from '../widget/PropItemViewConfig';
import { PropItemViewFactory } from '../widget/PropItemViewFactory';
import type { RewardManager } from './RewardManager';

type Absent = null | undefined;
/**
 * Both the list and single entries may be absent, so callers needn't filter first.
 */
type Loots = readonly (pb.Loot | Absent)[] | Absent;
type Config = PropItemViewConfig | null;

const PROP_ICON_VIEW_PATH = 'System/Props/Prefabs/Single/PropIconView';

/** The part of `RewardManager` that creates records and widgets for items. To show several items in a row, use `RewardStrip`. */
export abstract class RewardShortcuts extends Singleton<RewardManager>() {
  // --- records

  getPropDataListWithReward(reward: pb.Reward | Absent): BasePropData[] {
    return reward ? rewardRecords(reward) : [];
  }
  getPropDataListWithRewardList(rewards: readonly pb.Reward[] | Absent): BasePropData[] {
    // `flatMap` also passes the index and the array, so a second parameter added to
    // `rewardRecords` would receive the index.
    return rewards?.flatMap(rewardRecords) ?? [];
  }
  getPropDataListWithPreviewRewards(previews: readonly Pick<pb.PreviewReward, 'Rewards'>[] | Absent): BasePropData[] {
    // Flattens both levels: two previews with two rewards each, and three records per reward, give
    // one list of 12.
    return previews?.flatMap(({ Rewards }) => this.getPropDataListWithRewardList(Rewards)) ?? [];
  }
  getPropDataByPropIdAndCount(id: number, count: number): BasePropData | null {
    // An id without a configuration gives null, and no record is created.
    return PropConfigManager.Instance.getPropConfig(id) ? PropDataFactory.Instance.createConsumePropDataWithPropCount(id, count) : null;
  }
  getPropDataByLoot(loot: pb.Loot | Absent): BasePropData | null {
    return LootManager.Instance.createPropData(loot);
  }
  getPropDatasByLoots(loots: Loots): BasePropData[] {
    return LootManager.Instance.createPropDatas(loots) ?? [];
  }
  /** As `getPropDataByLoot`, but asks the server which piece of equipment or which rune the entry stands for. */
  async getPropDataByLootWithSendMsg(loot: pb.Loot | Absent, index = 0): Promise<BasePropData | null> {
    // The manager answers with a list, of which only the first record is returned. An empty list
    // gives null.
    return (await LootManager.Instance.createPropDataWithSendMsg(loot, index))[0] ?? null;
  }
  getPropDatasByLootsWithSendMsg(loots: Loots): Promise<BasePropData[]> {
    return LootManager.Instance.createPropDatasWithSendMsg(loots);
  }
  getPropDataByCost(cost: pb.Cost | Absent): BasePropData | null {
    return CostManager.Instance.createPropDataWithCostConfig(cost);
  }
  getPropDatasByCosts(costs: readonly (pb.Cost | null)[] | Absent): BasePropData[] {
    return CostManager.Instance.createPropDataListWithCostListConfig(costs);
  }
  recyclePropData(record: BasePropData | Absent): void {
    PropDataFactory.Instance.recyclePropData(record);
  }
  recyclePropDatas(records: readonly BasePropData[] | Absent): void {
    PropDataFactory.Instance.recyclePropDatas(records);
  }

  // --- widgets

  getPropItemViewWithPropData(record: BasePropData | Absent, parent?: Node | null, config?: Config): Promise<PropItemView | null> {
    const factory = PropItemViewFactory.Instance;
    // A missing or destroyed parent isn't passed on, so the caller must then place the widget
    // itself.
    return parent?.isValid ? factory.createPropItemView(record, parent, config) : factory.getPropItemView(record, config);
  }
  async getPropItemViewWithLoot(
    loot: pb.Loot | Absent,
    parent?: Node | null,
    config?: Config,
    askServer = false,
    index = 0,
  ): Promise<PropItemView | null> {
    // `index` matters only when the server is asked.
    const record = askServer ? await this.getPropDataByLootWithSendMsg(loot, index) : this.getPropDataByLoot(loot);
    return this.getPropItemViewWithPropData(record, parent, config);
  }
  async getPropItemViewsWithLoots(loots: Loots, parent?: Node | null, config?: Config, askServer = false): Promise<PropItemView[]> {
    const views: PropItemView[] = [];
    for (const record of askServer ? await this.getPropDatasByLootsWithSendMsg(loots) : this.getPropDatasByLoots(loots)) {
      // Waits for each widget before starting the next, so `views` keeps the order of the records.
      const view = await this.getPropItemViewWithPropData(record, parent, config);
      // A null widget leaves no gap: if the second of three is null, the third ends up at index 1.
      // Don't match views to loots by index.
      if (view) views.push(view);
    }
    return views;
  }
  getPropItemViewWithPropIdAndCount(id: number, count: number, parent?: Node | null, config?: Config): Promise<PropItemView | null> {
    return this.getPropItemViewWithPropData(this.getPropDataByPropIdAndCount(id, count), parent, config);
  }
  async getPropIconView(id: number, count: number, parent: Node): Promise<PropIconView> {
    const prefab = await ResManager.loadAssetByPath<Prefab>(PROP_ICON_VIEW_PATH);
    const view = prefab.instantiate().need(PropIconView);
    view.addAutoReleaseAsset(prefab);
    view.setPropIconWithID(id, count);
    // The parent may have been destroyed while the prefab was loading. The view is still returned
    // then, but without a parent.
    if (parent.isValid) parent.add(view.node);
    return view;
  }
  recyclePropItem(view: PropItemView | Absent, recycleRecord = false): void {
    // By default the factory is told not to recycle the record along with the widget.
    PropItemViewFactory.Instance.recyclePropItem(view, recycleRecord);
  }
  recyclePropItems(views: (PropItemView | Absent)[] | Absent, recycleRecords = false): void {
    PropItemViewFactory.Instance.recyclePropItems(views, recycleRecords);
  }
  activePropItems(active: boolean, views: readonly PropItemView[] | Absent): void {
    // An absent list is ignored, but its entries must exist, unlike those for `recyclePropItems`.
    for (const view of views ?? []) view.setNodeActive(active);
  }
}
