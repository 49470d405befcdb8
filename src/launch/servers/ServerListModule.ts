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

/** Milliseconds after the player was sent back in which a launch opens the list by itself. */
const showListFor = 300_000;

/** The servers of the game, and the one that the player stands on. */
export class ServerListModule extends BaseModule<ServerListModule>() {
  readonly Data = new ServerListData();
  /** The requests under way, by region. */
  private readonly fetches = new Map<number, Promise<boolean>>();

  /** Whether the next launch opens the list at once. */
  get isNeedShowOnStartGame(): boolean {
    const deadline = StorageManager.Instance.getNumber(StorageKey.SHOW_SERVER_LIST_ON_LAUNCH) ?? 0;
    if (!(deadline > 0)) return false;
    if (Date.now() <= deadline) return true;
    this.isNeedShowOnStartGame = false;
    return false;
  }
  set isNeedShowOnStartGame(on: boolean) {
    StorageManager.Instance.setNumber(StorageKey.SHOW_SERVER_LIST_ON_LAUNCH, on ? Date.now() + showListFor : 0);
  }

  onGetGameInfoRsp(info: pb.GetWechatGameInfoRsp): void {
    if (info.GameServerInfo) this.Data.initWithGameServerInfo(info.GameServerInfo);
  }

  /** Fetches a region's servers. False when that is under way already, or fails. */
  async requestSeverList(regionID: number): Promise<boolean> {
    if (this.fetches.has(regionID)) return false;
    const fetch = this.fetchRegion(regionID).finally(() => this.fetches.delete(regionID));
    this.fetches.set(regionID, fetch);
    return fetch;
  }
  /** The request under way for a region, for a player who chooses the region again meanwhile. */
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
      // What came is no reply of the game's.
      return false;
    }
  }

  changeServerAndRestartGame(): void {
    this.isNeedShowOnStartGame = true;
    PlatformUtility.restartGame();
  }
  /** Takes the player's choice. The launch goes on from there. */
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
