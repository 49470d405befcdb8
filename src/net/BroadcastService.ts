import { nameClass } from '#framework/base/classNames';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { findService } from '#framework/services';
import { waitSeconds } from '#framework/util/waits';
import type { base_pb } from '#protocol/base_pb';
import { pb } from '#protocol/pb';
import { followDays } from './followDays';
import type { NetOpt } from './NetOpt';
import { NetworkManager } from './NetworkManager';
import { pushHandlers } from './pushHandlers';

const { BROADCAST_CMD_START, BROADCAST_CMD_END } = pb.CMD;
const logger = new Logger('BroadcastService');

/** Seconds to wait for each catch-up request before sending the next. */
const maxWait = 5;

/** Passes the server's pushes to their modules. After a reconnect, it requests what may have been missed. */
export class BroadcastService extends Singleton<BroadcastService>() {
  private readonly _broadcastCmdMap = pushHandlers();
  private readonly catchUpRequests = new Map<object, () => unknown>();
  private askForDay!: () => Promise<void>;

  /** Called once, by the launch. */
  init(): void {
    EventManager.Instance.on(EventEnum.RECEIVE_BROADCAST_MSG, this.onBroadcast, this);
    EventManager.Instance.on(EventEnum.LINE_RENEWED, this.catchUp, this);
    this.askForDay = followDays();
  }

  /** Registers a request that is sent after each reconnect. */
  askAfterOpening(module: object, question: () => unknown): void {
    this.catchUpRequests.set(module, question);
  }

  private onBroadcast(packet: base_pb.Packet, body: object | null, opt: NetOpt | null): void {
    const command = packet.Head?.Cmd ?? 0;
    if (command <= BROADCAST_CMD_START || command >= BROADCAST_CMD_END) return;
    const push = this._broadcastCmdMap.get(command);
    if (push) void run(`push ${command}`, () => push.take(body as never, packet, opt));
  }

  /**
   * Requests everything that may have changed while the connection was down. The requests go out one by one, to spare a weak connection:
   * first the heartbeat, which brings paid orders and the new day, then the open pages, then the rest.
   */
  private async catchUp(): Promise<void> {
    const transport = NetworkManager.Instance;
    const { ws } = transport;
    const pushed = [...this._broadcastCmdMap.values()].flatMap(({ ask }) => ask ?? []);
    const onScreen = (): unknown => findService('GameUIManager')?.askAgain();
    for (const ask of new Set([this.askForDay, onScreen, ...pushed, ...this.catchUpRequests.values()])) {
      await Promise.race([run('a question after an opening', ask), waitSeconds(maxWait)]);
      // The connection has broken again. The next reconnect starts over.
      if (ws !== transport.ws || !transport.isOpen()) return;
    }
  }
}
nameClass('BroadcastService', BroadcastService);

/** Runs a module's handler and logs its errors, so that they don't stop the caller. */
async function run(what: string, work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    logger.error(`${what} failed:`, error);
  }
}
