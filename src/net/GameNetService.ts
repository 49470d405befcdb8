import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { WorldSyncStatus } from '#framework/lists/MainConst';
import { findService, provide } from '#framework/services';
import { languageRawGet, languages } from '#framework/text/languages';
import { GameSetting } from '#framework/util/GameSetting';
import { HttpUtil } from '#framework/util/HttpUtil';
import { waitSeconds } from '#framework/util/waits';
import type { base_pb } from '#protocol/base_pb';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { heroAttrCommands, syncCommands } from './commandLists';
import { commandMap, commandOf, kindOf, messageName } from './commands';
import { GameConnection, setClock } from './GameConnection';
import { type Asker, answersWith, type LostDeed, LostDeeds } from './LostDeeds';
import { rewardsOf } from './lateAnswers';
import type { NetCallback, NetOpt, NetResult } from './NetOpt';
import { retryParamsOf } from './NetOpt';
import type { SendOptions } from './NetworkManager';
import { type End, type Errand, type Host, type Patience, RequestRoad } from './RequestRoad';
import { trafficCipher } from './trafficCipher';
import { flushWorld, tellDrops } from './worldSync';

declare module '#framework/services' {
  interface Services {
    GameNetService: GameNetService;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.RECEIVE_BROADCAST_MSG]: [packet: base_pb.Packet, body: object | null, opt: NetOpt | null];
    [EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_SEND]: [];
    [EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_TIMEOUT]: [];
    [EventEnum.ANSWER_LATE]: [];
  }
}

export type { SendOptions };
/** What all replies have in common. */
export interface Reply {
  readonly Head: pb.RspHead | null;
}
export type ReplyCallback<R> = (ok: boolean, reply: R | null, request: Request<R>, packet: base_pb.Packet | null) => void;

/** What was true when a request was called for: the time (ms), and how much the player had of what it costs. */
interface Start {
  readonly time: number;
  readonly owned: number;
}
const countOf = (item = 0): number => findService('PropModule')?.getConsumePropCount(item) ?? 0;
const startOf = (patience?: Patience): Start => ({ time: Date.now(), owned: countOf(patience?.paidWith) });

/** Sends all requests to the game server, and the launch's to the account service. */
export class GameNetService extends GameConnection implements Host {
  private road = new RequestRoad(this);
  private readonly lost = new LostDeeds();
  private _cgiRoot = '';
  private _srvWsUrl = '';
  private _affectsHeroAttrReqTimedOut = false;
  /** When the player was last shown rewards of deeds that had seemed lost (ms). */
  private foundAt = 0;

  /** Called before any request to the account service. */
  onStart(): void {
    this._cgiRoot = GameSetting.Instance.getEnvCgiRoot();
  }

  /** Begins a session with no request under way. Called before the launch connects. */
  onInit(url: string): void {
    const { transport } = this;
    this._isGameStart = false;
    this.dropRequests();
    this.setSrvUrl(url);
    transport.setIsAutoTryReconnect(false);
    transport.onOpenHandler = () => this.onConnected();
    transport.onCloseHandler = transport.onErrorHandler = () => this.onDisconnected();
    transport.onRecvHandler = (packet, body, opt) => this.onReceive(packet, body, opt);
    transport.preSendHandler = trafficCipher.encrypt;
    transport.postRecvHandler = trafficCipher.decryptFrame;
    transport.setCommandMap(commandMap);
  }

  /** Sets the address of the next connection. It may carry the session, so it is written nowhere. */
  setSrvUrl(url: string): void {
    this._srvWsUrl = url;
    this.transport.setUrl(this._srvWsUrl);
  }

  /** True if a change of heroes' attributes ever got no reply: the client can't tell then what the server holds. */
  getIsAffectsHeroAttrReqTimedOut(): boolean {
    return this._affectsHeroAttrReqTimedOut;
  }

