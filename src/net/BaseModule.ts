import type { Request } from '#protocol/message';
import { GameNetService, type Reply, type ReplyCallback, type SendOptions } from './GameNetService';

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

    /** The reply whatever its code; null when none came. A refusal that has a text was shown to the player already. */
    sendReq<R>(request: Request<R>, options?: SendOptions): Promise<R | null> {
      return GameNetService.Instance.sendMsg(request, options);
    }
    /** Sends a request again that got no reply. The server knows it by its number and doesn't carry it out twice. */
    retryMsg<R>(request: Request<R>): Promise<R | null> {
      return GameNetService.Instance.retryMsg(request);
    }
    /** Tries up to `times` times, `wait` milliseconds apart: as the same request, or each time as a `fresh` one. */
    sendReqWithRetry<R>(request: Request<R>, fresh = false, times = 3, wait = 2000): Promise<R | null> {
      return GameNetService.Instance.sendReqWithRetry(request, fresh, times, wait);
    }
    /** For a request that nobody waits for. A reply after the time-out calls back a second time. */
    sendReqCallback<R>(request: Request<R>, options: SendOptions | undefined, callback: ReplyCallback<R>): void {
      GameNetService.Instance.sendMsgCallback(request, options, callback);
    }

    /** A refusal is a reply too: where this is false, its code can still be read. */
    isValidRsp<R extends Reply>(rsp: R | null | undefined): rsp is R & { Head: { Code: 0 } } {
      return rsp?.Head?.Code === 0;
    }
  }
  return BaseModule;
}
