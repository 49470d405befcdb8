// Made by scripts/protocol/generate.ts from schema/midplat.proto.
import type { EnumOf, MessageClass, Request } from '../message';

/**
 * These enums are ambient, so they exist for the type checker only and create no object at run
 * time. Code here may name them in type positions, as `typeof enums.OSType` does, but reading
 * `enums.OSType.OSTypeIOS` as a value would throw a ReferenceError. The names and numbers are
 * repeated in `midplatText`, and nothing in the type system compares the two, so a change to one
 * side must be matched on the other.
 */
declare namespace enums {
  enum OSType {
    OSTypeNone = 0,
    OSTypeIOS = 1,
    OSTypeAndroid = 2,
    OSTypeMac = 3,
    OSTypeWindows = 4,
    OSTypeLinux = 5,
  }
  enum RecordType {
    RecordTypeNone = 0,
    RecordTypeAppInfo = 1,
    RecordTypeDeviceInfo = 2,
    RecordTypeRuntimeInfo = 3,
    RecordTypeNetworkEvent = 4,
    RecordTypeNetworkStat = 5,
    RecordTypeAppEvent = 6,
  }
  // The only enum here with a negative member. Code that treats every nonzero result as accepted,
  // or uses the value as an array index, would mishandle -1. Its text entry spells out
  // `DeviceVerifyReject=-1` because counting on from DeviceVerifyResultUpdate would give 3.
  enum DeviceVerifyResult {
    DeviceVerifyResultNone = 0,
    DeviceVerifyResultNew = 1,
    DeviceVerifyResultUpdate = 2,
    DeviceVerifyReject = -1,
  }
  enum NetworkType {
    NetworkTypeNone = 0,
    NetworkTypeWifi = 1,
    NetworkTypeWire = 2,
    NetworkTypeMobile = 3,
  }
  enum NetworkDetectFreq {
    NetworkDetectFreqNone = 0,
    NetworkDetectFreqOnce = 1,
    NetworkDetectFreqStartup = 2,
    NetworkDetectFreqFocus = 3,
    NetworkDetectFreqTimer = 4,
  }
  // The tens digit groups the probes by protocol: 2x is TCP, 3x is KCP and 4x is HTTP, with single
  // entries at 10 and 50. The text gives a number only where a group starts, so
  // `DetectTypeHTTPHead=40,DetectTypeHTTPGet,DetectTypeHTTPPost` counts on to 40, 41, 42.
  // Inserting a name in the middle of a group there would shift the later ones.
  enum NetworkDetectType {
    DetectTypeNone = 0,
    DetectTypeICMPPing = 10,
    DetectTypeTCPConnect = 20,
    DetectTypeTCPData = 21,
    DetectTypeKCPConnect = 30,
    DetectTypeKCPData = 31,
    DetectTypeHTTPHead = 40,
    DetectTypeHTTPGet = 41,
    DetectTypeHTTPPost = 42,
    DetectTypeDNSResolve = 50,
  }
  enum DataEncodeType {
    DataEncodeTypeNone = 0,
    DataEncodeTypeRaw = 1,
    DataEncodeTypeBase64 = 2,
    DataEncodeTypeHex = 3,
  }
  enum AppEventType {
    AppEventTypeNone = 0,
    AppEventTypeMetric = 1,
    AppEventTypeError = 2,
    AppEventTypeSuccess = 3,
    AppEventTypeTag = 4,
  }
  // The text form shortens these members to `_INIT,_VALID,_OVERRIDE,_UNINSTALL`; putting the enum
  // name in front of each gives the names declared here, so `PMS_STATUS` plus `_VALID` is
  // PMS_STATUS_VALID. Renaming the enum therefore renames these members too. The numbers are not a
  // scale: a test for `>= PMS_STATUS_VALID` also accepts PMS_STATUS_UNINSTALL.
  enum PMS_STATUS {
    PMS_STATUS_INIT = 0,
    PMS_STATUS_VALID = 1,
    PMS_STATUS_OVERRIDE = 2,
    PMS_STATUS_UNINSTALL = 3,
  }
  enum PMS_PUSH_TYPE {
    PMS_PUSH_TYPE_INIT = 0,
    PMS_PUSH_TYPE_FCM = 1,
    PMS_PUSH_TYPE_APN = 2,
    PMS_PUSH_TYPE_HUAWEI = 3,
    PMS_PUSH_TYPE_AMAZON = 4,
  }
  // INIT is 1 here because NONE takes zero, unlike the other enums with an INIT member, where INIT
  // is 0. A check for "not yet started" that compares with zero would miss PMS_TASK_STATUS_INIT.
  enum PMS_TASK_STATUS {
    PMS_TASK_STATUS_NONE = 0,
    PMS_TASK_STATUS_INIT = 1,
    PMS_TASK_STATUS_STARTED = 2,
    PMS_TASK_STATUS_DONE = 3,
  }
  // Zero means success here, so a truthy value is a failure. The members do not begin with the
  // full enum name, which ends in RESULT, and so the text lists them in full instead of using the
  // leading underscore form.
  enum PMS_MSG_SEND_RESULT {
    PMS_MSG_SEND_SUCCESS = 0,
    PMS_MSG_SEND_FAIL = 1,
    PMS_MSG_SEND_TOKEN_NOT_FOUND = 2,
    PMS_MSG_SEND_PARAM_ERROR = 3,
    PMS_MSG_SEND_DNT = 4,
  }
  // Success is 200 and zero is a separate None value, so this cannot be tested like
  // PMS_MSG_SEND_RESULT, where zero is success. In the text NotFound has no number of its own: it
  // follows Forbidden=403 and so becomes 404.
  enum InnerServiceErrorCode {
    InnerServiceErrorCodeNone = 0,
    InnerServiceErrorCodeOK = 200,
    InnerServiceErrorCodeBadRequest = 400,
    InnerServiceErrorCodeForbidden = 403,
    InnerServiceErrorCodeNotFound = 404,
    InnerServiceErrorCodeInternal = 500,
  }
  enum UserGender {
    UserGenderUnknown = 0,
    UserGenderMale = 1,
    UserGenderFemale = 2,
  }
  enum CancelSubType {
    CancelSubInit = 0,
    CancelSubRevoke = 1,
    CancelSubRefund = 2,
  }
  // The numbers do not line up with PPB_ORDER_STATE, although both describe a purchase: 2 is
  // Canceled here but PURCHASED there, and a refund is 4 here but 6 there. Convert between them by
  // name, never by passing the number across.
  enum PurchaseState {
    PurchaseStateInit = 0,
    PurchaseStatePurchased = 1,
    PurchaseStateCanceled = 2,
    PurchaseStatePending = 3,
    PurchaseStateRefund = 4,
  }
  // Success is 10000 and zero is only the initial value, so a zero test does not detect success.
  // The text restarts the count at `AliPayErrorDoFail=40004` because 40003 is unused; without that
  // number DoFail and the two members after it would each come out one too low.
  enum AliPayErrorCode {
    AliPayErrorInit = 0,
    AliPayErrorSuccess = 10000,
    AliPayErrorService = 20000,
    AliPayErrorAuth = 20001,
    AliPayErrorParameterMiss = 40001,
    AliPayErrorParameterInvalid = 40002,
    AliPayErrorDoFail = 40004,
    AliPayCallLimit = 40005,
    AliPayErrorPermissions = 40006,
  }
  // The members are not in numeric order, and none is one more than the member before it, so in
  // the text each one after FBErrInit carries an explicit number. There is no success member: zero
  // is FBErrInit.
  enum FBErrorCode {
    FBErrInit = 0,
    FBErrPermissions = 200,
    FBErrParameter = 100,
    FBErrSession = 459,
    FBErrSessionKey = 102,
    FBErrCannotCall = 240,
    FBErrToken = 190,
    FBErrDisallowed = 368,
    FBErrAccessLevel = 270,
    FBErrCredits = 1151,
    FBErrUserNotVisible = 210,
  }
  // Zero is the success value. The run from 21002 to 21010 is written in the text with a number on
  // its first member only, so the order of those names decides their codes: AppleSubExpired is
  // four places after 21002 and gets 21006. The value 21001 has no member.
  enum AppleStatus {
    AppleStatusOK = 0,
    AppleNotUsingPost = 21000,
    AppleReceiptMalformedOrServiceIssue = 21002,
    AppleReceiptNotAuthenticated = 21003,
    AppleSecretNotMatch = 21004,
    AppleServerUnableProvide = 21005,
    AppleSubExpired = 21006,
    AppleReceiptTest2Production = 21007,
    AppleReceiptProduction2Test = 21008,
    AppleInternal = 21009,
    AppleAccountDeleted = 21010,
  }
  // Zero is success. Some numbers also occur in AliPayErrorCode with another meaning, for example
  // 40001 is WxErrAppSecret here and AliPayErrorParameterMiss there, so a logged or stored code is
  // ambiguous unless the provider is kept with it.
  enum WxError {
    WxErrSuccess = 0,
    WxErrPost = 1003,
    WxErrAppSecret = 40001,
    WxErrGrantType = 40002,
    WxErrOpenID = 40003,
    WxErrAppID = 40013,
    WxErrAccessToken = 40014,
    WxErrInvalidCode = 40029,
    WxErrRefreshToken = 40030,
  }
  enum GrayMethodType {
    GrayMethodInit = 0,
    GrayMethodLogin = 1,
    GrayMethodPay = 2,
    GrayMethodFriend = 3,
  }
  // There are more than two states: RETAIN is distinct from both ONLINE and OFFLINE, so "not
  // ONLINE" must not be read as OFFLINE.
  enum ONLINE_STATUS {
    ONLINE_STATUS_INIT = 0,
    ONLINE_STATUS_ONLINE = 1,
    ONLINE_STATUS_RETAIN = 2,
    ONLINE_STATUS_OFFLINE = 3,
  }
  enum DB_TYPE {
    DB_INIT = 0,
    DB_MYSQL = 1,
    DB_REDIS = 2,
  }
  enum DIRTY_TYPE {
    DIRTY_INIT = 0,
    DIRTY_UIC = 1,
    DIRTY_FILE_NODE = 2,
    DIRTY_FILE_STRING = 3,
  }
  // ConsumptionYet is 1, so a truthiness test is true for it as well as for ConsumptionConsumed.
  // Compare with the exact member.
  enum ConsumptionState {
    ConsumptionInit = 0,
    ConsumptionYet = 1,
    ConsumptionConsumed = 2,
  }
  enum PurchaseType {
    PurchaseTypeInit = 0,
    PurchaseTypeTest = 1,
    PurchaseTypePromo = 2,
    PurchaseTypeRewarded = 3,
    PurchaseTypePrd = 4,
  }
  // Only the zero member carries the full enum name, and the text mixes both forms accordingly:
  // `_INIT` for PLS_LOGIN_MODE_INIT, then `PLS_LOGIN_V1` and the rest in full. Protobuf enum
  // members share the scope around their enum, so this zero member could not also be called
  // PLS_LOGIN_INIT, which PLS_LOGIN_TYPE uses.
  enum PLS_LOGIN_MODE {
    PLS_LOGIN_MODE_INIT = 0,
    PLS_LOGIN_V1 = 1,
    PLS_LOGIN_V2 = 2,
    PLS_LOGIN_V3 = 3,
    PLS_LOGIN_V4 = 4,
  }
  enum NetworkProto {
    NetworkProtoNone = 0,
    NetworkProtoTCP = 1,
    NetworkProtoUDP = 2,
    NetworkProtoHTTP = 3,
    NetworkProtoKCP = 4,
    NetworkProtoWs = 5,
  }
  enum PLS_LOGIN_TYPE {
    PLS_LOGIN_INIT = 0,
    PLS_LOGIN_GUEST = 1,
    PLS_LOGIN_WX = 2,
    PLS_LOGIN_ALIPAY = 3,
    PLS_LOGIN_FB = 4,
    PLS_LOGIN_APPLE = 5,
    PLS_LOGIN_CORVEL = 6,
  }
  enum MSG_TYPE {
    MSG_TYPE_INIT = 0,
    MSG_TYPE_TXT = 1,
    MSG_TYPE_IMG = 2,
    MSG_TYPE_VOICE = 3,
  }
  enum FORWARD_TYPE {
    FORWARD_TYPE_INIT = 0,
    FORWARD_TYPE_USER = 1,
    FORWARD_TYPE_ROOM = 2,
    FORWARD_TYPE_BROADCAST = 3,
  }
  enum ROOM_TYPE {
    ROOM_TYPE_INIT = 0,
    ROOM_TYPE_PERMANENT = 1,
    ROOM_TYPE_TEMPORARY = 2,
  }
  enum PIM_VERSION {
    PIM_VERSION_INIT = 0,
    PIM_VERSION_OLD = 1,
    PIM_VERSION_V2 = 2,
  }
  // PPB_PAY_TEST sits apart at 100, so values cannot be checked with a simple 0 to 5 range, and a
  // real channel added after PPB_PAY_CORVEL can take 6 without moving it.
  enum PPB_PAY_TYPE {
    PPB_PAY_INIT = 0,
    PPB_PAY_ANDROID = 1,
    PPB_PAY_IOS = 2,
    PPB_PAY_CODA_PAY = 3,
    PPB_PAY_CODA_SHOP = 4,
    PPB_PAY_CORVEL = 5,
    PPB_PAY_TEST = 100,
  }
  // The order of the numbers is not the progress of an order. CANCEL and REFUND are higher than
  // FINISH, so `state >= PPB_ORDER_FINISH` would also match cancelled and refunded orders.
  enum PPB_ORDER_STATE {
    PPB_ORDER_INIT = 0,
    PPB_ORDER_CREATE = 1,
    PPB_ORDER_PURCHASED = 2,
    PPB_ORDER_FINISH = 3,
    PPB_ORDER_KNOWN = 4,
    PPB_ORDER_CANCEL = 5,
    PPB_ORDER_REFUND = 6,
  }
  // FAIL is higher than SUCCESS, so a comparison such as `>= PPB_SHIP_SUCCESS` would count a
  // failed shipment as shipped.
  enum PPB_SHIP_STATE {
    PPB_SHIP_INIT = 0,
    PPB_SHIP_CALL = 1,
    PPB_SHIP_SUCCESS = 2,
    PPB_SHIP_FAIL = 3,
  }
  enum PPB_PURCHASE_TYPE {
    PPB_PURCHASE_INIT = 0,
    PPB_PURCHASE_TEST = 1,
    PPB_PURCHASE_PROMO = 2,
    PPB_PURCHASE_REWARDED = 3,
    PPB_PURCHASE_PRD = 4,
  }
  enum FB_TYPE {
    FB_TYPE_INIT = 0,
    FB_TYPE_APP = 1,
    FB_TYPE_GAME = 2,
  }
  enum PTS_MESSAGE_TYPE {
    PTS_MESSAGE_INIT = 0,
    PTS_MESSAGE_INVITE = 1,
  }
  enum IP_RESOLVE_TYPE {
    IP_RESOLVE_INIT = 0,
    IP_RESOLVE_GEOIP = 1,
    IP_RESOLVE_AWIP = 2,
  }
}

