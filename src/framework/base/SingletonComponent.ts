import type { Component, ComponentType } from '#engine/component';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { makePersistent } from '#engine/scene';
import { nameClass } from './classNames';
import { PNComponent } from './PNComponent';

/**
 * Makes a base class for a component of which there is one: `class Bus extends SingletonComponent<Bus>('Bus') {}`. It lives on a node of
 * that name below the scene's root, and survives changes of the scene. One that stands in a prefab becomes the `Instance` when it wakes.
 */
export function SingletonComponent<T>(name: string) {
  const live = new Map<unknown, SingletonComponentBase>();

  class SingletonComponentBase extends PNComponent {
    /** The node's name. A class derived further sets its own. */
    static _name = name;

    /** Null before the first scene runs. The type leaves that out, since only start-up code can meet it. */
    static get Instance(): T {
      return (live.get(this) ?? create(this, this._name)) as T;
    }
    static destroy(): void {
      live.get(this)?.node.destroy();
      live.delete(this);
    }

    override onPreload(): void {
      live.set(this.constructor, this);
      this.onInit();
    }
    override onDestroy(): void {
      if (live.get(this.constructor) === this) live.delete(this.constructor);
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
