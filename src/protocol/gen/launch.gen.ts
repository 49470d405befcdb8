// Made by scripts/protocol/generate.ts from schema/launch.proto.
import type { MessageClass, Request } from '../message';

/**
 * Adds the launch and login messages to the shared pb module purely as types, plus one runtime
 * string that describes the same messages. The interfaces give message shapes, Members maps a
 * message name to its MessageClass, and Commands fixes the numeric ids as literal types. Request
 * types name their reply through Request<...>, which ties the two together for the compiler.
 * Nothing inside the declare block exists at run time, so launchText has to agree with it in
 * names, field order and types. The augmentation merges with the other generated files, which is
 * how UserGameInfo can refer to WorldInfo from the map schema.
 */
declare module '../pb' {
  namespace pb {
    interface GetWechatGameInfoReq extends Request<GetWechatGameInfoRsp> {
      OpenID: string;
      SessionKey: string;
      Token: string;
      ClientVersion: string;
      ClientLanguage: string;
      Channel: CHANNEL_TYPE;
      Platform: PLATFORM_TYPE;
      LoginType: LOGIN_TYPE;
      UnionID: string;
      AppID: string;
      /**
       * Single message fields are typed as nullable, while strings, numbers and enums are not, so
       * DeviceInfo and AdInfo need a null check before their members are read.
       */
      DeviceInfo: UserDeviceInfo | null;
      AdInfo: LoginAdInfo | null;
      ShareRoleID: string;
    }
    // The seven payload parts after SessionKey can be null independently of one another as far as
    // the types go. Finding AccountInfo set, for example, tells the compiler nothing about
    // GameServerInfo.
    interface GetWechatGameInfoRsp {
      Head: RspHead | null;
      SessionKey: string;
      GameServerInfo: GameServerInfo | null;
      AccountInfo: AccountInfo | null;
      GameAddressInfo: GameAddressInfo | null;
      GameResourceInfo: GameResourceInfo | null;
      GameDevInfo: GameDevInfo | null;
      ClientHotInfo: ClientHotInfo | null;
      ClientUpdateInfo: ClientUpdateInfo | null;
    }
    interface GetGameServerListReq extends Request<GetGameServerListRsp> {
      RegionID: number;
      UID: string;
    }
    interface GetGameServerListRsp {
      Head: RspHead | null;
      GameServerItemInfos: GameServerItemInfo[];
    }
    interface ReportAdjustReq extends Request<ReportAdjustRsp> {
      AdjustID: string;
      SessionKey: string;
    }
    interface ReportAdjustRsp {
      Head: RspHead | null;
    }
    interface GameLoginReq extends Request<GameLoginRsp> {
      RegionID: number;
      ServerID: number;
    }
    interface GameLoginRsp {
      Head: RspHead | null;
      SessionID: string;
      UserGameInfo: UserGameInfo | null;
      TagList: TagItem[];
      Msg: string;
      NoticeInfos: GameNoticeInfo[];
    }
    interface UserDeviceInfo {
      /**
       * A string here, although the field of the same name in GetWechatGameInfoReq is a
       * PLATFORM_TYPE. The two can't be assigned to each other, whereas Channel has the same enum
       * type in both messages.
       */
      Platform: string;
      DeviceModel: string;
      DeviceBrand: string;
      OsLanguage: string;
      OsInfo: string;
      AppLanguage: string;
      Resolution: string;
      WeChatVersion: string;
      BenchmarkLevel: number;
      Channel: CHANNEL_TYPE;
      Os: string;
      AppVersion: string;
      TimeZone: string;
      PackType: PACKAGE_TYPE;
      AdjustID: string;
      ExtraVersion: string;
    }
    interface LoginAdInfo {
      LoginAds: string;
      LoginAdsPos: string;
      AttributionAds: string;
      AttributionAdsPos: string;
    }
    // The three lists are plain arrays, so having no servers shows as an empty list.
    // DefaultRecommend is a separate nullable field, and a filled RecommendServerList doesn't
    // imply that it is set.
    interface GameServerInfo {
      UserServerList: UserServerItemInfo[];
      RegionList: RegionInfo[];
      RecommendServerList: GameServerItemInfo[];
      DefaultRecommend: GameServerItemInfo | null;
    }
    interface RegionInfo {
      RegionID: number;
      RegionName: string;
    }
    interface GameServerItemInfo {
      ServerID: number;
      RegionID: number;
      ServerIndex: number;
      ServerName: string;
      ServerStatus: SERVER_STATUS;
    }
    // Repeats the five fields of GameServerItemInfo and adds four more, so by structural typing it
    // can be passed where a GameServerItemInfo is expected, but not the other way round. It also
    // carries RegionName itself, which GameServerItemInfo leaves to RegionInfo.
    interface UserServerItemInfo {
      ServerID: number;
      RegionID: number;
      ServerIndex: number;
      ServerName: string;
      ServerStatus: SERVER_STATUS;
      RegionName: string;
      Name: string;
      Level: number;
      AvatarID: number;
    }
    interface AccountInfo {
      P9UID: string;
      UID: string;
    }
    interface GameAddressInfo {
      SrvURI: string[];
      CdnHost: string;
      ConfigURI: string;
    }
    interface GameResourceInfo {
      ConfigMD5: string;
    }
    interface GameDevInfo {
      DevGroup: DEV_GROUP[];
    }
    interface ClientHotInfo {
      IsForce: boolean;
      /**
       * This spelling is the key in both the interface and launchText, so callers have to use it
       * exactly as written.
       */
      MainifestMD5: string;
    }
    interface ClientUpdateInfo {
      IsForce: boolean;
      IsPrompt: boolean;
    }
    interface TagItem {
      BytesName: string;
      TargetName: string;
    }
    interface GameNoticeInfo {
      Pos: number;
      NoticeID: number;
      GameNoticeTitle: string;
      GameNoticeMsg: string;
    }
    interface UserGameInfo {
      RichUserInfo: RichUserInfo | null;
      UserBagInfo: UserBagInfo | null;
      ServerItemInfo: ServerItemInfo | null;
      UserPropInfo: UserPropInfo | null;
      /**
       * Field name and type name differ here and for MainTask, which is why the text writes both,
       * as in TeamInfo:RichTeamInfo.
       */
      TeamInfo: RichTeamInfo | null;
      WorldInfo: WorldInfo | null;
      BuildInfo: BuildInfo | null;
      MainTask: MainTaskInfo | null;
      FeatureUnlockInfo: FeatureUnlockInfo | null;
    }
    interface ServerItemInfo {
      ServerStartTime: number;
    }
    interface UserPropInfo {
      PropInfos: PropInfo[];
      WorldSoftControlInfo: WorldSoftCtrlInfo | null;
    }
  }
  // Merges into the Members interface of the pb module. The keys are message names and must match
  // the names that begin the lines of launchText.
  interface Members {
    readonly GetWechatGameInfoReq: MessageClass<pb.GetWechatGameInfoReq>;
    readonly GetWechatGameInfoRsp: MessageClass<pb.GetWechatGameInfoRsp>;
    readonly GetGameServerListReq: MessageClass<pb.GetGameServerListReq>;
    readonly GetGameServerListRsp: MessageClass<pb.GetGameServerListRsp>;
    readonly ReportAdjustReq: MessageClass<pb.ReportAdjustReq>;
    readonly ReportAdjustRsp: MessageClass<pb.ReportAdjustRsp>;
    readonly GameLoginReq: MessageClass<pb.GameLoginReq>;
    readonly GameLoginRsp: MessageClass<pb.GameLoginRsp>;
    readonly UserDeviceInfo: MessageClass<pb.UserDeviceInfo>;
    readonly LoginAdInfo: MessageClass<pb.LoginAdInfo>;
    readonly GameServerInfo: MessageClass<pb.GameServerInfo>;
    readonly RegionInfo: MessageClass<pb.RegionInfo>;
    readonly GameServerItemInfo: MessageClass<pb.GameServerItemInfo>;
    readonly UserServerItemInfo: MessageClass<pb.UserServerItemInfo>;
    readonly AccountInfo: MessageClass<pb.AccountInfo>;
    readonly GameAddressInfo: MessageClass<pb.GameAddressInfo>;
    readonly GameResourceInfo: MessageClass<pb.GameResourceInfo>;
    readonly GameDevInfo: MessageClass<pb.GameDevInfo>;
    readonly ClientHotInfo: MessageClass<pb.ClientHotInfo>;
    readonly ClientUpdateInfo: MessageClass<pb.ClientUpdateInfo>;
    readonly TagItem: MessageClass<pb.TagItem>;
    readonly GameNoticeInfo: MessageClass<pb.GameNoticeInfo>;
    readonly UserGameInfo: MessageClass<pb.UserGameInfo>;
    readonly ServerItemInfo: MessageClass<pb.ServerItemInfo>;
    readonly UserPropInfo: MessageClass<pb.UserPropInfo>;
  }
  // Ids come in pairs, with the reply one above its request: 1806 for GameLoginReq and 1807 for
  // GameLoginRsp. Being literal types, they make the compiler reject any other number.
  interface Commands {
    readonly GAME_CMD_GET_WECHAT_GAME_INFO_REQ: 1800;
    readonly GAME_CMD_GET_WECHAT_GAME_INFO_RSP: 1801;
    readonly GAME_CMD_GET_GAME_SERVER_LIST_REQ: 1802;
    readonly GAME_CMD_GET_GAME_SERVER_LIST_RSP: 1803;
    readonly GAME_CMD_REPORT_ADJUST_REQ: 1804;
    readonly GAME_CMD_REPORT_ADJUST_RSP: 1805;
    readonly GAME_CMD_GAME_LOGIN_REQ: 1806;
    readonly GAME_CMD_GAME_LOGIN_RSP: 1807;
  }
}

