/**
 * Makes a base class with an instance of its own: `class Bag extends Singleton<Bag>() {}`. Classes derived further share that instance, and
 * the class on which `Instance` is read first is the one that is created.
 */
export function Singleton<T>() {
  // Kept in the closure. In a static field a write through `this` would give every derived class its own.
  let instance: T | undefined;

  abstract class SingletonBase {
    static get Instance(): T {
      return (instance ??= new (this as unknown as new () => T)());
    }
  }
  return SingletonBase;
}
