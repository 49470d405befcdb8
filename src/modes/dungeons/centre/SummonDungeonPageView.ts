/*
 * Browses the summoned dungeons by difficulty and level range, and enters or sweeps the one on
 * show. Choices go through selectDungeonDifficulty, which moves the difficulty, the index and the
 * inherited row together. updateControls then works out the arrows, locks and sweep button from
 * the module's data, and does so again whenever that data is reported as changed. Entering follows
 * the inherited steps, while sweep sends its own request under the same press guard.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { setSystemFontAndOutline } from '#framework/util/qualityLabels';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { DungeonDifficultyMap } from '#map/MapConst';
import { rangeText, sufficiencyColour } from '#modes/core/rangeText';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { Difficulty, SummonRow } from '../DungeonCenterData';
import { DungeonPageView, type StartedRun } from './DungeonPageView';

const {
  DUNGEON_DIFFICULTY_TYPE_NORMAL: NORMAL,
  DUNGEON_DIFFICULTY_TYPE_ELITE: ELITE,
  DUNGEON_DIFFICULTY_TYPE_NIGHTMARE: NIGHTMARE,
} = pb.DUNGEON_DIFFICULTY_TYPE;
/**
 * difficultyButtons and iconClips are matched to this list by position, so all three must keep the
 * same order.
 */
const difficulties = [NORMAL, ELITE, NIGHTMARE];
const iconClips = ['DungeonIcon_blue', 'DungeonIcon_green', 'DungeonIcon_purple'];
const FIRST_LIGHT_SECONDS = 1;

/**
 * Text keys for the refusals that have their own message. Any other code, or a reply without a
 * header, falls back to the general network error.
 */
const sweepRefusals = new Map<number | undefined, string>([
  [pb.ERR_CODE.ERR_CODE_DUNGEON_SWEEP_NOT_ENOUGH, 'summon_dungeon_no_sweep_count'],
  [pb.ERR_CODE.ERR_CODE_DUNGEON_ALREADY_SWEEP, 'summon_dungeon_retry_sweep'],
]);

export interface DifficultyButton {
  readonly button: BaseButton;
  readonly selected: Node;
  readonly lock: Node;
}

/** The summoned dungeons: three difficulties, each with a dungeon for every range of levels. */
export class SummonDungeonPageView extends DungeonPageView<SummonRow> {
  levelText!: Part<Label>;
  btnPreLevel!: Part<BaseButton>;
  btnNextLevel!: Part<BaseButton>;
  /** The buttons for normal, elite and nightmare. */
  difficultyButtons!: Part<readonly DifficultyButton[]>;
  btnSweep!: Part<BaseButton>;
  btnUpgrade!: Part<BaseButton>;
  btnCostItemIcon!: Part<BaseButton>;
  cost!: Part<CommonCostItem>;
  sweepLeftCountText!: Part<Label>;
  sweepTextNode!: Part<Node>;

  protected readonly mapType = pb.MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON;
  protected readonly lowPowerText = languages.summon_dungeon_low_fight_power;
  private readonly data = DungeonCenterModule.Instance.Data;
  /**
   * difficulty and index describe the dungeon on show, and change only once its row has been
   * found.
   */
  private difficulty: Difficulty = NORMAL;
  private index = 0;
  /**
   * The index last viewed in each difficulty. One not visited yet gives undefined, which leads to
   * its highest open dungeon.
   */
  private readonly lastShown = new Map<Difficulty, number>();
  /**
   * Kept in a field because unschedule must receive the same function that scheduleOnce got. It
   * reads the difficulty when it runs, not when it is scheduled.
   */
  private readonly lightPortal = (): void => this.dungeonIconAnimation.play(iconClips[difficulties.indexOf(this.difficulty)]);

  override onLoad(): void {
    super.onLoad();
    const views = GameViewCtrl.Instance;
    // An index of -1 would mean the highest open dungeon, so this relies on updateControls hiding
    // the button at index 0.
    this.btnPreLevel.addClick(() => this.selectDungeonDifficulty(this.difficulty, this.index - 1));
    this.btnNextLevel.addClick(() => this.selectDungeonDifficulty(this.difficulty, this.index + 1));
    for (const [i, { button }] of this.difficultyButtons.entries()) button.addClick(() => this.onDifficultyClick(difficulties[i]));
    this.btnSweep.addClick(onePress(() => this.row && this.sweep(this.row), this.guard));
    this.btnUpgrade.addClick(() => views.showDungeonBuildView());
    // The prop is read at the click, so the tip follows the dungeon on show.
    this.btnCostItemIcon.addClick(() =>
      views.showPropNormalTipView({ propId: this.cost.currentCostPropId, propNode: this.cost.costIcon.node }),
    );
    this.addEvent(EventEnum.SUMMON_PORTAL_DATA_UPDATE, this.updateControls);
    // The index must be -1 here: normal with index 0 equals the initial fields, so the method
    // would return before drawing anything.
    this.selectDungeonDifficulty(NORMAL, -1, true);
    for (const { node } of [this.btnEnter, this.btnSweep]) setSystemFontAndOutline(node.getComponentsInChildren(Label)[0]);
  }