/**
 * One message per line: the name, "=id" for requests only, a space, then the fields in interface
 * order. A colon introduces a single field's type and an asterisk a list's, so TagList*TagItem is
 * TagItem[] and SrvURI*4 is string[]. Compared with the interfaces, :4 goes with string, :3 with
 * boolean, :5 with number, and a bare name with a number or an enum. The string opens with a line
 * break, so splitting it on newlines yields an empty first entry.
 */
export const launchText = `
GetWechatGameInfoReq=1800 OpenID:4,SessionKey:4,Token:4,ClientVersion:4,ClientLanguage:4,Channel,Platform,LoginType,UnionID:4,AppID:4,DeviceInfo:UserDeviceInfo,AdInfo:LoginAdInfo,ShareRoleID:4
GetWechatGameInfoRsp Head:RspHead,SessionKey:4,GameServerInfo:GameServerInfo,AccountInfo:AccountInfo,GameAddressInfo:GameAddressInfo,GameResourceInfo:GameResourceInfo,GameDevInfo:GameDevInfo,ClientHotInfo:ClientHotInfo,ClientUpdateInfo:ClientUpdateInfo
GetGameServerListReq=1802 RegionID,UID:4
GetGameServerListRsp Head:RspHead,GameServerItemInfos*GameServerItemInfo
ReportAdjustReq=1804 AdjustID:4,SessionKey:4
ReportAdjustRsp Head:RspHead
GameLoginReq=1806 RegionID,ServerID
GameLoginRsp Head:RspHead,SessionID:4,UserGameInfo:UserGameInfo,TagList*TagItem,Msg:4,NoticeInfos*GameNoticeInfo
UserDeviceInfo Platform:4,DeviceModel:4,DeviceBrand:4,OsLanguage:4,OsInfo:4,AppLanguage:4,Resolution:4,WeChatVersion:4,BenchmarkLevel,Channel,Os:4,AppVersion:4,TimeZone:4,PackType,AdjustID:4,ExtraVersion:4
LoginAdInfo LoginAds:4,LoginAdsPos:4,AttributionAds:4,AttributionAdsPos:4
GameServerInfo UserServerList*UserServerItemInfo,RegionList*RegionInfo,RecommendServerList*GameServerItemInfo,DefaultRecommend:GameServerItemInfo
RegionInfo RegionID,RegionName:4
GameServerItemInfo ServerID,RegionID,ServerIndex,ServerName:4,ServerStatus
UserServerItemInfo ServerID,RegionID,ServerIndex,ServerName:4,ServerStatus,RegionName:4,Name:4,Level,AvatarID
AccountInfo P9UID:4,UID:4
GameAddressInfo SrvURI*4,CdnHost:4,ConfigURI:4
GameResourceInfo ConfigMD5:4
GameDevInfo DevGroup*1
ClientHotInfo IsForce:3,MainifestMD5:4
ClientUpdateInfo IsForce:3,IsPrompt:3
TagItem BytesName:4,TargetName:4
GameNoticeInfo Pos,NoticeID,GameNoticeTitle:4,GameNoticeMsg:4
UserGameInfo RichUserInfo:RichUserInfo,UserBagInfo:UserBagInfo,ServerItemInfo:ServerItemInfo,UserPropInfo:UserPropInfo,TeamInfo:RichTeamInfo,WorldInfo:WorldInfo,BuildInfo:BuildInfo,MainTask:MainTaskInfo,FeatureUnlockInfo:FeatureUnlockInfo
ServerItemInfo ServerStartTime:5
UserPropInfo PropInfos*PropInfo,WorldSoftControlInfo:WorldSoftCtrlInfo`;
