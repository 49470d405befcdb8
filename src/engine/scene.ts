import { director } from './director';
import { activate } from './life';
import { Node } from './node';

const persistent = new Set<Node>();

/** Makes `root` the running scene. The former scene is destroyed, except for its persistent nodes, which move over. */
export function runScene(root: Node): Node {
  const former = director.scene;
  let first = 0;
  for (const node of persistent)
    if (node.isValid) root.add(node, first++);
    else persistent.delete(node);
  if (former !== root) former?.destroy();
  director.scene = root;
  activate(root);
  return root;
}

/** Keeps a child of the scene's root when the scene changes. */
export function makePersistent(node: Node): void {
  persistent.add(node);
  if (!node.parent) director.scene?.add(node);
}

export function endScene(): void {
  const former = director.scene;
  persistent.clear();
  director.scene = null;
  former?.destroy();
}

/** Runs an empty scene. */
export function openScene(name = 'Scene'): Node {
  return runScene(new Node(name));
}
