// Made by scripts/protocol/generate.ts from schema/lotteries.proto and schema/tables/lotteries.proto.
import type { MessageClass, Request } from '../message';

/**
 * Declares the request, reply and table messages for three lottery features, and exports the same
 * set as text for use at run time. The requests carry no fields of their own and the replies
 * declare only Head, so at this level an exchange is told apart by its command id and message
 * name. The table messages are pairs: a wrapper whose Ary field lists rows, and a row type. Types,
 * Members entries, Commands ids and text lines describe one set of messages, so a change to one of
 * them has to be reflected in the others.
 */
declare module '../pb' {
  namespace pb {
    // The body is empty, but the type still matters: extending Request<CrazyLotteryPlayRsp>
    // records which reply belongs to this request. The other seven requests below follow the same
    // pattern, each naming its own reply type.
    interface CrazyLotteryPlayReq extends Request<CrazyLotteryPlayRsp> {
    }
    interface CrazyLotteryPlayRsp {
      /**
       * Nullable like other single message fields, so it must be checked before use. It is also
       * the only field this reply declares, so no lottery outcome can be read from it through
       * these types.
       */
      Head: RspHead | null;
    }
    interface CrazyLotteryRewardReq extends Request<CrazyLotteryRewardRsp> {
    }
    interface CrazyLotteryRewardRsp {
      Head: RspHead | null;
    }
    interface GetCrazyLotteryInfoReq extends Request<GetCrazyLotteryInfoRsp> {
    }
    interface GetCrazyLotteryInfoRsp {
      Head: RspHead | null;
    }
    interface GetLuckyTurntableInfoReq extends Request<GetLuckyTurntableInfoRsp> {
    }
    interface GetLuckyTurntableInfoRsp {
      Head: RspHead | null;
    }
    interface GetMagicCapsuleInfoReq extends Request<GetMagicCapsuleInfoRsp> {
    }
    interface GetMagicCapsuleInfoRsp {
      Head: RspHead | null;
    }
    interface LuckyTurntableLotteryReq extends Request<LuckyTurntableLotteryRsp> {
    }
    interface LuckyTurntableLotteryRsp {
      Head: RspHead | null;
    }
    interface MagicCapsuleLotteryReq extends Request<MagicCapsuleLotteryRsp> {
    }
    interface MagicCapsuleLotteryRsp {
      Head: RspHead | null;
    }
    interface RefreshMagicCapsuleInfoReq extends Request<RefreshMagicCapsuleInfoRsp> {
    }
    interface RefreshMagicCapsuleInfoRsp {
      Head: RspHead | null;
    }
    // Wrapper for a list of rows, a shape shared by the other tables below. Ary is a non-null
    // array, so an empty table is an empty list rather than null.
    interface CrazyLottery {
      Ary: CrazyLotteryRow[];
    }
    // Declares no fields, so reading a column from a row is a compile error. An empty interface
    // also accepts any value other than null or undefined, which means the compiler won't notice a
    // row of the wrong kind being put into Ary.
    interface CrazyLotteryRow {
    }
    interface CrazyLotteryPack {
      Ary: CrazyLotteryPackRow[];
    }
    interface CrazyLotteryPackRow {
    }
    interface CrazyLotteryTask {
      Ary: CrazyLotteryTaskRow[];
    }
    interface CrazyLotteryTaskRow {
    }
    interface LuckyTurntableCost {
      Ary: LuckyTurntableCostRow[];
    }
    interface LuckyTurntableCostRow {
    }
    interface LuckyTurntablePack {
      Ary: LuckyTurntablePackRow[];
    }
    interface LuckyTurntablePackRow {
    }
    interface LuckyTurntableTask {
      Ary: LuckyTurntableTaskRow[];
    }
    interface LuckyTurntableTaskRow {
    }
    interface MagicCapsule {
      Ary: MagicCapsuleRow[];
    }
    interface MagicCapsuleRow {
    }
    interface MagicCapsuleCost {
      Ary: MagicCapsuleCostRow[];
    }
    interface MagicCapsuleCostRow {
    }
    interface MagicCapsuleReward {
      Ary: MagicCapsuleRewardRow[];
    }
    interface MagicCapsuleRewardRow {
    }
    // The pack and task tables use the MagicLottery prefix, while the cost and reward tables use
    // MagicCapsule. Code that builds a table name from a feature prefix has to allow for both.
    interface MagicLotteryPack {
      Ary: MagicLotteryPackRow[];
    }
    interface MagicLotteryPackRow {
    }
    interface MagicLotteryTask {
      Ary: MagicLotteryTaskRow[];
    }
    interface MagicLotteryTaskRow {
    }
  }
  // Wrappers and rows both get an entry, so a row class can be reached by name as well as through
  // its wrapper. Since this interface merges across the generated files, a key reused elsewhere
  // with a different type would fail to compile.
  interface Members {
    readonly CrazyLotteryPlayReq: MessageClass<pb.CrazyLotteryPlayReq>;
    readonly CrazyLotteryPlayRsp: MessageClass<pb.CrazyLotteryPlayRsp>;
    readonly CrazyLotteryRewardReq: MessageClass<pb.CrazyLotteryRewardReq>;
    readonly CrazyLotteryRewardRsp: MessageClass<pb.CrazyLotteryRewardRsp>;
    readonly GetCrazyLotteryInfoReq: MessageClass<pb.GetCrazyLotteryInfoReq>;
    readonly GetCrazyLotteryInfoRsp: MessageClass<pb.GetCrazyLotteryInfoRsp>;
    readonly GetLuckyTurntableInfoReq: MessageClass<pb.GetLuckyTurntableInfoReq>;
    readonly GetLuckyTurntableInfoRsp: MessageClass<pb.GetLuckyTurntableInfoRsp>;
    readonly GetMagicCapsuleInfoReq: MessageClass<pb.GetMagicCapsuleInfoReq>;
    readonly GetMagicCapsuleInfoRsp: MessageClass<pb.GetMagicCapsuleInfoRsp>;
    readonly LuckyTurntableLotteryReq: MessageClass<pb.LuckyTurntableLotteryReq>;
    readonly LuckyTurntableLotteryRsp: MessageClass<pb.LuckyTurntableLotteryRsp>;
    readonly MagicCapsuleLotteryReq: MessageClass<pb.MagicCapsuleLotteryReq>;
    readonly MagicCapsuleLotteryRsp: MessageClass<pb.MagicCapsuleLotteryRsp>;
    readonly RefreshMagicCapsuleInfoReq: MessageClass<pb.RefreshMagicCapsuleInfoReq>;
    readonly RefreshMagicCapsuleInfoRsp: MessageClass<pb.RefreshMagicCapsuleInfoRsp>;
    readonly CrazyLottery: MessageClass<pb.CrazyLottery>;
    readonly CrazyLotteryRow: MessageClass<pb.CrazyLotteryRow>;
    readonly CrazyLotteryPack: MessageClass<pb.CrazyLotteryPack>;
    readonly CrazyLotteryPackRow: MessageClass<pb.CrazyLotteryPackRow>;
    readonly CrazyLotteryTask: MessageClass<pb.CrazyLotteryTask>;
    readonly CrazyLotteryTaskRow: MessageClass<pb.CrazyLotteryTaskRow>;
    readonly LuckyTurntableCost: MessageClass<pb.LuckyTurntableCost>;
    readonly LuckyTurntableCostRow: MessageClass<pb.LuckyTurntableCostRow>;
    readonly LuckyTurntablePack: MessageClass<pb.LuckyTurntablePack>;
    readonly LuckyTurntablePackRow: MessageClass<pb.LuckyTurntablePackRow>;
    readonly LuckyTurntableTask: MessageClass<pb.LuckyTurntableTask>;
    readonly LuckyTurntableTaskRow: MessageClass<pb.LuckyTurntableTaskRow>;
    readonly MagicCapsule: MessageClass<pb.MagicCapsule>;
    readonly MagicCapsuleRow: MessageClass<pb.MagicCapsuleRow>;
    readonly MagicCapsuleCost: MessageClass<pb.MagicCapsuleCost>;
    readonly MagicCapsuleCostRow: MessageClass<pb.MagicCapsuleCostRow>;
    readonly MagicCapsuleReward: MessageClass<pb.MagicCapsuleReward>;
    readonly MagicCapsuleRewardRow: MessageClass<pb.MagicCapsuleRewardRow>;
    readonly MagicLotteryPack: MessageClass<pb.MagicLotteryPack>;
    readonly MagicLotteryPackRow: MessageClass<pb.MagicLotteryPackRow>;
    readonly MagicLotteryTask: MessageClass<pb.MagicLotteryTask>;
    readonly MagicLotteryTaskRow: MessageClass<pb.MagicLotteryTaskRow>;
  }
  // Eight request and reply pairs fill 5600 to 5615 without a gap. Requests take the even numbers
  // and the reply is the next odd one, as with 5610 and 5611 for the turntable draw.
  interface Commands {
    readonly GAME_CMD_CRAZY_LOTTERY_PLAY_REQ: 5600;
    readonly GAME_CMD_CRAZY_LOTTERY_PLAY_RSP: 5601;
    readonly GAME_CMD_CRAZY_LOTTERY_REWARD_REQ: 5602;
    readonly GAME_CMD_CRAZY_LOTTERY_REWARD_RSP: 5603;
    readonly GAME_CMD_GET_CRAZY_LOTTERY_INFO_REQ: 5604;
    readonly GAME_CMD_GET_CRAZY_LOTTERY_INFO_RSP: 5605;
    readonly GAME_CMD_GET_LUCKY_TURNTABLE_INFO_REQ: 5606;
    readonly GAME_CMD_GET_LUCKY_TURNTABLE_INFO_RSP: 5607;
    readonly GAME_CMD_GET_MAGIC_CAPSULE_INFO_REQ: 5608;
    readonly GAME_CMD_GET_MAGIC_CAPSULE_INFO_RSP: 5609;
    readonly GAME_CMD_LUCKY_TURNTABLE_LOTTERY_REQ: 5610;
    readonly GAME_CMD_LUCKY_TURNTABLE_LOTTERY_RSP: 5611;
    readonly GAME_CMD_MAGIC_CAPSULE_LOTTERY_REQ: 5612;
    readonly GAME_CMD_MAGIC_CAPSULE_LOTTERY_RSP: 5613;
    readonly GAME_CMD_REFRESH_MAGIC_CAPSULE_INFO_REQ: 5614;
    readonly GAME_CMD_REFRESH_MAGIC_CAPSULE_INFO_RSP: 5615;
  }
}

