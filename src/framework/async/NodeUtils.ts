import { Node } from '#engine/node';

export const NodeUtils = {
  /** The node below `root` at a path of names, joined with slashes of either kind. Missing nodes are made. */
  createNodeByPath(root: Node, path: string): Node {
    let node = root;
    for (const name of path.split(/[/\\]+/)) if (name) node = node.child(name) ?? node.add(new Node(name));
    return node;
  },
};
