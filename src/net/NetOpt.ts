import { nameClass } from '#framework/base/classNames';
import type { base_pb } from '#protocol/base_pb';

/** What came back for a request. Without a reply both are null; a reply that can't be read has no body. */
export interface NetResult {
  readonly packet: base_pb.Packet | null;
  readonly body: object | null;
}
export type NetCallback = (ok: boolean, body: object | null, request: object, packet: base_pb.Packet | null) => void;

/** What it takes to send a request again as the same one. */
export type RetryParams = Pick<NetOpt, 'cmd' | 'data' | 'seq' | 'callback' | 'timestamp' | 'timeOut'>;

const NO_REPLY: NetResult = Object.freeze({ packet: null, body: null });
const nobody = (): void => {};
const nothing: object = Object.freeze({});

/** One request on its way. Records are reused. */
export class NetOpt {
  cmd = 0;
  data: object = nothing;
  seq = 0;
  callback: NetCallback | undefined;
  /** When the request was made (ms). */
  timestamp = 0;
  /** Milliseconds until it counts as unanswered. */
  timeOut = 0;
  isTimeout = false;
  /** True once the sender has its result. */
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

  /**
   * Gives the result to the sender and the callback. That may happen again when the reply comes late: the sender keeps its first result,
   * the callback hears of both.
   */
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
    // Hidden from whoever copies or prints the message.
    Object.defineProperty(data, '_optParam', { value: { cmd, data, seq, callback, timestamp, timeOut }, enumerable: false });
  }
}
nameClass('pn.NetOpt', NetOpt);

/** What was kept of a message that was sent in vain; undefined for any other. */
export function retryParamsOf(message: object): RetryParams | undefined {
  return (message as { _optParam?: RetryParams })._optParam;
}
