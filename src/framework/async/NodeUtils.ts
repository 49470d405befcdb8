import { Node } from '#engine/node';

export const NodeUtils = {
  /** Finds the node at a path below `root`, with "/" or "\" as separator. Missing nodes are created. */
  createNodeByPath(root: Node, path: string): Node {
    let node = root;
    for (const name of path.split(/[/\\]+/)) if (name) node = node.child(name) ?? node.add(new Node(name));
    return node;
  },
};
