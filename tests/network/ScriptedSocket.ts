/*
 * Lets a test play the server by hand. `openTransport` connects the client's transport to a socket
 * without a server; the test then reads what was sent with `unseal` and answers with `seal` and
 * `say`. Both directions use the traffic key of this build.
 */
import { type HostSocket, useWebSocket } from '#engine/host/webSocket';
import { openScene } from '#engine/scene';
import { CryptoUtils } from '#framework/cipher/CryptoUtils';
import { NetworkManager } from '#net/NetworkManager';
import { trafficCipher } from '#net/trafficCipher';
import { base_pb } from '#protocol/base_pb';
import { thisBuild } from '#settings/thisBuild';

const key = CryptoUtils.stringToUint8Array(thisBuild.trafficKey);

/** A socket without a server. It records what the client sends, and `say` passes a frame to the client. */
export class ScriptedSocket implements HostSocket {
  /**
   * The transport creates its socket itself, so the constructor leaves it here for `openTransport`
   * to pick up.
   */
  static last: ScriptedSocket;
  binaryType = '';
  readyState = 0;
  onopen: HostSocket['onopen'] = null;
  onmessage: HostSocket['onmessage'] = null;
  onclose: HostSocket['onclose'] = null;
  onerror: HostSocket['onerror'] = null;
  readonly sent: Uint8Array[] = [];

  constructor() {
    ScriptedSocket.last = this;
  }
  send(data: Uint8Array | string): void {
    this.sent.push(data as Uint8Array);
  }
  /**
   * Changes only the state. `onclose` isn't called, so a test that needs it has to do so itself.
   */
  close(): void {
    this.readyState = 3;
  }

  open(): void {
    this.readyState = 1;
    this.onopen?.({});
  }
  /**
   * A frame of 20 bytes within a buffer of 8192 is copied into a buffer of exactly 20 first.
   */
  say(frame: Uint8Array): void {
    // Hosts pass an `ArrayBuffer` that contains nothing but the frame.
    this.onmessage?.({ data: frame.byteLength === frame.buffer.byteLength ? frame.buffer : frame.slice().buffer });
  }
}

/** Opens a transport that is connected through a `ScriptedSocket`. */
export function openTransport(): { transport: NetworkManager; socket: ScriptedSocket } {
  useWebSocket(ScriptedSocket);
  openScene();
  const transport = NetworkManager.Instance;
  transport.setIsAutoTryReconnect(false);
  transport.preSendHandler = trafficCipher.encrypt;
  transport.postRecvHandler = trafficCipher.decryptFrame;
  // Creates the socket before it returns, since `last` is read right after it.
  transport.reconnect();
  const socket = ScriptedSocket.last;
  socket.open();
  return { transport, socket };
}

export function seal(Cmd: number, Seq: number, Body: Uint8Array): Uint8Array {
  return CryptoUtils.encrypt(base_pb.Packet.encode({ Head: { Cmd, Seq, Time: Date.now() }, Body }).finish(), key);
}
export const unseal = (frame: Uint8Array): base_pb.Packet => base_pb.Packet.decode(CryptoUtils.decrypt(frame, key));
export const encrypt = (bytes: Uint8Array): Uint8Array => CryptoUtils.encrypt(bytes, key);
