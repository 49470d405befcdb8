import type { Listener } from '#engine/emitter';
import { type Node, NodeEvent } from '#engine/node';
import { CancellationToken } from '../async/CancellationToken';
import { EventManager } from '../bus/EventManager';
import type { ListenerTo } from '../bus/Events';
import { PNComponent } from './PNComponent';

/**
 * Base of the game's components and views. Who overrides `onDisable` or `onDestroy` calls the base's.
 *
 * Work that waits takes `getCancelToken()` first, and stops after any wait whose token `isCancellationRequested`.
 */
export class BaseComponent extends PNComponent {
  private eventList: Map<number, Listener> | null = null;
  private cancelToken: CancellationToken | null = null;

  getCancelToken(): CancellationToken {
    return (this.cancelToken ??= new CancellationToken());
  }

  /** Until the component is destroyed. One callback for each event: a second one takes the place of the first. */
  addEvent<T extends number>(type: T, callback: ListenerTo<T>): void {
    // Somebody fills it after a wait, and it is gone: nothing would ever take the listener off.
    if (!this.isValid) return;
    this.eventList ??= new Map();
    const former = this.eventList.get(type);
    if (former) EventManager.Instance.off(type, former, this);
    this.eventList.set(type, callback);
    EventManager.Instance.on(type, callback, this);
  }
  offEvent(): void {
    // The bus is gone when a whole scene ends.
    const bus: EventManager | null = EventManager.Instance;
    if (bus && this.eventList) for (const [type, callback] of this.eventList) bus.off(type, callback, this);
    this.eventList = null;
  }

  addButtonEvent(node: Node, handler: Listener): void {
    node.on(NodeEvent.Click, handler, this);
  }

  /**
   * What it asks the server when it is shown. A view's is called after `onShow`; a page calls its own in `show`. Whatever is open is asked
   * again after each opening of the line and when a day has begun. So it only fills what is there: it scrolls, opens and closes nothing.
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
  /** A hidden countdown may listen before it has ever loaded. */
  override onDetach(): void {
    this.offEvent();
  }
  dispose(): void {}
}
