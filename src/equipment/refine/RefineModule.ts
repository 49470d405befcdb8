/*
 * Sends the forge's requests and writes the replies into `Data`, from which the views draw.
 * `getRefineInfo` has to come first, because it creates the grids: methods that use `gridAt` throw
 * without one, while the others skip the update. An attempt takes several steps. `doRefine` blocks
 * updates by `isAttempted`, the data for the result's view are created from the old values, and
 * `applyRefine` stores the reply and lifts the block.
 */
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { EquipmentModule } from '../gear/EquipmentModule';
import { type Addition, additions, RefineData, type RefineItemData } from './RefineData';
import { RefineGridData } from './RefineGridData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.EQUIPMENT_UPDATE_BY_REFINE]: [reply?: pb.DoRefineRsp];
  }
}

type Pos = pb.EQUIPMENT_POS;

/** The result of an attempt, as its view shows it. */
export interface RefineResult {
  oldLevel: number;
  newLevel: number;
  isOverLoad?: boolean;
  items: (Addition | { index: number; desc: string })[];
}

/** The refine grids and their requests. Each request returns undefined if it fails. */
export class RefineModule extends BaseModule<RefineModule>() {
  /**
   * Replaced on login, so read it through the module instead of keeping a reference.
   */
  Data = new RefineData();
  /** The rates by position and level, such as "1_4". */
  luckyRefineRateCfgMap: ReadonlyMap<string, ConfigRow<'LuckyRefineRate'>> = new Map();
  /** Seconds by which one unit of the price shortens an overload. */
  speedUpTime = 1;

  onLoginSuccess(): void {
    this.Data = new RefineData();
    this.luckyRefineRateCfgMap = new Map(
      ConfigModule.getConfigAry('LuckyRefineRate')?.map(row => [`${row.EquipmentPos}_${row.RefineLevel}`, row]),
    );
    // The last row counts. Without the table, or with a value of 0, one unit shortens the overload
    // by 1 second.
    this.speedUpTime = ConfigModule.getConfigAry('RefineConst')?.at(-1)?.SpeedUpTime || 1;
  }
  onGameStart(): void {}

