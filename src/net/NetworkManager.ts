import { DirectorEvent, director } from '#engine/director';
import { WebSocketClient } from '#engine/host/webSocket';
import { PNDeque } from '#framework/async/PNDeque';
import { nameClass } from '#framework/base/classNames';
import { SingletonComponent } from '#framework/base/SingletonComponent';
import { TimeHolder } from '#framework/clock/TimeHolder';
import { TIME_TYPE, TimeManager, type TimeUser } from '#framework/clock/TimeManager';
import { timeSince } from '#framework/clock/timeSince';
import { base_pb } from '#protocol/base_pb';
import type { MessageClass } from '#protocol/message';
import { type NetCallback, NetOpt, type NetResult, type RetryParams, retryParamsOf } from './NetOpt';
import { ReconnectSchedule } from './ReconnectSchedule';

export interface SendOptions {
  /** Milliseconds until the request times out; 5000 if absent or 0. */
  timeOut?: number;
}
export interface CommandMap {
  get(command: number): MessageClass | undefined;
}
export type RecvHandler = (packet: base_pb.Packet, body: object | null, request: NetOpt | null) => void;
type BytesHook = (bytes: Uint8Array) => Uint8Array;

export const SocketState = { CONNECTING: 0, OPEN: 1, CLOSING: 2, CLOSED: 3 } as const;
export type SocketState = (typeof SocketState)[keyof typeof SocketState];

const DEFAULT_TIME_OUT = 5000;
const MAX_SEQ = 100_000_000;

const identity: BytesHook = bytes => bytes;

/**
 * The socket to the game server. It numbers requests, wraps them into packets and matches replies: a reply's sequence number is its
 * request's plus one. The game connects to it through handlers and hooks.
 */
export class NetworkManager extends SingletonComponent<NetworkManager>('pn.NetworkManager') implements TimeUser {
  url = '';
  ws: WebSocketClient | null = null;
  wsState: SocketState = SocketState.CONNECTING;
  /** While true, no socket is opened. */
  kicked = false;

  preSendHandler: BytesHook = identity;
  postRecvHandler: BytesHook = identity;
  onOpenHandler: (() => void) | null = null;
  onCloseHandler: (() => void) | null = null;
  onErrorHandler: (() => void) | null = null;
  onRecvHandler: RecvHandler | null = null;

  readonly reconnects = new ReconnectSchedule(() => this.reconnect());
  private _cmdMap: CommandMap = new Map();
  private _seq = 0;
  private readonly _netOpts = new PNDeque<NetOpt>(16);
  private readonly _netOptPool = new PNDeque<NetOpt>(16);
  /** Sent requests that wait for their reply, by sequence number. */
  private readonly _waitRspOpts = new Map<number, NetOpt>();
  /** Reused for every frame. */
  private readonly head = new base_pb.PacketHead();
  private readonly envelope = Object.assign(new base_pb.Packet(), { Head: this.head });

  override onInit(): void {
    TimeManager.Instance.register(this, TIME_TYPE.SECOND);
    director.on(DirectorEvent.Hide, this.flush, this);
  }
  override onDestroy(): void {
    TimeManager.Instance.unregister(this, TIME_TYPE.SECOND);
    director.offTarget(this);
    this.close();
    super.onDestroy();
  }

  /** Statistics for the inspector. */
  get counts(): Readonly<Record<'queued' | 'pooled' | 'waiting' | 'reconnects' | 'seq', number>> & { readonly kicked: boolean } {
    return {
      queued: this._netOpts.size(),
      pooled: this._netOptPool.size(),
      waiting: this._waitRspOpts.size,
      reconnects: this.reconnects._reconTimes,
      seq: this._seq,
      kicked: this.kicked,
    };
  }

  setUrl(url: string): void {
    this.url = url;
  }
  setCommandMap(map: CommandMap): void {
    this._cmdMap = map;
  }
  setIsAutoTryReconnect(on: boolean): void {
    this.reconnects._isAutoTryReconnect = on;
  }
  setKicked(on: boolean): void {
    this.kicked = on;
  }

