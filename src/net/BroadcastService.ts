import { nameClass } from '#framework/base/classNames';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import type { base_pb } from '#protocol/base_pb';
import { pb } from '#protocol/pb';
import { followDays } from './followDays';
import type { NetOpt } from './NetOpt';
import { pushHandlers } from './pushHandlers';

const { BROADCAST_CMD_START, BROADCAST_CMD_END } = pb.CMD;
const logger = new Logger('BroadcastService');

/** Brings each message that the server sends unasked to the module that owns the matter. */
export class BroadcastService extends Singleton<BroadcastService>() {
  private readonly _broadcastCmdMap = pushHandlers();

  /** Called once, by the launch. */
  init(): void {
    EventManager.Instance.on(EventEnum.RECEIVE_BROADCAST_MSG, this.onBroadcast, this);
    EventManager.Instance.on(EventEnum.LINE_RENEWED, this.catchUp, this);
    followDays();
  }

  private onBroadcast(packet: base_pb.Packet, body: object | null, opt: NetOpt | null): void {
    const command = packet.Head?.Cmd ?? 0;
    if (command <= BROADCAST_CMD_START || command >= BROADCAST_CMD_END) return;
    const push = this._broadcastCmdMap.get(command);
    if (push) run(`push ${command}`, () => push.take(body as never, packet, opt));
  }

  /** Whatever was pushed while the line was down. */
  private catchUp(): void {
    const questions = new Set([...this._broadcastCmdMap.values()].map(({ ask }) => ask));
    for (const ask of questions) if (ask) run('the question after a push', ask);
  }
}
nameClass('BroadcastService', BroadcastService);

/** A module that fails must not keep further frames from being received. */
function run(what: string, work: () => unknown): void {
  const report = (error: unknown): void => logger.error(`${what} failed:`, error);
  try {
    void Promise.resolve(work()).catch(report);
  } catch (error) {
    report(error);
  }
}
