/*
 * Supplies the reward pieces that the platform popups share: a prefab for a single reward cell and
 * a titled card that wraps whatever holds the rewards.
 */
import { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { itemCell } from '#kit/cells';
import { attach, type Child, column } from '#kit/node';
import { label } from '#kit/show';
import { AddToMiniGamePropItem } from '#platform/entries/AddToMiniGamePropItem';

export const rewardItem = new Prefab(() => {
  // The cell's parts are passed under the names that AddToMiniGamePropItem uses; its quality
  // frame, for instance, comes from the cell's frame.
  const { root, frame, icon, count } = itemCell({ w: 92 });
  return attach(root, AddToMiniGamePropItem, { propIconSprite: icon, countLabel: count, qualityFrame: frame });
});

/** A row of rewards under its name. */
export const rewardRow = (title: string, rewards: Child): Node =>
  column({ bg: 'card', pad: [12, 16, 16, 16], gap: 10 }, [label(title, { look: 'bold', size: 22 }), rewards]);
