/*
 * Presents the outcome of composing runes. `onShow` sets the look for success or failure at once
 * and starts the animation, while the rune's details wait for a mark in that animation. `showRune`
 * then fills in the name, the score and two groups of rows, which are revealed one after another
 * as if they were a single list.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { setNodeGray } from '#framework/util/looks';
import { Utility } from '#framework/util/Utility';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { LoadedRows } from '../LoadedRows';
import { RuneConst } from './RuneConst';
import { RuneModule } from './RuneModule';
import type { RunePropData } from './RunePropData';
import { RuneComposeSuccessAttrItem } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RuneComposeSuccessView: RuneComposeSuccessView;
  }
}

const APPEAR = 'RuneComposeSuccessView_appear';
const ROW_SECONDS = 0.05;

/** Shows the composed rune. Its attributes appear one by one. */
export class RuneComposeSuccessView extends BaseUIComponent {
  ani!: Part<ClipAnimation>;
  /** The title for success. */
  upEffect!: Part<Node>;
  /** The title for failure. */
  failNode!: Part<Node>;
  greyNode!: Part<Node>;
  propItemView!: Part<PropItemView>;
  successRuneName!: Part<Label>;
  powerNode!: Part<Node>;
  runePower!: Part<Label>;
  successBaseParent!: Part<Node>;
  successAffixParent!: Part<Node>;

  override onShow({ Rewards, SynthesisSuccess: isSuccess }: pb.SynthesisGoddessRuneRsp): void {
    this.upEffect.active = isSuccess;
    this.failNode.active = !isSuccess;
    setNodeGray(this.greyNode, !isSuccess);
    // Takes the first rune of all rewards and looks it up among the player's runes, so the rewards
    // must have been stored before the view opens. Without a rune, the id falls back to 0 and only
    // the title and the animation are shown.
    const rune = RuneModule.Instance.Data.getRunePropData(Rewards.flatMap(reward => reward.RunePropInfos).at(0)?.PID ?? 0);
    // The delay is taken from the clip's event `startShowItem`, so the timing follows the
    // animation if that is changed.
    if (rune)
      this.scheduleOnce(
        () => void this.showRune(rune, isSuccess),
        Utility.getAnimationEventFrame(this.ani.getState(APPEAR), 'startShowItem'),
      );
    this.ani.play(APPEAR);
  }

  private async showRune(rune: RunePropData, isSuccess: boolean): Promise<void> {
    this.powerNode.active = isSuccess;
    this.runePower.string = rune.getPowerStr();
    this.successRuneName.string = rune.getPropName();
    const base = rune.getBaseAttributeDatas();
    const affixes = rune.getAffixAttributeDatas();
    this.showRows(this.successBaseParent, base, 0);
    // The affixes start after the base rows. With two base rows, the first affix has a delay of 2
    // * 0.05 = 0.1 seconds and the second one 0.15.
    this.showRows(this.successAffixParent, affixes, base.length);
    await this.propItemView.setPropItemView(rune, { disableCountNum: true, disableQuailtBg: true, disableBtn: true });
    // The effect plays on the finished widget, hence the wait before it. The view may have been
    // closed in the meantime.
    if (this.isValid) await this.propItemView.playRuneAppearEffect();
  }

  private showRows(parent: Node, lines: readonly AttributeItemData[], rowsBefore: number): void {
    void new LoadedRows(this, parent, RuneConst.RUNE_COMPOSE_SUCCESS_ATTR_ITEM, RuneComposeSuccessAttrItem).fill(lines, (row, line, i) => {
      row.init(i, line.getAttrType(), line.getValue());
      // An invisible row keeps its height, so that the other rows don't move.
      row.node.visible = false;
      // `i` starts at 0 in each group, so `rowsBefore` is what keeps the two groups from appearing
      // side by side. The delay counts from the moment the row is filled.
      this.scheduleOnce(() => (row.node.visible = true), (rowsBefore + i) * ROW_SECONDS);
    });
  }
}
