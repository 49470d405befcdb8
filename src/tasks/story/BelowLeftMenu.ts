import { Component } from '#engine/component';
import { ViewForms } from '#ui/lists/ViewForms';
import { MainMenuView } from '#ui/menu/MainMenuView';
import { GameUIManager } from '#ui/views/GameUIManager';

/**
 * Keeps its node right below the menu's left icons, or beside the icon in their second line if there is only one. The higher it lies, the
 * fewer heroes stand behind it.
 */
export class BelowLeftMenu extends Component {
  /** Height of one line of icons, with its gap. The prefab puts the node below the first. */
  line = 0;

  override lateUpdate(): void {
    const menu = GameUIManager.Instance.getUIComponent(ViewForms.MenuView);
    if (!(menu instanceof MainMenuView)) return;
    const { leftIconListView, UpCenterNode: second } = menu;
    const further = Math.max(0, Math.round(leftIconListView.node.height / this.line) - 1);
    const isBeside = second.active && second.width < this.line;
    this.node.x = isBeside ? second.width + 6 : 0;
    this.node.y = -(further + Number(second.active && !isBeside)) * this.line;
  }
}
