import type { Node } from '#engine/node';
import type { Area } from '#ui/helpers/areaOf';
import type { Visitor } from '../play/Visitor';

/** Names the words and buttons of the foremost view that lie below or above one of the nodes. */
export async function covered(game: Visitor, nodes: readonly Node[]): Promise<string[]> {
  const { areaOf } = await import('#ui/helpers/areaOf');
  const { clippingNodes } = await import('#engine/input/hitTest');
  const { Button } = await import('#engine/widgets/button');
  const { lettersOf } = await import('../play/watch/Sight');
  const { overlap } = await import('../play/overlap');

  const isWithin = (node: Node | null, outer: Node): boolean => !!node && (node === outer || isWithin(node.parent, outer));
  /** What is seen of an area, if a list or strip cuts it off. */
  function seen(node: Node, area: Area): Area {
    const { parent } = node;
    if (!parent) return area;
    if (!clippingNodes.has(parent)) return seen(parent, area);
    const window = areaOf(parent);
    return seen(parent, {
      left: Math.max(area.left, window.left),
      right: Math.min(area.right, window.right),
      bottom: Math.max(area.bottom, window.bottom),
      top: Math.min(area.top, window.top),
    });
  }
  const areas = nodes.map(node => seen(node, areaOf(node)));
  const isOther = (node: Node): boolean => !nodes.some(one => isWithin(node, one));
  const { TextWidget } = game.client;
  const others = [
    ...game
      .shown(TextWidget)
      .filter(({ node, string }) => string && isOther(node))
      .map(text => [text.string, seen(text.node, lettersOf(text))] as const),
    ...game
      .shown(Button)
      .filter(({ node }) => isOther(node))
      .map(({ node }) => [node.name, seen(node, areaOf(node))] as const),
  ];
  return others
    .filter(([, area]) => area.left < area.right && area.bottom < area.top && areas.some(one => overlap(one, area)))
    .map(([name]) => name);
}
