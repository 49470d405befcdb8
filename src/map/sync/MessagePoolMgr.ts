import { BasePoolMgr } from '#framework/pools/BasePoolMgr';

type Message<M extends object = object> = new () => M;

/** Makes the base class for a pool of protocol messages. `counts`: the pooled types, and how many of each are made in advance. */
export function MessagePoolMgr<T>(counts: readonly (readonly [Message, number])[]) {
  /** What a returned message is set back to. */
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
     * Takes back a message and all pooled messages in it, each once however many hold it. Lists are replaced and not emptied, since they
     * may be somebody else's.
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
