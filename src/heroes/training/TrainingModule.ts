/*
 * Keeps the team's training progress in step with the server, and answers which nodes can be paid
 * for, where to scroll and when red dots light up. Login builds the levels from the tables, and
 * the progress is fetched separately, at the latest by the first red dot check. Replies go into
 * TrainingData, which recomputes the nodes' states for the views. Progress is two indices, one for
 * each kind of node, and each names the last node learned. countNode() carries new nodes over to
 * the line-up and the tasks.
 */
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { CostManager } from '#items/loot/CostManager';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { PropConsume } from '#items/records/PropConst';
import { BaseModule } from '#net/BaseModule';
import type { RequestOptions } from '#net/RequestSender';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tell } from '#ui/helpers/tell';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { TrainingData, type TrainingItemData, type TrainingNode } from './TrainingData';

declare module '#framework/services' {
  interface Services {
    TrainingModule: TrainingModule;
  }
}

/** The node that has just been learned. */
export interface Learned {
  data: TrainingNode;
  isAdvance: boolean;
}

const team = () => TeamModule.Instance.Data;
/**
 * A missing table gives an empty list, so callers can search it without a check.
 */
const tableOf = (isAdvanced: boolean) => ConfigModule.getConfigAry(isAdvanced ? 'TeamAdvancedTraining' : 'TeamTraining') ?? [];

/** The training ground, a tree of talents for the whole team. Nodes cost ore. */
export class TrainingModule extends BaseModule<TrainingModule>() {
  readonly Data = new TrainingData();
  private isSetUp = false;
  private firstFetch: Promise<unknown> | undefined;

