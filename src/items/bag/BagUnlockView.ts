/*
 * Lets the player choose how many neighbouring grids to buy, adds up their prices and sends the
 * purchase. `onShow` takes the prices from the cached layout, and `choose` must run after that,
 * since it sums the first `count` of them into the cost lines. The buttons keep the choice between
 * 1 and the number of prices. The view closes on the bag's refresh event and not on the reply.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { Amount } from '../props/prices';
import type { BagGridItemData } from './BagGridItemData';
import { BagModule } from './BagModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BagUnlockView: BagUnlockView;
  }
}

export class BagUnlockCostItem extends CommonCostItem {
  updateState(id: number, amount: number): void {
    this.initByPropId(id, amount, false);
  }
}

/** Sells grids, beginning with the first that is for sale. */
export class BagUnlockView extends BaseUIComponent {
  ownCountText!: Part<Label>;
  decBtn!: Part<BaseButton>;
  addBtn!: Part<BaseButton>;
  maxBtn!: Part<BaseButton>;
  /** The number of chosen grids. */
  addBtnText!: Part<Label>;
  costParent!: Part<Node>;
  costItemTemplete!: Part<Prefab>;
  confirmBtn!: Part<BaseButton>;

  private lines!: ReusedRows<BagUnlockCostItem>;
  private page: pb.BAG_PAGE_TYPE = pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_INIT;
  private first = 0;
  /** The price of each grid that is for sale. */
  private prices: (readonly Amount[])[] = [];
  private count = 1;

  override onLoad(): void {
    this.lines = new ReusedRows(this.costParent, this.costItemTemplete, BagUnlockCostItem);
    this.decBtn.addClick(() => (this.count > 1 ? this.choose(this.count - 1) : tell(languages.bag_min_unlock_count)));
    this.addBtn.addClick(() => this.raise(this.count + 1));
    this.maxBtn.addClick(() => this.raise(this.prices.length));
    this.confirmBtn.addClick(onePress(() => this.confirm()));
    // The event also comes if the purchase succeeded but its reply was lost.
    this.addEvent(EventEnum.BAG_LISTVIEW_REFRESH, this.close);
  }
  override onShow(grid: BagGridItemData): void {
    const layout = BagModule.Instance.getCachedData(grid.BagPageType);
    // The pressed grid is the first for sale, so this slice holds all grids for sale: index 50
    // with 10 for sale gives 50 to 59. Without a layout only the pressed grid is offered.
    const forSale = layout?.getTotalShowDatas().slice(grid.Index, grid.Index + layout.UnlockableCount) ?? [grid];
    this.page = grid.BagPageType;
    this.first = grid.Index;
    this.prices = forSale.map(({ BagGridConfig }) => BagGridConfig?.Cost ?? []);
    // Indexes start at 0 and usable grids come first, so the index of the first grid for sale
    // equals the number owned.
    this.ownCountText.string = Formatter.formatText(languages.bag_own_count, layout?.BagInfoData?.GridCount ?? grid.Index);
    this.choose(1);
  }

  /**
   * Checks the present choice, not the wanted one, so the toast appears only when the maximum is
   * already chosen. Callers must not pass more than the number of prices.
   */
  private raise(count: number): void {
    if (this.count < this.prices.length) this.choose(count);
    else tell(languages.bag_max_unlock_count);
  }
  private choose(count: number): void {
    this.count = count;
    this.addBtnText.string = String(count);
    const total = new Map<number, number>();
    // Adds up the amounts by item, so three grids at 10, 10 and 20 of one item make a single line
    // of 40. Amounts of zero or less get no line.
    for (const { PropID, Value } of this.prices.slice(0, count).flat()) if (Value > 0) total.set(PropID, (total.get(PropID) ?? 0) + Value);
    this.lines.fill([...total], (line, [id, amount]) => line.updateState(id, amount));
  }
  private async confirm(): Promise<void> {
    // With no cost lines this holds, so grids without a price can be bought too.
    if (!this.lines.shown.every(line => line.isEnough())) return;
    // The table numbers grids from 1 and both ends are included: three grids from index 50 are
    // sent as 51 to 53.
    await BagModule.Instance.unlockBagGridReq(this.page, { Min: this.first + 1, Max: this.first + this.count });
  }
}
