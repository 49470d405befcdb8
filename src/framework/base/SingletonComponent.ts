import type { Component, ComponentType } from '#engine/component';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { makePersistent } from '#engine/scene';
import { nameClass } from './classNames';
import { PNComponent } from './PNComponent';

/**
 * Creates a base class for a component with a single instance: `class Bus extends SingletonComponent<Bus>('Bus') {}`. Its node has that
 * name, lies directly below the scene and survives scene changes. If a prefab contains the component, that one becomes the `Instance` when
 * it is loaded.
 */
export function SingletonComponent<T>(name: string) {
  const instances = new Map<unknown, SingletonComponentBase>();

  class SingletonComponentBase extends PNComponent {
    /** The node's name. Subclasses may set another. */
    static _name = name;

    /** Null before the first scene runs. The type leaves null out, since only start-up code runs that early. */
    static get Instance(): T {
      return (instances.get(this) ?? create(this, this._name)) as T;
    }
    static destroy(): void {
      instances.get(this)?.node.destroy();
      instances.delete(this);
    }

    override onPreload(): void {
      instances.set(this.constructor, this);
      this.onInit();
    }
    override onDestroy(): void {
      if (instances.get(this.constructor) === this) instances.delete(this.constructor);
    }
    onInit(): void {}
  }
  nameClass(name, SingletonComponentBase);
  return SingletonComponentBase;
}

function create<C extends Component>(type: ComponentType<C>, name: string): C | null {
  const root = director.scene;
  if (!root) return null;
  let node = root.child(name);
  if (!node) {
    node = root.add(new Node(name));
    makePersistent(node);
  }
  return node.addComponent(type);
}