  isOpen(): boolean {
    return this.wsState === SocketState.OPEN;
  }
  isConnecting(): boolean {
    return this.ws !== null && this.wsState === SocketState.CONNECTING;
  }
  isClose(): boolean {
    return this.wsState === SocketState.CLOSED;
  }

  // --- connection

  connect(): void {
    if (!this.isOpen()) this.reconnect();
  }

  /** Opens a new socket in place of the present one, even if that is open. */
  reconnect(): void {
    if (this.reconnects.not_retry || this.kicked) return;
    this.dropSocket();
    const ws = new WebSocketClient(this.url);
    this.ws = ws;
    this.wsState = SocketState.CONNECTING;
    ws.onopen = () => this.onOpen();
    ws.onmessage = data => this.onMessage(data);
    ws.onclose = () => this.onClose();
    ws.onerror = () => this.onError();
  }

  /** Closes the socket. Requests that wait for a reply end with their time-outs. */
  close(): void {
    this.dropSocket();
    this.wsState = SocketState.CLOSED;
  }

  private dropSocket(): void {
    const { ws } = this;
    if (!ws) return;
    ws.onopen = ws.onmessage = null;
    ws.onclose = () => this.logger.info('[NET] a former socket closed');
    ws.onerror = () => this.logger.info('[NET] a former socket failed');
    ws.close();
    this.ws = null;
  }

  private onOpen(): void {
    this.reconnects._reconTimes = 0;
    this.wsState = SocketState.OPEN;
    this.guard(this.onOpenHandler);
    this.flush();
  }
  private onClose(): void {
    this.wsState = SocketState.CLOSED;
    this.reconnects.step();
    this.guard(this.onCloseHandler);
  }
  private onError(): void {
    // An open socket also fires a close event, which does this.
    if (this.wsState === SocketState.CONNECTING) {
      this.wsState = SocketState.CLOSED;
      this.reconnects.step();
    }
    this.guard(this.onErrorHandler);
  }

  // --- sending

  /**
   * Sends a request. On a closed socket, the promise resolves at once without a reply, but the request is still sent after the next open.
   */
  send(cmd: number, data: object, options?: SendOptions, callback?: NetCallback): Promise<NetResult> {
    const timeOut = options?.timeOut || DEFAULT_TIME_OUT;
    return this.enqueue({ cmd, data, seq: this.nextSeq(), callback, timestamp: TimeHolder.Instance.getTime(), timeOut });
  }

  /** Returns the sequence number for a new request. */
  nextSeq(): number {
    this._seq = this._seq >= MAX_SEQ ? 1 : this._seq + 1;
    return this._seq;
  }
  /** Sends an encoded request on the open socket. The caller numbers and retries it, and receives the reply through `onRecvHandler`. */
  transmit(cmd: number, seq: number, body: Uint8Array): void {
    this.ws!.send(this.wrap(cmd, seq, body));
  }

  /** Resends a message that got no reply, under the same sequence number, so that the server recognises it. */
  retryReq(message: object): Promise<NetResult> {
    const params = retryParamsOf(message);
    if (!params) throw new Error('retryReq: the message was never sent, or it got its reply');
    return this.enqueue(params);
  }

  private enqueue(params: RetryParams): Promise<NetResult> {
    const opt = this._netOptPool.popFront() ?? new NetOpt();
    const result = opt.fill(params);
    this._netOpts.pushBack(opt);
    if (!this.flush()) this.complete(opt, null, null);
    return result;
  }

  private flush(): boolean {
    if (this._netOpts.isEmpty()) return false;
    if (!this.isOpen()) {
      this.reconnects.step();
      return false;
    }
    for (let opt = this._netOpts.popFront(); opt; opt = this._netOpts.popFront()) this.write(opt);
    return true;
  }

