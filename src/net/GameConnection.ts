import { PNContext } from '#framework/async/PNContext';
import { loggerOf } from '#framework/base/classNames';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import type { Logger } from '#framework/log/Logger';
import { findService, services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { ConfirmOptions } from '#ui/popups/ConfirmPopupView';
import type { GameNetService, ReplyCallback } from './GameNetService';
import { NetworkManager, type SendOptions } from './NetworkManager';
import type { WorldSynchronisation } from './worldSync';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.LINE_RENEWED]: [];
  }
}

const HEARTBEAT_MS = 15_000;
const HEARTBEAT_OPTIONS: SendOptions = { timeOut: 5000 };
const RECONNECT_MS = 1000;
const RECONNECT_TIMES = 3;
const WATCHDOG_MS = 20_000;
const SHORT_MS = 100;
const POLL_SECONDS = 0.2;
/** Milliseconds in the background after which the socket is tested with a heartbeat. */
const DOUBTFUL_AFTER = 10_000;
/** Milliseconds in the background after which the socket is replaced without a test. */
const DEAD_AFTER = 80_000;
const MAX_PROBES = 2;
/** Milliseconds by which the game's clock may be wrong before countdowns are told. */
const CLOCK_TOLERANCE = 5000;

type Timer = ReturnType<typeof setTimeout>;

const kickTexts: Readonly<Record<number, string | undefined>> = {
  [pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_OTHER_LOGIN]: 'common_srv_close_other_login_tips',
  [pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_SRV_CLOSE]: 'common_srv_close_srv_update_tips',
  [pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_TOKEN_INVALID]: 'common_srv_close_token_invalid_tips',
  [pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_BANNED]: 'common_srv_close_ban_tips',
};

/**
 * Keeps the connection alive once the game has started. Heartbeats detect a dead socket. A lost connection is retried three times, a second
 * apart; then the player is asked. During the launch, the launch itself handles failures.
 */
export abstract class GameConnection extends Singleton<GameNetService>() {
  protected _worldSyncDelegate: WorldSynchronisation | null = null;
  protected _isGameStart = false;
  private _reconnectTimes = 0;
  private _reconnectTimer: Timer | undefined;
  /** True while a network prompt is shown. `reconnect` does nothing meanwhile. */
  private _isShowingTips = false;
  /** True if the player has chosen to retry since the connection was last open. */
  private hasRetried = false;
  private _heartBeatTimer: Timer | undefined;
  private _checkingTimer: Timer | undefined;
  /** When the last regular heartbeat was sent (ms); 0 once it is answered. */
  private HBReqTime = 0;
  /** The socket that a heartbeat is testing; null if none. */
  private testedSocket: NetworkManager['ws'] = null;
  /** The number of replies so far. Pushes don't count, since they can arrive on a socket that no longer sends. */
  protected replyCount = 0;

  /** Sends the requests that waited for the connection. */
  protected abstract onSocketOpened(): void;
  protected abstract dropRequests(): void;
  abstract sendMsg<R>(request: Request<R>, options?: SendOptions): Promise<R | null>;
  abstract sendMsgCallback<R>(request: Request<R>, options: SendOptions | undefined, callback: ReplyCallback<R>): void;

  protected get transport(): NetworkManager {
    return NetworkManager.Instance;
  }
  protected get logger(): Logger {
    return loggerOf(this.constructor);
  }

  isOpen(): boolean {
    return this.transport.isOpen();
  }

  /** Connects for the launch. Resolves to true once connected, or to false if that fails. */
  async onStartConnectGameSrv(): Promise<boolean> {
    if (this.isOpen()) return true;
    this.connect();
    while (!this.isOpen()) {
      if (this.transport.isClose()) return false;
      await PNContext.Instance.waitSeconds(POLL_SECONDS);
    }
    return true;
  }

  onGameStart(world: WorldSynchronisation): void {
    this._isGameStart = true;
    this._worldSyncDelegate = world;
    this.startHeartBeat();
  }

  connect(): void {
    this.transport.connect();
  }
  /** Replaces the socket with a new one, unless it is still connecting or a network prompt is shown. */
  reconnect(): void {
    if (this.transport.isConnecting() || this._isShowingTips) return;
    this._reconnectTimes++;
    this.transport.reconnect();
  }
  /** Closes the socket. No new one opens until `kicked` is cleared. */
  closeSocket(): void {
    this.transport.setKicked(true);
    this.transport.close();
  }

