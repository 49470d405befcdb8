import { Singleton } from '../base/Singleton';

type PooledClass<O extends object = object> = new () => O;

interface PoolEntry {
  readonly pool: object[];
  readonly count: number;
}

/** Milliseconds between two objects created in advance, so that they are spread over frames. */
const creationInterval = 5;

/** Creates a base class for a manager of several object pools: `class PropPool extends BasePoolMgr<PropPool>() {}`. */
export function BasePoolMgr<T>() {
  abstract class PoolManagerBase extends Singleton<T>() {
    private readonly entries = new Map<PooledClass, PoolEntry>();

    /** Adds a pool for a class. `initPool` creates `count` objects in advance. Call this in the constructor. */
    protected addPool(type: PooledClass, count: number): void {
      this.entries.set(type, { pool: [], count });
    }

    initPool(): void {
      for (const [type, { pool, count }] of this.entries) fill(type, pool, count);
    }

    /** Returns an idle object or a new one; undefined if the class has no pool. */
    _getObject<O extends object>(type: PooledClass<O>): O | undefined {
      const entry = this.entries.get(type);
      return entry && ((entry.pool.shift() as O | undefined) ?? new type());
    }
    _putObject<O extends object>(type: PooledClass<O>, object: O): void {
      this.entries.get(type)?.pool.push(object);
    }
  }
  return PoolManagerBase;
}

function fill(type: PooledClass, pool: object[], count: number): void {
  let made = 0;
  const timer = setInterval(() => {
    if (made++ < count) pool.push(new type());
    else clearInterval(timer);
  }, creationInterval);
}
