import type { Node } from '#engine/node';
import type { Visitor } from './Visitor';

/**
 * Returns a function that tells whether a node can be tapped: its middle lies within every scroll view around it, and nothing covers it.
 */
export async function reachTest(game: Visitor): Promise<(node: Node) => boolean> {
  const [{ ScrollView }, { areaOf }] = await Promise.all([import('#engine/widgets/scrollView'), import('#ui/helpers/areaOf')]);
  return node => {
    const own = areaOf(node);
    const [x, y] = [(own.left + own.right) / 2, (own.bottom + own.top) / 2];
    for (let outer = node.parent; outer; outer = outer.parent) {
      if (!outer.getComponent(ScrollView)) continue;
      const { left, right, bottom, top } = areaOf(outer);
      if (x < left || x > right || y < bottom || y > top) return false;
    }
    return game.client.player.reaches(node);
  };
}

/** The tabs of the open hub, from left to right. */
export async function hubTabs(game: Visitor): Promise<Node[]> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  return game
    .shown(HubButton)
    .map(({ node }) => node)
    .sort((a, b) => a.x - b.x);
}
/** Drags the strip of tabs until the node's tab can be tapped. Does nothing for a node that isn't part of a tab. */
export async function bringTab(game: Visitor, node: Node): Promise<void> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  const tab = [node, node.parent].find(one => one?.getComponent(HubButton));
  if (!tab) return;
  const tabs = await hubTabs(game);
  const isInReach = await reachTest(game);
  for (let drags = 0; drags < 8 && !isInReach(tab); drags++) {
    const handle = tabs.filter(isInReach)[1];
    await game.drag(handle, tabs.indexOf(handle) < tabs.indexOf(tab) ? -200 : 200, 0);
  }
}
