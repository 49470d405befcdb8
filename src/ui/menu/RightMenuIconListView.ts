import type { Layout } from '#engine/layout/layout';
import type { Part } from '#engine/parts';
import { nameClass } from '#framework/base/classNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { MenuIDEnum } from '../lists/MenuIDEnum';
import { MenuPageEnum } from '../lists/MenuPageEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';
import { GameViewCtrl } from '../views/GameViewCtrl';
import { BaseMenuIconListView } from './BaseMenuIconListView';
import { MenuModule } from './MenuModule';

/** Seconds between a change of entries and the update of the "more" button. */
const updateDelay = 0.5;

/** The icon list in the upper right corner. It doesn't fold; its button opens a panel with further entries. */
export class RightMenuIconListView extends BaseMenuIconListView {
  layout!: Part<Layout>;
  /** Height of the activities' carousel in this list. */
  carouselHeight = 0;
  private reservesCarousel = true;

  override onLoad(): void {
    super.onLoad();
    this.addEvent(EventEnum.ADD_MENU_ITEM, () => this.scheduleOnce(this.showMoreButton, updateDelay));
    this.addEvent(EventEnum.REMOVE_MENU_ITEM, () => this.scheduleOnce(this.hideIdleMoreButton, updateDelay));
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, () => this.checkCreateMoreButton());
  }
  /**
   * Reserves the carousel's place until its first activity arrives, so that the entries below don't move under the player's finger. If no
   * activity runs, the place is given up as soon as a view covers the list.
   */
  override update(): void {
    const isOpen = services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_NEW_SRV_ACT);
    const isCarouselShown = this.getMenuIconView(MenuIDEnum.CONST_ACT_ENTRANCE)?.node.active;
    if (isCarouselShown) this.reservesCarousel = true;
    else if (services.ActivityModule.Data.isListed && services.GameUIManager.hasShowingView()) this.reservesCarousel = false;
    const padTop = isOpen && !isCarouselShown && this.reservesCarousel ? this.carouselHeight : 0;
    if (this.layout.padTop !== padTop) this.layout.set({ padTop });
  }
  private readonly showMoreButton = (): void => {
    this.logger.info('[RightMenuIconListView] show moreButton');
    this.checkCreateMoreButton();
  };
  private readonly hideIdleMoreButton = (): void => {
    this.logger.info('[RightMenuIconListView] hide moreButton');
    const candidates = MenuModule.Instance.getMenuItemDataListByPosType(MenuPageEnum.MAIN, MenuPosEnum.RIGHT_TOP_MORE);
    if (candidates.length || !this.moreNode) return;
    this.moreNode.active = false;
    this.logger.info('[RightMenuIconListView] hide moreButton done');
  };

  checkCreateMoreButton(): void {
    if (!MenuModule.Instance.getUnlockMenuItemDataListByPosType(MenuPageEnum.MAIN, MenuPosEnum.RIGHT_TOP_MORE).length) return;
    this.createMoreButton();
    this.setMoreNodeIndex();
  }
  override createMoreButton(): void {
    super.createMoreButton();
    this.moreNode!.active = true;
    this.moreNode!.siblingIndex = 0;
  }
  /** Moves the button behind the carousel, ahead of all other icons. */
  setMoreNodeIndex(): void {
    const hasCarousel = this.iconDataList.some(item => item.getMenuID() === MenuIDEnum.CONST_ACT_ENTRANCE);
    if (this.moreNode) this.moreNode.siblingIndex = hasCarousel ? 1 : 0;
  }
  protected override onIconsMade(): void {
    this.checkCreateMoreButton();
    this.icons.sort();
    this.setMoreNodeIndex();
  }

  /** Does nothing, since this list doesn't fold. Icons hidden by other code stay hidden. */
  override menuIconVisibleHandle(): void {}
  override onMoreBtnClickHandle(): void {
    const { moreNode, moreBtn } = this;
    if (!moreNode || !moreBtn) return;
    // Hidden while the panel is open, which has a copy of the button.
    moreNode.opacity = 0;
    moreBtn.interactable = false;
    const showButton = (): void => {
      if (!moreNode.isValid) return;
      moreNode.opacity = 255;
      moreBtn.interactable = true;
    };
    void GameViewCtrl.Instance.showMoreMenuIconPanelView(moreNode.worldPosition, showButton).then(panel => panel ?? showButton());
  }
}
nameClass('RightMenuIconListView', RightMenuIconListView);
