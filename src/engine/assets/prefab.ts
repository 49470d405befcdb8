import { Component } from '../component';
import type { Node } from '../node';
import { Asset } from './asset';

/** Builds a fresh tree; a component stands for its node. */
export type PrefabFunction = () => Node | Component;

/** Template rows and nodes are prefabs too: `new Prefab(() => row(…))`. */
export class Prefab extends Asset {
  private readonly make: PrefabFunction;

  constructor(make: PrefabFunction, id = '') {
    super(id);
    this.make = make;
  }

  /** The root of a fresh tree; its components are found on it. */
  instantiate(): Node {
    const made = this.make();
    const node = made instanceof Component ? made.node : made;
    if (!node.name) node.name = this.name;
    return node;
  }
}
