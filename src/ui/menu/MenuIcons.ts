import type { Node } from '#engine/node';
import type { MenuIDEnum } from '../lists/MenuIDEnum';
import type { BaseMenuIconView } from './BaseMenuIconView';
import { MenuIconViewFactory } from './MenuIconViewFactory';
import type { MenuItemData } from './MenuItemData';

/**
 * The icons of one container, one for each entry, sorted by the entries' index. Of two with the same index the first to come stands first.
 */
export class MenuIcons {
  /** The icons in display order. */
  readonly list: BaseMenuIconView[] = [];
  private readonly making = new Map<MenuIDEnum | undefined, MenuItemData>();

  private readonly parent: Node;

  constructor(parent: Node) {
    this.parent = parent;
  }

  /** Makes an entry's icon. Undefined when it has one already, when it is on its way, or when the entry was removed meanwhile. */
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
  /** Forgets an entry's icon, also one that is on its way. The caller takes it off the screen. */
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
  /** Puts the icons in order, before whatever else is in the container. */
  sort(): void {
    this.list.sort((a, b) => a.getData()!.getIndex() - b.getData()!.getIndex());
    for (let i = this.list.length - 1; i >= 0; i--) this.list[i].node.siblingIndex = 0;
  }
}
