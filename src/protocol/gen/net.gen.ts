// Made by scripts/protocol/generate.ts from schema/net.proto.
import type { MessageClass, Request } from '../message';

/**
 * These interfaces merge with those of ../pb and are erased at build time, so netText is the one
 * value this file leaves at runtime. The compiler does not compare the text with the types, so
 * both must change together.
 */
declare module '../pb' {
  namespace pb {
    interface HeartBeatReq extends Request<HeartBeatRsp> {
    }
    interface HeartBeatRsp {
      Head: RspHead | null;
    }
    interface GetRedDotInfoListReq extends Request<GetRedDotInfoListRsp> {
    }
    interface GetRedDotInfoListRsp {
      Head: RspHead | null;
      RedDotInfos: RedDotInfo[];
    }
    interface ClearRedDotInfoReq extends Request<ClearRedDotInfoRsp> {
      RedDotType: RED_DOT_TYPE;
    }
    interface ClearRedDotInfoRsp {
      Head: RspHead | null;
    }
    // Unlike the requests above, the broadcasts do not extend Request, so no response type is tied
    // to them.
    interface BroadcastSrvCloseConnect {
      DisconnectReason: SERVER_DISCONNECT_REASON;
      Msg: string;
    }
    interface BroadcastRedDotInfo {
      RedDotInfos: RedDotInfo[];
    }
    interface BroadcastNoticeBarMsg {
      NoticeBarMsgs: NoticeBarMsg[];
    }
    interface RedDotInfo {
      RedDotType: RED_DOT_TYPE;
      Count: number;
    }
    interface NoticeBarMsg {
      BarScene: NOTICE_BAR_SCENE_TYPE;
      IsReal: boolean;
      Content: string;
    }
  }
  interface Members {
    readonly HeartBeatReq: MessageClass<pb.HeartBeatReq>;
    readonly HeartBeatRsp: MessageClass<pb.HeartBeatRsp>;
    readonly GetRedDotInfoListReq: MessageClass<pb.GetRedDotInfoListReq>;
    readonly GetRedDotInfoListRsp: MessageClass<pb.GetRedDotInfoListRsp>;
    readonly ClearRedDotInfoReq: MessageClass<pb.ClearRedDotInfoReq>;
    readonly ClearRedDotInfoRsp: MessageClass<pb.ClearRedDotInfoRsp>;
    readonly BroadcastSrvCloseConnect: MessageClass<pb.BroadcastSrvCloseConnect>;
    readonly BroadcastRedDotInfo: MessageClass<pb.BroadcastRedDotInfo>;
    readonly BroadcastNoticeBarMsg: MessageClass<pb.BroadcastNoticeBarMsg>;
    readonly RedDotInfo: MessageClass<pb.RedDotInfo>;
    readonly NoticeBarMsg: MessageClass<pb.NoticeBarMsg>;
  }
  // Each response number is its request plus one, as with 1202 and 1203. In netText only the
  // request carries a number; a broadcast has a single number of its own.
  interface Commands {
    readonly GAME_CMD_HEARTBEAT_REQ: 1200;
    readonly GAME_CMD_HEARTBEAT_RSP: 1201;
    readonly GAME_CMD_GET_RED_DOT_INFO_LIST_REQ: 1202;
    readonly GAME_CMD_GET_RED_DOT_INFO_LIST_RSP: 1203;
    readonly GAME_CMD_CLEAR_RED_DOT_INFO_REQ: 1204;
    readonly GAME_CMD_CLEAR_RED_DOT_INFO_RSP: 1205;
    readonly BROADCAST_CMD_SRV_CLOSE_CONNECT: 50001;
    readonly BROADCAST_CMD_RED_DOT_INFO: 50002;
    readonly BROADCAST_CMD_NOTICE_BAR_MSG: 50003;
  }
}

/**
 * One message per line: name, optional =number, a space, then fields split by commas. Head:RspHead
 * is one nested message, RedDotInfos*RedDotInfo an array, and a bare name a number or enum;
 * strings carry :4 and booleans :3. HeartBeatReq spells out its key, since splitting its name at
 * the capitals would give HEART_BEAT rather than HEARTBEAT.
 */
export const netText = `
HeartBeatReq=1200=GAME_CMD_HEARTBEAT_REQ 
HeartBeatRsp Head:RspHead
GetRedDotInfoListReq=1202 
GetRedDotInfoListRsp Head:RspHead,RedDotInfos*RedDotInfo
ClearRedDotInfoReq=1204 RedDotType
ClearRedDotInfoRsp Head:RspHead
BroadcastSrvCloseConnect=50001 DisconnectReason,Msg:4
BroadcastRedDotInfo=50002 RedDotInfos*RedDotInfo
BroadcastNoticeBarMsg=50003 NoticeBarMsgs*NoticeBarMsg
RedDotInfo RedDotType,Count
NoticeBarMsg BarScene,IsReal:3,Content:4`;