  /** Shows a dungeon of a difficulty; without an index, the highest open one. With `first`, the portal lights up after a moment. */
  selectDungeonDifficulty(difficulty: Difficulty, index = -1, first = false): void {
    if (difficulty === this.difficulty && index === this.index) return;
    // If dungeons 0 to 2 are open, this gives 2. If none is open, the -1 is raised to 0, so the
    // first dungeon is still shown, with the enter button grey.
    const at = index < 0 ? Math.max(0, this.data.getUnlockedSummonDungeonIndex(difficulty)) : index;
    const row = this.data.getSummonDungeonList(difficulty, at);
    // Leaves before any field changes, so an index past the end keeps the present dungeon on show.
    if (!row) return;
    this.difficulty = difficulty;
    this.index = at;
    this.lastShown.set(difficulty, at);
    this.showDungeon(row);
    this.dungeonName.string = languages.summon_dungeon_name;
    this.levelText.string = rangeText(row.DungeonLevelRange);
    this.cost.init(row.Cost[0]);
    // Drops a pending first lighting; without this, a choice made within the first second would
    // have its clip restarted when the timer fires.
    this.unschedule(this.lightPortal);
    if (first) this.scheduleOnce(this.lightPortal, FIRST_LIGHT_SECONDS);
    else this.lightPortal();
    // Comes last, because it reads the difficulty, index and row set above.
    this.updateControls();
  }

  /**
   * Serves both ways of spending: the inherited entry calls it before the power question, and
   * sweep before its request.
   */
  protected override canPay(row: SummonRow): boolean {
    return PropModule.Instance.isCostsEnough(row.Cost, true);
  }

  protected async requestRun(row: SummonRow): Promise<StartedRun | undefined> {
    const centre = DungeonCenterModule.Instance;
    const reply = await centre.enterSummonDungeon(row.DungeonID);
    return centre.isValidRsp(reply) ? { run: reply.SummonDungeonInfo, rewards: reply.Rewards } : undefined;
  }

  protected remember(row: SummonRow, run: pb.DungeonRunInfo): void {
    DungeonCenterModule.Instance.summonDungeonCfg = row;
    DungeonCenterModule.Instance.summonDungeonInfo = run;
  }

  private updateControls(): void {
    const { data, difficulty, index } = this;
    // Is -1 when nothing is open in this difficulty.
    const highest = data.getUnlockedSummonDungeonIndex(difficulty);
    this.btnPreLevel.node.active = index > 0;
    // With a highest index of 2, the arrow shows at 0 and 1 and disappears at 2, so the player
    // cannot page into closed dungeons.
    this.btnNextLevel.node.active = index < highest;
    setBtnNodeGray(this.btnEnter, highest < 0);
    for (const [i, { selected, lock }] of this.difficultyButtons.entries()) {
      selected.active = difficulties[i] === difficulty;
      lock.active = !this.canOpen(difficulties[i]);
    }
    const { TotalSweepCount = 0, RemainSweepCount = 0 } = data.getSweepInfo(difficulty) ?? {};
    // Sweeping needs an allowance in this difficulty and a completed dungeon. Missing sweep info
    // counts as an allowance of 0 and hides the button.
    this.btnSweep.node.active = this.sweepTextNode.active = TotalSweepCount > 0 && data.isSummonDungeonCompleted(this.row?.DungeonID ?? 0);
    this.sweepLeftCountText.string = String(RemainSweepCount);
    // Measured against a need of one sweep, so 0 left is coloured as insufficient.
    this.sweepLeftCountText.colour = sufficiencyColour(RemainSweepCount, 1);
  }

  /** The dungeon that has to be completed before a difficulty opens. */
  private requiredDungeon(difficulty: Difficulty): SummonRow | undefined {
    return this.data.getSummonDungeonListByID(this.data.getSummonDungeonList(difficulty, 0)?.CompleteDungeonID ?? 0);
  }

  /**
   * Open without a required dungeon, once that dungeon is completed, or when a dungeon beyond the
   * first is already unlocked. An unlocked index of 0 is not enough by itself.
   */
  private canOpen(difficulty: Difficulty): boolean {
    const gate = this.requiredDungeon(difficulty);
    return !gate || this.data.getUnlockedSummonDungeonIndex(difficulty) > 0 || this.data.isSummonDungeonCompleted(gate.DungeonID);
  }

  private onDifficultyClick(difficulty: Difficulty): void {
    const gate = this.requiredDungeon(difficulty);
    // The test for a missing gate repeats one in canOpen, so that the compiler knows the gate
    // exists in the else branch.
    if (!gate || this.canOpen(difficulty)) this.selectDungeonDifficulty(difficulty, this.lastShown.get(difficulty));
    else
      tell(
        languages.dungeon_unlock_toast,
        DungeonDifficultyMap.get(gate.DungeonDifficulty) ?? '',
        languages.summon_dungeon_name,
        rangeText(gate.DungeonLevelRange),
      );
  }

  private async sweep(row: SummonRow): Promise<void> {
    const sweeps = this.data.getSweepInfo(row.DungeonDifficulty);
    if (!this.canPay(row) || !sweeps) return;
    // Checked after the price, so a player lacking both does not get this message.
    if (sweeps.RemainSweepCount <= 0) return tell(languages.summon_dungeon_no_sweep_count);
    const centre = DungeonCenterModule.Instance;
    // Uses up the whole remaining allowance in one request: with 3 sweeps left, it asks for 3.
    const reply = await holdingInput(this, () => centre.sweepSummonDungeon(row.DungeonID, sweeps.RemainSweepCount));
    // Without a reply, the player has already been told how the sweep ended.
    if (!reply) return;
    // Stored before the reply is judged, so that a refusal also brings the page's data up to date.
    this.data.setSummonPortalBuildingInfo(reply.SummonPortalBuildingInfo);
    if (!centre.isValidRsp(reply)) return tell(languages[sweepRefusals.get(reply.Head?.Code) ?? 'common_net_error']);
    TaskCenterModule.Instance.updateDungeonTimes();
    void GameViewCtrl.Instance.showDungeonPassView(reply.Rewards, true);
    // The pass view above already receives these rewards, so no second reward display is wanted
    // here.
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
  }
}