  // --- socket events

  protected onConnected(): void {
    this._reconnectTimes = 0;
    this.hasRetried = false;
    this.cancelReconnect();
    this.stopWatchdog();
    this.hideLoading();
    void this.hideLateLoading();
    if (this._isShowingTips) void findService('GameViewCtrl')?.closeNetworkConfirmPopup();
    this._isShowingTips = false;
    this.onSocketOpened();
    if (!this._isGameStart) return;
    this.startHeartBeat();
    EventManager.Instance.emit(EventEnum.LINE_RENEWED);
  }
  protected onDisconnected(): void {
    this.stopWatchdog();
    if (this._isGameStart) this.reconnectStep();
  }

  /** Schedules a reconnect after a request found the socket closed. */
  protected onRequestWithoutSocket(): void {
    // The launch hasn't chosen a server yet.
    if (!this.transport.url) return;
    if (this.transport.isConnecting() && this._isShowingTips) return;
    setTimeout(() => this.reconnectStep(), SHORT_MS);
  }

  private reconnectStep(): void {
    if (this.isOpen() || this.transport.isConnecting() || this._isShowingTips) return;
    if (this._reconnectTimes >= RECONNECT_TIMES) {
      this._reconnectTimes = 0;
      // If the player's retry has failed, too, offer a restart: a server that has lost the session refuses every connection.
      if (this.hasRetried) this.showRestart();
      else this.showConnectError();
      return;
    }
    // Keep a scheduled attempt. Restarting the timer for every request could postpone it forever.
    this._reconnectTimer ??= setTimeout(() => {
      this._reconnectTimer = undefined;
      this.reconnect();
    }, RECONNECT_MS);
  }
  private cancelReconnect(): void {
    clearTimeout(this._reconnectTimer);
    this._reconnectTimer = undefined;
  }

  // --- heartbeat

  private startHeartBeat(): void {
    this.stopHeartBeat();
    this._heartBeatTimer = setInterval(() => this.heartBeat(), HEARTBEAT_MS);
  }
  private stopHeartBeat(): void {
    clearInterval(this._heartBeatTimer);
  }
  private heartBeat(): void {
    if (!this.isOpen()) {
      this.stopHeartBeat();
      return;
    }
    const { replyCount } = this;
    this.HBReqTime = Date.now();
    this.sendMsgCallback(new pb.HeartBeatReq(), HEARTBEAT_OPTIONS, (ok, _reply, _request, packet) => {
      if (ok) this.onHeartBeat(packet?.Head?.Time ?? 0);
      else if (this.replyCount === replyCount) this.heartBeatAgain();
    });
  }
  private onHeartBeat(time: number): void {
    const latency = this.HBReqTime > 0 ? 0.7 * (Date.now() - this.HBReqTime) : 0;
    this.HBReqTime = 0;
    setClock(time, latency);
  }
  private heartBeatAgain(): void {
    this._reconnectTimes = 0;
    setTimeout(() => {
      const { replyCount } = this;
      const { ws } = this.transport;
      this.testedSocket = ws;
      this.sendMsgCallback(new pb.HeartBeatReq(), HEARTBEAT_OPTIONS, ok => {
        if (this.testedSocket === ws) this.testedSocket = null;
        // No reconnect if the socket was replaced meanwhile, or if other requests got replies: then the server is only slow.
        if (!ok && ws === this.transport.ws && this.replyCount === replyCount) setTimeout(() => this.reconnect(), SHORT_MS);
      });
    }, SHORT_MS);
  }
  /** Tests the socket with a heartbeat after a request timed out: a dead socket can look open. */
  protected checkSocket(): void {
    if (!this._isGameStart || !this.isOpen() || this.testedSocket === this.transport.ws) return;
    // Set before the heartbeat is sent, so that requests which time out together start only one test.
    this.testedSocket = this.transport.ws;
    this.heartBeatAgain();
  }

