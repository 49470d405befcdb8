import type { LayoutEntry, LayoutList } from '#battle/display/layoutTables';
import type { Node } from '#engine/node';

/** Anchors that a layout need not list: the entry that they come from, and how far up its height they lie. */
const derivedAnchors: Readonly<Record<string, readonly [source: string, up: number]>> = {
  Top: ['CollisionNode', 0.7],
  Middle: ['CollisionNode', 0],
  Bottom: ['BlockNode', 0],
};

/** The entry of a name. A transformed unit may have entries of its own for its `stage`. A derived anchor is kept in the list. */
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

/** A loop of its own, since it is asked for each face in every frame of a fight: `find` would make a function each time. */
function named(list: LayoutList, name: string): LayoutEntry | undefined {
  for (const entry of list) if (entry.name === name) return entry;
  return undefined;
}

/** Puts the child of that name into its place. */
export function applyEntry(node: Node, entry: LayoutEntry): void {
  const child = node.child(entry.name);
  if (!child) return;
  if (entry.active) child.active = true;
  child.setPosition(entry.x, entry.y);
  child.setSize(entry.w, entry.h);
  child.setScale(entry.scaleX || child.scaleX, entry.scaleY || child.scaleY);
}

/** Leaves the child as the pool's next unit expects it. */
export function restoreEntry(node: Node, entry: LayoutEntry): void {
  const child = node.child(entry.name);
  if (!child) return;
  if (entry.name === 'Sprite') child.active = true;
  else if (entry.active) child.active = false;
  child.setPosition(0, 0);
  child.setSize(0, 0);
  child.setScale(1);
}
