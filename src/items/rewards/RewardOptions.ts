import type { pb } from '#protocol/pb';
import type { PropItemViewConfig } from '../widget/PropItemViewConfig';

/** How rewards are taken and shown. */
export interface RewardOptions {
  /** Shown, but not taken. */
  banUpdatePropModule?: boolean;
  /** Taken, but not shown. */
  banDisplayView?: boolean;
  /** Heroes among them are neither enlisted nor revealed. */
  banNewHeroView?: boolean;
  /** Nothing flies to the counters. */
  banPropFly?: boolean;
  /** A bonus, shown in a second row. */
  multRewards?: readonly pb.Reward[] | null;
  /** Lines that pass by, in place of the pop-up. */
  useTopTipView?: boolean;
  /** Counts in place of changes, and losses too. */
  showTotalCount?: boolean;
  title?: string;
  showCallback?: () => void;
  /** The player has seen them. Not called when nothing was shown. */
  closeCallback?: () => void;
  allItemViewConfig?: PropItemViewConfig;
  displayBottomConfig?: BottomLine;
  /** The item with this id and this count is marked. */
  luckyId?: number;
  luckyCount?: number;
}

/** A line below the rewards. */
export interface BottomLine {
  /** With markup. */
  desc?: string;
  propID?: number;
  iconNum?: number | string;
  /** The icon flies to its counter at the end. */
  fly?: boolean;
}

/** What the displays get. */
export interface DisplayOptions extends RewardOptions {
  /** All items have appeared. */
  finishCall?: () => void;
  /** After `closeCallback`. */
  basicCloseCallback?: () => void;
}

export function tellClosed({ closeCallback, basicCloseCallback }: DisplayOptions): void {
  closeCallback?.();
  basicCloseCallback?.();
}
