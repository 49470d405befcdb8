import { Component } from '../component';
import type { Node } from '../node';
import { Asset } from './asset';

/** Builds a fresh tree. It may return a component in place of its node. */
export type PrefabFunction = () => Node | Component;

/** A tree of nodes that can be made any number of times. Template rows are prefabs too: `new Prefab(() => row(…))`. */
export class Prefab extends Asset {
  private readonly make: PrefabFunction;

  constructor(make: PrefabFunction, id = '') {
    super(id);
    this.make = make;
  }

  /** Builds a fresh tree and returns its root, on which its components are found. */
  instantiate(): Node {
    const made = this.make();
    const node = made instanceof Component ? made.node : made;
    if (!node.name) node.name = this.name;
    return node;
  }
}
