/*
 * Spreads the icons of a menu over the screen, with one `MenuIcons` for each position. `onLoad`
 * fills the `icons` map, so it must run before entries are added. An entry goes into the container
 * of its own position, whereas lookup and removal by menu id go through all containers. The
 * tutorial methods build on the same lookup to find a node or perform its tap.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import { MenuPosEnum } from '../lists/MenuPosEnum';
import { BaseUIComponent } from '../views/BaseUIComponent';
import type { BaseMenuIconView } from './BaseMenuIconView';
import { MenuIcons } from './MenuIcons';
import type { MenuItemData } from './MenuItemData';
import type { NoviceStartPoint } from './NoviceStartPoint';
import { noviceStep } from './noviceSteps';

/** A menu with icons around the screen, in one container for each position. */
export class BaseMenuView extends BaseUIComponent implements NoviceTarget {
  upLeftMenuNode!: Part<Node>;
  upRightMenuNode!: Part<Node>;
  downLeftMenuNode!: Part<Node>;
  downRightMenuNode!: Part<Node>;
  bottomMenuNode!: Part<Node>;
  protected readonly icons = new Map<MenuPosEnum, MenuIcons>();

  override onLoad(): void {
    this.addContainer(MenuPosEnum.LEFT_TOP, this.upLeftMenuNode);
    this.addContainer(MenuPosEnum.RIGHT_TOP, this.upRightMenuNode);
    this.addContainer(MenuPosEnum.LEFT_BOTTOM, this.downLeftMenuNode);
    this.addContainer(MenuPosEnum.RIGHT_BOTTOM, this.downRightMenuNode);
    this.addContainer(MenuPosEnum.BOTTOM, this.bottomMenuNode);
    // Both events switch the whole menu's node; the icons stay in their containers.
    this.addEvent(EventEnum.SHOW_MENU_VIEW, () => (this.node.active = true));
    this.addEvent(EventEnum.HIDE_MENU_VIEW, () => (this.node.active = false));
  }
  protected addContainer(pos: MenuPosEnum, container: Node): void {
    this.icons.set(pos, new MenuIcons(container));
  }
  /** Removes all icons except those at the bottom. */
  destroyAllMenu(): void {
    for (const [pos, icons] of this.icons) if (pos !== MenuPosEnum.BOTTOM) icons.clear();
  }

  async addMenuIconViewData(item: MenuItemData): Promise<void> {
    await this.addMenuIconView(item);
  }
  async addMenuIconView(item: MenuItemData | null | undefined): Promise<void> {
    // An id that has an icon in any container is skipped, even if the new entry asks for another
    // position. A position without a container, such as `MenuPosEnum.TOP` unless a subclass adds
    // one, creates nothing and raises no error.
    if (item && !this.getMenuIconView(item.getMenuID())) await this.icons.get(item.getPosType())?.make(item);
  }
  removeMenuIconView(item: MenuItemData): void {
    for (const icons of this.icons.values()) icons.drop(item.getMenuID())?.removeSelf();
  }
  getMenuIconView(menuID: MenuIDEnum | undefined): BaseMenuIconView | undefined {
    for (const icons of this.icons.values()) {
      const icon = icons.find(menuID);
      if (icon) return icon;
    }
    return undefined;
  }
  sortMenuIconView(pos: MenuPosEnum): void {
    this.icons.get(pos)?.sort();
  }

  // --- tutorial

  getNoviceStepNode(start: NoviceStartPoint, step: number): Node | undefined {
    // Undefined if the step has no target or its icon isn't there.
    return this.getMenuIconView(noviceStep(start, step)?.menuID)?.node;
  }
  /** Performs a tap on the icon that the tutorial points at, even if the icon is locked. */
  async noviceStepNodeClickFunction(start: NoviceStartPoint, step: number): Promise<void> {
    const target = noviceStep(start, step);
    if (!target || target.click === 'none') return;
    // Bypasses `onBtnPreClicked`, and with it the lock check.
    const action = this.getMenuIconView(target.menuID)?.onBtnClicked();
    // Only 'finish' holds the caller until the action is done; for other kinds this resolves while
    // the view may still be opening.
    if (target.click === 'finish') await action;
  }
}
