import type { LayoutEntry, LayoutList } from '#battle/display/layoutTables';
import type { Node } from '#engine/node';

/** Anchors that are derived if a layout doesn't list them: the source entry, and the offset as a share of its height. */
const derivedAnchors: Readonly<Record<string, readonly [source: string, up: number]>> = {
  Top: ['CollisionNode', 0.7],
  Middle: ['CollisionNode', 0],
  Bottom: ['BlockNode', 0],
};

/** Returns a layout's entry by name, preferring the one for the unit's transformation. Derived anchors are added to the list. */
export function findEntry(list: LayoutList, name: string, stage: number): LayoutEntry | undefined {
  const listed = (stage > 0 ? named(list, `${name}_${stage}`) : undefined) ?? named(list, name);
  if (listed || !derivedAnchors[name]) return listed;
  const [sourceName, up] = derivedAnchors[name];
  const source = findEntry(list, sourceName, stage);
  if (!source) return undefined;
  const anchor = { name, x: source.x, y: source.y + up * source.h, w: 0, h: 0 };
  list.push(anchor);
  return anchor;
}

/** Like `find`, but without allocating a function, since it runs for each face in each frame of a fight. */
function named(list: LayoutList, name: string): LayoutEntry | undefined {
  for (const entry of list) if (entry.name === name) return entry;
  return undefined;
}

/** Applies an entry to the node's child of the same name. */
export function applyEntry(node: Node, entry: LayoutEntry): void {
  const child = node.child(entry.name);
  if (!child) return;
  if (entry.active) child.active = true;
  child.setPosition(entry.x, entry.y);
  child.setSize(entry.w, entry.h);
  child.setScale(entry.scaleX || child.scaleX, entry.scaleY || child.scaleY);
}

/** Resets the child of the same name for the next unit of the pool. */
export function restoreEntry(node: Node, entry: LayoutEntry): void {
  const child = node.child(entry.name);
  if (!child) return;
  if (entry.name === 'Sprite') child.active = true;
  else if (entry.active) child.active = false;
  child.setPosition(0, 0);
  child.setSize(0, 0);
  child.setScale(1);
}
