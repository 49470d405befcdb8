import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { provide, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { GameNetService } from '#net/GameNetService';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { ServerListData, type ServerRecord } from './ServerListData';

declare module '#framework/services' {
  interface Services {
    ServerListModule: ServerListModule;
  }
}

/** Milliseconds after `changeServerAndRestartGame` during which a launch opens the server list by itself. */
const showListPeriod = 300_000;

/** Fetches the lists of servers, and holds the selected server. */
export class ServerListModule extends BaseModule<ServerListModule>() {
  readonly Data = new ServerListData();
  /** Pending requests, by region id. */
  private readonly fetches = new Map<number, Promise<boolean>>();

  /** Whether the next launch opens the server list by itself. */
  get isNeedShowOnStartGame(): boolean {
    const deadline = StorageManager.Instance.getNumber(StorageKey.SHOW_SERVER_LIST_ON_LAUNCH) ?? 0;
    if (!(deadline > 0)) return false;
    if (Date.now() <= deadline) return true;
    this.isNeedShowOnStartGame = false;
    return false;
  }
  set isNeedShowOnStartGame(on: boolean) {
    StorageManager.Instance.setNumber(StorageKey.SHOW_SERVER_LIST_ON_LAUNCH, on ? Date.now() + showListPeriod : 0);
  }

  onGetGameInfoRsp(info: pb.GetWechatGameInfoRsp): void {
    if (info.GameServerInfo) this.Data.initWithGameServerInfo(info.GameServerInfo);
  }

  /** Fetches a region's servers. False if the request fails, or if one is already pending. */
  async requestSeverList(regionID: number): Promise<boolean> {
    if (this.fetches.has(regionID)) return false;
    const fetch = this.fetchRegion(regionID).finally(() => this.fetches.delete(regionID));
    this.fetches.set(regionID, fetch);
    return fetch;
  }
  /** The pending request for a region, if there is one. */
  fetchOf(regionID: number): Promise<boolean> | undefined {
    return this.fetches.get(regionID);
  }
  private async fetchRegion(regionID: number): Promise<boolean> {
    try {
      const request = pb.GetGameServerListReq.encode({ RegionID: regionID, UID: this.getUIDFromGameInfo() }).finish();
      const bytes = await GameNetService.Instance.sendHttpReq('server/getGameServerList', request);
      const reply = bytes && pb.GetGameServerListRsp.decode(bytes);
      if (!reply || reply.Head?.Code) return false;
      this.Data.setRegionServerList(regionID, reply.GameServerItemInfos);
      return true;
    } catch {
      // A reply that can't be decoded counts as a failed request.
      return false;
    }
  }

  changeServerAndRestartGame(): void {
    this.isNeedShowOnStartGame = true;
    PlatformUtility.restartGame();
  }
  /** Selects the server, and continues the launch. */
  onSelectedServer(server: ServerRecord): void {
    void services.GameUIManager.closeView(services.ViewForms.ServerListView);
    this.Data.SelectedServer = server;
    EventManager.Instance.emit(EventEnum.START_GAME);
  }

  getServerName(server: ServerRecord): string {
    if (server.ServerName) return server.ServerName;
    const regionName = 'RegionName' in server ? server.RegionName : (this.Data.RegionMap.get(server.RegionID)?.RegionName ?? '');
    return Formatter.formatText(languages.server_item_name, regionName, server.ServerIndex);
  }
  getUIDFromGameInfo(): string {
    return services.LoginManager.getLoginModule()?.Data.getUID() ?? '';
  }

  onLoginSuccess(): void {}
  onGameStart(): void {}
}
provide('ServerListModule', () => ServerListModule.Instance);
