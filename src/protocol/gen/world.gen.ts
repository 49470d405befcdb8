// Made by scripts/protocol/generate.ts from schema/tables/world.proto and schema/world.proto.
import type { MessageClass, Request } from '../message';

/**
 * Merges into the types of `../pb` and leaves nothing behind at run time: the namespace gains the
 * message shapes and `Commands` gains the numbers. The classes come from a `Namespace` that reads
 * lines like those of `worldText` below. Both halves describe the same messages, so a name, field
 * or number changed in only one of them lets code compile that then fails or misreads data at run
 * time.
 */
declare module '../pb' {
  namespace pb {
    interface BuildingConst {
      /**
       * The constructor makes an array for every repeated field, so a new table has an empty list
       * here, not null. The field has number 1, so each row is written with the tag (1 << 3) | 2 =
       * 0x0a, followed by its length and its bytes.
       */
      Ary: BuildingConstRow[];
    }
    // The row's line in `worldText` describes no fields, hence the empty interface. TypeScript
    // accepts almost any value for such a type, so it won't report a row of the wrong table.
    interface BuildingConstRow {
    }
    interface FunctionBuilding {
      Ary: FunctionBuildingRow[];
    }
    interface FunctionBuildingRow {
    }
    interface FunctionDeathHero {
      Ary: FunctionDeathHeroRow[];
    }
    interface FunctionDeathHeroRow {
    }
    interface FunctionTeleportation {
      Ary: FunctionTeleportationRow[];
    }
    interface FunctionTeleportationRow {
    }
    interface FunctionTeleportationCircle {
      Ary: FunctionTeleportationCircleRow[];
    }
    interface FunctionTeleportationCircleRow {
    }
    interface FunctionUnit {
      Ary: FunctionUnitRow[];
    }
    interface FunctionUnitRow {
    }
    interface HeroBubble {
      Ary: HeroBubbleRow[];
    }
    interface HeroBubbleRow {
    }
    interface HeroBubbleScene {
      Ary: HeroBubbleSceneRow[];
    }
    interface HeroBubbleSceneRow {
    }
    interface ResourceBuilding {
      Ary: ResourceBuildingRow[];
    }
    interface ResourceBuildingRow {
    }
    // The reply type sits in an optional symbol property that never holds a value. Types are
    // compared by structure, and the replies below all consist of `Head` alone, so the compiler
    // can't tell one of these requests from another. Only the class that encodes it decides what
    // is sent.
    interface ClaimResourceBuildingOutputReq extends Request<ClaimResourceBuildingOutputRsp> {
    }
    interface ClaimResourceBuildingOutputRsp {
      /**
       * Null until it is set or received, because the default of an inner message lies on the
       * prototype. Check it before reading a code from it. It has to stay the first field of a
       * reply: `schema.test.ts` looks for it at `fields[0]`.
       */
      Head: RspHead | null;
    }
    interface GetExploreFunctionInfoReq extends Request<GetExploreFunctionInfoRsp> {
    }
    interface GetExploreFunctionInfoRsp {
      Head: RspHead | null;
    }
    interface GetFunctionChestInfoReq extends Request<GetFunctionChestInfoRsp> {
    }
    interface GetFunctionChestInfoRsp {
      Head: RspHead | null;
    }
    interface GetFunctionChestUnitInfoReq extends Request<GetFunctionChestUnitInfoRsp> {
    }
    interface GetFunctionChestUnitInfoRsp {
      Head: RspHead | null;
    }
    interface GetMonsterChestInfoReq extends Request<GetMonsterChestInfoRsp> {
    }
    interface GetMonsterChestInfoRsp {
      Head: RspHead | null;
    }
    interface GetResourceBuildingInfoReq extends Request<GetResourceBuildingInfoRsp> {
    }
    interface GetResourceBuildingInfoRsp {
      Head: RspHead | null;
    }
    interface OpenFunctionChestUnitReq extends Request<OpenFunctionChestUnitRsp> {
    }
    interface OpenFunctionChestUnitRsp {
      Head: RspHead | null;
    }
    interface OpenMonsterChestReq extends Request<OpenMonsterChestRsp> {
    }
    interface OpenMonsterChestRsp {
      Head: RspHead | null;
    }
    interface SpeedUpResourceBuildingUpgradeReq extends Request<SpeedUpResourceBuildingUpgradeRsp> {
    }
    interface SpeedUpResourceBuildingUpgradeRsp {
      Head: RspHead | null;
    }
    interface UpgradeResourceBuildingReq extends Request<UpgradeResourceBuildingRsp> {
    }
    interface UpgradeResourceBuildingRsp {
      Head: RspHead | null;
    }
    // Has no number in `worldText`, so it gets no entry among the commands and can't be sent as a
    // request of its own.
    interface BuildInfo {
    }
    interface FunctionUnitConfig {
    }
  }
  interface Members {
    /**
     * The class behind such a name is built when the name is first read: the proxy under `members`
     * calls `build`, which defines the result on `members` itself, so later reads no longer reach
     * the proxy. With `MessageClass`, `new` takes no arguments for the compiler; plain objects can
     * be given to `encode`.
     */
    readonly BuildingConst: MessageClass<pb.BuildingConst>;
    readonly BuildingConstRow: MessageClass<pb.BuildingConstRow>;
    readonly FunctionBuilding: MessageClass<pb.FunctionBuilding>;
    readonly FunctionBuildingRow: MessageClass<pb.FunctionBuildingRow>;
    readonly FunctionDeathHero: MessageClass<pb.FunctionDeathHero>;
    readonly FunctionDeathHeroRow: MessageClass<pb.FunctionDeathHeroRow>;
    readonly FunctionTeleportation: MessageClass<pb.FunctionTeleportation>;
    readonly FunctionTeleportationRow: MessageClass<pb.FunctionTeleportationRow>;
    readonly FunctionTeleportationCircle: MessageClass<pb.FunctionTeleportationCircle>;
    readonly FunctionTeleportationCircleRow: MessageClass<pb.FunctionTeleportationCircleRow>;
    readonly FunctionUnit: MessageClass<pb.FunctionUnit>;
    readonly FunctionUnitRow: MessageClass<pb.FunctionUnitRow>;
    readonly HeroBubble: MessageClass<pb.HeroBubble>;
    readonly HeroBubbleRow: MessageClass<pb.HeroBubbleRow>;
    readonly HeroBubbleScene: MessageClass<pb.HeroBubbleScene>;
    readonly HeroBubbleSceneRow: MessageClass<pb.HeroBubbleSceneRow>;
    readonly ResourceBuilding: MessageClass<pb.ResourceBuilding>;
    readonly ResourceBuildingRow: MessageClass<pb.ResourceBuildingRow>;
    readonly ClaimResourceBuildingOutputReq: MessageClass<pb.ClaimResourceBuildingOutputReq>;
    readonly ClaimResourceBuildingOutputRsp: MessageClass<pb.ClaimResourceBuildingOutputRsp>;
    readonly GetExploreFunctionInfoReq: MessageClass<pb.GetExploreFunctionInfoReq>;
    readonly GetExploreFunctionInfoRsp: MessageClass<pb.GetExploreFunctionInfoRsp>;
    readonly GetFunctionChestInfoReq: MessageClass<pb.GetFunctionChestInfoReq>;
    readonly GetFunctionChestInfoRsp: MessageClass<pb.GetFunctionChestInfoRsp>;
    readonly GetFunctionChestUnitInfoReq: MessageClass<pb.GetFunctionChestUnitInfoReq>;
    readonly GetFunctionChestUnitInfoRsp: MessageClass<pb.GetFunctionChestUnitInfoRsp>;
    readonly GetMonsterChestInfoReq: MessageClass<pb.GetMonsterChestInfoReq>;
    readonly GetMonsterChestInfoRsp: MessageClass<pb.GetMonsterChestInfoRsp>;
    readonly GetResourceBuildingInfoReq: MessageClass<pb.GetResourceBuildingInfoReq>;
    readonly GetResourceBuildingInfoRsp: MessageClass<pb.GetResourceBuildingInfoRsp>;
    readonly OpenFunctionChestUnitReq: MessageClass<pb.OpenFunctionChestUnitReq>;
    readonly OpenFunctionChestUnitRsp: MessageClass<pb.OpenFunctionChestUnitRsp>;
    readonly OpenMonsterChestReq: MessageClass<pb.OpenMonsterChestReq>;
    readonly OpenMonsterChestRsp: MessageClass<pb.OpenMonsterChestRsp>;
    readonly SpeedUpResourceBuildingUpgradeReq: MessageClass<pb.SpeedUpResourceBuildingUpgradeReq>;
    readonly SpeedUpResourceBuildingUpgradeRsp: MessageClass<pb.SpeedUpResourceBuildingUpgradeRsp>;
    readonly UpgradeResourceBuildingReq: MessageClass<pb.UpgradeResourceBuildingReq>;
    readonly UpgradeResourceBuildingRsp: MessageClass<pb.UpgradeResourceBuildingRsp>;
    readonly BuildInfo: MessageClass<pb.BuildInfo>;
    readonly FunctionUnitConfig: MessageClass<pb.FunctionUnitConfig>;
  }
  // Literal types let the compiler tell the commands apart, for example in a switch. The values
  // are computed by `commandNumbers` when `pb.ts` loads. Numbers must be unique and stay outside
  // the range between the two broadcast bounds, which `schema.test.ts` reserves for names that
  // start with `BROADCAST_`.
  interface Commands {
    readonly GAME_CMD_CLAIM_RESOURCE_BUILDING_OUTPUT_REQ: 2800;
    /**
     * Replies have no number in the text. `commandNumbers` takes the request's 2800, replaces the
     * ending REQ by RSP and adds one, which gives 2801. A request therefore occupies two numbers,
     * and the next one can't start before 2802.
     */
    readonly GAME_CMD_CLAIM_RESOURCE_BUILDING_OUTPUT_RSP: 2801;
    readonly GAME_CMD_GET_EXPLORE_FUNCTION_INFO_REQ: 2802;
    readonly GAME_CMD_GET_EXPLORE_FUNCTION_INFO_RSP: 2803;
    readonly GAME_CMD_GET_FUNCTION_CHEST_INFO_REQ: 2804;
    readonly GAME_CMD_GET_FUNCTION_CHEST_INFO_RSP: 2805;
    readonly GAME_CMD_GET_FUNCTION_CHEST_UNIT_INFO_REQ: 2806;
    readonly GAME_CMD_GET_FUNCTION_CHEST_UNIT_INFO_RSP: 2807;
    readonly GAME_CMD_GET_MONSTER_CHEST_INFO_REQ: 2808;
    readonly GAME_CMD_GET_MONSTER_CHEST_INFO_RSP: 2809;
    readonly GAME_CMD_GET_RESOURCE_BUILDING_INFO_REQ: 2810;
    readonly GAME_CMD_GET_RESOURCE_BUILDING_INFO_RSP: 2811;
    readonly GAME_CMD_OPEN_FUNCTION_CHEST_UNIT_REQ: 2812;
    readonly GAME_CMD_OPEN_FUNCTION_CHEST_UNIT_RSP: 2813;
    readonly GAME_CMD_OPEN_MONSTER_CHEST_REQ: 2814;
    readonly GAME_CMD_OPEN_MONSTER_CHEST_RSP: 2815;
    readonly GAME_CMD_SPEED_UP_RESOURCE_BUILDING_UPGRADE_REQ: 2816;
    readonly GAME_CMD_SPEED_UP_RESOURCE_BUILDING_UPGRADE_RSP: 2817;
    readonly GAME_CMD_UPGRADE_RESOURCE_BUILDING_REQ: 2818;
    readonly GAME_CMD_UPGRADE_RESOURCE_BUILDING_RSP: 2819;
  }
}

