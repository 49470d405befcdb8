import { Component } from '#engine/component';

class UndoOnDisable extends Component {
  readonly pending = new Set<() => void>();

  override onDisable(): void {
    for (const end of [...this.pending].reverse()) end();
  }
}

/**
 * Calls `undo` once: when the returned function is called or the owner's node is deactivated, whichever comes first. If the node is
 * inactive already, `undo` is called at once.
 */
export function whileShown(owner: Component, undo: () => void): () => void {
  if (!owner.isValid || !owner.node.activeInHierarchy) {
    undo();
    return () => {};
  }
  const { pending } = owner.node.getOrAdd(UndoOnDisable);
  const end = (): void => {
    if (pending.delete(end)) undo();
  };
  pending.add(end);
  return end;
}