/**
 * This block augments the `midplat_pb` module instead of declaring a new one, so importers of that
 * module see these types without importing this file. It adds two things: types inside the
 * `midplat_pb` namespace, and entries in `Members` that describe the matching run-time values. The
 * relative path is resolved from this file's folder, so moving the file means changing it.
 */
declare module '../midplat_pb' {
  namespace midplat_pb {
    // Each alias supplies only the type of an enum. It does not bring the members along, so a
    // value such as OSTypeIOS has to come from the entry of the same name in `Members`.
    type OSType = enums.OSType;
    type RecordType = enums.RecordType;
    type DeviceVerifyResult = enums.DeviceVerifyResult;
    type NetworkType = enums.NetworkType;
    type NetworkDetectFreq = enums.NetworkDetectFreq;
    type NetworkDetectType = enums.NetworkDetectType;
    type DataEncodeType = enums.DataEncodeType;
    type AppEventType = enums.AppEventType;
    type PMS_STATUS = enums.PMS_STATUS;
    type PMS_PUSH_TYPE = enums.PMS_PUSH_TYPE;
    type PMS_TASK_STATUS = enums.PMS_TASK_STATUS;
    type PMS_MSG_SEND_RESULT = enums.PMS_MSG_SEND_RESULT;
    type InnerServiceErrorCode = enums.InnerServiceErrorCode;
    type UserGender = enums.UserGender;
    type CancelSubType = enums.CancelSubType;
    type PurchaseState = enums.PurchaseState;
    type AliPayErrorCode = enums.AliPayErrorCode;
    type FBErrorCode = enums.FBErrorCode;
    type AppleStatus = enums.AppleStatus;
    type WxError = enums.WxError;
    type GrayMethodType = enums.GrayMethodType;
    type ONLINE_STATUS = enums.ONLINE_STATUS;
    type DB_TYPE = enums.DB_TYPE;
    type DIRTY_TYPE = enums.DIRTY_TYPE;
    type ConsumptionState = enums.ConsumptionState;
    type PurchaseType = enums.PurchaseType;
    type PLS_LOGIN_MODE = enums.PLS_LOGIN_MODE;
    type NetworkProto = enums.NetworkProto;
    type PLS_LOGIN_TYPE = enums.PLS_LOGIN_TYPE;
    type MSG_TYPE = enums.MSG_TYPE;
    type FORWARD_TYPE = enums.FORWARD_TYPE;
    type ROOM_TYPE = enums.ROOM_TYPE;
    type PIM_VERSION = enums.PIM_VERSION;
    type PPB_PAY_TYPE = enums.PPB_PAY_TYPE;
    type PPB_ORDER_STATE = enums.PPB_ORDER_STATE;
    type PPB_SHIP_STATE = enums.PPB_SHIP_STATE;
    type PPB_PURCHASE_TYPE = enums.PPB_PURCHASE_TYPE;
    type FB_TYPE = enums.FB_TYPE;
    type PTS_MESSAGE_TYPE = enums.PTS_MESSAGE_TYPE;
    type IP_RESOLVE_TYPE = enums.IP_RESOLVE_TYPE;
    // Requests with a `Base` field carry the platform and access token through this type.
    // PIMRecvMsgReq, PIMLogoutReq, PIMSrvSendMsgReq and PIMSrvUpdateMsgReq have their own
    // `Platform` string instead and no token field, so the two kinds cannot be filled in by the
    // same code.
    interface PIMReqBase {
      Platform: string;
      AccessToken: string;
    }
    // The type argument of `Request` ties a request to its response type, here PIMEnterRoomRsp.
    // That link exists in the types alone: the line for this message in `midplatText` lists only
    // Base and RID. Requests declared without `extends Request`, such as PIMLogoutReq and
    // PIMReConnReq, name no response type.
    interface PIMEnterRoomReq extends Request<PIMEnterRoomRsp> {
      Base: PIMReqBase | null;
      RID: string;
    }
    interface PIMEnterRoomRsp {
      /**
       * In these interfaces a single nested message may be null and has to be checked before use,
       * while lists, strings, numbers and booleans are not nullable. RspHead comes from `base_pb`
       * through a type import, which adds no run-time dependency here.
       */
      Head: import('../base_pb').base_pb.RspHead | null;
      RID: string;
      MsgList: PIMChatMsg[];
    }
    interface PIMLeaveRoomReq extends Request<PIMLeaveRoomRsp> {
      Base: PIMReqBase | null;
      RID: string;
    }
    interface PIMLeaveRoomRsp {
      Head: import('../base_pb').base_pb.RspHead | null;
      RID: string;
    }
    interface PIMSendMsgReq extends Request<PIMSendMsgRsp> {
      Base: PIMReqBase | null;
      Msg: PIMChatMsg | null;
    }
    interface PIMSendMsgRsp {
      Head: import('../base_pb').base_pb.RspHead | null;
      Msg: PIMChatMsg | null;
      /**
       * Null when the response carries no mute details, so check it before reading BanTTL or
       * Reason.
       */
      Mute: PIMMuteInfo | null;
    }
    interface PIMRecvMsgPacket {
      Head: import('../base_pb').base_pb.RspHead | null;
      MsgList: PIMChatMsg[];
    }
    interface PIMLoginReq extends Request<PIMLoginRsp> {
      Base: PIMReqBase | null;
    }
    interface PIMLoginRsp {
      Head: import('../base_pb').base_pb.RspHead | null;
      MsgList: PIMChatMsg[];
      Mute: PIMMuteInfo | null;
    }
    // Carries acknowledgements and room IDs along with the base data, and its response has the
    // same shape as PIMLoginRsp. TypeScript compares shapes, so it will not object if one of those
    // two responses is used in place of the other.
    interface PIMHeartBeatReq extends Request<PIMHeartBeatRsp> {
      Base: PIMReqBase | null;
      AckList: PIMMsgAck[];
      RoomList: string[];
    }
    interface PIMHeartBeatRsp {
      Head: import('../base_pb').base_pb.RspHead | null;
      MsgList: PIMChatMsg[];
      Mute: PIMMuteInfo | null;
    }
    interface PIMRecvMsgReq {
      Platform: string;
      Msg: PIMChatMsg | null;
      HighPriority: boolean;
    }
    interface PIMLogoutReq {
      Platform: string;
      UID: string;
    }
    interface PIMBroadcastUser {
      UID: string;
      SendIdx: number;
    }
    // Despite their singular names, `Msg` and `User` are both lists, as the `*` in their text
    // entries shows. `Msg` is a single nullable message in PIMSendMsgReq and PIMRecvMsgReq, so
    // code cannot be shared between them unchanged.
    interface PIMBroadcastReq {
      Msg: PIMChatMsg[];
      User: PIMBroadcastUser[];
      UpdateMessageList: number[];
    }
    // Keeps an update's target and its new content together as one list element. Both halves can
    // be null independently, so a pair taken from `UpdateList` needs two checks.
    interface PIMReConnUpdatePair {
      Update: PIMUpdateInfo | null;
      Content: PIMUpdateContent | null;
    }
    interface PIMReConnReq {
      Base: PIMReqBase | null;
      MsgList: PIMChatMsg[];
      RoomList: string[];
      UpdateList: PIMReConnUpdatePair[];
    }
    // Differs from PIMSendMsgReq in having a plain `Platform` in place of `Base`, plus two flags.
    // Its response has the same fields as PIMSendMsgRsp, so a handler for Head, Msg and Mute can
    // accept either.
    interface PIMSrvSendMsgReq extends Request<PIMSrvSendMsgRsp> {
      Platform: string;
      Msg: PIMChatMsg | null;
      UseMute: boolean;
      HighPriority: boolean;
    }
    interface PIMSrvSendMsgRsp {
      Head: import('../base_pb').base_pb.RspHead | null;
      Msg: PIMChatMsg | null;
      Mute: PIMMuteInfo | null;
    }
    interface PIMSrvUpdateMsgReq {
      Platform: string;
      Update: PIMUpdateInfo | null;
      Content: PIMUpdateContent | null;
    }
    interface PIMUpdateMsgReq {
      Base: PIMReqBase | null;
      Update: PIMUpdateInfo | null;
      Content: PIMUpdateContent | null;
    }
    interface ServerInfo {
      IsPause: boolean;
      Content: string;
    }
    // The versions are strings, and comparing them with `<` goes character by character: "1.10.0"
    // sorts before "1.9.0". Split them into numbers before deciding whether an update is needed.
    interface AppUpdateInfo {
      PromptVersion: string;
      Content: string;
      ForceMinVersion: string;
      ForceVersion: string;
      Version: string;
      DownloadUrl: string;
      ForceUpdate: boolean;
    }
    interface PatchInfo {
      ConfigMD5: string;
      ForceUpdate: boolean;
      OnlyUpdateCode: boolean;
      PatchType: number;
    }
    // Both fields also occur in PatchInfo with the same types, so a PatchInfo value is accepted
    // wherever this type is expected.
    interface RemoteResourceInfo {
      ConfigMD5: string;
      ForceUpdate: boolean;
    }
    // `Content` and `Ext` are raw bytes and must be decoded before display, unlike the string
    // `Content` of ServerInfo. `Type`, `FType` and `GameMsgType` are plain numbers and not linked
    // to any enum above, so the compiler accepts any value in them.
    interface PIMChatMsg {
      Type: number;
      FType: number;
      SrcUID: string;
      Target: string;
      Content: Uint8Array;
      Ext: Uint8Array;
      SendTime: number;
      /**
       * A JavaScript number holds integers exactly only up to 9007199254740991; two larger IDs
       * could compare equal. The same limit applies to PIMMsgAck.ID and PIMUpdateInfo.MsgID, whose
       * text entries have the same type code, 6.
       */
      ID: number;
      GameMsgType: number;
      LinkedID: string;
      UpdateTime: number;
    }
    interface PIMMsgAck {
      FType: number;
      Src: string;
      ID: number;
    }
    interface PIMUpdateInfo {
      GameType: number;
      LinkedID: string;
      FType: number;
      Target: string;
      MsgID: number;
    }
    interface PIMUpdateContent {
      MType: number;
      Content: Uint8Array;
      Ext: Uint8Array;
    }
    // Neither these types nor the text entry states a unit for the two time fields, so confirm it
    // with the sender before comparing them with `Date.now()`, which is in milliseconds.
    interface PIMMuteInfo {
      BanTTL: number;
      BanExpired: number;
      Reason: number;
    }
    interface ClientLogTask {
      TaskID: number;
      BeginTime: number;
      EndTime: number;
    }
  }
  // Describes the run-time side of the module: one entry for each enum and message, under the same
  // name as its type. The entries are promises to the compiler and create nothing, so a name
  // listed here with no line in `midplatText` would still compile.
  interface Members {
    /**
     * `typeof` is needed because `enums.OSType` in a type position means one of its values, while
     * `EnumOf` is given the type of the whole enum object with its member names.
     */
    readonly OSType: EnumOf<typeof enums.OSType>;
    readonly RecordType: EnumOf<typeof enums.RecordType>;
    readonly DeviceVerifyResult: EnumOf<typeof enums.DeviceVerifyResult>;
    readonly NetworkType: EnumOf<typeof enums.NetworkType>;
    readonly NetworkDetectFreq: EnumOf<typeof enums.NetworkDetectFreq>;
    readonly NetworkDetectType: EnumOf<typeof enums.NetworkDetectType>;
    readonly DataEncodeType: EnumOf<typeof enums.DataEncodeType>;
    readonly AppEventType: EnumOf<typeof enums.AppEventType>;
    readonly PMS_STATUS: EnumOf<typeof enums.PMS_STATUS>;
    readonly PMS_PUSH_TYPE: EnumOf<typeof enums.PMS_PUSH_TYPE>;
    readonly PMS_TASK_STATUS: EnumOf<typeof enums.PMS_TASK_STATUS>;
    readonly PMS_MSG_SEND_RESULT: EnumOf<typeof enums.PMS_MSG_SEND_RESULT>;
    readonly InnerServiceErrorCode: EnumOf<typeof enums.InnerServiceErrorCode>;
    readonly UserGender: EnumOf<typeof enums.UserGender>;
    readonly CancelSubType: EnumOf<typeof enums.CancelSubType>;
    readonly PurchaseState: EnumOf<typeof enums.PurchaseState>;
    readonly AliPayErrorCode: EnumOf<typeof enums.AliPayErrorCode>;
    readonly FBErrorCode: EnumOf<typeof enums.FBErrorCode>;
    readonly AppleStatus: EnumOf<typeof enums.AppleStatus>;
    readonly WxError: EnumOf<typeof enums.WxError>;
    readonly GrayMethodType: EnumOf<typeof enums.GrayMethodType>;
    readonly ONLINE_STATUS: EnumOf<typeof enums.ONLINE_STATUS>;
    readonly DB_TYPE: EnumOf<typeof enums.DB_TYPE>;
    readonly DIRTY_TYPE: EnumOf<typeof enums.DIRTY_TYPE>;
    readonly ConsumptionState: EnumOf<typeof enums.ConsumptionState>;
    readonly PurchaseType: EnumOf<typeof enums.PurchaseType>;
    readonly PLS_LOGIN_MODE: EnumOf<typeof enums.PLS_LOGIN_MODE>;
    readonly NetworkProto: EnumOf<typeof enums.NetworkProto>;
    readonly PLS_LOGIN_TYPE: EnumOf<typeof enums.PLS_LOGIN_TYPE>;
    readonly MSG_TYPE: EnumOf<typeof enums.MSG_TYPE>;
    readonly FORWARD_TYPE: EnumOf<typeof enums.FORWARD_TYPE>;
    readonly ROOM_TYPE: EnumOf<typeof enums.ROOM_TYPE>;
    readonly PIM_VERSION: EnumOf<typeof enums.PIM_VERSION>;
    readonly PPB_PAY_TYPE: EnumOf<typeof enums.PPB_PAY_TYPE>;
    readonly PPB_ORDER_STATE: EnumOf<typeof enums.PPB_ORDER_STATE>;
    readonly PPB_SHIP_STATE: EnumOf<typeof enums.PPB_SHIP_STATE>;
    readonly PPB_PURCHASE_TYPE: EnumOf<typeof enums.PPB_PURCHASE_TYPE>;
    readonly FB_TYPE: EnumOf<typeof enums.FB_TYPE>;
    readonly PTS_MESSAGE_TYPE: EnumOf<typeof enums.PTS_MESSAGE_TYPE>;
    readonly IP_RESOLVE_TYPE: EnumOf<typeof enums.IP_RESOLVE_TYPE>;
    /**
     * Messages pass their interface directly, without `typeof`, since an interface has no value to
     * take the type of.
     */
    readonly PIMReqBase: MessageClass<midplat_pb.PIMReqBase>;
    readonly PIMEnterRoomReq: MessageClass<midplat_pb.PIMEnterRoomReq>;
    readonly PIMEnterRoomRsp: MessageClass<midplat_pb.PIMEnterRoomRsp>;
    readonly PIMLeaveRoomReq: MessageClass<midplat_pb.PIMLeaveRoomReq>;
    readonly PIMLeaveRoomRsp: MessageClass<midplat_pb.PIMLeaveRoomRsp>;
    readonly PIMSendMsgReq: MessageClass<midplat_pb.PIMSendMsgReq>;
    readonly PIMSendMsgRsp: MessageClass<midplat_pb.PIMSendMsgRsp>;
    readonly PIMRecvMsgPacket: MessageClass<midplat_pb.PIMRecvMsgPacket>;
    readonly PIMLoginReq: MessageClass<midplat_pb.PIMLoginReq>;
    readonly PIMLoginRsp: MessageClass<midplat_pb.PIMLoginRsp>;
    readonly PIMHeartBeatReq: MessageClass<midplat_pb.PIMHeartBeatReq>;
    readonly PIMHeartBeatRsp: MessageClass<midplat_pb.PIMHeartBeatRsp>;
    readonly PIMRecvMsgReq: MessageClass<midplat_pb.PIMRecvMsgReq>;
    readonly PIMLogoutReq: MessageClass<midplat_pb.PIMLogoutReq>;
    readonly PIMBroadcastUser: MessageClass<midplat_pb.PIMBroadcastUser>;
    readonly PIMBroadcastReq: MessageClass<midplat_pb.PIMBroadcastReq>;
    readonly PIMReConnUpdatePair: MessageClass<midplat_pb.PIMReConnUpdatePair>;
    readonly PIMReConnReq: MessageClass<midplat_pb.PIMReConnReq>;
    readonly PIMSrvSendMsgReq: MessageClass<midplat_pb.PIMSrvSendMsgReq>;
    readonly PIMSrvSendMsgRsp: MessageClass<midplat_pb.PIMSrvSendMsgRsp>;
    readonly PIMSrvUpdateMsgReq: MessageClass<midplat_pb.PIMSrvUpdateMsgReq>;
    readonly PIMUpdateMsgReq: MessageClass<midplat_pb.PIMUpdateMsgReq>;
    readonly ServerInfo: MessageClass<midplat_pb.ServerInfo>;
    readonly AppUpdateInfo: MessageClass<midplat_pb.AppUpdateInfo>;
    readonly PatchInfo: MessageClass<midplat_pb.PatchInfo>;
    readonly RemoteResourceInfo: MessageClass<midplat_pb.RemoteResourceInfo>;
    readonly PIMChatMsg: MessageClass<midplat_pb.PIMChatMsg>;
    readonly PIMMsgAck: MessageClass<midplat_pb.PIMMsgAck>;
    readonly PIMUpdateInfo: MessageClass<midplat_pb.PIMUpdateInfo>;
    readonly PIMUpdateContent: MessageClass<midplat_pb.PIMUpdateContent>;
    readonly PIMMuteInfo: MessageClass<midplat_pb.PIMMuteInfo>;
    readonly ClientLogTask: MessageClass<midplat_pb.ClientLogTask>;
  }
}

