// Made by scripts/protocol/generate.ts from schema/heroes.proto and schema/tables/heroes.proto.
import type { MessageClass, Request } from '../message';

/**
 * The import above makes this file a module, so this block adds to '../pb' instead of declaring a
 * new ambient module. The pb namespace, Members and Commands merge with the same-named
 * declarations there, which is how a name such as RspHead resolves without being declared here.
 * The block emits no JavaScript: heroesText at the bottom is the sole runtime value, and it has to
 * describe the same messages as these types. The compiler does not compare the two, so a change
 * made on one side alone still builds.
 */
declare module '../pb' {
  namespace pb {
    // The type argument of Request binds a request to its reply, so code that is generic over
    // requests can work out the response type from the request. Each Req here names the Rsp with
    // the same stem. Pointing it at another Rsp would mistype the reply without touching the
    // command numbers.
    interface GetLineUpHeroInfoReq extends Request<GetLineUpHeroInfoRsp> {
      MapType: MAP_TYPE;
    }
    interface GetLineUpHeroInfoRsp {
      Head: RspHead | null;
      /**
       * Field and type share a name, written LineUpHeroInfo:LineUpHeroInfo in the text. Single
       * nested messages are typed with null while lists are not, so test this field before reading
       * its lists.
       */
      LineUpHeroInfo: LineUpHeroInfo | null;
    }
    interface SetLineUpHeroInfoReq extends Request<SetLineUpHeroInfoRsp> {
      MapType: MAP_TYPE;
      /**
       * The element type differs from the field of the same name in LineUpHeroInfo, which holds
       * BriefHeroInfo. When sending back a line-up that was read earlier, the matching list is
       * LineUpHeroInfo.LineUpHeroItems.
       */
      LineUpHeroes: LineUpHeroItem[];
    }
    interface SetLineUpHeroInfoRsp {
      Head: RspHead | null;
    }
    // No fields are declared beyond what Request brings, and the text line likewise ends after
    // "AssistHeroReq=2604 " with an empty field list.
    interface AssistHeroReq extends Request<AssistHeroRsp> {
    }
    // Replies that hold nothing but Head are structurally identical, so TypeScript accepts an
    // AssistHeroRsp where a HeroLevelBreakRsp is expected. The command or class in use has to tell
    // them apart, not the type checker.
    interface AssistHeroRsp {
      Head: RspHead | null;
    }
    interface GetTeamTrainingInfoReq extends Request<GetTeamTrainingInfoRsp> {
    }
    interface GetTeamTrainingInfoRsp {
      Head: RspHead | null;
    }
    interface HeroLevelBreakReq extends Request<HeroLevelBreakRsp> {
    }
    interface HeroLevelBreakRsp {
      Head: RspHead | null;
    }
    interface HeroStarBreakReq extends Request<HeroStarBreakRsp> {
    }
    interface HeroStarBreakRsp {
      Head: RspHead | null;
    }
    interface HeroUpgradeAwakeReq extends Request<HeroUpgradeAwakeRsp> {
    }
    interface HeroUpgradeAwakeRsp {
      Head: RspHead | null;
    }
    interface HeroUpgradeLevelReq extends Request<HeroUpgradeLevelRsp> {
    }
    interface HeroUpgradeLevelRsp {
      Head: RspHead | null;
    }
    interface HeroUpgradeStarReq extends Request<HeroUpgradeStarRsp> {
    }
    interface HeroUpgradeStarRsp {
      Head: RspHead | null;
    }
    interface SetStartHeroReq extends Request<SetStartHeroRsp> {
    }
    interface SetStartHeroRsp {
      Head: RspHead | null;
    }
    interface TeamLevelBreakReq extends Request<TeamLevelBreakRsp> {
    }
    interface TeamLevelBreakRsp {
      Head: RspHead | null;
    }
    interface TeamTrainingUpgradeReq extends Request<TeamTrainingUpgradeRsp> {
    }
    interface TeamTrainingUpgradeRsp {
      Head: RspHead | null;
    }
    interface UnAssistHeroReq extends Request<UnAssistHeroRsp> {
    }
    interface UnAssistHeroRsp {
      Head: RspHead | null;
    }
    // The two hero lists have different depths: bench heroes are BriefHeroInfo, while starting
    // heroes are RichHeroInfo and add attributes. Code that walks both must unwrap the second kind
    // first, for example BenchHeroInfos[0].Level against StartHeroInfos[0].BriefHeroInfo?.Level.
    interface RichTeamInfo {
      Level: number;
      /**
       * This is a plain number like Level, yet the text writes Exp:5 and leaves Level without a
       * suffix. The TypeScript type therefore does not reveal which form a field uses; the text
       * line has to be checked.
       */
      Exp: number;
      LeaderUnitID: number;
      StartingMax: number;
      BreakIndex: number;
      BenchHeroInfos: BriefHeroInfo[];
      StartHeroInfos: RichHeroInfo[];
    }
    interface BriefHeroInfo {
      UnitID: number;
      Level: number;
      Star: number;
      AwakeLevel: number;
      AssistHeroID: number;
      /**
       * A list of numbers is written BuffIDs*1 in the text, where the star marks the repetition
       * and the part after it gives the element kind. Lists of messages put a message name in that
       * place, as in AttrInfos*AttrInfo.
       */
      BuffIDs: number[];
      DaemonID: number;
      LevelBreakIndex: number;
      Power: number;
    }
    // Wraps the brief form instead of extending it, so UnitID, Level and the rest sit one step
    // down, behind a field that can be null.
    interface RichHeroInfo {
      BriefHeroInfo: BriefHeroInfo | null;
      AttrInfos: AttrInfo[];
    }
    interface LineUpHeroInfo {
      /** The mode's own power of each hero. */
      LineUpHeroes: BriefHeroInfo[];
      /**
       * Has the same element type as SetLineUpHeroInfoReq.LineUpHeroes, so these entries fit that
       * request as they are. The list above it does not.
       */
      LineUpHeroItems: LineUpHeroItem[];
    }
    interface LineUpHeroItem {
      LineUpType: LINE_UP_HERO_TYPE;
      /**
       * The lower-case "up" differs from LineUpType beside it, and the text line uses the same
       * spelling. Renaming one side alone would leave the type and the described field with
       * different names.
       */
      LineupIndex: number;
      UnitIDs: number[];
    }
    // An interface with no members accepts any value except null and undefined, so the compiler
    // gives no protection against passing the wrong object here. Nothing can be read from it
    // through this type either.
    interface HeroAwakeConfig {
    }
    interface HeroLevelConfig {
    }
    interface HeroSkill {
    }
    interface HeroStarConfig {
    }
    interface PassiveSkillInfo {
    }
    // Tables follow one pattern: a wrapper message whose single field Ary lists the rows, and a
    // Row message for one entry. The wrapper offers no keyed access, so finding a row means
    // searching Ary or building an index from it.
    interface HeroAwakeTalent {
      Ary: HeroAwakeTalentRow[];
    }
    interface HeroAwakeTalentRow {
    }
    // This is the table, not part of the HeroLevelBreakReq and HeroLevelBreakRsp exchange. The
    // shared stem makes them easy to mix up; the table types have Ary and carry no command number.
    interface HeroLevelBreak {
      Ary: HeroLevelBreakRow[];
    }
    interface HeroLevelBreakRow {
    }
    interface HeroList {
      Ary: HeroListRow[];
    }
    interface HeroListRow {
    }
    interface HeroStarBreak {
      Ary: HeroStarBreakRow[];
    }
    interface HeroStarBreakRow {
    }
    interface HeroStarTalent {
      Ary: HeroStarTalentRow[];
    }
    interface HeroStarTalentRow {
    }
    interface HeroTalent {
      Ary: HeroTalentRow[];
    }
    interface HeroTalentRow {
    }
    interface TeamAdvancedTraining {
      Ary: TeamAdvancedTrainingRow[];
    }
    interface TeamAdvancedTrainingRow {
    }
    interface TeamConst {
      Ary: TeamConstRow[];
    }
    interface TeamConstRow {
    }
    interface TeamLevel {
      Ary: TeamLevelRow[];
    }
    // Level is written bare in the text while the other four fields carry :5. To find the row for
    // level 10, compare Level with 10 instead of using Ary[10], because the types promise nothing
    // about row order or about the first level.
    interface TeamLevelRow {
      Level: number;
      Exp: number;
      MaxMeat: number;
      MaxWood: number;
      MaxMine: number;
    }
    interface TeamLevelBreak {
      Ary: TeamLevelBreakRow[];
    }
    interface TeamLevelBreakRow {
    }
    interface TeamLevelBreakTask {
      Ary: TeamLevelBreakTaskRow[];
    }
    interface TeamLevelBreakTaskRow {
    }
    interface TeamTraining {
      Ary: TeamTrainingRow[];
    }
    interface TeamTrainingRow {
    }
  }
  // Maps each message name to the class type for that message, so a lookup by name such as
  // Members['TeamLevel'] gives MessageClass<pb.TeamLevel>. The key, the pb interface and the first
  // word of the text line must all agree. Because this interface merges across files, repeating a
  // key with a different type is a compile error.
  interface Members {
    readonly GetLineUpHeroInfoReq: MessageClass<pb.GetLineUpHeroInfoReq>;
    readonly GetLineUpHeroInfoRsp: MessageClass<pb.GetLineUpHeroInfoRsp>;
    readonly SetLineUpHeroInfoReq: MessageClass<pb.SetLineUpHeroInfoReq>;
    readonly SetLineUpHeroInfoRsp: MessageClass<pb.SetLineUpHeroInfoRsp>;
    readonly AssistHeroReq: MessageClass<pb.AssistHeroReq>;
    readonly AssistHeroRsp: MessageClass<pb.AssistHeroRsp>;
    readonly GetTeamTrainingInfoReq: MessageClass<pb.GetTeamTrainingInfoReq>;
    readonly GetTeamTrainingInfoRsp: MessageClass<pb.GetTeamTrainingInfoRsp>;
    readonly HeroLevelBreakReq: MessageClass<pb.HeroLevelBreakReq>;
    readonly HeroLevelBreakRsp: MessageClass<pb.HeroLevelBreakRsp>;
    readonly HeroStarBreakReq: MessageClass<pb.HeroStarBreakReq>;
    readonly HeroStarBreakRsp: MessageClass<pb.HeroStarBreakRsp>;
    readonly HeroUpgradeAwakeReq: MessageClass<pb.HeroUpgradeAwakeReq>;
    readonly HeroUpgradeAwakeRsp: MessageClass<pb.HeroUpgradeAwakeRsp>;
    readonly HeroUpgradeLevelReq: MessageClass<pb.HeroUpgradeLevelReq>;
    readonly HeroUpgradeLevelRsp: MessageClass<pb.HeroUpgradeLevelRsp>;
    readonly HeroUpgradeStarReq: MessageClass<pb.HeroUpgradeStarReq>;
    readonly HeroUpgradeStarRsp: MessageClass<pb.HeroUpgradeStarRsp>;
    readonly SetStartHeroReq: MessageClass<pb.SetStartHeroReq>;
    readonly SetStartHeroRsp: MessageClass<pb.SetStartHeroRsp>;
    readonly TeamLevelBreakReq: MessageClass<pb.TeamLevelBreakReq>;
    readonly TeamLevelBreakRsp: MessageClass<pb.TeamLevelBreakRsp>;
    readonly TeamTrainingUpgradeReq: MessageClass<pb.TeamTrainingUpgradeReq>;
    readonly TeamTrainingUpgradeRsp: MessageClass<pb.TeamTrainingUpgradeRsp>;
    readonly UnAssistHeroReq: MessageClass<pb.UnAssistHeroReq>;
    readonly UnAssistHeroRsp: MessageClass<pb.UnAssistHeroRsp>;
    readonly RichTeamInfo: MessageClass<pb.RichTeamInfo>;
    readonly BriefHeroInfo: MessageClass<pb.BriefHeroInfo>;
    readonly RichHeroInfo: MessageClass<pb.RichHeroInfo>;
    readonly LineUpHeroInfo: MessageClass<pb.LineUpHeroInfo>;
    readonly LineUpHeroItem: MessageClass<pb.LineUpHeroItem>;
    readonly HeroAwakeConfig: MessageClass<pb.HeroAwakeConfig>;
    readonly HeroLevelConfig: MessageClass<pb.HeroLevelConfig>;
    readonly HeroSkill: MessageClass<pb.HeroSkill>;
    readonly HeroStarConfig: MessageClass<pb.HeroStarConfig>;
    readonly PassiveSkillInfo: MessageClass<pb.PassiveSkillInfo>;
    readonly HeroAwakeTalent: MessageClass<pb.HeroAwakeTalent>;
    readonly HeroAwakeTalentRow: MessageClass<pb.HeroAwakeTalentRow>;
    readonly HeroLevelBreak: MessageClass<pb.HeroLevelBreak>;
    readonly HeroLevelBreakRow: MessageClass<pb.HeroLevelBreakRow>;
    readonly HeroList: MessageClass<pb.HeroList>;
    readonly HeroListRow: MessageClass<pb.HeroListRow>;
    readonly HeroStarBreak: MessageClass<pb.HeroStarBreak>;
    readonly HeroStarBreakRow: MessageClass<pb.HeroStarBreakRow>;
    readonly HeroStarTalent: MessageClass<pb.HeroStarTalent>;
    readonly HeroStarTalentRow: MessageClass<pb.HeroStarTalentRow>;
    readonly HeroTalent: MessageClass<pb.HeroTalent>;
    readonly HeroTalentRow: MessageClass<pb.HeroTalentRow>;
    readonly TeamAdvancedTraining: MessageClass<pb.TeamAdvancedTraining>;
    readonly TeamAdvancedTrainingRow: MessageClass<pb.TeamAdvancedTrainingRow>;
    readonly TeamConst: MessageClass<pb.TeamConst>;
    readonly TeamConstRow: MessageClass<pb.TeamConstRow>;
    readonly TeamLevel: MessageClass<pb.TeamLevel>;
    readonly TeamLevelRow: MessageClass<pb.TeamLevelRow>;
    readonly TeamLevelBreak: MessageClass<pb.TeamLevelBreak>;
    readonly TeamLevelBreakRow: MessageClass<pb.TeamLevelBreakRow>;
    readonly TeamLevelBreakTask: MessageClass<pb.TeamLevelBreakTask>;
    readonly TeamLevelBreakTaskRow: MessageClass<pb.TeamLevelBreakTaskRow>;
    readonly TeamTraining: MessageClass<pb.TeamTraining>;
    readonly TeamTrainingRow: MessageClass<pb.TeamTrainingRow>;
  }
  // The values are literal types, not number, so comparing against them can narrow a command.
  // Names come from splitting the message name at its capitals: UnAssistHeroReq becomes
  // GAME_CMD_UN_ASSIST_HERO_REQ. Requests take even numbers and each reply takes the next one, so
  // 2600 is answered by 2601, up to 2624 and 2625. The compiler does not notice two different
  // names sharing one number.
  interface Commands {
    readonly GAME_CMD_GET_LINE_UP_HERO_INFO_REQ: 2600;
    readonly GAME_CMD_GET_LINE_UP_HERO_INFO_RSP: 2601;
    readonly GAME_CMD_SET_LINE_UP_HERO_INFO_REQ: 2602;
    readonly GAME_CMD_SET_LINE_UP_HERO_INFO_RSP: 2603;
    readonly GAME_CMD_ASSIST_HERO_REQ: 2604;
    readonly GAME_CMD_ASSIST_HERO_RSP: 2605;
    readonly GAME_CMD_GET_TEAM_TRAINING_INFO_REQ: 2606;
    readonly GAME_CMD_GET_TEAM_TRAINING_INFO_RSP: 2607;
    readonly GAME_CMD_HERO_LEVEL_BREAK_REQ: 2608;
    readonly GAME_CMD_HERO_LEVEL_BREAK_RSP: 2609;
    readonly GAME_CMD_HERO_STAR_BREAK_REQ: 2610;
    readonly GAME_CMD_HERO_STAR_BREAK_RSP: 2611;
    readonly GAME_CMD_HERO_UPGRADE_AWAKE_REQ: 2612;
    readonly GAME_CMD_HERO_UPGRADE_AWAKE_RSP: 2613;
    readonly GAME_CMD_HERO_UPGRADE_LEVEL_REQ: 2614;
    readonly GAME_CMD_HERO_UPGRADE_LEVEL_RSP: 2615;
    readonly GAME_CMD_HERO_UPGRADE_STAR_REQ: 2616;
    readonly GAME_CMD_HERO_UPGRADE_STAR_RSP: 2617;
    readonly GAME_CMD_SET_START_HERO_REQ: 2618;
    readonly GAME_CMD_SET_START_HERO_RSP: 2619;
    readonly GAME_CMD_TEAM_LEVEL_BREAK_REQ: 2620;
    readonly GAME_CMD_TEAM_LEVEL_BREAK_RSP: 2621;
    readonly GAME_CMD_TEAM_TRAINING_UPGRADE_REQ: 2622;
    readonly GAME_CMD_TEAM_TRAINING_UPGRADE_RSP: 2623;
    readonly GAME_CMD_UN_ASSIST_HERO_REQ: 2624;
    readonly GAME_CMD_UN_ASSIST_HERO_RSP: 2625;
  }
}

