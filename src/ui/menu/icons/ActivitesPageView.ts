/*
 * Shows one carousel entry at a time and moves on every six seconds. The list is read once at the
 * start and then kept up to date by events, each of which returns to the first page.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseMenuIconView } from '../BaseMenuIconView';
import { MenuIconViewFactory } from '../MenuIconViewFactory';
import type { MenuItemData } from '../MenuItemData';
import { MenuModule } from '../MenuModule';

const secondsPerPage = 6;

/** Stand-in until pages can be turned by hand: shows the entries of the carousel in turn. */
export class ActivitesPageView extends BaseMenuIconView {
  pageContainer!: Part<Node>;
  private pages: MenuItemData[] = [];
  private current = 0;
  private shown: BaseMenuIconView | undefined;

  override start(): void {
    this.pages = MenuModule.Instance.getActPageCenterMenuDataList();
    this.addEvent(EventEnum.ADD_ACTIVITES_ITEM, (page: MenuItemData) => {
      // Compared by ID, since the same entry can arrive as a different object.
      if (!this.pages.some(({ menuID }) => menuID === page.menuID)) this.pages.push(page);
      void this.show(0);
    });
    this.addEvent(EventEnum.REMOVE_ACTIVITES_ITEM, (page: MenuItemData) => {
      this.pages = this.pages.filter(({ menuID }) => menuID !== page.menuID);
      void this.show(0);
    });
    this.addEvent(EventEnum.ACTIVITES_VISIABLE, (isVisible: boolean) => (this.node.visible = isVisible));
    // Three pages run 0, 1, 2, 0. Without pages the remainder is NaN, which finds no entry, so
    // `show` deactivates the node.
    this.schedule(() => void this.show((this.current + 1) % this.pages.length), secondsPerPage);
    void this.show(0);
  }
  private async show(page: number): Promise<void> {
    this.current = page;
    const item = this.pages[page];
    this.node.active = !!item;
    if (!item || this.shown?.getData() === item) return;
    const icon = await MenuIconViewFactory.Instance.createMenuIconView(item, this.pageContainer);
    // Another page was asked for meanwhile.
    if (this.pages[this.current] !== item) {
      icon?.removeSelf();
      return;
    }
    // The old icon stays until its successor is ready, so the carousel isn't blank while that one
    // is being made.
    this.shown?.removeSelf();
    this.shown = icon;
  }
}
