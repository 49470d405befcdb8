import type { Node } from '#engine/node';
import type { Visitor } from './Visitor';

/** Its middle lies within every list that holds it. */
export async function sightOf(game: Visitor): Promise<(node: Node) => boolean> {
  const { ScrollView } = await import('#engine/widgets/scrollView');
  /** From the lower left, in parts of its size. */
  const pointOf = (node: Node, part: number) =>
    game.client.nodeToScreen(node, node.left + node.width * part, node.bottom + node.height * part);
  const middleOf = (node: Node) => pointOf(node, 0.5);
  return node => {
    const at = middleOf(node);
    for (let outer = node.parent; outer; outer = outer.parent) {
      if (!outer.getComponent(ScrollView)) continue;
      const [low, high] = [pointOf(outer, 0), pointOf(outer, 1)];
      if ((at.x - low.x) * (at.x - high.x) > 0 || (at.y - low.y) * (at.y - high.y) > 0) return false;
    }
    return game.client.player.reaches(node);
  };
}

/** The buttons in the strip of the open hub, from the left. */
export async function hubTabs(game: Visitor): Promise<Node[]> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  return game
    .shown(HubButton)
    .map(({ node }) => node)
    .sort((a, b) => a.x - b.x);
}
/** If the node is a tab or on one, the strip is drawn along until it is in reach. */
export async function bringTab(game: Visitor, node: Node): Promise<void> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  const tab = [node, node.parent].find(one => one?.getComponent(HubButton));
  if (!tab) return;
  const [tabs, isInReach] = [await hubTabs(game), await sightOf(game)];
  for (let drags = 0; drags < 8 && !isInReach(tab); drags++) {
    const near = tabs.filter(isInReach)[1];
    await game.drag(near, tabs.indexOf(near) < tabs.indexOf(tab) ? -200 : 200, 0);
  }
}
