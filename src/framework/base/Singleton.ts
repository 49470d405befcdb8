/**
 * A fresh base with a slot of its own: `class Bag extends Singleton<Bag>() {}`. Classes derived further share the slot, and whichever
 * first reads `Instance` decides what is created.
 */
export function Singleton<T>() {
  // In the closure, not a static field: a write through `this` would give every derived class its own.
  let instance: T | undefined;

  abstract class SingletonBase {
    static get Instance(): T {
      return (instance ??= new (this as unknown as new () => T)());
    }
  }
  return SingletonBase;
}
