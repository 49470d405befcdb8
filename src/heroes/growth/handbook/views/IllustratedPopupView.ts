/*
 * Makes up the handbook's entrance: a menu icon with a red dot, the front page with the overall
 * progress, and a card for each category. The page loads its data through ask, draws the list and
 * the overall goal from what the module then holds, and asks again whenever an entry is activated.
 * Cards draw themselves from their category and either open it or claim its reward. Both kinds of
 * claim redraw just the progress, and only if the component is still there.
 */
import { AttributeData } from '#battle/units/attributes/AttributeData';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { ViewForms } from '#ui/lists/ViewForms';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { IllustratedModule } from '../IllustratedModule';
import type { IllustratedCategoryItem } from '../progress';
import { typeDots } from '../tags';
import type { RewardGoal } from './RewardGoal';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    IllustratedPopupView: IllustratedPopupView;
  }
}

export class IllustratedMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    // Binds the dot to the handbook's red dot type once the base class has set up the icon.
    RedDotModule.Instance.bindingWithRedDotItemView(pb.RED_DOT_TYPE.RED_DOT_TYPE_ILLUSTRATED, this.redDotItemView);
  }
  override onBtnClicked(): unknown {
    return GameViewCtrl.Instance.showIllustratedPopupView();
  }
}

/** The handbook's front page. */
export class IllustratedPopupView extends BaseUIComponent {
  helpBtn!: Part<BaseButton>;
  listView!: Part<CommonListView<IllustratedCategoryItem>>;
  levelTxt!: Part<Label>;
  progressNode!: Part<RewardGoal>;
  private readonly module = IllustratedModule.Instance;

  override onLoad(): void {
    this.progressNode.rewardBtn.addClick(onePress(() => this.claim()));
    this.helpBtn.addClick(() => this.showTotals());
    // An activation can change every number on the page, so it is loaded again through the same
    // method.
    this.addEvent(EventEnum.ILLUSTRATED_ITEM_ACTIVE, this.ask);
  }
  override onShow(): void {
    liftTopBar(this, { hideMenu: true });
  }
  /**
   * The two requests run one after the other. The page is drawn after the first, so the list
   * doesn't wait for the second, which is sent even if the page was closed in between.
   */
  override async ask(): Promise<void> {
    await this.module.getIllustratedMainInfo();
    if (this.isValid) {
      this.listView.setDataSource(this.module.data.IllustratedCategoryData?.IllustratedCategoryItemList);
      this.initProgress();
    }
    await this.module.getIllustratedAttrInfo();
  }
  private initProgress(): void {
    const front = this.module.data.IllustratedCategoryData;
    // There is nothing to draw until the module holds the category data.
    if (!front) return;
    const { TotalProgress, TargetProgress } = front;
    this.levelTxt.string = languages.level_txt + front.TotalClaimLevel;
    // A finished overall goal hides the whole bar and its chest.
    this.progressNode.draw(TotalProgress, TargetProgress, front.checkIsFinish());
    // Below the target there is nothing to claim, so with 40 of 100 a dot left from before is
    // cleared.
    if (TotalProgress < TargetProgress) RedDotModule.Instance.cleanRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_ILLUSTRATED_TOTAL_PROGRESS);
  }
  private async claim(): Promise<void> {
    // Checked against the module's current data at each click; an unreached goal sends no request.
    if (!this.module.data.IllustratedCategoryData?.checkIsCanGet()) return;
    if ((await this.module.getIllustratedTotalProgressReward()) && this.isValid) this.initProgress();
  }
  private showTotals(): void {
    // Built anew at each press, so it shows the totals the module holds at that moment.
    const attributeData = new AttributeData();
    attributeData.init(this.module.data.TotalAttrInfos);
    void GameViewCtrl.Instance.showCommonAttrInfoView({ attributeData });
  }
}

/** The card of one category. */
export class IllustratedListItem extends BaseComponent implements ListRow<IllustratedCategoryItem> {
  bg!: Part<Sprite>;
  categoryIcon!: Part<Sprite>;
  nameTxt!: Part<Label>;
  itemBtn!: Part<BaseButton>;
  goal!: Part<RewardGoal>;
  lockNode!: Part<Node>;
  unLockTipsTxt!: Part<Label>;
  redDotItemView!: Part<RedDotItemView>;
  private data!: IllustratedCategoryItem;

  override onLoad(): void {
    this.itemBtn.addClick(onePress(() => this.onItemBtnClickHandle()));
    this.goal.rewardBtn.addClick(onePress(() => this.onRewardBoxBtnClickHandle()));
  }
  onBindItem(_index: number, category: IllustratedCategoryItem): void {
    this.data = category;
    const type = category.IllustratedType;
    // Both pictures share a stem: type 3 gives illustrated_BG_03 for the background and
    // illustrated_BG_03_a for the icon. A new type needs both, and a title text under its own key.
    const path = `${ResourceConst.ILLUSTRATED_TEXTURE_PATH}illustrated_BG_${String(type).padStart(2, '0')}`;
    void this.setSpriteFrame(this.bg, path);
    void this.setSpriteFrame(this.categoryIcon, `${path}_a`);
    this.nameTxt.string = languages[`illustrated_title_type_${type}`];
    this.unLockTipsTxt.string = Formatter.formatText(languages.illustrated_unlock_tip, category.UnlockTeamLevel);
    this.lockNode.active = category.isLock();
    this.initProgress();
    const dot = typeDots.get(type);
    // Types without an entry in typeDots get no binding.
    if (dot) RedDotModule.Instance.bindingWithRedDotItemView(dot, this.redDotItemView);
  }

  private initProgress(): void {
    const progress = this.data.ProgressData;
    // Passes false, unlike the overall goal, so that the bar of a category at its maximum stays
    // visible. Only its chest button goes away.
    this.goal.draw(progress.Progress, progress.TargetProgress, false);
    this.goal.rewardBtn.node.active = !progress.getIsMax();
  }
  private async onItemBtnClickHandle(): Promise<void> {
    const views = GameViewCtrl.Instance;
    // The callback brings the front page back. This page closes only once the category has really
    // opened, so a refusal leaves the player where they were.
    const opened = await views.showIllustratedCategoryView(this.data.IllustratedType, () => void views.showIllustratedPopupView());
    if (opened) GameUIManager.Instance.closeView(ViewForms.IllustratedPopupView);
  }
  private async onRewardBoxBtnClickHandle(): Promise<void> {
    const { IllustratedType, IllustratedTag, ProgressData } = this.data;
    // A click on the chest before the goal is reached does nothing.
    if (!ProgressData.isReached) return;
    const reply = await IllustratedModule.Instance.getIllustratedProgressReward(IllustratedType, IllustratedTag);
    // The row may have been rebound during the wait; initProgress then draws the category it holds
    // now.
    if (reply && this.isValid) this.initProgress();
  }
}
