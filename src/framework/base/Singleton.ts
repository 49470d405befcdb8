/**
 * Creates a base class with a single instance: `class Bag extends Singleton<Bag>() {}`. Subclasses of `Bag` share that instance, which is
 * created from the class whose `Instance` is read first.
 */
export function Singleton<T>() {
  // A closure variable, since writing a static field through `this` would create one for each subclass.
  let instance: T | undefined;

  abstract class SingletonBase {
    static get Instance(): T {
      return (instance ??= new (this as unknown as new () => T)());
    }
  }
  return SingletonBase;
}
