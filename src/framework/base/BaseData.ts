export type PropertyListener<T> = (value: T, former: T) => void;

/** An observable value. */
export class BaseDataProperty<T> {
  private value: T;
  /** The list is replaced, never changed, so that listeners can be added and removed during a notification. */
  private listeners: readonly PropertyListener<T>[] = [];

  constructor(value: T) {
    this.value = value;
  }

  get Value(): T {
    return this.value;
  }
  set Value(value: T) {
    const former = this.value;
    this.value = value;
    if (value !== former) this.notifyListeners(value, former);
  }

  /** Adds a listener. The same one may be added more than once. */
  addListener(listener: PropertyListener<T>): void {
    this.listeners = [...this.listeners, listener];
  }
  /** Removes the listener once, even if it was added several times. */
  removeListener(listener: PropertyListener<T>): void {
    const at = this.listeners.indexOf(listener);
    if (at >= 0) this.listeners = this.listeners.filter((_, i) => i !== at);
  }
  notifyListeners(value: T, former: T): void {
    for (const listener of this.listeners) listener(value, former);
  }
}

/** Base class of the modules' data objects. */
export class BaseData {
  /** Listens to a property. Returns the listener, so that it can be removed. */
  addPropertyListener<T>(property: BaseDataProperty<T>, listener: PropertyListener<T>): PropertyListener<T> {
    property.addListener(listener);
    return listener;
  }
  removePropertyListener<T>(property: BaseDataProperty<T>, listener: PropertyListener<T>): void {
    property.removeListener(listener);
  }
}
