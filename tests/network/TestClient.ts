import { expect, vi } from 'vitest';
import { director } from '#engine/director';
import { type HttpTransport, useHttpTransport } from '#engine/host/http';
import { type HostSocketType, useWebSocket } from '#engine/host/webSocket';
import { endScene, openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameSetting } from '#framework/util/GameSetting';
import { GameNetService } from '#net/GameNetService';
import { RequestSender } from '#net/RequestSender';
import type { WorldSynchronisation } from '#net/worldSync';
import type { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';

/** Options of a network prompt. */
export interface Prompt {
  title: string;
  content: string;
  cancelTxt?: string;
  hideCancel?: boolean;
  callback(): void;
  cancelCallback?(): void;
}

/** Milliseconds between two frames. */
const STEP = 50;

/** A world without news for the server. */
const calmWorld: WorldSynchronisation = {
  getSyncStatus: () => 0,
  isSyncingWorld: () => false,
  isLastSyncSuccess: () => true,
  getSyncWorldInfoReq: () => null,
  completeSyncWorldInfo: () => {},
  resetSyncTimer: () => {},
  hasUnreportedDrops: () => false,
};

/** The client's whole network, on a fake clock. Tests answer a prompt by calling its callbacks in `prompts`. */
export class TestClient {
  readonly net: GameNetService;
  readonly prompts: Prompt[] = [];
  readonly toasts: string[] = [];
  restarts = 0;
  isLoadingShown = false;
  /** Lets pending promises and sockets run. */
  private readonly flush: () => Promise<void>;

  constructor(flush: () => Promise<void>) {
    this.flush = flush;
    // Clears all that an earlier client left behind, as when the page loads anew.
    endScene();
    vi.clearAllTimers();
    Object.assign(GameNetService.Instance, new GameNetService());
    Object.assign(GameNetService.Instance, { sender: new RequestSender(GameNetService.Instance) });
    openScene();
    EventManager.Instance.setEventEnum(EventEnum);
    GameTime.init();
    GameSetting.Instance.init();
    Object.assign(languages, {
      common_net_error: '网络错误',
      common_run_waits: '战斗已开始',
      common_restart: '重启',
      common_warm_tip: '提示',
      error_code_61: '忙',
      error_code_3004: '领过',
    });
    replaceService('GameViewCtrl', {
      showNetworkConfirmPopup: async prompt => void this.prompts.push(prompt as Prompt),
      closeNetworkConfirmPopup: async () => void this.prompts.pop(),
      showToast: async text => void this.toasts.push(text as string),
      showLoading: async () => void (this.isLoadingShown = true),
      hideLoading: async () => void (this.isLoadingShown = false),
    });
    replaceService('PlatformUtility', { restartGame: () => void this.restarts++ });
    this.net = GameNetService.Instance;
  }

  /** Enters the game through account service and login, as the launch does it. */
  static async enter(peer: Peer, joined: { http?: HttpTransport; WebSocket: HostSocketType }, flush = nextTurn): Promise<TestClient> {
    useHttpTransport(joined.http);
    useWebSocket(joined.WebSocket);
    const client = new TestClient(flush);
    const { net } = client;
    vi.spyOn(GameSetting.Instance, 'getEnvCgiRoot').mockReturnValue(`http://${peer.address}/accsrv/api/`);
    net.onStart();
    const request = pb.GetWechatGameInfoReq.encode({ OpenID: 'tester' }).finish();
    const info = pb.GetWechatGameInfoRsp.decode((await client.wait(net.sendHttpReq('getWechatGameInfo', request)))!);
    const address = info.GameAddressInfo!.SrvURI[0];
    net.onInit(`${address}?token=${info.SessionKey}`);
    expect(await client.wait(net.onStartConnectGameSrv())).toBe(true);
    const login = await client.wait(net.sendMsg(new pb.GameLoginReq({ ServerID: 1 })));
    net.setSrvUrl(`${address}?token=${login!.SessionID}`);
    net.onGameStart(calmWorld);
    return client;
  }

  /** Lets time pass, frame by frame. */
  async run(ms: number): Promise<void> {
    for (let t = 0; t < ms; t += STEP) await this.step();
  }
  async step(): Promise<void> {
    vi.advanceTimersByTime(STEP);
    director.tick(STEP / 1000);
    await this.flush();
  }
  /** Lets time pass without frames, as in the background. */
  async sleep(ms: number): Promise<void> {
    for (let t = 0; t < ms; t += 500) {
      vi.advanceTimersByTime(Math.min(500, ms - t));
      await this.flush();
    }
  }
  /** Lets time pass until the condition is true. Returns false if it still isn't after `limit` milliseconds. */
  async until(isTrue: () => boolean, limit = 60_000): Promise<boolean> {
    for (let t = 0; t < limit && !isTrue(); t += STEP) await this.step();
    return isTrue();
  }
  async wait<T>(promise: Promise<T>, limit?: number): Promise<T> {
    let isSettled = false;
    const end = () => void (isSettled = true);
    promise.then(end, end);
    if (!(await this.until(() => isSettled, limit))) throw new Error('a promise was never settled');
    return promise;
  }
}

/** Lets pending promises and immediate callbacks run. */
export const nextTurn = (): Promise<void> => new Promise(done => setImmediate(done));

/** Installs fake clocks, which `TestClient` steps, and logs errors only. It is noon, since actions aren't repeated past midnight. */
export function stopClocks(): void {
  Logger.level = LogLevel.ERROR;
  vi.useFakeTimers({
    now: new Date().setHours(12, 0, 0, 0),
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'],
  });
}
