/*
 * Shows what buying a fund brings, at once and in total, and starts the purchase. The texts and
 * amounts are set once in `onShow`, while the purchase itself is left to the fund's module.
 */
import { BuyPreview } from '#activities/common/BuyPreview';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import type { Fund } from './FundActivityModule';
import { keysOf } from './FundHeader';
import { FUND_TEXTURES } from './FundHelpTool';
import { funds } from './FundModules';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FundPayView: FundPayView;
  }
}

export class FundPayView extends BuyPreview {
  title!: Part<Label>;
  titleRightAwayLabel!: Part<Label>;
  titleTotalLabel!: Part<Label>;
  picture!: Part<Sprite>;
  private fund!: Fund;

  override onShow(type: pb.ACTIVITY_TYPE): void {
    this.fund = funds.of(type);
    // `ShopData` is a getter, so this keeps the goods of the round that is current on opening.
    // `payFund` reads it again when the player pays.
    const { info, Data, ShopData } = this.fund;
    this.title.string = info.name;
    this.titleRightAwayLabel.string = Formatter.formatText(languages.fund_pay_title_tips, info.name);
    this.titleTotalLabel.string = Formatter.formatText(languages.fund_pay_title_tips1, info.name);
    void this.setSpriteFrame(this.picture, `${FUND_TEXTURES}/EnterView/fund_chaozhi_tab_${keysOf(info).suffix}`);
    this.preview({ atOnce: Data.ladder.atOnce, total: Data.ladder.total, goods: ShopData });
  }
  protected pay(): void {
    // `payFund` checks the end time once more, as the fund may end while this preview is open.
    this.fund.payFund();
  }
}