  /** Checks the connection when the game returns after `away` milliseconds in the background. */
  async onApplicationResume(away: number | null): Promise<void> {
    if (!away || !this._isGameStart) return;
    if (!this.isOpen() || away > DEAD_AFTER) this.reconnect();
    else if (away > DOUBTFUL_AFTER) await this.probe();
  }
  private async probe(): Promise<void> {
    this.stopHeartBeat();
    for (let i = 0; i < MAX_PROBES; i++) {
      const { replyCount } = this;
      const reply = await this.sendMsg(new pb.HeartBeatReq(), HEARTBEAT_OPTIONS);
      if (reply ? reply.Head?.Code === 0 : this.replyCount > replyCount) {
        this.startHeartBeat();
        return;
      }
      this.reconnect();
    }
  }

  // --- prompts

  private showConnectError(): void {
    this.showPrompt({ content: languages.common_net_error, hideCancel: true, callback: () => this.onRetryChosen() });
  }

  private showRestart(): void {
    this.showPrompt({
      content: languages.common_net_error,
      cancelTxt: languages.common_restart,
      callback: () => {
        this.transport.setKicked(false);
        this.onRetryChosen();
      },
      cancelCallback: () => services.PlatformUtility.restartGame(),
    });
  }

  /** Ends the session after the server has disconnected this client. The player sees the reason and can only restart. */
  onServerCloseConnect(push: pb.BroadcastSrvCloseConnect | null): void {
    if (!push || !this._isGameStart) return;
    if (push.DisconnectReason <= pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_INIT) return;
    this.closeSocket();
    this.dropRequests();
    const key = kickTexts[push.DisconnectReason];
    this.showPrompt({
      content: key ? languages[key] : push.Msg || languages.common_net_error_disconnect,
      hideCancel: true,
      callback: () => {
        this.transport.setKicked(false);
        services.PlatformUtility.restartGame();
      },
    });
  }

  private showPrompt(options: ConfirmOptions): void {
    this.hideLoading();
    this._isShowingTips = true;
    void services.GameViewCtrl.showNetworkConfirmPopup({ title: languages.common_warm_tip, isMask: true, ...options });
  }

  private onRetryChosen(): void {
    // Reset it even if the socket has opened meanwhile. Otherwise `reconnect` would stay blocked.
    this._isShowingTips = false;
    if (this.isOpen()) return;
    this.hasRetried = true;
    this.startWatchdog();
    void services.GameViewCtrl.showLoading();
    this.reconnect();
  }

  /** Offers a restart if a retry neither opens nor fails within `WATCHDOG_MS`. */
  private startWatchdog(): void {
    if (!this._isGameStart) return;
    this.stopWatchdog();
    this._checkingTimer = setTimeout(() => {
      if (this.isOpen()) this.hideLoading();
      else {
        this.showRestart();
        this.closeSocket();
      }
    }, WATCHDOG_MS);
  }
  private stopWatchdog(): void {
    clearTimeout(this._checkingTimer);
  }

  private hideLoading(): void {
    void findService('GameViewCtrl')?.hideLoading();
  }
  /** Hides a loading view that was still opening when `hideLoading` was first called. */
  private async hideLateLoading(): Promise<void> {
    const views = findService('GameUIManager');
    const form = findService('ViewForms')?.UILoading;
    while (views && form && views.isViewShowing(form)) {
      if (views.getShowingView(form)) {
        this.hideLoading();
        return;
      }
      await PNContext.Instance.waitSeconds(POLL_SECONDS);
    }
  }
}

/** The timer that tells countdowns of a corrected clock. */
let announcement: number | null = null;

/** Sets the game's clock to a reply's time. Servers without a clock send 0. */
export function setClock(time: number, heartBeatLatency?: number): void {
  if (!time) return;
  const error = Math.abs(time - GameTime.getGameTimeMS());
  if (heartBeatLatency !== undefined) GameTime.syncHeartBeatGameTime(time, heartBeatLatency);
  GameTime.setServerGameTime(time);
  if (error <= CLOCK_TOLERANCE) return;
  // Emitted later, since a listener that throws would lose the reply; and once, though in the background every heartbeat corrects the clock.
  GameTime.stopTimer(announcement);
  announcement = GameTime.delayCall(() => EventManager.Instance.emit(EventEnum.RESET_GAME_TIME, GameTime.getGameTime()), 0);
}
