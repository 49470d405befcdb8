// Made by scripts/protocol/generate.ts from schema/map.proto and schema/tables/map.proto.
import type { MessageClass, Request } from '../message';

/**
 * Describes the world map and battle messages: syncing progress, reporting battle results,
 * exploring units, and fetching area data and prop limits. Six requests name their replies through
 * Request<...>, and the remaining types are the nested parts they carry or stand on their own. Two
 * payloads travel as raw bytes, so the compiler can't check their content against any interface
 * here. Several parts are shared, among them RichStruckDownInfo, BattleBuffLogInfo and
 * WorldSoftCtrlInfo, so changing one affects several messages at once. WorldInfo and
 * WorldSoftCtrlInfo are also used by the login messages. The exported text repeats the same layout
 * for run time.
 */
declare module '../pb' {
  namespace pb {
    interface SyncWorldInfoReq extends Request<SyncWorldInfoRsp> {
      SyncWorldInfo: SyncWorldInfo | null;
    }
    interface SyncWorldInfoRsp {
      Head: RspHead | null;
      TeamLevel: number;
      /**
       * Nullable, so a reply may come without it, and code that applies it must handle null.
       * Rewards, by contrast, is an array and is simply empty when there is nothing to give.
       */
      ChangeSoftInfo: WorldSoftCtrlInfo | null;
      Rewards: Reward[];
    }
    interface SyncWorldBattleResultReq extends Request<SyncWorldBattleResultRsp> {
      /**
       * Typed as bytes, even though an interface with the same name as this field exists below.
       * Assigning a SyncBattleResultInfo object here doesn't compile; the field takes a
       * Uint8Array.
       */
      SyncBattleResultInfo: Uint8Array;
    }
    interface SyncWorldBattleResultRsp {
      Head: RspHead | null;
    }
    interface GetWorldInfoReq extends Request<GetWorldInfoRsp> {
      MapID: number;
    }
    interface GetWorldInfoRsp {
      Head: RspHead | null;
      WorldInfo: WorldInfo | null;
    }
    interface ExploreFunctionUnitReq extends Request<ExploreFunctionUnitRsp> {
      FunctionType: FUNCTION_UNIT_TYPE;
      UnitID: number;
      MapID: number;
      MapType: MAP_TYPE;
    }
    interface ExploreFunctionUnitRsp {
      Head: RspHead | null;
      Rewards: Reward[];
    }
    interface GetWorldMapAreaInfoReq extends Request<GetWorldMapAreaInfoRsp> {
      MapID: number;
      AreaIDs: number[];
      /**
       * Entries pair a UnitID with a UnitCategory, and the WorldUnitInfo entries in the reply
       * carry the same two fields. Matching on both avoids mixing up units whose ids coincide
       * across categories.
       */
      Units: WorldUnitItem[];
    }
    interface GetWorldMapAreaInfoRsp {
      Head: RspHead | null;
      WorldUnitInfos: WorldUnitInfo[];
    }
    interface GetWorldSoftCtlReq extends Request<GetWorldSoftCtlRsp> {
    }
    interface GetWorldSoftCtlRsp {
      Head: RspHead | null;
      Info: WorldSoftCtrlInfo | null;
    }
    interface SyncWorldInfo {
      SyncIndex: number;
      MapID: number;
      /**
       * Raw bytes inside an otherwise typed message. The struck-down and position lists beside it
       * are ordinary arrays that can be read directly, but this buffer can't be read field by
       * field through its type.
       */
      SyncBattleInfoBuf: Uint8Array;
      SyncStruckDownInfos: SyncStruckDownInfo[];
      TeamPosInfos: TeamPosInfo[];
    }
    // No fields are declared, so through these types TeamPosInfos reveals only how many entries it
    // has.
    interface TeamPosInfo {
    }
    // No message in this file has a field of this type. SyncStruckDownInfo, however, is used both
    // here and directly in SyncWorldInfo, so a change to it affects both.
    interface SyncBattleInfo {
      SyncHeroBattleInfos: SyncHeroBattleInfo[];
      SyncEnemyBattleInfos: SyncEnemyBattleInfo[];
      SyncEnemyStruckDowns: SyncStruckDownInfo[];
    }
    interface SyncHeroBattleInfo {
      UnitID: number;
      TotalDamage: number;
      TotalHealing: number;
      TotalDamageTaken: number;
      MaxDamageTaken: number;
      TotalHealingTaken: number;
      MaxHealingTaken: number;
      RespawnTimes: number;
    }
    // Shares UnitID and the six damage and healing figures with SyncHeroBattleInfo, then differs:
    // this one has Count and MonsterUnitType, while the hero version has RespawnTimes. Neither
    // type can therefore stand in for the other.
    interface SyncEnemyBattleInfo {
      UnitID: number;
      Count: number;
      TotalDamage: number;
      TotalHealing: number;
      TotalDamageTaken: number;
      MaxDamageTaken: number;
      TotalHealingTaken: number;
      MaxHealingTaken: number;
      MonsterUnitType: MONSTER_UNIT_TYPE;
    }
    interface SyncStruckDownInfo {
      UnitID: number;
      UnitCategory: UNIT_CATEGORY;
      /**
       * A count also appears on each RichStruckDownInfo entry in the list below, which is broken
       * down by area and point. The types don't tie the two together, so code that changes one has
       * to consider the other.
       */
      StruckCount: number;
      StruckDownIndex: number;
      RichStruckDownInfos: RichStruckDownInfo[];
      SyncPropInfos: SyncPropInfo[];
    }
    // Used in both directions: a client sends it inside SyncStruckDownInfo, and the server returns
    // it in WorldUnitInfo.BeforeStruckDownInfos.
    interface RichStruckDownInfo {
      AreaID: number;
      PointID: number;
      StruckCount: number;
      CostTime: number;
      DeathTime: number[];
      /**
       * A list of plain numbers, as is DeathTime. JavaScript numbers hold integers exactly only up
       * to 9007199254740991, and larger ones can collapse into a neighbour and stop comparing as
       * distinct.
       */
      GUIDs: number[];
    }
    interface SyncPropInfo {
      PropID: number;
      PropType: PROP_TYPE;
      Count: number;
    }
    interface SyncBattleResultInfo {
      MapID: number;
      MapType: MAP_TYPE;
      SyncIndex: number;
      SyncBattleBatchInfos: SyncBattleBatchInfo[];
      CheckUnitIndexes: number[];
      ClientConfigMD5: string;
      EnemyRoleID: string;
    }
    // A batch holds two snapshots with a list of log entries beside them. Either snapshot can be
    // null, so code that compares start and end has to check both first.
    interface SyncBattleBatchInfo {
      BatchIndex: number;
      StartSnapshotInfo: BattleSnapshotInfo | null;
      EndSnapshotInfo: BattleSnapshotInfo | null;
      BattleLogInfos: BattleLogInfo[];
    }
    interface BattleSnapshotInfo {
      SnapshotTime: number;
      SrvTime: number;
      HeroSnapshotInfos: HeroSnapshotInfo[];
      /**
       * Uses the same type as HeroSnapshotInfos, so only the list an entry sits in tells which
       * side it belongs to. Merging the two lists would lose that.
       */
      EnemyHeroSnapshotInfos: HeroSnapshotInfo[];
      MonsterSnapshotInfos: MonsterSnapshotInfo[];
    }
    // Unlike MonsterSnapshotInfo, it has Level, Star, AwakeLevel and a nullable HeroInfo, but no
    // UnitCategory or MonsterType.
    interface HeroSnapshotInfo {
      UnitID: number;
      UnitIndex: number;
      IsStartCombat: boolean;
      Level: number;
      Star: number;
      AwakeLevel: number;
      CurHp: number;
      BuffLogInfos: BattleBuffLogInfo[];
      HeroInfo: RichHeroInfo | null;
    }
    interface MonsterSnapshotInfo {
      UnitID: number;
      UnitIndex: number;
      UnitCategory: UNIT_CATEGORY;
      MonsterType: MONSTER_UNIT_TYPE;
      IsStartCombat: boolean;
      CurHp: number;
      BuffLogInfos: BattleBuffLogInfo[];
    }
    // There is no field naming the kind of entry, so a reader finds out what it holds by testing
    // which of the six parts are not null. The types allow any combination, including none at all.
    interface BattleLogInfo {
      BattleBaseLogInfo: BattleBaseLogInfo | null;
      BattleActionLogInfo: BattleActionLogInfo | null;
      BattleBuffLogInfo: BattleBuffLogInfo | null;
      BattleValueLogInfo: BattleValueLogInfo | null;
      BattleDebugLogInfo: BattleDebugLogInfo | null;
      BattleFeatureLogInfo: BattleFeatureLogInfo | null;
    }
    interface BattleBaseLogInfo {
      LogIndex: number;
      LogSrvTime: number;
      LogTime: number;
      /**
       * The index comes before the ID here, while the snapshot types list UnitID before UnitIndex.
       * Both are plain numbers, so the compiler won't catch the two being swapped.
       */
      SourceUnitIndex: number;
      SourceUnitID: number;
      TargetUnitIndex: number;
      TargetUnitID: number;
      RandomSeed: number;
    }
    interface BattleActionLogInfo {
      ActionType: BATTLE_ACT_TYPE;
      SkillID: number;
      SkillCastIndex: number;
      SkillSpotType: SKILL_SPOT_TYPE;
      SkillEffectIndex: number;
      TeamRespawnID: number;
      TeamRespawnTime: number;
      SkillTriggerIndex: number;
    }
    // Serves as a log part in BattleLogInfo, as list entries in the hero and monster snapshots,
    // and as the source and target lists in BattleDebugLogInfo. A field added here appears in all
    // of those places.
    interface BattleBuffLogInfo {
      BuffEffectID: number;
      BuffEffectIndex: number;
      BuffEffectType: UNIT_BUFF_EFFECT;
      BuffEffectUniqueID: number;
      BuffID: number;
      ElementalAntiAttrValue: number;
      ElementalAttrValue: number;
      StartTime: number;
      RemainingTime: number;
    }
    interface BattleValueLogInfo {
      InitialDamage: number;
      Damage: number;
      Healing: number;
      BloodSteal: number;
    }
    interface BattleFeatureLogInfo {
      IsCrit: boolean;
      IsBlock: boolean;
      IsEva: boolean;
      IsBloodSteal: boolean;
      IsBehead: boolean;
      IsUndying: boolean;
      IsShield: boolean;
      IsStruckDown: boolean;
    }
    interface BattleDebugLogInfo {
      SourceCurHp: number;
      SourceBuffLogInfos: BattleBuffLogInfo[];
      TargetCurHp: number;
      TargetBuffLogInfos: BattleBuffLogInfo[];
    }
    interface WorldInfo {
      CurrentMapID: number;
      FunctionUnitInfos: FunctionUnitInfo[];
    }
    interface FunctionUnitInfo {
      FunctionType: FUNCTION_UNIT_TYPE;
      UnitIDGroups: FunctionUnitGroup[];
    }
    interface FunctionUnitGroup {
      GroupID: number;
      AllClear: boolean;
      /**
       * A plain number. JavaScript's bitwise operators cut their operands to 32 bits, so a flag
       * worth 2 ** 32 tests as 0 with &. In mapText this is the only field marked :2; other number
       * fields are bare or marked :5.
       */
      UnitIDBit: number;
    }
    interface WorldUnitItem {
      UnitID: number;
      UnitCategory: UNIT_CATEGORY;
    }
    interface WorldUnitInfo {
      UnitID: number;
      UnitCategory: UNIT_CATEGORY;
      ExpireTime: number;
      RespawnTime: number;
      BeforeStruckDownInfos: RichStruckDownInfo[];
      AreaPointInfos: WorldAreaPointInfo[];
      UnitStruckDownLoot: UnitStruckDownLoot[];
    }
    interface WorldAreaPointInfo {
      AreaID: number;
      PointID: number;
      RandomGroupID: number;
      UnitGUIDs: number[];
    }
    interface UnitStruckDownLoot {
      StruckDownIndex: number;
      DropLoots: DropLoot[];
    }
    interface DropLoot {
      /**
       * Loot and PreviewReward are separately nullable, so a drop may have one without the other
       * as far as the types go.
       */
      Loot: Loot | null;
      PreviewReward: Reward | null;
    }
    interface AreaUnitConfig {
      AreaID: number;
      UnitID: number;
      AreaPointID: number;
      CountRange: RangeInfo | null;
    }
    // Reaches the client by three routes: ChangeSoftInfo in a sync reply, Info in
    // GetWorldSoftCtlRsp, and WorldSoftControlInfo in the login data. Limits are listed in two
    // ways, by type and quality in PropTypeInfos and by single prop in PropIDInfos, with
    // DefaultLimit and OffPropIDs alongside them.
    interface WorldSoftCtrlInfo {
      Switch: number;
      NextRefreshTime: number;
      PropTypeInfos: WorldSoftCtrPropTypeInfo[];
      PropIDInfos: WorldSoftCtrPropIDInfo[];
      DefaultLimit: number;
      OffPropIDs: number[];
    }
    interface WorldSoftCtrPropTypeInfo {
      PropType: PROP_TYPE;
      PropQuality: PROP_QUALITY;
      RemainNum: number;
    }
    interface WorldSoftCtrPropIDInfo {
      PropID: number;
      RemainNum: number;
    }
    interface SyncGatherInfo {
    }
    interface SyncSkillBattleInfo {
    }
    // A table wrapper with its rows in Ary, as are WorldMaterialUnit and WorldMonsterUnit. Their
    // row types declare no columns, so the compiler can't tell rows of different tables apart.
    interface MapPlace {
      Ary: MapPlaceRow[];
    }
    interface MapPlaceRow {
    }
    interface WorldMaterialUnit {
      Ary: WorldMaterialUnitRow[];
    }
    interface WorldMaterialUnitRow {
    }
    interface WorldMonsterUnit {
      Ary: WorldMonsterUnitRow[];
    }
    interface WorldMonsterUnitRow {
    }
  }
  // Holds nested parts and table rows as well as requests and replies, so their classes are typed
  // by name too. Keys have to match the message names in mapText exactly, including the differing
  // Ctl, Ctrl and Ctr spellings.
  interface Members {
    readonly SyncWorldInfoReq: MessageClass<pb.SyncWorldInfoReq>;
    readonly SyncWorldInfoRsp: MessageClass<pb.SyncWorldInfoRsp>;
    readonly SyncWorldBattleResultReq: MessageClass<pb.SyncWorldBattleResultReq>;
    readonly SyncWorldBattleResultRsp: MessageClass<pb.SyncWorldBattleResultRsp>;
    readonly GetWorldInfoReq: MessageClass<pb.GetWorldInfoReq>;
    readonly GetWorldInfoRsp: MessageClass<pb.GetWorldInfoRsp>;
    readonly ExploreFunctionUnitReq: MessageClass<pb.ExploreFunctionUnitReq>;
    readonly ExploreFunctionUnitRsp: MessageClass<pb.ExploreFunctionUnitRsp>;
    readonly GetWorldMapAreaInfoReq: MessageClass<pb.GetWorldMapAreaInfoReq>;
    readonly GetWorldMapAreaInfoRsp: MessageClass<pb.GetWorldMapAreaInfoRsp>;
    readonly GetWorldSoftCtlReq: MessageClass<pb.GetWorldSoftCtlReq>;
    readonly GetWorldSoftCtlRsp: MessageClass<pb.GetWorldSoftCtlRsp>;
    readonly SyncWorldInfo: MessageClass<pb.SyncWorldInfo>;
    readonly TeamPosInfo: MessageClass<pb.TeamPosInfo>;
    readonly SyncBattleInfo: MessageClass<pb.SyncBattleInfo>;
    readonly SyncHeroBattleInfo: MessageClass<pb.SyncHeroBattleInfo>;
    readonly SyncEnemyBattleInfo: MessageClass<pb.SyncEnemyBattleInfo>;
    readonly SyncStruckDownInfo: MessageClass<pb.SyncStruckDownInfo>;
    readonly RichStruckDownInfo: MessageClass<pb.RichStruckDownInfo>;
    readonly SyncPropInfo: MessageClass<pb.SyncPropInfo>;
    readonly SyncBattleResultInfo: MessageClass<pb.SyncBattleResultInfo>;
    readonly SyncBattleBatchInfo: MessageClass<pb.SyncBattleBatchInfo>;
    readonly BattleSnapshotInfo: MessageClass<pb.BattleSnapshotInfo>;
    readonly HeroSnapshotInfo: MessageClass<pb.HeroSnapshotInfo>;
    readonly MonsterSnapshotInfo: MessageClass<pb.MonsterSnapshotInfo>;
    readonly BattleLogInfo: MessageClass<pb.BattleLogInfo>;
    readonly BattleBaseLogInfo: MessageClass<pb.BattleBaseLogInfo>;
    readonly BattleActionLogInfo: MessageClass<pb.BattleActionLogInfo>;
    readonly BattleBuffLogInfo: MessageClass<pb.BattleBuffLogInfo>;
    readonly BattleValueLogInfo: MessageClass<pb.BattleValueLogInfo>;
    readonly BattleFeatureLogInfo: MessageClass<pb.BattleFeatureLogInfo>;
    readonly BattleDebugLogInfo: MessageClass<pb.BattleDebugLogInfo>;
    readonly WorldInfo: MessageClass<pb.WorldInfo>;
    readonly FunctionUnitInfo: MessageClass<pb.FunctionUnitInfo>;
    readonly FunctionUnitGroup: MessageClass<pb.FunctionUnitGroup>;
    readonly WorldUnitItem: MessageClass<pb.WorldUnitItem>;
    readonly WorldUnitInfo: MessageClass<pb.WorldUnitInfo>;
    readonly WorldAreaPointInfo: MessageClass<pb.WorldAreaPointInfo>;
    readonly UnitStruckDownLoot: MessageClass<pb.UnitStruckDownLoot>;
    readonly DropLoot: MessageClass<pb.DropLoot>;
    readonly AreaUnitConfig: MessageClass<pb.AreaUnitConfig>;
    readonly WorldSoftCtrlInfo: MessageClass<pb.WorldSoftCtrlInfo>;
    readonly WorldSoftCtrPropTypeInfo: MessageClass<pb.WorldSoftCtrPropTypeInfo>;
    readonly WorldSoftCtrPropIDInfo: MessageClass<pb.WorldSoftCtrPropIDInfo>;
    readonly SyncGatherInfo: MessageClass<pb.SyncGatherInfo>;
    readonly SyncSkillBattleInfo: MessageClass<pb.SyncSkillBattleInfo>;
    readonly MapPlace: MessageClass<pb.MapPlace>;
    readonly MapPlaceRow: MessageClass<pb.MapPlaceRow>;
    readonly WorldMaterialUnit: MessageClass<pb.WorldMaterialUnit>;
    readonly WorldMaterialUnitRow: MessageClass<pb.WorldMaterialUnitRow>;
    readonly WorldMonsterUnit: MessageClass<pb.WorldMonsterUnit>;
    readonly WorldMonsterUnitRow: MessageClass<pb.WorldMonsterUnitRow>;
  }
  // Request ids are even and the matching reply is one higher, from 2200 and 2201 up to 2210 and
  // 2211. Inserting a pair in the middle would shift the ids after it, and both ends of the
  // connection have to agree on them.
  interface Commands {
    readonly GAME_CMD_SYNC_WORLD_INFO_REQ: 2200;
    readonly GAME_CMD_SYNC_WORLD_INFO_RSP: 2201;
    readonly GAME_CMD_SYNC_WORLD_BATTLE_RESULT_REQ: 2202;
    readonly GAME_CMD_SYNC_WORLD_BATTLE_RESULT_RSP: 2203;
    readonly GAME_CMD_GET_WORLD_INFO_REQ: 2204;
    readonly GAME_CMD_GET_WORLD_INFO_RSP: 2205;
    readonly GAME_CMD_EXPLORE_FUNCTION_UNIT_REQ: 2206;
    readonly GAME_CMD_EXPLORE_FUNCTION_UNIT_RSP: 2207;
    readonly GAME_CMD_GET_WORLD_MAP_AREA_INFO_REQ: 2208;
    readonly GAME_CMD_GET_WORLD_MAP_AREA_INFO_RSP: 2209;
    readonly GAME_CMD_GET_WORLD_SOFT_CTL_REQ: 2210;
    readonly GAME_CMD_GET_WORLD_SOFT_CTL_RSP: 2211;
  }
}

