/*
 * Holds what the dungeon pages share: showing a dungeon's power and loot, and the steps of
 * entering it. A subclass picks a dungeon through showDungeon and supplies the request, the
 * storing of the run, the map type and the low-power text. enter checks the price, asks about low
 * power, requests the run, stores it in the module, changes the map and starts the dungeon, in
 * that order. Until the server has returned a run with a floor, it leaves the page and the stored
 * run alone.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { RewardManager, type Rewards } from '#items/rewards/RewardManager';
import type { PropItemView } from '#items/widget/PropItemView';
import { GameMapManager } from '#map/GameMapManager';
import { sufficiencyColour } from '#modes/core/rangeText';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import type { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { askPlayer } from '#ui/helpers/askPlayer';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DungeonRow } from '../DungeonCenterData';

export class DungeonLootItemView extends BaseComponent {
  propItemView!: Part<PropItemView>;
  certainDropNode!: Part<Node>;

  setData(loot: pb.Loot, isCertain: boolean): void {
    this.propItemView.show(loot, { disableCountNum: true });
    this.certainDropNode.active = isCertain;
  }
}

/** A run that the server has started, with its price. */
export interface StartedRun {
  /**
   * A null run counts as not started, and enter then stops.
   */
  run: pb.DungeonRunInfo | null;
  rewards: Rewards;
}

const teamPower = (): number => TeamModule.Instance.Data.StartingPowerVal.Value;

/** A page of the dungeon centre. Shows a dungeon, and lets the player enter it. */
export abstract class DungeonPageView<Row extends DungeonRow> extends BaseComponent {
  dungeonName!: Part<Label>;
  fightNum!: Part<Label>;
  rewardLayout!: Part<Node>;
  dungeonLootItemPrefab!: Part<RowTemplate>;
  dungeonIconAnimation!: Part<ClipAnimation>;
  btnEnter!: Part<BaseButton>;

  /**
   * Undefined until showDungeon is first called; the enter button does nothing before that.
   */
  protected row: Row | undefined;
  protected readonly guard = new PressGuard();
  protected abstract readonly mapType: pb.MAP_TYPE;
  protected abstract readonly lowPowerText: string;
  private lootCells!: ReusedRows<DungeonLootItemView>;

  /** Requests a run. Undefined if the server refuses. */
  protected abstract requestRun(row: Row): Promise<StartedRun | undefined>;
  /** Stores the dungeon and its run in the module, for the dungeon's map. */
  protected abstract remember(row: Row, run: pb.DungeonRunInfo): void;

  /**
   * Lets everyone through unless a page with a price overrides it.
   */
  protected canPay(_row: Row): boolean {
    return true;
  }

  /**
   * A subclass has to call this before it shows a dungeon, because showDungeon fills the loot
   * cells created here.
   */
  override onLoad(): void {
    this.lootCells = new ReusedRows(this.rewardLayout, this.dungeonLootItemPrefab, DungeonLootItemView);
    this.btnEnter.addClick(onePress(() => this.row && this.enter(this.row), this.guard));
  }

  protected showDungeon(row: Row): void {
    this.row = row;
    this.fightNum.string = String(row.PowerValue);
    this.fightNum.colour = sufficiencyColour(teamPower(), row.PowerValue);
    // Certain loot comes first, so the position alone tells the two kinds apart: with 2 certain
    // and 3 random drops, cells 0 and 1 get the mark.
    this.lootCells.fill([...row.CertainLoot, ...row.RandomLoot], (cell, loot, i) => cell.setData(loot, i < row.CertainLoot.length));
  }

  private async enter(row: Row): Promise<void> {
    const centre = DungeonCenterModule.Instance;
    // A dungeon whose run may already have started skips the price check, so a player who no
    // longer holds the price can still get in. The power question comes only after this check has
    // passed.
    if (!(centre.mayHaveStarted(row) || this.canPay(row)) || !(await this.confirmsLowPower(row))) return;
    // A refusal becomes an empty object, so the single test below covers a refusal, a null run and
    // a run without a floor.
    const { run, rewards } = (await holdingInput(this, () => this.requestRun(row))) ?? {};
    if (!run?.DungeonFloorInfo) return;
    TaskCenterModule.Instance.updateDungeonTimes();
    void GameViewCtrl.Instance.closeDungeonCenterView();
    // The old run is cleared before the new row, run and floor are stored, so that the clearing
    // cannot take them along.
    centre.clearDungeonData();
    this.remember(row, run);
    centre.curFloorInfo = run.DungeonFloorInfo;
    RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
    // Awaited, so that the dungeon starts only once the map change has finished.
    await GameMapManager.Instance.onChangeMapView(run.DungeonFloorInfo.MapID, this.mapType, TeamModule.Instance.getCurTeamHeroAry());
    centre.startDungeon();
  }

  private async confirmsLowPower(row: Row): Promise<boolean> {
    // Power equal to the requirement is enough and raises no question. Below it, any answer other
    // than 'ok' cancels the entry.
    if (teamPower() >= row.PowerValue) return true;
    const texts = { title: languages.common_tip, okTxt: languages.common_confirm, cancelTxt: languages.common_cancel };
    return (await askPlayer({ ...texts, content: this.lowPowerText, isMask: true })) === 'ok';
  }
}