  /**
   * Creates new grid objects, which drops chosen stones, and may move the selection to the first
   * grid that is ready.
   */
  getRefineInfo(): Promise<void> {
    return this.read(reply => this.Data.parse(reply));
  }
  /**
   * Updates the existing grids instead, skipping those whose result is being shown.
   */
  override readAnew(): Promise<void> {
    return this.read(reply => this.Data.reparse(reply));
  }
  private async read(take: (reply: pb.GetRefineInfoRsp) => void): Promise<void> {
    const reply = await this.ask(new pb.GetRefineInfoReq());
    if (!reply) return;
    // The red dot is counted from `Data`, so the reply has to be stored first. A failed request
    // leaves both as they were.
    take(reply);
    this.checkRefineReddot();
  }
  /**
   * Counts the grids that can be refined at this moment and whose cost the player can pay.
   */
  checkRefineReddot(): void {
    RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_REFINE_EQUIPMENT, this.Data.getReddotCount());
  }
  async getRefineGridInfo(Pos: Pos): Promise<pb.GetRefineGridInfoRsp | undefined> {
    const reply = await this.ask(new pb.GetRefineGridInfoReq({ Pos }));
    if (!reply) return undefined;
    // Uses `parse`, not `reparse`, so the rates from the reply apply even if stones have been
    // chosen.
    this.Data.refineItemMap.get(Pos)?.parse(reply);
    return reply;
  }

  /** Fetches the chances without lucky stones, and the price of raising them. */
  async getLuckyRefineGridRateInfo(Pos: Pos): Promise<pb.GetLuckyRefineGridRateInfoRsp | undefined> {
    const reply = await this.ask(new pb.GetLuckyRefineGridRateInfoReq({ Pos }));
    if (!reply) return undefined;
    this.Data.refineItemMap.get(Pos)?.parseLuckyRefineRate(reply);
    return reply;
  }
  /** Fetches the chances with the lucky stones that the player has chosen. */
  async setLuckyRefineGridSuccessRate(Pos: Pos, Cost: pb.Cost): Promise<pb.SetLuckyRefineGridSuccessRateRsp | undefined> {
    // Sent with `Value` 0 too when the player confirms no stones.
    const reply = await this.ask(new pb.SetLuckyRefineGridSuccessRateReq({ Pos, Cost }));
    if (!reply) return undefined;
    this.Data.refineItemMap.get(Pos)?.NextRefineData.parseRefineRateInfos(reply.RefineRateInfo);
    return reply;
  }

  /** Attempts to refine a grid. The caller shows the result, then calls `applyRefine`. */
  async doRefine(Pos: Pos, Cost: pb.Cost | null): Promise<pb.DoRefineRsp | undefined> {
    const grid = this.gridAt(Pos);
    // Set before the request, so that a `readAnew` reply arriving in the meantime can't overwrite
    // the old values that the result needs.
    grid.isAttempted = true;
    const reply = await this.ask(new pb.DoRefineReq({ Pos, Cost }));
    grid.CostLuckyStone = null;
    // After a reply the block stays until `applyRefine`. After a failed request there is no result
    // to show, so the grid accepts updates again.
    grid.isAttempted = !!reply;
    if (!reply) return undefined;
    TaskCenterModule.Instance.updateEquipGridRefineTimes();
    return reply;
  }
  applyRefine(pos: Pos, { RefineInfo, Rewards, ChangeHeroInfo }: pb.DoRefineRsp): void {
    const grid = this.gridAt(pos);
    grid.isAttempted = false;
    // A level record missing from the reply leaves the grid's present values as they are.
    grid.parse(RefineInfo);
    RewardManager.Instance.onProcessRewards(Rewards, { banDisplayView: true });
    TeamModule.Instance.updateHeroInfo(ChangeHeroInfo);
    // The attributes of pieces worn in this position have changed, so they have to be fetched again.
    EquipmentModule.Instance.Data.setInitedEquips(false);
  }
  async doRefineOverloadSpeedUp(Pos: Pos): Promise<pb.RefineOverloadSpeedUpRsp | undefined> {
    const reply = await this.ask(new pb.RefineOverloadSpeedUpReq({ Pos }));
    if (!reply) return undefined;
    const { CurRefineData, NextRefineData } = this.gridAt(Pos);
    // Both records need the new end time: the grid's `Status` reads the overload from the next
    // level, while its slot in the workbench reads it from the current one.
    for (const record of [CurRefineData, NextRefineData]) record.parseOverrloadInfo(reply.RefineOverloadInfo);
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    return reply;
  }

  // --- data for the result's view; created before the reply is applied

  createRefineSuccData(pos: Pos): RefineResult {
    // A success leads to the level already held in `NextRefineData`, so the reply isn't needed
    // here.
    const { CurRefineData, NextRefineData, AttrList } = this.gridAt(pos);
    // Bonuses that stay the same are left out and the rest numbered anew: if only the second one
    // rises, its index changes from 1 to 0.
    const items = AttrList.filter(({ oldVal, newVal }) => oldVal !== newVal).map((row, index) => ({ ...row, index }));
    return { oldLevel: CurRefineData.RefineLevel, newLevel: NextRefineData.RefineLevel, items };
  }
  createRefineFailedData(pos: Pos, { RefineInfo }: pb.DoRefineRsp): RefineResult {
    const before = this.gridAt(pos).CurRefineData;
    // A failure can cost several levels, so the new state comes from the reply. It is parsed into
    // a separate record to leave the grid's old values alone.
    const after = new RefineGridData();
    after.parse(RefineInfo?.CurRefineInfo);
    const isOverLoad = after.OverloadInfo.OverloadTime > 0;
    const items: RefineResult['items'] = additions(before, after);
    // Follows the two bonuses, which have the indices 0 and 1, and so gets index 2.
    if (isOverLoad) items.push({ index: items.length, desc: languages.refine_failed_overload_desc });
    return { oldLevel: before.RefineLevel, newLevel: after.RefineLevel, isOverLoad, items };
  }

  /**
   * Throws instead of returning undefined, so callers can use the grid without a check. Call it
   * only for positions that `getRefineInfo` has loaded.
   */
  private gridAt(pos: Pos): RefineItemData {
    const grid = this.Data.refineItemMap.get(pos);
    if (!grid) throw new Error(`there is no refine grid at position ${pos}`);
    return grid;
  }
}
