/*
 * Turns the choice of a tab into a rank type and passes it to the board, but only if it differs
 * from the last one. setParentView has to come before the first choice, which is otherwise
 * remembered without reaching the board.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';

const { USER_RANK_TYPE_INIT, USER_RANK_TYPE_ELEMENT_TOWER_FROZEN: FIRST } = pb.USER_RANK_TYPE;

interface Board {
  onRankTypeChanged(type: pb.USER_RANK_TYPE): unknown;
}

/** A second row of choices on the rank board, below its tabs. */
export class BaseRankMainSupportItem extends BaseComponent {
  private parentView: Board | undefined;
  private lastRankType: pb.USER_RANK_TYPE = USER_RANK_TYPE_INIT;

  setParentView(board: Board): void {
    this.parentView = board;
  }
  setNodeActive(isActive: boolean): void {
    if (this.isValid) this.node.active = isActive;
  }
  changeRankType(type: pb.USER_RANK_TYPE): void {
    if (type === this.lastRankType) return;
    this.lastRankType = type;
    void this.parentView?.onRankTypeChanged(type);
  }
  disposeRankType(): void {
    this.lastRankType = USER_RANK_TYPE_INIT;
  }
}

/** The tabs of the element towers, in the order of their rank types. */
export class ElementTowerRankMainSupportItem extends BaseRankMainSupportItem {
  tabGroup!: Part<TabGroup>;

  override onLoad(): void {
    this.tabGroup.onChanged = index => {
      // Tab 2 gives FIRST + 2. An index of -1 means that no tab is selected, and without the check
      // it would become the type before FIRST.
      if (index >= 0) this.changeRankType((FIRST + index) as pb.USER_RANK_TYPE);
    };
  }
  override onDisable(): void {
    super.onDisable();
    // With the last type forgotten, the same tab is reported again after the item is next shown.
    this.disposeRankType();
    this.tabGroup.SelectedIndex = -1;
  }

  initItem(type: pb.USER_RANK_TYPE = FIRST): void {
    // A type below FIRST selects the first tab.
    this.tabGroup.SelectedIndex = Math.max(0, type - FIRST);
  }
}
