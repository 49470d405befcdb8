// Made by scripts/protocol/generate.ts from schema/base.proto.
import type { EnumOf, MessageClass } from '../message';

declare namespace enums {
  enum PATCH_UPDATE_TYPE {
    PATCH_UPDATE_LAST_LOGIN = 0,
    PATCH_UPDATE_NOTIFY_LOGIN = 1,
    PATCH_UPDATE_MUST_LOGIN = 2,
  }
  enum BASE_ERROR_CODE {
    ERR_CODE_NONE = 0,
    ERR_CODE_SERVER_DECODE = 10,
    ERR_CODE_SERVER_ENCODE = 20,
    ERR_CODE_SERVER_SERVICE_NOT_EXISTS = 30,
    ERR_CODE_SERVER_NETWORK = 40,
    ERR_CODE_SERVER_DATABASE = 41,
    ERR_CODE_SERVER_AUTH = 50,
    ERR_CODE_SERVER_BAD_PARAM = 60,
    ERR_CODE_SERVER_BUSY = 61,
    ERR_CODE_SERVER_CMD_NOT_REGISTER = 70,
    ERR_CODE_SERVER_INTERNAL_UNKNOWN = 99,
    ERR_CODE_DATA_NOT_FOUND = 404,
    ERR_CODE_CONFIG_NOT_FOUND = 101,
    ERR_CODE_CONFIG_INCORRECT = 102,
    ERR_CODE_FREQ_LIMIT = 1001,
    ERR_CODE_CONCURRENCY = 1002,
    ERR_CODE_SRV_STOPPED = 1003,
    ERR_CODE_USER_BANNED = 1004,
  }
}

declare module '../base_pb' {
  namespace base_pb {
    type PATCH_UPDATE_TYPE = enums.PATCH_UPDATE_TYPE;
    type BASE_ERROR_CODE = enums.BASE_ERROR_CODE;
    interface PacketHead {
      Cmd: number;
      Seq: number;
      Time: number;
      Opts: number;
      RKey: string;
      ClientVer: string;
      ClientIP: string;
      Mod: number;
      ReqId: string;
      Event: boolean;
      ClientRevision: string;
      FlowID: number;
      Reserved: Uint8Array;
      UID: string;
      TableID: number;
      MetaData: Record<string, string>;
      UseTrace: boolean;
      RoleID: string;
    }
    interface Packet {
      Head: PacketHead | null;
      Body: Uint8Array;
    }
    interface RspHead {
      Code: number;
      Msg: string;
      SubCode: number;
    }
    interface CustomErrorRsp {
      Head: RspHead | null;
    }
    interface InnerServiceCommonParam {
      platform: string;
      timestamp: number;
      signature: string;
      contentType: string;
      version: string;
      channel: string;
    }
    interface OamSetStatusReq {
      Status: number;
    }
    interface OamGetStatusRsp {
      Status: number;
      Ready: boolean;
    }
    interface PatchConfig {
      Version: string;
      Device: string;
      ConfigMD5: string;
      ForceUpdate: boolean;
      OnlyUpdateCode: boolean;
      PatchType: number;
      Channel: string;
    }
    interface PatchConfigAry {
      Ary: PatchConfig[];
    }
    interface RemoteResourceConfig {
      Device: string;
      MinVersion: string;
      MaxVersion: string;
      ConfigMD5: string;
      ForceUpdate: boolean;
      Channel: string;
    }
    interface RemoteResourceConfigAry {
      Ary: RemoteResourceConfig[];
    }
    interface LanguageContent {
      Lang: string;
      Content: string;
    }
    interface AppUpdateConfig {
      Device: string;
      MinVersion: string;
      PromptVersion: string;
      Version: string;
      Channel: string;
      DownloadUrl: string;
      Content: LanguageContent[];
    }
    interface AppUpdateConfigAry {
      Ary: AppUpdateConfig[];
    }
    interface ServerInfoConfig {
      IsStopped: boolean;
      GatewayAddress: string[];
      Content: LanguageContent[];
    }
    interface ServerInfoConfigAry {
      Ary: ServerInfoConfig[];
    }
    interface CDNInfoConfig {
      CdnHost: string;
      ResourcePath: string;
      ConfigPath: string;
    }
    interface CDNInfoConfigAry {
      Ary: CDNInfoConfig[];
    }
  }
  interface Members {
    readonly PATCH_UPDATE_TYPE: EnumOf<typeof enums.PATCH_UPDATE_TYPE>;
    readonly BASE_ERROR_CODE: EnumOf<typeof enums.BASE_ERROR_CODE>;
    readonly PacketHead: MessageClass<base_pb.PacketHead>;
    readonly Packet: MessageClass<base_pb.Packet>;
    readonly RspHead: MessageClass<base_pb.RspHead>;
    readonly CustomErrorRsp: MessageClass<base_pb.CustomErrorRsp>;
    readonly InnerServiceCommonParam: MessageClass<base_pb.InnerServiceCommonParam>;
    readonly OamSetStatusReq: MessageClass<base_pb.OamSetStatusReq>;
    readonly OamGetStatusRsp: MessageClass<base_pb.OamGetStatusRsp>;
    readonly PatchConfig: MessageClass<base_pb.PatchConfig>;
    readonly PatchConfigAry: MessageClass<base_pb.PatchConfigAry>;
    readonly RemoteResourceConfig: MessageClass<base_pb.RemoteResourceConfig>;
    readonly RemoteResourceConfigAry: MessageClass<base_pb.RemoteResourceConfigAry>;
    readonly LanguageContent: MessageClass<base_pb.LanguageContent>;
    readonly AppUpdateConfig: MessageClass<base_pb.AppUpdateConfig>;
    readonly AppUpdateConfigAry: MessageClass<base_pb.AppUpdateConfigAry>;
    readonly ServerInfoConfig: MessageClass<base_pb.ServerInfoConfig>;
    readonly ServerInfoConfigAry: MessageClass<base_pb.ServerInfoConfigAry>;
    readonly CDNInfoConfig: MessageClass<base_pb.CDNInfoConfig>;
    readonly CDNInfoConfigAry: MessageClass<base_pb.CDNInfoConfigAry>;
  }
}