/**
 * The `Namespace` constructor splits this at line breaks and skips the empty first line. The space
 * after each name or number matters even where no fields follow. In `BuildingConstRow ` the
 * description after it is empty, giving no fields; without it, `indexOf` returns -1 and the whole
 * line would be parsed as a field. In `ClaimResourceBuildingOutputReq=2800 ` the number ends at
 * the space; without it, the slice would stop one character early and yield 280. Rows may follow
 * their tables, as names are resolved on use. `RspHead` must come from another text or the outer
 * namespace, or `type` throws.
 */
export const worldText = `
BuildingConst Ary*BuildingConstRow
BuildingConstRow 
FunctionBuilding Ary*FunctionBuildingRow
FunctionBuildingRow 
FunctionDeathHero Ary*FunctionDeathHeroRow
FunctionDeathHeroRow 
FunctionTeleportation Ary*FunctionTeleportationRow
FunctionTeleportationRow 
FunctionTeleportationCircle Ary*FunctionTeleportationCircleRow
FunctionTeleportationCircleRow 
FunctionUnit Ary*FunctionUnitRow
FunctionUnitRow 
HeroBubble Ary*HeroBubbleRow
HeroBubbleRow 
HeroBubbleScene Ary*HeroBubbleSceneRow
HeroBubbleSceneRow 
ResourceBuilding Ary*ResourceBuildingRow
ResourceBuildingRow 
ClaimResourceBuildingOutputReq=2800 
ClaimResourceBuildingOutputRsp Head:RspHead
GetExploreFunctionInfoReq=2802 
GetExploreFunctionInfoRsp Head:RspHead
GetFunctionChestInfoReq=2804 
GetFunctionChestInfoRsp Head:RspHead
GetFunctionChestUnitInfoReq=2806 
GetFunctionChestUnitInfoRsp Head:RspHead
GetMonsterChestInfoReq=2808 
GetMonsterChestInfoRsp Head:RspHead
GetResourceBuildingInfoReq=2810 
GetResourceBuildingInfoRsp Head:RspHead
OpenFunctionChestUnitReq=2812 
OpenFunctionChestUnitRsp Head:RspHead
OpenMonsterChestReq=2814 
OpenMonsterChestRsp Head:RspHead
SpeedUpResourceBuildingUpgradeReq=2816 
SpeedUpResourceBuildingUpgradeRsp Head:RspHead
UpgradeResourceBuildingReq=2818 
UpgradeResourceBuildingRsp Head:RspHead
BuildInfo 
FunctionUnitConfig `;