/**
 * Holds the layout that the interfaces can't provide at run time, because types are erased. Taking
 * GetWorldMapAreaInfoReq=2208 MapID,AreaIDs*1,Units*WorldUnitItem: the id equals the one in
 * Commands, MapID is a bare number, AreaIDs is number[], and Units is a list of the named message.
 * The marker :7 appears on the two Uint8Array fields. Some distinctions exist only here: Count is
 * bare in SyncEnemyBattleInfo but :5 in SyncPropInfo, though both are typed as number. Message
 * names may be used before their own line, as SyncWorldInfo is in the first entry.
 */
export const mapText = `
SyncWorldInfoReq=2200 SyncWorldInfo:SyncWorldInfo
SyncWorldInfoRsp Head:RspHead,TeamLevel,ChangeSoftInfo:WorldSoftCtrlInfo,Rewards*Reward
SyncWorldBattleResultReq=2202 SyncBattleResultInfo:7
SyncWorldBattleResultRsp Head:RspHead
GetWorldInfoReq=2204 MapID
GetWorldInfoRsp Head:RspHead,WorldInfo:WorldInfo
ExploreFunctionUnitReq=2206 FunctionType,UnitID,MapID,MapType
ExploreFunctionUnitRsp Head:RspHead,Rewards*Reward
GetWorldMapAreaInfoReq=2208 MapID,AreaIDs*1,Units*WorldUnitItem
GetWorldMapAreaInfoRsp Head:RspHead,WorldUnitInfos*WorldUnitInfo
GetWorldSoftCtlReq=2210 
GetWorldSoftCtlRsp Head:RspHead,Info:WorldSoftCtrlInfo
SyncWorldInfo SyncIndex,MapID,SyncBattleInfoBuf:7,SyncStruckDownInfos*SyncStruckDownInfo,TeamPosInfos*TeamPosInfo
TeamPosInfo 
SyncBattleInfo SyncHeroBattleInfos*SyncHeroBattleInfo,SyncEnemyBattleInfos*SyncEnemyBattleInfo,SyncEnemyStruckDowns*SyncStruckDownInfo
SyncHeroBattleInfo UnitID,TotalDamage:5,TotalHealing:5,TotalDamageTaken:5,MaxDamageTaken:5,TotalHealingTaken:5,MaxHealingTaken:5,RespawnTimes
SyncEnemyBattleInfo UnitID,Count,TotalDamage:5,TotalHealing:5,TotalDamageTaken:5,MaxDamageTaken:5,TotalHealingTaken:5,MaxHealingTaken:5,MonsterUnitType
SyncStruckDownInfo UnitID,UnitCategory,StruckCount,StruckDownIndex,RichStruckDownInfos*RichStruckDownInfo,SyncPropInfos*SyncPropInfo
RichStruckDownInfo AreaID,PointID,StruckCount,CostTime,DeathTime*5,GUIDs*5
SyncPropInfo PropID,PropType,Count:5
SyncBattleResultInfo MapID,MapType,SyncIndex,SyncBattleBatchInfos*SyncBattleBatchInfo,CheckUnitIndexes*1,ClientConfigMD5:4,EnemyRoleID:4
SyncBattleBatchInfo BatchIndex,StartSnapshotInfo:BattleSnapshotInfo,EndSnapshotInfo:BattleSnapshotInfo,BattleLogInfos*BattleLogInfo
BattleSnapshotInfo SnapshotTime:5,SrvTime:5,HeroSnapshotInfos*HeroSnapshotInfo,EnemyHeroSnapshotInfos*HeroSnapshotInfo,MonsterSnapshotInfos*MonsterSnapshotInfo
HeroSnapshotInfo UnitID,UnitIndex,IsStartCombat:3,Level,Star,AwakeLevel,CurHp:5,BuffLogInfos*BattleBuffLogInfo,HeroInfo:RichHeroInfo
MonsterSnapshotInfo UnitID,UnitIndex,UnitCategory,MonsterType,IsStartCombat:3,CurHp:5,BuffLogInfos*BattleBuffLogInfo
BattleLogInfo BattleBaseLogInfo:BattleBaseLogInfo,BattleActionLogInfo:BattleActionLogInfo,BattleBuffLogInfo:BattleBuffLogInfo,BattleValueLogInfo:BattleValueLogInfo,BattleDebugLogInfo:BattleDebugLogInfo,BattleFeatureLogInfo:BattleFeatureLogInfo
BattleBaseLogInfo LogIndex,LogSrvTime:5,LogTime:5,SourceUnitIndex,SourceUnitID,TargetUnitIndex,TargetUnitID,RandomSeed
BattleActionLogInfo ActionType,SkillID,SkillCastIndex,SkillSpotType,SkillEffectIndex,TeamRespawnID,TeamRespawnTime:5,SkillTriggerIndex
BattleBuffLogInfo BuffEffectID,BuffEffectIndex,BuffEffectType,BuffEffectUniqueID,BuffID,ElementalAntiAttrValue:5,ElementalAttrValue:5,StartTime:5,RemainingTime:5
BattleValueLogInfo InitialDamage:5,Damage:5,Healing:5,BloodSteal:5
BattleFeatureLogInfo IsCrit:3,IsBlock:3,IsEva:3,IsBloodSteal:3,IsBehead:3,IsUndying:3,IsShield:3,IsStruckDown:3
BattleDebugLogInfo SourceCurHp:5,SourceBuffLogInfos*BattleBuffLogInfo,TargetCurHp:5,TargetBuffLogInfos*BattleBuffLogInfo
WorldInfo CurrentMapID,FunctionUnitInfos*FunctionUnitInfo
FunctionUnitInfo FunctionType,UnitIDGroups*FunctionUnitGroup
FunctionUnitGroup GroupID,AllClear:3,UnitIDBit:2
WorldUnitItem UnitID,UnitCategory
WorldUnitInfo UnitID,UnitCategory,ExpireTime:5,RespawnTime:5,BeforeStruckDownInfos*RichStruckDownInfo,AreaPointInfos*WorldAreaPointInfo,UnitStruckDownLoot*UnitStruckDownLoot
WorldAreaPointInfo AreaID,PointID,RandomGroupID,UnitGUIDs*5
UnitStruckDownLoot StruckDownIndex,DropLoots*DropLoot
DropLoot Loot:Loot,PreviewReward:Reward
AreaUnitConfig AreaID,UnitID,AreaPointID,CountRange:RangeInfo
WorldSoftCtrlInfo Switch,NextRefreshTime:5,PropTypeInfos*WorldSoftCtrPropTypeInfo,PropIDInfos*WorldSoftCtrPropIDInfo,DefaultLimit:5,OffPropIDs*1
WorldSoftCtrPropTypeInfo PropType,PropQuality,RemainNum:5
WorldSoftCtrPropIDInfo PropID,RemainNum:5
SyncGatherInfo 
SyncSkillBattleInfo 
MapPlace Ary*MapPlaceRow
MapPlaceRow 
WorldMaterialUnit Ary*WorldMaterialUnitRow
WorldMaterialUnitRow 
WorldMonsterUnit Ary*WorldMonsterUnitRow
WorldMonsterUnitRow `;