  private write(opt: NetOpt): void {
    const frame = this.encode(opt);
    if (!frame) {
      if (!opt.isSettled) this.complete(opt, null, null);
      this.recycle(opt);
      return;
    }
    const former = this._waitRspOpts.get(opt.seq);
    this._waitRspOpts.set(opt.seq, opt);
    this.ws!.send(frame);
    if (!former) return;
    // The reply will now resolve the retry, so the first sender is released here.
    if (!former.isSettled) this.complete(former, null, null);
    this.recycle(former);
  }

  /** Encodes a request as a frame. Returns null if that fails. */
  private encode({ cmd, data, seq }: NetOpt): Uint8Array | null {
    const type = this._cmdMap.get(cmd);
    if (!type) {
      this.logger.assert(false, '[NET] cmdConfig get msg fail. cmd:', cmd);
      return null;
    }
    try {
      return this.wrap(cmd, seq, type.encode(data).finish());
    } catch (e) {
      this.logger.error('[NET] encode error. cmd:', cmd, 'err:', e);
      return null;
    }
  }
  private wrap(cmd: number, seq: number, body: Uint8Array): Uint8Array {
    this.head.Cmd = cmd;
    this.head.Seq = seq;
    this.envelope.Body = body;
    return this.preSendHandler(base_pb.Packet.encode(this.envelope).finish());
  }

  // --- receiving

  private onMessage(data: Uint8Array | string): void {
    const packet = this.open(data);
    if (!packet) return;
    const { Head } = packet;
    const body = Head && this.decodeBody(Head.Cmd, packet.Body);
    const opt = (Head && this._waitRspOpts.get(Head.Seq - 1)) ?? null;
    try {
      this.onRecvHandler?.(packet, body, opt);
    } catch (e) {
      this.logger.error('[NET] a listener of received messages failed. err:', e);
    }
    if (opt) {
      // Removed first, since the callback may send the same message again under the same sequence number.
      this._waitRspOpts.delete(opt.seq);
      this.complete(opt, packet, body);
      this.recycle(opt);
    }
    this.flush();
  }

  private open(data: Uint8Array | string): base_pb.Packet | null {
    try {
      if (typeof data === 'string') throw new Error('text in place of bytes');
      // No copy is needed: the body is decoded before the next frame arrives.
      return base_pb.Packet.decode(this.postRecvHandler(data), true);
    } catch (e) {
      this.logger.error('[NET] a broken frame was dropped. err:', e);
      return null;
    }
  }

  private decodeBody(cmd: number, bytes: Uint8Array): object | null {
    try {
      const type = this._cmdMap.get(cmd);
      if (!type) throw new Error(`no message class for cmd ${cmd}`);
      return type.decode(bytes);
    } catch (e) {
      this.logger.error('[NET] decode error. err:', e);
      return null;
    }
  }

  /** Called once a second. Times out old requests, but keeps them in the list, since their replies may still arrive. */
  uniUpdate(_seconds: number): void {
    let left = this._waitRspOpts.size;
    if (!left) return;
    const now = TimeHolder.Instance.getTime();
    for (const opt of this._waitRspOpts.values()) {
      // Skip requests that callbacks have added during this loop.
      if (left-- === 0) break;
      if (opt.isTimeout || timeSince(opt.timestamp, now) < opt.timeOut) continue;
      opt.isTimeout = true;
      this.complete(opt, null, null);
    }
  }

  /** Completes a request. Errors in its callback are logged, so that they don't affect other requests. */
  private complete(opt: NetOpt, packet: base_pb.Packet | null, body: object | null): void {
    try {
      opt.complete(packet, body);
    } catch (e) {
      this.logger.error('[NET] the callback of a request failed. err:', e);
    }
  }
  private recycle(opt: NetOpt): void {
    opt.reset();
    this._netOptPool.pushBack(opt);
  }
  private guard(handler: (() => void) | null): void {
    try {
      handler?.();
    } catch (e) {
      this.logger.error('[NET] a handler failed. err:', e);
    }
  }
}
nameClass('pn.NetworkManager', NetworkManager);
