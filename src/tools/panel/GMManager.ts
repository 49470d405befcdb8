import type { Node } from '#engine/node';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { GMPageConfig } from './GMPageConfig';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GM_ADD_CHILD_VIEW]: [page?: GMPageConfig];
  }
}

/** Opens pages in the panel, and finds the views of their items. */
export class GMManager extends Singleton<GMManager>() {
  /** Holds the cells of the visible page. */
  curParentNode: Node | null = null;

  openMenuViewWithConfig(config: GMPageConfig): void {
    EventManager.Instance.emit(EventEnum.GM_ADD_CHILD_VIEW, config);
  }
  /** The view of the item with this id on the visible page. */
  getGMChildView(id: string | undefined): Node | undefined {
    return id ? this.curParentNode?.child(id)?.child(id) : undefined;
  }
}
