/*
 * Shows the permanent card's rewards, privileges and buy button. The page is drawn at once from
 * the tables and the last known state, and the server is asked afterwards, whose answer changes
 * the button area alone. The state lives in PermanentCardModule, so setBuyBtn is enough to redraw
 * after a reply or a delivery.
 */
import type { WelfareCenterPage } from '#activities/centre/WelfareCenterMainView';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languageGroup } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { playEntrance } from '#ui/helpers/animationWaits';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonTitle } from '#ui/widgets/props/CommonTitle';
import { PermanentCardModule } from './PermanentCardModule';

const REPORT_PAGE_ID = 30;

export class PermanentCardPrivilegeItemView extends BaseComponent {
  text!: Part<RichText>;

  setItem(text: string): void {
    this.text.string = text;
  }
}

export class PermanentCardMainView extends BaseComponent implements WelfareCenterPage {
  animation!: Part<ClipAnimation>;
  mineNum!: Part<Label>;
  vipExpNum!: Part<Label>;
  dailyRewards!: Part<RewardStrip>;
  privilegeItemParent!: Part<Node>;
  privilegeItemPrefab!: RowTemplate;
  exclusiveTitleItem!: Part<Node>;
  exclusiveTitle!: Part<CommonTitle>;
  buyBtn!: Part<BaseButton>;
  buyBtnLabel!: Part<PriceTag>;
  hasActivatedNode!: Part<Node>;
  private privileges: ReusedRows<PermanentCardPrivilegeItemView> | undefined;

  override onLoad(): void {
    const module = PermanentCardModule.Instance;
    // The state is checked at the press: for an activated card the || stops before another
    // purchase is requested. The goods are also looked up then, not when the page loads.
    this.buyBtn.addClick(onePress(() => module.Data.isActivate || module.reqBuyPermanentCard(module.ShopPayData)));
    this.addEvent(EventEnum.PERMANENT_CARD_PAY_COMPLETE_REFRESH, this.setBuyBtn);
  }
  /** Fetches the card's state. The page shows the last known state until then. */
  override async ask(): Promise<void> {
    await PermanentCardModule.Instance.getActivityDetail();
    // The page can be destroyed while the request is out.
    if (this.isValid) this.setBuyBtn();
  }
  show(): void {
    AnalyticsService.Instance.onUserBehaviorReport(
      pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_PERMANENT_CARD,
      REPORT_PAGE_ID,
      USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1,
    );
    void playEntrance(this.animation, 'PermanentCardMainView');
    this.showRewards();
    this.showPrivileges();
    this.setBuyBtn();
    void this.ask();
  }

  private showRewards(): void {
    const row = PermanentCardModule.Instance.Data.getActivityConfig();
    // Takes the last entry with the id and does not add up: entries of 100 and 300 give '300'. An
    // amount of 0 is shown as '0', but a missing entry or table row as empty text.
    const amountOf = (id: number): string => String(row?.ActLoots.findLast(({ PropID }) => PropID === id)?.Value ?? '');
    this.mineNum.string = amountOf(pb.PROP_ID.PROP_ID_GEM);
    this.vipExpNum.string = amountOf(pb.PROP_ID.PROP_ID_VIP_EXP);
    this.dailyRewards.show(row?.DayLoots);
  }
  private showPrivileges(): void {
    // Created on first use and kept, so showing the page again fills the same rows.
    this.privileges ??= new ReusedRows(this.privilegeItemParent, this.privilegeItemPrefab, PermanentCardPrivilegeItemView);
    this.privileges.fill(languageGroup('permanent_card_privilege_desc'), (line, text) => line.setItem(text));
    const { Data } = PermanentCardModule.Instance;
    this.exclusiveTitleItem.active = Data.hasExclusiveTitlePrivilege();
    // The id is 0 if the card brings no title, and exclusiveTitleItem is hidden in that case.
    this.exclusiveTitle.display(Data.getExclusiveTitleID());
  }
  /**
   * Makes no request, since the module has already reloaded the state when it emits the refresh
   * event. The button and the activated mark exclude each other.
   */
  private setBuyBtn(): void {
    const { Data, ShopPayData: goods } = PermanentCardModule.Instance;
    this.buyBtn.node.active = !Data.isActivate;
    this.hasActivatedNode.active = Data.isActivate;
    this.buyBtnLabel.show(goods);
  }
}
