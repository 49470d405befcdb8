import { Emitter, type Listener } from '#engine/emitter';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';
import { PNEventType } from '../lists/EventEnum';
import type { ArgsOf, ListenerTo } from './Events';
import { GameEventDispatcher } from './GameEventDispatcher';

/**
 * The game's event bus. `emit` calls all listeners synchronously, in order of subscription. If a listener throws, so does `emit`. `target`
 * is the `this` of the callback, and must be passed to `off` as well.
 */
export class EventManager extends SingletonComponent<EventManager>('pn.EventManager') {
  private readonly events = new Emitter();
  private readonly names = new Map<number, string>();

  override onPreload(): void {
    super.onPreload();
    this.appendEventEnum(PNEventType);
  }
  override onLoad(): void {
    GameEventDispatcher.subscribeGameEvent(this);
  }
  override onDestroy(): void {
    GameEventDispatcher.unsubscribeGameEvent(this);
    super.onDestroy();
  }

  on<T extends number>(type: T, callback: ListenerTo<T>, target?: unknown): void {
    this.check(type);
    this.events.on(type, callback, target);
  }
  off(type: number, callback: Listener, target?: unknown): void {
    this.check(type);
    this.events.off(type, callback, target);
  }
  emit<T extends number>(type: T, ...args: ArgsOf<T>): void;
  emit(type: number, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    this.check(type);
    this.events.emit(type, a, b, c, d, e);
  }

  /** Registers event names and numbers, for checks and logs. */
  setEventEnum(members: Readonly<Record<string, number>>): void {
    this.appendEventEnum(members);
  }
  appendEventEnum(members: Readonly<Record<string, number>>): void {
    for (const name in members) this.names.set(members[name], name);
    this.logger.debug('events:', this.names);
  }
  getEventTarget(): Emitter {
    return this.events;
  }
  _isValidEventName(type: number): boolean {
    return this.names.has(type);
  }
  _getEnumName(type: number): string | undefined {
    return this.names.get(type);
  }

  private check(type: number): void {
    if (!this.names.has(type)) this.logger.assert(false, 'event type', type, 'is not valid');
  }
}
nameClass('pn.EventManager', EventManager);
