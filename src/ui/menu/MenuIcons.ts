import type { Node } from '#engine/node';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import type { BaseMenuIconView } from './BaseMenuIconView';
import { MenuIconViewFactory } from './MenuIconViewFactory';
import type { MenuItemData } from './MenuItemData';

/** The icons of one container, sorted by their entries' index. Icons with the same index keep the order in which they were created. */
export class MenuIcons {
  /** The icons in display order. */
  readonly list: BaseMenuIconView[] = [];
  private readonly pendingItems = new Map<MenuIDEnum | undefined, MenuItemData>();

  private readonly parent: Node;

  constructor(parent: Node) {
    this.parent = parent;
  }

  /** Creates an entry's icon. Resolves to undefined if the icon exists or is being created, or if the entry was removed meanwhile. */
  async make(item: MenuItemData): Promise<BaseMenuIconView | undefined> {
    const id = item.getMenuID();
    if (!item.getAssetName() || this.find(id) || this.pendingItems.has(id)) return undefined;
    this.pendingItems.set(id, item);
    const icon = await MenuIconViewFactory.Instance.createMenuIconView(item, this.parent);
    const isWanted = this.pendingItems.get(id) === item;
    if (isWanted) this.pendingItems.delete(id);
    if (!icon) return undefined;
    if (!isWanted) {
      icon.removeSelf();
      return undefined;
    }
    this.list.push(icon);
    this.sort();
    return icon;
  }
  find(id: MenuIDEnum | undefined): BaseMenuIconView | undefined {
    return this.list.find(icon => icon.getData()?.getMenuID() === id);
  }
  /** Removes an icon from the list and returns it, so that the caller can destroy it. An icon that is still being created is discarded. */
  drop(id: MenuIDEnum | undefined): BaseMenuIconView | undefined {
    this.pendingItems.delete(id);
    const icon = this.find(id);
    if (icon) this.list.splice(this.list.indexOf(icon), 1);
    return icon;
  }
  clear(): void {
    this.pendingItems.clear();
    for (const icon of this.list.splice(0)) icon.removeSelf();
  }
  /** Sorts the icons' nodes, ahead of the container's other children. */
  sort(): void {
    this.list.sort((a, b) => a.getData()!.getIndex() - b.getData()!.getIndex());
    for (let i = this.list.length - 1; i >= 0; i--) this.list[i].node.siblingIndex = 0;
  }
}
