// Made by scripts/protocol/generate.ts from schema/dungeons.proto and schema/tables/dungeons.proto.
import type { MessageClass, Request } from '../message';

declare module '../pb' {
  namespace pb {
    interface ChallengeElementTowerReq extends Request<ChallengeElementTowerRsp> {
    }
    interface ChallengeElementTowerRsp {
      Head: RspHead | null;
    }
    interface ChallengeTrialTowerReq extends Request<ChallengeTrialTowerRsp> {
    }
    interface ChallengeTrialTowerRsp {
      Head: RspHead | null;
    }
    interface CompleteScrollDungeonReq extends Request<CompleteScrollDungeonRsp> {
    }
    interface CompleteScrollDungeonRsp {
      Head: RspHead | null;
    }
    interface CompleteSummonDungeonReq extends Request<CompleteSummonDungeonRsp> {
    }
    interface CompleteSummonDungeonRsp {
      Head: RspHead | null;
    }
    interface DirectPassTrialTowerReq extends Request<DirectPassTrialTowerRsp> {
    }
    interface DirectPassTrialTowerRsp {
      Head: RspHead | null;
    }
    interface EnterScrollDungeonNextFloorReq extends Request<EnterScrollDungeonNextFloorRsp> {
    }
    interface EnterScrollDungeonNextFloorRsp {
      Head: RspHead | null;
    }
    interface EnterScrollDungeonReq extends Request<EnterScrollDungeonRsp> {
    }
    interface EnterScrollDungeonRsp {
      Head: RspHead | null;
    }
    interface EnterSummonDungeonNextFloorReq extends Request<EnterSummonDungeonNextFloorRsp> {
    }
    interface EnterSummonDungeonNextFloorRsp {
      Head: RspHead | null;
    }
    interface EnterSummonDungeonReq extends Request<EnterSummonDungeonRsp> {
    }
    interface EnterSummonDungeonRsp {
      Head: RspHead | null;
    }
    interface GetElementTowerInfoReq extends Request<GetElementTowerInfoRsp> {
    }
    interface GetElementTowerInfoRsp {
      Head: RspHead | null;
    }
    interface GetSummonPortalBuildingInfoReq extends Request<GetSummonPortalBuildingInfoRsp> {
    }
    interface GetSummonPortalBuildingInfoRsp {
      Head: RspHead | null;
    }
    interface GetTrialTowerDailyRewardInfoReq extends Request<GetTrialTowerDailyRewardInfoRsp> {
    }
    interface GetTrialTowerDailyRewardInfoRsp {
      Head: RspHead | null;
    }
    interface GetTrialTowerHeroTeamInfoReq extends Request<GetTrialTowerHeroTeamInfoRsp> {
    }
    interface GetTrialTowerHeroTeamInfoRsp {
      Head: RspHead | null;
    }
    interface GetTrialTowerInfoReq extends Request<GetTrialTowerInfoRsp> {
    }
    interface GetTrialTowerInfoRsp {
      Head: RspHead | null;
    }
    interface OpenElementTowerRewardBoxReq extends Request<OpenElementTowerRewardBoxRsp> {
    }
    interface OpenElementTowerRewardBoxRsp {
      Head: RspHead | null;
    }
    interface OpenTrialTowerRewardBoxReq extends Request<OpenTrialTowerRewardBoxRsp> {
    }
    interface OpenTrialTowerRewardBoxRsp {
      Head: RspHead | null;
    }
    interface PassElementTowerReq extends Request<PassElementTowerRsp> {
    }
    interface PassElementTowerRsp {
      Head: RspHead | null;
    }
    interface PassTrialTowerReq extends Request<PassTrialTowerRsp> {
    }
    interface PassTrialTowerRsp {
      Head: RspHead | null;
    }
    interface RespawnScrollDungeonReq extends Request<RespawnScrollDungeonRsp> {
    }
    interface RespawnScrollDungeonRsp {
      Head: RspHead | null;
    }
    interface RespawnSummonDungeonReq extends Request<RespawnSummonDungeonRsp> {
    }
    interface RespawnSummonDungeonRsp {
      Head: RspHead | null;
    }
    interface SetElementTowerHeroTeamReq extends Request<SetElementTowerHeroTeamRsp> {
    }
    interface SetElementTowerHeroTeamRsp {
      Head: RspHead | null;
    }
    interface SetTrialTowerHeroTeamReq extends Request<SetTrialTowerHeroTeamRsp> {
    }
    interface SetTrialTowerHeroTeamRsp {
      Head: RspHead | null;
    }
    interface SpeedUpSummonPortalUpgradeReq extends Request<SpeedUpSummonPortalUpgradeRsp> {
    }
    interface SpeedUpSummonPortalUpgradeRsp {
      Head: RspHead | null;
    }
    interface SummonDungeonSweepReq extends Request<SummonDungeonSweepRsp> {
    }
    interface SummonDungeonSweepRsp {
      Head: RspHead | null;
    }
    interface UpgradeSummonPortalBuildingReq extends Request<UpgradeSummonPortalBuildingRsp> {
    }
    interface UpgradeSummonPortalBuildingRsp {
      Head: RspHead | null;
    }
    interface ElementTowerConst {
      Ary: ElementTowerConstRow[];
    }
    interface ElementTowerConstRow {
    }
    interface ScrollDungeonList {
      Ary: ScrollDungeonListRow[];
    }
    interface ScrollDungeonListRow {
    }
    interface SummonDungeonList {
      Ary: SummonDungeonListRow[];
    }
    interface SummonDungeonListRow {
    }
    interface SummonDungeonMonsterAttr {
      Ary: SummonDungeonMonsterAttrRow[];
    }
    interface SummonDungeonMonsterAttrRow {
    }
    interface SummonPortalBuilding {
      Ary: SummonPortalBuildingRow[];
    }
    interface SummonPortalBuildingRow {
    }
  }
  interface Members {
    readonly ChallengeElementTowerReq: MessageClass<pb.ChallengeElementTowerReq>;
    readonly ChallengeElementTowerRsp: MessageClass<pb.ChallengeElementTowerRsp>;
    readonly ChallengeTrialTowerReq: MessageClass<pb.ChallengeTrialTowerReq>;
    readonly ChallengeTrialTowerRsp: MessageClass<pb.ChallengeTrialTowerRsp>;
    readonly CompleteScrollDungeonReq: MessageClass<pb.CompleteScrollDungeonReq>;
    readonly CompleteScrollDungeonRsp: MessageClass<pb.CompleteScrollDungeonRsp>;
    readonly CompleteSummonDungeonReq: MessageClass<pb.CompleteSummonDungeonReq>;
    readonly CompleteSummonDungeonRsp: MessageClass<pb.CompleteSummonDungeonRsp>;
    readonly DirectPassTrialTowerReq: MessageClass<pb.DirectPassTrialTowerReq>;
    readonly DirectPassTrialTowerRsp: MessageClass<pb.DirectPassTrialTowerRsp>;
    readonly EnterScrollDungeonNextFloorReq: MessageClass<pb.EnterScrollDungeonNextFloorReq>;
    readonly EnterScrollDungeonNextFloorRsp: MessageClass<pb.EnterScrollDungeonNextFloorRsp>;
    readonly EnterScrollDungeonReq: MessageClass<pb.EnterScrollDungeonReq>;
    readonly EnterScrollDungeonRsp: MessageClass<pb.EnterScrollDungeonRsp>;
    readonly EnterSummonDungeonNextFloorReq: MessageClass<pb.EnterSummonDungeonNextFloorReq>;
    readonly EnterSummonDungeonNextFloorRsp: MessageClass<pb.EnterSummonDungeonNextFloorRsp>;
    readonly EnterSummonDungeonReq: MessageClass<pb.EnterSummonDungeonReq>;
    readonly EnterSummonDungeonRsp: MessageClass<pb.EnterSummonDungeonRsp>;
    readonly GetElementTowerInfoReq: MessageClass<pb.GetElementTowerInfoReq>;
    readonly GetElementTowerInfoRsp: MessageClass<pb.GetElementTowerInfoRsp>;
    readonly GetSummonPortalBuildingInfoReq: MessageClass<pb.GetSummonPortalBuildingInfoReq>;
    readonly GetSummonPortalBuildingInfoRsp: MessageClass<pb.GetSummonPortalBuildingInfoRsp>;
    readonly GetTrialTowerDailyRewardInfoReq: MessageClass<pb.GetTrialTowerDailyRewardInfoReq>;
    readonly GetTrialTowerDailyRewardInfoRsp: MessageClass<pb.GetTrialTowerDailyRewardInfoRsp>;
    readonly GetTrialTowerHeroTeamInfoReq: MessageClass<pb.GetTrialTowerHeroTeamInfoReq>;
    readonly GetTrialTowerHeroTeamInfoRsp: MessageClass<pb.GetTrialTowerHeroTeamInfoRsp>;
    readonly GetTrialTowerInfoReq: MessageClass<pb.GetTrialTowerInfoReq>;
    readonly GetTrialTowerInfoRsp: MessageClass<pb.GetTrialTowerInfoRsp>;
    readonly OpenElementTowerRewardBoxReq: MessageClass<pb.OpenElementTowerRewardBoxReq>;
    readonly OpenElementTowerRewardBoxRsp: MessageClass<pb.OpenElementTowerRewardBoxRsp>;
    readonly OpenTrialTowerRewardBoxReq: MessageClass<pb.OpenTrialTowerRewardBoxReq>;
    readonly OpenTrialTowerRewardBoxRsp: MessageClass<pb.OpenTrialTowerRewardBoxRsp>;
    readonly PassElementTowerReq: MessageClass<pb.PassElementTowerReq>;
    readonly PassElementTowerRsp: MessageClass<pb.PassElementTowerRsp>;
    readonly PassTrialTowerReq: MessageClass<pb.PassTrialTowerReq>;
    readonly PassTrialTowerRsp: MessageClass<pb.PassTrialTowerRsp>;
    readonly RespawnScrollDungeonReq: MessageClass<pb.RespawnScrollDungeonReq>;
    readonly RespawnScrollDungeonRsp: MessageClass<pb.RespawnScrollDungeonRsp>;
    readonly RespawnSummonDungeonReq: MessageClass<pb.RespawnSummonDungeonReq>;
    readonly RespawnSummonDungeonRsp: MessageClass<pb.RespawnSummonDungeonRsp>;
    readonly SetElementTowerHeroTeamReq: MessageClass<pb.SetElementTowerHeroTeamReq>;
    readonly SetElementTowerHeroTeamRsp: MessageClass<pb.SetElementTowerHeroTeamRsp>;
    readonly SetTrialTowerHeroTeamReq: MessageClass<pb.SetTrialTowerHeroTeamReq>;
    readonly SetTrialTowerHeroTeamRsp: MessageClass<pb.SetTrialTowerHeroTeamRsp>;
    readonly SpeedUpSummonPortalUpgradeReq: MessageClass<pb.SpeedUpSummonPortalUpgradeReq>;
    readonly SpeedUpSummonPortalUpgradeRsp: MessageClass<pb.SpeedUpSummonPortalUpgradeRsp>;
    readonly SummonDungeonSweepReq: MessageClass<pb.SummonDungeonSweepReq>;
    readonly SummonDungeonSweepRsp: MessageClass<pb.SummonDungeonSweepRsp>;
    readonly UpgradeSummonPortalBuildingReq: MessageClass<pb.UpgradeSummonPortalBuildingReq>;
    readonly UpgradeSummonPortalBuildingRsp: MessageClass<pb.UpgradeSummonPortalBuildingRsp>;
    readonly ElementTowerConst: MessageClass<pb.ElementTowerConst>;
    readonly ElementTowerConstRow: MessageClass<pb.ElementTowerConstRow>;
    readonly ScrollDungeonList: MessageClass<pb.ScrollDungeonList>;
    readonly ScrollDungeonListRow: MessageClass<pb.ScrollDungeonListRow>;
    readonly SummonDungeonList: MessageClass<pb.SummonDungeonList>;
    readonly SummonDungeonListRow: MessageClass<pb.SummonDungeonListRow>;
    readonly SummonDungeonMonsterAttr: MessageClass<pb.SummonDungeonMonsterAttr>;
    readonly SummonDungeonMonsterAttrRow: MessageClass<pb.SummonDungeonMonsterAttrRow>;
    readonly SummonPortalBuilding: MessageClass<pb.SummonPortalBuilding>;
    readonly SummonPortalBuildingRow: MessageClass<pb.SummonPortalBuildingRow>;
  }
  interface Commands {
    readonly GAME_CMD_CHALLENGE_ELEMENT_TOWER_REQ: 3400;
    readonly GAME_CMD_CHALLENGE_ELEMENT_TOWER_RSP: 3401;
    readonly GAME_CMD_CHALLENGE_TRIAL_TOWER_REQ: 3402;
    readonly GAME_CMD_CHALLENGE_TRIAL_TOWER_RSP: 3403;
    readonly GAME_CMD_COMPLETE_SCROLL_DUNGEON_REQ: 3404;
    readonly GAME_CMD_COMPLETE_SCROLL_DUNGEON_RSP: 3405;
    readonly GAME_CMD_COMPLETE_SUMMON_DUNGEON_REQ: 3406;
    readonly GAME_CMD_COMPLETE_SUMMON_DUNGEON_RSP: 3407;
    readonly GAME_CMD_DIRECT_PASS_TRIAL_TOWER_REQ: 3408;
    readonly GAME_CMD_DIRECT_PASS_TRIAL_TOWER_RSP: 3409;
    readonly GAME_CMD_ENTER_SCROLL_DUNGEON_NEXT_FLOOR_REQ: 3410;
    readonly GAME_CMD_ENTER_SCROLL_DUNGEON_NEXT_FLOOR_RSP: 3411;
    readonly GAME_CMD_ENTER_SCROLL_DUNGEON_REQ: 3412;
    readonly GAME_CMD_ENTER_SCROLL_DUNGEON_RSP: 3413;
    readonly GAME_CMD_ENTER_SUMMON_DUNGEON_NEXT_FLOOR_REQ: 3414;
    readonly GAME_CMD_ENTER_SUMMON_DUNGEON_NEXT_FLOOR_RSP: 3415;
    readonly GAME_CMD_ENTER_SUMMON_DUNGEON_REQ: 3416;
    readonly GAME_CMD_ENTER_SUMMON_DUNGEON_RSP: 3417;
    readonly GAME_CMD_GET_ELEMENT_TOWER_INFO_REQ: 3418;
    readonly GAME_CMD_GET_ELEMENT_TOWER_INFO_RSP: 3419;
    readonly GAME_CMD_GET_SUMMON_PORTAL_BUILDING_INFO_REQ: 3420;
    readonly GAME_CMD_GET_SUMMON_PORTAL_BUILDING_INFO_RSP: 3421;
    readonly GAME_CMD_GET_TRIAL_TOWER_DAILY_REWARD_INFO_REQ: 3422;
    readonly GAME_CMD_GET_TRIAL_TOWER_DAILY_REWARD_INFO_RSP: 3423;
    readonly GAME_CMD_GET_TRIAL_TOWER_HERO_TEAM_INFO_REQ: 3424;
    readonly GAME_CMD_GET_TRIAL_TOWER_HERO_TEAM_INFO_RSP: 3425;
    readonly GAME_CMD_GET_TRIAL_TOWER_INFO_REQ: 3426;
    readonly GAME_CMD_GET_TRIAL_TOWER_INFO_RSP: 3427;
    readonly GAME_CMD_OPEN_ELEMENT_TOWER_REWARD_BOX_REQ: 3428;
    readonly GAME_CMD_OPEN_ELEMENT_TOWER_REWARD_BOX_RSP: 3429;
    readonly GAME_CMD_OPEN_TRIAL_TOWER_REWARD_BOX_REQ: 3430;
    readonly GAME_CMD_OPEN_TRIAL_TOWER_REWARD_BOX_RSP: 3431;
    readonly GAME_CMD_PASS_ELEMENT_TOWER_REQ: 3432;
    readonly GAME_CMD_PASS_ELEMENT_TOWER_RSP: 3433;
    readonly GAME_CMD_PASS_TRIAL_TOWER_REQ: 3434;
    readonly GAME_CMD_PASS_TRIAL_TOWER_RSP: 3435;
    readonly GAME_CMD_RESPAWN_SCROLL_DUNGEON_REQ: 3436;
    readonly GAME_CMD_RESPAWN_SCROLL_DUNGEON_RSP: 3437;
    readonly GAME_CMD_RESPAWN_SUMMON_DUNGEON_REQ: 3438;
    readonly GAME_CMD_RESPAWN_SUMMON_DUNGEON_RSP: 3439;
    readonly GAME_CMD_SET_ELEMENT_TOWER_HERO_TEAM_REQ: 3440;
    readonly GAME_CMD_SET_ELEMENT_TOWER_HERO_TEAM_RSP: 3441;
    readonly GAME_CMD_SET_TRIAL_TOWER_HERO_TEAM_REQ: 3442;
    readonly GAME_CMD_SET_TRIAL_TOWER_HERO_TEAM_RSP: 3443;
    readonly GAME_CMD_SPEED_UP_SUMMON_PORTAL_UPGRADE_REQ: 3444;
    readonly GAME_CMD_SPEED_UP_SUMMON_PORTAL_UPGRADE_RSP: 3445;
    readonly GAME_CMD_SUMMON_DUNGEON_SWEEP_REQ: 3446;
    readonly GAME_CMD_SUMMON_DUNGEON_SWEEP_RSP: 3447;
    readonly GAME_CMD_UPGRADE_SUMMON_PORTAL_BUILDING_REQ: 3448;
    readonly GAME_CMD_UPGRADE_SUMMON_PORTAL_BUILDING_RSP: 3449;
  }
}

