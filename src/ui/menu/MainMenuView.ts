/*
 * Builds the main menu by sending each entry to a place chosen by its position: the left list, the
 * right list, one of the view's own containers, or, through an event, the activity page. Lookup
 * and removal therefore have to ask both lists as well as the base class. The top centre container
 * depends on two things, its own icons and the fold state of the left list, so its visibility is
 * worked out again whenever either may have changed.
 */
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { SeeThrough } from '../helpers/SeeThrough';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';
import type { BaseMenuIconView } from './BaseMenuIconView';
import { BaseMenuView } from './BaseMenuView';
import type { LeftMenuIconListView } from './LeftMenuIconListView';
import type { MenuItemData } from './MenuItemData';
import type { NoticeBarView } from './NoticeBarView';
import type { RightMenuIconListView } from './RightMenuIconListView';

declare module '../lists/ViewFacade' {
  interface Views {
    MenuView: MainMenuView;
  }
}

/** The main menu: icons around the world map. */
export class MainMenuView extends BaseMenuView {
  leftIconListView!: Part<LeftMenuIconListView>;
  rightIconListView!: Part<RightMenuIconListView>;
  UpCenterNode!: Part<Node>;
  noticeBarParent!: Part<Node>;
  noticeBarView!: Part<NoticeBarView>;

  override onLoad(): void {
    super.onLoad();
    this.addContainer(MenuPosEnum.UP_CENTER, this.UpCenterNode);
    this.showUpCenter();
    // The event's argument is ignored. The left list changes its fold state before it emits, so
    // reading the list here gives the new state.
    this.addEvent(EventEnum.FLODER_SOCIAL_MENU, () => this.showUpCenter());
    this.addEvent(EventEnum.EYES_ON_MAP, this.onEyesOnMap);
  }
  /** Makes the icons transparent while the player watches the map. They stay clickable. */
  private onEyesOnMap(isOnMap: boolean, isFight: boolean, isBossFight: boolean): void {
    // A fight takes precedence over watching the map: both together give 80, the map alone 128,
    // and neither restores 255.
    const opacity = isFight ? 80 : isOnMap ? 128 : 255;
    // The icons on the left and at the top would cover the boss's face.
    const left = isBossFight ? 30 : opacity;
    // Opacity and see-through state are set separately: the second follows only `isOnMap`,
    // whatever opacity was chosen.
    const fade = (list: Node, to: number): void => {
      tween(list).to(0.2, { opacity: to }).start();
      SeeThrough.setListTransparent(list, isOnMap);
    };
    fade(this.rightIconListView.node, opacity);
    for (const node of [this.leftIconListView.node, this.UpCenterNode]) fade(node, left);
  }
  /** Shows the icons at the top centre, unless the unfolded left list covers them. */
  private showUpCenter(): void {
    // A container that is missing and one that is empty both count as having no icons.
    const hasIcons = !!this.icons.get(MenuPosEnum.UP_CENTER)?.list.length;
    this.UpCenterNode.active = hasIcons && this.leftIconListView.isFolded;
  }
  override destroyAllMenu(): void {
    super.destroyAllMenu();
    // Both lists keep their icons themselves, so they are emptied separately. The visibility comes
    // last, since it depends on what is left.
    this.leftIconListView.removeAll();
    this.rightIconListView.removeAll();
    this.showUpCenter();
  }

  override async addMenuIconViewData(item: MenuItemData): Promise<void> {
    switch (item.getPosType()) {
      case MenuPosEnum.LEFT_TOP:
        return this.leftIconListView.addMenuIconViewData(item);
      case MenuPosEnum.RIGHT_TOP:
        return this.rightIconListView.addMenuIconViewData(item);
      case MenuPosEnum.RIGHT_TOP_MORE:
        // Only the panel behind this button shows the entry's icon.
        return this.rightIconListView.checkCreateMoreButton();
      case MenuPosEnum.ACT_PAGE_CENTER:
        return EventManager.Instance.emit(EventEnum.ADD_ACTIVITES_ITEM, item);
      case MenuPosEnum.UP_CENTER:
        // The wait matters: the icon is created asynchronously, and the check that follows counts
        // the icons in the container.
        await this.addMenuIconView(item);
        return this.showUpCenter();
      case MenuPosEnum.BOTTOM:
      case MenuPosEnum.LEFT_BOTTOM:
      case MenuPosEnum.RIGHT_BOTTOM:
        return this.addMenuIconView(item);
    }
  }
  override getMenuIconView(menuID: MenuIDEnum | undefined): BaseMenuIconView | undefined {
    // The first match wins: left list, then right list, then this view's own containers.
    return this.leftIconListView.getMenuIconView(menuID) ?? this.rightIconListView.getMenuIconView(menuID) ?? super.getMenuIconView(menuID);
  }
  override removeMenuIconView(item: MenuItemData): void {
    // The entry's position is not consulted. Its id is removed from both lists, then the base
    // class handles the view's own containers.
    this.removeMenuIcon(item.getMenuID());
    super.removeMenuIconView(item);
    this.showUpCenter();
  }
  removeMenuIcon(menuID: MenuIDEnum | undefined): void {
    this.leftIconListView.onRemoveMenuIcon(menuID);
    this.rightIconListView.onRemoveMenuIcon(menuID);
  }
}
