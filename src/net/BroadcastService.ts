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

/** Seconds after which the next question is asked, though the last has no answer yet. */
const patience = 5;

/** Brings each message that the server sends unasked to the module that owns the matter, and asks for what was missed. */
export class BroadcastService extends Singleton<BroadcastService>() {
  private readonly _broadcastCmdMap = pushHandlers();
  private readonly questions = new Map<object, () => unknown>();
  private askForDay!: () => Promise<void>;

  /** Called once, by the launch. */
  init(): void {
    EventManager.Instance.on(EventEnum.RECEIVE_BROADCAST_MSG, this.onBroadcast, this);
    EventManager.Instance.on(EventEnum.LINE_RENEWED, this.catchUp, this);
    this.askForDay = followDays();
  }

  /** Enters a module's question, to be asked in its turn whenever the line has opened again. */
  askAfterOpening(module: object, question: () => unknown): void {
    this.questions.set(module, question);
  }

  private onBroadcast(packet: base_pb.Packet, body: object | null, opt: NetOpt | null): void {
    const command = packet.Head?.Cmd ?? 0;
    if (command <= BROADCAST_CMD_START || command >= BROADCAST_CMD_END) return;
    const push = this._broadcastCmdMap.get(command);
    if (push) void run(`push ${command}`, () => push.take(body as never, packet, opt));
  }

  /**
   * Asks for whatever was pushed or changed while the line was down. A line that breaks bears little, so the questions go one by one: first
   * the heartbeat, which brings paid orders and the new day, then what the player looks at.
   */
  private async catchUp(): Promise<void> {
    const transport = NetworkManager.Instance;
    const { ws } = transport;
    const pushed = [...this._broadcastCmdMap.values()].flatMap(({ ask }) => ask ?? []);
    const onScreen = (): unknown => findService('GameUIManager')?.askAgain();
    for (const ask of new Set([this.askForDay, onScreen, ...pushed, ...this.questions.values()])) {
      await Promise.race([run('a question after an opening', ask), waitSeconds(patience)]);
      // On a broken line this ends: the next opening asks all of it again.
      if (ws !== transport.ws || !transport.isOpen()) return;
    }
  }
}
nameClass('BroadcastService', BroadcastService);

/** Does work that may fail: a module that does must not keep further frames from being received. */
async function run(what: string, work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    logger.error(`${what} failed:`, error);
  }
}