export const baseText = `
#PATCH_UPDATE_TYPE PATCH_UPDATE_LAST_LOGIN,PATCH_UPDATE_NOTIFY_LOGIN,PATCH_UPDATE_MUST_LOGIN
#BASE_ERROR_CODE ERR_CODE_NONE,ERR_CODE_SERVER_DECODE=10,ERR_CODE_SERVER_ENCODE=20,ERR_CODE_SERVER_SERVICE_NOT_EXISTS=30,ERR_CODE_SERVER_NETWORK=40,ERR_CODE_SERVER_DATABASE,ERR_CODE_SERVER_AUTH=50,ERR_CODE_SERVER_BAD_PARAM=60,ERR_CODE_SERVER_BUSY,ERR_CODE_SERVER_CMD_NOT_REGISTER=70,ERR_CODE_SERVER_INTERNAL_UNKNOWN=99,ERR_CODE_DATA_NOT_FOUND=404,ERR_CODE_CONFIG_NOT_FOUND=101,ERR_CODE_CONFIG_INCORRECT,ERR_CODE_FREQ_LIMIT=1001,ERR_CODE_CONCURRENCY,ERR_CODE_SRV_STOPPED,ERR_CODE_USER_BANNED
PacketHead Cmd,Seq,Time:5,Opts:5,RKey@10:4,ClientVer:4,ClientIP:4,Mod,ReqId:4,Event:3,ClientRevision:4,FlowID:6,Reserved:7,UID@20:4,TableID,MetaData%4:4,UseTrace:3,RoleID:4
Packet Head:PacketHead,Body:7
RspHead Code,Msg:4,SubCode
CustomErrorRsp Head:RspHead
InnerServiceCommonParam platform:4,timestamp:5,signature:4,contentType:4,version:4,channel:4
OamSetStatusReq Status
OamGetStatusRsp Status,Ready:3
PatchConfig Version:4,Device:4,ConfigMD5:4,ForceUpdate:3,OnlyUpdateCode:3,PatchType,Channel:4
PatchConfigAry Ary*PatchConfig
RemoteResourceConfig Device:4,MinVersion:4,MaxVersion:4,ConfigMD5:4,ForceUpdate:3,Channel:4
RemoteResourceConfigAry Ary*RemoteResourceConfig
LanguageContent Lang:4,Content:4
AppUpdateConfig Device:4,MinVersion:4,PromptVersion:4,Version:4,Channel:4,DownloadUrl:4,Content*LanguageContent
AppUpdateConfigAry Ary*AppUpdateConfig
ServerInfoConfig IsStopped:3,GatewayAddress*4,Content*LanguageContent
ServerInfoConfigAry Ary*ServerInfoConfig
CDNInfoConfig CdnHost:4,ResourcePath:4,ConfigPath:4
CDNInfoConfigAry Ary*CDNInfoConfig`;
