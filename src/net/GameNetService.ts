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
import { answersWith, type LostAction, LostActions, type RequestOwner } from './LostActions';
import { rewardsOf } from './lateAnswers';
import type { NetCallback, NetOpt, NetResult } from './NetOpt';
import { retryParamsOf } from './NetOpt';
import type { SendOptions } from './NetworkManager';
import { isBusy, type Outcome, type PendingRequest, type RequestHooks, type RequestOptions, RequestSender } from './RequestSender';
import { trafficCipher } from './trafficCipher';
import { flushWorld, reportDrops } from './worldSync';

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

interface AttemptOptions extends SendOptions {
  /** True if the request is repeated after the refusal of a busy server, which then counts as no reply and isn't shown. */
  readonly repeatsIfBusy?: boolean;
}

/** The state when a request was made: the count of `rewardsShown`, and how many the player had of the item that it costs. */
interface RequestStart {
  readonly rewardsShown: number;
  readonly owned: number;
}
const countOf = (item = 0): number => findService('PropModule')?.getConsumePropCount(item) ?? 0;

/** Sends all requests to the game server, and the launch's to the account service. */
export class GameNetService extends GameConnection implements RequestHooks {
  private sender = new RequestSender(this);
  private readonly lost = new LostActions();
  private _cgiRoot = '';
  private _srvWsUrl = '';
  private _affectsHeroAttrReqTimedOut = false;
  /** How often rewards from lost replies were shown. */
  private rewardsShown = 0;
  /** The pending read of stock and open pages, after an action that the player couldn't pay. */
  private correction: Promise<void> | null = null;

  /** Sets the account service's address. Call it before any request to that service. */
  onStart(): void {
    this._cgiRoot = GameSetting.Instance.getEnvCgiRoot();
  }

  /** Starts a session without pending requests. Called before the launch connects. */
  onInit(url: string): void {
    const { transport } = this;
    this._isGameStart = false;
    this.dropRequests();
    // An open socket belongs to the former session key, which the server may no longer accept.
    if (url !== this._srvWsUrl) transport.close();
    this.setSrvUrl(url);
    transport.setIsAutoTryReconnect(false);
    transport.onOpenHandler = () => this.onConnected();
    transport.onCloseHandler = transport.onErrorHandler = () => this.onDisconnected();
    transport.onRecvHandler = (packet, body, opt) => this.onReceive(packet, body, opt);
    transport.preSendHandler = trafficCipher.encrypt;
    transport.postRecvHandler = trafficCipher.decryptFrame;
    transport.setCommandMap(commandMap);
  }

  /** Sets the address of the next connection. Never log it, since it may contain the session. */
  setSrvUrl(url: string): void {
    this._srvWsUrl = url;
    this.transport.setUrl(this._srvWsUrl);
  }

  /** True if a request that changes heroes' attributes has ever timed out. The client then can't be sure of the server's values. */
  getIsAffectsHeroAttrReqTimedOut(): boolean {
    return this._affectsHeroAttrReqTimedOut;
  }

