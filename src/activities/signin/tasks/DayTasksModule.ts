/*
 * Holds the claim and badge logic shared by activities with seven days of tasks; a concrete class
 * supplies the table rows, the requests, the badge names and the refresh event. `useRows` has to
 * run before the board is read, since parsing takes each task's parameters from the rows. Claims
 * then patch the stored state from the reply instead of fetching the board again. After each
 * change the badges are worked out anew from that state.
 */
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { Members } from '#activities/core/Members';
import { RewardManager } from '#items/rewards/RewardManager';
import type { Reply } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { type BoardInfo, type DayTaskRow, isClaimable, SevenDayTaskActivityData } from './SevenDayTaskActivityData';

const { AVAILABLE_TYPE_UNABLE: UNABLE, AVAILABLE_TYPE_ABLE: ABLE, AVAILABLE_TYPE_COMPLETE: COMPLETE } = pb.AVAILABLE_TYPE;
const DAYS = 7;

/**
 * Typed for lookup by any string, because the names are built from day numbers. An unknown name
 * gives undefined.
 */
const dotsByName: Readonly<Record<string, number | undefined>> = RedDotEnum;

/**
 * Creates the base class for an activity with seven days of tasks. The state is fetched when the view opens. Until then, only claims change
 * it.
 */
export function DayTasksModule<T>() {
  abstract class DayTasksModule extends BaseActivityModule<T>() {
    data = new SevenDayTaskActivityData();
    /** The numbers of the days in the table. The view has a tab for each. */
    openDayList: readonly number[] = [];
    rows: readonly DayTaskRow[] = [];

    abstract getMainRedEnum(): number;
    abstract dayDotName(day: number): string;
    abstract requestInfo(): Promise<BoardInfo | null>;
    abstract requestTasks(taskIDs: number[]): Promise<pb.HolidayTaskActRewardRsp | pb.NewServerTaskActRewardRsp | null>;
    abstract requestStages(): Promise<pb.HolidayTaskActStageRewardRsp | pb.NewServerTaskActStageRewardRsp | null>;
    abstract emitRefresh(): void;

    override get Data(): SevenDayTaskActivityData {
      return this.data;
    }
    override get dots(): readonly number[] {
      return [this.getMainRedEnum(), ...this.dayDots];
    }
    useRows(rows: readonly DayTaskRow[]): void {
      this.rows = rows;
      // Days are kept once, in the order first met: rows for days 1, 1, 2 give 1, 2. Days from
      // earlier calls stay in the list, while `rows` is replaced.
      this.openDayList = [...new Set([...this.openDayList, ...rows.map(row => row.OpenDay)])];
    }

    /** The badge of a day; undefined if this activity has no badges for days. */
    getSubKEyRedEnum(day: number): number | undefined {
      return dotsByName[this.dayDotName(day)];
    }
    private get dayDots(): number[] {
      return Array.from({ length: DAYS }, (_, i) => this.getSubKEyRedEnum(i + 1) ?? 0);
    }
    registerDayDots(): void {
      for (const dot of this.dayDots) RedDotModule.Instance.registerReddot(dot);
    }
    /**
     * Days beyond `unlockDay` are skipped: with 3 unlocked, a finished task of day 5 lights
     * neither its day nor the main badge. A claimable chest lights only the main badge.
     */
    checkReddotStatus(): void {
      const { stageList, unlockDay, dayTaskMap } = this.data;
      let hasClaimable = stageList.some(isClaimable);
      for (const [day, tasks] of dayTaskMap) {
        if (day > unlockDay) continue;
        const hasClaim = tasks.some(isClaimable);
        RedDotModule.Instance.light(this.getSubKEyRedEnum(day) ?? 0, hasClaim);
        hasClaimable ||= hasClaim;
      }
      this.lightMain(hasClaimable);
    }
    lightMain(hasClaimable: boolean): void {
      RedDotModule.Instance.light(this.getMainRedEnum(), hasClaimable);
    }

    override readAnew(): unknown {
      return this.readBoard();
    }
    /**
     * Emits no refresh event, so a caller that shows the board has to redraw it afterwards. A
     * failed reply leaves the old state in place.
     */
    async readBoard(): Promise<void> {
      const reply = await this.requestInfo();
      if (!this.succeeded(reply)) return;
      this.data.parse(reply, this.rows);
      this.checkReddotStatus();
    }
    /**
     * `taskIDs` should be the claimable tasks of `day`, because on success all claimable tasks of
     * that day are marked complete, whatever the list held.
     */
    async getAllCompleteTasksReward(taskIDs: number[], day: number): Promise<void> {
      const reply = await this.requestTasks(taskIDs);
      if (!this.succeeded(reply)) return;
      RewardManager.Instance.onProcessRewards(reply.Rewards);
      // The new points have to be stored before `updateStageList`, which compares each chest with
      // them.
      this.data.stagePoint = reply.StagePoint;
      this.updateStageList();
      this.updateTaskBoardList(day);
      this.emitRefresh();
      this.checkReddotStatus();
    }
    async getAllStageReward(): Promise<void> {
      const reply = await this.requestStages();
      if (!this.succeeded(reply)) return;
      RewardManager.Instance.onProcessRewards(reply.Rewards);
      this.finishAllStageData(reply.RewardedStageList);
      this.emitRefresh();
      this.checkReddotStatus();
    }

    updateStageList(): void {
      // Only locked chests change, so claimed ones aren't opened again. At 40 points, locked
      // chests that need 20 and 40 become claimable and one that needs 60 stays locked.
      for (const stage of this.data.stageList) if (stage.Status === UNABLE && stage.needPoint <= this.data.stagePoint) stage.Status = ABLE;
    }
    updateTaskBoardList(day: number): void {
      for (const task of this.data.claimableOn(day)) task.Status = COMPLETE;
    }
    finishAllStageData(stages: readonly number[]): void {
      // Marks just the chests that the server lists as rewarded. `isRewarded` isn't touched, so
      // `stageIndex` keeps its value until the board is read again.
      for (const stage of this.data.stageList) if (isClaimable(stage) && stages.includes(stage.stage)) stage.Status = COMPLETE;
    }
    /**
     * A missing reply or head fails silently, a code other than 0 fails with a toast showing it,
     * and only 0 succeeds. The type guard lets callers use the reply without a null check.
     */
    succeeded<R extends Reply>(reply: R | null): reply is R {
      const code = reply?.Head?.Code;
      if (code) void GameViewCtrl.Instance.showToast(String(code));
      return code === 0;
    }
  }
  return DayTasksModule;
}
export type DayTasks = InstanceType<ReturnType<typeof DayTasksModule<unknown>>>;

/**
 * Finds the module for an activity type, so that a view can serve several such activities.
 */
export const dayTasks = new Members<DayTasks>();
