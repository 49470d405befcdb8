/*
 * Shows one lattice of a plate and decides what a press on it leads to. updateItem has to come
 * first, because it stores the lattice that later presses read. A press puts out the lattice's red
 * dot and then takes one of three ways: the needed team level for a closed lattice, the view for
 * choosing a rune if there are candidates, or else the ways to get a rune of that type.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { RuneModule } from './RuneModule';
import { latticeDot, type RuneLatticeData, stampLatticeDot } from './RunePageData';

const ICON_SCALE = 1.176;
const { PROP_TYPE: T, RUNE_TYPE: R } = pb;
/**
 * A rune type without an entry here falls back to PROP_TYPE_ATTRIBUTE_RUNE in showWays.
 */
const itemTypes: Partial<Record<pb.RUNE_TYPE, pb.PROP_TYPE>> = {
  [R.RUNE_TYPE_BASE_ATTR]: T.PROP_TYPE_ATTRIBUTE_RUNE_BASE_ATTR,
  [R.RUNE_TYPE_SPECIAL_ATTR]: T.PROP_TYPE_ATTRIBUTE_RUNE_SPECIAL_ATTR,
  [R.RUNE_TYPE_SPECIAL_DMG]: T.PROP_TYPE_ATTRIBUTE_RUNE_SPECIAL_DMG,
};

/** A lattice: the slot for one rune on a plate. */
export class RuneLatticeItem extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  /** The node of an unlocked lattice, with its rune. */
  addNode!: Part<Node>;
  propItemView!: Part<PropItemView>;
  levelLock!: Part<Node>;
  levelLockTip!: Part<Label>;
  effectParent!: Part<Node>;
  redDotItemView!: Part<RedDotItemView>;

  /** The id of the displayed rune; 0 for none. */
  lastWearedPID = 0;
  private latticeData: RuneLatticeData | undefined;

  override onLoad(): void {
    this.clickBtn.addClick(this.onItemClick, this);
    // Presses on the rune's icon go to the same handler as the button, so both give the same
    // result.
    this.propItemView.setClickCallBack(() => this.onItemClick(), true);
  }

  updateItem(lattice: RuneLatticeData): void {
    const rune = lattice.getRunePropData();
    this.latticeData = lattice;
    this.lastWearedPID = rune?.getPID() ?? 0;
    // The dot depends on the lattice's index, so it is bound again on each update.
    RedDotModule.Instance.bindingWithRedDotItemView(latticeDot(lattice.getLatticeIndex()), this.redDotItemView);

    this.addNode.active = lattice.isOpen;
    this.levelLock.active = !lattice.isOpen;
    this.levelLockTip.string = Formatter.formatText(languages.common_unlock_level_name, lattice.getLatticeUnlockTeamLevel());
    this.propItemView.setNodeActive(!!rune);
    this.propItemView.show(rune, { disableCountNum: true, disableQuailtBg: true, nodeScale: ICON_SCALE });
  }

  onItemClick(): void {
    const lattice = this.latticeData;
    if (!lattice) return;
    const dot = latticeDot(lattice.getLatticeIndex());
    // The dot goes out before the cases split, so pressing a closed lattice clears it too.
    RedDotModule.Instance.light(dot, false);
    stampLatticeDot(dot);

    if (!lattice.isOpen) tell(languages.common_level_open_tip, lattice.getLatticeUnlockTeamLevel());
    else if (this.canShowLatticeTip()) void GameViewCtrl.Instance.showRuneLatticeTipView(lattice);
    else this.showWays(lattice.getRuneType());
  }

  /**
   * The lattice's own rune counts as a candidate. A filled lattice can therefore open the view
   * when the other runes of its type are worn elsewhere, which lets the player take its rune out.
   */
  canShowLatticeTip(): boolean {
    return !!this.latticeData && RuneModule.Instance.getCandidates(this.latticeData).length > 0;
  }
  private showWays(type: pb.RUNE_TYPE): void {
    // Runes of the type can exist although there are no candidates: with two of them, both worn in
    // other lattices, the count is 2 and the first message is chosen. Zero or undefined picks the
    // second.
    const hasSome = RuneModule.Instance.getRunePropDatasByRuneType(type)?.length;
    tell(hasSome ? languages.rune_not_have_condition_rune : languages.rune_empty_rune_go_have);
    void CommonGetWayModule.Instance.showGetWayView(itemTypes[type] ?? T.PROP_TYPE_ATTRIBUTE_RUNE);
  }
}