  /**
   * Sends a module's request, with retries; see `RequestSender`. Returns null if no reply arrived. What an action without a reply may have
   * changed is read again.
   */
  async sendReq<R>(request: Request<R>, options?: RequestOptions, module: RequestOwner = { readAnew: () => {} }): Promise<R | null> {
    const command = this.findCommand(request);
    if (!command) return null;
    const kind = kindOf(command);
    const map = findService('GameMapManager')?.CurMapManager;
    const start = { rewardsShown: this.rewardsShown, owned: countOf(options?.paidWith) };
    if (kind === 'TELLS') return this.sendMsg(request);
    const answer = this.sender.send(module, request, command, kind === 'ACTS', options);
    if (!options?.isQuiet) findService('Hourglass')?.follow(answer);
    const end = await answer;
    const action = { command, module, map };
    if (typeof end === 'object') {
      const reply = this.readHead(end);
      // If the first attempt was carried out, its gain is shown now, and the refusal of the second means nothing.
      if (end.isInDoubt && (await this.recover(action, start, options))) return null;
      showRefusal(reply);
      // The page offered it, so it shows more than the player has.
      if (kind === 'ACTS' && reply?.Head?.Code === pb.ERR_CODE.ERR_CODE_PROP_NOT_ENOUGH)
        this.correction ??= rereadStockAndPages().finally(() => (this.correction = null));
      // The player has read the refusal. The run sends its report again, or asks him how to continue.
      return options?.forRun && isBusy(reply) ? null : (reply as R | null);
    }
    if (kind === 'ACTS' && end !== 'dropped') await this.onLost(action, end, start, options);
    return null;
  }
  unansweredRunOf(module: RequestOwner): object | undefined {
    return this.sender.unansweredRunOf(module);
  }
  /** Reads again what a lost action may have changed, and tells the player if necessary. */
  private async onLost(action: LostAction, end: Exclude<Outcome, object>, start: RequestStart, options?: RequestOptions): Promise<void> {
    const isExplained = end !== 'unsent' && (await this.recover(action, start, options)) && end === 'unanswered';
    if (isExplained || end === 'overtaken' || options?.forRun || options?.isQuiet) return;
    void findService('GameViewCtrl')?.showToast(end === 'missed' ? languages.common_run_waits : languages.common_net_error);
  }
  /**
   * Reads again what an action may have changed whose reply was lost. Resolves to true if rewards were shown that may be this action's, so
   * that the player needs no error message.
   */
  private async recover(action: LostAction, start: RequestStart, { forRun = false, paidWith }: RequestOptions = {}): Promise<boolean> {
    // While its map is open, the run itself asks the player how to continue, and may send its report again.
    const isRunOpen = forRun && action.map === findService('GameMapManager')?.CurMapManager;
    const reading = this.lost.add({ ...action, isRunOpen });
    if (forRun) return false;
    if (await reading) this.rewardsShown++;
    const isPaid = !paidWith || countOf(paidWith) < start.owned;
    return this.rewardsShown > start.rewardsShown && answersWith(action.command, 'Rewards', 'Reward') && isPaid;
  }

  /** Makes a single attempt. Returns the reply, whatever its code, or null if there is none. */
  async sendMsg<R>(request: Request<R>, options?: AttemptOptions): Promise<R | null> {
    if (!this.isOpen()) {
      this.onRequestWithoutSocket();
      return null;
    }
    const command = this.findCommand(request);
    if (!command) return null;
    if (syncCommands.has(command) && !(await this.flushWorldSync())) return null;
    this.onSend({ command, request });
    const result = await this.transport.send(command, request, options);
    if (options?.repeatsIfBusy && isBusy(result.body)) return null;
    const reply = this.handleReply(result);
    if (!reply) this.onHeroesInDoubt(command);
    return reply as R | null;
  }

  /** Resends a request that got no reply, under the same sequence number. A request that was never sent is sent as a new one. */
  async retryMsg<R>(request: Request<R>, options?: AttemptOptions): Promise<R | null> {
    if (!this.isOpen()) {
      this.onRequestWithoutSocket();
      return null;
    }
    if (!retryParamsOf(request)) return this.sendMsg(request, options);
    this.logger.info('Retry Send Req :', messageName(request));
    const result = await this.transport.retryReq(request);
    return options?.repeatsIfBusy && isBusy(result.body) ? null : (this.handleReply(result) as R | null);
  }

