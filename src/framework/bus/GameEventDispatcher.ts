import { director } from '#engine/director';
import { PNEventType } from '../lists/EventEnum';

interface Bus {
  emit(type: number): void;
}

const prefix = 'PN_GAME_EVENT_';

/** For each event a function that passes it on. The engine calls its events 'app-hide', 'app-low-memory' and so on. */
const forwarders = Object.entries(PNEventType)
  .filter(([name]) => name.startsWith(prefix))
  .map(([name, type]) => ({
    event: `app-${name.slice(prefix.length).toLowerCase().replaceAll('_', '-')}`,
    forward(this: Bus): void {
      this.emit(type);
    },
  }));

/** Passes the engine's application events on to the bus. */
export class GameEventDispatcher {
  static subscribeGameEvent(bus: Bus): void {
    for (const { event, forward } of forwarders) director.on(event, forward, bus);
  }
  static unsubscribeGameEvent(bus: Bus): void {
    for (const { event, forward } of forwarders) director.off(event, forward, bus);
  }
}
