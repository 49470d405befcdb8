import type { Festival } from '#activities/collection/festivals';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { services } from '#framework/services';
import { PendingRewards } from '#items/rewards/PendingRewards';
import type { Rewards } from '#items/rewards/RewardManager';
import type { RewardOptions } from '#items/rewards/RewardOptions';
import type { Reply } from '#net/GameNetService';
import type { Request } from '#protocol/message';
import { RedDotModule } from '#ui/redDot/RedDotModule';

/** Books a draw's rewards and shows them. `seen` is called when their display has closed, or at once when there is none. */
export type Finish = (seen?: () => void) => void;

/** Limited packs don't pop up over a draw. The closing of a reward display lets them come again. */
export function holdLimitPackages(isHeld: boolean): void {
  services.LimitPackageModule.needWait = isHeld;
}

/** The festival's icon sums up its game, and the game its own dots and those of the packs, tasks and fund. */
export function linkDots({ dots }: Festival, own: readonly number[], besideGame: readonly number[] = []): void {
  const link = (parent: number, ...children: number[]): void => {
    for (const child of children) RedDotModule.Instance.registerWithChild(parent, child);
  };
  link(dots.business, dots.pack, dots.task, dots.fund);
  link(dots.lottery, ...own, dots.business);
  link(dots.icon, dots.lottery, ...besideGame);
}

/** A fresh base for the module of a game of chance. */
export function BaseLotteryModule<T>() {
  abstract class BaseLotteryModule extends BaseActivityModule<T>() {
    readonly pending = new PendingRewards();
    /** True while a request that changes the game is under way. No other goes out then. */
    hasSendMessage = false;

    /** Reads the whole game anew. */
    abstract requestActivityDetailInfo(): Promise<void>;

    /** Sends a move in the game. Null when it gets no good reply, undefined when it isn't sent since another is under way. */
    async move<R extends Reply>(request: Request<R>): Promise<R | null | undefined> {
      if (this.hasSendMessage) return undefined;
      this.hasSendMessage = true;
      try {
        const reply = await this.sendReq(request);
        if (this.isValidRsp(reply)) return reply;
        // Most moves are refused because the game stands elsewhere than the view shows.
        if (reply) await this.readAnew();
        return null;
      } finally {
        this.hasSendMessage = false;
      }
    }
    override readAnew(): Promise<void> {
      return this.requestActivityDetailInfo();
    }
    /** A move that wins something. */
    async draw<R extends Reply>(request: Request<R>): Promise<R | null | undefined> {
      if (!this.hasSendMessage) holdLimitPackages(true);
      const reply = await this.move(request);
      if (reply === null) holdLimitPackages(false);
      return reply;
    }

    /** Keeps the rewards for the view to reveal. If that view goes, or has gone, they are booked all the same. */
    keep(rewards: Rewards, options?: RewardOptions): Finish {
      const { pending } = this;
      pending.keep(rewards, options);
      return seen => {
        if (pending.isWaiting) pending.book({ closeCallback: seen });
        else seen?.();
      };
    }
  }
  return BaseLotteryModule;
}
