/*
 * Finds overlaps in a view by comparing rectangles. The area of a node is first cut down to what
 * its clipping ancestors leave visible, then compared with the texts and buttons of the same view
 * and with the other given nodes. An empty result means that nothing collides.
 */
import type { Node } from '#engine/node';
import type { Area } from '#ui/helpers/areaOf';
import type { Visitor } from '../play/Visitor';

/** Names what lies below or above one of the nodes, in the view of the last one: words, buttons, and others of the nodes. */
export async function covered(game: Visitor, all: readonly Node[]): Promise<string[]> {
  const { areaOf } = await import('#ui/helpers/areaOf');
  const { clippingNodes } = await import('#engine/input/hitTest');
  const { Button } = await import('#engine/widgets/button');
  const { lettersOf } = await import('../play/watch/Sight');
  const { overlap } = await import('../play/overlap');

  // A node counts as within itself; the climb ends with false above the root.
  const isWithin = (node: Node | null, outer: Node): boolean => !!node && (node === outer || isWithin(node.parent, outer));
  /** What is seen of an area, if a list or strip cuts it off. */
  function seen(node: Node, area: Area): Area {
    const { parent } = node;
    if (!parent) return area;
    if (!clippingNodes.has(parent)) return seen(parent, area);
    const window = areaOf(parent);
    // Keeps the part common to both, then climbs on, as windows can be nested. An area from 80 to
    // 130 in a window from 0 to 100 becomes 80 to 100. One wholly outside gets its left edge
    // beyond its right, which `isSeen` rejects.
    return seen(parent, {
      left: Math.max(area.left, window.left),
      right: Math.min(area.right, window.right),
      bottom: Math.max(area.bottom, window.bottom),
      top: Math.min(area.top, window.top),
    });
  }
  const { BaseUIComponent, TextWidget } = game.client;
  const viewOf = (node: Node | null): Node | undefined =>
    node?.getComponent(BaseUIComponent)?.node ?? (node ? viewOf(node.parent) : undefined);
  const view = viewOf(all.at(-1) ?? null);
  const nodes = all.filter(node => viewOf(node) === view);
  const isSeen = ({ left, right, bottom, top }: Area): boolean => left < right && bottom < top;
  const areas = nodes.map(node => seen(node, areaOf(node))).filter(isSeen);
  // Parents and children of the nodes overlap them by nature and are left out.
  const isOther = (node: Node): boolean => !nodes.some(one => isWithin(node, one) || isWithin(one, node));
  const others = [
    ...game
      .shown(TextWidget, view)
      .filter(({ node, string }) => string && isOther(node))
      .map(text => [text.string, seen(text.node, lettersOf(text))] as const),
    ...game
      .shown(Button, view)
      .filter(({ node }) => isOther(node))
      .map(({ node }) => [node.name, seen(node, areaOf(node))] as const),
  ];
  const found = others.filter(([, area]) => isSeen(area) && areas.some(one => overlap(one, area))).map(([name]) => name);
  // Compares each area with the earlier ones, so no pair is tested twice and none with itself.
  return areas.some((one, i) => areas.slice(0, i).some(other => overlap(one, other))) ? [...found, 'each other'] : found;
}
