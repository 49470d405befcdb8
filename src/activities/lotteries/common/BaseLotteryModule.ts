import type { Festival } from '#activities/collection/festivals';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { PendingRewards } from '#items/rewards/PendingRewards';
import type { Rewards } from '#items/rewards/RewardManager';
import type { RewardOptions } from '#items/rewards/RewardOptions';
import type { Reply } from '#net/GameNetService';
import type { Request } from '#protocol/message';
import { tell } from '#ui/helpers/tell';
import { RedDotModule } from '#ui/redDot/RedDotModule';

/** Books and shows the rewards of a draw. `onClosed` is called when the display closes, or at once if there is none. */
export type Finish = (onClosed?: () => void) => void;

/** Holds back pop-ups of limited packs during a draw. They are also released when the reward display closes. */
export function holdLimitPackages(isHeld: boolean): void {
  services.LimitPackageModule.needWait = isHeld;
}

/**
 * Connects a festival's badges: the icon's badge includes the lottery's. The lottery's includes its own and those of packs, tasks and fund.
 */
export function linkDots({ dots }: Festival, own: readonly number[], besideGame: readonly number[] = []): void {
  const link = (parent: number, ...children: number[]): void => {
    for (const child of children) RedDotModule.Instance.registerWithChild(parent, child);
  };
  link(dots.business, dots.pack, dots.task, dots.fund);
  link(dots.lottery, ...own, dots.business);
  link(dots.icon, dots.lottery, ...besideGame);
}

/** Creates the base class for a lottery's module. */
export function BaseLotteryModule<T>() {
  abstract class BaseLotteryModule extends BaseActivityModule<T>() {
    readonly pending = new PendingRewards();
    /** True while a draw or another move waits for its reply. Further moves aren't sent. */
    hasSendMessage = false;

    /** Fetches the lottery's whole state. If the lottery has rounds, it resolves to the reply. */
    abstract requestActivityDetailInfo(): Promise<unknown>;

    /**
     * Sends a move. Resolves to null if it fails, or if the player has pressed for a round that is over, and to undefined if it wasn't sent
     * because another move is pending.
     */
    async move<R extends Reply>(request: Request<R>): Promise<R | null | undefined> {
      if (this.hasSendMessage) return undefined;
      this.hasSendMessage = true;
      try {
        if (!(await this.isRoundSeen())) return null;
        const reply = await this.sendReq(request);
        if (this.isValidRsp(reply)) return reply;
        // A refused move usually means that the view was outdated, so fetch the state again.
        if (reply) await this.readAnew();
        return null;
      } finally {
        this.hasSendMessage = false;
      }
    }
    /** Whether the round that the player sees is the present one. If not, he is told, and the view shows the new one. */
    private async isRoundSeen(): Promise<boolean> {
      const { roundEnd } = this;
      if (!(await this.followRound())) return false;
      if (this.roundEnd !== roundEnd) tell(languages.shop_goods_changed);
      return this.roundEnd === roundEnd;
    }
    override readAnew(): Promise<unknown> {
      return this.requestActivityDetailInfo();
    }
    /** Sends a move that wins rewards. Limited packs don't pop up until they were shown. */
    async draw<R extends Reply>(request: Request<R>): Promise<R | null | undefined> {
      if (!this.hasSendMessage) holdLimitPackages(true);
      const reply = await this.move(request);
      if (reply === null) holdLimitPackages(false);
      return reply;
    }

    /** Keeps the rewards until the view reveals them by the returned function. If the view is closed, they are booked anyway. */
    keep(rewards: Rewards, options?: RewardOptions): Finish {
      const { pending } = this;
      pending.keep(rewards, options);
      return onClosed => {
        if (pending.isWaiting) pending.book({ closeCallback: onClosed });
        else onClosed?.();
      };
    }
  }
  return BaseLotteryModule;
}
