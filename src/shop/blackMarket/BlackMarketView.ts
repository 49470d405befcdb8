/*
 * Builds a hub of store buttons and shows the page of the chosen one. Opening stores the caller's
 * options, makes the buttons and then selects one. The view path, the activity type and the
 * default list of buttons come from BlackMarketModule, and the loaded page receives its first type
 * together with the remembered second type. Red dots are checked again both on opening and on
 * closing.
 */
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { HubButton } from '#ui/widgets/hub/HubButton';
import { StoreHubView } from '../store/StoreHubView';
import { BlackMarketModule } from './BlackMarketModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BlackMarketView: BlackMarketView;
  }
}

type First = pb.BLACK_MARKET_FIRST_TYPE;

export interface BlackMarketViewOptions {
  showType?: First;
  /** The store that is selected on an exchange page. */
  secondType?: pb.BLACK_MARKET_SECOND_TYPE;
  /** The only buttons to show. By default, all are shown. */
  specifyShowFirstTypes?: readonly First[];
  closeCallBack?: (() => void) | null;
}

export interface BlackMarketPage {
  show(type: First, secondType?: pb.BLACK_MARKET_SECOND_TYPE): unknown;
  hide(): void;
  reFreshListView(): unknown;
}

export class BlackMarketBottomBtnItem extends HubButton {
  init(type: First): void {
    this.showTopic(`BlackMarket/${type}`);
    this.bindRedDots(BlackMarketModule.Instance.getRedDotFirstType(type));
  }
}

/** The black market: all stores that take the game's own currencies. */
export class BlackMarketView extends StoreHubView<First, BlackMarketPage> {
  protected readonly pageID = 17;
  protected override readonly ignoresClicksWhileLoading = false;
  private specifiedTypes: readonly First[] | undefined;
  private secondType: pb.BLACK_MARKET_SECOND_TYPE | undefined;

  override onShow(options?: BlackMarketViewOptions | null): void {
    const { showType, secondType, specifyShowFirstTypes, closeCallBack } = options ?? {};
    const market = BlackMarketModule.Instance;
    // Has to be set before openOn, because showPage reads it when it shows a page.
    this.secondType = secondType;
    this.closeCallBack = closeCallBack;
    liftTopBar(this, { currency: 'Shop' });
    // Kept in a field so that a later ACTIVITY_ONLINE event rebuilds the buttons with the same
    // restriction. It has to be set before the first showTabs call.
    this.specifiedTypes = specifyShowFirstTypes;
    this.addEvent(EventEnum.ACTIVITY_ONLINE, this.showTabs);
    this.showTabs();
    this.openOn(showType, 'first');
    void market.reddotCheck();
  }
  private showTabs(): void {
    // An empty list counts as no restriction: its length of 0 is falsy, so the module's list is
    // used.
    const types = this.specifiedTypes?.length ? this.specifiedTypes : BlackMarketModule.Instance.getShowShopTypes();
    this.makeButtons(types, BlackMarketBottomBtnItem, (button, type) => button.init(type));
  }
  override onClose(): void {
    super.onClose();
    void BlackMarketModule.Instance.reddotCheck();
  }

  protected getViewPath(type: First): string {
    return BlackMarketModule.Instance.getViewPath(type);
  }
  protected getActivityType(type: First): pb.ACTIVITY_TYPE {
    return BlackMarketModule.Instance.getActivityType(type);
  }
  protected showPage(page: BlackMarketPage, type: First): void {
    // The second type stays the same for every page shown during this opening. A page that doesn't
    // offer it has to choose for itself, as ExchangeShopView does with its first tab.
    page.show(type, this.secondType);
    this.reportShown(type);
  }
}
