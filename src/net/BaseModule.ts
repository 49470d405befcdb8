import { GameTime } from '#framework/clock/GameTime';
import { findService } from '#framework/services';
import type { Request } from '#protocol/message';
import { commandOf, kindOf } from './commands';
import { GameNetService, type Reply, type ReplyCallback, type SendOptions } from './GameNetService';
import type { Patience } from './RequestRoad';

const isDeed = (request: object): boolean => kindOf(commandOf(request) ?? 0) === 'ACTS';

/**
 * A fresh base for a feature module: `class GuildModule extends BaseModule<GuildModule>() {}`. A module owns one area of the game's state,
 * talks to the server for it and keeps what it learned in its `Data`.
 */
export function BaseModule<T>() {
  let instance: T | undefined;

  abstract class BaseModule {
    static get Instance(): T {
      return (instance ??= new (this as unknown as new () => T)());
    }

    /**
     * Sends a request and gives the reply, whatever its code; a refusal that has a text was shown to the player already. Null when none
     * came, after all tries: there is nothing to say or to mend then, since what a deed may have changed was read anew and the player was
     * told.
     */
    sendReq<R>(request: Request<R>, patience?: Patience): Promise<R | null> {
      const { roundEnd: until } = this;
      // Only a request of a running round ends with it. What is pressed later all the same is for the server to judge.
      const isRunning = until > GameTime.getGameTime();
      return GameNetService.Instance.sendReq(request, isRunning ? { until, ...patience } : patience, this);
    }
    /** Sends a request and gives the reply, if it is a good one. */
    async ask<R extends Reply>(request: Request<R>, patience?: Patience): Promise<R | undefined> {
      const reply = await this.sendReq(request, patience);
      return this.isValidRsp(reply) ? reply : undefined;
    }
    /** When the module's round or season ends, by the game's clock: in the next one its deeds would mean something else. */
    protected get roundEnd(): number {
      return 0;
    }
    /** A request that should have begun a run, and went unheard. The server may hold that run: the same request then leads into it for nothing. */
    get unheardRun(): object | undefined {
      return GameNetService.Instance.unheardRunOf(this);
    }
    /**
     * Reads from the server what this module's deeds change, besides stock and heroes. It is called after a deed whose answer was lost.
     * What only an open page shows needs none of this, for the page's `ask` is repeated then; what red dots, icons or other modules go by
     * does.
     */
    readAnew(): unknown {
      return undefined;
    }
    /**
     * Sends a request up to `tries` times, and waits `pause` milliseconds before each further try. If `fresh`, a question goes out as a new
     * request each time; a deed always stays the same one.
     */
    sendReqWithRetry<R>(request: Request<R>, fresh = false, tries = 3, pause = 2000): Promise<R | null> {
      if (isDeed(request)) return this.sendReq(request, { tries, pause });
      const answer = GameNetService.Instance.sendReqWithRetry(request, fresh, tries, pause);
      findService('Hourglass')?.follow(answer);
      return answer;
    }
    /** Sends a request again that got no reply. The server knows it by its number and doesn't carry it out twice. */
    retryMsg<R>(request: Request<R>): Promise<R | null> {
      return isDeed(request) ? this.sendReq(request) : GameNetService.Instance.retryMsg(request);
    }
    /** Sends a request that nobody waits for. A reply after the time-out calls back a second time. */
    sendReqCallback<R>(request: Request<R>, options: SendOptions | undefined, callback: ReplyCallback<R>): void {
      GameNetService.Instance.sendMsgCallback(request, options, callback);
    }

    /** True for a good reply. A refusal is a reply, too: its code can still be read. */
    isValidRsp<R extends Reply>(rsp: R | null | undefined): rsp is R & { Head: { Code: 0 } } {
      return rsp?.Head?.Code === 0;
    }
  }
  return BaseModule;
}
