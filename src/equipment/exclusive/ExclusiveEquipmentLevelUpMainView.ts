/*
 * Lets the player raise the selected piece by a level or by a stage. Selecting a piece runs
 * `updateView`, which fetches the piece's upgrades and then fills both panels from them. A press
 * on either button goes through `raise`, which needs the fetched upgrades, sends the request and
 * runs `updateView` again. The module refills the same piece object from the reply, so this second
 * pass shows the new level without a new selection.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Latest } from '#framework/async/Latest';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import type { HeroData } from '#heroes/team/HeroData';
import type { pb } from '#protocol/pb';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { BaseExclusiveEquipmentMainView } from './BaseExclusiveEquipmentMainView';
import { inWholeRows } from './ExclusiveEquipmentData';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';
import type { ExclusiveEquipmentPropData as Piece, ExclusiveEquipmentUpgradeData as Upgrade } from './ExclusiveEquipmentPropData';

/**
 * Declaration merging: it gives the view a typed entry in `Views` and has no effect at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ExclusiveEquipmentLevelUpMainView: ExclusiveEquipmentLevelUpMainView;
  }
}

/** The controls for one of the two ways to improve a piece: a new level, or a new stage. */
export interface Step {
  /** The panel of these controls. Hidden if there is no further level or stage. */
  readonly node: Node;
  readonly btn: BaseButton;
  readonly costItem: CommonCostItem;
  /** The reason why the button is grey. */
  readonly tip: Label;
}

/**
 * Fills one panel. `next` has unit id 0 if there is no further level or stage, which hides the
 * panel. An `obstacle` text greys the button and takes the place of the cost; `false` means that
 * nothing is in the way.
 */
function showStep({ node, btn, costItem, tip }: Step, next: Piece, cost: pb.Cost | undefined, obstacle: string | false): void {
  node.active = next.getUnitID() > 0;
  setBtnNodeGray(btn, !!obstacle);
  tip.string = obstacle || '';
  costItem.setNodeActive(!obstacle);
  costItem.init(cost);
}

/** Raises a piece's level, or its stage. */
export class ExclusiveEquipmentLevelUpMainView extends BaseExclusiveEquipmentMainView {
  levelStep!: Part<Step>;
  breakStep!: Part<Step>;
  nextLevelNode!: Part<Node>;
  nextLevelText!: Part<Label>;
  /** Visible when the piece has reached its last level and stage. */
  btnTipText!: Part<Label>;

  /** The next level and stage of the selected piece; undefined while they are being fetched. */
  private upgradeData: Upgrade | undefined;
  private readonly loading = new Latest(this);

  override onLoad(): void {
    super.onLoad();
    const module = ExclusiveEquipmentModule.Instance;
    // Both buttons share one guard because both requests change the same piece and its upgrades.
    const guard = new PressGuard();
    const bind = (step: Step, send: (piece: Piece, upgrade: Upgrade) => Promise<unknown>) =>
      step.btn.addClick(onePress(() => this.raise(step, send), guard));
    // Sends the level of the fetched next-level record. If there is no such record the level is 0,
    // and the module returns without a request.
    bind(this.levelStep, (piece, upgrade) =>
      module.upgradeExclusiveEquipmentLevel(piece, upgrade.getNextLevelExclusiveEquipmentPropData().getLevel()),
    );
    bind(this.breakStep, piece => module.surmountExclusiveEquipment(piece, piece.getStage() + 1));
  }

  /**
   * The list is filtered by the hero stored with `setFlagHeroData`, not by `hero`, and is read
   * without fetching. The choosing window stores that hero and loads the pieces beforehand.
   */
  override onShow(hero: HeroData, piece?: Piece): void {
    this.setHeroData(hero);
    this.showCells(inWholeRows(ExclusiveEquipmentModule.Instance.Data.getEffectEquipmentPropDatas()), piece?.getUnitID() ?? 0);
  }

  protected override updateView(piece: Piece): void {
    super.updateView(piece);
    void this.updateItem(piece);
  }

  private async updateItem(piece: Piece): Promise<void> {
    const token = this.loading.begin();
    // Cleared before the wait, so that `raise` can't send the new piece with the previous piece's
    // upgrades.
    this.upgradeData = undefined;
    const upgrade = await ExclusiveEquipmentModule.Instance.getExclusiveEquipmentUpgradeData(piece.getUnitID());
    // Another piece may have been selected during the wait. Its own call fills the view, so this
    // reply must not overwrite it.
    if (token.isCancellationRequested) return;
    this.upgradeData = upgrade;
    if (upgrade) this.refreshItem(piece, upgrade);
    else this.showWithoutSteps(piece);
  }

  /**
   * The two steps can block each other. A piece at level 20 of 20 whose next stage is 3 gets the
   * level tip with a 3 in it, a grey level button and no preview of the next level. The stage tip
   * names the level of the next-stage record in the same way.
   */
  private refreshItem(piece: Piece, upgrade: Upgrade): void {
    const level = upgrade.getNextLevelExclusiveEquipmentPropData();
    const stage = upgrade.getNextStageExclusiveEquipmentPropData();
    const levelObstacle = piece.getIsMaxLevel() && Formatter.formatText(languages.exclusive_equip_upgrade_level_tip, stage.getStage());
    const stageObstacle = piece.getIsMaxStage() && Formatter.formatText(languages.exclusive_equip_upgrade_stage_tip, stage.getLevel());
    showStep(this.levelStep, level, upgrade.getUpgradeLevelCost(), levelObstacle);
    showStep(this.breakStep, stage, upgrade.getSurmountCost(), stageObstacle);

    const showsNextLevel = level.getUnitID() > 0 && !levelObstacle;
    this.nextLevelNode.active = showsNextLevel;
    this.nextLevelText.string = level.getLevelStr();
    // Both ids are 0 only when neither a level nor a stage is left. A piece that is merely blocked
    // still has one of them, so it doesn't count as finished.
    this.btnTipText.string = level.getUnitID() || stage.getUnitID() ? '' : languages.common_max_level;
    this.showAttrView(piece.getAttrData(), showsNextLevel ? level.getAttrData() : undefined);
    this.updateSkillItems(piece, stage.getSkillInfos());
  }

  /** Hides both panels, so that they don't show the previous piece's upgrades. */
  private showWithoutSteps(piece: Piece): void {
    this.nextLevelNode.active = this.levelStep.node.active = this.breakStep.node.active = false;
    this.btnTipText.string = '';
    this.showAttrView(piece.getAttrData());
    this.updateSkillItems(piece);
  }

  /**
   * Takes the piece and its upgrades before the wait, so both belong to the same selection. Does
   * nothing while the upgrades are being fetched or if the cost can't be paid. The view is
   * refreshed after a failed request too, and the list is redrawn because its icons use the same
   * piece objects.
   */
  private async raise(step: Step, send: (piece: Piece, upgrade: Upgrade) => Promise<unknown>): Promise<void> {
    const { currentPropData: piece, upgradeData: upgrade } = this;
    if (!piece || !upgrade || !step.costItem.isEnough()) return;
    await holdingInput(this, () => send(piece, upgrade), this.emptyCastNode);
    if (!this.isValid) return;
    this.updateView(piece);
    this.iconListView.updateData();
  }
}
