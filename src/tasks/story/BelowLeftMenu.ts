import { Component } from '#engine/component';
import { ViewForms } from '#ui/lists/ViewForms';
import { MainMenuView } from '#ui/menu/MainMenuView';
import { GameUIManager } from '#ui/views/GameUIManager';

/**
 * Places its node directly below the menu's left icons, or beside the second row if that has a single icon. High up, the node covers fewer
 * heroes.
 */
export class BelowLeftMenu extends Component {
  /** Height of a row of icons, including the gap. The prefab places the node below the first row. */
  rowHeight = 0;

  override lateUpdate(): void {
    const menu = GameUIManager.Instance.getUIComponent(ViewForms.MenuView);
    if (!(menu instanceof MainMenuView)) return;
    const { leftIconListView, UpCenterNode: secondRow } = menu;
    const extraRows = Math.max(0, Math.round(leftIconListView.node.height / this.rowHeight) - 1);
    const isBeside = secondRow.active && secondRow.width < this.rowHeight;
    this.node.x = isBeside ? secondRow.width + 6 : 0;
    this.node.y = -(extraRows + Number(secondRow.active && !isBeside)) * this.rowHeight;
  }
}
