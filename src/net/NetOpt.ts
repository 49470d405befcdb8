import { nameClass } from '#framework/base/classNames';
import type { base_pb } from '#protocol/base_pb';

/** The result of a request. Both fields are null if no reply arrived; only `body` is null if the reply couldn't be decoded. */
export interface NetResult {
  readonly packet: base_pb.Packet | null;
  readonly body: object | null;
}
export type NetCallback = (ok: boolean, body: object | null, request: object, packet: base_pb.Packet | null) => void;

/** What is needed to send a request again under the same sequence number. */
export type RetryParams = Pick<NetOpt, 'cmd' | 'data' | 'seq' | 'callback' | 'timestamp' | 'timeOut'>;

const NO_REPLY: NetResult = Object.freeze({ packet: null, body: null });
const nobody = (): void => {};
const nothing: object = Object.freeze({});

/** A request that waits for its reply. Instances are reused. */
export class NetOpt {
  cmd = 0;
  data: object = nothing;
  seq = 0;
  callback: NetCallback | undefined;
  /** When the request was made (ms). */
  timestamp = 0;
  /** Milliseconds until the request times out. */
  timeOut = 0;
  isTimeout = false;
  /** True once the sender's promise is resolved. */
  isSettled = false;
  private resolve: (result: NetResult) => void = nobody;

  fill({ cmd, data, seq, callback, timestamp, timeOut }: RetryParams): Promise<NetResult> {
    this.cmd = cmd;
    this.data = data;
    this.seq = seq;
    this.callback = callback;
    this.timestamp = timestamp;
    this.timeOut = timeOut;
    return new Promise(resolve => {
      this.resolve = resolve;
    });
  }

  /** Resolves the sender's promise and runs the callback. If the reply arrives after the time-out, only the callback runs again. */
  complete(packet: base_pb.Packet | null, body: object | null): void {
    const { data, callback } = this;
    if (!body && !retryParamsOf(data)) this.keepRetryParams();
    this.isSettled = true;
    this.resolve(packet ? { packet, body } : NO_REPLY);
    callback?.(body !== null, body, data, body && packet);
  }

  reset(): void {
    this.cmd = this.seq = this.timestamp = this.timeOut = 0;
    this.data = nothing;
    this.callback = undefined;
    this.isTimeout = this.isSettled = false;
    this.resolve = nobody;
  }

  private keepRetryParams(): void {
    const { cmd, data, seq, callback, timestamp, timeOut } = this;
    // Not enumerable, so that it isn't copied or printed with the message.
    Object.defineProperty(data, '_optParam', { value: { cmd, data, seq, callback, timestamp, timeOut }, enumerable: false });
  }
}
nameClass('pn.NetOpt', NetOpt);

/** The retry parameters of a message that got no reply; undefined for other messages. */
export function retryParamsOf(message: object): RetryParams | undefined {
  return (message as { _optParam?: RetryParams })._optParam;
}
