import { WebSocketClient } from '#engine/host/webSocket';
import { Logger } from '#framework/log/Logger';
import { ChatClose } from './ChatCMD';

interface Listener {
  onOpen(): void;
  onFrame(bytes: Uint8Array): void;
  /** Called when either side has closed the socket for good, or after the last failed attempt to connect. */
  onEnd(): void;
}

const logger = new Logger('pn.ChatManager');
/** Milliseconds to wait before a failure is handled, since an error and a close event may both report it. */
const FAILURE_DELAY = 100;

/** The chat's socket. After a failure, it reconnects up to `MaxReconnetCount` times. */
export class ChatSocket {
  MaxReconnetCount = 3;
  /** Seconds before each attempt to reconnect. */
  ReconnetDelay: readonly number[] = [0.5, 0.5, 1, 3, 10];
  private readonly listener: Listener;
  private PIMAddr = '';
  private webSocket: WebSocketClient | null = null;
  private reconnectCount = 0;
  private nextStep: ReturnType<typeof setTimeout> | undefined;

  constructor(listener: Listener) {
    this.listener = listener;
  }

  get isOpen(): boolean {
    return this.webSocket?.isOpen ?? false;
  }
  connect(address: string): void {
    this.PIMAddr = address;
    this.reconnectCount = 0;
    this.startConnect();
  }
  /** Closes the socket, and doesn't reconnect. Does nothing while the socket is still connecting. */
  close(): void {
    if (this.isOpen) this.webSocket?.close(ChatClose.ForGood);
  }
  send(frame: Uint8Array): boolean {
    return this.webSocket?.send(frame) ?? false;
  }
  /** Closes the socket without notifying the listener. */
  drop(): void {
    clearTimeout(this.nextStep);
    const { webSocket } = this;
    if (!webSocket) return;
    webSocket.onopen = webSocket.onmessage = webSocket.onclose = webSocket.onerror = null;
    if (webSocket.isOpen) webSocket.close(ChatClose.Replaced);
    this.webSocket = null;
  }

  private startConnect(): void {
    this.drop();
    const socket = (this.webSocket = new WebSocketClient(this.PIMAddr));
    let isRetryScheduled = false;
    const fail = (): void => {
      if (isRetryScheduled || socket.isOpen) return;
      isRetryScheduled = true;
      this.nextStep = setTimeout(() => this.tryReconnect(), FAILURE_DELAY);
    };
    socket.onclose = (code, reason) => {
      logger.info('chat socket on close', reason, code, socket.isOpen);
      if (code === ChatClose.ForGood || code === ChatClose.Replaced) this.listener.onEnd();
      else fail();
    };
    socket.onerror = () => {
      logger.info('chat socket on error', socket.isOpen);
      fail();
    };
    socket.onmessage = data => {
      if (typeof data !== 'string') this.listener.onFrame(data);
    };
    socket.onopen = () => {
      logger.info('chat socket on open');
      this.reconnectCount = 0;
      this.listener.onOpen();
    };
  }

  private tryReconnect(): void {
    this.drop();
    if (this.reconnectCount >= this.MaxReconnetCount) {
      this.listener.onEnd();
      this.reconnectCount = 0;
      return;
    }
    const seconds = this.ReconnetDelay[this.reconnectCount++] || (this.ReconnetDelay.at(-1) ?? 0);
    this.nextStep = setTimeout(() => this.startConnect(), seconds * 1000);
  }
}
