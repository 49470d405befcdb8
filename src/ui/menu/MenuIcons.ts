import type { Node } from '#engine/node';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import type { BaseMenuIconView } from './BaseMenuIconView';
import { MenuIconViewFactory } from './MenuIconViewFactory';
import type { MenuItemData } from './MenuItemData';

/** Icons of one container, one for each entry, by the index of their entries; of equal ones the first to come is first. */
export class MenuIcons {
  /** In display order. */
  readonly list: BaseMenuIconView[] = [];
  private readonly making = new Map<MenuIDEnum | undefined, MenuItemData>();

  private readonly parent: Node;

  constructor(parent: Node) {
    this.parent = parent;
  }

  /** Nothing when there is an icon already, when it is on its way, or when the entry was taken off again meanwhile. */
  async make(item: MenuItemData): Promise<BaseMenuIconView | undefined> {
    const id = item.getMenuID();
    if (!item.getAssetName() || this.find(id) || this.making.has(id)) return undefined;
    this.making.set(id, item);
    const icon = await MenuIconViewFactory.Instance.createMenuIconView(item, this.parent);
    const isWanted = this.making.get(id) === item;
    if (isWanted) this.making.delete(id);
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
  /** Also stops one that is on its way. Taking it off the screen is left to the caller. */
  drop(id: MenuIDEnum | undefined): BaseMenuIconView | undefined {
    this.making.delete(id);
    const icon = this.find(id);
    if (icon) this.list.splice(this.list.indexOf(icon), 1);
    return icon;
  }
  clear(): void {
    this.making.clear();
    for (const icon of this.list.splice(0)) icon.removeSelf();
  }
  /** Icons come before whatever else is in the container. */
  sort(): void {
    this.list.sort((a, b) => a.getData()!.getIndex() - b.getData()!.getIndex());
    for (let i = this.list.length - 1; i >= 0; i--) this.list[i].node.siblingIndex = 0;
  }
}
