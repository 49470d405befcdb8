/*
 * Provides the ways into the funds from other views: a menu icon for the fund centre and a button
 * for a single fund. Both depend on which funds are available, and both tie a red dot to what they
 * open.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { openFundCentre } from './FundEnterView';
import { FundHelpTool } from './FundHelpTool';
import { FundInstance } from './FundInstance';

export class FundCenterMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_FUND);
    // Binds the dot of the whole centre, under which the modules of the listed funds register
    // their own dots when they start.
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_FUND, this.redDotItemView);
  }
  override onBtnClicked(): void {
    if (!openFundCentre()) tell(languages.fund_activity_none_tips);
  }
}

/** A button on another view that opens a certain fund. Hidden while the fund isn't available. */
export class SingleFundItem extends BaseComponent {
  clickNode!: Part<BaseButton>;
  targetNode!: Part<Node>;
  red!: Part<RedDotItemView>;
  /**
   * The name of an enum member, not its number; it is translated whenever the type is needed.
   */
  activityTypeName: keyof typeof pb.ACTIVITY_TYPE = 'ACTIVITY_TYPE_FUND_HERO_PUB';

  override onLoad(): void {
    // Passes no way back, unlike the fund centre, which hands over `openFundCentre`.
    this.clickNode.addClick(() => GameViewCtrl.Instance.showFundView(pb.ACTIVITY_TYPE[this.activityTypeName]));
    this.addEvent(EventEnum.ACTIVITY_ONLINE, this.showIfAvailable);
  }
  override onEnable(): void {
    // Checks again each time the button is enabled, because the fund may have started, ended or
    // been completed in the meantime.
    this.showIfAvailable();
  }
  private showIfAvailable(): void {
    const type = pb.ACTIVITY_TYPE[this.activityTypeName];
    // Doesn't look at `ignore`, so the button can also lead to an event's fund that the centre
    // leaves out.
    this.targetNode.active = FundHelpTool.CheckAvaliableFund(type);
    // A hidden button needs no red dot, so the binding is skipped.
    if (!this.targetNode.active) return;
    const { redDotType } = FundInstance.Instance.fundInfo[type];
    RedDotModule.Instance.rebind(redDotType, this.red);
  }
}
