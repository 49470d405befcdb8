// Made by scripts/protocol/generate.ts from schema/tables/tasks.proto and schema/tasks.proto.
import type { MessageClass, Request } from '../message';

/**
 * Extends '../pb' with the task tables, the main-task and task-board exchanges and two small state
 * records, then exports tasksText as their run-time description. The tables come first here and
 * the exchanges after them, in the interfaces and in the text alike. Only the exchanges have
 * numbers; tables and state records are identified by name. Types and text are linked by nothing
 * but matching names, so renaming a message or field in one place alone compiles and still leaves
 * the two out of step.
 */
declare module '../pb' {
  namespace pb {
    // A table message: one field that holds every row. The stage-bonus tables are separate
    // messages with the same layout, not extra columns of the task table.
    interface AchievementTask {
      Ary: AchievementTaskRow[];
    }
    // Exists so that Ary has an element type and Members has a class to name, although no columns
    // are declared. Any object fits this type, including a row of another table, so mixing up
    // tables is not caught at compile time.
    interface AchievementTaskRow {
    }
    interface AchievementTaskStageBonus {
      Ary: AchievementTaskStageBonusRow[];
    }
    interface AchievementTaskStageBonusRow {
    }
    interface DailyTask {
      Ary: DailyTaskRow[];
    }
    interface DailyTaskRow {
    }
    interface DailyTaskStageBonus {
      Ary: DailyTaskStageBonusRow[];
    }
    interface DailyTaskStageBonusRow {
    }
    interface FeatureUnlock {
      Ary: FeatureUnlockRow[];
    }
    interface FeatureUnlockRow {
    }
    interface FeatureUnlockSpecialConfig {
      Ary: FeatureUnlockSpecialConfigRow[];
    }
    interface FeatureUnlockSpecialConfigRow {
    }
    interface GuildDailyTask {
      Ary: GuildDailyTaskRow[];
    }
    interface GuildDailyTaskRow {
    }
    interface GuildDailyTaskCost {
      Ary: GuildDailyTaskCostRow[];
    }
    interface GuildDailyTaskCostRow {
    }
    interface MainTask {
      Ary: MainTaskRow[];
    }
    interface MainTaskRow {
    }
    interface WeeklyTask {
      Ary: WeeklyTaskRow[];
    }
    interface WeeklyTaskRow {
    }
    interface WeeklyTaskStageBonus {
      Ary: WeeklyTaskStageBonusRow[];
    }
    interface WeeklyTaskStageBonusRow {
    }
    // Adds no field that names the task, so as far as this type shows the request does not say
    // which main task is meant.
    interface CompleteMainTaskReq extends Request<CompleteMainTaskRsp> {
    }
    interface CompleteMainTaskRsp {
      Head: RspHead | null;
    }
    interface CompleteTaskBoardItemReq extends Request<CompleteTaskBoardItemRsp> {
    }
    interface CompleteTaskBoardItemRsp {
      Head: RspHead | null;
    }
    interface FlushTaskBoardReq extends Request<FlushTaskBoardRsp> {
    }
    interface FlushTaskBoardRsp {
      Head: RspHead | null;
    }
    interface GetMainTaskInfoReq extends Request<GetMainTaskInfoRsp> {
    }
    interface GetMainTaskInfoRsp {
      Head: RspHead | null;
    }
    interface GetTaskBoardInfoReq extends Request<GetTaskBoardInfoRsp> {
    }
    interface GetTaskBoardInfoRsp {
      Head: RspHead | null;
    }
    interface GetTaskBoardStageRewardReq extends Request<GetTaskBoardStageRewardRsp> {
    }
    interface GetTaskBoardStageRewardRsp {
      Head: RspHead | null;
    }
    interface ReportTaskProgressReq extends Request<ReportTaskProgressRsp> {
    }
    interface ReportTaskProgressRsp {
      Head: RspHead | null;
    }
    interface ScreenRecordShareReq extends Request<ScreenRecordShareRsp> {
    }
    interface ScreenRecordShareRsp {
      Head: RspHead | null;
    }
    // A plain record with no number in tasksText, so it is not a message that can be addressed by
    // command. GetMainTaskInfoRsp declares only Head and does not refer to it.
    interface MainTaskInfo {
      CurTaskID: number;
      /**
       * Has the suffix 5 in the text, while CurTaskID beside it has none: the line reads
       * CurTaskID,CurProgress:5. TypeScript shows number for both, so the suffix must be kept when
       * the line is edited.
       */
      CurProgress: number;
    }
    interface FeatureUnlockInfo {
      /**
       * A list of enum values, so testing for a feature is a search through the array, and the
       * type does not rule out duplicates. The text writes it as UnlockFeatures*1, where the star
       * makes it a list. The enum's name is not in the text.
       */
      UnlockFeatures: FEATURE_UNLOCK_TYPE[];
    }
  }
  // Lists every message of this block, tables included, under the same name it has in pb. An
  // interface added above without an entry here would exist as a type but could not be reached as
  // a typed class through Members.
  interface Members {
    readonly AchievementTask: MessageClass<pb.AchievementTask>;
    readonly AchievementTaskRow: MessageClass<pb.AchievementTaskRow>;
    readonly AchievementTaskStageBonus: MessageClass<pb.AchievementTaskStageBonus>;
    readonly AchievementTaskStageBonusRow: MessageClass<pb.AchievementTaskStageBonusRow>;
    readonly DailyTask: MessageClass<pb.DailyTask>;
    readonly DailyTaskRow: MessageClass<pb.DailyTaskRow>;
    readonly DailyTaskStageBonus: MessageClass<pb.DailyTaskStageBonus>;
    readonly DailyTaskStageBonusRow: MessageClass<pb.DailyTaskStageBonusRow>;
    readonly FeatureUnlock: MessageClass<pb.FeatureUnlock>;
    readonly FeatureUnlockRow: MessageClass<pb.FeatureUnlockRow>;
    readonly FeatureUnlockSpecialConfig: MessageClass<pb.FeatureUnlockSpecialConfig>;
    readonly FeatureUnlockSpecialConfigRow: MessageClass<pb.FeatureUnlockSpecialConfigRow>;
    readonly GuildDailyTask: MessageClass<pb.GuildDailyTask>;
    readonly GuildDailyTaskRow: MessageClass<pb.GuildDailyTaskRow>;
    readonly GuildDailyTaskCost: MessageClass<pb.GuildDailyTaskCost>;
    readonly GuildDailyTaskCostRow: MessageClass<pb.GuildDailyTaskCostRow>;
    readonly MainTask: MessageClass<pb.MainTask>;
    readonly MainTaskRow: MessageClass<pb.MainTaskRow>;
    readonly WeeklyTask: MessageClass<pb.WeeklyTask>;
    readonly WeeklyTaskRow: MessageClass<pb.WeeklyTaskRow>;
    readonly WeeklyTaskStageBonus: MessageClass<pb.WeeklyTaskStageBonus>;
    readonly WeeklyTaskStageBonusRow: MessageClass<pb.WeeklyTaskStageBonusRow>;
    readonly CompleteMainTaskReq: MessageClass<pb.CompleteMainTaskReq>;
    readonly CompleteMainTaskRsp: MessageClass<pb.CompleteMainTaskRsp>;
    readonly CompleteTaskBoardItemReq: MessageClass<pb.CompleteTaskBoardItemReq>;
    readonly CompleteTaskBoardItemRsp: MessageClass<pb.CompleteTaskBoardItemRsp>;
    readonly FlushTaskBoardReq: MessageClass<pb.FlushTaskBoardReq>;
    readonly FlushTaskBoardRsp: MessageClass<pb.FlushTaskBoardRsp>;
    readonly GetMainTaskInfoReq: MessageClass<pb.GetMainTaskInfoReq>;
    readonly GetMainTaskInfoRsp: MessageClass<pb.GetMainTaskInfoRsp>;
    readonly GetTaskBoardInfoReq: MessageClass<pb.GetTaskBoardInfoReq>;
    readonly GetTaskBoardInfoRsp: MessageClass<pb.GetTaskBoardInfoRsp>;
    readonly GetTaskBoardStageRewardReq: MessageClass<pb.GetTaskBoardStageRewardReq>;
    readonly GetTaskBoardStageRewardRsp: MessageClass<pb.GetTaskBoardStageRewardRsp>;
    readonly ReportTaskProgressReq: MessageClass<pb.ReportTaskProgressReq>;
    readonly ReportTaskProgressRsp: MessageClass<pb.ReportTaskProgressRsp>;
    readonly ScreenRecordShareReq: MessageClass<pb.ScreenRecordShareReq>;
    readonly ScreenRecordShareRsp: MessageClass<pb.ScreenRecordShareRsp>;
    readonly MainTaskInfo: MessageClass<pb.MainTaskInfo>;
    readonly FeatureUnlockInfo: MessageClass<pb.FeatureUnlockInfo>;
  }
  // Covers 3600 to 3615 without a gap: eight requests on the even numbers, each followed by its
  // reply. CompleteMainTaskReq is 3600, so its reply is 3601. The replies' numbers are written out
  // here but are absent from tasksText.
  interface Commands {
    readonly GAME_CMD_COMPLETE_MAIN_TASK_REQ: 3600;
    readonly GAME_CMD_COMPLETE_MAIN_TASK_RSP: 3601;
    readonly GAME_CMD_COMPLETE_TASK_BOARD_ITEM_REQ: 3602;
    readonly GAME_CMD_COMPLETE_TASK_BOARD_ITEM_RSP: 3603;
    readonly GAME_CMD_FLUSH_TASK_BOARD_REQ: 3604;
    readonly GAME_CMD_FLUSH_TASK_BOARD_RSP: 3605;
    readonly GAME_CMD_GET_MAIN_TASK_INFO_REQ: 3606;
    readonly GAME_CMD_GET_MAIN_TASK_INFO_RSP: 3607;
    readonly GAME_CMD_GET_TASK_BOARD_INFO_REQ: 3608;
    readonly GAME_CMD_GET_TASK_BOARD_INFO_RSP: 3609;
    readonly GAME_CMD_GET_TASK_BOARD_STAGE_REWARD_REQ: 3610;
    readonly GAME_CMD_GET_TASK_BOARD_STAGE_REWARD_RSP: 3611;
    readonly GAME_CMD_REPORT_TASK_PROGRESS_REQ: 3612;
    readonly GAME_CMD_REPORT_TASK_PROGRESS_RSP: 3613;
    readonly GAME_CMD_SCREEN_RECORD_SHARE_REQ: 3614;
    readonly GAME_CMD_SCREEN_RECORD_SHARE_RSP: 3615;
  }
}

