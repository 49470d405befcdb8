/*
 * Gives other views a shortcut into the black market. Loading binds the red dot and the click,
 * while enabling the component and each ACTIVITY_ONLINE event decide whether the button can be
 * seen.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { ExchangeShopHelpTool } from './ExchangeShopHelpTool';
import { exchangeStores } from './exchangeStores';

/** A button that opens one exchange store from another view. It is visible only while that store is open. */
export class SingleExchangeShopItem extends BaseComponent {
  secondType: pb.BLACK_MARKET_SECOND_TYPE = pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_PVP_NORMAL;
  targetNode!: Part<Node>;
  red!: Part<RedDotItemView>;

  override onLoad(): void {
    // The red dot and the click keep the value found here, so another secondType has to be set
    // before the component loads.
    const { secondType } = this;
    RedDotModule.Instance.bindingWithRedDotItemView(exchangeStores.get(secondType)?.redDot ?? 0, this.red);
    // The first type is looked up at the click, not at loading.
    this.addButtonEvent(this.targetNode, () =>
      GameViewCtrl.Instance.showBlackMarketView({ showType: ExchangeShopHelpTool.GetFirstType(secondType), secondType }),
    );
  }
  override onEnable(): void {
    // Sets the state at once, because the event reports only later changes.
    this.showIfOpen();
    this.addEvent(EventEnum.ACTIVITY_ONLINE, this.showIfOpen);
  }
  private showIfOpen(): void {
    this.targetNode.active = ExchangeShopHelpTool.IsActivityAvaliable(this.secondType);
  }
}
