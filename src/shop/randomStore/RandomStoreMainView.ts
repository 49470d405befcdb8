/*
 * Shows the goods of the current round with a countdown, and lets the player buy them or re-roll
 * them. The goods live in `RandomStoreModule`; the page redraws from there after its requests.
 * Purchases and re-rolls share one guard, so that they don't overlap. Both first let the module
 * confirm that the offers the player saw still stand. The page may be closed during any request,
 * so it checks `isValid` before it touches its widgets.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { PropUtils } from '#items/records/PropUtils';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { askPlayer } from '#ui/helpers/askPlayer';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { StorePage } from '../store/StorePage';
import type { RandomStoreItemData } from './RandomStoreData';
import { RandomStoreModule } from './RandomStoreModule';

export class RandomStoreMainView extends StorePage {
  listView!: Part<CommonListView<RandomStoreItemData>>;
  leftTimeTxt!: Part<CDTimerView>;
  refreshBtn!: Part<BaseButton>;
  dialogText!: Part<Label>;
  private readonly guard = new PressGuard();
  private readonly buy = onePress((grid: RandomStoreItemData, count: number) => this.exchange(grid, count), this.guard);
  /** Fetches the goods of the next round. A second request is needed for the end of that round, which the first reply doesn't contain. */
  private readonly onRoundEnd = askAtEnd(this, async () => {
    if (await RandomStoreModule.Instance.refreshRandomStore(false)) await this.ask();
  });

  override onLoad(): void {
    this.listView.setParentView(this);
    this.refreshBtn.addClick(onePress(() => this.reroll(), this.guard));
  }
  override show(type: number): void {
    super.show(type);
    this.dialogText.string = languages.random_store_dialog;
    void this.ask();
  }
  override hide(): void {
    // The countdown must not go on for a hidden page, since its end triggers requests.
    this.leftTimeTxt.stopTime();
    super.hide();
  }
  reFreshListView(): void {
    this.listView.updateAll();
  }

  onClickExchangeGoods(grid: RandomStoreItemData): void {
    // Checked here although `buy` has the guard too: otherwise the confirmation would open for a
    // purchase that can't start.
    if (!grid.BuyAble || this.guard.isBusy) return;
    const { propData, consumePropID, limitNum, leftBuyNum, nowPrice } = grid;
    const config = { propData, consumePropID, limitNum, leftBuyNum, nowPrice, showResourceView: true };
    // Free goods skip the confirmation and are taken all at once: with 3 left, the count is 3. A
    // slot without a limit has a `leftBuyNum` of 0, so one is taken.
    if (grid.IsFree) void this.buy(grid, leftBuyNum || 1);
    else void GameViewCtrl.Instance.showBlackMarketBuyConfirmView(config, count => void this.buy(grid, count));
  }

  override async ask(): Promise<void> {
    const store = RandomStoreModule.Instance;
    // After a failed request the page keeps its goods and its countdown.
    if (!store.isValidRsp(await store.initRandomStoreInfo()) || !this.isValid) return;
    this.showGrids();
    this.leftTimeTxt.init(store.Data.nextRoundCD, TimeFormatType.AUTO_THIRD, languages.shop_refresh_time_desc, undefined, this.onRoundEnd);
  }
  private showGrids(): void {
    if (!this.isValid) return;
    const { Data } = RandomStoreModule.Instance;
    this.listView.setDataSource(Data.randomStoreItemDatas);
    this.refreshBtn.node.active = Data.canRefresh();
  }

  /**
   * Looks the slot up again, because a reply may have replaced the records since the player
   * clicked. The request and the count below must use the current record, not the one he saw.
   */
  private async exchange(seen: RandomStoreItemData, count: number): Promise<void> {
    const store = RandomStoreModule.Instance;
    const [grid] = (await store.findOffers([seen])) ?? [];
    // If nothing was bought, the module may have fetched other goods, or, after a lost reply, the same ones again.
    if (!grid || !(await store.exchangeRandomStore(grid.gridID, count))) return this.showGrids();
    if (grid.IsFree) RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_RANDOM);
    // A successful exchange doesn't reload the goods, so the purchase is counted here. With a
    // limit of 5 and 1 already bought, a count of 2 leaves 2. This has to come before the list is
    // redrawn.
    grid.setExchangeTimesWithDetla(count);
    if (this.isValid) this.reFreshListView();
  }
  private async reroll(): Promise<void> {
    const store = RandomStoreModule.Instance;
    if (!store.Data.canRefresh()) return tell(languages.shop_refresh_times_not_enough);
    // Taken before the question is asked, so that the cost and the goods are those the player
    // decides on, even if a reply replaces the store's data meanwhile.
    const { refreshCost: cost, randomStoreItemDatas: seen } = store.Data;
    const richContent = cost && Formatter.formatText(languages.shop_refresh_tip, PropUtils.getPropName(cost.PropID), cost.Value);
    if ((await askPlayer({ richContent, isMask: true })) !== 'ok') return;
    if (cost && !PropModule.Instance.isEnough(cost.PropID, cost.Value)) return;
    // All the slots are compared, so a single changed offer stops the re-roll, and the player
    // doesn't pay to replace goods he hasn't seen. The grids are redrawn in either case, since the
    // check itself may have brought new goods.
    if (await store.findOffers(seen)) await store.refreshRandomStore(true);
    this.showGrids();
  }
}
