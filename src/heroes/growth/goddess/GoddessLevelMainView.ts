/*
 * Compares the goddess's present step with the next one and offers the upgrade between them.
 * updateView reads both steps from LevelData, fills the base values and the two lists of bonuses,
 * and stores what a press may buy in offer. upgrade works from offer alone, so updateView decides
 * whether a press has any effect. After a successful upgrade the event redraws the window, which
 * also renews the offer, and plays an effect.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GREEN_UP_COLOR } from '#ui/widgets/looks/ColorConst';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { GoddessModule } from './GoddessModule';
import { type GoddessUpgradeData, STAGE_COLUMNS } from './GoddessUpgradeData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GoddessLevelMainView: GoddessLevelMainView;
  }
}

const { ATTR_TYPE: A } = pb;
/**
 * Takes the types numbered from the first arena type to the last, both included. A type added
 * between them joins the arena list by itself.
 */
const arenaTypes = Object.values(A).filter(
  type => type >= A.ATTR_TYPE_ARENA_ATTACKER_WIN_POINT_ADD_RATE && type <= A.ATTR_TYPE_ARENA_DEFENDER_TIME_REDU_RATE,
);

/** Shows the bonuses at the goddess's present level and at the next one, with the upgrade button. */
export class GoddessLevelMainView extends BaseUIComponent {
  stageLevelText!: Part<Label>;
  effectParent!: Part<Node>;
  baseAtkItem!: Part<GoddessLevelItemView>;
  baseHpItem!: Part<GoddessLevelItemView>;
  itemPrefab!: Part<RowTemplate>;
  /** Holds the stage's bonuses. */
  elementParent!: Part<Node>;
  emptyElement!: Part<Node>;
  /** Holds the stage's bonuses in the arena. */
  arenaParent!: Part<Node>;
  emptyArena!: Part<Node>;
  costItem!: Part<CommonCostItem>;
  levelUpBtn!: Part<BaseButton>;
  levelUpNode!: Part<Node>;
  stageUpNode!: Part<Node>;
  maxTip!: Part<Node>;
  nextCanLevelUpText!: Part<Label>;

  /**
   * Each list has its own set of rows, made once in onLoad and refilled at every update. Both use
   * the same template.
   */
  private stageRows!: ReusedRows<GoddessLevelItemView>;
  private arenaRows!: ReusedRows<GoddessLevelItemView>;
  /** The next upgrade and its cost; undefined if the goddess can't be upgraded. */
  private offer: { cost: pb.Cost; next: GoddessUpgradeData } | undefined;

  override onLoad(): void {
    this.stageRows = new ReusedRows(this.elementParent, this.itemPrefab, GoddessLevelItemView);
    this.arenaRows = new ReusedRows(this.arenaParent, this.itemPrefab, GoddessLevelItemView);
    this.levelUpBtn.addClick(onePress(() => this.upgrade()));
    this.addEvent(EventEnum.GODDNESS_LEVEL_UP_SUCCESS, () => {
      this.updateView();
      void playOnce(this, this.effectParent, 'Common/Prefabs/Effect/effectHeroUpgradeSpine');
    });
  }
  override onShow(): void {
    this.updateView();
  }
  override onClose(): void {
    this.offEvent();
  }

