/*
 * Builds one page of the panel from its config. `initUIByConfig` lets the config fill its list,
 * then adds one cell per item. Each cell loads the prefab for its item's type on its own, hands
 * the item to the loaded view and reports back. The reports count down to the config's `init`,
 * which therefore runs after the last view has been set up.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import { nameClass } from '#framework/base/classNames';
import { PNComponent } from '#framework/base/PNComponent';
import { GMManager } from './GMManager';
import { GMItemViewConst, type GMPageConfig, type IGMItemConfig } from './GMPageConfig';
import { GMItemView } from './itemViews';

/** The cell of an item. It is empty until the item's view has loaded. */
export class GMListItemView extends PNComponent {
  data: IGMItemConfig | null = null;

  async onBindItem(_index: number, item: IGMItemConfig): Promise<void> {
    this.data = item;
    const path = GMItemViewConst.get(item.ViewType);
    const prefab = path && (await this.loadAssetByPath<Prefab>(path).catch(error => this.logger.error(error)));
    // The cell may have been destroyed during the load, for instance by another `setList`. An
    // unknown type or a failed load leaves the cell empty.
    if (!prefab || !this.isValid) return;
    const view = this.node.add(prefab.instantiate());
    // Both nodes get the name, because `getGMChildView` looks for the cell by id and then for the
    // view inside it by the same id.
    if (item.Id) view.name = this.node.name = item.Id;
    view.need(GMItemView).setConfig(item);
    item.onLoadFinish?.();
  }
}
nameClass('GMListItemView', GMListItemView);

/** A page of the panel. Creates all cells, even invisible ones, so that they keep their input. */
export class GMChildView extends PNComponent {
  listView!: Part<ScrollView>;
  cell!: Part<RowTemplate>;
  private config!: GMPageConfig;

  initUIByConfig(config: GMPageConfig): void {
    this.config = config;
    // Must come before `List` is read, since `start` fills it.
    config.start?.();
    GMManager.Instance.curParentNode = this.listView.content;
    // With three items this goes 3, 2, 1, 0, and the third report calls `init`, in whatever order
    // the loads finish.
    let left = config.List.length;
    for (const item of config.List)
      item.onLoadFinish = () => {
        if (--left === 0) config.init?.();
      };
    this.setList(config.List);
  }
  setList(list: readonly IGMItemConfig[]): void {
    const { content } = this.listView;
    content.destroyChildren();
    // Cells are added at once and in list order, so slow loads don't change the order of the rows.
    for (const [i, item] of list.entries()) void content.add(makeRow(this.cell)).need(GMListItemView).onBindItem(i, item);
  }
  getTitle(): string | undefined {
    return this.config.Title;
  }
  getGMConfig(): GMPageConfig {
    return this.config;
  }
}
