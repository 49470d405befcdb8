import { GameTime } from '#framework/clock/GameTime';
import { findService } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { Request } from '#protocol/message';
import { commandOf, kindOf } from './commands';
import { GameNetService, type Reply, type ReplyCallback, type SendOptions } from './GameNetService';
import type { RequestOptions } from './RequestSender';

const isAction = (request: object): boolean => kindOf(commandOf(request) ?? 0) === 'ACTS';

/**
 * Creates the base class of a feature module: `class GuildModule extends BaseModule<GuildModule>() {}`. A module owns one area of the
 * game's state: it sends that area's requests and keeps the results in its `Data`.
 */
export function BaseModule<T>() {
  let instance: T | undefined;

  abstract class BaseModule {
    static get Instance(): T {
      return (instance ??= new (this as unknown as new () => T)());
    }

    /**
     * Sends a request and returns the reply, whatever its code. If the code has a text, the player has seen it. Returns null if no reply
     * arrived. The caller needn't handle that: `GameNetService` reads again what a lost action may have changed.
     */
    sendReq<R>(request: Request<R>, options?: RequestOptions): Promise<R | null> {
      const { roundEnd: until } = this;
      // `until` applies only while a round is running. After its end, the server decides about new requests.
      const isRunning = until > GameTime.getGameTime();
      return GameNetService.Instance.sendReq(request, isRunning ? { until, ...options } : options, this);
    }
    /** Sends a request. Returns the reply if it succeeded, otherwise undefined. */
    async ask<R extends Reply>(request: Request<R>, options?: RequestOptions): Promise<R | undefined> {
      const reply = await this.sendReq(request, options);
      return this.isValidRsp(reply) ? reply : undefined;
    }
    /** End of the module's round or season (Unix seconds), after which its actions aren't retried. 0 or -1 if it has none. */
    protected get roundEnd(): number {
      return 0;
    }
    /**
     * Fetches the round if its time may be over, since a device that was asleep still shows the old one. If the server is late with the next
     * round, `roundEnd` stays. Returns false if the round couldn't be fetched, which the player has been told.
     */
    protected async followRound(): Promise<boolean> {
      if (this.roundEnd <= 0 || !GameTime.mayHavePassed(this.roundEnd)) return true;
      const reply = (await this.readAnew()) as Reply | null;
      if (!reply) void findService('GameViewCtrl')?.showToast(languages.common_net_error);
      return this.isValidRsp(reply);
    }
    /**
     * The module's last request to begin a run that got no reply. The server may have begun that run: sending the request again enters it
     * without a second charge.
     */
    get unansweredRun(): object | undefined {
      return GameNetService.Instance.unansweredRunOf(this);
    }
    /**
     * Reads again what this module's actions change on the server, besides stock and heroes. Called after an action whose reply was lost.
     * Override it for state that red dots, icons or other modules use; an open page repeats its own `ask`. If `followRound` is used, it
     * resolves to the reply.
     */
    readAnew(): unknown {
      return undefined;
    }
    /**
     * Sends a request up to `tries` times, with `pause` milliseconds between a time-out and the next attempt. With `fresh`, each retry of a
     * query is a new request. An action always keeps its sequence number.
     */
    sendReqWithRetry<R>(request: Request<R>, fresh = false, tries = 3, pause = 2000): Promise<R | null> {
      if (isAction(request)) return this.sendReq(request, { tries, pause });
      const answer = GameNetService.Instance.sendReqWithRetry(request, fresh, tries, pause);
      findService('Hourglass')?.follow(answer);
      return answer;
    }
    /** Resends a request that got no reply, under the same sequence number. The server doesn't carry it out twice. */
    retryMsg<R>(request: Request<R>): Promise<R | null> {
      return isAction(request) ? this.sendReq(request) : GameNetService.Instance.retryMsg(request);
    }
    /** Sends a request and passes the reply to the callback. If the reply arrives after the time-out, the callback runs a second time. */
    sendReqCallback<R>(request: Request<R>, options: SendOptions | undefined, callback: ReplyCallback<R>): void {
      GameNetService.Instance.sendMsgCallback(request, options, callback);
    }

    /** True if the reply has code 0. A refusal is a reply as well, with another code. */
    isValidRsp<R extends Reply>(rsp: R | null | undefined): rsp is R & { Head: { Code: 0 } } {
      return rsp?.Head?.Code === 0;
    }
  }
  return BaseModule;
}