/**
 * One message per line: the name, "=" and the command number for requests, a space, then the
 * fields separated by commas. Reply lines carry no number, although Commands lists it as the
 * request's plus one. A field is a bare name, name:kind for a single value or name*kind for a
 * list. No field numbers are written, so keep the field order. Messages without fields keep the
 * space after the name, and an editor that trims line ends would change the string. The string
 * also starts with a line break, so splitting it on line breaks yields an empty first piece.
 */
export const heroesText = `
GetLineUpHeroInfoReq=2600 MapType
GetLineUpHeroInfoRsp Head:RspHead,LineUpHeroInfo:LineUpHeroInfo
SetLineUpHeroInfoReq=2602 MapType,LineUpHeroes*LineUpHeroItem
SetLineUpHeroInfoRsp Head:RspHead
AssistHeroReq=2604 
AssistHeroRsp Head:RspHead
GetTeamTrainingInfoReq=2606 
GetTeamTrainingInfoRsp Head:RspHead
HeroLevelBreakReq=2608 
HeroLevelBreakRsp Head:RspHead
HeroStarBreakReq=2610 
HeroStarBreakRsp Head:RspHead
HeroUpgradeAwakeReq=2612 
HeroUpgradeAwakeRsp Head:RspHead
HeroUpgradeLevelReq=2614 
HeroUpgradeLevelRsp Head:RspHead
HeroUpgradeStarReq=2616 
HeroUpgradeStarRsp Head:RspHead
SetStartHeroReq=2618 
SetStartHeroRsp Head:RspHead
TeamLevelBreakReq=2620 
TeamLevelBreakRsp Head:RspHead
TeamTrainingUpgradeReq=2622 
TeamTrainingUpgradeRsp Head:RspHead
UnAssistHeroReq=2624 
UnAssistHeroRsp Head:RspHead
RichTeamInfo Level,Exp:5,LeaderUnitID,StartingMax,BreakIndex,BenchHeroInfos*BriefHeroInfo,StartHeroInfos*RichHeroInfo
BriefHeroInfo UnitID,Level,Star,AwakeLevel,AssistHeroID,BuffIDs*1,DaemonID,LevelBreakIndex,Power:5
RichHeroInfo BriefHeroInfo:BriefHeroInfo,AttrInfos*AttrInfo
LineUpHeroInfo LineUpHeroes*BriefHeroInfo,LineUpHeroItems*LineUpHeroItem
LineUpHeroItem LineUpType,LineupIndex,UnitIDs*1
HeroAwakeConfig 
HeroLevelConfig 
HeroSkill 
HeroStarConfig 
PassiveSkillInfo 
HeroAwakeTalent Ary*HeroAwakeTalentRow
HeroAwakeTalentRow 
HeroLevelBreak Ary*HeroLevelBreakRow
HeroLevelBreakRow 
HeroList Ary*HeroListRow
HeroListRow 
HeroStarBreak Ary*HeroStarBreakRow
HeroStarBreakRow 
HeroStarTalent Ary*HeroStarTalentRow
HeroStarTalentRow 
HeroTalent Ary*HeroTalentRow
HeroTalentRow 
TeamAdvancedTraining Ary*TeamAdvancedTrainingRow
TeamAdvancedTrainingRow 
TeamConst Ary*TeamConstRow
TeamConstRow 
TeamLevel Ary*TeamLevelRow
TeamLevelRow Level,Exp:5,MaxMeat:5,MaxWood:5,MaxMine:5
TeamLevelBreak Ary*TeamLevelBreakRow
TeamLevelBreakRow 
TeamLevelBreakTask Ary*TeamLevelBreakTaskRow
TeamLevelBreakTaskRow 
TeamTraining Ary*TeamTrainingRow
TeamTrainingRow `;
