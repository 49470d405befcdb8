import type { pb } from '#protocol/pb';
import type { PropItemViewConfig } from '../widget/PropItemViewConfig';

/** How rewards are taken and shown. */
export interface RewardOptions {
  /** Shows the rewards without taking them. */
  banUpdatePropModule?: boolean;
  /** Takes the rewards without showing them. */
  banDisplayView?: boolean;
  /** Neither enlists nor reveals heroes among the rewards. */
  banNewHeroView?: boolean;
  /** Lets nothing fly to the counters. */
  banPropFly?: boolean;
  /** A bonus, shown in a second row. */
  multRewards?: readonly pb.Reward[] | null;
  /** Shows lines that pass by, in place of the pop-up. */
  useTopTipView?: boolean;
  /** Shows counts in place of changes, and losses too. */
  showTotalCount?: boolean;
  title?: string;
  showCallback?: () => void;
  /** Called when the player has seen the rewards. Not called when nothing was shown. */
  closeCallback?: () => void;
  allItemViewConfig?: PropItemViewConfig;
  displayBottomConfig?: BottomLine;
  /** Marks the item with this id, if it has the count `luckyCount`. */
  luckyId?: number;
  luckyCount?: number;
}

/** A line below the rewards. */
export interface BottomLine {
  /** The text, with markup. */
  desc?: string;
  propID?: number;
  iconNum?: number | string;
  /** True where the icon flies to its counter at the end. */
  fly?: boolean;
}

/** What the displays get. */
export interface DisplayOptions extends RewardOptions {
  /** Called when all items have appeared. */
  finishCall?: () => void;
  /** Called after `closeCallback`. */
  basicCloseCallback?: () => void;
}

export function tellClosed({ closeCallback, basicCloseCallback }: DisplayOptions): void {
  closeCallback?.();
  basicCloseCallback?.();
}
