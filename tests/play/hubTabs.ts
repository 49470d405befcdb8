import type { Node } from '#engine/node';
import type { Visitor } from './Visitor';

/** Tells whether a node is in sight: its middle lies within every list that holds it. */
export async function sightOf(game: Visitor): Promise<(node: Node) => boolean> {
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

/** The buttons in the strip of the open hub, from the left. */
export async function hubTabs(game: Visitor): Promise<Node[]> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  return game
    .shown(HubButton)
    .map(({ node }) => node)
    .sort((a, b) => a.x - b.x);
}
/** Draws the strip of tabs along until the node is in reach, if it is a tab or on one. */
export async function bringTab(game: Visitor, node: Node): Promise<void> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  const tab = [node, node.parent].find(one => one?.getComponent(HubButton));
  if (!tab) return;
  const tabs = await hubTabs(game);
  const isInReach = await sightOf(game);
  for (let drags = 0; drags < 8 && !isInReach(tab); drags++) {
    const near = tabs.filter(isInReach)[1];
    await game.drag(near, tabs.indexOf(near) < tabs.indexOf(tab) ? -200 : 200, 0);
  }
}
