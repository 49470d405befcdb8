import { director } from '#engine/director';
import { PNEventType } from '../lists/EventEnum';

interface Bus {
  emit(type: number): void;
}

const prefix = 'PN_GAME_EVENT_';

/** Functions that forward engine events to the bus. The engine's names for them are 'app-hide', 'app-low-memory' and so on. */
const forwarders = Object.entries(PNEventType)
  .filter(([name]) => name.startsWith(prefix))
  .map(([name, type]) => ({
    event: `app-${name.slice(prefix.length).toLowerCase().replaceAll('_', '-')}`,
    forward(this: Bus): void {
      this.emit(type);
    },
  }));

/** Forwards the engine's application events to the bus. */
export class GameEventDispatcher {
  static subscribeGameEvent(bus: Bus): void {
    for (const { event, forward } of forwarders) director.on(event, forward, bus);
  }
  static unsubscribeGameEvent(bus: Bus): void {
    for (const { event, forward } of forwarders) director.off(event, forward, bus);
  }
}
