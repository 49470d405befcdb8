/*
 * Describes where a view's prefab comes from and where its node goes. The prefab is given either
 * by id or by path and bundle; `UIManager` tries the id first.
 */
import { assets } from '#engine/assets/assets';
import { Prefab } from '#engine/assets/prefab';
import { nameClass } from '#framework/base/classNames';

/** Prefab and parent node of a view. */
export class UIConfig {
  prefabUUID = '';
  savedName = '';
  /** Path of the parent node, below the manager's root. */
  nodePath = '';
  bundleName = '';
  prefabPath = '';

  get prefab(): Prefab | null {
    const asset = this.prefabUUID ? assets.getById(this.prefabUUID) : null;
    return asset instanceof Prefab ? asset : null;
  }
  /**
   * Also replaces the name, which `UIManager` uses as its key; null empties both.
   */
  set prefab(prefab: Prefab | null) {
    this.prefabUUID = prefab?.id ?? '';
    this.savedName = prefab?.name ?? '';
  }
  get name(): string {
    return this.savedName;
  }
  set name(name: string) {
    this.savedName = name;
  }

  static create(name: string, nodePath: string, prefabPath: string, bundleName: string): UIConfig {
    // `name` is assigned through its setter and so lands in `savedName`.
    return Object.assign(new UIConfig(), { name, nodePath, prefabPath, bundleName });
  }
}
nameClass('pn.UIConfig', UIConfig);