/**
 * One line describes one type. `#` starts an enum, whose members count up from 0 or from the last
 * `=` number. Other lines are messages: `:` marks a single field and `*` a list, followed by a
 * message name or a type code. Compared with the interfaces, 3 is boolean, 4 string, 7 Uint8Array,
 * and 5, 6 or no code is number. Messages may be named before their own line, and RspHead has no
 * line here, so names cannot be resolved while reading downwards. The string begins with a line
 * break, and a comment placed inside it would become data.
 */
export const midplatText = `
#OSType OSTypeNone,OSTypeIOS,OSTypeAndroid,OSTypeMac,OSTypeWindows,OSTypeLinux
#RecordType RecordTypeNone,RecordTypeAppInfo,RecordTypeDeviceInfo,RecordTypeRuntimeInfo,RecordTypeNetworkEvent,RecordTypeNetworkStat,RecordTypeAppEvent
#DeviceVerifyResult DeviceVerifyResultNone,DeviceVerifyResultNew,DeviceVerifyResultUpdate,DeviceVerifyReject=-1
#NetworkType NetworkTypeNone,NetworkTypeWifi,NetworkTypeWire,NetworkTypeMobile
#NetworkDetectFreq NetworkDetectFreqNone,NetworkDetectFreqOnce,NetworkDetectFreqStartup,NetworkDetectFreqFocus,NetworkDetectFreqTimer
#NetworkDetectType DetectTypeNone,DetectTypeICMPPing=10,DetectTypeTCPConnect=20,DetectTypeTCPData,DetectTypeKCPConnect=30,DetectTypeKCPData,DetectTypeHTTPHead=40,DetectTypeHTTPGet,DetectTypeHTTPPost,DetectTypeDNSResolve=50
#DataEncodeType DataEncodeTypeNone,DataEncodeTypeRaw,DataEncodeTypeBase64,DataEncodeTypeHex
#AppEventType AppEventTypeNone,AppEventTypeMetric,AppEventTypeError,AppEventTypeSuccess,AppEventTypeTag
#PMS_STATUS _INIT,_VALID,_OVERRIDE,_UNINSTALL
#PMS_PUSH_TYPE _INIT,_FCM,_APN,_HUAWEI,_AMAZON
#PMS_TASK_STATUS _NONE,_INIT,_STARTED,_DONE
#PMS_MSG_SEND_RESULT PMS_MSG_SEND_SUCCESS,PMS_MSG_SEND_FAIL,PMS_MSG_SEND_TOKEN_NOT_FOUND,PMS_MSG_SEND_PARAM_ERROR,PMS_MSG_SEND_DNT
#InnerServiceErrorCode InnerServiceErrorCodeNone,InnerServiceErrorCodeOK=200,InnerServiceErrorCodeBadRequest=400,InnerServiceErrorCodeForbidden=403,InnerServiceErrorCodeNotFound,InnerServiceErrorCodeInternal=500
#UserGender UserGenderUnknown,UserGenderMale,UserGenderFemale
#CancelSubType CancelSubInit,CancelSubRevoke,CancelSubRefund
#PurchaseState PurchaseStateInit,PurchaseStatePurchased,PurchaseStateCanceled,PurchaseStatePending,PurchaseStateRefund
#AliPayErrorCode AliPayErrorInit,AliPayErrorSuccess=10000,AliPayErrorService=20000,AliPayErrorAuth,AliPayErrorParameterMiss=40001,AliPayErrorParameterInvalid,AliPayErrorDoFail=40004,AliPayCallLimit,AliPayErrorPermissions
#FBErrorCode FBErrInit,FBErrPermissions=200,FBErrParameter=100,FBErrSession=459,FBErrSessionKey=102,FBErrCannotCall=240,FBErrToken=190,FBErrDisallowed=368,FBErrAccessLevel=270,FBErrCredits=1151,FBErrUserNotVisible=210
#AppleStatus AppleStatusOK,AppleNotUsingPost=21000,AppleReceiptMalformedOrServiceIssue=21002,AppleReceiptNotAuthenticated,AppleSecretNotMatch,AppleServerUnableProvide,AppleSubExpired,AppleReceiptTest2Production,AppleReceiptProduction2Test,AppleInternal,AppleAccountDeleted
#WxError WxErrSuccess,WxErrPost=1003,WxErrAppSecret=40001,WxErrGrantType,WxErrOpenID,WxErrAppID=40013,WxErrAccessToken,WxErrInvalidCode=40029,WxErrRefreshToken
#GrayMethodType GrayMethodInit,GrayMethodLogin,GrayMethodPay,GrayMethodFriend
#ONLINE_STATUS _INIT,_ONLINE,_RETAIN,_OFFLINE
#DB_TYPE DB_INIT,DB_MYSQL,DB_REDIS
#DIRTY_TYPE DIRTY_INIT,DIRTY_UIC,DIRTY_FILE_NODE,DIRTY_FILE_STRING
#ConsumptionState ConsumptionInit,ConsumptionYet,ConsumptionConsumed
#PurchaseType PurchaseTypeInit,PurchaseTypeTest,PurchaseTypePromo,PurchaseTypeRewarded,PurchaseTypePrd
#PLS_LOGIN_MODE _INIT,PLS_LOGIN_V1,PLS_LOGIN_V2,PLS_LOGIN_V3,PLS_LOGIN_V4
#NetworkProto NetworkProtoNone,NetworkProtoTCP,NetworkProtoUDP,NetworkProtoHTTP,NetworkProtoKCP,NetworkProtoWs
#PLS_LOGIN_TYPE PLS_LOGIN_INIT,PLS_LOGIN_GUEST,PLS_LOGIN_WX,PLS_LOGIN_ALIPAY,PLS_LOGIN_FB,PLS_LOGIN_APPLE,PLS_LOGIN_CORVEL
#MSG_TYPE _INIT,_TXT,_IMG,_VOICE
#FORWARD_TYPE _INIT,_USER,_ROOM,_BROADCAST
#ROOM_TYPE _INIT,_PERMANENT,_TEMPORARY
#PIM_VERSION _INIT,_OLD,_V2
#PPB_PAY_TYPE PPB_PAY_INIT,PPB_PAY_ANDROID,PPB_PAY_IOS,PPB_PAY_CODA_PAY,PPB_PAY_CODA_SHOP,PPB_PAY_CORVEL,PPB_PAY_TEST=100
#PPB_ORDER_STATE PPB_ORDER_INIT,PPB_ORDER_CREATE,PPB_ORDER_PURCHASED,PPB_ORDER_FINISH,PPB_ORDER_KNOWN,PPB_ORDER_CANCEL,PPB_ORDER_REFUND
#PPB_SHIP_STATE PPB_SHIP_INIT,PPB_SHIP_CALL,PPB_SHIP_SUCCESS,PPB_SHIP_FAIL
#PPB_PURCHASE_TYPE PPB_PURCHASE_INIT,PPB_PURCHASE_TEST,PPB_PURCHASE_PROMO,PPB_PURCHASE_REWARDED,PPB_PURCHASE_PRD
#FB_TYPE _INIT,_APP,_GAME
#PTS_MESSAGE_TYPE PTS_MESSAGE_INIT,PTS_MESSAGE_INVITE
#IP_RESOLVE_TYPE IP_RESOLVE_INIT,IP_RESOLVE_GEOIP,IP_RESOLVE_AWIP
PIMReqBase Platform:4,AccessToken:4
PIMEnterRoomReq Base:PIMReqBase,RID:4
PIMEnterRoomRsp Head:RspHead,RID:4,MsgList*PIMChatMsg
PIMLeaveRoomReq Base:PIMReqBase,RID:4
PIMLeaveRoomRsp Head:RspHead,RID:4
PIMSendMsgReq Base:PIMReqBase,Msg:PIMChatMsg
PIMSendMsgRsp Head:RspHead,Msg:PIMChatMsg,Mute:PIMMuteInfo
PIMRecvMsgPacket Head:RspHead,MsgList*PIMChatMsg
PIMLoginReq Base:PIMReqBase
PIMLoginRsp Head:RspHead,MsgList*PIMChatMsg,Mute:PIMMuteInfo
PIMHeartBeatReq Base:PIMReqBase,AckList*PIMMsgAck,RoomList*4
PIMHeartBeatRsp Head:RspHead,MsgList*PIMChatMsg,Mute:PIMMuteInfo
PIMRecvMsgReq Platform:4,Msg:PIMChatMsg,HighPriority:3
PIMLogoutReq Platform:4,UID:4
PIMBroadcastUser UID:4,SendIdx:5
PIMBroadcastReq Msg*PIMChatMsg,User*PIMBroadcastUser,UpdateMessageList*6
PIMReConnUpdatePair Update:PIMUpdateInfo,Content:PIMUpdateContent
PIMReConnReq Base:PIMReqBase,MsgList*PIMChatMsg,RoomList*4,UpdateList*PIMReConnUpdatePair
PIMSrvSendMsgReq Platform:4,Msg:PIMChatMsg,UseMute:3,HighPriority:3
PIMSrvSendMsgRsp Head:RspHead,Msg:PIMChatMsg,Mute:PIMMuteInfo
PIMSrvUpdateMsgReq Platform:4,Update:PIMUpdateInfo,Content:PIMUpdateContent
PIMUpdateMsgReq Base:PIMReqBase,Update:PIMUpdateInfo,Content:PIMUpdateContent
ServerInfo IsPause:3,Content:4
AppUpdateInfo PromptVersion:4,Content:4,ForceMinVersion:4,ForceVersion:4,Version:4,DownloadUrl:4,ForceUpdate:3
PatchInfo ConfigMD5:4,ForceUpdate:3,OnlyUpdateCode:3,PatchType
RemoteResourceInfo ConfigMD5:4,ForceUpdate:3
PIMChatMsg Type,FType,SrcUID:4,Target:4,Content:7,Ext:7,SendTime:5,ID:6,GameMsgType:5,LinkedID:4,UpdateTime:5
PIMMsgAck FType,Src:4,ID:6
PIMUpdateInfo GameType:5,LinkedID:4,FType,Target:4,MsgID:6
PIMUpdateContent MType,Content:7,Ext:7
PIMMuteInfo BanTTL:5,BanExpired:5,Reason
ClientLogTask TaskID:5,BeginTime:5,EndTime:5`;
