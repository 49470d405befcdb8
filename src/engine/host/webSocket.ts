/** The part of the WebSocket interface that the game uses. The browser's own class and that of `ws` fit. */
export interface HostSocket {
  binaryType: string;
  readonly readyState: number;
  // biome-ignore lint/suspicious/noExplicitAny: each host has event types of its own
  onopen: ((event: any) => void) | null;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  onmessage: ((event: any) => void) | null;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  onclose: ((event: any) => void) | null;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  onerror: ((event: any) => void) | null;
  send(data: Uint8Array | string): void;
  close(code?: number, reason?: string): void;
}
export type HostSocketType = new (url: string) => HostSocket;

let hostType: HostSocketType | undefined;
/** Node 20 has no client of its own: headless runs bring one. */
export function useWebSocket(type: HostSocketType | undefined): void {
  hostType = type;
}

const Open = 1;

/** One connection. Its handlers may be replaced or taken off at any time. A failed connect reports error and close. */
export class WebSocketClient {
  onopen: (() => void) | null = null;
  /** Called with each message: bytes for binary ones, else text. */
  onmessage: ((data: Uint8Array | string) => void) | null = null;
  onclose: ((code: number, reason: string) => void) | null = null;
  onerror: (() => void) | null = null;
  readonly url: string;
  private socket: HostSocket | null = null;

  constructor(url: string) {
    this.url = url;
    const Type = hostType ?? (globalThis.WebSocket as unknown as HostSocketType | undefined);
    try {
      if (!Type) throw new Error('this host has no WebSocket');
      this.socket = new Type(url);
    } catch (error) {
      // Reported asynchronously, so that the caller can set its handlers first.
      setTimeout(() => {
        this.onerror?.();
        this.onclose?.(1006, String(error));
      }, 0);
      return;
    }
    const { socket } = this;
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => this.onopen?.();
    socket.onmessage = e => this.onmessage?.(typeof e.data === 'string' ? e.data : new Uint8Array(e.data));
    socket.onclose = e => this.onclose?.(e.code ?? 1005, e.reason ?? '');
    socket.onerror = () => this.onerror?.();
  }

  get isOpen(): boolean {
    return this.socket?.readyState === Open;
  }
  /** Sends data. Returns false, having sent nothing, when the connection isn't open. */
  send(data: Uint8Array | string): boolean {
    if (!this.isOpen) return false;
    this.socket!.send(data);
    return true;
  }
  close(code?: number, reason?: string): void {
    this.socket?.close(code, reason);
  }
}
