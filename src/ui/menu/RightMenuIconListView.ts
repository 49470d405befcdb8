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

/** Seconds after an entry came or went until the button is shown or hidden. */
const settling = 0.5;

/** The list of the upper right corner. It doesn't fold: its button opens a panel with further entries. */
export class RightMenuIconListView extends BaseMenuIconListView {
  layout!: Part<Layout>;
  /** The height that the carousel takes of the column. */
  carouselRoom = 0;
  private keepsRoom = true;

  override onLoad(): void {
    super.onLoad();
    this.addEvent(EventEnum.ADD_MENU_ITEM, () => this.scheduleOnce(this.showMoreButton, settling));
    this.addEvent(EventEnum.REMOVE_MENU_ITEM, () => this.scheduleOnce(this.hideIdleMoreButton, settling));
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, () => this.checkCreateMoreButton());
  }
  /**
   * Keeps the carousel's place free for it: its first activity may come when the player is reaching for an entry below. If none runs, the
   * other entries take the place as soon as a window lies over them.
   */
  override update(): void {
    const isOpen = services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_NEW_SRV_ACT);
    const isThere = this.getMenuIconView(MenuIDEnum.CONST_ACT_ENTRANCE)?.node.active;
    if (isThere) this.keepsRoom = true;
    else if (services.ActivityModule.Data.isListed && services.GameUIManager.hasShowingView()) this.keepsRoom = false;
    const padTop = isOpen && !isThere && this.keepsRoom ? this.carouselRoom : 0;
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
  /** Puts the button after the carousel, before all other icons. */
  setMoreNodeIndex(): void {
    const hasCarousel = this.iconDataList.some(item => item.getMenuID() === MenuIDEnum.CONST_ACT_ENTRANCE);
    if (this.moreNode) this.moreNode.siblingIndex = hasCarousel ? 1 : 0;
  }
  protected override onIconsMade(): void {
    this.checkCreateMoreButton();
    this.icons.sort();
    this.setMoreNodeIndex();
  }

  /** Does nothing: this list doesn't fold, and icons that something else has hidden stay so. */
  override menuIconVisibleHandle(): void {}
  override onMoreBtnClickHandle(): void {
    const { moreNode, moreBtn } = this;
    if (!moreNode || !moreBtn) return;
    // The panel shows a button of its own in the same place.
    moreNode.opacity = 0;
    moreBtn.interactable = false;
    const comeBack = (): void => {
      if (!moreNode.isValid) return;
      moreNode.opacity = 255;
      moreBtn.interactable = true;
    };
    void GameViewCtrl.Instance.showMoreMenuIconPanelView(moreNode.worldPosition, comeBack).then(panel => panel ?? comeBack());
  }
}
nameClass('RightMenuIconListView', RightMenuIconListView);