  /** Sends a request up to `tries` times, `wait` milliseconds apart. Attempts share a sequence number, unless `fresh` is true. */
  async sendReqWithRetry<R>(request: Request<R>, fresh = false, tries = 3, wait = 2000): Promise<R | null> {
    let reply = await this.sendMsg(request, { repeatsIfBusy: tries > 1 });
    while (!reply && --tries > 0) {
      await waitSeconds(wait / 1000);
      const options = { repeatsIfBusy: tries > 1 };
      reply = await (fresh ? this.sendMsg(request, options) : this.retryMsg(request, options));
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

  /** Sends a request to the account service. Returns the decrypted reply, or null if that fails. */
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

  // --- callbacks of `RequestSender`

  prepare({ command }: PendingRequest): boolean | Promise<boolean> {
    if (!this.isOpen()) {
      this.onRequestWithoutSocket();
      return false;
    }
    const world = this._worldSyncDelegate;
    const kind = kindOf(command);
    if (!world || kind === 'TELLS' || world.getSyncStatus() === WorldSyncStatus.NULL) return true;
    // The report is sent as an action, so that after a reconnect it is repeated ahead of the request.
    const report = async (request: pb.SyncWorldInfoReq): Promise<pb.SyncWorldInfoRsp | null> => {
      const end = await this.sender.send(world, request, pb.CMD.GAME_CMD_SYNC_WORLD_INFO_REQ, true);
      return typeof end === 'object' ? (this.handleReply(end) as pb.SyncWorldInfoRsp | null) : null;
    };
    if (syncCommands.has(command)) return flushWorld(world, report);
    return kind !== 'ACTS' || reportDrops(world, report);
  }
  onSend({ command, request }: Pick<PendingRequest, 'command' | 'request'>): void {
    this.logger.info('Send Req :', messageName(request));
    if (heroAttrCommands.has(command)) EventManager.Instance.emit(EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_SEND);
  }
  onTimeOut({ command }: PendingRequest, isFirst: boolean): void {
    if (isFirst) {
      EventManager.Instance.emit(EventEnum.ANSWER_LATE);
      this.onHeroesInDoubt(command);
    }
    this.checkSocket();
  }
  onStaleReply(reply: object): void {
    // Drops that the client counts are reported until the server confirms them. Pieces of gear are in this reply only.
    if (reply instanceof pb.SyncWorldInfoRsp) findService('RewardManager')?.takePieces(reply.Rewards);
    else if (findService('RewardManager')?.onProcessRewards(rewardsOf(reply))) this.rewardsShown++;
  }
  onOutOfOrderReply({ owner }: PendingRequest): void {
    // The module handles the reply first. An open page may have asked before the server carried out the request.
    void waitSeconds(0.1)
      .then(() => (owner as Partial<RequestOwner>).readAnew?.())
      .then(() => findService('GameUIManager')?.askAgain());
  }
  protected onSocketOpened(): void {
    this.sender.onOpened();
  }
  protected dropRequests(): void {
    this.sender.dropAll();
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

  private handleReply(result: NetResult): Reply | null {
    const reply = this.readHead(result);
    showRefusal(reply);
    return reply;
  }
  /** Sets the clock by the reply, and returns it. Null if there is none. */
  private readHead({ packet, body }: NetResult): Reply | null {
    const head = packet?.Head;
    if (!head) {
      this.logger.warn('Rsp is null');
      return null;
    }
    setClock(head.Time, head.Cmd === pb.CMD.GAME_CMD_HEARTBEAT_RSP ? 0 : undefined);
    if (!commandMap.has(head.Cmd)) this.logger.error(`ReqName cmd[${head.Cmd}] can't find!`);
    return body as Reply | null;
  }

  private onReceive(packet: base_pb.Packet, body: object | null, opt: NetOpt | null): void {
    if (packet.Head?.Seq === 0) {
      EventManager.Instance.emit(EventEnum.RECEIVE_BROADCAST_MSG, packet, body, opt);
      return;
    }
    this.replyCount++;
    if (!opt) this.sender.onReply(packet, body);
    // The regular reports go another way.
    else if (opt.isTimeout && body instanceof pb.SyncWorldInfoRsp) this.onStaleReply(body);
  }
}
nameClass('GameNetService', GameNetService);

async function rereadStockAndPages(): Promise<void> {
  await findService('rereadStock')?.();
  await findService('GameUIManager')?.askAgain();
}

/** Shows the text of a refusal's code, if it has one. */
function showRefusal(reply: Reply | null): void {
  const code = reply?.Head?.Code;
  const text = code ? languageRawGet(`error_code_${code}`) : '';
  // During the launch, replies arrive before there are views.
  if (text) void findService('GameViewCtrl')?.showToast(text);
}
provide('GameNetService', () => GameNetService.Instance);
