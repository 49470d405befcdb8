import type { pb } from '#protocol/pb';
import type { PropItemViewConfig } from '../widget/PropItemViewConfig';

/** How rewards are booked and shown. */
export interface RewardOptions {
  /** Shows the rewards without booking them. */
  banUpdatePropModule?: boolean;
  /** Books the rewards without showing them. */
  banDisplayView?: boolean;
  /** Neither adds nor presents new heroes. */
  banNewHeroView?: boolean;
  /** Items don't fly to the counters. */
  banPropFly?: boolean;
  /** A bonus, shown in a second row. */
  multRewards?: readonly pb.Reward[] | null;
  /** Shows the rewards as passing lines instead of a pop-up. */
  useTopTipView?: boolean;
  /** Shows totals instead of changes, and also shows losses. */
  showTotalCount?: boolean;
  title?: string;
  showCallback?: () => void;
  /** Called when the display closes. Not called if none was opened. */
  closeCallback?: () => void;
  allItemViewConfig?: PropItemViewConfig;
  displayBottomConfig?: BottomLine;
  /** Marks the item with this id whose count is `luckyCount`. */
  luckyId?: number;
  luckyCount?: number;
}

/** A line below the rewards. */
export interface BottomLine {
  /** The text, which may contain markup. */
  desc?: string;
  propID?: number;
  iconNum?: number | string;
  /** Whether the icon flies to its counter when the display closes. */
  fly?: boolean;
}

/** Options that only the displays use. */
export interface DisplayOptions extends RewardOptions {
  /** Called when all items have appeared. */
  finishCall?: () => void;
  /** Called after `closeCallback`. */
  basicCloseCallback?: () => void;
}

export function runCloseCallbacks({ closeCallback, basicCloseCallback }: DisplayOptions): void {
  closeCallback?.();
  basicCloseCallback?.();
}