/**
 * Reading one line shows the pattern: MainTask Ary*MainTaskRow names the message, then a list
 * field and the type of its elements. The table lines have no =number, while a request such as
 * CompleteMainTaskReq=3600 does. The string ends right after the last field code with no closing
 * line break, so a reader that waits for a line break to finish a message would lose
 * FeatureUnlockInfo.
 */
export const tasksText = `
AchievementTask Ary*AchievementTaskRow
AchievementTaskRow 
AchievementTaskStageBonus Ary*AchievementTaskStageBonusRow
AchievementTaskStageBonusRow 
DailyTask Ary*DailyTaskRow
DailyTaskRow 
DailyTaskStageBonus Ary*DailyTaskStageBonusRow
DailyTaskStageBonusRow 
FeatureUnlock Ary*FeatureUnlockRow
FeatureUnlockRow 
FeatureUnlockSpecialConfig Ary*FeatureUnlockSpecialConfigRow
FeatureUnlockSpecialConfigRow 
GuildDailyTask Ary*GuildDailyTaskRow
GuildDailyTaskRow 
GuildDailyTaskCost Ary*GuildDailyTaskCostRow
GuildDailyTaskCostRow 
MainTask Ary*MainTaskRow
MainTaskRow 
WeeklyTask Ary*WeeklyTaskRow
WeeklyTaskRow 
WeeklyTaskStageBonus Ary*WeeklyTaskStageBonusRow
WeeklyTaskStageBonusRow 
CompleteMainTaskReq=3600 
CompleteMainTaskRsp Head:RspHead
CompleteTaskBoardItemReq=3602 
CompleteTaskBoardItemRsp Head:RspHead
FlushTaskBoardReq=3604 
FlushTaskBoardRsp Head:RspHead
GetMainTaskInfoReq=3606 
GetMainTaskInfoRsp Head:RspHead
GetTaskBoardInfoReq=3608 
GetTaskBoardInfoRsp Head:RspHead
GetTaskBoardStageRewardReq=3610 
GetTaskBoardStageRewardRsp Head:RspHead
ReportTaskProgressReq=3612 
ReportTaskProgressRsp Head:RspHead
ScreenRecordShareReq=3614 
ScreenRecordShareRsp Head:RspHead
MainTaskInfo CurTaskID,CurProgress:5
FeatureUnlockInfo UnlockFeatures*1`;
