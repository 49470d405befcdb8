import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { ScrollEvent } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BaseButton } from '#ui/views/BaseButton';
import type { RecycleListView } from '#ui/widgets/lists/RecycleListView';
import type { TrainingItemData } from './TrainingData';
import { TrainingModule } from './TrainingModule';

/** Half the node's height in pixels, as used to decide whether the node is visible. */
const REACH = 80;
/** Distance in pixels from a visible node within which the hint disappears. */
const HIDING_DISTANCE = 100;

/** Points to an advanced node that can be learned, while the node is scrolled out of view. */
export class TrainingAttrCanLevelUpView extends BaseComponent {
  list!: Part<RecycleListView<TrainingItemData>>;
  hint!: Part<BaseButton>;
  upArrow!: Part<Node>;
  downArrow!: Part<Node>;
  /** The node's index in the list. */
  private position = -1;

  override onLoad(): void {
    this.hint.addClick(() => this.moveToCanLevelUpFunc());
    this.list.node.on(ScrollEvent.Scrolling, this.updateCanLevelUpRed, this);
  }

  /** Finds the advanced node that can be learned. */
  checkCanLevelUpFunc(levels: readonly TrainingItemData[]): void {
    this.position = levels.findIndex(
      ({ FuncAttr: advancedNode }) =>
        advancedNode.isActive && advancedNode.isNextUnlock && !advancedNode.isUnlock && TrainingModule.Instance.canPay(advancedNode),
    );
  }
  firstCheckCanLevelUpRed(): void {
    this.hint.node.active = false;
    this.updateCanLevelUpRed();
  }
  updateCanLevelUpRed(): void {
    const shown = this.hint.node;
    if (this.position < 0) {
      shown.active = false;
      return;
    }
    const half = this.list.node.height / 2;
    // The node's distance above the middle of the list.
    const y = this.list.getItemPosY(this.position) + this.list.getContentY() + half;
    if (Math.abs(y) - REACH <= half) {
      if (Math.abs(y - shown.y) < HIDING_DISTANCE) shown.active = false;
      return;
    }
    shown.active = true;
    shown.y = Math.sign(y) * (half - shown.height);
    this.upArrow.active = y > 0;
    this.downArrow.active = y < 0;
  }
  moveToCanLevelUpFunc(): void {
    this.list.stopScrolling();
    this.list.scrollTo(this.position - 1);
    this.hint.node.active = false;
  }
}
