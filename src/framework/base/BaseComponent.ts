import type { Listener } from '#engine/emitter';
import { type Node, NodeEvent } from '#engine/node';
import { CancellationToken } from '../async/CancellationToken';
import { EventManager } from '../bus/EventManager';
import type { ListenerTo } from '../bus/Events';
import { PNComponent } from './PNComponent';

/**
 * Base class of the game's components and views. Overrides of `onDisable`, `onDestroy` and `onDetach` must call `super`. Asynchronous work
 * takes `getCancelToken()` first, and stops after any wait if the token's `isCancellationRequested` is true. `onDisable` cancels the token.
 */
export class BaseComponent extends PNComponent {
  private eventList: Map<number, Listener> | null = null;
  private cancelToken: CancellationToken | null = null;

  getCancelToken(): CancellationToken {
    return (this.cancelToken ??= new CancellationToken());
  }

  /** Listens to an event until the component is destroyed. An event has one callback: a second call replaces it. */
  addEvent<T extends number>(type: T, callback: ListenerTo<T>): void {
    // Code may get here after a wait. A destroyed component would never remove its listener.
    if (!this.isValid) return;
    this.eventList ??= new Map();
    const former = this.eventList.get(type);
    if (former) EventManager.Instance.off(type, former, this);
    this.eventList.set(type, callback);
    EventManager.Instance.on(type, callback, this);
  }
  /** Removes all listeners that `addEvent` has added. */
  offEvent(): void {
    // The bus is null while a whole scene is being destroyed.
    const bus: EventManager | null = EventManager.Instance;
    if (bus && this.eventList) for (const [type, callback] of this.eventList) bus.off(type, callback, this);
    this.eventList = null;
  }

  addButtonEvent(node: Node, handler: Listener): void {
    node.on(NodeEvent.Click, handler, this);
  }

  /**
   * Requests the server data that the component shows. Called after a view's `onShow`; pages call it themselves in `show`. The request is
   * repeated for all open components after a reconnect and when a day begins, so it only fills in data, and never scrolls, opens or closes
   * anything.
   */
  ask(): unknown {
    return undefined;
  }

  override onEnable(): void {}
  override onDisable(): void {
    this.cancelToken?.cancel();
    this.cancelToken = null;
  }
  override onDestroy(): void {
    this.offEvent();
  }
  /** Removes the listeners of components that were never loaded: they get no `onDestroy`. */
  override onDetach(): void {
    this.offEvent();
  }
  dispose(): void {}
}
