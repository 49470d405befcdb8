/*
 * Loads an entry's prefab, places an instance in the container and hands the entry to its icon
 * component. Failures are logged and end in undefined, so callers need no error handling for
 * loading.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { BaseMenuIconView } from './BaseMenuIconView';
import type { MenuItemData } from './MenuItemData';

const logger = new Logger('MenuIconViewFactory');

export class MenuIconViewFactory extends Singleton<MenuIconViewFactory>() {
  /** Creates the icon of an entry below `parent`. Resolves to undefined if that fails or the parent was destroyed meanwhile. */
  async createMenuIconView(item: MenuItemData | null | undefined, parent: Node | null | undefined): Promise<BaseMenuIconView | undefined> {
    if (!item) return undefined;
    const prefab = await load(item.getAssetName());
    if (!prefab || !parent?.isValid) return undefined;
    const node = prefab.instantiate();
    const icon = node.getComponent(BaseMenuIconView);
    if (!icon) {
      logger.error('createMenuIconView:', `"${item.getAssetName()}" has no BaseMenuIconView`);
      // The node has not been added to a parent yet, so it has to be destroyed here.
      node.destroy();
      return undefined;
    }
    // The index is limited to the number of children: index 7 in a container with two children
    // inserts at 2. `MenuIcons` sorts the nodes properly afterwards.
    parent.add(node, Math.min(item.getIndex(), parent.children.length));
    icon.addAutoReleaseAsset(prefab);
    icon.onInit(item);
    return icon;
  }
}

async function load(path: string): Promise<Prefab | undefined> {
  try {
    // Without `await`, a rejected promise would leave this function without reaching the `catch`.
    return await services.ResManager.loadAssetByPath<Prefab>(path);
  } catch (error) {
    logger.error('createMenuIconView:', error);
    return undefined;
  }
}
