import { type AddressInfo, connect, createServer, type Server, type Socket } from 'node:net';
import { hostTimeout } from '#peer/memory';
import type { Line } from './faults';

/** A proxy on loopback between client and peer. It can cut or stall the connection, and delivers each chunk of data in two parts. */
export class LineProxy implements Line {
  /** Sockets whose data is dropped though they stay open. */
  private readonly dead = new Set<Socket>();
  private readonly sockets = new Set<Socket>();
  private refused = 0;
  private unanswered = 0;
  private readonly server: Server;
  private readonly target: number;

  private constructor(target: number) {
    this.target = target;
    this.server = createServer(client => this.accept(client));
  }
  static async open(target: number): Promise<LineProxy> {
    const proxy = new LineProxy(target);
    await new Promise<void>(done => proxy.server.listen(0, '127.0.0.1', done));
    return proxy;
  }
  get port(): number {
    return (this.server.address() as AddressInfo).port;
  }

  cut(): void {
    for (const socket of this.sockets) socket.destroy();
  }
  block(refused: number, unanswered: number): void {
    this.refused = refused;
    this.unanswered = unanswered;
  }
  /** Drops all further data, while both ends still see an open connection. */
  goDead(): void {
    for (const socket of this.sockets) this.dead.add(socket);
  }
  close(): void {
    this.cut();
    this.server.close();
  }

  private accept(client: Socket): void {
    this.keep(client);
    if (this.refused > 0) {
      this.refused--;
      client.destroy();
    } else if (this.unanswered > 0) {
      this.unanswered--;
      setTimeout(() => client.destroy(), hostTimeout);
    } else {
      const peer = connect(this.target, '127.0.0.1');
      this.keep(peer);
      this.join(client, peer);
      this.join(peer, client);
    }
  }
  private keep(socket: Socket): void {
    this.sockets.add(socket);
    socket.setNoDelay(true);
    socket.on('error', () => socket.destroy());
    socket.on('close', () => this.sockets.delete(socket));
  }
  private join(from: Socket, to: Socket): void {
    from.on('data', data => {
      if (this.dead.has(from)) return;
      const half = data.length >> 1;
      from.pause();
      to.write(data.subarray(0, half));
      setImmediate(() => {
        to.write(data.subarray(half));
        from.resume();
      });
    });
    from.on('close', () => to.destroy());
  }
}
