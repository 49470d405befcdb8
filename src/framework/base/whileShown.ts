import { Component } from '#engine/component';

class Endings extends Component {
  readonly pending = new Set<() => void>();

  override onDisable(): void {
    for (const end of [...this.pending].reverse()) end();
  }
}

/**
 * Runs `undo` once: when the returned function is called, or before that when the owner's node leaves the screen. For an owner that isn't
 * on the screen now it runs at once.
 */
export function whileShown(owner: Component, undo: () => void): () => void {
  if (!owner.isValid || !owner.node.activeInHierarchy) {
    undo();
    return () => {};
  }
  const { pending } = owner.node.getOrAdd(Endings);
  const end = (): void => {
    if (pending.delete(end)) undo();
  };
  pending.add(end);
  return end;
}