  /**
   * Sends what modules ask and do, by the request's kind; see `RequestRoad`. Null when no answer came: for a deed, the player has then been
   * told, and stock, heroes and the module's record show again what the server holds.
   */
  async sendReq<R>(request: Request<R>, patience?: Patience, module: Asker = { readAnew: () => {} }): Promise<R | null> {
    const command = this.findCommand(request);
    if (!command) return null;
    const kind = kindOf(command);
    const map = findService('GameMapManager')?.CurMapManager;
    const start = startOf(patience);
    if (kind === 'TELLS') return this.sendMsg(request);
    const answer = this.road.send(module, request, command, kind === 'ACTS', patience);
    if (!patience?.isQuiet) findService('Hourglass')?.follow(answer);
    const end = await answer;
    if (typeof end === 'object') return this.takeReply(end) as R | null;
    if (kind === 'ACTS' && end !== 'dropped') await this.mend({ command, module, map }, end, start, patience);
    return null;
  }
  unheardRunOf(module: Asker): object | undefined {
    return this.road.unheardRunOf(module);
  }
  private async mend(deed: LostDeed, end: Exclude<End, object>, start: Start, patience: Patience = {}): Promise<void> {
    const { forRun = false, isQuiet, paidWith } = patience;
    // While its map is open, a run itself asks the player what to do, and may report once more.
    const goesOn = forRun && deed.map === findService('GameMapManager')?.CurMapManager;
    const reading = end !== 'unsent' && this.lost.add({ ...deed, goesOn });
    if (forRun) return;
    if (await reading) this.foundAt = Date.now();
    const isPaid = !paidWith || countOf(paidWith) < start.owned;
    // Rewards that were shown since the press are a better answer than an error, if they may be this deed's.
    const isTold = end === 'silence' && this.foundAt >= start.time && answersWith(deed.command, 'Rewards', 'Reward') && isPaid;
    if (isTold || end === 'overtaken' || isQuiet) return;
    void findService('GameViewCtrl')?.showToast(end === 'missed' ? languages.common_run_waits : languages.common_net_error);
  }

  /** Makes one attempt, and gives the reply, whatever its code. Null when there is none or the request could not be sent. */
  async sendMsg<R>(request: Request<R>, options?: SendOptions): Promise<R | null> {
    if (!this.isOpen()) {
      this.onRequestWithoutSocket();
      return null;
    }
    const command = this.findCommand(request);
    if (!command) return null;
    if (syncCommands.has(command) && !(await this.flushWorldSync())) return null;
    this.onLeave({ command, request });
    const reply = this.takeReply(await this.transport.send(command, request, options));
    if (!reply) this.onHeroesInDoubt(command);
    return reply as R | null;
  }

  /** Sends a request that got no reply once more as the same request; one that was never sent goes out as usual. */
  async retryMsg<R>(request: Request<R>): Promise<R | null> {
    if (!this.isOpen()) {
      this.onRequestWithoutSocket();
      return null;
    }
    if (!retryParamsOf(request)) return this.sendMsg(request);
    this.logger.info('Retry Send Req :', messageName(request));
    return this.takeReply(await this.transport.retryReq(request)) as R | null;
  }

  async sendReqWithRetry<R>(request: Request<R>, fresh = false, tries = 3, wait = 2000): Promise<R | null> {
    let reply = await this.sendMsg(request);
    while (!reply && --tries > 0) {
      await waitSeconds(wait / 1000);
      reply = await (fresh ? this.sendMsg(request) : this.retryMsg(request));
    }
    return reply;
  }

  sendMsgCallback<R>(request: Request<R>, options: SendOptions | undefined, callback: ReplyCallback<R>): void {
    const command = this.findCommand(request);
    if (!command) {
      callback(false, null, request, null);
      return;
    }
    if (command !== pb.CMD.GAME_CMD_HEARTBEAT_REQ) this.logger.info('Send Req :', messageName(request));
    void this.transport.send(command, request, options, callback as NetCallback);
  }

  /** Asks the account service, and gives the reply's plain bytes, or null. */
  async sendHttpReq(path: string, bytes: Uint8Array): Promise<Uint8Array | null> {
    try {
      const body = trafficCipher.encrypt(bytes);
      const reply = await HttpUtil.post(this._cgiRoot + path, 'arraybuffer', [['Content-Type', 'application/x-protobuf']], body);
      return trafficCipher.decrypt(reply);
    } catch (e) {
      this.logger.error('Http Rsp error :', e);
      return null;
    }
  }

