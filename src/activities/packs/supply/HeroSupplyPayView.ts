/*
 * Fills the common purchase preview with what hero supply gives at once and in all, read anew on
 * each show, and leaves the payment to the module.
 */
import { BuyPreview } from '#activities/common/BuyPreview';
import { HeroSupplyModule } from './HeroSupplyModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroSupplyPayView: HeroSupplyPayView;
  }
}

export class HeroSupplyPayView extends BuyPreview {
  override onShow(): void {
    const data = HeroSupplyModule.Instance.Data;
    this.preview({ atOnce: data.getCurrentPayGetLoots(), total: data.getTotalPayGetLoots(), goods: data.ShopData });
  }
  protected pay(): void {
    HeroSupplyModule.Instance.payHeroSupply();
  }
}