  onLoginSuccess(): void {
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING);
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING_FRESH);
    // The rest must run only once, even after another login: a second pass would add the nodes to
    // the levels again and double the listeners.
    if (this.isSetUp) return;
    this.isSetUp = true;
    this.Data.initWithCfg(tableOf(false), ConfigModule.getConfigAry('TeamAdvancedTraining') ?? []);
    // A higher team level can make more nodes available, which the red dots depend on.
    team().TeamLevel.addListener(() => void this.reddotCheck());
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropChanged, this);
  }

  reqTrainingInfo(options?: RequestOptions): Promise<pb.GetTeamTrainingInfoRsp | null> {
    return this.sendReq(new pb.GetTeamTrainingInfoReq(), options);
  }
  reqTrainingUpgrade(Index: number, IsAdvanced: boolean): Promise<pb.TeamTrainingUpgradeRsp | null> {
    return this.sendReq(new pb.TeamTrainingUpgradeReq({ Index, IsAdvanced }));
  }
  /**
   * Fetches the progress again and counts the nodes learned since the last known state. If the
   * fetch fails, the indices stay as they are and nothing is counted.
   */
  override async readAnew(): Promise<void> {
    // Copied before the fetch, which overwrites both indices.
    const { CurIndexNormal, CurIndexAdvance } = this.Data;
    await this.getTrainingList({ isQuiet: true });
    // The index is raised before use: from 12 to 14, this counts nodes 13 and 14.
    for (let index = CurIndexNormal; index < this.Data.CurIndexNormal; ) this.countNode(++index, false);
    // Advanced nodes are looked up in the table, because countNode() needs their function.
    for (const { Index, AdvancedFunc } of ConfigModule.getConfigAry('TeamAdvancedTraining') ?? [])
      if (Index > CurIndexAdvance && Index <= this.Data.CurIndexAdvance) this.countNode(Index, true, AdvancedFunc);
  }
  /** Fetches the progress. Returns the levels even if that fails. */
  async getTrainingList(options?: RequestOptions): Promise<TrainingItemData[]> {
    const reply = await this.reqTrainingInfo(options);
    // The team's level is read after the reply has arrived, so the states match the current level.
    // A refusal is reported even in quiet mode; only the message about a failed connection is held
    // back.
    if (this.isValidRsp(reply)) this.Data.updateList(team().TeamLevel.Value, reply.NormalIndex, reply.AdvancedIndex);
    else if (reply) tellRefusal(reply);
    else if (!options?.isQuiet) tell(languages.common_net_error);
    return this.Data.TrainingListData;
  }
  /** Fetches the progress, which the login doesn't include. All callers share one request. */
  knowProgress(): Promise<unknown> {
    // The promise is kept after it has settled, so later calls don't fetch again. Newer progress
    // comes from upgrades and from getTrainingList().
    return (this.firstFetch ??= this.getTrainingList({ tries: Infinity, isQuiet: true }));
  }
  async trainingUpgrade(index: number, isAdvanced: boolean): Promise<boolean> {
    const reply = await this.reqTrainingUpgrade(index, isAdvanced);
    // Without a valid reply, the progress and the counts stay unchanged.
    if (!this.isValidRsp(reply)) {
      tellRefusal(reply);
      return false;
    }
    // Moves the index of this kind to the learned node. After node 13, all nodes up to 13 count as
    // learned and 14 is next. A later readAnew() starts from there and doesn't count this node
    // twice.
    this.Data.unlockAttr(team().TeamLevel.Value, index, isAdvanced);
    TeamModule.Instance.updateHeroHandle(reply, 0);
    this.countNode(index, isAdvanced, reply.AdvancedFunc);
    return true;
  }
  private countNode(index: number, isAdvanced: boolean, func?: pb.ADVANCED_TRAINING_FUNC_TYPE): void {
    // Adds a place with each call, so this method must run exactly once for each learned node.
    if (func === pb.ADVANCED_TRAINING_FUNC_TYPE.ADVANCED_TRAINING_FUNC_TYPE_TEAM_MEMBER_COUNT) team().StartingMax.Value++;
    TaskCenterModule.Instance.updateUpgradeTraining(index, isAdvanced);
  }

  getConsumeByIndex(index: number, isAdvanced: boolean): BasePropData | undefined {
    // An unknown index or a row without a cost is passed on as undefined, and a null result
    // becomes undefined too.
    return CostManager.Instance.createPropDataWithCostConfig(tableOf(isAdvanced).find(one => one.Index === index)?.Cost[0]) ?? undefined;
  }
  /** Whether the player can pay for a node. False if the node has no price. */
  canPay({ price }: TrainingNode): boolean {
    // The exact amount is enough: 50 ore pays a price of 50.
    return !!price && PropModule.Instance.getConsumePropCount(price.PropID) >= price.Value;
  }
  sortTrainingList(levels: TrainingItemData[]): TrainingItemData[] {
    // Sorts the given array itself and returns it, not a copy.
    return levels.sort((a, b) => b.Level - a.Level);
  }
  getAdvanceLevelByIndex(index: number): number {
    return this.Data.getAdvanceLevelByIndex(index);
  }
  getNextAdvanceLevel(): number {
    // After the last advanced node, this stays at that node's level.
    return this.getAdvanceLevelByIndex(this.Data.CurIndexAdvance + 1);
  }
  /** The level that unlocks the nth additional place in the line-up. */
  getTraingLevelWithTeamCount(nth: number): number | undefined {
    // Counts from 1 in the order of the map, which follows the tables; the descending list would
    // count from the highest level. A number beyond the last such level gives undefined.
    return [...this.Data.TrainingListMap.values()].filter(item => item.FuncAttr.opensPlace)[nth - 1]?.Level;
  }

  // --- indices in the list; the list's length means "none"

  /** The index to scroll to, one above the level of the next node to learn. */
  getCurIndex(learned?: Learned): number {
    const levels = this.Data.TrainingListData;
    // After an advanced node, the level with the following advanced node is the target. If there
    // is none, the next normal node decides.
    const advanced = learned?.isAdvance ? levels.findLastIndex(item => item.FuncAttr.index === learned.data.index + 1) : -1;
    const position = advanced >= 0 ? advanced : this.getCurIndexByType(false);
    // The list is descending, so one level higher is one index less: 7 becomes 6, and 0 stays 0.
    // The list's length, which means "none", is passed on unchanged.
    return position < levels.length ? Math.max(0, position - 1) : position;
  }
  getCurIndexByType(isAdvanced: boolean): number {
    const levels = this.Data.TrainingListData;
    // Searches from the end of the descending list, so the lowest matching level wins.
    const position = levels.findLastIndex(item => (isAdvanced ? item.FuncAttr.isAdvanced && item.IsActive : item.isNextAttrUpgrade));
    return position < 0 ? levels.length : position;
  }

  // --- red dots

  async reddotCheck(): Promise<void> {
    // Before the first fetch both indices are 0, and the check would take learned nodes for open
    // ones.
    await this.knowProgress();
    const settings = ConfigModule.getConfigAry('ClientConstConfig')?.[0];
    this.doCheck(1, 1, RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING);
    // A missing setting or a 0 falls back to three normal or two advanced nodes.
    this.doCheck(settings?.TrainingLittleTimes || 3, settings?.TrainingBigTimes || 2, RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING_FRESH);
  }
  /** Lights the red dot if the player can pay for this number of consecutive nodes of either kind. */
  private doCheck(normalCount: number, advancedCount: number, dot: number): void {
    const covers = (isAdvanced: boolean, last: number, count: number): boolean => {
      // The nodes after the last learned one that the team's level allows. Their order is that of
      // the table, so its rows must be sorted by index.
      const next = tableOf(isAdvanced).filter(one => one.Index > last && one.UnlockLevel <= team().TeamLevel.Value);
      // Undefined if fewer than `count` nodes are available, and then the dot stays off even if
      // the player could pay for those.
      const ore = next[count - 1]?.Cost[0]?.PropID;
      // Prices of 10, 20 and 30 need 60 ore for three nodes. The sum is compared with one kind of
      // ore, so these nodes must share it.
      const sum = next.slice(0, count).reduce((total, one) => total + (one.Cost[0]?.Value ?? 0), 0);
      return ore !== undefined && PropModule.Instance.getConsumePropCount(ore) >= sum;
    };
    RedDotModule.Instance.light(
      dot,
      covers(false, this.Data.CurIndexNormal, normalCount) || covers(true, this.Data.CurIndexAdvance, advancedCount),
    );
  }
  private onPropChanged(changed: BasePropData): void {
    // Other items don't affect the red dots, so their changes are ignored.
    if (changed.getPropID() === PropConsume.BlueOre || changed.getPropID() === PropConsume.RedOre) void this.reddotCheck();
  }
}
provide('TrainingModule', () => TrainingModule.Instance);
