// Made by scripts/protocol/generate.ts from schema/shop.proto and schema/tables/shop.proto.
import type { MessageClass, Request } from '../message';

/**
 * The declarations below and shopText describe the same messages twice, once for the compiler and
 * once as run-time data. No type links the two, so they agree only as long as both are produced
 * from the same schema; a hand edit to one side goes unreported.
 */
declare module '../pb' {
  namespace pb {
    // The request adds no fields to what Request gives it. Its type parameter is what sets it
    // apart, by naming CreatePurchaseOrderRsp as the reply.
    interface CreatePurchaseOrderReq extends Request<CreatePurchaseOrderRsp> {
    }
    interface CreatePurchaseOrderRsp {
      Head: RspHead | null;
    }
    interface DeliverPurchaseOrderReq extends Request<DeliverPurchaseOrderRsp> {
    }
    interface DeliverPurchaseOrderRsp {
      Head: RspHead | null;
    }
    interface GetExchangeStoreInfoReq extends Request<GetExchangeStoreInfoRsp> {
    }
    interface GetExchangeStoreInfoRsp {
      Head: RspHead | null;
    }
    interface GetPurchaseStoreInfoReq extends Request<GetPurchaseStoreInfoRsp> {
    }
    interface GetPurchaseStoreInfoRsp {
      Head: RspHead | null;
    }
    interface GetRandomStoreInfoReq extends Request<GetRandomStoreInfoRsp> {
    }
    interface GetRandomStoreInfoRsp {
      Head: RspHead | null;
    }
    interface GetUniversalStoreInfoReq extends Request<GetUniversalStoreInfoRsp> {
    }
    interface GetUniversalStoreInfoRsp {
      Head: RspHead | null;
    }
    interface RandomStoreExchangeReq extends Request<RandomStoreExchangeRsp> {
    }
    interface RandomStoreExchangeRsp {
      Head: RspHead | null;
    }
    interface RandomStoreRefreshReq extends Request<RandomStoreRefreshRsp> {
    }
    interface RandomStoreRefreshRsp {
      Head: RspHead | null;
    }
    interface StoreExchangeReq extends Request<StoreExchangeRsp> {
    }
    interface StoreExchangeRsp {
      Head: RspHead | null;
    }
    interface UniversalStoreExchangeReq extends Request<UniversalStoreExchangeRsp> {
    }
    interface UniversalStoreExchangeRsp {
      Head: RspHead | null;
    }
    interface VoucherPurchaseReq extends Request<VoucherPurchaseRsp> {
    }
    interface VoucherPurchaseRsp {
      Head: RspHead | null;
    }
    // Unlike the messages above, the two broadcasts do not extend Request, have no Rsp partner and
    // carry no Head. Code that handles them can neither wait for a reply type nor look for a
    // result in a Head; the one field is the whole content.
    interface BroadcastPaySwitch {
      IsPayClose: boolean;
    }
    interface BroadcastOrderDelivery {
      /**
       * The id is a string, so it has to be compared and stored as text. Turning it into a number
       * could drop leading zeros or lose digits beyond what a JavaScript number holds exactly.
       */
      OrderID: string;
    }
    interface DailyStore {
      Ary: DailyStoreRow[];
    }
    interface DailyStoreRow {
    }
    interface GemStore {
      Ary: GemStoreRow[];
    }
    interface GemStoreRow {
    }
    interface PurchaseConstConfig {
      Ary: PurchaseConstConfigRow[];
    }
    // This is the only row type in the block that declares fields, so it is the only one whose
    // columns can be read with type checking. The row is reached through PurchaseConstConfig.Ary,
    // which may be empty.
    interface PurchaseConstConfigRow {
      /**
       * Both flags are numbers in spite of the Is prefix, whereas IsPayClose above is a boolean.
       * Comparing one of them with true does not compile, and in shopText they are bare names
       * without the :3 that IsPayClose has.
       */
      IsOpenAndroidPurchase: number;
      IsOpenIosPurchase: number;
    }
    interface PurchaseList {
      Ary: PurchaseListRow[];
    }
    interface PurchaseListRow {
    }
    interface UniversalStore {
      Ary: UniversalStoreRow[];
    }
    interface UniversalStoreRow {
    }
    interface UniversalStoreTab {
      Ary: UniversalStoreTabRow[];
    }
    interface UniversalStoreTabRow {
    }
  }
  // Requests, replies, broadcasts and tables all share this one flat set of keys, so a table may
  // not take a name that a message already uses.
  interface Members {
    readonly CreatePurchaseOrderReq: MessageClass<pb.CreatePurchaseOrderReq>;
    readonly CreatePurchaseOrderRsp: MessageClass<pb.CreatePurchaseOrderRsp>;
    readonly DeliverPurchaseOrderReq: MessageClass<pb.DeliverPurchaseOrderReq>;
    readonly DeliverPurchaseOrderRsp: MessageClass<pb.DeliverPurchaseOrderRsp>;
    readonly GetExchangeStoreInfoReq: MessageClass<pb.GetExchangeStoreInfoReq>;
    readonly GetExchangeStoreInfoRsp: MessageClass<pb.GetExchangeStoreInfoRsp>;
    readonly GetPurchaseStoreInfoReq: MessageClass<pb.GetPurchaseStoreInfoReq>;
    readonly GetPurchaseStoreInfoRsp: MessageClass<pb.GetPurchaseStoreInfoRsp>;
    readonly GetRandomStoreInfoReq: MessageClass<pb.GetRandomStoreInfoReq>;
    readonly GetRandomStoreInfoRsp: MessageClass<pb.GetRandomStoreInfoRsp>;
    readonly GetUniversalStoreInfoReq: MessageClass<pb.GetUniversalStoreInfoReq>;
    readonly GetUniversalStoreInfoRsp: MessageClass<pb.GetUniversalStoreInfoRsp>;
    readonly RandomStoreExchangeReq: MessageClass<pb.RandomStoreExchangeReq>;
    readonly RandomStoreExchangeRsp: MessageClass<pb.RandomStoreExchangeRsp>;
    readonly RandomStoreRefreshReq: MessageClass<pb.RandomStoreRefreshReq>;
    readonly RandomStoreRefreshRsp: MessageClass<pb.RandomStoreRefreshRsp>;
    readonly StoreExchangeReq: MessageClass<pb.StoreExchangeReq>;
    readonly StoreExchangeRsp: MessageClass<pb.StoreExchangeRsp>;
    readonly UniversalStoreExchangeReq: MessageClass<pb.UniversalStoreExchangeReq>;
    readonly UniversalStoreExchangeRsp: MessageClass<pb.UniversalStoreExchangeRsp>;
    readonly VoucherPurchaseReq: MessageClass<pb.VoucherPurchaseReq>;
    readonly VoucherPurchaseRsp: MessageClass<pb.VoucherPurchaseRsp>;
    readonly BroadcastPaySwitch: MessageClass<pb.BroadcastPaySwitch>;
    readonly BroadcastOrderDelivery: MessageClass<pb.BroadcastOrderDelivery>;
    readonly DailyStore: MessageClass<pb.DailyStore>;
    readonly DailyStoreRow: MessageClass<pb.DailyStoreRow>;
    readonly GemStore: MessageClass<pb.GemStore>;
    readonly GemStoreRow: MessageClass<pb.GemStoreRow>;
    readonly PurchaseConstConfig: MessageClass<pb.PurchaseConstConfig>;
    readonly PurchaseConstConfigRow: MessageClass<pb.PurchaseConstConfigRow>;
    readonly PurchaseList: MessageClass<pb.PurchaseList>;
    readonly PurchaseListRow: MessageClass<pb.PurchaseListRow>;
    readonly UniversalStore: MessageClass<pb.UniversalStore>;
    readonly UniversalStoreRow: MessageClass<pb.UniversalStoreRow>;
    readonly UniversalStoreTab: MessageClass<pb.UniversalStoreTab>;
    readonly UniversalStoreTabRow: MessageClass<pb.UniversalStoreTabRow>;
  }
  // The order requests, the store requests and the broadcasts share one set of numbers, and the
  // names tell them apart: GAME_CMD_ for requests and replies, BROADCAST_CMD_ for the rest.
  interface Commands {
    readonly GAME_CMD_CREATE_PURCHASE_ORDER_REQ: 4000;
    readonly GAME_CMD_CREATE_PURCHASE_ORDER_RSP: 4001;
    readonly GAME_CMD_DELIVER_PURCHASE_ORDER_REQ: 4002;
    readonly GAME_CMD_DELIVER_PURCHASE_ORDER_RSP: 4003;
    readonly GAME_CMD_GET_EXCHANGE_STORE_INFO_REQ: 4004;
    readonly GAME_CMD_GET_EXCHANGE_STORE_INFO_RSP: 4005;
    readonly GAME_CMD_GET_PURCHASE_STORE_INFO_REQ: 4006;
    readonly GAME_CMD_GET_PURCHASE_STORE_INFO_RSP: 4007;
    readonly GAME_CMD_GET_RANDOM_STORE_INFO_REQ: 4008;
    readonly GAME_CMD_GET_RANDOM_STORE_INFO_RSP: 4009;
    readonly GAME_CMD_GET_UNIVERSAL_STORE_INFO_REQ: 4010;
    readonly GAME_CMD_GET_UNIVERSAL_STORE_INFO_RSP: 4011;
    readonly GAME_CMD_RANDOM_STORE_EXCHANGE_REQ: 4012;
    readonly GAME_CMD_RANDOM_STORE_EXCHANGE_RSP: 4013;
    readonly GAME_CMD_RANDOM_STORE_REFRESH_REQ: 4014;
    readonly GAME_CMD_RANDOM_STORE_REFRESH_RSP: 4015;
    readonly GAME_CMD_STORE_EXCHANGE_REQ: 4016;
    readonly GAME_CMD_STORE_EXCHANGE_RSP: 4017;
    readonly GAME_CMD_UNIVERSAL_STORE_EXCHANGE_REQ: 4018;
    readonly GAME_CMD_UNIVERSAL_STORE_EXCHANGE_RSP: 4019;
    readonly GAME_CMD_VOUCHER_PURCHASE_REQ: 4020;
    readonly GAME_CMD_VOUCHER_PURCHASE_RSP: 4021;
    /**
     * The word Broadcast moves into the prefix here: BroadcastPaySwitch goes with
     * BROADCAST_CMD_PAY_SWITCH, with no GAME_CMD_ and no REQ or RSP ending. A rule that builds
     * command names from message names has to treat this case on its own. The numbers also lie far
     * outside the 4000 to 4021 run, and 50005 and 50006 are two separate broadcasts, not a request
     * and its reply.
     */
    readonly BROADCAST_CMD_PAY_SWITCH: 50005;
    readonly BROADCAST_CMD_ORDER_DELIVERY: 50006;
  }
}