  private updateView(): void {
    const { LevelData } = GoddessModule.Instance;
    // Cleared first, so that an early return below can't leave an old offer for the button to use.
    this.offer = undefined;
    this.stageLevelText.string = LevelData.title;
    // The empty array covers an unknown stage: both names become undefined and the update stops at
    // the next line.
    const [current, next] = LevelData.getCurrentAndNextGoddessUpgradeData(LevelData.getCurrentStage(), LevelData.getCurrentLevel()) ?? [];
    if (!current) return;
    this.baseAtkItem.init(AttributeUtility.getAttrLabel(A.ATTR_TYPE_ATK_VALUE), current.getAtkValue(), next?.getAtkValue());
    this.baseHpItem.init(AttributeUtility.getAttrLabel(A.ATTR_TYPE_HP_VALUE), current.getHpValue(), next?.getHpValue());
    this.emptyElement.active = !showBonuses(this.stageRows, [...STAGE_COLUMNS.keys()], current, next);
    this.emptyArena.active = !showBonuses(this.arenaRows, arenaTypes, current, next);

    const isAllowed = !!next && services.TeamModule.Data.TeamLevel.Value >= next.getTeamLevel();
    // Only the first cost of the present step is shown and checked. If the next step needs team
    // level 50 and the team has 45, isAllowed is false, so there is no cost, the text names level
    // 50 and offer stays undefined.
    const cost = isAllowed ? current.getLevelUpgradeCosts().at(0) : undefined;
    this.maxTip.active = !next;
    this.levelUpBtn.node.active = !!next;
    this.costItem.setNodeActive(isAllowed);
    this.costItem.init(cost);
    this.nextCanLevelUpText.node.active = !!next && !isAllowed;
    // At the top there is nothing to compare or buy. maxTip is already shown and the button
    // hidden.
    if (!next) return;
    // A change of stage swaps the level-up marking on the button for the stage-up one.
    const isStageUp = next.getGoddessStageLevel() !== current.getGoddessStageLevel();
    const requirement = isStageUp ? languages.goddess_unlock_level_tip : languages.goddess_unlock_stage_tip;
    this.nextCanLevelUpText.string = Formatter.formatText(requirement, next.getTeamLevel());
    this.stageUpNode.active = isStageUp;
    this.levelUpNode.active = !isStageUp;
    setNodeGray(this.levelUpBtn.node, !isAllowed);
    // Stays undefined if the step has no cost or the team's level is too low, which makes a press
    // on the grey button do nothing.
    this.offer = cost && { cost, next };
  }

  private async upgrade(): Promise<void> {
    if (!this.offer) return;
    const { cost, next } = this.offer;
    // The amount is checked at the press, not in updateView, so lacking the resource doesn't turn
    // the button grey. In that case the press triggers a limited package activity instead of an
    // upgrade.
    if (PropModule.Instance.isEnough(cost.PropID, cost.Value))
      await GoddessModule.Instance.goddessUpgradeReq(next.getGoddessLevel(), next.getGoddessStageLevel());
    else
      await services.ActivityModule.triggerActivity(
        pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE,
        pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_GODDESS_LEVEL_UP_RESOURCE_NOT_ENOUGH,
      );
  }
}

/** Fills rows with bonuses. Returns false if there are none. */
function showBonuses(
  rows: ReusedRows<GoddessLevelItemView>,
  types: readonly pb.ATTR_TYPE[],
  current: GoddessUpgradeData,
  next: GoddessUpgradeData | undefined,
): boolean {
  // A type gets a row if it has a value now or at the next step, so a bonus about to be gained
  // shows up early, starting from 0. Without a next step later is 0 and the row shows the present
  // value alone.
  const bonuses = types
    .map(type => ({ type, now: current.getStageAttrValueByType(type), later: next?.getStageAttrValueByType(type) ?? 0 }))
    .filter(({ now, later }) => now || later);
  rows.fill(bonuses, (row, { type, now, later }) => {
    const text = (value: number): string => AttributeUtility.getAttrValueText(type, value);
    row.init(AttributeUtility.getAttrLabel(type), text(now), later ? text(later) : undefined);
    // The background follows the type's place in the full list, not the row's, so a bonus keeps
    // its background when others before it appear.
    row.activeBg(types.indexOf(type) % 2 === 1);
  });
  return bonuses.length > 0;
}

/** A row with an attribute's present value and, if it will change, the next one. */
export class GoddessLevelItemView extends BaseComponent {
  bg!: Part<Node>;
  attrName!: Part<Label>;
  attrValue!: Part<Label>;
  right!: Part<Node>;
  rightValue!: Part<Label>;

  /**
   * Both values share one type, so the comparison is between two numbers or two texts. Going from
   * 120 to 150 shows the arrow side; 150 to 150, or no next value, hides it. Texts are compared as
   * formatted, so two values that read the same count as unchanged.
   */
  init<T extends string | number>(name: string, value: T, nextValue?: T): void {
    this.attrName.string = name;
    this.attrValue.string = String(value);
    this.right.active = this.rightValue.node.active = nextValue !== undefined && nextValue !== value;
    // Rows are reused, so the text is cleared when there is no next value.
    this.rightValue.string = String(nextValue ?? '');
    this.rightValue.colour = GREEN_UP_COLOR;
  }
  activeBg(show: boolean): void {
    this.bg.active = show;
  }
}
