import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { DaemonDrawData } from './DaemonDrawData';

declare module '#framework/bus/Events' {
  interface Events {
    /** Redraws the altar. */
    [EventEnum.DAEMON_DRAW_VIEW_CHANGE]: [];
    /** Fetches the altar's state again, and redraws it. */
    [EventEnum.REFRESH_DAEMON_DRAW_DATA]: [];
  }
}

/** The altar at which daemons hatch. */
export class DaemonDrawModule extends BaseModule<DaemonDrawModule>() {
  daemonDrawData: DaemonDrawData | undefined;
  /** A developers' setting that skips the eggs' animation. */
  isJumpAnimation = false;
  private cfgAry: readonly ConfigRow<'DaemonSummonLevel'>[] = [];

  onLoginSuccess(): void {
    this.loadConfig();
  }
  onGameStart(): void {}

  loadConfig(): void {
    if (!this.cfgAry.length) this.cfgAry = ConfigModule.getConfigAry('DaemonSummonLevel') ?? [];
  }
  updateDaemonDrawData(info: pb.DaemonSummonInfo | null): void {
    this.loadConfig();
    const config = this.cfgAry.find(row => row.DaemonSummonLevel === info?.SummonLevel);
    if (info && config) (this.daemonDrawData ??= new DaemonDrawData()).init(info, config);
  }

  /** Fetches and stores the altar's state. */
  async getDaemonDrawInfo(): Promise<pb.GetDaemonSummonInfoRsp | undefined> {
    const reply = await this.requestDaemonDrawInfo();
    if (!reply?.DaemonSummonInfo) return undefined;
    this.updateDaemonDrawData(reply.DaemonSummonInfo);
    return reply;
  }
  /** Draws daemons and adds them to the bag. The caller shows the rewards and applies the altar's new state. */
  async doDaemonDraw(level: number, count: number, isTicket: boolean): Promise<pb.DaemonSummonRsp | undefined> {
    const reply = await this.requestDaemonDraw(level, count, isTicket);
    if (!reply?.DaemonSummonInfo) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    for (let i = 0; i < count; i++) TaskCenterModule.Instance.updateDaemonDraw();
    return reply;
  }
  /** Exchanges points for a reward, and stores the altar's new state. */
  async getDaemonScoreExchange(): Promise<void> {
    const reply = await this.requestDaemonScoreExchange();
    if (reply) this.updateDaemonDrawData(reply.DaemonSummonInfo);
  }

  requestDaemonDrawInfo(): Promise<pb.GetDaemonSummonInfoRsp | undefined> {
    return this.ask(new pb.GetDaemonSummonInfoReq());
  }
  requestDaemonDraw(SummonLevel: number, DrawCount: number, IsTicket: boolean): Promise<pb.DaemonSummonRsp | undefined> {
    return this.ask(new pb.DaemonSummonReq({ SummonLevel, DrawCount, IsTicket }));
  }
  async requestDaemonScoreExchange(): Promise<pb.DaemonSummonScoreExchangeRsp | undefined> {
    const reply = await this.ask(new pb.DaemonSummonScoreExchangeReq());
    RewardManager.Instance.onProcessRewards(reply?.Rewards);
    return reply;
  }
}
