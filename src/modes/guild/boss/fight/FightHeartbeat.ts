import { GameNetService } from '#net/GameNetService';
import { NetworkManager } from '#net/NetworkManager';
import type { pb } from '#protocol/pb';

/** Milliseconds of real time, since the heartbeat continues while the map is paused. */
const TIMES = { interval: 10_000, timeOut: 5000, afterReconnect: 1000 };
const MAX_FAILURES = 4;

/** Tells the server regularly that the member is still fighting, so that no other member can start a fight. */
export class FightHeartbeat {
  private readonly request: () => pb.GuildBossHeartBeatReq;
  private readonly onLost: () => void;
  private timer: ReturnType<typeof setInterval> | undefined;
  private failures = 0;

  /** `onLost` is called after too many requests in a row without a reply. The heartbeat has stopped by then. */
  constructor(request: () => pb.GuildBossHeartBeatReq, onLost: () => void) {
    this.request = request;
    this.onLost = onLost;
  }

  start(): void {
    this.stop();
    this.timer = setInterval(() => this.beat(), TIMES.interval);
    this.send();
  }
  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private beat(): void {
    if (NetworkManager.Instance.isOpen()) this.send();
    else {
      GameNetService.Instance.reconnect();
      setTimeout(() => this.send(), TIMES.afterReconnect);
    }
  }
  private send(): void {
    if (this.timer !== undefined)
      GameNetService.Instance.sendMsgCallback(this.request(), { timeOut: TIMES.timeOut }, isAnswered => this.count(isAnswered));
  }
  private count(isAnswered: boolean): void {
    this.failures = isAnswered ? 0 : this.failures + 1;
    if (this.failures <= MAX_FAILURES || this.timer === undefined) return;
    this.stop();
    this.onLost();
  }
}
