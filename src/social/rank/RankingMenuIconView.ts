/*
 * A menu icon that opens the leaderboards' main window when pressed. While being set up, it also
 * binds its red dot to the one for the rank icon.
 */
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

export class RankingMenuIconView extends ConstMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_RANK_ICON, this.redDotItemView);
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showRankMainView();
  }
}
