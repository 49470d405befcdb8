import { Component } from '#engine/component';
import { ViewForms } from '#ui/lists/ViewForms';
import { MainMenuView } from '#ui/menu/MainMenuView';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Steps down by as much as the menu's left list, unfolded, is higher than the `room` above. */
export class BelowLeftMenu extends Component {
  room = 0;

  override lateUpdate(): void {
    const menu = GameUIManager.Instance.getUIComponent(ViewForms.MenuView);
    this.node.y = menu instanceof MainMenuView ? Math.min(0, this.room - menu.leftIconListView.node.height) : 0;
  }
}
