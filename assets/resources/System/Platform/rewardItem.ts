import { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { itemCell } from '#kit/cells';
import { attach, column, row } from '#kit/node';
import { label } from '#kit/show';
import { AddToMiniGamePropItem } from '#platform/entries/AddToMiniGamePropItem';

export const rewardItem = new Prefab(() => {
  const { root, frame, icon, count, ticked } = itemCell({ w: 92 });
  return attach(root, AddToMiniGamePropItem, { propIconSprite: icon, countLabel: count, qualityFrame: frame, taken: ticked.node });
});

/** A row of rewards under its name; gives the container that the view fills. */
export function rewardRow(title: string): { root: Node; container: Node } {
  const container = row({ h: 92, gap: 14, justify: 'center' }, []);
  return { root: column({ bg: 'card', pad: [12, 16, 16, 16], gap: 10 }, [label(title, { look: 'bold', size: 22 }), container]), container };
}