/**
 * A number after = is found on the request lines and on the two broadcasts. For a reply the line
 * has none, so 4001 for CreatePurchaseOrderRsp can be had from Commands, or by adding one to the
 * 4000 of its request. That step must not be applied to broadcasts: 50005 plus one is
 * BroadcastOrderDelivery, an unrelated message. Lines without a number that do not end in Rsp are
 * tables and their rows.
 */
export const shopText = `
CreatePurchaseOrderReq=4000 
CreatePurchaseOrderRsp Head:RspHead
DeliverPurchaseOrderReq=4002 
DeliverPurchaseOrderRsp Head:RspHead
GetExchangeStoreInfoReq=4004 
GetExchangeStoreInfoRsp Head:RspHead
GetPurchaseStoreInfoReq=4006 
GetPurchaseStoreInfoRsp Head:RspHead
GetRandomStoreInfoReq=4008 
GetRandomStoreInfoRsp Head:RspHead
GetUniversalStoreInfoReq=4010 
GetUniversalStoreInfoRsp Head:RspHead
RandomStoreExchangeReq=4012 
RandomStoreExchangeRsp Head:RspHead
RandomStoreRefreshReq=4014 
RandomStoreRefreshRsp Head:RspHead
StoreExchangeReq=4016 
StoreExchangeRsp Head:RspHead
UniversalStoreExchangeReq=4018 
UniversalStoreExchangeRsp Head:RspHead
VoucherPurchaseReq=4020 
VoucherPurchaseRsp Head:RspHead
BroadcastPaySwitch=50005 IsPayClose:3
BroadcastOrderDelivery=50006 OrderID:4
DailyStore Ary*DailyStoreRow
DailyStoreRow 
GemStore Ary*GemStoreRow
GemStoreRow 
PurchaseConstConfig Ary*PurchaseConstConfigRow
PurchaseConstConfigRow IsOpenAndroidPurchase,IsOpenIosPurchase
PurchaseList Ary*PurchaseListRow
PurchaseListRow 
UniversalStore Ary*UniversalStoreRow
UniversalStoreRow 
UniversalStoreTab Ary*UniversalStoreTabRow
UniversalStoreTabRow `;