/**
 * Only request lines carry an id, so CrazyLotteryPlayReq=5600 is numbered while 5601 appears in
 * Commands alone. Messages without fields still have a space after the name or id, followed by an
 * empty field list. Those trailing spaces are part of the string, so an editor that strips them
 * changes its content. In a wrapper line such as MagicCapsule Ary*MagicCapsuleRow, the asterisk
 * marks a list of the named message.
 */
export const lotteriesText = `
CrazyLotteryPlayReq=5600 
CrazyLotteryPlayRsp Head:RspHead
CrazyLotteryRewardReq=5602 
CrazyLotteryRewardRsp Head:RspHead
GetCrazyLotteryInfoReq=5604 
GetCrazyLotteryInfoRsp Head:RspHead
GetLuckyTurntableInfoReq=5606 
GetLuckyTurntableInfoRsp Head:RspHead
GetMagicCapsuleInfoReq=5608 
GetMagicCapsuleInfoRsp Head:RspHead
LuckyTurntableLotteryReq=5610 
LuckyTurntableLotteryRsp Head:RspHead
MagicCapsuleLotteryReq=5612 
MagicCapsuleLotteryRsp Head:RspHead
RefreshMagicCapsuleInfoReq=5614 
RefreshMagicCapsuleInfoRsp Head:RspHead
CrazyLottery Ary*CrazyLotteryRow
CrazyLotteryRow 
CrazyLotteryPack Ary*CrazyLotteryPackRow
CrazyLotteryPackRow 
CrazyLotteryTask Ary*CrazyLotteryTaskRow
CrazyLotteryTaskRow 
LuckyTurntableCost Ary*LuckyTurntableCostRow
LuckyTurntableCostRow 
LuckyTurntablePack Ary*LuckyTurntablePackRow
LuckyTurntablePackRow 
LuckyTurntableTask Ary*LuckyTurntableTaskRow
LuckyTurntableTaskRow 
MagicCapsule Ary*MagicCapsuleRow
MagicCapsuleRow 
MagicCapsuleCost Ary*MagicCapsuleCostRow
MagicCapsuleCostRow 
MagicCapsuleReward Ary*MagicCapsuleRewardRow
MagicCapsuleRewardRow 
MagicLotteryPack Ary*MagicLotteryPackRow
MagicLotteryPackRow 
MagicLotteryTask Ary*MagicLotteryTaskRow
MagicLotteryTaskRow `;