export const dungeonsText = `
ChallengeElementTowerReq=3400 
ChallengeElementTowerRsp Head:RspHead
ChallengeTrialTowerReq=3402 
ChallengeTrialTowerRsp Head:RspHead
CompleteScrollDungeonReq=3404 
CompleteScrollDungeonRsp Head:RspHead
CompleteSummonDungeonReq=3406 
CompleteSummonDungeonRsp Head:RspHead
DirectPassTrialTowerReq=3408 
DirectPassTrialTowerRsp Head:RspHead
EnterScrollDungeonNextFloorReq=3410 
EnterScrollDungeonNextFloorRsp Head:RspHead
EnterScrollDungeonReq=3412 
EnterScrollDungeonRsp Head:RspHead
EnterSummonDungeonNextFloorReq=3414 
EnterSummonDungeonNextFloorRsp Head:RspHead
EnterSummonDungeonReq=3416 
EnterSummonDungeonRsp Head:RspHead
GetElementTowerInfoReq=3418 
GetElementTowerInfoRsp Head:RspHead
GetSummonPortalBuildingInfoReq=3420 
GetSummonPortalBuildingInfoRsp Head:RspHead
GetTrialTowerDailyRewardInfoReq=3422 
GetTrialTowerDailyRewardInfoRsp Head:RspHead
GetTrialTowerHeroTeamInfoReq=3424 
GetTrialTowerHeroTeamInfoRsp Head:RspHead
GetTrialTowerInfoReq=3426 
GetTrialTowerInfoRsp Head:RspHead
OpenElementTowerRewardBoxReq=3428 
OpenElementTowerRewardBoxRsp Head:RspHead
OpenTrialTowerRewardBoxReq=3430 
OpenTrialTowerRewardBoxRsp Head:RspHead
PassElementTowerReq=3432 
PassElementTowerRsp Head:RspHead
PassTrialTowerReq=3434 
PassTrialTowerRsp Head:RspHead
RespawnScrollDungeonReq=3436 
RespawnScrollDungeonRsp Head:RspHead
RespawnSummonDungeonReq=3438 
RespawnSummonDungeonRsp Head:RspHead
SetElementTowerHeroTeamReq=3440 
SetElementTowerHeroTeamRsp Head:RspHead
SetTrialTowerHeroTeamReq=3442 
SetTrialTowerHeroTeamRsp Head:RspHead
SpeedUpSummonPortalUpgradeReq=3444 
SpeedUpSummonPortalUpgradeRsp Head:RspHead
SummonDungeonSweepReq=3446 
SummonDungeonSweepRsp Head:RspHead
UpgradeSummonPortalBuildingReq=3448 
UpgradeSummonPortalBuildingRsp Head:RspHead
ElementTowerConst Ary*ElementTowerConstRow
ElementTowerConstRow 
ScrollDungeonList Ary*ScrollDungeonListRow
ScrollDungeonListRow 
SummonDungeonList Ary*SummonDungeonListRow
SummonDungeonListRow 
SummonDungeonMonsterAttr Ary*SummonDungeonMonsterAttrRow
SummonDungeonMonsterAttrRow 
SummonPortalBuilding Ary*SummonPortalBuildingRow
SummonPortalBuildingRow `;
