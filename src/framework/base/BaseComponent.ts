import type { Listener } from '#engine/emitter';
import { type Node, NodeEvent } from '#engine/node';
import { CancellationToken } from '../async/CancellationToken';
import { EventManager } from '../bus/EventManager';
import type { ListenerTo } from '../bus/Events';
import { PNComponent } from './PNComponent';

/**
 * The base of the game's components and views. An override of `onDisable` or `onDestroy` has to call this class's. Work that waits takes
 * `getCancelToken()` first, and stops after any wait whose token `isCancellationRequested`.
 */
export class BaseComponent extends PNComponent {
  private eventList: Map<number, Listener> | null = null;
  private cancelToken: CancellationToken | null = null;

  getCancelToken(): CancellationToken {
    return (this.cancelToken ??= new CancellationToken());
  }

  /** Listens to an event until the component is destroyed. There is one callback for each event, and a second one replaces the first. */
  addEvent<T extends number>(type: T, callback: ListenerTo<T>): void {
    // A component that is gone would never take its listener off: other code may get here after a wait.
    if (!this.isValid) return;
    this.eventList ??= new Map();
    const former = this.eventList.get(type);
    if (former) EventManager.Instance.off(type, former, this);
    this.eventList.set(type, callback);
    EventManager.Instance.on(type, callback, this);
  }
  offEvent(): void {
    // There is no bus any more when a whole scene ends.
    const bus: EventManager | null = EventManager.Instance;
    if (bus && this.eventList) for (const [type, callback] of this.eventList) bus.off(type, callback, this);
    this.eventList = null;
  }

  addButtonEvent(node: Node, handler: Listener): void {
    node.on(NodeEvent.Click, handler, this);
  }

  /**
   * Asks the server for what the component shows. For a view it is called after `onShow`; a page calls its own in `show`. It is called
   * again for all that is open whenever the line has opened anew or a day has begun. So it only fills what is there, and scrolls, opens and
   * closes nothing.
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
  /** Here too, since a hidden countdown may listen before it has ever loaded. */
  override onDetach(): void {
    this.offEvent();
  }
  dispose(): void {}
}