  // --- what the road tells and asks

  prepare({ command }: Errand): boolean | Promise<boolean> {
    if (!this.isOpen()) {
      this.onRequestWithoutSocket();
      return false;
    }
    const world = this._worldSyncDelegate;
    const kind = kindOf(command);
    if (!world || kind === 'TELLS' || world.getSyncStatus() === WorldSyncStatus.NULL) return true;
    // The report takes the road of deeds, too: if both are lost, it is sent again ahead of the deed.
    const report = async (request: pb.SyncWorldInfoReq): Promise<pb.SyncWorldInfoRsp | null> => {
      const end = await this.road.send(world, request, pb.CMD.GAME_CMD_SYNC_WORLD_INFO_REQ, true);
      return typeof end === 'object' ? (this.takeReply(end) as pb.SyncWorldInfoRsp | null) : null;
    };
    if (syncCommands.has(command)) return flushWorld(world, report);
    return kind !== 'ACTS' || tellDrops(world, report);
  }
  onLeave({ command, request }: Pick<Errand, 'command' | 'request'>): void {
    this.logger.info('Send Req :', messageName(request));
    if (heroAttrCommands.has(command)) EventManager.Instance.emit(EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_SEND);
  }
  onSilence({ command }: Errand, isFirst: boolean): void {
    if (isFirst) {
      EventManager.Instance.emit(EventEnum.ANSWER_LATE);
      this.onHeroesInDoubt(command);
    }
    this.checkLine();
  }
  onOutdated(reply: object): void {
    // Nothing is lost with an old answer to a report: drops are reported until they are booked.
    if (reply instanceof pb.SyncWorldInfoRsp) return;
    if (findService('RewardManager')?.onProcessRewards(rewardsOf(reply))) this.foundAt = Date.now();
  }
  onBelated({ owner }: Errand): void {
    // The module takes the answer first.
    void waitSeconds(0.1).then(() => (owner as Partial<Asker>).readAnew?.());
  }
  protected onLineOpened(): void {
    this.road.onOpened();
  }
  protected dropRequests(): void {
    this.road.dropAll();
  }
  private onHeroesInDoubt(command: number): void {
    if (!heroAttrCommands.has(command)) return;
    this._affectsHeroAttrReqTimedOut = true;
    EventManager.Instance.emit(EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_TIMEOUT);
  }

  private findCommand(request: object): number | undefined {
    const command = commandOf(request);
    if (!command) {
      this.logger.error(`Req cmd[${messageName(request)}] can't find!`);
      this.logger.error('Send Req failed with null cmd');
    }
    return command;
  }

  private flushWorldSync(): Promise<boolean> | true {
    return !this._worldSyncDelegate || flushWorld(this._worldSyncDelegate, request => this.sendMsg(request));
  }

  private takeReply({ packet, body }: NetResult): Reply | null {
    const head = packet?.Head;
    if (!head) {
      this.logger.warn('Rsp is null');
      return null;
    }
    setClock(head.Time, head.Cmd === pb.CMD.GAME_CMD_HEARTBEAT_RSP ? 0 : undefined);
    if (!commandMap.has(head.Cmd)) this.logger.error(`ReqName cmd[${head.Cmd}] can't find!`);
    const reply = body as Reply | null;
    const code = reply?.Head?.Code;
    const text = code ? languageRawGet(`error_code_${code}`) : '';
    // The first replies of the launch come before there are views.
    if (text) void findService('GameViewCtrl')?.showToast(text);
    return reply;
  }

  private onReceive(packet: base_pb.Packet, body: object | null, opt: NetOpt | null): void {
    if (packet.Head?.Seq === 0) {
      EventManager.Instance.emit(EventEnum.RECEIVE_BROADCAST_MSG, packet, body, opt);
      return;
    }
    this.answeredAt = Date.now();
    if (!opt) this.road.onReply(packet, body);
  }
}
nameClass('GameNetService', GameNetService);
provide('GameNetService', () => GameNetService.Instance);
