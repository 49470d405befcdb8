import { BaseData } from '#framework/base/BaseData';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';

/** A server of a region, or one where the account has a role. */
export type ServerRecord = pb.GameServerItemInfo | pb.UserServerItemInfo;

const userRegion = -2;
const recommendRegion = -1;

const region = (RegionID: number, RegionName: string): pb.RegionInfo => new pb.RegionInfo({ RegionID, RegionName });

export class ServerListData extends BaseData {
  private regionList: pb.RegionInfo[] = [];
  private regionMap: ReadonlyMap<number, pb.RegionInfo> = new Map();
  private userServerList: pb.UserServerItemInfo[] = [];
  private readonly regionServerLists = new Map<number, pb.GameServerItemInfo[]>();
  private defaultRecommend: pb.GameServerItemInfo | null = null;
  private picked: ServerRecord | undefined;

  /** The entries of the region list: the account's own servers, the recommended ones, then the real regions. */
  get RegionList(): readonly pb.RegionInfo[] {
    return this.regionList;
  }
  get RegionMap(): ReadonlyMap<number, pb.RegionInfo> {
    return this.regionMap;
  }
  get UserServerList(): readonly pb.UserServerItemInfo[] {
    return this.userServerList;
  }

  /** The player's choice. Before there is one: the first own server, else a recommended one. */
  get SelectedServer(): ServerRecord | undefined {
    const recommended = this.defaultRecommend?.ServerID ? this.defaultRecommend : undefined;
    return this.picked ?? this.userServerList[0] ?? recommended ?? this.regionServerLists.get(recommendRegion)?.[0];
  }
  set SelectedServer(server: ServerRecord | undefined) {
    this.picked = server;
  }

  initWithGameServerInfo(info: pb.GameServerInfo): void {
    this.userServerList = info.UserServerList;
    this.regionList = [region(recommendRegion, languages.server_list_recommend), ...info.RegionList];
    if (info.UserServerList.length) this.regionList.unshift(region(userRegion, languages.server_list_my_roles));
    this.setRegionServerList(recommendRegion, info.RecommendServerList);
    this.defaultRecommend = info.DefaultRecommend;
    this.regionMap = new Map(this.regionList.map(r => [r.RegionID, r]));
  }

  /** Undefined until the region's servers have been fetched. */
  getRegionServerList(regionID: number): readonly pb.GameServerItemInfo[] | undefined {
    return this.regionServerLists.get(regionID);
  }
  /** Stores a region's servers, without the full ones, which accept nobody. */
  setRegionServerList(regionID: number, servers: readonly pb.GameServerItemInfo[]): void {
    const open = servers.filter(s => s.ServerStatus !== pb.SERVER_STATUS.SERVER_STATUS_FULL);
    this.regionServerLists.set(regionID, open);
  }

  isUserRegion(regionID: number): boolean {
    return regionID === userRegion;
  }
  isRecommendRegion(regionID: number): boolean {
    return regionID === recommendRegion;
  }
}
