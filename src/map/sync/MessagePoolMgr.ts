import { BasePoolMgr } from '#framework/pools/BasePoolMgr';

type Message<M extends object = object> = new () => M;

/**
 * Creates the base class for a pool of protocol messages. `counts` lists the message types and the number of messages created in advance.
 */
export function MessagePoolMgr<T>(counts: readonly (readonly [Message, number])[]) {
  /** Default values of each type, to which recycled messages are reset. */
  const blanks = new Map<unknown, object>(counts.map(([type]) => [type, new type()]));
  const returned = new Set<object>();

  abstract class MessagePool extends BasePoolMgr<T>() {
    constructor() {
      super();
      for (const [type, count] of counts) this.addPool(type, count);
    }

    protected take<M extends object>(type: Message<M>): M {
      const message = this._getObject(type) ?? new type();
      returned.delete(message);
      return message;
    }

    /**
     * Recycles a message and all pooled messages in it, each of them once. Lists are replaced instead of cleared, since they may still be
     * in use elsewhere.
     */
    protected recycle(message: unknown): void {
      if (typeof message !== 'object' || message === null) return;
      const blank = blanks.get(message.constructor);
      if (!blank || returned.has(message)) return;
      for (const field of Object.keys(message)) {
        const value: unknown = Reflect.get(message, field);
        if (Array.isArray(value)) for (const entry of value) this.recycle(entry);
        else this.recycle(value);
        Reflect.set(message, field, Array.isArray(value) ? [] : Reflect.get(blank, field));
      }
      returned.add(message);
      this._putObject(message.constructor as Message, message);
    }
  }
  return MessagePool;
}
