/*
 * Opens and closes views by the names of their configs. `open` shows a view that is still loaded,
 * or else loads its prefab, instantiates it and adds it below `uiRoot`. Prefabs and live views are
 * kept in separate maps under the same name, so a destroyed view can be made again without
 * loading.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { NodeUtils } from '#framework/async/NodeUtils';
import { nameClass } from '#framework/base/classNames';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { services } from '#framework/services';
import { UIComponent } from './UIComponent';
import type { UIConfig } from './UIConfig';

/**
 * Undefined if the view couldn't be made; the reason has been logged by then.
 */
type Opened = Promise<UIComponent | undefined>;

/** A small view manager that opens views by configured names. The game's own views use `GameUIManager`. */
export class UIManager extends SingletonComponent<UIManager>('UIManager') {
  uiRoot!: Part<Node>;
  uiConfigs: UIConfig[] = [];
  private readonly uiConfigMap = new Map<string, UIConfig>();
  private readonly uiPrefabMap = new Map<string, Prefab>();
  private readonly loadedUIComponentMap = new Map<string, UIComponent>();

  override onEnable(): void {
    // Cleared first, since enabling the component again would otherwise report each config as a
    // duplicate. Configs that are only known through `addConfig` are lost here.
    this.uiConfigMap.clear();
    for (const config of this.uiConfigs) this.addConfig(config);
  }
  addConfig(config: UIConfig): void {
    // The first config of a name stays in force.
    if (this.uiConfigMap.has(config.name)) this.logger.error(`UIManager: UI '${config.name}' already exists!`);
    else this.uiConfigMap.set(config.name, config);
  }

  async open(name: string): Opened {
    const view = this.loadedUIComponentMap.get(name);
    if (!view) return this.loadUI(name);
    view.node.active = true;
    return view.onUIOpen();
  }
  async close(name: string): Promise<void> {
    const view = this.loadedUIComponentMap.get(name);
    if (!view) return;
    if (view.destroyAfterClose) return this.unloadUI(name);
    // The node stays active until the closing animation has ended, or it would vanish at once.
    await view.onUIClose();
    view.node.active = false;
  }
  async closeAllUI(): Promise<void> {
    // Iterates over a copy, since the map can change during the awaits. Views are destroyed here
    // even if `destroyAfterClose` is false.
    for (const view of [...this.loadedUIComponentMap.values()]) {
      await view.onUIClose();
      view.node.destroy();
    }
    this.loadedUIComponentMap.clear();
  }
  isUIOpen(name: string): boolean {
    // False for a view that is hidden, unknown or still loading; true while the closing animation
    // plays.
    return this.loadedUIComponentMap.get(name)?.node.active ?? false;
  }

  async loadUI(name: string): Opened {
    const fail = (what: string): undefined => {
      this.logger.error(`UIManager: Failed to load UI '${name}' - ${what} not found.`);
      return undefined;
    };
    const config = this.uiConfigMap.get(name);
    if (!config) return fail('config');
    const prefab = this.uiPrefabMap.get(name) ?? (await this.loadPrefab(config));
    if (!prefab) return fail('prefab');
    this.uiPrefabMap.set(name, prefab);
    const node = prefab.instantiate();
    const view = node.getComponent(UIComponent);
    if (!view) {
      // The instance isn't in any map or parent yet, so nobody else would remove it.
      node.destroy();
      return fail('UIComponent');
    }
    // Registered before the opening animation, so that the view can already be closed while it
    // plays.
    this.loadedUIComponentMap.set(name, view);
    NodeUtils.createNodeByPath(this.uiRoot, config.nodePath).add(node);
    return view.onUIOpen();
  }
  private async loadPrefab({ prefabUUID, bundleName, prefabPath }: UIConfig): Promise<Prefab | undefined> {
    const { ResManager } = services;
    // A failed load becomes undefined, which `loadUI` reports as a missing prefab instead of
    // rejecting.
    if (prefabUUID) return ResManager.loadAssetByUUID<Prefab>(prefabUUID).catch(() => undefined);
    if (!bundleName || !prefabPath) return undefined;
    return ResManager.loadAssetByPath<Prefab>(prefabPath, bundleName).catch(() => undefined);
  }
  /** Closes and destroys a view. Its prefab stays loaded. */
  async unloadUI(name: string): Promise<void> {
    const view = this.loadedUIComponentMap.get(name);
    if (!this.uiPrefabMap.has(name) || !view) return;
    await view.onUIClose();
    this.loadedUIComponentMap.delete(name);
    view.node.destroy();
  }
}
nameClass('pn.UIManager', UIManager);
