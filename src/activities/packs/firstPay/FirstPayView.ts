/*
 * Draws the first-payment window, with a tab for each tier, and the menu icon that opens it.
 * Opening the window resets the tab; `ask` then fetches the state, hides the tabs without a tier
 * and picks the one to start with. Showing a tab stores its tier, and later events redraw that
 * same object, which the module updates in place. One button serves for buying, claiming and going
 * to the shop, depending on the tier's state.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { ActivityModule } from '#activities/live/ActivityModule';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { colourClaimButton, setNodeGray } from '#framework/util/looks';
import { NativeReporter } from '#platform/analytics/NativeReporter';
import { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { type FirstPaySingleItemData, tierDots } from './FirstPayActivityData';
import { FirstPayActivityModule, openFirstPay } from './FirstPayActivityModule';
import type { FirstPayGreatItem, FirstPayNormalItem } from './tierContents';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FirstPayView: FirstPayView;
  }
}

/**
 * Tabs follow the insertion order of `tierDots`: 0 is the normal tier, 1 the great one and 2 the
 * luxurious one. The order of `tabDots` and `contents` in the view must match.
 */
const tabTypes = [...tierDots.keys()];
/**
 * Gives undefined before the first reply, for a tier that the server didn't send, and for tab -1.
 */
const tierAt = (tab: number) => FirstPayActivityModule.Instance.Data.getFirstPaySingleItemData(tabTypes[tab]);

export class FirstPayView extends BaseUIComponent {
  buyBtn!: Part<BaseButton>;
  /** The button's text: a price or an action. */
  btnLabel!: Part<PriceTag>;
  rechargeLabel!: Part<Label>;
  tipsLabel!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  /** The badges on the tabs. */
  tabDots!: Part<readonly RedDotItemView[]>;
  /** The contents of each tab. */
  contents!: Part<readonly (FirstPayNormalItem | FirstPayGreatItem)[]>;
  bg!: Part<Sprite>;
  tittles!: Part<readonly Sprite[]>;
  private tier: FirstPaySingleItemData | undefined;
  private closeCallback: (() => void) | undefined;

  override onLoad(): void {
    this.buyBtn.addClick(onePress(() => this.act()));
    this.addEvent(EventEnum.FIRST_PAY_UPDATE_VIEW, this.redraw);
    this.addEvent(EventEnum.GOT_FIRST_PAY_REWARD, this.redraw);
    this.tipsLabel.string = languages.common_click_empty_tips;
    this.tabGroup.onChanged = tab => this.showTier(tab);
    for (const [tab, dot] of [...tierDots.values()].entries()) RedDotModule.Instance.bindingWithRedDotItemView(dot, this.tabDots[tab]);
    // Stays hidden until `ask` knows which tiers exist.
    this.tabGroup.node.active = false;
  }
  override onShow(closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    // Tells `ask` that no tab has been picked since the window opened.
    this.tabGroup.SelectedIndex = -1;
  }
  override async ask(): Promise<void> {
    const module = FirstPayActivityModule.Instance;
    await module.getActivityDetail();
    // The view may have been destroyed during the request.
    if (!this.isValid) return;
    // Tab 0 isn't checked. If 1 and 2 are both absent, only one tab would be left, so the whole
    // group is hidden.
    const absent = [1, 2].filter(tab => !tierAt(tab));
    this.tabGroup.activeButtonsWithAry(false, absent);
    this.tabGroup.node.active = absent.length < 2;
    // A repeated call keeps the current tab. The first one prefers a tier with a claimable day,
    // then an unfinished tier. If all are finished, the type has no tab, so `indexOf` gives -1 and
    // `max` turns it into 0.
    if (this.tabGroup.SelectedIndex < 0) this.tabGroup.SelectedIndex = Math.max(0, tabTypes.indexOf(module.Data.getFirstShowType()));
    else this.showTier(this.tabGroup.SelectedIndex);
  }
  override onClose(): void {
    const { Data } = FirstPayActivityModule.Instance;
    // The finished activity is removed only on closing, so its tiers can be viewed until then.
    if (Data.getTotalIsComplete()) ActivityModule.Instance.removeActivityData(Data.scheduleID);
    this.closeCallback?.();
    if (this.tier && !this.tier.isPay) NativeReporter.Instance.cancelFirstPay();
  }

  private showTier(tab: number): void {
    const tier = (this.tier = tierAt(tab));
    // Without a tier this hides all contents, and nothing more is drawn.
    for (const [i, content] of this.contents.entries()) content.node.active = !!tier && i === tab;
    if (!tier) return;
    void this.setSpriteFrame(this.bg, tier.getBgPath());
    // The texture names count from 1, so the first sprite takes `tittle1`.
    for (const [i, tittle] of this.tittles.entries()) void this.setSpriteFrame(tittle, tier.getTittlePath(i + 1));
    this.redraw();
  }
  private redraw(): void {
    // An event can arrive before any tier has been shown.
    if (!this.tier) return;
    this.contents[this.tabGroup.SelectedIndex].updateData(this.tier);
    this.updateBtnStatus(this.tier);
  }
  private updateBtnStatus(tier: FirstPaySingleItemData): void {
    const isForSale = tier.isNormal && !tier.isPay;
    if (isForSale) this.btnLabel.show(tier.getShopData());
    else this.btnLabel.showText(actionText(tier));
    colourClaimButton(this.buyBtn, tier.IsReward);
    // Grey matches the cases in which `act` does nothing: a bought tier that waits for another
    // day, or one that is fully claimed. An unpaid gift tier stays coloured, because a press leads
    // to the shop.
    setNodeGray(this.buyBtn.node, !isForSale && !tier.IsReward && (tier.isNormal || tier.isComplete));
    const paid = FirstPayActivityModule.Instance.Data.getRechargeRealCount();
    this.rechargeLabel.node.active = !tier.isNormal;
    this.rechargeLabel.string = Formatter.formatText(languages.first_pay_recharge_tip, paid, tier.getRechargeRealValue());
  }
  /**
   * Checks the states in the same order as the label does, so the two must change together. The
   * sale comes first: a claimable day of the sold tier can't be claimed from here until the tier
   * is bought.
   */
  private async act(): Promise<void> {
    const { tier } = this;
    if (!tier) return;
    const module = FirstPayActivityModule.Instance;
    if (tier.isNormal && !tier.isPay) await module.buyFirstPay(tier.getShopData());
    else if (tier.IsReward) await module.getReward(tier.type);
    else if (!tier.isNormal && !tier.isComplete) await GameViewCtrl.Instance.showShopView(pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM);
  }
}

/**
 * Expects a tier that isn't for sale. If nothing is claimable and some days are open, the sold
 * tier waits for a later day and the others for more payment.
 */
function actionText(tier: FirstPaySingleItemData): string {
  if (tier.IsReward) return languages.first_pay_btn_reward;
  if (tier.isComplete) return languages.common_btn_cliamed;
  return tier.isNormal ? languages.first_pay_btn_next_day : languages.first_pay_jump_recharge;
}

export class FirstPayMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_FIRST_PAY, this.redDotItemView);
  }
  /**
   * Replaces the base class's reaction to a press, so the check in `openFirstPay` applies here
   * too.
   */
  override onBtnClicked(): void {
    openFirstPay();
  }
}
